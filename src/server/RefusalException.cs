namespace LocalServer;

/// Thrown to refuse a request. All changes are rolled back, and the response contains the reason.
sealed class RefusalException(Err reason) : Exception
{
    internal Err Reason => reason;
}
