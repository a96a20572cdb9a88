using System.Numerics;

namespace Gallery;

/// How the pictures of a battle lie on each other: what is behind, the ground, and somebody who stands on it and can be struck.
sealed class FieldSheet(string land, string unit) : Behaviour
{
    /// On the screen a unit is smaller than its picture, and stands where the ground is lit.
    const float Scale = .62f, Ground = 6.96f;

    SpriteRenderer _unit;
    bool _struck;

    protected override Element Layout() => Column([ Space(), Button(Text.Verbatim("Tap"), Strike) ]).OnCanvas();

    protected override void OnFirstFrame()
    {
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
        Show($"Bg_{land}", new(3.15f, 5.6f), 1);
        Show($"Stage_{land}", new(3.15f, 5.6f), 1);
        Show("CharacterShadow", new(3.15f, Ground), 1);
        // 22 of the 200 pixels below its middle are under its feet.
        _unit = Show($"{unit}0", new(3.15f, Ground + 1.78f * Scale), Scale);
    }

    /// Struck, and back with the next tap.
    void Strike() => _unit.Sprite = R.Named.Sprite($"{unit}{((_struck = !_struck) ? 1 : 0)}");

    static SpriteRenderer Show(string name, Vector2 at, float scale)
    {
        var renderer = new SpriteRenderer { Sprite = R.Named.Sprite(name) };
        Scenes.Active.Add(new SceneObject(name, renderer) { Position = new(at, 0), Scale = new(scale) });
        return renderer;
    }
}
