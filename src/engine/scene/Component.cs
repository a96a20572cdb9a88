using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// A part of a scene object. It can be disabled without hiding the object.
public abstract class Component
{
    public SceneObject Object { get; internal set; }

    public bool Enabled
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OnEnabled();
        }
    } = true;

    public bool Shown { get => Object.Shown; set => Object.Shown = value; }

    public bool Active => Object.Active;

    public bool Destroyed { get; internal set; }
    internal bool Created { get; set; }

    /// True between OnActivate and OnDeactivate.
    internal bool IsActivated { get; set; }

    /// Called once, when the object becomes active for the first time.
    protected virtual void OnCreate() { }

    /// Called whenever the object becomes active, after OnCreate.
    protected virtual void OnActivate() { }

    protected virtual void OnDeactivate() { }
    protected virtual void OnDestroy() { }

    internal static readonly Action<Component>
        Create = static c => c.OnCreate(),
        Activate = static c => c.OnActivate(),
        Deactivate = static c => c.OnDeactivate(),
        End = static c => c.OnDestroy();

    private protected virtual void OnEnabled() { }

    /// Destroys only this component, not its object.
    public void DestroyNow() => Object.Remove(this);

    public TPart? Get<TPart>() where TPart : class => Object.Get<TPart>();

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";

    [return: NotNullIfNotNull(nameof(component))]
    public static implicit operator SceneObject?(Component? component) => component?.Object;
}

public static class Existence
{
    /// Returns false for null, and for objects and components that were destroyed. References to those do not become null.
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.Destroyed,
        SceneObject { Destroyed: var destroyed } => !destroyed,
        _ => true,
    };
}
