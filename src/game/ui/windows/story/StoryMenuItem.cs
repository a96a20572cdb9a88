/*
 * Shows a chapter's icon, title and stage limit, and lets the player read it or claim its reward.
 * SetButtonEnable derives the state from the player's data and stores it in the buttons
 * themselves: Dimmed means closed or not yet claimable, and IsSelected means read or claimed. The
 * click handlers trust these flags, so SetButtonEnable must run after each change of the data.
 */
using T.Db.Story;
using T.Lang.UI;
using T.SubId;
using Type = T.Story.Type;

namespace ForemostUI;

/// A row for a chapter, with buttons to read it and to claim its reward.
public sealed class StoryMenuItem(Film data, int index) : Behaviour
{
    /// The button stands out until the chapter has been read.
    static readonly ButtonLook s_readButtonLook = Looks.Main with { Selected = Looks.Soft.Normal };

    Image _icon, _complete;
    Element _present;
    Button _button, _rewardBtn;

    bool IsSub => data.Type == Type.Sub;

    /// The icons of side stories are numbered from 1.
    Sprite Icon => Utl.Resource.Icon.Story.Get(data.Type, IsSub ? index + 1 : index);

    Text Title => Say(IsSub ? LangStory.SubTitle : LangStory.MainTitle, data.TitleId);
    /// <summary>
    /// The first main chapter shows a hyphen, as the player needs no hint about a stage there.
    /// </summary>
    Text Limit => !IsSub && index == 0 ? Text.Verbatim(C.Ui.Hyphen) : Say(Common.스테이지_클리어_제한).With(data.LimitStage);

    /// <summary>
    /// With a limit of 100, it is enough to have cleared stage 100 once or to stand on stage 101
    /// now.
    /// </summary>
    bool IsStageReached =>
        UserData.ServerValue.HighestClearStage >= data.LimitStage || UserData.MapValue.CurrentStage > data.LimitStage;

    protected override Element Layout() => RowCard([[
        _icon = Image(Icon).Square(Sizes.Portrait),
        Column(Sizes.TinyGap, [Paragraph(Title).As(Styles.Body).ToLeft(), Small(Limit).As(Styles.Badge).ToLeft()]).Grow(),
        _rewardBtn = Button(RewardClick, [
            _present = GuideMenuItem.RewardCaption(C.Story.RewardRubies),
            _complete = Icon(Art.Check),
        ]).Wide(Sizes.Amount).Tall(Sizes.Portrait),
        _button = new Button(s_readButtonLook, ButtonClick).Holding(Small(Say(Common.Read))).Wide(Sizes.Amount).Tall(Sizes.Portrait),
    ]]);

    public void SetButtonEnable()
    {
        var (hero, server) = (UserData.MasterValue, UserData.ServerValue);
        var isRead = Dq.Ask.Master.GetIsReadStory(hero, data.Type, index);
        var isRewarded = IsSub ? Dq.Ask.Server.IsRewardComicStory(server, index) : Dq.Ask.Master.IsRewardStory(hero, index);
        // Chapters open one after the other, each from a certain stage on. Those that have been read stay open.
        var isNext = index == 0 || Dq.Ask.Master.GetIsReadStory(hero, data.Type, index - 1);
        // The stage counts only together with the chapter before: if chapter 3 is unread, chapter
        // 4 stays closed at any stage, unless it was itself read or rewarded.
        var isOpen = isRead || isRewarded || isNext && IsStageReached;
        _button.Dimmed = _icon.Grey = !isOpen;
        _button.IsSelected = isRead;
        _rewardBtn.Dimmed = !isRead && !isRewarded;
        _rewardBtn.IsSelected = _complete.Shown = isRewarded;
        _present.Shown = !isRewarded;
    }

    void ButtonClick()
    {
        Api.Popup.Click(!_button.Dimmed);
        if (_button.Dimmed)
        {
            Api.Popup.ShowToast(IsStageReached ? Say(Common.ReadEarlierFirst) : Limit);
            return;
        }
        // Must be set before the window opens, because the reader takes its chapter from here.
        UI.G.FocusStoryIndex = index;
        Api.Popup.Open(IsSub ? E.WindowType.StoryWindow : E.WindowType.ScenarioWindow);
    }

    void RewardClick()
    {
        if (_rewardBtn.IsSelected) return;
        Api.Popup.Click(_rewardBtn.Dimmed ? ButtonClickType.DisableButton : ButtonClickType.AchievementButton);
        // Only sends a request; the check mark appears when SetButtonEnable next finds the reward
        // in the player's data.
        if (!_rewardBtn.Dimmed) Api.Events.AddEvent(E.RewardStoryRequest.GetFromPool(data.Type, index));
    }
}
