namespace Engine;

/// Defines, loads and searches scenes.
public static class Scenes
{
    static readonly Dictionary<string, Func<IEnumerable<SceneObject>>> Builders = [];
    static readonly List<SceneLoad> Requests = [];
    static readonly List<Scene> Loaded = [];

    /// Holds the objects that survive when a scene replaces all others.
    static readonly Scene Kept = new("Kept") { Loaded = true };

    internal static List<SceneObject> PendingDestroy { get; } = [];

    /// All loaded scenes in the order of loading.
    public static IReadOnlyList<Scene> All => Loaded;

    /// The scene to which new objects are added: the last one that Load has loaded.
    public static Scene Active { get; private set; } = Kept;

    /// Registers a function that builds the root objects of a scene.
    public static void Define(string name, Func<IEnumerable<SceneObject>> build) => Builders[name] = build;

    /// Loads a scene that replaces all others.
    public static SceneLoad Load(string name) => AddRequest(name, replacesOthers: true);

    /// Loads a scene in addition to the others.
    public static SceneLoad LoadAdditive(string name) => AddRequest(name, replacesOthers: false);

    /// If no scene with this name is loaded, returns an empty one whose Loaded is false.
    public static Scene Find(string name) => Loaded.Find(s => s.Name == name) ?? new(name);

    /// Moves an object, with the whole tree it belongs to, to a scene that is never replaced.
    public static void Keep(SceneObject something)
    {
        var root = something.Root;
        root.Scene?.Roots.Remove(root);
        (root.Scene = Kept).Roots.Add(root);
        Canvas.InvalidateOrder();
        root.UpdateActive();
    }

    static SceneLoad AddRequest(string name, bool replacesOthers)
    {
        if (!Builders.ContainsKey(name)) Log.Error($"There is no scene {name}");
        var load = new SceneLoad(name, replacesOthers);
        Requests.Add(load);
        return load;
    }

    internal static void Reset()
    {
        foreach (var root in Loaded.Append(Kept).SelectMany(s => s.Roots).ToArray()) root.DestroyNow();
        Loaded.Clear();
        Requests.Clear();
        PendingDestroy.Clear();
        Active = Kept;
    }

    internal static void BuildRequested()
    {
        for (var i = 0; i < Requests.Count && Requests[i].RequestedFrame < Clock.Frame; i++) Guard.Run(Requests[i], Build);
        Requests.RemoveAll(static l => l.Done);
    }

    /// The first hook runs only after all objects of the scene are added and active.
    static void Build(SceneLoad load)
    {
        load.Done = true;
        if (!Builders.TryGetValue(load.Name, out var build)) return;
        SceneObject[] roots = [.. build()];
        var scene = new Scene(load.Name) { Loaded = true };
        if (load.ReplacesOthers)
        {
            foreach (var old in Loaded.SelectMany(s => s.Roots).ToArray()) old.DestroyNow();
            Loaded.Clear();
            Active = scene;
        }
        Loaded.Add(scene);
        foreach (var root in roots) (root.Scene = scene).Roots.Add(root);
        foreach (var root in roots) root.UpdateActiveFlags();
        foreach (var root in roots) root.UpdateActive();
    }

    internal static void DestroyPending()
    {
        for (var i = 0; i < PendingDestroy.Count; i++) PendingDestroy[i].DestroyNow();
        PendingDestroy.Clear();
    }

    /// Kept objects come last: their scene has the index -1, which is the largest uint.
    internal static int CompareRoots(SceneObject a, SceneObject b) => a.Scene == b.Scene
        ? a.Scene!.Roots.IndexOf(a).CompareTo(b.Scene!.Roots.IndexOf(b))
        : ((uint)Loaded.IndexOf(a.Scene!)).CompareTo((uint)Loaded.IndexOf(b.Scene!));

    static IEnumerable<SceneObject> Roots => Loaded.Append(Kept).SelectMany(static s => s.Roots);

    /// All active objects, scene by scene, parents before children.
    static IEnumerable<SceneObject> Everything => Roots.SelectMany(static r => r.Tree(includeHidden: false));

    /// Returns the first active object with this name, at any depth.
    public static SceneObject? FindObject(string name) => Everything.FirstOrDefault(o => o.Name == name);

    public static SceneObject? FindTagged(string tag) => Everything.FirstOrDefault(o => o.Tag == tag);

    public static TPart[] GetAll<TPart>(bool includeHidden = false) where TPart : class =>
        [.. Roots.SelectMany(r => r.GetAll<TPart>(includeHidden))];
}
