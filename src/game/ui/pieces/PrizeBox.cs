/*
 * Plays the opening of a prize box and reports its end. A tap or a call to Open fires the trigger,
 * and OnFrame then watches the animator, turning the start and end of the opening state into
 * events and the call to opened. OnActivate resets the flags for the next showing.
 */
using static Engine.Motion;
using Produced = E.ProduceAnimState.Type;

namespace Wandlight.Layout;

/// A box that opens after a tap, and calls opened when the animation ends. It is closed again whenever it is shown. With opensOnTap =
/// false, code opens it instead, and has to post ItemBoxOpen itself.
public sealed class PrizeBox(Action opened, bool opensOnTap = true) : Behaviour
{
    /// <summary>
    /// Names both the state and the trigger that leads to it.
    /// </summary>
    const string Opening = "OpenBox";
    const float Side = 260;

    Image _box;
    Label _tap;
    Animator _animator;
    bool _isTapped, _isPlaying;

    public Picture? Picture { set => _box.Picture = value; }

    protected override Element Layout() => Panel(Frames.Centred with { Gap = Sizes.LargeGap }, [
        _box = Image().Square(Side),
        _tap = Label(Say(T.Lang.UI.Common.Tap)).As(Styles.OnArt),
    ]);

    protected override void OnCreate()
    {
        if (opensOnTap) Object.Element!.Touch.Click = Open;
        _tap.Shown = opensOnTap;
        Object.Add(_animator = new Animator(new(
            State("Closed",
                Alpha(_tap, 1, (.6f, .35f), (1.2f, 1)),
                Scale(_box, 1),
                Turn(_box, 0, (.08f, -7), (.2f, 7), (.3f, -4), (.38f, 0), (1.2f, 0)))
                .Loop().When(Opening, Opening),
            State(Opening,
                Alpha(_tap, 0),
                Scale(_box, 1, (.3f, .85f), (.8f, 1.2f), (1, 1.5f)),
                Alpha(_box, 1, (.85f, 1), (1, 0)),
                Turn(_box, 0, (.1f, -9), (.2f, 9), (.3f, -12), (.4f, 12), (.5f, -14), (.6f, 14), (.7f, -14), (.8f, 8), (1, 0)))
                .Then("Open"),
            State("Open", Alpha(_box, 0)))));
    }

    protected override void OnActivate()
    {
        _isTapped = false;
        _isPlaying = false;
        // The last state leaves the box at alpha 0, and the closed state does not set it back.
        _box.Alpha = 1;
    }

    public void Open()
    {
        // Further calls do nothing until OnActivate clears the flag.
        if (_isTapped) return;
        _isTapped = true;
        _animator.Fire(Opening);
    }

    protected override void OnFrame()
    {
        // Passes only when the state has changed: once on entering the opening state and once on
        // leaving it.
        if (_animator.IsInState(Opening) == _isPlaying) return;
        _isPlaying = !_isPlaying;
        // The start is posted in both modes, the end only if taps open the box.
        if (_isPlaying || opensOnTap)
            Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(_isPlaying ? Produced.ItemBoxEffect : Produced.ItemBoxOpen));
        if (!_isPlaying) opened();
    }
}
