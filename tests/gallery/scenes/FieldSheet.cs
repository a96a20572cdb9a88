using System.Numerics;

namespace Gallery;

/// Shows how the pictures of a battle fit together: the background, the ground, and a unit that can be hit.
sealed class FieldSheet(string land, string unit) : Behaviour
{
    /// The size of a unit compared to its picture, and the height of the bright area on the ground.
    const float Scale = .62f, Ground = 6.96f;

    SpriteRenderer _unit;
    bool _isHit;

    protected override Element Layout() => Column([Space(), Button(Text.Verbatim("Tap"), ToggleHit)]).OnCanvas();

    protected override void OnFirstFrame()
    {
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
        Show($"Bg_{land}", new(3.15f, 5.6f), 1);
        Show($"Stage_{land}", new(3.15f, 5.6f), 1);
        Show("CharacterShadow", new(3.15f, Ground), 1);
        // The feet are 178 pixels below the centre of the picture.
        _unit = Show($"{unit}0", new(3.15f, Ground + 1.78f * Scale), Scale);
    }

    /// Switches between the picture of a hit and the usual one.
    void ToggleHit() => _unit.Sprite = R.Named.Sprite($"{unit}{((_isHit = !_isHit) ? 1 : 0)}");

    static SpriteRenderer Show(string name, Vector2 at, float scale)
    {
        var renderer = new SpriteRenderer { Sprite = R.Named.Sprite(name) };
        Scenes.Active.Add(new SceneObject(name, renderer) { Position = new(at, 0), Scale = new(scale) });
        return renderer;
    }
}
