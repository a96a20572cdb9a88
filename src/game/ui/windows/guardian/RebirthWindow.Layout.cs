/*
 * Builds the rebirth popup and keeps the parts that change in fields, so that Refresh can later
 * set their texts and states. The two cards share one shape: the free rebirth has a lock on its
 * button, and the other shows a price in rubies. Both buttons call Ask with their own RebirthType.
 */
using T.Dq;
using T.Lang.UI;

namespace ForemostUI;

partial class RebirthWindow
{
    protected override Element Layout()
    {
        var normal = Button(() => Ask(RebirthType.Normal), [
            Label(Say(Common.StartAnew)),
            _lock = Price(Image(Art.Lock), Small(Say(Reprint.Level).With(C.Master.RebirthLevel))),
        ]);
        var multiple = SoftButton(() => Ask(RebirthType.Multiple), [
            Label(Say(Common.StartAnew)),
            _price = Price(Art.Ruby),
        ]);
        // The order must match the constants Multiple = 0 and Normal = 1, which SetButton uses as
        // indexes.
        _menuBtns = [multiple, normal];
        return Window(_name = Heading(), CloseBtn, [
            CentredCard([
                Layers([
                    Image(new Rays(Rarity.Legend.Light)).Square(Sizes.Hero * 1.6f).At(Spot.Centre),
                    _hero = Image().Square(Sizes.Hero).At(Spot.Centre),
                ]).Tall(Sizes.Hero),
                _explain = Paragraph(),
            ]),
            Grid(2, [
                CentredCard([_normalText = Paragraph().Tall(Sizes.Touch), Venus(1), _venusAmount = Heading(), Space(), normal]),
                CentredCard([_transcendence = Paragraph().Tall(Sizes.Touch), Venus(2), _venusMulAmount = Heading(), Space(), multiple]),
            ]),
        ], ContentsGuideBtn());

        static Row Venus(int count) => Row([.. Each(count, _ => Image(Art.Venus).Square(Sizes.Portrait))]);
    }
}
