namespace Engine;

/// A thing in a scene: a name, a place, children, and the components that make it what it is.
/// SceneObject.Place.cs holds where it is, SceneObject.Find.cs how to look things up from it.
/// An object made with new sleeps until it gets a parent or a scene, so a tree is complete before its first hook runs; all of it is on by
/// then. Scenes and Templates are given functions that build such trees.
/// Position is measured from the place that the parent gives: its middle, or where its layout puts the object. Code moves things by it, the
/// layout never writes it, and 0 is always "in place". Places grow upwards.
/// A destroyed thing is not null by itself: where something may have ended since, ask x.Exists().
public sealed partial class SceneObject
{
    readonly List<SceneObject> _children = [];
    Component[] _components = [];

    /// Made outside every scene, so it sleeps until it gets a parent or a scene.
    public SceneObject(string name = "", params ReadOnlySpan<Component> components)
    {
        Name = name;
        foreach (var component in components) Add(component);
    }

    /// Made in the active scene.
    public static SceneObject Create(string name) => Scenes.Active.Add(new SceneObject(name));

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// The scene of a root object.
    public Scene? Scene { get; internal set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public ReadOnlySpan<Component> Components => _components;

    /// The component that gives it a rectangle, if it is part of a screen.
    public Element? Element { get; private set; }
    internal Canvas? Canvas { get; private set; }

    public bool Destroyed { get; private set; }

    /// Its own switch.
    public bool Shown
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Element?.ShownChanged();
            Wake();
        }
    } = true;

    /// On, in a scene, and so are all objects above.
    public bool Active { get; private set; }

    /// Its components have not yet heard of the last change of Active.
    bool _untold;

    public TComponent Add<TComponent>() where TComponent : Component, new() => Add(new TComponent());

    public TComponent Add<TComponent>(TComponent component) where TComponent : Component
    {
        if (component.Object is not null)
            throw new InvalidOperationException($"{component} has an object already; give that object a parent instead");
        component.Object = this;
        _components = [.. _components, component];
        Element ??= component as Element;
        Canvas ??= component as Canvas;
        if (Active) Awake(component);
        return component;
    }

    internal void Remove(Component component)
    {
        if (component.Destroyed) return;
        Sleep(component);
        End(component);
        _components = [.. _components.Where(c => c != component)];
        // Without one of its own it belongs to the canvas around it again.
        Canvas = Get<Canvas>();
    }

    /// Gives it a new parent, or none: it stays where it is inside its parent, or where it is in the world, as large and turned as it is
    /// there.
    public void SetParent(SceneObject? parent, bool keepWorld = false, int at = -1)
    {
        if (parent is { Destroyed: true }) throw new InvalidOperationException($"{parent.Name} is destroyed and takes no children");
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Name} cannot be put into itself");
        var (place, rotation, scale) = keepWorld ? (WorldPosition, WorldRotation, WorldScale) : default;
        var scene = Root.Scene ?? Scenes.Active;
        Leave();
        Parent = parent;
        // Nobody else would take it from where the last layout had put it.
        if (parent?.Element is null) Slot = default;
        if (parent is null) (Scene = scene).Roots.Add(this);
        else parent._children.Insert(at < 0 ? parent._children.Count : Math.Min(at, parent._children.Count), this);
        Moved();
        Field.Unsort();
        Canvas.Unsort();
        Element?.ShownChanged();
        if (keepWorld) Keep(place, rotation, scale);
        Wake();
    }

    public void Add(SceneObject child) => child.SetParent(this);

    void Leave()
    {
        Parent?._children.Remove(this);
        Parent?.Element?.Invalidate();
        Scene?.Roots.Remove(this);
        Parent = null;
        Scene = null;
    }

    /// Its place among its brothers: later ones are drawn on top.
    public int Order
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            Canvas.Unsort();
            parent.Element?.Invalidate();
        }
    }

    public void PlaceFirst() => Order = 0;
    public void PlaceLast() => Order = int.MaxValue;

    /// Gone at the end of this frame; until then it works.
    public void Destroy() => Scenes.Dying.Add(this);

    public void DestroyNow()
    {
        if (Destroyed) return;
        Leave();
        Wake();
        End();
    }

    /// The hooks of one may have ended another.
    void End()
    {
        if (Destroyed) return;
        Destroyed = true;
        foreach (var component in _components) End(component);
        foreach (var child in _children.ToArray()) child.End();
    }

    static void End(Component component)
    {
        (component as Behaviour)?.StopRoutines();
        if (component.Created) Guard.Run(component, Component.End);
        component.Destroyed = true;
    }

    /// Passes a change of a switch, a parent or a scene down the tree. All of it is on, or off, before the first hook runs:
    /// a hook can use whatever is below, and put new things there.
    internal void Wake()
    {
        Switch();
        Tell();
    }

    internal void Switch()
    {
        var active = Shown && !Destroyed && (Parent?.Active ?? Scene is not null);
        if (active == Active) return;
        Active = active;
        _untold = true;
        if (active && Element is { Parent: null } root) Layout.Add(root);
        foreach (var child in _children) child.Switch();
    }

    /// Parents before children.
    void Tell()
    {
        if (!_untold) return;
        _untold = false;
        var active = Active;
        var components = _components;
        for (var i = 0; i < components.Length && Active == active; i++)
            if (active) Awake(components[i]);
            else Sleep(components[i]);
        for (var i = 0; i < _children.Count;)
        {
            var child = _children[i];
            child.Tell();
            // If a hook moved the brothers, begin again: who has heard is passed over.
            i = i < _children.Count && _children[i] == child ? i + 1 : 0;
        }
    }

    static void Awake(Component component)
    {
        if (component.Destroyed) return;
        if (!component.Created)
        {
            component.Created = true;
            Guard.Run(component, Component.Create);
        }
        if (component.Awake || component.Destroyed || !component.Active) return;
        component.Awake = true;
        Guard.Run(component, Component.Activate);
        if (component is Behaviour { Enabled: true } behaviour) behaviour.Arrive();
    }

    static void Sleep(Component component)
    {
        (component as Behaviour)?.StopRoutines();
        if (!component.Awake) return;
        component.Awake = false;
        Guard.Run(component, Component.Deactivate);
    }

    public override string ToString() => Name;
}
