/*
 * Offers one skill stone and hands its id to MakeAlchemyWindow, which works out the recipe.
 */
using T.Lang.UI;
using T.SkillStorage;

namespace ForemostUI;

/// A row that makes a skill stone of level 1.
public sealed class MakeSkillStoneItem(SkillType skill) : StoneMenuItem(Gd.Storage.InventoryType.SkillStone)
{
    /// <summary>
    /// Computed once, as the row keeps its skill and level.
    /// </summary>
    protected override int StoneId { get; } = Api.Id.ToId(skill, 1, false);

    protected override Element Buttons() => _button = Button(Say(Common.Make), ButtonClick).Wide(Sizes.Trade).Tall(Sizes.Portrait);

    protected override void OnCreate()
    {
        if ((int)skill == 1) _button.Named("Tuto_SkillStone_MakeBtn");
    }

    protected override void ButtonClick()
    {
        PlayClickSound(true);
        UI.G.FocusMakeType = UI.AlchemyMakeType.NormalSkillStone;
        // Both values must be set before opening, since the recipe takes the level and the name
        // from this id.
        UI.G.FocusEquipId = StoneId;
        Api.Popup.Open(E.WindowType.MakeAlchemyWindow);
    }
}
