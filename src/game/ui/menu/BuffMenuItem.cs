/*
 * Shows one buff, its price and whether it is running. SetMenu decides the state of the button,
 * while OnFrame follows the remaining time of the timed buffs and marks the row stale when the
 * shown minute changes. A press stores the buff in UI.G and opens the window for it.
 */
using T.Lang.UI;
using T.Master;
using T.SubId;

namespace MainUI;

/// A buff that lasts for some hours. Two buffs are for new players, and last until a certain stage.
public sealed class BuffMenuItem(BuffKind kind) : MenuWindowItem
{
    /// <summary>
    /// -1 stands for a buff that is not running, as in OnFrame.
    /// </summary>
    int _minutes = -1;

    bool IsForNewcomers => kind is BuffKind.NewbiTotalDPSplus or BuffKind.NewbiTAPplus;

    protected override void OnCreate()
    {
        _nameText.Text = Say(LangMaster.BuffName, (int)kind);
        _currency.Picture = IsForNewcomers ? Art.Ruby : Art.Spring;
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetBuffId(kind));
        _image.Rarity = IsForNewcomers ? Rarity.Legend : Rarity.Common;
        _infoText.Text = IsForNewcomers ? Say(LangMaster.BuffDetail, (int)kind)
            : Say(LangMaster.BuffDetail, (int)kind).With(Dq.Ask.Buff.GetValue(kind));
    }

    protected override void SetMenu()
    {
        var canPay = IsForNewcomers
            ? UserData.MapValue.CurrentStage <= C.Buff.LastNewbieStage && CanPayRubies(C.Buff.RubyPrice)
            : Dq.Ask.User.GetSourceOfLife(UserData.ServerValue) > 0;
        SetButton(Say(Common.Buy), IsForNewcomers ? C.Buff.RubyPrice : C.Buff.SOLPrice, canPay);
        // An active buff overrides the button set above, so this has to come last.
        if (!Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, kind)) return;
        _action.Text = Say(Common.IsRunning);
        _price.Shown = false;
        SetButtonState(false, isDone: true);
    }

    /// Updates the remaining time, in hours and minutes. The last minute is shown as 00:00.
    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsForNewcomers) return;
        // 3725 seconds give 62 minutes, shown as 01:02, and 59 seconds give 0. At 0 seconds the
        // value becomes -1, which clears the text.
        var minutes = Dq.Ask.Buff.GetLeftActiveTime(UserData.ServerValue, kind) is > 0 and var seconds ? seconds / 60 : -1;
        if (!SetIfChanged(ref _minutes, minutes)) return;
        _levelText.Text = minutes < 0 ? default : Text.Verbatim($"{minutes / 60:D2}:{minutes % 60:D2}");
        // The end of a buff is also a change, from 0 to -1, so the row is marked then too.
        MarkStale();
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.FocusBuff = kind;
        Api.Popup.Open(E.WindowType.ActiveBuffWindow);
    }
}
