using T.Guardian;

namespace Gallery;

/// The game's own battle without its server: taps hurt, and whoever falls makes room for the next.
sealed partial class Fight : Behaviour
{
    /// Nobody could answer for a boss, so the way begins anew before him.
    const int LastArea = 8;

    Label _name;
    Gauge _health;
    long _most = 1;

    protected override void OnCreate()
    {
        (UserData.MapValue.GuardianBoss, UserData.MapValue.CurrentStage, UserData.MapValue.CurrentArea) = (GuardianType.Aru, 3, 1);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        foreach (var tree in (SceneObject[])
        [
            Battlefield.Camera(), Battlefield.MapRoot(), new TouchPanel().Object,
            new("game", new GameManager(), new Api.Touch(), new Api.Cash(), new S.LocalDisk(), new S.Storage(), new S.Master(), new S.Map()),
        ]) Scenes.Active.Add(tree);
    }

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateAreaStatus e) => (_name.Text, _most, _health.Value) = (Text.Verbatim(e.EnemyName!), e.MaxEnemyHP, 1))
            .Registe((E.UpdateEnemyStatus e) => _health.Value = e.Hp / (float)_most)
            .Registe((E.EnemyDead e) => { if (e.Area >= LastArea) UserData.MapValue.CurrentArea = 1; })
            .EndRegiste();
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
    }

    static void Redden() => Api.Events.AddEvent(E.AwakenChangeRequest.GetFromPool());

    static void HitHard() => Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
        Api.Cash.Master.총_데미지_크리티컬_적용, E.EnemyDamageKind.Tap, C.ScEnemyPosition, true, E.EnemyDamagedEvent.Type.Request));
}
