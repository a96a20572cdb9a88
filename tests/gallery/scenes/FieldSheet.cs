using System.Numerics;
using Wandlight.Recipes;

namespace Gallery;

/// How the pictures of a battle lie on each other: what is behind, the ground, and somebody who stands on it.
sealed class FieldSheet(string land, string unit) : Behaviour
{
    /// On the screen a unit is less than half as wide as its picture, and stands where the ground is lit.
    const float Scale = .62f, Ground = 6.96f;

    protected override Element Layout() => Column([ Title(Text.Verbatim(SampleTexts.Korean ? "전투" : "Battle")).As(Styles.Banner).Centred(), Space() ]).OnCanvas();

    protected override void OnFirstFrame()
    {
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
        // 22 pixels of the picture are below its feet.
        Show($"Bg_{land}", new(3.15f, 5.6f), 1);
        Show($"Stage_{land}", new(3.15f, 5.6f), 1);
        Show("CharacterShadow", new(3.15f, Ground), 1);
        Show(unit, new(3.15f, Ground + 1.78f * Scale), Scale);
    }

    static void Show(string name, Vector2 at, float scale) =>
        Scenes.Active.Add(new SceneObject(name, new SpriteRenderer { Sprite = Artist.Sprite(name) }) { Position = new(at, 0), Scale = new(scale) });
}
