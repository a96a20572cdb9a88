using System.Numerics;
using Kind = E.EnemyDamageKind;

namespace Gallery;

/// Shows all effects of a battle at once.
sealed class EffectBoard : Behaviour
{
    readonly Camera _camera = new();

    protected override Element Layout() => Layers([]).OnCanvas();

    protected override void OnCreate()
    {
        Scenes.Active.Add(new SceneObject("camera", _camera) { Position = new(3.15f, 5.6f, -10) });
        var meadow = new SpriteRenderer { Sprite = new("meadow", new PictureFile("pictures/scenes/meadow.webp")) };
        Scenes.Active.Add(new SceneObject("land", meadow) { Position = new(3.15f, 5.6f, 0), Scale = new(.5f) });
        Casting.Reset(_camera);
        Scenes.Active.Add(new SceneObject("EffectMakerScene", new EffectMaker()));
        Start(Play());
    }

    static IEnumerator<Pause> Play()
    {
        for (var frame = 0; frame < 4; frame++) yield return Pause.Frame;
        while (true)
        {
            Hit(1_348, Kind.Tap, new(240, 620), false);
            Hit(27_590_000, Kind.Tap, new(380, 560), true);
            Hit(951_200, Kind.SkillStoneOne, default, false);
            Hit(12_700, Kind.MasterStrikeAttack, default, false);
            var gold = E.UpdateStorageStatus.GetFromPool(
                T.Storage.UpdateStorageKind.ChangeGold, (int)T.Storage.ChangeGoldKind.DestoryEnemy, 1_250, default);
            Api.Events.AddEvent(gold);
            Api.Events.AddEvent(E.EnemyDead.GetFromPool(1, default, new Vector3(3.15f, 5.2f, 0)));
            yield return Pause.Seconds(.9f);
        }
    }

    static void Hit(long damage, Kind kind, Vector2 at, bool critical) =>
        Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(damage, kind, at, critical, E.EnemyDamagedEvent.Type.Response));
}
