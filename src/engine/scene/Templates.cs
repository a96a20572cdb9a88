using System.Numerics;

namespace Engine;

/// Trees that are made again and again, by path ("Prefabs/MenuInfo"). A template is a function that builds a new one.
public static class Templates
{
    static readonly Dictionary<string, Func<SceneObject>> Builders = [];

    public static void Define(string path, Func<SceneObject> build) => Builders[path] = build;

    /// The new object is complete and awake when this returns; fill it then.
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
