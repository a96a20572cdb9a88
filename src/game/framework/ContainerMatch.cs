namespace KZ;

public enum ContainerMatchPolicy { All, OnlyLhsOverflow, OnlyRhsOverflow }

/// The items that only one of two lists contains.
public sealed class ContainerMatchResult<TItem>
{
    public List<TItem> LhsOverflow { get; } = [];
    public List<TItem> RhsOverflow { get; } = [];
    public bool IsPerfectlyMatch => LhsOverflow.Count == 0 && RhsOverflow.Count == 0;
}
