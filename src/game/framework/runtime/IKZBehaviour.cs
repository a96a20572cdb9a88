using KZ.Client.K;

namespace KZ.OrvoShare;

public interface IMakeEditorInitState;

/// The base class of the framework's own components. The game's managers derive from Behaviour directly.
public abstract partial class IKZBehaviour : Behaviour
{
    /// Calls a hook, which is listed in Client.Act.StackText until it returns.
    protected void RunInScope(ScopeKind kind, Action hook)
    {
        using (new Client.T.Scope(kind, Object.Name)) hook();
    }
}
