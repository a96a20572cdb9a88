/*
 * Registers scenes of the main screen with rewards beside the field or with a character flying
 * past. Show attaches a DelayedAction to a MainUIScene, which waits five frames and then runs the
 * scene's action. Fly may raise the shared Clock.Scale, and DelayedAction is what sets it back to
 * 1, so the two must be changed together.
 */
using MainUI;
using NewIconEvent = E.SetNewIcon;

namespace Gallery;

/// Rewards that are shown beside the battle field, and characters that fly past.
sealed class PresentScenes : SceneSet
{
    const int FastForward = 200;

    public PresentScenes()
    {
        this["Presents"] = new(Account.AfterSomeWeeks, MainScenes.Land, static () => Show(static () =>
        {
            G.CanRewardMonthlyRuby = true;
            Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
            G.RewardGold = 1_250_000;
            Api.Events.AddEvent(E.RewardGold.GetFromPool(true, G.RewardGold));
            foreach (var sign in new[] { NewIconEvent.TargetType.DeathCount, NewIconEvent.TargetType.Post })
                Api.Events.AddEvent(NewIconEvent.GetFromPool(sign, true, NewIconEvent.SetType.Set));
        }))
        {
            Frames = 50,
        };
        this["TinkerBellBtn"] =
            new(Account.AfterSomeWeeks, MainScenes.Land, static () => Show(static () => Fly(withAdverts: true))) { Frames = 120 };
        this["TinkerBellBtn-star"] =
            new(Account.AfterSomeWeeks, MainScenes.Land, static () => Show(static () => Fly(withAdverts: false))) { Frames = 90 };
    }

    /// Makes a character fly past. The first one is the star, whose lesson begins at once. Later ones can show an advert, and take longer
    /// to appear.
    static void Fly(bool withAdverts)
    {
        UserData.MapValue.CurrentStage = 3;
        UserData.ServerValue.RebirthCount = 0;
        UI.G.DoingOtherContents = false;
        // With adverts the count starts at 0; without them it is already at the maximum, so no
        // advert is left to offer.
        Dq.Ask.User.SetTinkerBellAdsCount(UserData.ServerValue, withAdverts ? 0 : C.Game.MaxTinkerBellAdsCount);
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(T.Map.Stage.RemakeStageKind.Clear, 2, withAdverts ? 4 : 3, true));
        // Speeds up the clock only for the later character, whose wait would otherwise outlast the
        // 120 frames of the scene.
        if (withAdverts) Clock.Scale = FastForward;
    }

    static MainUIScene Show(Action then)
    {
        var scene = new MainUIScene(new MenuWindow());
        scene.Object.Add(new DelayedAction(then));
        return scene;
    }

    sealed class DelayedAction(Action then) : Behaviour
    {
        protected override void OnFirstFrame() => Start(RunAction());

        IEnumerator<Pause> RunAction()
        {
            for (var i = 0; i < 5; i++) yield return Pause.Frame;
            then();
            while (Clock.Scale > 1 && View.Find("Tuto_ShootingStar") is null) yield return Pause.Frame;
            // Reached at once if the action left the scale at 1, and otherwise when the flying
            // character's view is found. The clock is shared, so a scale of 200 would also rush
            // the flight itself.
            Clock.Scale = 1;
        }
    }
}
