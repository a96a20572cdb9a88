using T.Map.Stage;
using Kind = T.Map.Stage.RemakeStageKind;

namespace S;

// Starts a stage. First the result of the last battle is shown, then the background and the enemies change.
partial class Map
{
    /// The range of seasons whose champions can appear in a warp.
    const int FirstWarpSeason = 1, LastWarpSeason = C.Game.PastEventSeason;

    static readonly Pause s_shortPause = Pause.Seconds(.5);

    /// Why the stage is being rebuilt, or was rebuilt last.
    Kind _remakeStageKind;

    static bool ShowsGiveUp => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    /// During a raid or past season, only its own end is allowed. At other times, no such end is allowed.
    bool CanRemake(Kind kind) =>
        kind.EndedBattle.KeepsStage
            ? _remakeStageKind.StartedBattle == kind.EndedBattle
            : !_remakeStageKind.StartedBattle.KeepsStage;

    public IEnumerator<Pause> ReconstructionStage(Kind kind, int before)
    {
        if (!CanRemake(kind)) yield break;
        _remakeStageKind = kind;
        using var moving = new MapInner(this);

        var leavesWarp = kind is Kind.Clear or Kind.Rebirth or Kind.GiveUpWarp or Kind.FailedWarp && IsWarpMode;
        if (leavesWarp)
        {
            Special = SpecialBattle.None;
            if (kind == Kind.Clear) before += 10 - before % 10;
        }
        var area = SwitchBattle(kind, out var isNewWarp);
        if (GetResultBanner(kind, leavesWarp, isNewWarp) is { } result) yield return Start(result);
        // PostStatus closes the stage door. If a raid was accepted in the meantime, nothing would open it again.
        // The end of a special battle is posted in any case, because other panels are hidden until then.
        if (_remakeStageKind != kind && kind.EndedBattle == SpecialBattle.None) yield break;
        if (kind != Kind.GameStart) PostStatus(kind, before, isFinish: false);
        if (kind == Kind.Rebirth)
        {
            Api.Events.AddEvent(E.ClosePopup.GetFromPool());
            Api.Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
        }
        if (kind != Kind.GameStart) yield return kind == Kind.Clear ? Pause.Seconds(.1) : s_shortPause;
        if (kind == Kind.Rebirth) Api.Popup.Open(E.WindowType.RebirthResultWindow);

        if (_remakeStageKind != kind) yield break;
        if (GetRaidBoss(kind) is null)
        {
            Stage!.ResetStage(Ud!);
            Enemy!.ResetStage(Ud!);
        }
        PostStatus(kind, before, isFinish: true);
        if (kind == Kind.Clear && Dq.Ask.Map.IsThemeEndStage(Ud!.CurrentStage - 1)) yield return s_shortPause;
        if (_remakeStageKind != kind) yield break;
        // Started together, so that the new ground never appears in front of the old sky.
        var ground = Start(GetRaidBoss(kind) is { } boss ? Stage!.RaidArea(boss) : Stage!.ResetArea(Ud!));
        yield return Start(GetRaidBoss(kind) is { } bgBoss ? Bg!.RaidArea(bgBoss) : Bg!.ResetArea(Ud!));
        yield return ground;
        if (_remakeStageKind != kind) yield break;

        yield return Start(MoveArea(area));
        Api.Cash.Update(T.Cash.Type.Map_UpdateStage);
        yield return Pause.Frame;
    }

    void PostStatus(Kind kind, int before, bool isFinish) =>
        Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(kind, before, Ud!.CurrentStage, isFinish));

    /// Returns the boss whose background is shown, or null for the stage's own background.
    T.Db.Map.RaidBoss? GetRaidBoss(Kind kind) => kind switch
    {
        Kind.AcceptRaid or Kind.AcceptServantRaid => GetRaidBossData ??= new(),
        Kind.Warp => GetWarpBossData,
        Kind.AcceptReprint => GetReprintBossData,
        _ => null,
    };

    /// Applies the immediate changes, and returns how the first area is entered.
    MoveAreaKind SwitchBattle(Kind kind, out bool isNewWarp)
    {
        isNewWarp = kind == Kind.Warp && !IsWarpMode;
        switch (kind)
        {
            case Kind.GameStart: return MoveAreaKind.GameStart;
            case Kind.Clear: return MoveAreaKind.StageClearOrRebirth;
            case Kind.Rebirth:
                Ud!.CurrentArea = 1;
                return MoveAreaKind.StageClearOrRebirth;
            case Kind.Warp:
                Special = SpecialBattle.Warp;
                GetWarpBossData = new() { cType = NextWarpSeason() };
                return MoveAreaKind.Warp;
            case { EndedBattle: SpecialBattle.Warp }: return MoveAreaKind.EndWarp;
            case Kind.AcceptRaid: return MoveAreaKind.AcceptRaid;
            case Kind.AcceptServantRaid: return MoveAreaKind.AcceptServantRaid;
            case Kind.AcceptReprint:
                GetReprintBossData = new() { cType = G.ReprintDungeon.Season };
                return MoveAreaKind.AcceptReprint;
            case { EndedBattle: SpecialBattle.Raid }:
                G.IsTimeOut = kind == Kind.EndRaid;
                return MoveAreaKind.EndRaid;
            case { EndedBattle: SpecialBattle.ServantRaid }: return MoveAreaKind.EndServantRaid;
            case { EndedBattle: SpecialBattle.Reprint }: return MoveAreaKind.EndReprint;
            default: return MoveAreaKind.ForceDevMove;
        }
    }

    /// Returns a random season, but never the same one twice in a row.
    int NextWarpSeason()
    {
        var last = GetWarpBossData?.cType ?? LastWarpSeason + 1;
        var season = Dq.RandomNumbers.Source.Next(FirstWarpSeason, last > LastWarpSeason ? LastWarpSeason + 1 : LastWarpSeason);
        return season < last ? season : season + 1;
    }

    /// Returns a routine that shows the banner for the result, or null.
    IEnumerator<Pause>? GetResultBanner(Kind kind, bool leavesWarp, bool isNewWarp)
    {
        switch (kind)
        {
            case Kind.Clear when leavesWarp: return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, 2), "Complete");
            case Kind.Clear when Dq.Ask.Map.IsThemeEndStage(Ud!.CurrentStage - 1):
                return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, 1), "Complete");
            case Kind.Clear: return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, true), "Complete");
            case Kind.Warp: return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, isNewWarp ? 1 : 2), "Complete");
            case Kind.ClearRaid or Kind.ClearServantRaid or Kind.ClearReprint:
                return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, 2), "Complete");
            case Kind.EndRaid or Kind.EndServantRaid or Kind.EndReprint or Kind.FailedWarp:
                return Show(E.PlayResult.GetFromPool(E.PlayResult.Type.TimeOut, false), "TimeOut");
            case Kind.GiveUpRaid or Kind.GiveUpReprint or Kind.GiveUpWarp: return GiveUp(E.PlayResult.Type.GiveUp);
            case Kind.GiveUpServantRaid: return GiveUp(E.PlayResult.Type.TimeOut);
            default: return null;
        }
    }

    static IEnumerator<Pause> Show(E.Event banner, string end)
    {
        var ended = Wait.Signal(end);
        Api.Events.AddEvent(banner);
        yield return ended;
    }

    static IEnumerator<Pause> GiveUp(E.PlayResult.Type banner)
    {
        if (ShowsGiveUp) Api.Events.AddEvent(E.PlayResult.GetFromPool(banner, false));
        yield return Pause.Seconds(1);
    }
}
