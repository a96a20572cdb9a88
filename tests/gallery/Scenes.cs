using Engine.Native;
using T.Option;

namespace Gallery;

/// Everything there is to look at, by name.
public static class TestScenes
{
    /// What a name ends with that shows its scene in Korean.
    const string Korean = "-kr";

    static readonly SupportLanguge[] Others = [.. Language.All.Select(static language => language.Kind).Where(static kind => kind is not (SupportLanguge.US or SupportLanguge.KR))];

    static readonly SortedDictionary<string, TestScene> All = [];
    static readonly HashSet<string> Silent = [];

    static TestScenes()
    {
        // As the start of the game does it: pictures are found by their ids.
        Api.Id.StatcInit();
        T.Id.StaticInit();
        foreach (var type in typeof(SceneSet).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet))))
        {
            var set = (SceneSet)Activator.CreateInstance(type)!;
            foreach (var (name, scene) in set) All.Add(name, scene);
            if (!set.Speaks) Silent.UnionWith(set.Keys);
        }
    }

    public static IEnumerable<string> Names => All.Keys.SelectMany(static name => Silent.Contains(name) ? [name] : new[] { name, name + Korean });

    /// A line for all scenes of one screen: "RelicWindow -enchanted -locked".
    public static IEnumerable<string> Families =>
        All.Keys.GroupBy(static name => name.Split('-')[0]).Select(static names => names.Key + string.Concat(names.Where(name => name != names.Key).Select(name => $" {name[names.Key.Length..]}")));

    /// How many frames it takes until there is all to see.
    public static int FramesOf(string name) => Find(name).Frames;

    /// The tests take pictures in two languages; by hand every language can be looked at: "RelicWindow-de".
    public static bool Knows(string name) => All.ContainsKey(Split(name).Scene);

    public static void Load(string name)
    {
        R.Lang.Reset(Split(name).Language, false);
        Find(name).Load();
    }

    static TestScene Find(string name) => All[Split(name).Scene];

    static (string Scene, SupportLanguge Language) Split(string name)
    {
        foreach (var language in Language.All)
            if (name.EndsWith($"-{language.Code}", StringComparison.OrdinalIgnoreCase)) return (name[..^(language.Code.Length + 1)], language.Kind);
        return (name, SupportLanguge.US);
    }

    /// Saves a picture of the scene, and tells what does not fit in it.
    public static List<string> Draw(string name, string folder, DesktopWindow window)
    {
        List<string> problems = [];
        Loop.Start(window);
        Load(name);
        for (var frame = 0; frame < FramesOf(name); frame++)
        {
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            Pictures.Finish();
        }
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), window.Raster.Png(window.LastFrame));
        Inspect("");
        if (Missing(name) is { } missing) problems.Add($"{missing} is not to be seen");
        // What the game's own texts say has to fit in all languages.
        if (name.EndsWith(Korean)) return problems;
        foreach (var language in Others)
        {
            R.Lang.Reset(language, false);
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            Inspect($"in {language}: ");
        }
        return problems;

        void Inspect(string where) => problems.AddRange(Inspector.Problems().Select(problem => where + problem));
    }

    /// A scene called like a window shows it, whatever else came up meanwhile.
    public static string? Missing(string name)
    {
        return WindowOf(name) is { } type && View.Find(type) is null ? type : null;
    }

    /// The window after which a scene is called, if it is one.
    public static string? WindowOf(string name) =>
        name.Split('-')[0] is var type && typeof(ForemostUI.PopupWindow).Assembly.GetType($"ForemostUI.{type}")?.IsSubclassOf(typeof(ForemostUI.PopupWindow)) == true ? type : null;
}
