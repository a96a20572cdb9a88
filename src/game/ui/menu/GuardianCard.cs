/*
 * Builds the picture and text lines of a guardian once, in the constructor, and fills them in
 * Show. The owner places Picture and Lines in its row and calls Show when the data may have
 * changed. Level, damage and stone are compared with the values last shown, so unchanged texts are
 * not built again. Those values describe what is on the screen, not a certain guardian, so one
 * card can show different guardians in turn.
 */
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace MainUI;

/// The parts of a row that describe a guardian: the portrait, level, damage and magic stone.
public sealed class GuardianCard
{
    const int Hero = 5, Myth = 15;

    readonly Image
        _grade = Image().Square(Sizes.Badge).At(Spot.BottomRight, 4, 4),
        _scale = Image().Square(Sizes.Badge).At(Spot.TopRight, 4, -4),
        _itemGrade = Image();
    readonly Label
        _name = Heading().ToLeft(), _level = Small().ToLeft().Wide(Sizes.Amount + Sizes.TinyGap), _damage = Small(),
        _stone = Label().As(Styles.Badge);
    readonly RaceTag _race = new();
    readonly Tag _crew = Ribbon(Say(Guide.가디언_크루));
    readonly Portrait _image = Portrait().Square(Sizes.Portrait);

    /// <summary>
    /// No level is -1, so the first Show writes the text even for a guardian at level 0.
    /// </summary>
    int _shownLevel = -1;
    long _shownDamage = -1;
    (int Id, int Level) _shownStone = (-1, -1);

    public Element Picture { get; }
    public Element Lines { get; }

    public GuardianCard()
    {
        Picture = Layers([_image, _grade, _scale]);
        Lines = Column([
            Row(Sizes.SmallGap, [_name, _race, _crew]),
            Row(Sizes.SmallGap, [
                _level, Stat(Image(Art.Swords), _damage).Grow(), Stat(_itemGrade, _stone).Wide(Sizes.Touch + Sizes.Gap),
            ]),
        ]);
    }

    public void Show(Gd.Guardian.Guardian data)
    {
        Utl.Resource.Icon.Guardian.Set(data, _image, null, _grade);
        _image.Rarity = Wandlight.Recipes.Plates.Of((int)data.Rank);
        if (_scale.Enabled = data.Scale > Scale.None)
            _scale.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__GradeHero, data.Scale == Scale.Myth ? Myth : Hero);
        _name.Text = Say(LangGuardian.Name, (int)data.Type);
        _race.Show(data.UnitRace());
        _crew.Shown = data.IsGuardianCrew;
        if (_shownLevel != data.Level) _level.Text = Say(Reprint.Level).With(_shownLevel = data.Level);
        if (_shownDamage != data.DPS) _damage.Text = Short(_shownDamage = data.DPS);
        // The level of a stone is limited by the current stage.
        var stone = (data.MagicStoneId, Math.Min(Api.Id.EquipIdToLevel(data.MagicStoneId), Api.Query.Stage.CurrentStage));
        // The limited level is part of the comparison: a level 50 stone at stage 30 counts as 30,
        // and is updated with each stage up to 50. This return skips the rest of Show, so updates
        // that don't concern the stone belong above it.
        if (_shownStone == stone) return;
        _shownStone = stone;
        Utl.Resource.Icon.Equip.SetText(
            Gd.Storage.InventoryType.MagicStone, data.MagicStoneId, null, null, null, _itemGrade, _stone, null, false);
    }
}
