using T.Map;

namespace ForemostUI;

/// How long the season lasts, and what there is for coming every day and for tapping all season.
public sealed class RaidRewardPanel : PopupPanel
{
    RaidRewardItem[] _listItems;

    protected override Element Layout()
    {
        _listItems = [ new RaidInfoItem(), new(RaidRewardType.Daily), new(RaidRewardType.Season) ];
        Element[] rows = [ .. _listItems ];
        return Column(Sizes.Near, [
            rows[0],
            Column(Sizes.Near, [ rows[1].Named("Tuto_Raid_Daliy"), rows[2].Named("Tuto_Raid_Season") ]).Named("Tuto_Raid_RewardInfo"),
            Space(),
        ]);
    }

    protected override IEnumerator<Pause> Init()
    {
        foreach (var row in _listItems) row.EndSetting();
        yield return Pause.Frame;
        Setting = true;
    }
}
