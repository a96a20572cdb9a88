using Engine.Native;
using T.Option;

namespace Gallery;

/// Everything there is to look at, by name.
public static class TestScenes
{
    /// What a name ends with that shows its scene in Korean.
    const string Korean = "-kr";

    static readonly SupportLanguge[] Others = [SupportLanguge.JP, SupportLanguge.FR, SupportLanguge.DE, SupportLanguge.RU, SupportLanguge.TW, SupportLanguge.ES, SupportLanguge.PT];

    static readonly SortedDictionary<string, TestScene> All = new()
    {
        ["animators"] = new(Samples.Battle, static () => new AnimatorBoard()) { Taps = [(120, 990)], Frames = 20 },
        ["animators-boss"] = new(Samples.Battle, static () => new AnimatorBoard()) { Taps = [(315, 990)], Frames = 65 },
        ["animators-door"] = new(Samples.Battle, static () => new AnimatorBoard()) { Taps = [(510, 990)], Frames = 12 },
        ["battle"] = new(Samples.Battle),
        ["battle-closed"] = new(Samples.Battle) { Taps = [(588, 550)], Frames = 9 },
        ["field"] = new(static () => new FieldBattle()) { Taps = [(315, 1070)], Frames = 8 },
        ["options"] = new(Samples.Battle, Samples.Options),
        ["dialog"] = new(Samples.Battle, Samples.Dialog),
        ["result"] = new(Samples.Battle, Samples.Result),
        ["inventory"] = new(Samples.Battle, Samples.Bag),
        ["inventory-empty"] = new(Samples.Battle, Samples.Bag) { Taps = [(458, 234)], Frames = 9 },
        ["sounds"] = new(Samples.Battle, static () => new SoundBoard()),
        ["widgets"] = new(Samples.Battle, () => new WidgetBoard(open: false)) { Frames = 30 },
        ["widgets-lists"] = new(Samples.Battle, () => new WidgetLists()) { Frames = 30 },
        ["widgets-open"] = new(Samples.Battle, () => new WidgetBoard(open: true)) { Frames = 30 },
    };

    static TestScenes()
    {
        // As the start of the game does it: pictures are found by their ids.
        Api.Id.StatcInit();
        T.Id.StaticInit();
        foreach (var (name, sheet) in PictureSheet.All) All.Add($"pictures-{name}", new(sheet));
    }

    public static IEnumerable<string> Names => All.Keys.SelectMany(name => new[] { name, name + Korean });

    /// How many frames it takes until there is all to see.
    public static int FramesOf(string name) => Find(name).Frames;

    public static void Load(string name)
    {
        SampleTexts.Korean = name.EndsWith(Korean);
        R.Lang.Reset(SampleTexts.Korean ? SupportLanguge.KR : SupportLanguge.US, false);
        Find(name).Load();
    }

    static TestScene Find(string name) => All[name.EndsWith(Korean) ? name[..^Korean.Length] : name];

    /// Saves a picture of the scene, and tells what does not fit in it.
    public static List<string> Draw(string name, string folder, DesktopWindow window)
    {
        List<string> problems = [];
        Loop.Start(window);
        Load(name);
        for (var frame = FramesOf(name); frame > 0; frame--) Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), window.Raster.Png(window.LastFrame));
        Inspect("");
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
}
