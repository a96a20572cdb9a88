/*
 * Builds the guardian window from top to bottom: the picture, a row of goods and DPS, the tabs,
 * and the area for the panels. Layout also fills the fields that the rest of the class writes to
 * later, so those methods can run only after it. Tabs and panels are tied together by position
 * alone. Scene overlays the picture with its round buttons and labels, and Goods makes one
 * currency display.
 */
using MainUI;
using T.Lang.UI;

namespace ForemostUI;

partial class GuardianInfoWindow
{
    const float Stage = 270, PanelHeight = 480;

    protected override Element Layout()
    {
        // The order must match _menuBtns below, because MenuBtnClick uses one index for both. The
        // skill and costume panels take a function that reads _data, so they follow a switch to
        // another guardian without being rebuilt.
        _panels =
        [
            new GuardianSkillPanel(() => _data),
            new InventoryPanel(Gd.Storage.InventoryType.MagicStone),
            new InventoryPanel(Gd.Storage.InventoryType.SealedStone),
            new CostumePanel(() => _data),
        ];
        _menuBtns =
        [
            Tab(Art.Blast, Say(Common.Skills), () => MenuBtnClick(0)),
            Tab(Art.Stone, Say(Common.마석), () => MenuBtnClick(1)).Named("Tuto_MagicStone_Inven"),
            Tab(Art.Picture("stones/sealed"), Say(Common.봉인석), () => MenuBtnClick(2)).Named("Tuto_Seal_Inven"),
            Tab(Art.Costume, Say(Common.코스튬), () => MenuBtnClick(3)),
        ];
        return Window(_name = Heading(), CloseBtn, [
            Scene(),
            Row([
                Goods(TextType.Gold, Art.Coin, out _goldText),
                Goods(TextType.Ruby, Art.Ruby, out _rubyText),
                Space(),
                Balance(Image(Art.Swords), _dps = Label()),
            ]),
            Row(Sizes.SmallGap, [.. _menuBtns]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ]);
    }

    /// Builds the picture of the guardian in front of her land.
    Element Scene() => Mask([
        _land = Image().Wide(Sizes.Window).Tall(Sizes.Window * 16 / 9).At(Spot.Centre, 0, -Stage / 3),
        _shadowImage = CharacterShadow(Stage, 8, 8),
        Slot(ImageClick, [_guardianImage = Image(), _hitImage = Image()]).Square(Stage).At(Spot.Bottom),
        _sparks = new SparkShower().Untouchable(),
        RoundButton(Art.Left, LeftBtn).At(Spot.Left, Sizes.SmallGap), RoundButton(Art.Right, RightBtn).At(Spot.Right, -Sizes.SmallGap),
        Row(Sizes.SmallGap, [_race = new RaceTag()]).At(Spot.TopLeft, Sizes.SmallGap, Sizes.SmallGap),
        RoundButton(Art.Costume, CostumeBtn).At(Spot.BottomRight, -Sizes.SmallGap, -Sizes.SmallGap),
        Slot(TranscendenceBtnClick, [_rank = Image()]).Square(Sizes.Round).At(Spot.TopRight, -Sizes.SmallGap, Sizes.SmallGap),
        Column(Sizes.TinyGap, [
            Balance(Image(Art.Up), _Level = Label()),
            Balance(_itemGrade = Image(), _itemLevel = Label()),
        ]).Wide(Sizes.Detail).At(Spot.BottomLeft, Sizes.SmallGap, -Sizes.SmallGap),
    ]).Tall(Stage);

    /// <summary>
    /// The text leaves through a parameter because the returned element exposes only the picture
    /// and label, while OpenWinodw needs the MainUIText itself to call SetGoods.
    /// </summary>
    static Element Goods(TextType kind, Picture picture, out MainUIText text)
    {
        var amount = Label();
        text = new MainUIText(kind, amount);
        return Balance(Image(picture), amount);
    }
}
