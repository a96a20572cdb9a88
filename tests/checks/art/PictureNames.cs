/*
 * Lists the names of pictures as input for RecipeChecks, mostly by expanding ranges of numbers
 * into a family name and five digits. Numbered and Span do the expanding, and OfCostumes combines
 * guardians, costumes and pictures into one number. Lobby and Windows are written by hand, while
 * Interface derives its names from enums and from the id tables, which it initialises itself. A
 * new member of one of those enums therefore demands a new picture without a change here.
 */
using T.Option;
using T.SubId;
using T.UI;
using MainType = T.Id.MainType;

namespace Checks.Art;

/// The names with which the game requests pictures.
static class PictureNames
{
    /// <summary>
    /// Pads to five digits, so ("Bg", [1000]) gives Bg_01000. The zeros are part of the name.
    /// </summary>
    static IEnumerable<string> Numbered(string family, IEnumerable<int> numbers) => numbers.Select(number => $"{family}_{number:00000}");

    /// Returns the numbers from first to last, both included.
    static IEnumerable<int> Span(int first, int last, int step = 1) =>
        Enumerable.Range(0, (last - first) / step + 1).Select(i => first + i * step);

    /// The pictures of all editions: units, lands and stories.
    public static IEnumerable<string> Common =>
    [
        .. Numbered("AlbumGuardianBg", Span(1, 40).SelectMany(g => new[] { g * 1000, g * 1000 + 1 }).Prepend(0)),
        .. Numbered("Bg", Span(1000, 30_000, 1000)), .. Numbered("Stage", Span(1000, 30_000, 1000)),
        .. Numbered("ComicStoryBg", Span(1, 14)), .. Numbered("StoryImage", Span(0, 1700, 100)),
        .. Numbered("Guardian", new[] { 1, 2, 3, 4, 5, 6, 7, 8, 28, 29, 30 }.SelectMany(g => Span(g * 1000 + 3, g * 1000 + 7))), .. Numbered("Story", Span(1003, 1007)),
        .. Numbered("Guardian", Span(1, 40).SelectMany(g => new[] { 0, 1, 2, 10, 11, 12 }.Select(look => g * 1000 + look))),
        .. Numbered("MBoss", Span(1, 30).SelectMany(u => Span(u * 1000, u * 1000 + 2))), .. Numbered("MBossHigh", Span(1, 30).SelectMany(u => Span(u * 1000, u * 1000 + 2))),
        .. Numbered("Mimic", [10, 11]), .. Numbered("ServantRaid", [0, 1]), .. Numbered("Story", Span(1, 4).SelectMany(u => new[] { u * 1000, u * 1000 + 1 })),
        .. Numbered("Monster", Span(1, 270).SelectMany(n => new[] { n * 10, n * 10 + 1 })),
    ];

    /// <summary>
    /// The thousands hold the guardian, the tens the costume and the ones the picture: guardian 5,
    /// costume 20 and picture 1 give 5021. With last: 2 there are 40 * 8 * 3 = 960 numbers.
    /// </summary>
    static IEnumerable<int> OfCostumes(int last) =>
        from guardian in Span(1, 40)
        from costume in Span(20, 90, 10)
        from picture in Span(0, last)
        select guardian * 1000 + costume + picture;

    /// The costumes and backgrounds of seasons, including some that do not exist yet.
    public static IEnumerable<string> Seasons =>
    [
        .. Numbered("Guardian", OfCostumes(last: 2)),
        .. Numbered("AlbumGuardianBg", OfCostumes(last: 1)),
        .. Numbered("Bg", Span(1, 30).SelectMany(land => Span(land * 1000 + 1, land * 1000 + 4))), .. Numbered("Stage", Span(1, 30).SelectMany(land => Span(land * 1000 + 1, land * 1000 + 4))),
        .. Numbered("Master", Span(1000, 1190, 10).SelectMany(costume => Span(costume, costume + 2))),
    ];

    /// <summary>
    /// Names that follow no common numbering. Bread has two digits, Bread01 to Bread14, so Numbered
    /// does not fit it. The array is created once and shared, so callers must not change it. Empty,
    /// OptionEmpty and SelectChapterEmpty are the names that RecipeChecks allows to be fully
    /// transparent.
    /// </summary>
    public static readonly string[] Lobby =
    [
        "LobbyMain", "MainCharaterPirel", "BackGround", "BackGround2", "Bad", "Balloon", "Bar", "BarBottom", "BarTop", "Board", "Board2", .. Span(1, 14).Select(n => $"Bread{n:00}"), "Check", "Good", "Like", "Miss",
        "Particle1", "Particle2", "Perfect", "Sad", "SpeedUp", "Stella1", "Stella2", "Stella3", "Stop", "TimeBar", "TimeBar2", "Warning", "Empty", "GameExit", "LoginBoard", "StartLoginAndroid", "StartLoginBar", "StartLoginIOS", "TopBar",
        "MainEventDotOff", "MainEventDotOn", "MainEventFrame", "MainEvent_001", "IconCrystal", "IconGold", "IconStar", "MainTopGoodsBar_001", "MainTopGoodsBar_002", "MainTopGoodsBar_003", "MainTopGoodsBtn", "MainTopOption",
        "CloseButton", "OptionEmpty", "WindowParts_001", "WindowParts_002", "WindowParts_003", "WindowParts_004", "ChapterInfoButton", "ChapterInfoPanel", "ChapterLock", "ChapterLockMessage", "ChapterTitle", "Chapter_001", "Chapter_002",
        "Chapter_003", "SelectBackButton", "SelectChapterEmpty", "StoryBgPattern", "StoryBottomBar", "ShadowEmpty", "HeroCard", "HeroFrame", "IconEmerald", "IconRace_001", "StoreBoard", "StoreFrame", "StorePattern", "StoreRaceBoard",
    ];

    /// Windows request some pictures with numbers outside the range of the ids.
    public static IEnumerable<string> Windows =>
    [
        .. Numbered("LobbyBg", [0, 1000, 1001, 14_020, 14_021, 40_000, 40_001]), .. Numbered("BannerGacha", [.. Span(11, 14), .. Span(21, 23), .. Span(31, 34), .. Span(41, 44)]),
        .. Numbered("ItemEffect", Span(3, 7)), .. Numbered("IconResult", Span(1, 9)), .. Numbered("IconAwake", Span(1, 9)),
        .. Numbered("IconBoss", Span(1, 30).SelectMany(servant => new[] { 0, 1, 10, 11 }.Select(look => servant * 1000 + look))),
        .. Numbered("IconBienes", [0, 4, 5, 6, 7, 10, 11, 13, 14, 15, 16, 17, 19, .. Span(50, 63)]), .. Numbered("IconInfo", Span(1, (int)T.Storage.BienesType.End - 1)),
        .. Numbered("IconStory", Span(1, 41)), .. Numbered("IconMainTale", Span(0, 16)), .. Numbered("IconSubTale", Span(1, 20)), .. Numbered("IconMission", [.. Span(1, 22), .. Span(31, 40), .. Span(51, 60)]),
        .. Numbered("IconMagic", Span(1, C.MagicStick.MaxStep)), .. Numbered("Iconpirel", Span(1, C.MagicStick.MaxStep)), .. Numbered("PirelSkill", Span(1, C.MagicStick.MaxStep)), .. Numbered("Skill", Span(1, 8)),
        .. Numbered("IconMedal", Span(0, 3)), .. Numbered("IconHeroSkill", Span(0, 2)), .. Numbered("IconReturn", Span(0, 10)), .. Numbered("GradeHero", [.. Span(1, 5), .. Span(11, 15)]),
        .. Numbered("ReturnBanner", Span(0, 60)), .. Numbered("BannerHistory", Span(0, 60)), .. Numbered("IconSeason", Span(0, 60)), .. Numbered("IconSeasonB", Span(0, 60)), .. Numbered("ExplorationBanner", Span(1, 9)), .. Numbered("ContentsBanner", Span(1, 8)),
        "IconGuardianSkill_00000", "GuardianName_00000", "GuardianName_00100", "IconRaceC_00000",
    ];

    /// All pictures that a screen can request by id.
    public static IEnumerable<string> Interface()
    {
        // Both calls come before GetSubProperty is used below. As this is an iterator, they run
        // when a caller begins to enumerate, not when it calls Interface, and again for each
        // enumeration.
        Api.Id.StatcInit();
        T.Id.StaticInit();
        // Panels have no state, so the name of the enum member is the whole name of the picture.
        foreach (var name in Enum.GetNames<UIPanel>()) yield return name;
        // Combines every button with every option, whether or not a screen shows that pair, so a
        // button needs a picture for each option.
        foreach (var name in Enum.GetNames<UIButton>())
            foreach (var state in Enum.GetNames<ButtonOption>()) yield return $"{name}_{state}";
        // State buttons combine with an enum of their own, so a new ButtonOption does not affect
        // them.
        foreach (var name in Enum.GetNames<UIStateButton>())
            foreach (var state in Enum.GetNames<StateButtonOption>()) yield return $"{name}_{state}";
        foreach (var name in Enum.GetNames<UIState>())
            foreach (var state in Enum.GetNames<StateOption>()) yield return $"{name}_{state}";
        // This range is fixed by hand and does not follow an enum, so a longer family must be
        // extended here.
        foreach (var banner in Numbered("BaseEvent", Span(1, 14))) yield return banner;
        // Each country has two pictures, a flag and a name. Unlike the languages below, no member
        // is left out.
        foreach (var country in Enum.GetNames<Country>())
        {
            yield return $"Flag{country}";
            yield return $"IconName{country}";
        }
        // Without this filter, Language_None and Language_End would be demanded as pictures.
        foreach (var language in Enum.GetNames<SupportLanguge>())
            if (language is not ("None" or "End")) yield return $"Language_{language}";
        // Each list is a family of numbered pictures. A list for which GetSubProperty returns null
        // is skipped, so it adds no names.
        foreach (var list in Enum.GetValues<UIPanelList>())
        {
            // The numbers of this family have gaps. Windows contains those that are used.
            if (list == UIPanelList.IconBienes || Api.Id.GetSubProperty(MainType.UIPanelList, (int)list) is not { } counts) continue;
            // A linked enum gives its values above 0, without its End member. Otherwise the
            // numbers run from Begin up to, but not including, End: 1 and 4 give 1, 2, 3.
            // Enumerable.Range throws on a negative count, so Math.Max turns an End below Begin
            // into an empty range.
            var numbers = counts.LinkType is { } link
                ? Enum.GetValues(link).Cast<object>().Select(Convert.ToInt32).Where(n => n > 0 && Enum.GetName(link, n) != "End")
                : Enumerable.Range(counts.Begin, Math.Max(0, counts.End - counts.Begin));
            // The numbers of units also contain the costume, and whether the player owns it.
            var arePeople = list is UIPanelList.LobbyBg or UIPanelList.IconBoss
                or UIPanelList.IconGuardian or UIPanelList.IconMaster or UIPanelList.IconStoryUnit;
            // For people the id moves to the thousands, so guardian 5 becomes IconGuardian_05000,
            // while item 5 of another list stays at 00005. Only the look 0 of each person comes
            // from here; Windows adds further looks of IconBoss.
            foreach (var name in Numbered($"{list}", numbers.Select(n => arePeople ? n * 1000 : n))) yield return name;
        }
    }
}
