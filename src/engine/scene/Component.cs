using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// A part of a scene object. It can be switched off by itself.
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

    /// The object's own switch.
    public bool Shown { get => Object.Shown; set => Object.Shown = value; }

    /// On, in a scene, and so are all objects above.
    public bool Active => Object.Active;

    public bool Destroyed { get; internal set; }
    internal bool Created { get; set; }

    /// Between OnActivate and OnDeactivate.
    internal bool Awake { get; set; }

    /// Once, inside the call that first makes the object active.
    protected virtual void OnCreate() { }

    /// Whenever the object becomes active, after OnCreate.
    protected virtual void OnActivate() { }

    protected virtual void OnDeactivate() { }
    protected virtual void OnDestroy() { }

    internal static readonly Action<Component>
        Create = static c => c.OnCreate(),
        Activate = static c => c.OnActivate(),
        Deactivate = static c => c.OnDeactivate(),
        End = static c => c.OnDestroy();

    private protected virtual void OnEnabled() { }

    /// This part alone. Object.Destroy ends the whole thing.
    public void DestroyNow() => Object.Remove(this);

    public TPart? Get<TPart>() where TPart : class => Object.Get<TPart>();

    public override string ToString() => $"{GetType().Name} on {Object?.Name}";

    [return: NotNullIfNotNull(nameof(component))]
    public static implicit operator SceneObject?(Component? component) => component?.Object;
}

public static class Existence
{
    /// False for null and for what was destroyed. Ask this where a thing may have ended since.
    public static bool Exists([NotNullWhen(true)] this object? thing) => thing switch
    {
        null => false,
        Component component => !component.Destroyed,
        SceneObject { Destroyed: var destroyed } => !destroyed,
        _ => true,
    };
}
