namespace Engine;

/// Something that was asked for and is there in a later frame, or never.
public sealed class Loading<TThing> : IPending where TThing : class
{
    public bool Done { get; private set; }

    /// Null while it is on its way, and if it failed.
    public TThing? Result { get; private set; }

    /// What went wrong.
    public string Error { get; private set; } = "";

    /// May come from any thread.
    public Loading<TThing> Finish(TThing? result, string error = "")
    {
        Loop.Arrive(() => (Result, Error, Done) = (result, error, true));
        return this;
    }
}
