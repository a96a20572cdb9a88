namespace Engine;

partial class SceneObject
{
    /// By class, base class or interface, on this object.
    public TPart? Get<TPart>() where TPart : class
    {
        foreach (var component in _components)
            if (component is TPart part && !component.Destroyed) return part;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component) && !component.Destroyed) return component;
        return null;
    }

    /// On this object or the nearest above.
    public TPart? GetAbove<TPart>() where TPart : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<TPart>() is { } part) return part;
        return null;
    }

    /// On this object and all below, in the order of the tree.
    public TPart[] GetAll<TPart>(bool alsoOff = true) where TPart : class =>
        [.. Tree(alsoOff).SelectMany(static o => o._components.Where(static c => !c.Destroyed).OfType<TPart>())];

    /// This object and all below, parents before children.
    public IEnumerable<SceneObject> Tree(bool alsoOff = true)
    {
        if (!alsoOff && !Shown) yield break;
        yield return this;
        for (var i = 0; i < _children.Count; i++)
            foreach (var below in _children[i].Tree(alsoOff)) yield return below;
    }

    /// A child by its name, or "name/name" further down. Of children with the same name the last one counts.
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (var name in path.Split('/')) at = at?._children.FindLast(c => c.Name == name);
        return at;
    }

    public SceneObject Root => Parent?.Root ?? this;

    int Depth => Parent is { } parent ? parent.Depth + 1 : 0;

    /// Below 0 if this one comes first: scene by scene, and parents before children.
    internal int CompareInTree(SceneObject other)
    {
        if (this == other) return 0;
        if (Depth < other.Depth) return -other.CompareInTree(this);
        if (Depth > other.Depth) return Parent!.CompareInTree(other) is not 0 and var order ? order : 1;
        if (Parent != other.Parent) return Parent!.CompareInTree(other.Parent!);
        return Parent is null ? Scenes.CompareRoots(this, other) : Order.CompareTo(other.Order);
    }
}
