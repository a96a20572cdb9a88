/*
 * Checks the tree of scene objects: transforms and changes of parent, size and names of layouts,
 * and what survives or dies when scenes load and objects are destroyed. The constructor restarts
 * the engine for each test. Transforms are compared by moving points through World, since
 * different rotations and scales can give the same picture.
 */
using System.Numerics;
using Wandlight.Layout;
using Xunit;

namespace Checks;

public class ObjectChecks
{
    public ObjectChecks() => Headless.Begin();

    static void AssertSame(Vector2 expected, Vector2 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{actual} instead of {expected}");

    [Fact]
    public void Rotation_is_normalised_when_set()
    {
        var one = SceneObject.Create("one");
        // This quaternion has length 180. Normalised it is (0, 0, 1, 0), a half turn around z,
        // which takes (2, 1) to (-2, -1).
        one.Rotation = new(0, 0, 180, 0);
        AssertSame(new(-2, -1), Vector2.Transform(new(2, 1), one.World));
        // The default quaternion has length 0 and cannot be normalised; it must act as no rotation
        // instead of giving NaN.
        one.Rotation = default;
        AssertSame(new(2, 1), Vector2.Transform(new(2, 1), one.World));
    }

    [Fact]
    public void WorldPosition_cannot_be_set_inside_a_parent_with_scale_0()
    {
        var window = SceneObject.Create("window");
        var part = new SceneObject("part") { Position = new(3, 4, 0) };
        window.Add(part);
        window.Scale = Vector3.Zero;
        // Under scale 0 no local position leads to this world position, so the assignment must
        // leave the old one, (3, 4, 0), untouched.
        part.WorldPosition = new(100, 200, 0);
        window.Scale = Vector3.One;
        Assert.Equal(new(3, 4, 0), part.WorldPosition);
    }

    [Fact]
    public void SetParent_with_keepWorld_keeps_position_rotation_and_scale()
    {
        var from = SceneObject.Create("from");
        var to = SceneObject.Create("to");
        var one = new SceneObject("one") { Position = new(1, 2, 0), Scale = new(3, 1, 1) };
        from.SetAngles(0, 0, 90);
        from.Scale = new(2);
        to.Scale = new(.5f);
        to.Position = new(7, 7, 7);
        // The half turn around y mirrors the new parent, so the object needs more than a turn in
        // the plane to look the same.
        to.SetAngles(0, 180, 20);
        from.Add(one);
        var before = one.World;
        foreach (var parent in new[] { to, null })
        {
            one.SetParent(parent, keepWorld: true);
            // The origin and one point on each axis fix a flat transform completely, so these
            // three are enough.
            foreach (var point in new Vector2[] { new(0, 0), new(1, 0), new(0, 1) })
                AssertSame(Vector2.Transform(point, before), Vector2.Transform(point, one.World));
        }
    }

    [Fact]
    public void A_canvas_below_a_plain_object_fills_the_screen()
    {
        var window = new Layers();
        window.Object.Add(new Canvas());
        SceneObject.Create("plain").Add(window.Object);
        Assert.Equal((Screen.Box.Size, Screen.Box.Size / 2), (window.Size, window.Middle));
    }

    sealed class OptionWindow(string name) : Behaviour
    {
        /// <summary>
        /// Without a name in the layout, the object has to take the name of the behaviour's type.
        /// </summary>
        protected override Element? Layout() => name == "" ? new Layers() : new Layers().Named(name);
    }

    /// The game finds its windows and scenes by this name.
    [Theory]
    [InlineData("", "OptionWindow")]
    [InlineData("ConfirmWindow", "ConfirmWindow")]
    public void An_object_has_the_name_of_its_behaviour_or_the_one_in_its_layout(string own, string name)
    {
        var window = new OptionWindow(own);
        Scenes.Active.Add(window.Object);
        Assert.Same(window.Object, Scenes.FindObject(name));
    }

    [Fact]
    public void SetParent_null_keeps_an_object_in_its_scene()
    {
        Scenes.Define("next", () => []);
        Scenes.Load("next");
        Headless.Run();
        SceneObject kept = SceneObject.Create("kept"), part = new("part");
        kept.Add(part);
        Scenes.Keep(kept);
        // The part leaves its kept parent but must stay kept. If it moved to the active scene, the
        // next load would destroy it.
        part.SetParent(null);
        Scenes.Load("next");
        Headless.Run();
        Assert.True(part.Exists());
    }

    sealed class DestroysOther(SceneObject other) : Behaviour
    {
        /// <summary>
        /// This runs while the parent is destroying its parts, so c disappears from under that
        /// walk, which must neither fail nor leave a part out.
        /// </summary>
        protected override void OnDestroy() => other.DestroyNow();
    }

    [Fact]
    public void OnDestroy_can_destroy_a_sibling()
    {
        var parent = SceneObject.Create("parent");
        SceneObject[] parts = [new("a"), new("b"), new("c")];
        parts[1].Add(new DestroysOther(parts[2]));
        foreach (var part in parts) parent.Add(part);
        parent.Destroy();
        Headless.Run();
        Assert.All(parts, part => Assert.True(part.Destroyed));
    }
}
