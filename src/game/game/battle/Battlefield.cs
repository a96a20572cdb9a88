/// The drawing order of the battle, from back to front.
public enum BattleDepth { Bg, Stage, RedBg, Shadow, Enemy, Hit, Particles, Numbers }

/// Creates the objects of the battle field.
public static class Battlefield
{
    /// Positions relative to the camera.
    static readonly System.Numerics.Vector3 s_enemy = new(0, 1.62f, 0), s_shadow = new(0, .56f, 0);

    /// <summary>
    /// Created once for the class, so each new MapRoot uses the same two drawings.
    /// </summary>
    static readonly Sprite
        Shade = new("enemy shadow", new Drawing(320, 60, static (painter, box) =>
        {
            (painter.Fill, painter.Blur) = (new Colour(10, 20, 40, 130), 7);
            // The inset of 14 is twice the blur of 7, which leaves the soft edge room inside the
            // picture.
            painter.Oval(box.Inset(14));
        })),
        Red = new("red tint", new Drawing(16, 16, static (painter, box) =>
        {
            painter.Fill = new Colour(255, 30, 30);
            painter.RoundedBox(box, 0);
        }));

    public static SceneObject Camera() => new("Main Camera", new Camera(), new CameraPosition());

    /// S.Map attaches this object to the camera.
    public static SceneObject MapRoot()
    {
        var root = new SceneObject("MapRoot") { Tag = nameof(T.Orvo.Tags.MapRoot) };
        var stage = new SceneObject("Stage", new Stage());
        // Stage.OnCreate searches its children for this tag to find the renderer that it fills.
        stage.Add(new SceneObject("picture", new SpriteRenderer { Order = (int)BattleDepth.Stage })
        {
            Tag = nameof(T.Orvo.Tags.StageSpriteRenderer),
        });
        // The tiny picture is enough, because RedBg scales its object by 100 and the colour is
        // uniform.
        stage.Add(new SceneObject("RedBg", new SpriteRenderer { Order = (int)BattleDepth.RedBg, Sprite = Red }, new RedBg()));
        // Enemy.OnCreate finds this object by its tag, then shows, hides and scales it along with
        // the enemy.
        stage.Add(new SceneObject("Shadow", new SpriteRenderer { Order = (int)BattleDepth.Shadow, Sprite = Shade })
        {
            Tag = nameof(T.Orvo.Tags.Shadow),
            Position = s_shadow,
        });
        // Enemy remembers this position as the resting point of its bounce.
        root.Add(new SceneObject("Enemy", new Enemy()) { Position = s_enemy });
        root.Add(stage);
        root.Add(new SceneObject("Bg", new SpriteRenderer { Order = (int)BattleDepth.Bg }, new Bg()));
        return root;
    }
}
