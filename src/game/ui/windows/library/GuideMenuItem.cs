using T.Lang.UI;
using T.SubId;
using Update = P.GuideUpdate.UpdateType;

namespace ForemostUI;

/// A row with a short guide. After reading it, the player can claim a reward once.
public sealed class GuideMenuItem(int index) : Behaviour
{
    const int Accounts = 41;

    Button _button, _rewardBtn;
    Element _complete;

    /// One of the texts contains the time limit of a boss.
    Text Explain =>
        index == Accounts && !C.DQServer.IsRemote ? Say(Common.AccountHere) : Say(LangGuide.Explain, index).With(C.Map.LimitTime);

    protected override Element Layout() => RowCard([[
        Image(R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconStory, index)).Square(Sizes.Touch),
        Column(Sizes.TinyGap, [Label(Say(LangGuide.Title, index)).ToLeft(), Paragraph(Explain).As(Styles.Small).ToLeft()]).Grow(),
        Layers([
            _button = SoftButton(Say(Common.Read), () => RequestUpdate(Update.Read)),
            _rewardBtn = Button(() => RequestUpdate(Update.Reward), [RewardCaption(C.Guide.RewardRubies)]),
            _complete = Image(Art.Check).Square(Sizes.Icon).At(Spot.Centre),
        ]).Wide(Sizes.Amount),
    ]]);

    /// Without the caption, the rubies would look like a price.
    internal static Stack RewardCaption(int rubies) =>
        Column(0, [Small(Say(Common.Claim)).Centred(), Price(Image(Art.Ruby), Small(Text.Number(rubies)).As(Styles.Badge))]);

    public void SetButtonEnable()
    {
        var isRead = Dq.Ask.User.GetGuideRead(UserData.ServerValue, index);
        var isRewarded = Dq.Ask.User.GetGuideReward(UserData.ServerValue, index);
        // Articles of the forum can be read again.
        var canReadAgain = isRewarded && Device.Forum.Available;
        _button.Shown = !isRead || canReadAgain;
        _rewardBtn.Shown = isRead && !isRewarded;
        _complete.Shown = isRewarded && !canReadAgain;
    }

    void RequestUpdate(Update what)
    {
        Api.Popup.Click(what == Update.Read ? ButtonClickType.EnableButton : ButtonClickType.AchievementButton);
        Api.Events.AddEvent(E.GuideUpdate.GetFromPool(what, index));
    }
}
