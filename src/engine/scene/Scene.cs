namespace Engine;

public sealed class Scene(string name)
{
    public string Name => name;
    public bool Loaded { get; internal set; }
    internal List<SceneObject> Roots { get; } = [];
    public IReadOnlyList<SceneObject> RootObjects => Roots;

    public SceneObject Add(SceneObject root)
    {
        if (root.Parent is not null || root.Scene is not null)
            throw new InvalidOperationException($"{root.Name} already has a parent or a scene");
        (root.Scene = this).Roots.Add(root);
        root.UpdateActive();
        return root;
    }
}

/// A request to load a scene. The scene is built at the start of the next frame, never inside the call.
public sealed class SceneLoad : IPending
{
    internal SceneLoad(string name, bool replacesOthers) => (Name, ReplacesOthers) = (name, replacesOthers);

    internal string Name { get; }
    internal bool ReplacesOthers { get; }
    internal int RequestedFrame { get; } = Clock.Frame;
    public bool Done { get; internal set; }

    public static implicit operator Pause(SceneLoad load) => Pause.Until(load);
}
