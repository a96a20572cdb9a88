/*
 * Shows one reward button while there is something to take, with the constructor's type selecting
 * picture, events, check and click. Events and checks all end in SetBtnView, which stores whether
 * there is a reward in _enable and whether the button must stay away in _isHidden. Both are kept
 * apart so that a reward reported while the button is hidden is remembered and appears later.
 */
using KZ.UI;
using T.Map.Stage;
using T.Server;
using static Engine.Motion;

namespace MainUI;

/// A button for something that the player can take: rubies, gold earned while the game was closed or stood still, mail, or a free raid.
/// Hidden if there is nothing.
public sealed partial class RewardBtn(RewardBtn.Type type) : Behaviour
{
    Button _button;
    Clip _appearance;

    /// <summary>
    /// Only gold fills this. For the other types it stays empty.
    /// </summary>
    Label _amount;
    /// <summary>
    /// _hasNewGold lasts from a gold report until the lobby closes, so one report gives at most one
    /// toast.
    /// </summary>
    bool _enable, _hasNewGold;

    /// True during raids, and while the player edits the party.
    bool _isHidden;

    protected override Element Layout()
    {
        var picture = type switch
        {
            Type.DailyRuby1Month => Art.Ruby,
            Type.Gold => Art.Coin,
            Type.Post => Art.Letter,
            _ => Art.Swords,
        };
        _amount = Label().As(Styles.OnSlot).At(Spot.Bottom, 0, Sizes.SmallGap).Untouchable();
        return _button = RoundButton(picture, ButtonClick).Holding(_amount);
    }

    protected override void OnCreate()
    {
        if (type == Type.Post) NewIcon.On(_button, E.SetNewIcon.TargetType.Post);
    }

    protected override void OnFirstFrame()
    {
        // Must exist before the events are registered, because SetBtnView plays it.
        _appearance = Pop(Object);
        var events = new T.GameObjectEvents(this, 0)
            .Registe<E.UpdateStageStatus>(OnStage)
            .Registe((E.ViewPartyMenu e) => SetBtnView(_enable, e.IsView))
            .Registe((E.ReadyToPlay _) => CheckReward());
        if (type == Type.Post)
            events.Registe((E.SetNewIcon e) =>
            {
                // Same rule as in NewIcon.Set: with SetType.Or, a false View leaves an enabled
                // button enabled.
                if (e.NewType == E.SetNewIcon.TargetType.Post)
                    SetBtnView(e.View || e.SType == E.SetNewIcon.SetType.Or && _enable, _isHidden);
            });
        if (type == Type.Gold) events
            .Registe((E.RewardGold e) =>
            {
                _hasNewGold = e.HasReward;
                _amount.Text = Brief(e.Amount);
                SetBtnView(e.HasReward, _isHidden);
            })
            .Registe((E.ShowGameLobby e) => { if (!e.Show) ShowGoldToast(); })
            .Registe((E.Rebirth e) =>
            {
                // Only the server's response counts. It drops the offline gold that was not
                // collected, and the button with it.
                if (e.EventType != E.Rebirth.Type.Response) return;
                S.Storage.OfflineGold = 0;
                SetBtnView(false, _isHidden);
            });
        if (type == Type.DailyRuby1Month)
            events.Registe((E.UpdateServerConnectUI e) =>
            {
                // These responses can change whether the monthly ruby can be taken. The click
                // itself does not hide the button, this check does.
                if (e.PacketType is P.Packet.SpecialPacket_v2 or P.Packet.Purchase_v2) CheckReward();
            });
        events.EndRegiste();
        // Starts hidden, and SetBtnView compares with this state to notice the first appearance.
        Shown = false;
    }

    /// Checks whether there is something to take. For gold, an event reports it.
    void CheckReward() => SetBtnView(type switch
    {
        Type.DailyRuby1Month => G.CanRewardMonthlyRuby,
        Type.Post => UserData.Server.HaveMessage,
        Type.Raid => Dq.Ask.User.IsFree(UserData.ServerValue, RaidType.SeasonRaid),
        _ => _enable,
    }, _isHidden);

    /// Shows a toast about the earned gold when the player comes from the lobby.
    void ShowGoldToast()
    {
        // Shown is also false in raids and during the tutorial lock, so no toast appears then. The
        // flag below is cleared all the same, and the toast is not made up for later.
        if (_hasNewGold && Shown) Api.Popup.ShowToast(ForemostUI.ToastType.GetTimeGold, Say(T.Lang.UI.Common.RestGold).With(G.RewardGold));
        _hasNewGold = false;
    }

    /// Hides the button during raids.
    void OnStage(E.UpdateStageStatus e)
    {
        // Passes _enable on unchanged, so the reward is still known after the raid.
        if (e.RemakeStageKind is RemakeStageKind.AcceptRaid or RemakeStageKind.AcceptServantRaid) SetBtnView(_enable, true);
        else if (e.RemakeStageKind is RemakeStageKind.Clear or RemakeStageKind.GameStart or { Battle.StartsWithBoss: true })
        {
            // Must come before CheckReward, which hands _isHidden on to SetBtnView.
            _isHidden = false;
            CheckReward();
        }
    }

    void SetBtnView(bool enable, bool isHidden)
    {
        _enable = enable;
        _isHidden = isHidden;
        var view = enable && !isHidden && !Dq.Game.F.IsTutorialLock();
        // Without this, each repeated report would play the appearance again.
        if (view == Shown) return;
        Shown = view;
        if (view) _appearance.Play();
    }

    void ButtonClick()
    {
        switch (type)
        {
            case Type.Gold:
                // A true result means that the gold was taken and removes the button. After false
                // it stays for another try.
                SetBtnView(!UIKZMgr.RewardButton(UIKZMgr.RewardType.Gold), _isHidden);
                break;
            // Must stand before the plain ruby case. While the request is under way, another click
            // sends nothing.
            case Type.DailyRuby1Month when Server.IsWaiting(P.Packet.SpecialPacket_v2): Api.Popup.Click(isEnabled: false); break;
            case Type.DailyRuby1Month:
                UIKZMgr.RewardButton(UIKZMgr.RewardType.Ruby);
                Api.Popup.Click(ButtonClickType.SellButton);
                break;
            case Type.Post:
                Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MenuType.Post, true));
                Api.Popup.Click();
                break;
            case Type.Raid:
                // Set before the request event, so that its handlers find the chosen raid.
                UI.G.FocusRaidType = RaidType.SeasonRaid;
                Api.Popup.Click();
                Api.Events.AddEvent(E.RaidInfoRequest.GetFromPool());
                break;
        }
    }
}
