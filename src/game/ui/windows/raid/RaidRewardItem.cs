/*
 * Shows the progress towards one raid reward and lets the player claim it. EndSetting runs
 * SetMenu, which reads whether the reward is claimed and then has SetProgress fill in the counts
 * and the button. A click sends a request event, and the RewardRaid update that follows runs
 * SetMenu again.
 */
using T.Lang.UI;
using T.Map;

namespace ForemostUI;

/// A row for a raid reward, for the entries of a day or the taps of a season.
public class RaidRewardItem(RaidRewardType type) : Behaviour
{
    /// <summary>
    /// A subclass with its own Layout must assign those of these fields that its methods use.
    /// </summary>
    protected Image _icon;
    protected Label _title, _current, _goal;
    protected Button _button;
    Label _action;
    Element _reward;

    /// _complete: the goal is reached. _getReward: the reward has been claimed.
    bool _complete, _getReward;

    protected override Element Layout() => RowCard([[
        _icon = Image().Square(Sizes.Portrait),
        Column(Sizes.SmallGap, [
            _title = Small().ToLeft(),
            Row(Sizes.SmallGap, [_current = Label(), Label(Text.Verbatim("/")), _goal = Label()]),
        ]).Grow(),
        _button = Button(ButtonClick, [
            _action = Small(),
            _reward = Price(Image(Art.Ruby), Small(Text.Number(C.Raid.RewardRubies(type))).As(Styles.Badge)),
        ]).Wide(Sizes.Buy - Sizes.LargeGap).Tall(Sizes.Portrait),
    ]]);

    /// <summary>
    /// A row refreshes whichever reward the update was for. SetMenu is virtual, so RaidInfoItem
    /// runs its own version.
    /// </summary>
    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.RewardRaid) SetMenu(); })
        .EndRegiste();

    /// Called when the panel is opened.
    public void EndSetting() => SetMenu();

    /// <summary>
    /// Reads the counts anew, but keeps the _getReward of the last SetMenu.
    /// </summary>
    public void SetProgressing() => SetProgress();

    protected virtual void SetMenu()
    {
        // Must come before SetProgress, which sets the button from it.
        _getReward = UserData.Server.IsGetRaidReward(type, global::UI.G.FocusRaidType);
        Utl.Resource.Icon.Raid.Set(type, _icon);
        _title.Text = type switch
        {
            RaidRewardType.Daily => Say(Raid.레이드_일일_참여_보상),
            RaidRewardType.Season => Say(Raid.레이드_시즌_클릭_보상),
            _ => default,
        };
        SetProgress();
    }

    protected virtual void SetProgress()
    {
        var count = UserData.Server.RaidCount(type, global::UI.G.FocusRaidType);
        var goal = DataBase.Map.Raid.MissionCount(type, global::UI.G.FocusRaidType);
        _complete = count >= goal;
        // Capped at the goal: 12 of 10 is shown as 10/10.
        _current.Text = Text.Number(Math.Min(count, goal));
        _goal.Text = Text.Number(goal);
        _action.Text = Say(_getReward ? Common.Done : Common.Claim);
        _reward.Shown = !_getReward;
        _button.IsSelected = _getReward;
        // An unfinished row is dimmed but still takes clicks, so that ButtonClick can answer with
        // DisableButton. A claimed row takes none.
        _button.Dimmed = !_getReward && !_complete;
        _button.Interactable = !_getReward;
    }

    protected virtual void ButtonClick()
    {
        if (_getReward) return;
        // While a request is waiting for its answer, a second click doesn't send another.
        var can = _complete && !Server.IsWaiting(P.Packet.RewardRaid);
        Api.Popup.Click(can ? ButtonClickType.AchievementButton : ButtonClickType.DisableButton);
        if (can) Api.Events.AddEvent(E.RequestRaidReward.GetFromPool(type, global::UI.G.FocusRaidType));
    }
}
