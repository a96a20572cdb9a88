using T.Map;

namespace ForemostUI;

/// How long the season lasts, and what there is for coming every day and for tapping all season.
public sealed class RaidRewardPanel : PopupPanel
{
    RaidRewardItem[] _listItems;

    protected override Element Layout()
    {
        _listItems = [ new RaidInfoItem(), new(RaidRewardType.Daily), new(RaidRewardType.Season) ];
        string[] names = ["Tuto_Raid_RewardInfo", "Tuto_Raid_Daliy", "Tuto_Raid_Season"];
        return Column(Sizes.Near, [ .. Each(_listItems.Length, i => ((Element)_listItems[i]).Named(names[i])), Space() ]);
    }

    protected override IEnumerator<Pause> Init()
    {
        foreach (var row in _listItems) row.EndSetting();
        yield return Pause.Frame;
        Setting = true;
    }
}
