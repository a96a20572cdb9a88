/*
 * Shows an option as a button with a check mark, and keeps the state in the button's IsSelected.
 * The first frame reads the stored value, and a click inverts it and posts SetOption.
 */
using T.Option;

namespace ForemostUI;

/// A switch for an option. Sounds have sliders instead, because a switch would lose the volume.
public sealed class OptionOnOffBtn(OptionType type, Picture picture, Text name) : Behaviour
{
    const float OffAlpha = .25f;

    Button _btn;
    Mark _check;

    protected override Element Layout() => _btn = new Button(Looks.Choice, ButtonClick)
        .Holding(Row(Sizes.SmallGap, [Icon(picture), Small(name).Grow().ToLeft(), _check = Mark(Colours.Green, Art.Check)]));

    protected override void OnFirstFrame() => SetState(Api.Query.OptionValue(type));

    void SetState(bool on)
    {
        _btn.IsSelected = on;
        _check.Alpha = on ? 1 : OffAlpha;
    }

    void ButtonClick()
    {
        // Must come before the event, which carries the new IsSelected.
        SetState(!_btn.IsSelected);
        Api.Events.AddEvent(E.SetOption.GetFromPool(type, _btn.IsSelected));
        Api.Popup.Click();
    }
}
