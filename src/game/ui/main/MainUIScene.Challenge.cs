/*
 * Decides when the challenge button is visible and whether it challenges the boss or gives up.
 * RegisterChallengeEvents adds the handlers to the events that OnFirstFrame passes in, and they
 * all end in SetChallengeButton. That method stores the wanted visibility and state, and leaves it
 * to ChallengeButtonViewDelay to show a button for giving up, which comes later.
 */
using T.Map.Stage;
using StageQuery = Api.Query.Stage;
using State = MainUI.MainUIScene.ChallengeButtonState;

namespace MainUI;

// Shows the button that challenges the boss or gives up a battle.
partial class MainUIScene
{
    /// <summary>
    /// None is never stored: it tells SetChallengeButton to keep the state it has.
    /// </summary>
    public enum ChallengeButtonState { None, Challenge, GiveUp }

    const int LastBeforeBoss = 9;

    /// Seconds until the button appears, so that the player does not give up by a press that was meant for something else.
    const float GiveUpDelay = .5f;

    ChallengeBtn _cBtn;
    /// <summary>
    /// The visibility last asked for, which the delayed coroutine checks when its wait is over.
    /// </summary>
    bool _challengeBtnView;
    State _challengeButtonState = State.GiveUp;

    void RegisterChallengeEvents(T.GameObjectEvents events)
    {
        _cBtn.Object.Shown = false;
        events
            .Registe((E.BeginSendPacket e) => { if (e.Req.Packet == P.Packet.StageChange_v2) Hide(); })
            .Registe((E.RaidAcceptRequest e) => { if (e.Kind == E.RaidAcceptRequest.RequestKind.AcceptRaid) Hide(); })
            .Registe((E.ReprintAcceptRequest e) => { if (e.Kind == E.ReprintAcceptRequest.RequestKind.AcceptReprint) Hide(); })
            .Registe((E.PlayResult e) =>
            {
                // A minigame that ran out of time leaves the button as it is.
                if (!Api.Cash.Map.사신_적용 && e is not { PlayType: E.PlayResult.Type.TimeOut, Minigame: true }) Hide();
            })
            .Registe((E.ProduceAnimState e) => { if (e.State == E.ProduceAnimState.Type.DoorClose) Hide(); })
            .Registe((E.PlayWarning _) => Hide())
            .Registe((E.SetNewIcon e) =>
            {
                if (e.NewType == E.SetNewIcon.TargetType.DeathCount) SetChallengeButton(true, State.Challenge);
            })
            .Registe((E.UpdateStageStatus e) =>
            {
                if (e.RemakeStageKind.StartedBattle != SpecialBattle.None) SetChallengeButton(false, State.None);
            })
            .Registe<E.UpdateAreaStatus>(OnArea);
    }

    void Hide() => SetChallengeButton(false, State.GiveUp);

    void OnArea(E.UpdateAreaStatus e)
    {
        var (area, state) = (e.CurrentArea, e.CanChallengeBoss ? State.Challenge : State.GiveUp);
        // The first matching case wins, so the order counts. At the start of the game area 9 hides
        // the button and area 10 shows it.
        switch (e.MoveAreaKind)
        {
            case MoveAreaKind.GameStart when area <= LastBeforeBoss: SetChallengeButton(false, State.None); break;
            case MoveAreaKind.GameStart: SetChallengeButton(true, state); break;
            case MoveAreaKind.StageClearOrRebirth: Hide(); break;
            case MoveAreaKind.ForceChallengeBoss or { NextBattle: not SpecialBattle.None }: SetChallengeButton(true, State.GiveUp); break;
            case MoveAreaKind.GiveUpBossClear:
                SetChallengeButton(true, state);
                Api.Events.AddEvent(E.TimerOff.GetFromPool());
                break;
            case MoveAreaKind.EndRaid or MoveAreaKind.EndServantRaid or MoveAreaKind.EndWarp:
                // After these battles the button returns only from area 11 on, one later than at
                // the start of the game.
                SetChallengeButton(area > LastBeforeBoss + 1, area < C.Map.BossAreaFlag ? State.Challenge : State.GiveUp);
                break;
            default:
                // If the condition fails, the button keeps its visibility and state.
                if (area > LastBeforeBoss && (e.CanChallengeBoss || !StageQuery.Special.StartsWithBoss)) SetChallengeButton(true, state);
                break;
        }
    }

    public void SetChallengeButton(bool view, State state)
    {
        _challengeBtnView = view;
        if (state != State.None) _challengeButtonState = state;
        _cBtn.SetButton(_challengeButtonState == State.Challenge);
        // The button for giving up is hidden first and shown after the delay, except in a reprint
        // stage, where it appears at once.
        var comesLater = view && _challengeButtonState == State.GiveUp && !StageQuery.IsReprintStage;
        _cBtn.Object.Shown = view && !comesLater;
        if (comesLater) Start(ChallengeButtonViewDelay(view));
    }

    IEnumerator<Pause> ChallengeButtonViewDelay(bool enable)
    {
        yield return Pause.Seconds(GiveUpDelay);
        // If the button was hidden during the wait, _challengeBtnView is false and it stays
        // hidden.
        if (_challengeBtnView == enable) _cBtn.Object.Shown = enable;
    }
}
