/*
 * Builds a battlefield with its managers for derived tests, and answers warnings and results with
 * the signals that end them. Prepare sets the stage record, calls MakeField and then records taps
 * and area changes from events. Tests usually call Settle first, then post events or call Kill and
 * run further frames.
 */
using T.Guardian;

namespace Checks;

/// The complete battle without pictures. Warnings and banners end immediately.
public abstract class BattleTest : ManagerTest
{
    /// <summary>
    /// Holds the frame number of each tap event, so tests can check the timing as well as the
    /// count.
    /// </summary>
    protected readonly List<int> Taps = [];
    protected readonly List<(T.Map.Stage.MoveAreaKind Kind, int Area)> Areas = [];

    protected static S.Map Map => S.Map.Instance;
    protected static T.Ud.Map MapRecord => UserData.MapValue;

    protected override void Prepare()
    {
        base.Prepare();
        // The record is filled before MakeField creates S.Map, so the map starts with these values
        // in place.
        MapRecord.GuardianBoss = GuardianType.Aru;
        MapRecord.CurrentStage = 500;
        MapRecord.CurrentArea = 1;
        MakeField();
        TestEvents.Listen()
            .Registe((E.TouchEnemyPanelArea _) => Taps.Add(Clock.Frame))
            .Registe((E.UpdateAreaStatus e) => Areas.Add((e.MoveAreaKind, e.CurrentArea)))
            .EndRegiste();
    }

    /// The next test must not start in a raid.
    public override void Dispose()
    {
        Post(E.ReadyToPlay.GetFromPool());
        Xunit.Assert.False(S.Map.IsRaidMode);
        base.Dispose();
    }

    internal static void MakeField()
    {
        foreach (var tree in (SceneObject[])[Battlefield.Camera(), Battlefield.MapRoot(), new TouchPanel().Object]) Scenes.Active.Add(tree);
        Headless.Make(new KZ.AssetBundleR());
        Headless.Make(new GameManager());
        Headless.Make(new Api.Touch());
        Headless.Make(new S.Map());
        TestEvents.Listen()
            .Registe((E.PlayWarning _) => Api.Process.SendSignal("EndWarning"))
            .Registe((E.PlayResult e) => Api.Process.SendSignal(e.PlayType == E.PlayResult.Type.TimeOut ? "TimeOut" : "Complete"))
            .EndRegiste();
    }

    protected static void Settle(double seconds = 2)
    {
        // There are 45 frames to a second, so the default of 2 runs 90 frames. Part of a frame is
        // cut off.
        Headless.Run((int)(seconds * 45));
        Xunit.Assert.Empty(Headless.Errors);
    }

    /// Beats the current enemy.
    protected static void Kill()
    {
        var kind = Api.Query.Stage.IsServantRaidStage ? E.EnemyDamageKind.ServantRaid : E.EnemyDamageKind.Guardian;
        // Half the range of long leaves room to add as much again without overflow. As a request,
        // the damage still has to be processed by the battle.
        Post(E.EnemyDamagedEvent.GetFromPool(long.MaxValue / 2, kind, default, false, E.EnemyDamagedEvent.Type.Request));
    }
}
