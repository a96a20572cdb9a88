using System.Text;

namespace Engine;

public enum RequestState { Running, Finished, Failed, Aborted, ConnectionTimedOut, TimedOut }

/// A question to a server. However fast the answer comes, it is seen in a later frame, unless somebody waits for it.
public sealed class Request : IPending
{
    sealed record Outcome(RequestState State, int Status, byte[] Body, string Error);

    readonly ManualResetEventSlim _answered = new();
    readonly CancellationTokenSource _stop;
    Outcome? _outcome;

    internal Request(string address, byte[]? content, int limit, params ReadOnlySpan<(string Name, string Value)> headers)
    {
        Address = address;
        Content = content;
        Headers = headers.ToArray();
        _stop = new(limit);
        _stop.Token.Register(() => Answer(RequestState.TimedOut));
    }

    public string Address { get; }

    /// What is posted; null only asks.
    public byte[]? Content { get; }

    public (string Name, string Value)[] Headers { get; }

    /// Cancelled when nobody waits for the answer any more.
    public CancellationToken Stop => _stop.Token;

    /// Finished with any status of the server, also one that means a failure.
    public RequestState State { get; private set; }
    public bool Done => State != RequestState.Running;

    /// 200, 404 ...; 0 without an answer.
    public int Status { get; private set; }

    public byte[] Body { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Body);

    /// Null if the answer is no picture.
    public Pixels? Picture => Pictures.Read(Body);

    /// Why it failed.
    public string Error { get; private set; } = "";

    public void Abort()
    {
        Answer(RequestState.Aborted);
        _stop.Cancel();
    }

    /// Holds the whole game until the answer is there, for so many milliseconds at most. True if it came.
    public bool Wait(int limit)
    {
        if (_answered.Wait(limit)) Show();
        return Done;
    }

    /// For who carries the request, from any thread. Only the first answer counts.
    public void Answer(RequestState state, int status = 0, byte[]? body = null, string error = "")
    {
        if (Interlocked.CompareExchange(ref _outcome, new(state, status, body ?? [], error), null) is not null) return;
        _answered.Set();
        Loop.Arrive(Show);
    }

    /// Called once by the game's thread, when the answer is seen.
    public Action<Request>? Answered { get; set; }

    void Show()
    {
        State = _outcome!.State;
        Status = _outcome.Status;
        Body = _outcome.Body;
        Error = _outcome.Error;
        var answered = Answered;
        Answered = null;
        answered?.Invoke(this);
    }
}
