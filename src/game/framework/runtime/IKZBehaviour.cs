using KZ.Client.K;

namespace KZ.OrvoShare;

public interface IMakeEditorInitState;

/// The base of the framework's own components. The game's managers are plain behaviours.
public abstract partial class IKZBehaviour : Behaviour
{
    /// Calls a hook and names it while it runs.
    protected void Forward(ScopeKind kind, Action hook)
    {
        using (new Client.T.Scope(kind, Object.Name)) hook();
    }
}
