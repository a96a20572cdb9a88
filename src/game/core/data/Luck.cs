namespace Dq;

/// Chance for all rules, at the server too. A test sets it to what it needs.
public static class Luck
{
    public static Random Source { get; set; } = Random.Shared;
}
