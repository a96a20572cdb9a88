using Engine.Native;
using T.Option;
using Edition = KZ.App.K.Publisher;

namespace Gallery;

/// All scenes of the gallery, by name.
public static class TestScenes
{
    /// Names with this ending show their scene in Korean.
    const string Korean = "-kr";

    static readonly SupportLanguge[]
        Languages = [.. Language.All.Select(static language => language.Kind)],
        Others = [.. Languages.Except([SupportLanguge.US, SupportLanguge.KR])];
    static readonly Edition[] Editions = [Edition.Venko, Edition.Sarvo];

    /// Scenes that look different in another edition, or use other bundles. The tests draw these as well.
    static readonly string[] Special =
    [
        "AlbumDetailWindow-venko", "CostumeWindow-sarvo", "EventWindow-third-sarvo",
        "OptionWindow-sarvo", "RaidWindow-sarvo", "ReprintWindow-new-venko",
    ];

    static readonly SortedDictionary<string, TestScene> All = [];
    static readonly HashSet<string> WithoutTexts = [];

    static TestScenes()
    {
        // Pictures are found by their ids, which the game prepares at its start.
        Api.Id.StatcInit();
        T.Id.StaticInit();
        foreach (var type in typeof(SceneSet).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(SceneSet))))
        {
            var set = (SceneSet)Activator.CreateInstance(type)!;
            foreach (var (name, scene) in set) All.Add(name, scene);
            if (!set.HasTexts) WithoutTexts.UnionWith(set.Keys);
        }
    }

    public static IEnumerable<string> Names =>
        All.Keys.Concat(Special).SelectMany(static name => WithoutTexts.Contains(name) ? [name] : new[] { name, name + Korean });

    /// One line for each screen, with all its scenes: "RelicWindow -enchanted -locked".
    public static IEnumerable<string> Families => All.Keys.GroupBy(static name => name.Split('-')[0]).Select(static names =>
        string.Join(' ', names.Where(name => name != names.Key).Select(name => name[names.Key.Length..]).Prepend(names.Key)));

    /// How many frames a scene takes until it is complete.
    public static int FramesOf(string name) => Find(name).Frames;

    /// Whether there is such a scene. Its name can end with an edition and a language, also with those that the tests do not draw:
    /// "RelicWindow-de", "RaidWindow-venko-de".
    public static bool Exists(string name) => All.ContainsKey(Split(name).Scene);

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

    /// Removes one of the words from the end of the name and returns it, or returns `fallback`.
    static TWord Cut<TWord>(ref string name, TWord[] words, TWord fallback)
    {
        foreach (var word in words)
        {
            if (!name.EndsWith($"-{word}", StringComparison.OrdinalIgnoreCase)) continue;
            name = name[..name.LastIndexOf('-')];
            return word;
        }
        return fallback;
    }

    /// Runs a scene until it is complete. Waits for all pictures, even if the machine is slow.
    public static void Play(string name)
    {
        Load(name);
        for (var frame = 0; frame < FramesOf(name); frame++)
        {
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            Pictures.WaitForPending();
        }
    }

    /// Saves a picture of the scene, and returns the problems of its layout.
    public static List<string> Draw(string name, string folder, DesktopWindow window)
    {
        List<string> problems = [];
        Loop.Start(window);
        Play(name);
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), window.Raster.Png(window.LastFrame));
        Inspect("");
        if (FindMissingWindow(name) is { } missing) problems.Add($"{missing} is not shown");
        // Texts must fit in all languages.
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

    /// Returns the name of the scene's window if the window is not shown, otherwise null.
    public static string? FindMissingWindow(string name)
    {
        return WindowOf(name) is { } type && View.Find(type) is null ? type : null;
    }

    /// Returns the name of the window after which the scene is named, or null.
    public static string? WindowOf(string name)
    {
        var window = typeof(ForemostUI.PopupWindow);
        var type = name.Split('-')[0];
        return window.Assembly.GetType($"ForemostUI.{type}")?.IsSubclassOf(window) == true ? type : null;
    }
}
