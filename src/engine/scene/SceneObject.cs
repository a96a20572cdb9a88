namespace Engine;

/// A node of the scene tree. It has a name, a position, children, and components that define what it does.
///
/// An object made with new is inactive until it gets a parent or a scene, so a tree is complete before its first hook runs.
///
/// Position is relative to the centre of the parent, or to the place that the parent's layout assigns. Layouts never change Position, so
/// code can animate it freely and 0 always means "in place". Y grows upwards.
///
/// References to a destroyed object do not become null; x.Exists() tells whether it was destroyed.
public sealed partial class SceneObject
{
    readonly List<SceneObject> _children = [];
    Component[] _components = [];

    /// Creates an inactive object outside every scene. It needs a parent or a scene to become active.
    public SceneObject(string name = "", params ReadOnlySpan<Component> components)
    {
        Name = name;
        foreach (var component in components) Add(component);
    }

    /// Creates an object in the active scene.
    public static SceneObject Create(string name) => Scenes.Active.Add(new SceneObject(name));

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// The scene that has this object as a root; null for all other objects.
    public Scene? Scene { get; internal set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public ReadOnlySpan<Component> Components => _components;

    /// Gives the object a rectangle and a layout; null if it is not part of a screen.
    public Element? Element { get; private set; }
    internal Canvas? Canvas { get; private set; }

    public bool Destroyed { get; private set; }

    /// False hides and deactivates the object with everything below it.
    public bool Shown
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Element?.InvalidateParent();
            UpdateActive();
        }
    } = true;

    /// True if the object is in a scene, and it and all its parents are shown.
    public bool Active { get; private set; }

    /// True until the components are notified of the last change of Active.
    bool _needsNotification;

    public TComponent Add<TComponent>() where TComponent : Component, new() => Add(new TComponent());

    public TComponent Add<TComponent>(TComponent component) where TComponent : Component
    {
        if (component.Object is not null)
            throw new InvalidOperationException($"{component} already has an object; set the parent of that object instead");
        component.Object = this;
        _components = [.. _components, component];
        Element ??= component as Element;
        Canvas ??= component as Canvas;
        if (Active) ActivateComponent(component);
        return component;
    }

    internal void Remove(Component component)
    {
        if (component.Destroyed) return;
        DeactivateComponent(component);
        DestroyComponent(component);
        _components = [.. _components.Where(c => c != component)];
        // Without a canvas of its own, the object is drawn by the one above.
        Canvas = Get<Canvas>();
    }

    /// Moves the object to another parent, or to the top of its scene if the parent is null. Position, rotation and scale stay the same
    /// relative to the parent, or relative to the scene if keepWorld is true.
    public void SetParent(SceneObject? parent, bool keepWorld = false, int at = -1)
    {
        if (parent is { Destroyed: true }) throw new InvalidOperationException($"{parent.Name} is destroyed and cannot get children");
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Name} cannot be put into itself");
        var (position, rotation, scale) = keepWorld ? (WorldPosition, WorldRotation, WorldScale) : default;
        var scene = Root.Scene ?? Scenes.Active;
        Detach();
        Parent = parent;
        // The new parent has no layout that would set it.
        if (parent?.Element is null) LayoutPosition = default;
        if (parent is null) (Scene = scene).Roots.Add(this);
        else parent._children.Insert(at < 0 ? parent._children.Count : Math.Min(at, parent._children.Count), this);
        InvalidateWorld();
        Field.InvalidateOrder();
        Canvas.InvalidateOrder();
        Element?.InvalidateParent();
        if (keepWorld) RestoreWorld(position, rotation, scale);
        UpdateActive();
    }

    public void Add(SceneObject child) => child.SetParent(this);

    void Detach()
    {
        Parent?._children.Remove(this);
        Parent?.Element?.Invalidate();
        Scene?.Roots.Remove(this);
        Parent = null;
        Scene = null;
    }

    /// The index among the parent's children. Later children are drawn on top.
    public int Order
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            Canvas.InvalidateOrder();
            parent.Element?.Invalidate();
        }
    }

    public void PlaceFirst() => Order = 0;
    public void PlaceLast() => Order = int.MaxValue;

    /// Destroys the object at the end of this frame.
    public void Destroy() => Scenes.PendingDestroy.Add(this);

    public void DestroyNow()
    {
        if (Destroyed) return;
        Detach();
        UpdateActive();
        DestroyTree();
    }

    /// Does nothing if a hook of another object has already destroyed this one.
    void DestroyTree()
    {
        if (Destroyed) return;
        Destroyed = true;
        foreach (var component in _components) DestroyComponent(component);
        foreach (var child in _children.ToArray()) child.DestroyTree();
    }

    static void DestroyComponent(Component component)
    {
        (component as Behaviour)?.StopRoutines();
        if (component.Created) Guard.Run(component, Component.End);
        component.Destroyed = true;
    }

    /// Updates the tree after a change of Shown, the parent or the scene. Active is set on all objects before the first hook runs, so hooks
    /// can use and add objects below theirs.
    internal void UpdateActive()
    {
        UpdateActiveFlags();
        NotifyComponents();
    }

    internal void UpdateActiveFlags()
    {
        var active = Shown && !Destroyed && (Parent?.Active ?? Scene is not null);
        if (active == Active) return;
        Active = active;
        _needsNotification = true;
        if (active && Element is { Parent: null } root) Layout.Add(root);
        foreach (var child in _children) child.UpdateActiveFlags();
    }

    /// Notifies parents before their children.
    void NotifyComponents()
    {
        if (!_needsNotification) return;
        _needsNotification = false;
        var active = Active;
        var components = _components;
        for (var i = 0; i < components.Length && Active == active; i++)
            if (active) ActivateComponent(components[i]);
            else DeactivateComponent(components[i]);
        for (var i = 0; i < _children.Count;)
        {
            var child = _children[i];
            child.NotifyComponents();
            // If a hook has reordered the children, start again. Those already notified are skipped.
            i = i < _children.Count && _children[i] == child ? i + 1 : 0;
        }
    }

    static void ActivateComponent(Component component)
    {
        if (component.Destroyed) return;
        if (!component.Created)
        {
            component.Created = true;
            Guard.Run(component, Component.Create);
        }
        if (component.IsActivated || component.Destroyed || !component.Active) return;
        component.IsActivated = true;
        Guard.Run(component, Component.Activate);
        if (component is Behaviour { Enabled: true } behaviour) behaviour.RegisterHooks();
    }

    static void DeactivateComponent(Component component)
    {
        (component as Behaviour)?.StopRoutines();
        if (!component.IsActivated) return;
        component.IsActivated = false;
        Guard.Run(component, Component.Deactivate);
    }

    public override string ToString() => Name;
}
