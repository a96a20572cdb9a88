using MainUI;
using T.Guardian;

namespace Gallery;

/// The game's own battle with everything around it, without its server: taps hurt, and whoever falls makes room for the next.
sealed class Fight(int stage = 3, int area = 1, Action? then = null, Action? save = null) : Behaviour
{
    /// Nobody could answer for a boss, so the way begins anew before him.
    const int LastArea = 8;

    /// Somebody who has played for a while: all skills but the last are learned.
    protected override void OnCreate()
    {
        var (map, hero) = (UserData.MapValue, UserData.MasterValue);
        (map.GuardianBoss, map.CurrentStage, map.CurrentArea) = (GuardianType.Aru, stage, area);
        hero.Level = 180;
        for (var skill = 1; skill <= 5; skill++) hero.SetSkillLevel(skill, skill < 5 ? 3 : 0);
        (UserData.StorageValue.Gold, UserData.StorageValue.GoldStorageLevel) = (12_480, 20);
        UserData.SkillStorageValue.SetPartyMember(0, GuardianType.Sigrun);
        UserData.GuardiansValue.SetIsOpen(GuardianType.Sigrun, true);
        UserData.GuardiansValue.SetLevel(GuardianType.Sigrun, 1);
        (G.EventButtonView, UserData.ServerValue.Country) = (true, T.Option.Country.KOR);
        Dq.Timer.SetState(T.Timer.State.Default);
        Dq.Starter.SetStartStep(Dq.StartStep.Step9_WaitSceneLoadComplete, 1, null);
        save?.Invoke();
        foreach (var tree in (SceneObject[])
        [
            Battlefield.Camera(), Battlefield.MapRoot(), new TouchPanel().Object, new("EffectMakerScene", new EffectMaker()), new MainUIScene(new MenuWindow()).Object,
            new("game", new GameManager(), new Api.Touch(), new Api.Cash(), new S.LocalDisk(), new S.Storage(), new S.Master(), new S.GameSystem.Guardian(), new S.Map()),
        ]) Scenes.Active.Add(tree);
    }

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.EnemyDead e) => { if (e.Area >= LastArea) UserData.MapValue.CurrentArea = 1; })
            .EndRegiste();
        Start(Lead());
    }

    IEnumerator<Pause> Lead()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
        for (var i = 0; i < 4; i++) yield return Pause.Frame;
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        yield return Pause.Seconds(.3f);
        then?.Invoke();
    }

    internal static void Hit(bool critical = false, float right = 0, float up = 0) => Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
        critical ? Api.Cash.Master.총_데미지_크리티컬_적용 : Api.Cash.Master.총_데미지_크리티컬_미적용, E.EnemyDamageKind.Tap, C.ScEnemyPosition + new System.Numerics.Vector2(right, up), critical, E.EnemyDamagedEvent.Type.Request));
}
