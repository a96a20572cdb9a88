using Wandlight.Recipes;

namespace Gallery;

/// Many pictures of one kind side by side, to judge them as a family.
sealed class PictureSheet(string english, string korean, int columns, string[] names, float tall = 1) : Behaviour
{
    protected override Element Layout() => Window(Text.Verbatim(SampleTexts.Korean ? korean : english), static () => { }, [
        Tray([ Grid(columns, Each(names, name => (Element)Image(Find(name)).Wide(Side).Tall(Side * tall))) ]),
    ]);

    float Side => (570f - 10 * (columns - 1)) / columns;

    /// Both languages show the same ones.
    static readonly Dictionary<string, Picture> Drawn = [];

    /// Without graphics there is nothing to draw, and a lock stands for it.
    static Picture Find(string name)
    {
        if (Drawn.TryGetValue(name, out var known)) return known;
        if (Artist.Sprite(name) is not { } sprite) return Art.Lock;
        return Drawn[name] = sprite;
    }

    /// "Monster" from 10 to 2700 in steps of 10.
    internal static string[] Names(string family, int first, int last, int step = 1) => [.. Enumerable.Range(0, (last - first) / step + 1).Select(i => $"{family}_{first + i * step:00000}")];

    internal static readonly string[] Buttons =
    [
        .. new[] { "ButtonBuy", "BottomGuardian", "ButtonMusic", "ButtonInfo", "SortStandard" }.SelectMany(name => new[] { $"{name}_DisableClick", $"{name}_DisableNormal", $"{name}_EnableClick", $"{name}_EnableNormal" }),
        "BannerRuby", "CutInBg_00001", "Warning_00000", "Warning_00001", "MasterSkill_00001", "MasterSkill_00011", "GuardianName_00005", "Language_KR",
    ];

    internal static readonly string[] Icons =
    [
        .. Names("IconRelic", 1, 42), .. Names("IconSkillStone", 1, 10), .. Names("IconSeal", 1, 10), .. Names("IconGuardianSkill", 1, 24), .. Names("IconBless", 1, 15), .. Names("IconBuff", 1, 8),
        .. Names("ItemFrame", 1, 4), .. Names("GradeNormal", 1, 11), .. Names("GradeSilver", 1, 11), .. Names("GradeGold", 1, 11), .. Names("GradePlatinum", 1, 11), .. Names("ItemGrade", 1, 33),
    ];
}
