using System.Numerics;
using Engine;
using Wandlight.Layout;
using Xunit;

namespace Checks;

public class ObjectChecks
{
    public ObjectChecks() => Headless.Begin();

    static void Same(Vector2 expected, Vector2 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{actual} instead of {expected}");

    [Fact]
    public void A_raw_turn_counts_by_its_direction_alone()
    {
        var one = SceneObject.Create("one");
        one.Rotation = new(0, 0, 180, 0);
        Same(new(-2, -1), Vector2.Transform(new(2, 1), one.World));
        one.Rotation = default;
        Same(new(2, 1), Vector2.Transform(new(2, 1), one.World));
    }

    [Fact]
    public void What_hides_at_scale_0_keeps_its_parts()
    {
        var window = SceneObject.Create("window");
        var part = new SceneObject("part") { Position = new(3, 4, 0) };
        window.Add(part);
        window.Scale = Vector3.Zero;
        part.WorldPosition = new(100, 200, 0);
        window.Scale = Vector3.One;
        Assert.Equal(new(3, 4, 0), part.WorldPosition);
    }

    [Fact]
    public void Moved_to_another_parent_it_can_look_the_same()
    {
        var from = SceneObject.Create("from");
        var to = SceneObject.Create("to");
        var one = new SceneObject("one") { Position = new(1, 2, 0), Scale = new(3, 1, 1) };
        from.Turn(0, 0, 90);
        from.Scale = new(2);
        to.Scale = new(.5f);
        to.Position = new(7, 7, 7);
        to.Turn(0, 180, 20);
        from.Add(one);
        var before = one.World;
        foreach (var parent in new[] { to, null })
        {
            one.SetParent(parent, keepWorld: true);
            foreach (var point in new Vector2[] { new(0, 0), new(1, 0), new(0, 1) })
                Same(Vector2.Transform(point, before), Vector2.Transform(point, one.World));
        }
    }

    [Fact]
    public void A_canvas_fills_the_screen_also_on_a_plain_object()
    {
        var window = new Layers();
        window.Object.Add(new Canvas());
        SceneObject.Create("plain").Add(window.Object);
        Assert.Equal((Screen.Box.Size, Screen.Box.Size / 2), (window.Size, window.Middle));
    }

    sealed class OptionWindow(string name) : Behaviour
    {
        protected override Element? Layout() => name == "" ? new Layers() : new Layers().Named(name);
    }

    /// So the game finds its windows and scenes.
    [Theory]
    [InlineData("", "OptionWindow")]
    [InlineData("ConfirmWindow", "ConfirmWindow")]
    public void A_screen_is_found_under_the_name_of_its_class_or_its_own(string own, string name)
    {
        var window = new OptionWindow(own);
        Scenes.Active.Add(window.Object);
        Assert.Same(window.Object, Scenes.FindObject(name));
    }

    [Fact]
    public void Without_its_parent_it_stays_in_the_scene()
    {
        Scenes.Define("next", () => []);
        Scenes.Load("next");
        Headless.Run();
        SceneObject kept = SceneObject.Create("kept"), part = new("part");
        kept.Add(part);
        Scenes.Keep(kept);
        part.SetParent(null);
        Scenes.Load("next");
        Headless.Run();
        Assert.True(part.Exists());
    }

    sealed class Ender(SceneObject other) : Behaviour
    {
        protected override void OnDestroy() => other.DestroyNow();
    }

    [Fact]
    public void Who_ends_can_end_others()
    {
        var parent = SceneObject.Create("parent");
        SceneObject[] parts = [new("a"), new("b"), new("c")];
        parts[1].Add(new Ender(parts[2]));
        foreach (var part in parts) parent.Add(part);
        parent.Destroy();
        Headless.Run();
        Assert.All(parts, part => Assert.True(part.Destroyed));
    }
}
