/*
 * Counts the earned amount up from zero each time the window opens, with sparks around the
 * picture. OnCreate prepares the clip once, and the clip calls Show with a growing share.
 */
using T.Lang.UI;

namespace ForemostUI;

/// Shows how much Venus a rebirth has earned.
public sealed class RebirthResultWindow : PopupWindow
{
    Label _name, _resultMessage;
    SparkShower _sparks;
    Clip _count;

    protected override Element Layout() => Dialog([
        Layers([
            Image(new Rays(Rarity.Legend.Light)).Square(Sizes.Hero * 1.7f).At(Spot.Centre),
            Image(Art.Venus).Square(Sizes.Hero).At(Spot.Centre),
            _sparks = new SparkShower().Untouchable(),
        ]).Tall(Sizes.Hero),
        Column([_name = Heading(), _resultMessage = Title()]),
        Button(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2),
    ]);

    /// <summary>
    /// The share runs from 0 to 1 over a length of 1.2.
    /// </summary>
    protected override void OnCreate() => _count = new(Motion.Number(Show, (0, 0), (1.2f, 1, Curve.Out)));

    /// <summary>
    /// The product is cut to a whole number, so half of 7 shows 3. Multiplying as double keeps
    /// large amounts exact when the share reaches 1, where a float could round them.
    /// </summary>
    void Show(float share) => _resultMessage.Text = Say(Common.Count).With((int)(UI.G.RebirthVenusAmount * (double)share));

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _name.Text = Say(Common.MorningStarPieces);
        _count.Play();
        _sparks.Play();
    }
}
