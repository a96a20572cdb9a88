namespace Utl;

/// Texts that are made once.
public static class String
{
    const int MaxSimpleTimeformat = 61;

    static readonly Dictionary<T.Scene, string> gSceneInitComplete = [], gSceneClassName = [];
    static readonly Dictionary<Type, string> gScriptInitComplete = [];
    static readonly string?[,] gSimpleTimeForamt = new string?[MaxSimpleTimeformat, MaxSimpleTimeformat];

    /// The signal of a scene that is ready.
    public static string SceneInitComplete(T.Scene scene) => Named(gSceneInitComplete, scene, "SceneComplete");

    /// The object that controls a scene.
    public static string SceneClassName(T.Scene scene) => Named(gSceneClassName, scene, "Scene");

    /// The signal of a manager that is ready.
    public static string ScriptInitComplete(Type type) => Named(gScriptInitComplete, type, "ScriptInitComplete");

    static string Named<TKey>(Dictionary<TKey, string> names, TKey key, string ending) where TKey : notnull =>
        names.TryGetValue(key, out var name) ? name : names[key] = key + ending;

    /// 05:09
    public static string SimpleTimeFormat(int minutes, int seconds)
    {
        if ((uint)minutes >= MaxSimpleTimeformat || (uint)seconds >= MaxSimpleTimeformat) return Common.StringFormat("{0:D2}:{1:D2}", minutes, seconds);
        return gSimpleTimeForamt[minutes, seconds] ??= Common.StringFormat("{0:D2}:{1:D2}", minutes, seconds);
    }

    public static string DisplayString(long value) => Common.StringFormat("{0}", value);
}
