using MainUI;

namespace Gallery;

/// The battle of the game with its display, but without the server. Taps damage the enemy, and defeated enemies are replaced. Needs an
/// Account in the same scene.
public sealed class Fight(int area = 1, Action? then = null, Action? save = null) : Behaviour
{
    /// The battle begins again after this area, because only the server could continue after a boss.
    const int LastArea = 8;

    bool _isStarted;

    protected override void OnCreate()
    {
        UserData.MapValue.CurrentArea = area;
        G.EventButtonView = true;
        UserData.ServerValue.Country = T.Option.Country.KOR;
        UserData.SkillStorageValue.SetPartyMember(0, T.Guardian.GuardianType.Sigrun);
        save?.Invoke();
        foreach (var tree in (SceneObject[])
        [
            Battlefield.Camera(),
            Battlefield.MapRoot(),
            new TouchPanel().Object,
            new("EffectMakerScene", new EffectMaker()),
            new MainUIScene(new MenuWindow()).Object,
            new("game", new GameManager(), new Api.Touch(), new S.Map()),
        ]) Scenes.Active.Add(tree);
    }

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateAreaStatus _) => _isStarted = true)
            .Registe((E.EnemyDead e) => { if (e.Area is LastArea or LastArea + 1) UserData.MapValue.CurrentArea = 1; })
            .EndRegiste();
        Start(RunStartSteps());
    }

    /// Repeats the last steps of the game's start, because some behaviours wait for them.
    IEnumerator<Pause> RunStartSteps()
    {
        for (var i = 0; i < 4; i++) yield return Pause.Frame;
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        for (var i = 0; i < 4; i++) yield return Pause.Frame;
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        yield return Pause.While(() => !_isStarted);
        yield return Pause.Seconds(.4f);
        then?.Invoke();
    }

    public static void Hit(bool critical, float right = 0, float up = 0) => Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
        critical ? Api.Cash.Master.총_데미지_크리티컬_적용 : Api.Cash.Master.총_데미지_크리티컬_미적용, E.EnemyDamageKind.Tap,
        C.ScEnemyPosition + new System.Numerics.Vector2(right, up), critical, E.EnemyDamagedEvent.Type.Request));
}
