namespace Checks;

/// The running game with its tables and managers, but without a battle field.
public abstract class ManagerTest : SaveTest
{
    /// The damage of all requested hits since the list was cleared.
    protected readonly List<(E.EnemyDamageKind Kind, long Damage)> Hits = [];

    protected static T.Ud.Storage StorageRecord => UserData.StorageValue;

    protected ManagerTest()
    {
        // Other tests may have installed smaller tables.
        for (var kind = T.IDqData.Kind.Db_Min + 1; kind < T.IDqData.Kind.Db_End; kind++)
            T.DqData.Set(kind, T.DqData.GetInfo(T.DqData.Get(kind)!)!.New());
        Utl.DqData.LoadDataBaseFromDisk();
        Dq.Timer.SetState(T.Timer.State.Default);
        Prepare();
        Headless.Make(new Api.Cash());
        Headless.Make(new S.Storage());
        Headless.Make(new S.Achievement());
        Headless.Make(new S.SkillStorage());
        Headless.Make(new S.CostumeState());
        Headless.Make(new S.RelicSystem());
        Headless.Make(new S.Master());
        Headless.Make(new S.GameSystem.Guardian());
        TestEvents.Listen((E.EnemyDamagedEvent e) => Hits.Add((e.EnemyDamageKind, e.Damage)));
        Headless.Run();
        Post(E.ReadyToPlay.GetFromPool());
    }

    /// Sets the save with which play begins.
    protected virtual void Prepare() => (StorageRecord.Gold, StorageRecord.GoldStorageLevel) = (1_000_000, 60);

    /// Posts an event, and runs enough frames for the events that it causes.
    protected static void Post(E.Event e)
    {
        Api.Events.AddEvent(e);
        Headless.Run(3, .001);
    }
}
