namespace Utl;

/// Caches the names of scenes and signals.
public static partial class String
{
    static readonly Dictionary<T.Scene, string> gSceneInitComplete = [], gSceneClassName = [];
    static readonly Dictionary<Type, string> gScriptInitComplete = [];

    /// The name of the signal that a scene is ready.
    public static string SceneInitComplete(T.Scene scene) => Named(gSceneInitComplete, scene, "SceneComplete");

    /// The name of the object that controls a scene.
    public static string SceneClassName(T.Scene scene) => Named(gSceneClassName, scene, "Scene");

    /// The name of the signal that a manager is ready.
    public static string ScriptInitComplete(Type type) => Named(gScriptInitComplete, type, "ScriptInitComplete");

    static string Named<TKey>(Dictionary<TKey, string> names, TKey key, string ending) where TKey : notnull =>
        names.TryGetValue(key, out var name) ? name : names[key] = key + ending;
}
