using Badge = E.SetNewIcon.TargetType;

namespace MainUI;

/// What waits for the player, below each other at the left of the field, and signs of what goes on without him. Whatever is not there leaves no gap.
public sealed class Presents : Behaviour
{
    static readonly (Badge Type, Picture Picture)[] s_signs = [(Badge.DeathCount, Art.Skull), (Badge.InventoryCount, Art.FullBag), (Badge.ExplorEx, Art.Compass), (Badge.BuffEx, Art.Potion), (Badge.SkillStoneDPS, Art.Swords)];

    protected override Element Layout()
    {
        var column = Column(Sizes.Near, [ new RewardBtn(RewardBtn.Type.Post), new RewardBtn(RewardBtn.Type.Gold), new RewardBtn(RewardBtn.Type.DailyRuby1Month), new RewardBtn(RewardBtn.Type.Raid), new AdsRewardBtn() ]);
        foreach (var (type, picture) in s_signs)
        {
            NewIcon? icon = null;
            var sign = RoundButton(picture, () => icon?.IconClick()).Hidden();
            column.Hold(sign);
            // On the column, since what is hidden hears nothing.
            icon = new NewIcon(type, column, sign);
        }
        return column;
    }
}
