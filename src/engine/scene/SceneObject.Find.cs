namespace Engine;

partial class SceneObject
{
    /// Returns the first component of this object with this class, base class or interface.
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

    /// Searches this object first, then its parents.
    public TPart? GetInParents<TPart>() where TPart : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<TPart>() is { } part) return part;
        return null;
    }

    /// Searches this object and everything below it, parents before children.
    public TPart[] GetAll<TPart>(bool includeHidden = true) where TPart : class =>
        [.. Tree(includeHidden).SelectMany(static o => o._components.Where(static c => !c.Destroyed).OfType<TPart>())];

    /// Returns this object and everything below it, parents before children.
    public IEnumerable<SceneObject> Tree(bool includeHidden = true)
    {
        if (!includeHidden && !Shown) yield break;
        yield return this;
        for (var i = 0; i < _children.Count; i++)
            foreach (var below in _children[i].Tree(includeHidden)) yield return below;
    }

    /// Finds a child by name, or a deeper object by a path such as "Body/Title". If several children have the same name, the last one is
    /// used.
    public SceneObject? Child(string path)
    {
        SceneObject? at = this;
        foreach (var name in path.Split('/')) at = at?._children.FindLast(c => c.Name == name);
        return at;
    }

    public SceneObject Root => Parent?.Root ?? this;

    int Depth => Parent is { } parent ? parent.Depth + 1 : 0;

    /// Returns a negative number if this object comes first. Scenes are in the order of loading, parents come before children.
    internal int CompareInTree(SceneObject other)
    {
        if (this == other) return 0;
        if (Depth < other.Depth) return -other.CompareInTree(this);
        if (Depth > other.Depth) return Parent!.CompareInTree(other) is not 0 and var order ? order : 1;
        if (Parent != other.Parent) return Parent!.CompareInTree(other.Parent!);
        return Parent is null ? Scenes.CompareRoots(this, other) : Order.CompareTo(other.Order);
    }
}
