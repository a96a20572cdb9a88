/*
 * Builds the layers of the upgrade window: a dimmed ground, a centred panel with the icon and its
 * texts, a white flash and a gauge at the bottom. The tap prompt and the result lie in the same
 * place, and SetView shows one of them at a time. Engraving supplies the upgrade buttons for
 * stones, and OpenWinodw shows or hides them by the type of the animation.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RelicAnimWindow
{
    const float Subject = 220;

    /// <summary>
    /// The icon's layers and the texts are only created here. SetInfo and ShowResult fill them for
    /// the subject in focus.
    /// </summary>
    protected override Element Layout() => Layers([
        new Dim(rays: true),
        Panel(Frames.Centred with { Gap = Sizes.LargeGap, TextColour = Colours.White }, [
            _name = Label().As(Styles.Banner).Centred(),
            _light = new Spotlight(FramedIcon(Subject, _frame = Image(), _bg = Image(), _icon = Image(), engrave: _engrave = Image())),
            _detail = Paragraph().As(Styles.OnArt),
            _sealedTexts = CentredCard([
                _sealedBefore = Paragraph(),
                Image(Sign.Down).Square(Sizes.Sign),
                _sealedAfter = Paragraph().As(Styles.Heading),
            ]).Wide(Sizes.Page),
            Layers([
                _anim = Column([new TwinkleText(Label(Say(Common.Tap)).As(Styles.OnArt))]).Wide(Sizes.Page),
                _view = Column([Engraving().Wide(Sizes.Page), SoftButton(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2)])
                    .Wide(Sizes.Page),
            ]),
        ]).Wide(Sizes.Window).At(Spot.Centre),
        _white = new Flash(),
        _gage = Gauge(Bars.Progress).Wide(Sizes.Page).At(Spot.Bottom, 0, -Sizes.Hero),
    ]);

    Element Engraving()
    {
        _engraveBtn = Button(EngraveBtn, [Label(Say(Common.Engrave)), Price(Image(Art.Rune), Small(Text.Number(1)))]);
        _engraveUpBtn = Button(EngraveUpBtn, [
            Label(Text.Verbatim("{0} +1").With(Say(Common.Engrave))),
            Price(Image(Art.AncientRune), Small(Text.Number(1))),
        ]);
        _sealedUpBtn = Button(SealedUpgradeBtn, [Label(Say(Common.Enhance)), Price(Image(Art.Shard), _sealedPrice = Small())]);
        var magic = Grid(2, [
            MaterialColumn(_engraveBtn, Art.Rune, _runes = Label()),
            MaterialColumn(_engraveUpBtn, Art.AncientRune, _ancientRunes = Label()),
        ]);
        var seal = MaterialColumn(_sealedUpBtn, Art.Shard, _crystals = Label()).Wide(Sizes.Page / 2);
        var all = Column([magic, seal]);
        // OpenWinodw uses these by index: 0 holds the other two and is shown for both kinds of
        // stone, 1 is for magic stones and 2 for sealed stones.
        _engraveMenus = [all, magic, seal];
        return all;

        static Stack MaterialColumn(Button button, Picture material, Label owned) => Column([Balance(Image(material), owned), button]);
    }
}
