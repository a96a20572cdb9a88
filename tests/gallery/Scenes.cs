using Engine.Native;

namespace Gallery;

/// Everything there is to look at, by name.
public static class TestScenes
{
    /// What a name ends with that shows its scene in Korean.
    const string Korean = "-kr";

    static readonly SortedDictionary<string, TestScene> All = new()
    {
        ["battle"] = new(Samples.Battle),
        ["battle-closed"] = new(Samples.Battle) { Taps = [(588, 550)], Frames = 9 },
        ["options"] = new(Samples.Battle, Samples.Options),
        ["dialog"] = new(Samples.Battle, Samples.Dialog),
        ["pictures-buttons"] = new(() => new PictureSheet("Buttons and panels", "버튼과 패널", 5, PictureSheet.Buttons)),
        ["pictures-costumes"] = new(() => new PictureSheet("Costumes", "코스튬", 8, [.. new[] { 1, 2, 5, 7, 9, 13, 14, 21, 28, 31 }.SelectMany(g => PictureSheet.Names("Guardian", g * 1000, g * 1000 + 70, 10))])),
        ["pictures-goods"] = new(() => new PictureSheet("Shop and mail", "상점과 우편", 12, [.. PictureSheet.Names("IconStore", 1, 65), .. PictureSheet.Names("IconPost", 1, 96)])),
        ["pictures-guardians"] = new(() => new PictureSheet("Guardians", "가디언", 6, [.. PictureSheet.Names("Guardian", 1000, 40_000, 1000), "Master_01000"])),
        ["pictures-icons"] = new(() => new PictureSheet("Relics, skills and stones", "성물, 스킬, 스톤", 12, PictureSheet.Icons)),
        ["pictures-lands"] = new(() => new PictureSheet("Lands", "땅", 8, PictureSheet.Names("AlbumGuardianBg", 1000, 40_000, 1000), tall: 1.75f)),
        ["pictures-monsters"] = new(() => new PictureSheet("Monsters 1 to 140", "몬스터 1-140", 10, PictureSheet.Names("Monster", 10, 1400, 10))),
        ["pictures-monsters-more"] = new(() => new PictureSheet("Monsters 141 to 270", "몬스터 141-270", 10, PictureSheet.Names("Monster", 1410, 2700, 10))),
        ["pictures-moods"] = new(() => new PictureSheet("Moods", "기분", 8, [.. new[] { 1, 3, 4, 5, 6, 28, 30 }.SelectMany(g => PictureSheet.Names("Guardian", g * 1000, g * 1000 + 7)), .. PictureSheet.Names("Story", 1000, 1007)])),
        ["pictures-servants"] = new(() => new PictureSheet("Servants", "서번트", 8, [.. PictureSheet.Names("MBoss", 1000, 30_000, 1000), .. PictureSheet.Names("MBossHigh", 1000, 30_000, 1000)])),
        ["pictures-tale"] = new(() => new PictureSheet("The tale", "이야기", 4, PictureSheet.Names("StoryImage", 0, 1700, 100))),
        ["result"] = new(Samples.Battle, Samples.Result),
        ["inventory"] = new(Samples.Battle, Samples.Bag),
        ["inventory-empty"] = new(Samples.Battle, Samples.Bag) { Taps = [(458, 234)], Frames = 9 },
        ["sounds"] = new(Samples.Battle, static () => new SoundBoard()),
        ["widgets"] = new(Samples.Battle, () => new WidgetBoard(open: false)) { Frames = 30 },
        ["widgets-lists"] = new(Samples.Battle, () => new WidgetLists()) { Frames = 30 },
        ["widgets-open"] = new(Samples.Battle, () => new WidgetBoard(open: true)) { Frames = 30 },
    };

    public static IEnumerable<string> Names => All.Keys.SelectMany(name => new[] { name, name + Korean });

    /// How many frames it takes until there is all to see.
    public static int FramesOf(string name) => Find(name).Frames;

    public static void Load(string name)
    {
        SampleTexts.Korean = name.EndsWith(Korean);
        Find(name).Load();
    }

    static TestScene Find(string name) => All[name.EndsWith(Korean) ? name[..^Korean.Length] : name];

    /// Saves a picture of every scene, and tells what does not fit in them.
    public static List<string> DrawAll(string folder)
    {
        Directory.CreateDirectory(folder);
        List<string> problems = [];
        using var window = DesktopWindow.Open("Gallery", offscreen: true);
        foreach (var name in Names)
        {
            Loop.Start(window);
            Load(name);
            for (var frame = FramesOf(name); frame > 0; frame--) Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), window.Raster.Png(window.LastFrame));
            problems.AddRange(Inspector.Problems().Select(problem => $"{name}: {problem}"));
        }
        Loop.Start(Platform.None);
        return problems;
    }
}
