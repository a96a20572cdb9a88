using System.Text;

namespace Engine;

public enum RequestState { Running, Finished, Failed, Aborted, ConnectionTimedOut, TimedOut }

/// A request to a server. The response becomes visible at the start of a later frame, unless Wait is called.
public sealed class Request : IPending
{
    sealed record Outcome(RequestState State, int Status, byte[] Body, string Error);

    readonly ManualResetEventSlim _ended = new();
    readonly CancellationTokenSource _stop;
    Outcome? _outcome;

    internal Request(string address, byte[]? content, int timeout, params ReadOnlySpan<(string Name, string Value)> headers)
    {
        Address = address;
        Content = content;
        Headers = headers.ToArray();
        _stop = new(timeout);
        _stop.Token.Register(() => Complete(RequestState.TimedOut));
    }

    public string Address { get; }

    /// The body of a POST request; null for a GET request.
    public byte[]? Content { get; }

    public (string Name, string Value)[] Headers { get; }

    /// Cancelled when the request is aborted or takes too long.
    public CancellationToken CancellationToken => _stop.Token;

    /// Finished means that there is a response, even if it reports an error.
    public RequestState State { get; private set; }
    public bool Done => State != RequestState.Running;

    /// The HTTP status, such as 404; 0 without a response.
    public int Status { get; private set; }

    public byte[] Body { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    /// Null if the response is not a picture.
    public Pixels? Picture => Pictures.Read(Body);

    public string Error { get; private set; } = "";

    public void Abort()
    {
        Complete(RequestState.Aborted);
        _stop.Cancel();
    }

    /// Blocks the whole game until the request has ended, for at most this many milliseconds. Returns false if it is still running.
    public bool Wait(int timeout)
    {
        if (_ended.Wait(timeout)) ApplyOutcome();
        return Done;
    }

    /// Ends the request with a result. Called by the transport on any thread. Only the first call has an effect.
    public void Complete(RequestState state, int status = 0, byte[]? body = null, string error = "")
    {
        if (Interlocked.CompareExchange(ref _outcome, new(state, status, body ?? [], error), null) is not null) return;
        _ended.Set();
        Loop.PostToNextFrame(ApplyOutcome);
    }

    /// Called once on the game's thread, when the request has ended.
    public Action<Request>? Completed { get; set; }

    void ApplyOutcome()
    {
        State = _outcome!.State;
        Status = _outcome.Status;
        Body = _outcome.Body;
        Error = _outcome.Error;
        var completed = Completed;
        Completed = null;
        completed?.Invoke(this);
    }
}
