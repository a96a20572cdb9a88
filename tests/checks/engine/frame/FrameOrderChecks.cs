/*
 * Checks when the hooks of behaviours run: on creation, within a frame, on showing and hiding, and
 * while scenes load. Behaviours append lines to the static Story, and each test compares it with
 * the expected order. The constructor resets the engine and clears Story, as xUnit creates a new
 * object of this class for each test. Headless.Run plays the frames, so whatever a test does
 * between two runs happens between two frames.
 */
using System.Numerics;
using Xunit;

namespace Checks;

public class FrameOrderChecks
{
    static readonly List<string> Story = [];

    public FrameOrderChecks()
    {
        Headless.Begin();
        Story.Clear();
    }

    class Recorder : Behaviour
    {
        string Name => Object.Name;
        /// <summary>
        /// A line such as "2 child frame" holds the frame number, the object and the hook.
        /// </summary>
        void Record(string what) => Story.Add($"{Clock.Frame} {Name} {what}");

        protected override void OnCreate() => Record("create");
        protected override void OnActivate() => Record("activate");
        protected override void OnFirstFrame() => Record("first");
        protected override void OnFrame() => Record("frame");
    }

    /// <summary>
    /// The lower order puts this behaviour first in OnFrame only. Creation, activation and
    /// OnFirstFrame still go from parent to child, as the next test shows.
    /// </summary>
    [FrameOrder(-1)] sealed class EarlyRecorder : Recorder;

    [Fact]
    public void A_new_tree_is_activated_at_once_and_gets_OnFrame_from_the_next_frame()
    {
        Headless.Run();
        var parent = new SceneObject("parent", new Recorder());
        parent.Add(new SceneObject("child", new EarlyRecorder()));
        Assert.Empty(Story);
        Scenes.Active.Add(parent);
        Assert.Equal(["1 parent create", "1 parent activate", "1 child create", "1 child activate"], Story);
        Story.Clear();
        Headless.Run();
        Assert.Equal(["2 parent first", "2 child first", "2 child frame", "2 parent frame"], Story);
    }

    sealed class DestroysItself : Behaviour
    {
        /// <summary>
        /// This removes the object while its parent is still activating its children, so that walk
        /// must cope with a list that changes under it.
        /// </summary>
        protected override void OnCreate() => Object.DestroyNow();
    }

    [Fact]
    public void A_child_destroyed_in_OnCreate_does_not_keep_its_siblings_inactive()
    {
        var parent = new SceneObject("parent");
        parent.Add(new SceneObject("destroyed", new DestroysItself()));
        parent.Add(new SceneObject("sibling", new Recorder()));
        Scenes.Active.Add(parent);
        Assert.Equal(["0 sibling create", "0 sibling activate"], Story);
    }

    sealed class ShowsOther(SceneObject other, int at) : Behaviour
    {
        /// <summary>
        /// Shows the other object in the given frame and otherwise leaves it as it is.
        /// </summary>
        protected override void OnFrame() => other.Shown = Clock.Frame == at || other.Shown;
    }

    [Fact]
    public void An_object_shown_by_a_hook_gets_OnFrame_from_the_next_frame()
    {
        var hidden = new SceneObject("s", new Recorder()) { Shown = false };
        Scenes.Active.Add(hidden);
        Headless.Make(new ShowsOther(hidden, at: 2));
        Headless.Run(3);
        // The object is shown during frame 2, so it is created at once but gets its first frame
        // only in frame 3.
        Assert.Equal(["2 s create", "2 s activate", "3 s first", "3 s frame"], Story);
        hidden.Shown = false;
        Headless.Run();
        hidden.Shown = true;
        Story.Clear();
        Headless.Run();
        // Showing it a second time does not repeat OnFirstFrame.
        Assert.Equal(["5 s frame"], Story);
    }

    [Fact]
    public void A_disabled_behaviour_gets_OnCreate_but_no_OnFirstFrame()
    {
        var recorder = Headless.Make(new Recorder { Enabled = false });
        Headless.Run(2);
        // Enabled holds back the frame hooks only. OnFirstFrame is made up for in the first frame
        // after the behaviour is enabled.
        Assert.Equal(["0 Recorder create", "0 Recorder activate"], Story);
        recorder.Enabled = true;
        Headless.Run();
        Assert.Equal(["3 Recorder first", "3 Recorder frame"], Story[2..]);
    }

    sealed class Row : Behaviour
    {
        internal string Title = "";
        protected override void OnCreate() => Title = "empty";
    }

    [Fact]
    public void Values_set_after_Templates_Make_are_kept()
    {
        Templates.Define("row", () => new SceneObject("row", new Row()));
        // Make must have run OnCreate before it returns. If OnCreate came later, it would
        // overwrite "full" with "empty".
        var row = Templates.Make("row")!.Get<Row>()!;
        row.Title = "full";
        Headless.Run(2);
        Assert.Equal("full", row.Title);
    }

    /// Adds a row to its list in OnCreate.
    sealed class Window(SceneObject list) : Behaviour
    {
        internal readonly List<string> Seen = [];

        protected override void OnCreate()
        {
            // The hook of the window runs before those of the list below it, yet the list must
            // already be active, take new rows and run routines. The neighbour, a later root of
            // the same scene, must be active too.
            Templates.Make("row", list)!.Get<Row>()!.Title = "full";
            Seen.Add($"{list.Active} {Scenes.FindObject("neighbour")!.Active}");
            list.Get<Recorder>()!.Start(Steps());
        }

        IEnumerator<Pause> Steps()
        {
            Seen.Add("started");
            yield return Pause.Frame;
        }
    }

    [Fact]
    public void A_window_can_fill_its_list_in_OnCreate()
    {
        Templates.Define("row", () => new SceneObject("row", new Row()));
        var list = new SceneObject("list", new Recorder());
        var window = new Window(list);
        var root = new SceneObject("window", window);
        root.Add(list);
        Scenes.Define("Shop", () => [root, new SceneObject("neighbour")]);
        Scenes.Load("Shop");
        Headless.Run();
        Assert.Equal(["True True", "started"], window.Seen);
        Assert.Equal("full", list.Child("row")!.Get<Row>()!.Title);
        // Using the list early must neither skip its own hooks nor run them twice.
        Assert.Equal(["1 list create", "1 list activate"], Story);
    }

    sealed class Measurer(Element other) : Behaviour
    {
        internal Vector2 Seen;
        protected override void OnCreate() => Seen = other.Size;
    }

    [Fact]
    public void Element_sizes_are_known_in_OnCreate_of_a_new_scene()
    {
        var part = new Layers { Height = 50 };
        var window = new Stack { Width = 300 };
        window.Add(part);
        var measurer = new Measurer(part);
        var first = new SceneObject("first", measurer);
        // The measuring object is the parent, so its OnCreate comes before any hook of the window.
        // The size is right only if the layout is done before the hooks start: the width of 300
        // comes from the stack, the height of 50 from the part itself.
        first.Add(window.Object);
        Scenes.Define("Shop", () => [first]);
        Scenes.Load("Shop");
        Headless.Run();
        Assert.Equal(part.Size, measurer.Seen);
        Assert.Equal(new(300, 50), measurer.Seen);
    }

    sealed class HidesItself : Behaviour
    {
        protected override void OnCreate() => Shown = false;
        protected override void OnActivate() => Story.Add("on");
        protected override void OnDeactivate() => Story.Add("off");
    }

    [Fact]
    public void An_object_hidden_in_OnCreate_is_not_activated()
    {
        var hidden = new SceneObject("hidden", new HidesItself(), new Recorder());
        Scenes.Active.Add(hidden);
        Assert.Empty(Story);
        hidden.Shown = true;
        // Hiding in OnCreate also held back the recorder, the next behaviour of the same object,
        // so it is created only now. The first behaviour does not get OnCreate again, or it would
        // hide the object once more.
        Assert.Equal(["on", "0 hidden create", "0 hidden activate"], Story);
    }

    sealed class DeltaRecorder : Behaviour
    {
        internal double PhysicsTime;
        internal float FrameDelta;
        /// <summary>
        /// Clock.Delta is the length of a physics step here, but the length of the frame in
        /// OnFrame.
        /// </summary>
        protected override void OnPhysics() => PhysicsTime += Clock.Delta;
        protected override void OnFrame() => FrameDelta = Clock.Delta;
    }

    [Theory]
    [InlineData(30), InlineData(45), InlineData(60)]
    public void Physics_time_does_not_depend_on_the_frame_rate(int rate)
    {
        var recorder = Headless.Make(new DeltaRecorder());
        // At each rate this makes 10 seconds, for example 450 frames of 1/45 s. Physics steps need
        // not line up with frames, so the total may be slightly off.
        Headless.Run(10 * rate, 1d / rate);
        Assert.Equal(10, recorder.PhysicsTime, .021);
        Assert.Equal(1f / rate, recorder.FrameDelta, 1e-6f);
    }

    [Fact]
    public void Time_scale_0_stops_game_time_but_not_the_frames()
    {
        var recorder = Headless.Make(new DeltaRecorder());
        Clock.Scale = 0;
        Headless.Run(45);
        Assert.Equal((0, 0f, 0), (recorder.PhysicsTime, recorder.FrameDelta, Clock.Now));
        // The real clock goes on at scale 0: 45 frames of the default step make one second.
        Assert.Equal(Headless.Start.AddSeconds(1), Clock.UtcNow, TimeSpan.FromMilliseconds(1));
        Headless.Run(1, step: 3);
        // A frame of 3 seconds is reported as .25, but UtcNow moves on by the full 3, which gives
        // 4 in all.
        Assert.Equal(.25f, Clock.RealDelta);
        Assert.Equal(Headless.Start.AddSeconds(4), Clock.UtcNow, TimeSpan.FromMilliseconds(1));
    }

    [Fact]
    public void A_destroyed_object_runs_until_the_end_of_the_frame()
    {
        var recorder = Headless.Make(new Recorder());
        // Destroy only marks the object, unlike DestroyNow. It still gets its hooks in the coming
        // frame and is gone after it.
        recorder.Object.Destroy();
        Assert.True(recorder.Exists());
        Headless.Run();
        Assert.Contains("1 Recorder frame", Story);
        Assert.False(recorder.Exists());
        Assert.Null(Scenes.FindObject("Recorder"));
    }

    [Fact]
    public void A_loaded_scene_replaces_the_others_in_the_next_frame()
    {
        Scenes.Define("A", () => [new SceneObject("a", new Recorder())]);
        Scenes.Define("B", () => [new SceneObject("seeker", new Seeker()), new SceneObject("b") { Tag = "Shadow" }]);
        Scenes.Load("A");
        Assert.Empty(Scenes.All);
        Headless.Run();
        var load = Scenes.Load("B");
        Headless.Run();
        Assert.True(load.Done);
        Assert.Equal(["B"], Scenes.All.Select(s => s.Name));
        Assert.Null(Scenes.FindObject("a"));
        // The seeker comes before "b" in the scene but finds it in OnCreate, so all objects are in
        // place and the new scene is active before the first hook runs.
        Assert.Equal("b in B", Scenes.FindObject("seeker")!.Get<Seeker>()!.Found);
        Assert.False(Scenes.Find("A").Loaded);
    }

    [Fact]
    public void A_scene_requested_by_a_callback_is_built_in_the_next_frame()
    {
        Scenes.Define("A", () => []);
        Loop.PostToNextFrame(static () => Scenes.Load("A"));
        Headless.Run();
        // Callbacks run inside the frame, so this request has to wait for the one after. A request
        // made between two frames is met in the very next one.
        Assert.Empty(Scenes.All);
        Headless.Run();
        Assert.Single(Scenes.All);
    }

    /// Records each step of a frame that runs code of the game.
    sealed class StepRecorder : Behaviour
    {
        protected override void OnFirstFrame() => Story.Add("first frame");
        protected override void OnPhysics() => Story.Add("physics");
        protected override void OnFrame() => Story.Add("frame");
        protected override void OnLateFrame() => Story.Add("late frame");
        protected override void OnGui() => Story.Add("drawing");

        internal IEnumerator<Pause> Steps()
        {
            // The part up to this line runs no later than the frame before, so "routine" is
            // recorded in the frame under test.
            yield return Pause.Frame;
            Story.Add("routine");
            yield return Pause.EndOfFrame;
            Story.Add("end of frame");
        }
    }

    [Fact]
    public void The_steps_of_a_frame_have_a_fixed_order()
    {
        var button = Headless.Show(new Layers());
        button.Touch.Down = static _ => Story.Add("press");
        // This frame makes the button ready, so that the press in the second frame can reach it.
        Headless.Run();
        Scenes.Define("A", () => [new SceneObject("scene", new Recorder())]);
        Scenes.LoadAdditive("A");
        Loop.PostToNextFrame(static () => Story.Add("callback"));
        Input.Press(new Vector2(300, 500));
        var recorder = Headless.Make(new StepRecorder());
        recorder.Start(recorder.Steps());
        new Clip(Motion.Call(0, static () => Story.Add("move")), Motion.Call(1, static () => { })).Play();
        // The recorder is destroyed before the frame starts but must still go through all its
        // steps, including the end of the routine.
        recorder.Object.Destroy();
        Headless.Run();
        string[] order =
        [
            "callback", "2 scene create", "2 scene activate", "press", "first frame", "physics",
            "frame", "routine", "move", "late frame", "drawing", "end of frame",
        ];
        // The new scene adds only its creation here: its recorder came to life during this frame,
        // so its first frame is the next one.
        Assert.Equal(order, Story);
        Assert.False(recorder.Exists());
    }

    sealed class Seeker : Behaviour
    {
        internal string Found = "";
        /// <summary>
        /// If no object had the tag, the text would start with " in", and the comparison would fail
        /// instead of the hook.
        /// </summary>
        protected override void OnCreate() => Found = $"{Scenes.FindTagged("Shadow")?.Name} in {Scenes.Active.Name}";
    }
}
