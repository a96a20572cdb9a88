/*
 * Shows named sprites in a grid with cells of equal size. `All` maps a scene's short name to a
 * function, so a sheet is built when its function is called; "field" makes a FieldSheet instead.
 * Span writes the numbered names and includes `last` when the steps meet it: from 10 to 1400 in
 * steps of 10 it gives 140 names, "Monster_00010" to "Monster_01400". Side then derives the width
 * of a cell from the number of columns, and Layout turns the names into images.
 */
namespace Gallery;

/// Shows many pictures of one kind side by side, to compare them.
sealed class PictureSheet(string title, int columns, string[] names, float tall = 1) : Behaviour
{
    /// The scenes, such as "pictures-buttons".
    internal static readonly Dictionary<string, Func<Behaviour>> All = new()
    {
        ["banners"] = () => new PictureSheet("Events and packages", 2, Span("BaseEvent", 1, 14), tall: .28f),
        ["boxes"] = () => new PictureSheet("Backgrounds and boxes", 6,
        [
            "LobbyBg_00000", .. Span("LobbyBg", 1000, 8000, 1000), "LobbyBg_14020", "LobbyBg_09001", "LobbyBg_14021",
            .. Span("ItemEffect", 1, 7), .. Span("IconResult", 1, 9), .. Span("IconAwake", 1, 9), .. Span("IconBase", 4, 9),
        ], tall: 1.3f),
        ["buttons"] = () => new PictureSheet("Buttons and panels", 5,
        [
            .. new[] { "ButtonBuy", "BottomGuardian", "ButtonMusic", "ButtonInfo", "SortStandard" }.SelectMany(States),
            "BannerRuby", "CutInBg_00001", "Warning_00000", "Warning_00001",
            "MasterSkill_00001", "MasterSkill_00011", "GuardianName_00005", "Language_KR",
        ]),
        ["costumes"] = () => new PictureSheet(
            "Costumes", 8, [.. new[] { 1, 2, 5, 7, 9, 13, 14, 21, 28, 31 }.SelectMany(g => Span("Guardian", g * 1000, g * 1000 + 70, 10))]),
        ["field"] = () => new FieldSheet("05000", "Guardian_0500"),
        ["goods"] = () => new PictureSheet("Shop and mail", 12, [.. Span("IconStore", 1, 65), .. Span("IconPost", 1, 96)]),
        ["guardians"] = () => new PictureSheet("Guardians", 6, [.. Span("Guardian", 1000, 40_000, 1000), "Master_01000"]),
        ["icons"] = () => new PictureSheet("Relics, skills and stones", 12,
        [
            .. Span("IconRelic", 1, 42), .. Span("IconSkillStone", 1, 10), .. Span("IconSeal", 1, 10),
            .. Span("IconGuardianSkill", 1, 24), .. Span("IconBless", 1, 15), .. Span("IconBuff", 1, 8), .. Span("ItemFrame", 1, 4),
            .. Span("GradeNormal", 1, 11), .. Span("GradeSilver", 1, 11), .. Span("GradeGold", 1, 11), .. Span("GradePlatinum", 1, 11),
            .. Span("ItemGrade", 1, 33),
        ]),
        ["icons-more"] = () => new PictureSheet("Goods, tales, steps", 12,
        [
            "IconBienes_00000", .. Span("IconBienes", 4, 7), .. Span("IconBienes", 10, 11), .. Span("IconBienes", 13, 17),
            "IconBienes_00019", .. Span("IconBienes", 50, 63), .. Span("IconRewardItem", 1, 6), .. Span("IconRewardItemB", 1, 6),
            .. Span("IconStory", 1, 41), .. Span("IconMainTale", 0, 16), .. Span("IconSubTale", 1, 20),
            .. Span("IconMission", 1, 5), .. Span("IconMission", 21, 22), .. Span("IconMission", 31, 34), .. Span("IconMission", 51, 53),
            .. Span("IconMagic", 1, 15), .. Span("Iconpirel", 1, 3), .. Span("PirelSkill", 13, 15), .. Span("Skill", 1, 8),
            .. Span("IconMedal", 0, 3), .. Span("IconHeroSkill", 0, 2), .. Span("IconReturn", 0, 3),
            .. Span("GradeHero", 1, 5), .. Span("GradeHero", 11, 15), .. Span("IconBall", 1, 3), .. Span("EventIcon", 1, 2),
            "IconSeason_00000", .. Span("IconBoss", 1000, 6000, 1000), "IconBoss_01010", "IconBoss_01001", "Nothing_00001",
        ]),
        ["lands"] = () => new PictureSheet("Lands", 8, Span("AlbumGuardianBg", 1000, 40_000, 1000), tall: 1.75f),
        ["monsters"] = () => new PictureSheet("Monsters 1 to 140", 10, Span("Monster", 10, 1400, 10)),
        ["monsters-more"] = () => new PictureSheet("Monsters 141 to 270", 10, Span("Monster", 1410, 2700, 10)),
        ["moods"] = () => new PictureSheet("Moods", 8, [
            .. new[] { 1, 3, 4, 5, 6, 28, 30 }.SelectMany(g => Span("Guardian", g * 1000, g * 1000 + 7)),
            .. Span("Story", 1000, 1007),
        ]),
        ["servants"] = () => new PictureSheet("Servants", 8,
            [.. Span("MBoss", 1000, 30_000, 1000), .. Span("MBossHigh", 1000, 30_000, 1000)]),
        ["tale"] = () => new PictureSheet("The tale", 4, Span("StoryImage", 0, 1700, 100)),
    };

    /// <summary>
    /// Gives four names per button, the clicked and the normal picture for both the disabled and
    /// the enabled state. SelectMany keeps them together, so the five buttons of the "buttons"
    /// sheet fill its first four rows of five, and a button's states run on across the ends of
    /// rows.
    /// </summary>
    static string[] States(string button) =>
        [$"{button}_DisableClick", $"{button}_DisableNormal", $"{button}_EnableClick", $"{button}_EnableNormal"];

    /// Returns names like "Monster_00010", "Monster_00020".
    static string[] Span(string family, int first, int last, int step = 1) =>
        [.. Enumerable.Range(0, (last - first) / step + 1).Select(i => $"{family}_{first + i * step:00000}")];

    /// <summary>
    /// Shares a width of 570 among the columns after taking off 10 for each gap between them: 2
    /// columns give 280, 6 give about 86.7 and 12 about 38.3. `columns` must be at least 1. A
    /// change of the grid's gap or of the window's width has to be repeated in these numbers.
    /// </summary>
    float Side => (570f - 10 * (columns - 1)) / columns;

    /// <summary>
    /// Sprites are looked up by name while the layout is built, so a name in `All` has to match its
    /// picture exactly. `tall` is the height as a multiple of the width: the banners, at .28 and
    /// 280 wide, become 78.4 high. The cast applies to the result of the whole chain and makes the
    /// lambda return an Element. The window's action is empty, so closing does nothing here.
    /// </summary>
    protected override Element Layout() => Window(Text.Verbatim(title), static () => { }, [
        Tray([Grid(columns, Each(names, name => (Element)Image(R.Named.Sprite(name)).Wide(Side).Tall(Side * tall)))]),
    ]);
}
