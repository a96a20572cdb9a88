using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// What one row of the missions says: something to reach, how far the player is, and what it brings.
public abstract class MissionEntry
{
    public abstract Text Title { get; }
    public abstract (long Current, long Goal) Progress { get; }

    /// What there was to get has been taken, or the points count already.
    public abstract bool IsDone { get; }

    /// A reward waits.
    public virtual bool IsDue => false;
    public virtual bool IsListed => true;

    public abstract Picture RewardIcon { get; }
    public abstract Text Reward { get; }

    public virtual void SetIcon(Image frame, Image ground, Image icon)
    {
        frame.Picture = Sign;
        ground.Picture = icon.Picture = null;
    }

    /// Those without anything to collect show a sign of their own.
    protected virtual Picture? Sign => null;

    /// The order of the list: what waits to be claimed, what can still be done, what is done. Lists that need none leave it alike.
    public virtual int Place => IsDone ? 2
        : IsDue ? 0
        : 1;

    /// What its button says.
    public virtual Common Action => HasDetails ? Common.Details
        : IsDone ? Common.Done
        : Common.Claim;

    /// There is a list of what it consists of.
    public virtual bool HasDetails => false;

    /// The button of the row; false where it has nothing to do.
    public abstract bool Press();

    protected static bool Click(bool works)
    {
        Api.Popup.Click(works ? ButtonClickType.AchievementButton : ButtonClickType.DisableButton);
        return works;
    }
}

/// One that the server pays for.
public abstract class ClaimEntry : MissionEntry
{
    public override Picture RewardIcon => Art.Ruby;

    public override bool Press()
    {
        if (IsDone) return false;
        if (Click(IsDue)) Claim();
        return true;
    }

    protected abstract void Claim();
}

/// One that counts towards the mission points by itself.
public abstract class PointEntry : MissionEntry
{
    protected const int Collected = 7, Earned = 4;

    static readonly Sprite? s_frame = R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__ItemFrame, 1);

    protected abstract int Point { get; }
    protected abstract Picture? Icon { get; }

    /// What lies behind the icon.
    protected abstract int Ground { get; }

    public override bool IsDone => Point > 0;
    public override int Place => 0;
    public override Picture RewardIcon => Art.Crystal;
    public override Text Reward => Text.Number(Point);
    public override bool Press() => false;

    public override void SetIcon(Image frame, Image ground, Image icon)
    {
        frame.Picture = s_frame;
        ground.Picture = R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconBase, Ground);
        icon.Picture = Icon;
    }

    protected static Sprite? Medal(int grade) => R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconMedal, grade);

    protected static Sprite? Portrait(T.Unit.Type unit, int who, int costume) =>
        Dq.Game.F.GetCostumeIconId(unit, who, costume, useSilhoutte: true) is var id && id != -1 ? R.UI.Sprite(id) : null;

    /// The details of a row are a list of their own.
    protected static bool Open(MissionTypes list)
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.SelectMenu.GetFromPool((int)list));
        return true;
    }
}
