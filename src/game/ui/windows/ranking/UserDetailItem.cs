/*
 * Fills one row of another player's possessions. Each of the four static methods has the signature
 * that UserDetailPanel expects: it gets the row, the player and a position counted from 0, and
 * returns whether the row is to be shown. They turn the position into a crew place, a wand step, a
 * relic or a blessing, decode the stored level and finish in one of the Show overloads. Crew rows
 * use their own icon and statistics, while the other kinds share the overload with a picture.
 */
using MainUI;
using T.Guardian;
using T.Master;
using T.Ranking;
using T.SubId;
using Icons = Utl.Resource.Icon;

namespace ForemostUI;

/// A row for something that another player owns: a guardian, a level of the wand, a relic or a blessing.
public sealed class UserDetailItem : Behaviour
{
    /// A guardian's level includes Promotion for each promotion, and the level of an enchanted relic includes Enchanted. Hero and Myth are
    /// the icons of the two promotions.
    const int Promotion = 100_000, Hero = 5, Myth = 15, Enchanted = 10_000, NoLevel = -1;

    readonly Image _frame = new(null), _bg = new(null), _icon = new(null), _grade = new(null), _scale = new(null), _wpGradeIcon = new(null);
    readonly RaceTag _unitRace = new();
    Element _crew;
    Label _nameText, _levelText, _dpsText, _wpLevelText;
    Paragraph _infoText;

    protected override Element Layout() => RowCard([[
        FramedIcon(Sizes.Portrait, _frame, _bg, _icon, _grade, locked: _scale),
        Column(Sizes.TinyGap, [
            Row(Sizes.SmallGap, [_nameText = Heading().ToLeft(), _unitRace, Space(), _levelText = Label()]),
            _infoText = Paragraph().As(Styles.Badge).ToLeft().Tall(Sizes.Explanation),
            _crew = Row(Sizes.Gap, [
                Stat(Image(Art.Swords), _dpsText = Small()).Wide(Sizes.Buy),
                Stat(_wpGradeIcon, _wpLevelText = Small()),
                Space(),
            ]).Hidden(),
        ]).Grow(),
    ]]);

    /// <summary>
    /// Only relics turn the background on, and only known guardians show a race.
    /// </summary>
    protected override void OnCreate() => _bg.Enabled = _unitRace.Shown = false;

    /// <summary>
    /// Returns true so that the callers can end with it and report a visible row.
    /// </summary>
    bool Show(Text name, int level, Text info)
    {
        _nameText.Text = name;
        // A negative level, such as NoLevel, leaves the label empty, whereas 0 is written as a
        // number.
        _levelText.Text = level < 0 ? default : Text.Verbatim($"{level}");
        _infoText.Text = info;
        return true;
    }

    bool Show(int picture, Grade grade, Text name, int level, Text info)
    {
        _icon.Picture = R.UI.Sprite(picture);
        Icons.SetFrame(grade, _frame);
        // The grade and the promotion sign are for guardians only.
        _grade.Enabled = _scale.Enabled = false;
        return Show(name, level, info);
    }

    internal static bool ShowCrew(UserDetailItem row, UserDetail player, int place)
    {
        Api.Id.FromId(player.GetCrewUnitId(place), out T.Unit.Type type, out var unit);
        // Valid guardian numbers run from 1 to End - 1; anything else, such as an empty crew
        // place, becomes an unknown row that is still shown.
        var isKnown = type == T.Unit.Type.가디언 && unit is > 0 and < (int)GuardianType.End;
        row._crew.Shown = row._unitRace.Shown = isKnown;
        row._infoText.Shown = false;
        if (!isKnown)
        {
            Icons.SetUnknown(row._icon, row._frame, row._grade);
            row._scale.Enabled = false;
            return row.Show(Say(LangGuardian.Name, 0), NoLevel, default);
        }
        Icons.Guardian.Set(
            (GuardianType)unit, player.GetCrewEquipCostume(place), player.GetCrewGrade(place), player.GetCrewRebirthLevel(place),
            row._icon, row._frame, row._grade);
        // The level is packed: 200,345 gives promotion 2, hence the Myth icon, and the remainder
        // 345 is the level shown. With 345 alone the promotion is 0 and the sign is hidden.
        var promotion = player.GetCrewLevel(place) / Promotion;
        if (row._scale.Enabled = promotion > 0)
            row._scale.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__GradeHero, promotion > 1 ? Myth : Hero);
        row._unitRace.Show(DataBase.Instance!.GuardiansValue.GuardianInfo[unit].Race);
        row._dpsText.Text = Text.Number(player.GetCrewDPS(place));
        // Despite the method's name, the value is the id of an equipment item. It yields both the
        // grade icon and the level, or a hyphen if the id is not valid.
        var stone = player.GetCrewWpLevel(place);
        Icons.Equip.SetGradeIcon(stone, row._wpGradeIcon);
        row._wpLevelText.Text = Dq.Ask.Equip.IsValidEquipId(stone) ? Text.Number(Api.Id.EquipIdToLevel(stone)) : Text.Verbatim(C.Ui.Hyphen);
        return row.Show(Say(LangGuardian.Name, unit), player.GetCrewLevel(place) % Promotion, default);
    }

    internal static bool ShowWand(UserDetailItem row, UserDetail player, int place)
    {
        // Steps are counted from 1, positions from 0. A step that the player has not learned hides
        // the row.
        var step = place + 1;
        if (!Dq.Ask.MagicStick.IsLearnedSkill(player.MagicStickSkill, step)) return false;
        var picture = Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconMagic, step);
        var explain = Say(LangMaster.MagicStickDetail, (int)Dq.Ask.MagicStick.GetMagicStickKind(step))
            .With(Dq.Ask.MagicStick.GetMagicStickValue(step));
        return row.Show(picture, Grade.Normal, Say(LangMaster.MagicStickName, 1).With(step), NoLevel, explain);
    }

    internal static bool ShowRelic(UserDetailItem row, UserDetail player, int place)
    {
        var type = C.Relic.AlignRelics[place];
        // A relic with level 0 or below, or without a table, hides the row. From here on packed is
        // positive.
        if (player.GetRelicLevel(type) is not (> 0 and var packed) || Api.Query.Relic.GetRelic(type) is not { Db: { } table }) return false;
        // With packed at 10,250 the level is 250. The limit keeps it a valid index into Values
        // even if the stored level exceeds the table.
        var level = Math.Min(packed % Enchanted, table.Values.Count - 1);
        // The first relic is Platinum whatever its level. For the others the ten-thousands digit
        // tells whether the relic is enchanted: 250 is Normal, while 10,250 is Gold if 250 is
        // above NonRebirthMaxLevel and Silver otherwise.
        var grade = type == C.Relic.AlignRelics[0] ? Grade.Platinum
            : packed / Enchanted % 10 != 1 ? Grade.Normal
            : level > table.NonRebirthMaxLevel ? Grade.Gold
            : Grade.Silver;
        row._bg.Enabled = true;
        Icons.SetGround(grade is Grade.Silver or Grade.Gold ? IconGround.Shining : IconGround.Plain, row._bg);
        row._nameText.Tint(grade is Grade.Silver or Grade.Gold ? C.Ui.Orange : C.Ui.Yellow);
        var explain = Say(LangRelic.Explain, Dq.Game.F.GetRelicRow(LangRelic.Explain, type)).With(table.Values[level]);
        return row.Show(Icons.Relic.Get(type), grade, Say(LangRelic.Name, (int)type), level, explain);
    }

    internal static bool ShowBlessing(UserDetailItem row, UserDetail player, int place)
    {
        // Position 0 is the blessing with number 1, which is why the panel has End - 1 rows.
        var kind = (BlessingKind)(place + 1);
        var values = DataBase.Master.Blessing.Get(kind)!.Values;
        var level = Math.Min(player.GetBlessingLevel(kind), values.Count - 1);
        // At level 0 the effect is given as 0 instead of the first table entry. The row is shown
        // even then.
        var explain = Say(LangMaster.BlessingDetail, (int)kind).With(level > 0 ? values[level] : 0, level);
        return row.Show(Icons.Master.GetBlessingId(kind), Grade.Normal, Say(LangMaster.BlessingName, (int)kind), level, explain);
    }
}
