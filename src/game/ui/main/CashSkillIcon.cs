/*
 * Asks in each frame which of two timed helpers is running and shows its icon, a gauge and a
 * countdown, or hides the frame if there is none.
 */
using T.SubId;
using Result = T.Result.Master;

namespace MainUI;

/// The active helper from the shop, who taps for the player, and the remaining time. Takes no space if no helper is active.
public sealed class CashSkillIcon : Behaviour
{
    Element _frame;
    Image _icon;
    Gauge _activeImage;
    Label _text;
    int _seconds = -1;

    protected override Element Layout() => Layers([
        _frame = Layers([
            _icon = Image().Square(Sizes.Round),
            _activeImage = Gauge(Bars.Cycle).Wide(Sizes.Round).At(Spot.Bottom, 0, Sizes.TinyGap),
            _text = Label().As(Styles.OnSlot).Centred().Wide(Sizes.Round).At(Spot.Centre),
        ]).Hidden(),
    ]);

    protected override void OnFrame()
    {
        // The refusal serves as the status: a result that says a helper is in use means that it is
        // active.
        var result = Api.Query.Master.CanUseAutoHunt;
        var isAuto = result == Result.Fail_UsingAutoHunt;
        _frame.Shown = isAuto || result == Result.Fail_UsingPushBuff;
        if (!_frame.Shown) return;
        var left = isAuto ? Api.Query.Master.AutoTime : Api.Query.Master.PushTime;
        _activeImage.Value = left / (isAuto ? C.Master.AutoTime : C.Master.PushTime);
        // The gauge moves with each frame, but picture and text are renewed only when the whole
        // second changes. With 125.7 seconds left the text is 02:05.
        if (_seconds == (int)left) return;
        _seconds = (int)left;
        _icon.Picture = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__CashSkill, isAuto ? 1 : 2);
        _text.Text = Text.Verbatim($"{_seconds / 60:D2}:{_seconds % 60:D2}");
    }
}
