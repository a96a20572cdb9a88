/*
 * Builds the ten pages of the help as element trees, all at once, when the window is laid out.
 * Pages puts them together from small helpers, and the explaining texts come from NextText, which
 * moves the shared counter _next on by one each time. The order in which the calls run therefore
 * decides which text stands beside which icon. SetTutorialPanel later shows a page by its index
 * and takes the title from the same index, so the order of the sheets counts as well.
 */
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

// The pages of the help. The icons have no texts of their own: each gets the next row of GuideExplain, so their order matters.
partial class TutorialWindow
{
    /// The skills and the item that the pages show as examples, and the higher one of the two levels at which HeroSkill is shown.
    const int HeroSkill = 2, GuardianSkill = 3, StoreItem = 7, HighLevel = 10;

    /// The icons of the main screen that the first page explains. The castle opens the lobby, where the ranking and the library are.
    const string MainScreenIcons =
        "icons/flag things/map things/heart things/stopwatch icons/swords things/point icons/coin things/gold-bag things/letter "
        + "things/gear things/clipboard icons/castle icons/castle things/comet things/ogre icons/guardians marks/paw icons/shop "
        + "things/compass";

    /// <summary>
    /// The row of GuideExplain that NextText hands out next. It starts at 0 and is not reset, so
    /// Pages must run only once per window: a second run would begin after the last row used.
    /// </summary>
    int _next;

    /// <summary>
    /// The first page takes rows 0 to 18 for the 19 icons of the main screen and rows 19 and 20 for
    /// its two lines, so the second page starts at row 21. Names of heroes, relics, guardians and
    /// store items come from their own tables and take no row. An icon added or removed here shifts
    /// the texts of all that follow, unless GuideExplain changes at the same place.
    /// </summary>
    Element[] Pages() =>
    [
        Sheet([
            Grid(2, [
                .. MainScreenIcons.Split(' ').Select(sign => IconRow(Art.Picture(sign), NextText())),
                IconRow(Art.Hero, Say(LangMaster.Name, 1)),
                IconRow(Art.Relics, Say(LangRelic.Name, 0)),
            ]),
            .. Lines("things/hand things/up"),
        ]),
        Sheet(Lines(
            "things/point things/house icons/flag things/stopwatch icons/coin things/map icons/guardians things/handshake things/moon")),
        Sheet([
            .. Lines("stones/fire things/up things/backpack"),
            Example(R.Named.Sprite("IconGuardian_08000"), Say(LangGuardian.Name, 8)),
            .. Lines("things/check things/ogre icons/coin icons/lock stones/mana"),
        ]),
        Sheet([
            .. Lines("things/medal"),
            .. Each(3, i => Example(Grade(i + 1), Say(LangEquip.Grade, i + 1), NextText())),
            .. Lines("things/up"),
            Example(
                R.Named.Sprite($"IconStore_{StoreItem:D5}"), Say(LangStoreItem.Title, StoreItem), Say(LangStoreItem.Explain, StoreItem)),
            .. Lines("things/gift marks/rune"),
        ]),
        Sheet([
            .. Lines("icons/hero things/point things/zzz icons/coin"),
            Skill(1), Skill(HighLevel),
            .. Lines("things/trophy things/ogre"),
        ]),
        Sheet([
            .. Lines("things/refresh stones/venus things/trophy"),
            Example(Art.Relics, Say(LangRelic.Name, 0), Say(LangRelic.Explain, 0).With(5)),
            .. Lines("icons/coin icons/guardians marks/people icons/ruby things/trophy things/running-shoe"),
        ]),
        Sheet([
            .. Lines("icons/swords icons/coin things/sparkles"),
            Example(R.Named.Sprite("IconGuardian_05000"), Say(LangGuardian.Name, 5)),
            Example(
                R.Named.Sprite($"IconGuardianSkill_{GuardianSkill:D5}"), Say(LangGuardian.SkillName, GuardianSkill),
                Say(LangGuardian.SkillDetail, GuardianSkill).With(10)),
            .. Lines("things/unlock marks/people things/dress things/eyes"),
        ]),
        Sheet(Lines("marks/people icons/hero things/refresh things/muscle things/left things/check")),
        Sheet([
            .. Lines("things/up"),
            Grid(3, Each(3, i => (Element)Panel(Frames.Centred, [
                Image(R.Named.Sprite($"IconWake_{i + 1:D5}")).Square(Sizes.Touch),
                Small(Say(LangGuardian.Grade, i + 1)).Centred(),
            ]))),
            .. Lines("icons/potion things/bottle-round things/cloud"),
            Grid(2, [IconRow(Art.ShootingStar, NextText()), IconRow(R.Named.Sprite("AngelPig"), NextText())]),
            .. Lines("things/infinity things/dress marks/paw"),
        ]),
        Sheet([
            .. Lines("icons/swords things/gift things/trophy things/stopwatch things/letter things/people"),
            Place(Say(LangMaster.Name, 1), Say(Ranking.기록_점).With(Text.Number(100_000))),
            .. Lines("icons/flag"),
            Section(Say(Ranking.스테이지), [Place(Say(Ranking.플레이어), Say(Ranking.기록_층).With(100))]),
        ]),
    ];

    /// Returns the next text. One of them contains the time limit of a boss.
    Text NextText() => Say((GuideExplain)_next++).With(C.Map.LimitTime);

    /// <summary>
    /// Joins a page under one element, so that SetTutorialPanel can show or hide it with a single
    /// Shown.
    /// </summary>
    static Element Sheet(Element[] lines) => Column(Sizes.Edge, lines);

    /// <summary>
    /// Takes one text for each name, from left to right. The result is an array, so the texts are
    /// drawn before the next element of the page is evaluated; a lazy sequence could draw them
    /// later and mix up the rows. Exactly one space must part the names, as an empty name would use
    /// up a text too.
    /// </summary>
    Element[] Lines(string signs) =>
    [
        .. signs.Split(' ').Select(sign => (Element)Row(Sizes.Edge, [Icon(Art.Picture(sign)), Paragraph(NextText()).ToLeft().Grow()])),
    ];

    static Element IconRow(Picture sign, Text name) => Row(Sizes.SmallGap, [Icon(sign), Small(name).ToLeft().Grow()]);

    /// Shows an object as it looks in the game.
    static Element Example(Picture picture, Text name, Text? detail = null) => Tray([Row(Sizes.Gap, [
        Image(picture).Square(Sizes.Touch),
        Column(Sizes.TinyGap, [
            Label(name).ToLeft(),
            .. detail is { } more ? (Element[])[Paragraph(more).As(Styles.Small).ToLeft()] : [],
        ]).Grow(),
    ])]);

    /// <summary>
    /// Pads the grade to five digits: grade 1 gives ItemFrame_00001.
    /// </summary>
    static Picture Grade(int grade) => R.Named.Sprite($"ItemFrame_{grade:D5}");

    /// <summary>
    /// Takes one row of GuideExplain as its heading, so the calls for levels 1 and 10 use up two
    /// rows. The level is a direct index into Values and must exist there.
    /// </summary>
    Element Skill(int level)
    {
        var value = DataBase.Instance!.MasterValue.Skills.SkillList[HeroSkill].Values[level];
        var detail = Say(LangMaster.SkillDetail, HeroSkill).With(value, "FF");
        return Section(NextText(), [Example(R.Named.Sprite($"IconSkill_{HeroSkill:D5}"), Say(LangMaster.SkillName, HeroSkill), detail)]);
    }

    /// <summary>
    /// The rank is fixed at 100 for both examples; only the name and the record differ.
    /// </summary>
    static Element Place(Text name, Text record) =>
        Tray([[Label(Say(Ranking.순위_위).With(100)), Label(name).ToLeft().Grow(), Label(record)]]);
}
