using System.Numerics;

namespace Engine;

/// Object trees that are built many times, each registered under a path such as "Prefabs/MenuInfo".
public static class Templates
{
    static readonly Dictionary<string, Func<SceneObject>> Builders = [];

    public static void Define(string path, Func<SceneObject> build) => Builders[path] = build;

    /// Adds a new object to the parent or the active scene. OnCreate runs inside this call, before the caller can set any values.
    public static SceneObject? Make(string path, SceneObject? parent = null, Vector3 position = default)
    {
        if (!Builders.TryGetValue(path, out var build))
        {
            Log.Error($"There is no template {path}");
            return null;
        }
        var made = build();
        made.Position = position;
        if (parent is null) Scenes.Active.Add(made);
        else made.SetParent(parent);
        return made;
    }
}
