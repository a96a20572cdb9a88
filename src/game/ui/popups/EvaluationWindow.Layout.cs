/*
 * Builds the rating window and fills the fields that OpenWinodw and Appraial use.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class EvaluationWindow
{
    /// <summary>
    /// The thanks start hidden, because they take the place of the stars after a rating.
    /// </summary>
    protected override Element Layout() => Dialog([
        Image(R.Named.Sprite("MainCharaterPirel")).Square(Sizes.Arena),
        _evaluationObject = Column(Sizes.LargeGap, [
            _evaluationMessage = Paragraph().As(Styles.Heading),
            Grid(5, _evaluationBtns = Stars.Buttons(Appraial)),
        ]).Wide(Sizes.Page),
        _message = Paragraph().As(Styles.Heading).Hidden(),
        SoftButton(Say(Common.Close), OKBtn).Wide(Sizes.Page / 2),
    ]);
}
