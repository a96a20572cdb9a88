/*
 * Shows one of the two sealed stone boxes with its explanation, and on a press hands the kind to
 * MakeAlchemyWindow through UI.G.
 */
using MainUI;
using T.Lang.UI;
using T.Storage;
using T.SubId;

namespace ForemostUI;

/// A row that makes a box with a sealed stone, common or rare.
public sealed class MakeSealedStoneItem(UI.AlchemyMakeType kind) : MenuWindowItem
{
    /// <summary>
    /// A kind other than HighQualitySealedStone is treated as the normal box.
    /// </summary>
    bool IsRare => kind == UI.AlchemyMakeType.HighQualitySealedStone;
    StoreItemType Box => IsRare ? StoreItemType.고급_봉인석_상자 : StoreItemType.일반_봉인석_상자;

    protected override Element MainPicture() => Image(Utl.Resource.Icon.Storage.GetIconStore(Box)).Square(Sizes.Portrait);
    protected override Element[] Marks() => [];

    /// <summary>
    /// Assigns _nameText and _infoText itself and fills them at once, so OnCreate has no texts to
    /// set.
    /// </summary>
    protected override Element Lines() => Column(Sizes.TinyGap, [
        _nameText = Paragraph(Say(IsRare ? Common.MakeHighGradeSealedStone : Common.MakeNormalSealedStone)).ToLeft(),
        _infoText = Paragraph(Say(LangStoreItem.Explain, (int)Box)).As(Styles.Badge).ToLeft(),
    ]).Grow();

    protected override Element Buttons() => _button = Button(Say(Common.Make), ButtonClick).Wide(Sizes.Buy).Tall(Sizes.Portrait);

    protected override void OnCreate()
    {
        if (!IsRare) _button.Named("Tuto_Seal_MakeBtn");
    }

    /// <summary>
    /// Nothing here depends on the account. The button stays usable without materials, because
    /// MakeAlchemyWindow compares them with the recipe.
    /// </summary>
    protected override void SetMenu() { }

    protected override void ButtonClick()
    {
        PlayClickSound(true);
        UI.G.FocusMakeType = kind;
        Api.Popup.Open(E.WindowType.MakeAlchemyWindow);
    }
}
