namespace LocalServer;

/// Ends an answer: nothing of what it has changed counts, and the player is told why.
sealed class Refusal(Err reason) : Exception
{
    internal Err Reason => reason;
}
