/*
 * One row of the reward list, which shows whatever level the panel holds at this row's place.
 * OnFrame compares the focused season and that level with what was last displayed and marks the
 * row stale if they differ; a server update marks it too. SetMenu then works out the state from
 * the player's record, and ButtonClick queues the claim as an event.
 */
using MainUI;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask.ReprintDungeon;

namespace ForemostUI;

/// A reward of a past season. Fifty victories unlock its costumes. Each level has a reward for the first victory, and a smaller one for all
/// others.
public sealed class ReprintMissionItem(ReprintMissionPanel panel, int place) : MenuWindowItem
{
    (int Season, int Level, bool IsFirst) _displayed = (-1, 0, false);
    Label _current, _goal;

    /// True after a reward was requested, until the row is updated.
    bool _clicked;

    static T.Ud.Reprint Ud => UserData.ReprintValue;
    static int Season => global::UI.G.FocusReprintSeason;

    internal bool CanClaim => _interactable;

    protected override Element[] Marks() => [];
    protected override Element Lines() => Column(Sizes.SmallGap, [
        _nameText = Paragraph().As(Styles.Small).ToLeft(),
        Row(Sizes.SmallGap, [_current = Label(), Label(Text.Verbatim("/")), _goal = Label()]),
    ]).Grow();

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.UpdateServerConnectUI _) => MarkStale());

    protected override void OnFrame()
    {
        // Sorting the panel moves levels to other places without telling the rows, so the row has
        // to notice it here.
        if (_displayed.Season != Season || _displayed.Level != panel[place]) MarkStale();
        base.OnFrame();
    }

    protected override void SetMenu()
    {
        _clicked = false;
        var level = panel[place];
        var isFirst = !Ask.GetRewardLevel(Ud, Season, level);
        var isOpen = level == 0 && !Ask.GetBuyCostumeLock(Ud, Season);
        // Show is needed only when season, level or first/repeat state changes. The initial season
        // of -1 is not in the season list, so the first pass calls it. The progress and button
        // state below can change without these, so they are set each time.
        if (SetIfChanged(ref _displayed, (Season, level, isFirst))) Show(level, isFirst);
        // A repeat reward counts only above level 0 and after the first reward was taken.
        var can = Ask.CanRewardLevel(Ud, Season, level) || level > 0 && !isFirst && Ask.GetRewardLevelLoop(Ud, Season, level);
        var done = can ? 1 : 0;
        // The costume row shows progress instead of 0 or 1, capped at the goal: with a LockClear
        // of 50, 63 victories read 50 / 50.
        if (level == 0) done = Math.Min(Ask.GetClearCount(Ud, Season), C.ReprintDungeon.LockClear);
        _current.Text = Text.Number(done);
        _action.Text = Say(isOpen ? Common.Done : Common.Claim);
        _price.Shown = !isOpen;
        SetButtonState(can, isOpen);
    }

    void Show(int level, bool isFirst)
    {
        _goal.Text = Text.Number(level == 0 ? C.ReprintDungeon.LockClear : 1);
        _nameText.Text = level == 0
            ? Say(Reprint.ReturnSeasonClears)
            : Say(isFirst ? Reprint.LevelFirstClear : Reprint.LevelClear).With(level);
        _image.Picture = level > 0 && isFirst
            ? R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconMission, level)
            : R.UI.Sprite(GetSpriteAtExtend.UIPanelList__IconReturn, level);
        // This is read for level 0 and for repeats too, so RewardItemList needs an entry at every
        // level, although only the first-victory case uses it.
        var gift = C.ReprintDungeon.RewardItemList[level];
        (_priceText.Text, _currency.Picture) = level == 0 ? (Say(Common.Unlock), Art.Unlock)
            : isFirst ? (Text.Number(gift.Count), gift.MsgType == Msg.샛별 ? Art.Venus : Art.Ruby)
            : (Text.Number(C.ReprintDungeon.RewardMoney[level]), ContentStore.ReprintItems.CurrencyIcon);
    }

    protected override void ButtonClick()
    {
        Api.Popup.Click(_interactable ? ButtonClickType.AchievementButton : ButtonClickType.DisableButton);
        // The click feedback has already run for a refused tap. _clicked stops a second tap from
        // queueing the same claim again before SetMenu clears it.
        if (!_interactable || _clicked) return;
        _clicked = true;
        Api.Events.AddEvent(E.RewardReprintMission.GetFromPool(Season, panel[place]));
    }
}
