/*
 * Stacks a closed box and a content panel over a dimmed background, and SetView shows exactly one
 * of the two. A subclass builds its layout with Box. A tap calls Open on the box, and Reveal,
 * which the box was given as a callback, swaps the two and lights the subject.
 */
using T.Lang.UI;

namespace ForemostUI;

/// Base of the windows with a closed box. A tap opens it and shows its content.
public abstract class BoxWindow : PopupWindow
{
    protected const float SubjectSize = 220;

    Element _view, _anim;
    Spotlight _light;
    protected PrizeBox _box;

    /// <summary>
    /// Has to run before the window opens, because it creates the elements that SetView switches.
    /// </summary>
    protected Element Box(Element title, Element subject, Element text)
    {
        var all = Layers([
            new Dim(rays: true),
            _anim = Layers([(_box = new PrizeBox(Reveal))]).At(Spot.Centre),
            _view = Panel(Frames.Centred with { Gap = Sizes.LargeGap, TextColour = Colours.White }, [
                title,
                _light = new Spotlight(subject),
                text,
                SoftButton(Say(Common.Ok), CloseBtn).Wide(Sizes.Page / 2),
            ]).Wide(Sizes.Window).At(Spot.Centre),
        ]);
        // A tap anywhere opens the box.
        all.Touch.Click = () => _box.Open();
        return all;
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetView(showBox: true);
    }

    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        SetView(showBox: true);
    }

    void SetView(bool showBox)
    {
        _anim.Shown = showBox;
        _view.Shown = !showBox;
    }

    /// <summary>
    /// An override has to call this one, since SetView is private and the content would otherwise
    /// stay hidden.
    /// </summary>
    protected virtual void Reveal()
    {
        SetView(showBox: false);
        _light.Shine();
    }
}
