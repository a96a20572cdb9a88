using T.Map;

namespace ForemostUI;

/// Lists the time left in the season, and the rewards for daily entries and for taps.
public sealed class RaidRewardPanel : PopupPanel
{
    RaidRewardItem[] _listItems;

    protected override Element Layout()
    {
        _listItems = [new RaidInfoItem(), new(RaidRewardType.Daily), new(RaidRewardType.Season)];
        Element info = _listItems[0], daily = _listItems[1], season = _listItems[2];
        var rewards = Column(Sizes.SmallGap, [daily.Named("Tuto_Raid_Daliy"), season.Named("Tuto_Raid_Season")]);
        return Column(Sizes.SmallGap, [info, rewards.Named("Tuto_Raid_RewardInfo"), Space()]);
    }

    protected override IEnumerator<Pause> Init()
    {
        foreach (var row in _listItems) row.EndSetting();
        yield return Pause.Frame;
        Setting = true;
    }
}
