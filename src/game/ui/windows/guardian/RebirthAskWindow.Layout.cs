/*
 * Builds the question with a picture for each guardian of the crew and the two answers. OpenWinodw
 * later fills the pictures, the message and the price.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RebirthAskWindow
{
    protected override Element Layout()
    {
        // The three arrays must exist before the row below reads them. Index i means the same crew
        // place in each.
        _images = Each(C.Master.EndGuardianCrews, _ => Image());
        _frames = Each(C.Master.EndGuardianCrews, _ => Image());
        _grades = Each(C.Master.EndGuardianCrews, _ => Image());
        return Dialog([
            _message = Paragraph().As(Styles.Heading),
            Column(Sizes.TinyGap, [Paragraph(Texts.Say(GuideExplain.Text56)), Paragraph(Texts.Say(GuideExplain.Text57))]),
            Row(Sizes.LargeGap, [.. Each(_images.Length, i => FramedIcon(Sizes.Detail, _frames[i], null, _images[i], _grades[i]))]),
            Grid(2, [
                SoftButton(Texts.Say(Common.No), CloseBtn),
                Button(OKBtn, [Label(Texts.Say(Common.Yes)), _price = Price(Art.Ruby)]),
            ]),
        ]);
    }
}
