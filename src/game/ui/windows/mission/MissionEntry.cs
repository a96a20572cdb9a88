using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// The content of a row in a list of missions.
public abstract class MissionEntry
{
    public abstract Text Title { get; }
    public abstract (long Current, long Goal) Progress { get; }

    /// True if the reward has been claimed, or the mission points already count.
    public abstract bool IsDone { get; }

    /// True if a reward can be claimed.
    public virtual bool CanClaim => false;
    public virtual bool IsListed => true;

    public abstract Picture RewardIcon { get; }
    public abstract Text Reward { get; }

    public virtual void SetIcon(Image frame, Image background, Image icon)
    {
        frame.Picture = MissionIcon;
        background.Picture = icon.Picture = null;
    }

    /// The icon, or null for entries that override SetIcon.
    protected virtual Picture? MissionIcon => null;

    /// The group within the list: 0 can be claimed, 1 is open, 2 is completed. Unsorted lists use one value for all entries.
    public virtual int SortGroup => IsDone ? 2
        : CanClaim ? 0
        : 1;

    /// The caption of the button.
    public virtual Common Action => HasDetails ? Common.Details
        : IsDone ? Common.Done
        : Common.Claim;

    /// True if the button opens a list with the parts of the mission.
    public virtual bool HasDetails => false;

    /// Called when the button is pressed. Returns false if it does nothing.
    public abstract bool Press();

    protected static bool Click(bool isEnabled)
    {
        Api.Popup.Click(isEnabled ? ButtonClickType.AchievementButton : ButtonClickType.DisableButton);
        return isEnabled;
    }
}

/// A mission whose reward the player claims from the server.
public abstract class ClaimEntry : MissionEntry
{
    public override Picture RewardIcon => Art.Ruby;

    public override bool Press()
    {
        if (IsDone) return false;
        if (Click(CanClaim)) Claim();
        return true;
    }

    protected abstract void Claim();
}

/// A mission that adds to the mission points by itself.
public abstract class PointEntry : MissionEntry
{
    protected const int Collected = 7, Earned = 4;

    static readonly Sprite? s_frame = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__ItemFrame, 1);

    protected abstract int Point { get; }
    protected abstract Picture? Icon { get; }

    /// The number of the picture behind the icon.
    protected abstract int IconBackground { get; }

    public override bool IsDone => Point > 0;
    public override int SortGroup => 0;
    public override Picture RewardIcon => Art.Crystal;
    public override Text Reward => Text.Number(Point);
    public override bool Press() => false;

    public override void SetIcon(Image frame, Image background, Image icon)
    {
        frame.Picture = s_frame;
        background.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconBase, IconBackground);
        icon.Picture = Icon;
    }

    protected static Sprite? Medal(int grade) => R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconMedal, grade);

    protected static Sprite? Portrait(T.Unit.Type unit, int index, int costume) =>
        Dq.Game.F.GetCostumeIconId(unit, index, costume, useSilhoutte: true) is var id && id != -1 ? R.UI.Sprite(id) : null;

    /// Opens the list with the details of the row.
    protected static bool Open(MissionTypes list)
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.SelectMenu.GetFromPool((int)list));
        return true;
    }
}
