namespace KZ;

public enum ContainerMatchPolicy { All, OnlyLhsOverflow, OnlyRhsOverflow }

/// What each of two lists has that the other lacks.
public sealed class ContainerMatchResult<TItem>
{
    public List<TItem> LhsOverflow { get; } = [];
    public List<TItem> RhsOverflow { get; } = [];
    public bool IsPerfectlyMatch => LhsOverflow.Count == 0 && RhsOverflow.Count == 0;
}
