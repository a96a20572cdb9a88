/*
 * Arranges the character between two arrows, a card with its texts, and the equip button. It
 * assigns the fields that CostumeWindow and FigureWindow use later, so it must run before them.
 * The normal and the hit picture share one slot, whose click shows the hit.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class CostumeWindow
{
    const float Stage = 470, Figure = 450, DetailHeight = 56;

    protected override Element Layout() => Window(Say(Common.코스튬), CloseBtn, [
        Layers([
            _shadowImage = CharacterShadow(Figure, 8, 8),
            _figure = Slot(ImageClick, [_charactor = Image(), _hitImage = Image()]).Square(Figure).At(Spot.Bottom),
            RoundButton(Art.Left, LeftBtn).At(Spot.Left, Sizes.SmallGap), RoundButton(Art.Right, RightBtn).At(Spot.Right, -Sizes.SmallGap),
        ]).Tall(Stage),
        Card([
            Row(Sizes.Gap, [
                FramedIcon(Sizes.Portrait, _frame = Image(), null, _icon = Image()),
                Column(Sizes.TinyGap, [
                    _nameText = Heading().ToLeft(),
                    Row(Sizes.SmallGap, [_rankText = Small(Say(Common.등급)), _rank = Small().ToLeft().Grow()]),
                ]).Grow(),
            ]),
            _detail = Paragraph().As(Styles.Small).Tall(DetailHeight),
        ]),
        _checkBtn = Button(Say(Common.Equip), CheckBtn),
    ]);
}
