namespace Utl;

/// Caches the names of scenes and signals.
public static partial class String
{
    static readonly Dictionary<T.Scene, string> gSceneInitComplete = [], gSceneClassName = [];
    static readonly Dictionary<Type, string> gScriptInitComplete = [];

    /// The name of the signal that a scene is ready.
    public static string SceneInitComplete(T.Scene scene) => GetOrAddName(gSceneInitComplete, scene, "SceneComplete");

    /// The name of the object that controls a scene.
    public static string SceneClassName(T.Scene scene) => GetOrAddName(gSceneClassName, scene, "Scene");

    /// The name of the signal that a manager is ready.
    public static string ScriptInitComplete(Type type) => GetOrAddName(gScriptInitComplete, type, "ScriptInitComplete");

    static string GetOrAddName<TKey>(Dictionary<TKey, string> names, TKey key, string suffix) where TKey : notnull =>
        names.TryGetValue(key, out var name) ? name : names[key] = key + suffix;
}
