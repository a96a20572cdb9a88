/*
 * Keeps the order of the reward rows in _missionIndex, which holds each level from 0 to MaxStage
 * once. Rows read their level through the indexer, so a sort changes what they show without
 * rebuilding them.
 */
using Ask = Dq.Ask.ReprintDungeon;

namespace ForemostUI;

/// Lists the rewards of a past season: the costumes first, then those that can be claimed.
public sealed class ReprintMissionPanel : ListPanel
{
    readonly int[] _missionIndex = [.. Enumerable.Range(0, C.ReprintDungeon.MaxStage + 1)], _keys = new int[C.ReprintDungeon.MaxStage + 1];

    public int this[int place] => _missionIndex[place];

    protected override Element Layout() => List([.. Each(_missionIndex.Length, place => new ReprintMissionItem(this, place))]);

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.RewardReprintLevel) SortMission(); })
        .Registe((E.EndSendPacket _) => SortMission())
        .EndRegiste();

    protected override IEnumerator<Pause> Init()
    {
        SortMission();
        return base.Init();
    }

    void SortMission()
    {
        for (var i = 0; i < _keys.Length; i++) _keys[i] = GetSortKey(_missionIndex[i]);
        // Sorts by key and moves the levels along with their keys, so both arrays must have the
        // same length.
        Array.Sort(_keys, _missionIndex);
    }

    /// <summary>
    /// Level 7 gets key 7 if CanRewardLevel holds, 107 if only a repeat reward is waiting, and 207
    /// otherwise. The groups stay apart for levels up to 100; level 101 would collide with the
    /// repeat key of level 1.
    /// </summary>
    static int GetSortKey(int level)
    {
        const int groupSize = 100;
        var (ud, season) = (UserData.ReprintValue, global::UI.G.FocusReprintSeason);
        if (level == 0 || Ask.CanRewardLevel(ud, season, level)) return level;
        return level + (Ask.GetRewardLevelLoop(ud, season, level) ? groupSize : 2 * groupSize);
    }
}
