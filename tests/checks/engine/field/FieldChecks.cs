/*
 * Places sprites, particles and meshes before a camera, runs frames without a window and compares
 * the quads in View.Quads with what should be visible. The constructor sets up the engine and a
 * camera that has the world's origin in the lower left corner of the screen. The screen is 630 by
 * 1120 units, 100 to a unit of the world, and its y points down. Put adds an object, Drawn runs a
 * frame and reads the letters stored in the colours, and Corner reads positions.
 */
using System.Numerics;
using Xunit;

namespace Checks.Field;

public sealed class FieldChecks
{
    /// 100 pixels are one unit of the world.
    static readonly Sprite Square = Pictures.ToSprite(new(100, 100));

    public FieldChecks()
    {
        Headless.Begin();
        Loop.Start(new RasterPlatform(), Headless.Start);
        Scenes.Active.Add(new SceneObject("camera", new Camera()) { Position = new(3.15f, 5.6f, -10) });
    }

    sealed class Early : Behaviour
    {
        internal Camera? Found;
        protected override void OnCreate() => Found = Camera.Main;
    }

    [Fact]
    public void Camera_Main_is_available_in_OnCreate_of_other_behaviours()
    {
        // Starts again, because the constructor already added a camera, and Camera.Main has to be
        // the one made here.
        Headless.Begin();
        var early = new Early();
        var camera = new Camera();
        // The camera comes after early in the list, so it has to be known before its own turn.
        Scenes.Active.Add(new SceneObject("rig", early, camera));
        Assert.Same(camera, early.Found);
    }

    static SceneObject Put(Component component, float x = 3, float y = 5, float z = 0, SceneObject? parent = null)
    {
        var made = new SceneObject("", component) { Position = new(x, y, z) };
        if (parent is null) Scenes.Active.Add(made);
        else parent.Add(made);
        return made;
    }

    /// <summary>
    /// The red channel carries a letter, which Drawn turns back into text.
    /// </summary>
    static SpriteRenderer Coloured(byte colour, int order = 0) => new() { Sprite = Square, Colour = new(colour, 0, 0), Order = order };

    /// Returns the colours of all quads from back to front, each as a letter.
    static string Drawn()
    {
        // The quads are those of the last frame, so a frame runs first, and a call moves the time
        // on. A quad has four vertices, and the lowest byte of a vertex colour is red.
        Headless.Run();
        return string.Concat(Enumerable.Range(0, View.Quads.Count).Select(i => (char)(byte)View.Quads.Vertices[4 * i].Colour));
    }

    static Vector2 Corner(int corner) => new(View.Quads.Vertices[corner].X, View.Quads.Vertices[corner].Y);

    [Fact]
    public void Sprites_are_sorted_by_order_then_depth_then_creation()
    {
        var front = Put(Coloured((byte)'u', order: 9));
        var near = Put(Coloured((byte)'n'), z: -1);
        var far = Put(Coloured((byte)'f'), z: 2);
        Put(Coloured((byte)'a'));
        Put(Coloured((byte)'b'));
        // A lower order is further back, then a greater z, then the older object. So f at 2 is
        // behind a and b at 0, n at -1 is in front of them, and u comes last with order 9.
        Assert.Equal("fabnu", Drawn());
        far.Position = far.Position with { Z = -3 };
        Assert.Equal("abnfu", Drawn());
        front.Get<SpriteRenderer>()!.Order = -1;
        Assert.Equal("uabnf", Drawn());
        var parent = Put(Coloured((byte)'p'), z: 4);
        Assert.Equal("upabnf", Drawn());
        // The z of -1 now counts from the parent at 4, so n lies at 3, between p and a. Once the
        // parent is at 0, n is at -1 again, and p, the newest, follows a and b.
        near.SetParent(parent);
        Assert.Equal("upnabf", Drawn());
        parent.Position = default;
        Assert.Equal("uabpnf", Drawn());
    }

    /// <summary>
    /// A sprite is one unit wide, and the camera shows x from 0 to 6.3 and y from 0 to 11.2. At x =
    /// -.4 a strip of .1 is still visible, at -1.6 nothing is. At x = -3 a scale of 8 reaches from
    /// -7 to 1.
    /// </summary>
    [Fact]
    public void Only_active_sprites_on_the_screen_are_drawn()
    {
        (string, Action<SceneObject>)[] cases =
        [
            ("x", o => o.Position = new(-.4f, 5, 0)),
            ("", o => o.Position = new(-1.6f, 5, 0)),
            ("x", o => o.Position = new(3, 11.6f, 0)),
            ("", o => o.Position = new(3, 12.8f, 0)),
            ("x", o => (o.Position, o.Scale) = (new(-3, 5, 0), new(8))),
            ("", o => o.Scale = new(0)),
            ("", o => o.Get<SpriteRenderer>()!.Enabled = false),
            ("", o => o.Get<SpriteRenderer>()!.Alpha = -.1f),
            ("", o => o.Get<SpriteRenderer>()!.Sprite = null),
            ("", o => o.Shown = false),
            ("", o => o.Get<SpriteRenderer>()!.DestroyNow()),
            ("", o => o.Destroy()),
            ("", _ => Camera.Main!.Enabled = false),
        ];
        // The last case turns the camera off and leaves it off, so it has to stay last.
        for (var i = 0; i < cases.Length; i++)
        {
            var (drawn, change) = cases[i];
            var one = Put(Coloured((byte)'x'));
            Assert.Equal((i, "x"), (i, Drawn()));
            change(one);
            // Cases 10 and 11 remove the renderer or its object, and get one more frame before the
            // check. The number 11 depends on the order of the cases.
            if (one.Get<SpriteRenderer>() is null || i == 11) Headless.Run();
            Assert.Equal((i, drawn), (i, Drawn()));
            one.DestroyNow();
        }
    }

    [Fact]
    public void A_sprite_is_placed_by_its_pivot_and_brightened_by_FlashColour()
    {
        // The pivot is the middle of the lower edge, so the sprite covers x from 50 to 150 and y
        // from 820 to 920. The turn by 180 degrees mirrors it, which puts corner 0 on the right.
        var one = Put(new SpriteRenderer { Sprite = new("", new BlankSource(), new(.5f, 0)), Alpha = .5f }, 1, 2);
        one.SetAngles(0, 180, 0);
        Headless.Run();
        // The sprite is 100 units wide, and its pivot is 200 units above the lower edge of the screen.
        Assert.Equal(150, Corner(0).X, .01f);
        Assert.Equal(820, Corner(0).Y, .01f);
        Assert.Equal(50, Corner(2).X, .01f);
        Assert.Equal(920, Corner(2).Y, .01f);
        one.Get<SpriteRenderer>()!.FlashColour = new(255, 0, 0);
        Headless.Run();
        // The flash is a second quad with alpha 0. The sprite's alpha of .5 brings the red from
        // 255 to 0x80.
        Assert.Equal((0x80000080, 0x00000080u), (View.Quads.Vertices[0].Colour, View.Quads.Vertices[4].Colour));
    }

    sealed class BlankSource : SpriteSource
    {
        public override Vector2 Size => new(100);
        public override Pixels Read(Raster raster, int width, int height) => new(width, height);
    }

    [Fact]
    public void Sprites_are_drawn_again_after_their_pages_were_cleared()
    {
        Pages.Clear();
        var first = Put(new SpriteRenderer { Sprite = new("", new BlankSource()) });
        Put(new SpriteRenderer { Sprite = new("", new BlankSource()) });
        Headless.Run();
        var place = View.Quads.Vertices[0].U;
        Assert.NotEqual(place, View.Quads.Vertices[4].U);
        Pages.Clear();
        first.Shown = false;
        // Now only the second sprite is written, and it takes the place that the first one had.
        // With its old coordinates it would point to a cleared part of the page.
        Headless.Run();
        Assert.Equal(place, View.Quads.Vertices[0].U);
    }

    [Fact]
    public void The_camera_shows_its_own_position_in_the_centre()
    {
        var camera = Camera.Main!;
        camera.Object.Position = new(10, 20, -10);
        camera.OrthographicSize = 2.8f;
        Put(Coloured((byte)'x'), 10, 20);
        Headless.Run();
        // At a size of 2.8 the sprite is 200 units wide, so corner 0 lies 100 to the left of the
        // centre (315, 560) and 100 above it.
        Assert.Equal(new(315 - 100, 560 - 100), Corner(0), (a, b) => (a - b).Length() < 1e-2f);
    }

    static Particles Sparks =>
        new(Square) { Burst = 5, Life = (.3f, .5f), Speed = (1, 2), Gravity = -4, HidesWhenDone = true, PlaysWhenShown = true };

    [Fact]
    public void Particles_hide_their_object_when_all_of_them_have_ended()
    {
        var sparks = Sparks;
        // The particles of the child object last longer.
        var one = new SceneObject("hit", sparks) { Position = new(3, 5, 0) };
        one.Add(new SceneObject("smoke", new Particles(Square) { Rate = 1, Seconds = .7f }));
        Scenes.Active.Add(one);
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal(5, Drawn().Length);
            Assert.True(sparks.IsPlaying);
            Clock.Scale = 0;
            Headless.Run(100);
            Assert.Equal(5, Drawn().Length);
            Clock.Scale = 1;
            Headless.Run(24);
            // Drawn runs a frame before Shown is read. The sparks are gone, but the object stays
            // until the smoke has ended too.
            Assert.Equal((0, true), (Drawn().Length, one.Shown));
            Headless.Run(8);
            Assert.Equal((false, false, 0), (sparks.IsPlaying, one.Shown, Drawn().Length));
            one.Shown = true;
        }
        one.Shown = false;
        // The object was shown twice without a frame in between, and still has five particles, not
        // ten.
        one.Shown = true;
        Assert.Equal(5, Drawn().Length);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void Particles_keep_their_rate_until_Stop_at_any_frame_rate(int framesPerSecond)
    {
        var fountain = new Particles(Square) { Rate = 40, Life = (.5f, .5f) };
        var parent = Put(fountain);
        // With a life of .5 seconds, 40 a second keep 20 particles alive, and the child's 20 a
        // second keep 10, about 30 together.
        var child = new Particles(Square) { Rate = 20, Life = (.5f, .5f), Seconds = 1 };
        Put(child, parent: parent);
        Headless.Run(10);
        Assert.Equal((false, ""), (fountain.IsPlaying, Drawn()));
        fountain.Play();
        // With the frame of Drawn this ends just before one second, while the child still makes
        // particles.
        Headless.Run(framesPerSecond - 2, 1d / framesPerSecond);
        Assert.InRange(Drawn().Length, 28, 32);
        Headless.Run(framesPerSecond, 1d / framesPerSecond);
        Assert.Equal((true, false), (fountain.IsPlaying, child.IsPlaying));
        fountain.Stop();
        // Stop ends only the supply. The particles live on, and IsPlaying stays true until they
        // are gone.
        Assert.True(fountain.IsPlaying);
        Headless.Run(framesPerSecond, 1d / framesPerSecond);
        Assert.Equal((false, ""), (fountain.IsPlaying, Drawn()));
    }

    [Fact]
    public void The_same_seed_gives_the_same_particles()
    {
        Vertex[] Picture(int seed)
        {
            // The seed has to be set before Put, because the burst starts when the object is
            // shown.
            Chance.Seed(seed);
            var one = Put(Sparks);
            Headless.Run(5);
            // Takes a copy, because the next frame fills the quads again.
            var picture = View.Quads.Vertices.ToArray();
            one.DestroyNow();
            return picture;
        }
        Assert.Equal(Picture(7), Picture(7));
        Assert.NotEqual(Picture(7), Picture(8));
    }

    /// The corners are in the same order as those of damage numbers: upper left, lower left, upper right, lower right.
    [Fact]
    public void A_mesh_draws_only_the_pieces_on_the_screen()
    {
        var mesh = new DynamicMesh(Square);
        Put(mesh, 0, 0);
        Vector3[] corners = new Vector3[12];
        Colour[] colours = [.. Enumerable.Repeat(Colour.White, 12)];
        Vector2[] onSheet = [.. Enumerable.Repeat<Vector2[]>([new(0, 1), new(0, .5f), new(.5f, 1), new(.5f, .5f)], 3).SelectMany(p => p)];
        // A piece consists of two triangles, such as 4, 6, 7 and 7, 5, 4 for piece 1.
        int[] triangles = [.. Enumerable.Range(0, 3).SelectMany(i => new[] { 4 * i, 4 * i + 2, 4 * i + 3, 4 * i + 3, 4 * i + 1, 4 * i })];
        void Place(int piece, float x, float y)
        {
            (corners[4 * piece], corners[4 * piece + 1], corners[4 * piece + 2], corners[4 * piece + 3]) =
                (new(x - .1f, y + .2f, -3), new(x - .1f, y - .2f, -3), new(x + .1f, y + .2f, -3), new(x + .1f, y - .2f, -3));
            mesh.Show(corners, colours, onSheet, triangles);
        }
        for (var i = 0; i < 3; i++) Place(i, -5, -5);
        Assert.Empty(Drawn());
        Place(1, 1, 2);
        Assert.Single(Drawn());
        // A quad goes clockwise from its upper left corner, unlike the mesh. The point (1, 2) is
        // at (100, 920) on the screen, and the piece reaches 10 to the sides and 20 up and down.
        Vector2[] box = [new(90, 900), new(110, 900), new(110, 940), new(90, 940)];
        for (var i = 0; i < 4; i++) Assert.True((Corner(i) - box[i]).Length() < .01f, $"Corner {i} is at {Corner(i)}");
        // The upper left quarter of the sheet.
        Vertex first = View.Quads.Vertices[0], third = View.Quads.Vertices[2];
        Assert.Equal((50, 50), (MathF.Round((third.U - first.U) * Pages.Side), MathF.Round((third.V - first.V) * Pages.Side)));
        // A single triangle becomes a quad that repeats its last corner.
        mesh.Show(corners, colours, onSheet, [4, 6, 7]);
        Assert.Single(Drawn());
        Assert.Equal(Corner(2), Corner(3));
        Place(1, -5, -5);
        Assert.Empty(Drawn());
        // Moves the three pieces from -5 to 1, and so onto the screen.
        mesh.Object.Position = new(6, 6, 0);
        Assert.Equal(3, Drawn().Length);
    }

    [Fact]
    public void A_mesh_that_throws_does_not_hide_other_renderers()
    {
        var mesh = new DynamicMesh(Square);
        Put(mesh);
        // The indices 1 and 2 point past the only corner, so drawing the mesh throws.
        mesh.Show([default], [], [], [0, 1, 2]);
        Put(Coloured((byte)'x'));
        Assert.Equal("x", Drawn());
        Assert.Single(Headless.Errors, static e => e.Contains(nameof(DynamicMesh)));
    }

    [Fact]
    public void A_steady_battle_allocates_nothing()
    {
        for (var i = 0; i < 20; i++) Put(Coloured((byte)'x'), i % 6, i / 2f);
        Put(new Particles(Square) { Rate = 60, PlaysWhenShown = true, Life = (.2f, .4f) });
        Headless.Make(new Popper());
        Put(new Animator(Gallery.AnimatorSamples.Box(new Layers())));
        // Gives lists and pages time to grow before the allocations are measured.
        Headless.Run(100);
        Assert.Equal(0, Widgets.Samples.GetAllocatedBytes(static _ => { }));
        // The 20 sprites and 60 * .2 = 12 to 60 * .4 = 24 particles make about 32 to 44 quads, so
        // the scene was really drawn.
        Assert.InRange(Drawn().Length, 30, 60);
    }

    sealed class Popper : Behaviour
    {
        readonly Clip _pop = Motion.Pop(new Layers());

        protected override void OnFrame()
        {
            if (_pop.Done) _pop.Play();
        }
    }
}
