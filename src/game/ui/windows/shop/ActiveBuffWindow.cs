/*
 * Asks the player to confirm the buff in UI.G.FocusBuff. A newcomer buff has a fixed ruby price
 * and hides the picker; for the others the picker value is both the duration and the price.
 * OpenWinodw sets up either case, ChangedGageValue keeps the hours within what the player owns,
 * and OKBtn queues the activation and closes.
 */
using T.Lang.UI;
using T.Master;
using T.SubId;

namespace ForemostUI;

/// Activates a buff, which costs a source of life per hour, or one for new players, which costs rubies.
public sealed class ActiveBuffWindow : PopupWindow
{
    const string HourFormat = """{0} <color=#E0DD00FF><size="20">HOUR</size></color>""";

    Image _icon, _ruby;
    Paragraph _message;
    Label _addHour, _priceText;
    Element _additionalUI;
    AmountPicker _gage;
    bool _btnClick;

    static bool IsForNewcomers => UI.G.FocusBuff is BuffKind.NewbiTotalDPSplus or BuffKind.NewbiTAPplus;
    static int SourcesOfLife => Dq.Ask.User.GetSourceOfLife(UserData.ServerValue);

    protected override Element Layout() => Dialog([
        _icon = Image().Square(Sizes.Hero),
        _message = Paragraph().As(Styles.Heading),
        _additionalUI = Column([_addHour = Title().Centred(), _gage = new AmountPicker(ChangedGageValue)]),
        Grid(2, [
            SoftButton(Say(Common.Cancel), CloseBtn),
            Button(OKBtn, [Label(Say(Common.Buy)), Price(_ruby = Image(), _priceText = Small())]),
        ]),
    ]);

    protected override void OnCreate()
    {
        _gage.Max = C.Buff.MaxHours;
        _gage.Min = 1;
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _btnClick = false;
        Utl.Resource.Icon.Show(_icon, Utl.Resource.Icon.Master.GetBuffId(UI.G.FocusBuff));
        var name = Say(LangMaster.BuffName, (int)UI.G.FocusBuff);
        _additionalUI.Shown = !IsForNewcomers;
        _ruby.Picture = IsForNewcomers ? Art.Ruby : Art.Spring;
        _message.Text = IsForNewcomers ? Say(AlertMessage.BuyNewcomerBuff).With(name) : Say(AlertMessage.BuyBuff).With(name, SourcesOfLife);
        // Stays only for a newcomer buff; otherwise ChangedGageValue replaces it with the price in
        // sources of life.
        _priceText.Text = Text.Number(C.Buff.RubyPrice);
        if (IsForNewcomers) return;
        _gage.Value = 1;
        // The picker does not call this if it already had the value.
        ChangedGageValue();
    }

    void ChangedGageValue()
    {
        if (IsForNewcomers) return;
        var hours = Math.Min(SourcesOfLife, _gage.Value);
        // Picking 8 hours with 3 sources of life sets the picker back to 3. If that makes the
        // picker call this method again, the second pass finds the same value and goes no deeper.
        _gage.Value = hours;
        _addHour.Text = Text.Verbatim(HourFormat).With(hours);
        _priceText.Text = Text.Number(hours);
    }

    protected override void OKBtn()
    {
        // Stops a second tap from queueing the activation twice. The flag is cleared at the next
        // opening.
        if (_btnClick) return;
        _btnClick = true;
        // The hidden picker may still hold the hours of an earlier buff, so a newcomer buff sends
        // 0 instead.
        Api.Events.AddEvent(E.ActiveBuff.GetFromPool(UI.G.FocusBuff, IsForNewcomers ? 0 : _gage.Value));
        CloseBtn();
    }
}
