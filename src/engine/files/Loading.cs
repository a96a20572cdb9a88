namespace Engine;

/// A result that is being loaded. It is available in a later frame.
public sealed class Loading<TThing> : IPending where TThing : class
{
    public bool Done { get; private set; }

    /// Null until loading is done, and if it failed.
    public TThing? Result { get; private set; }

    public string Error { get; private set; } = "";

    /// Can be called on any thread.
    public Loading<TThing> Finish(TThing? result, string error = "")
    {
        Loop.PostToNextFrame(() => (Result, Error, Done) = (result, error, true));
        return this;
    }
}
