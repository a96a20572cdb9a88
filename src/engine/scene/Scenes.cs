namespace Engine;

/// The scenes that the game defines, and those that are loaded.
public static class Scenes
{
    static readonly Dictionary<string, Func<IEnumerable<SceneObject>>> Builders = [];
    static readonly List<SceneLoad> Asked = [];
    static readonly List<Scene> Loaded = [];

    /// What stays when a scene is loaded alone.
    static readonly Scene Kept = new("Kept") { Loaded = true };

    internal static List<SceneObject> Dying { get; } = [];

    /// In the order they were loaded.
    public static IReadOnlyList<Scene> All => Loaded;

    /// Where new objects go: the last scene that was loaded alone.
    public static Scene Active { get; private set; } = Kept;

    /// A scene is a function that builds its root objects.
    public static void Define(string name, Func<IEnumerable<SceneObject>> build) => Builders[name] = build;

    /// Instead of all others.
    public static SceneLoad Load(string name) => Ask(name, alone: true);

    /// Beside the others.
    public static SceneLoad Append(string name) => Ask(name, alone: false);

    /// A scene that was never loaded answers like one that is not loaded.
    public static Scene Find(string name) => Loaded.Find(s => s.Name == name) ?? new(name);

    /// Moves a root object, or the one above, to where loading a scene does not end it.
    public static void Keep(SceneObject something)
    {
        var root = something.Root;
        root.Scene?.Roots.Remove(root);
        (root.Scene = Kept).Roots.Add(root);
        Canvas.Unsort();
        root.Wake();
    }

    static SceneLoad Ask(string name, bool alone)
    {
        if (!Builders.ContainsKey(name)) Log.Error($"There is no scene {name}");
        var load = new SceneLoad(name, alone);
        Asked.Add(load);
        return load;
    }

    internal static void Reset()
    {
        foreach (var root in Loaded.Append(Kept).SelectMany(s => s.Roots).ToArray()) root.DestroyNow();
        Loaded.Clear();
        Asked.Clear();
        Dying.Clear();
        Active = Kept;
    }

    internal static void BuildAsked()
    {
        for (var i = 0; i < Asked.Count && Asked[i].AskedFrame < Clock.Frame; i++) Guard.Run(Asked[i], Build);
        Asked.RemoveAll(static l => l.Done);
    }

    /// The whole scene stands and is the active one before its first hook runs.
    static void Build(SceneLoad load)
    {
        load.Done = true;
        if (!Builders.TryGetValue(load.Name, out var build)) return;
        SceneObject[] roots = [.. build()];
        var scene = new Scene(load.Name) { Loaded = true };
        if (load.Alone)
        {
            foreach (var old in Loaded.SelectMany(s => s.Roots).ToArray()) old.DestroyNow();
            Loaded.Clear();
            Active = scene;
        }
        Loaded.Add(scene);
        foreach (var root in roots) (root.Scene = scene).Roots.Add(root);
        foreach (var root in roots) root.Switch();
        foreach (var root in roots) root.Wake();
    }

    internal static void Bury()
    {
        for (var i = 0; i < Dying.Count; i++) Dying[i].DestroyNow();
        Dying.Clear();
    }

    /// What is kept comes after all that is loaded.
    internal static int CompareRoots(SceneObject a, SceneObject b) => a.Scene == b.Scene
        ? a.Scene!.Roots.IndexOf(a).CompareTo(b.Scene!.Roots.IndexOf(b))
        : ((uint)Loaded.IndexOf(a.Scene!)).CompareTo((uint)Loaded.IndexOf(b.Scene!));

    static IEnumerable<SceneObject> Roots => Loaded.Append(Kept).SelectMany(static s => s.Roots);

    /// Everything that is active, scene by scene in tree order.
    static IEnumerable<SceneObject> Everything => Roots.SelectMany(static r => r.Tree(alsoOff: false));

    /// The first active object of this name, however deep.
    public static SceneObject? FindObject(string name) => Everything.FirstOrDefault(o => o.Name == name);

    public static SceneObject? FindTagged(string tag) => Everything.FirstOrDefault(o => o.Tag == tag);

    public static TPart[] GetAll<TPart>(bool alsoOff = false) where TPart : class => [.. Roots.SelectMany(r => r.GetAll<TPart>(alsoOff))];
}
