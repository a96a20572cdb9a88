using T.Map.Stage;

namespace S;

// The way from one enemy of a stage to the next.
partial class Map
{
    const int BossFlag = C.Map.BossAreaFlag;

    bool _requestChallengeBoss;
    int _moves;

    public bool IsStageOrAreaMoving => _moves > 0;

    /// IsStageOrAreaMoving is true until this object is disposed.
    readonly struct MapInner : IDisposable
    {
        readonly Map _parent;

        public MapInner(Map parent) => (_parent = parent)._moves++;

        public void Dispose() => _parent._moves--;
    }

    public IEnumerator<Pause> MoveArea(MoveAreaKind kind)
    {
        using var moving = new MapInner(this);
        if (kind == MoveAreaKind.AcceptReprint) ReprintArea = 1;
        else if (kind == MoveAreaKind.NextAreaReprint) ReprintArea += ReprintArea == LastNormalArea ? BossFlag + 1 : 1;
        else Ud!.CurrentArea = NextArea(kind, Ud.CurrentArea, Api.Cash.Map.시작_구간, UI.G.DoingOtherContents);
        yield return Start(ReconstructionArea(kind));
    }

    /// While a mini-game or the rebirth window is open, no boss appears and the areas continue. The player can challenge the boss later.
    internal static int NextArea(MoveAreaKind kind, int area, int start, bool skipsBoss) => kind switch
    {
        MoveAreaKind.GameStart when area >= BossFlag => area - BossFlag,
        MoveAreaKind.GameStart or MoveAreaKind.EndWarp => Math.Max(area, start),
        MoveAreaKind.StageClearOrRebirth => start,
        MoveAreaKind.NextArea when area == LastNormalArea && !skipsBoss => area + BossFlag + 1,
        // Area numbers stay below those of the bosses, even after many areas.
        MoveAreaKind.NextArea when area + 1 is >= BossFlag - 1000 and < BossFlag => area + 1 - 100_000,
        MoveAreaKind.NextArea => area + 1,
        MoveAreaKind.ForceChallengeBoss => area + BossFlag,
        MoveAreaKind.GiveUpBossClear => area - BossFlag,
        _ => area,
    };

    void ForceAreaMove(E.ForceAreaMoveRequest e)
    {
        if (e.Kind == E.ForceAreaMoveRequest.RequestKind.ChallengeBoss)
        {
            // OnFrame starts the challenge as soon as nothing is moving.
            if (CanChallenge) _requestChallengeBoss = true;
        }
        else if (IsBossRegion && !IsEnemyDead)
        {
            if (e.Automatics && KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo)
                Api.Popup.ShowDialog(E.ConfirmPopupType.FailedBossChallenge);
            Start(MoveArea(MoveAreaKind.GiveUpBossClear));
        }
    }
}
