using ForemostUI;
using T.Server;

namespace Playthrough;

// What he does beside the road, once a day, while it costs nothing.
sealed partial class Player
{
    const int FirstOuting = 5;

    DateTime _lastOuting;

    bool WantsOut => _stage >= FirstOuting && _lastOuting != Dq.UtcClock.Now.Date && Api.Query.Stage.CanOtherContents && Dq.Timer.GetState() == T.Timer.State.Default;

    IEnumerable<Step> GoOut()
    {
        _lastOuting = Dq.UtcClock.Now.Date;
        yield return Do(Fight(RaidType.SeasonRaid));
        if (UI.G.PakageType == T.Map.RegularType.Free) yield return Do(Fight(RaidType.ServantRaid));
    }

    IEnumerable<Step> Fight(RaidType raid)
    {
        UI.G.FocusRaidType = raid;
        Api.Events.AddEvent(E.RaidInfoRequest.GetFromPool());
        yield return 2;
        See($"{raid}");
        yield return Do(Press(Scenes.FindObject("Tuto_Raid_Start")?.Element, 1));
        See($"{raid}-asks");
        yield return Do(PressIn<YesNoWindow>(^1, 7));
        See($"{raid}-begins");
        yield return 15;
        See($"{raid}-fights");
        for (var waited = 0; waited < 90 && !Api.Query.Stage.CanOtherContents; waited++) yield return 1;
        yield return 6;
        See($"{raid}-result");
        yield return Do(PressIn<RaidResultWindow>(^1));
        See($"{raid}-home");
        yield return Do(PressIn<RaidWindow>(0));
    }
}
