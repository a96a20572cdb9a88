using Engine.Native;
using T.Option;
using Edition = KZ.App.K.Publisher;

namespace Gallery;

/// Everything there is to look at, by name.
public static class TestScenes
{
    /// What a name ends with that shows its scene in Korean.
    const string Korean = "-kr";

    static readonly SupportLanguge[]
        Languages = [.. Language.All.Select(static language => language.Kind)],
        Others = [.. Languages.Except([SupportLanguge.US, SupportLanguge.KR])];
    static readonly Edition[] Editions = [Edition.Venko, Edition.Sarvo];

    /// What another edition shows differently, or takes from other bundles. The tests take pictures of these, too.
    static readonly string[] Special =
    [
        "AlbumDetailWindow-venko", "CostumeWindow-sarvo", "EventWindow-third-sarvo",
        "OptionWindow-sarvo", "RaidWindow-sarvo", "ReprintWindow-new-venko",
    ];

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

    public static IEnumerable<string> Names =>
        All.Keys.Concat(Special).SelectMany(static name => Silent.Contains(name) ? [name] : new[] { name, name + Korean });

    /// A line for all scenes of one screen: "RelicWindow -enchanted -locked".
    public static IEnumerable<string> Families => All.Keys.GroupBy(static name => name.Split('-')[0]).Select(static names =>
        string.Join(' ', names.Where(name => name != names.Key).Select(name => name[names.Key.Length..]).Prepend(names.Key)));

    /// How many frames it takes until there is all to see.
    public static int FramesOf(string name) => Find(name).Frames;

    /// The tests take pictures in two languages; by hand every language and edition can be looked at:
    /// "RelicWindow-de", "RaidWindow-venko-de".
    public static bool Knows(string name) => All.ContainsKey(Split(name).Scene);

    public static void Load(string name)
    {
        var (scene, edition, language) = Split(name);
        R.Lang.Reset(language, false);
        All[scene].Load(edition);
    }

    static TestScene Find(string name) => All[Split(name).Scene];

    static (string Scene, Edition Edition, SupportLanguge Language) Split(string name)
    {
        var language = Cut(ref name, Languages, SupportLanguge.US);
        var edition = Cut(ref name, Editions, Edition.QuorvulGames);
        return (name, edition, language);
    }

    /// Takes one of these off the end of the name.
    static TWord Cut<TWord>(ref string name, TWord[] words, TWord usual)
    {
        foreach (var word in words)
        {
            if (!name.EndsWith($"-{word}", StringComparison.OrdinalIgnoreCase)) continue;
            name = name[..name.LastIndexOf('-')];
            return word;
        }
        return usual;
    }

    /// Until there is all to see. However busy the machine is, no picture comes late.
    public static void Play(string name)
    {
        Load(name);
        for (var frame = 0; frame < FramesOf(name); frame++)
        {
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            Pictures.Finish();
        }
    }

    /// Saves a picture of the scene, and tells what does not fit in it.
    public static List<string> Draw(string name, string folder, DesktopWindow window)
    {
        List<string> problems = [];
        Loop.Start(window);
        Play(name);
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
    public static string? WindowOf(string name)
    {
        var window = typeof(ForemostUI.PopupWindow);
        var type = name.Split('-')[0];
        return window.Assembly.GetType($"ForemostUI.{type}")?.IsSubclassOf(window) == true ? type : null;
    }
}
