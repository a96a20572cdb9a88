/*
 * Runs animators and clips frame by frame without a window, and checks the states they pass
 * through, the values they write and how they react to a pause, to hiding and to removal. A test
 * builds an object with Make, changes flags or triggers, and lets Headless.Run advance the time
 * before it looks at the result. The constructor calls Headless.Begin before each test case. The
 * layers that the clips change are static, so their values outlive a test.
 */
using Xunit;
using static Engine.Motion;
using static Gallery.AnimatorSamples;

namespace Checks.Field;

public sealed class AnimatorChecks
{
    static readonly Layers One = new(), Other = new();

    public AnimatorChecks() => Headless.Begin();

    static Animator Make(Controller? controller) => SceneObject.Create("animated").Add(new Animator(controller));

    /// <summary>
    /// Single throws if no state or more than one matches, so a call also checks that exactly one
    /// state is active. The animator needs a controller.
    /// </summary>
    static string StateOf(Animator animator) => animator.Controller!.States.Single(s => animator.IsInState(s.Name)).Name;

    /// Sets a flag with "+", clears it with "-", and fires a trigger with "!".
    static void SetParameters(Animator animator, string words)
    {
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (word[0] == '!') animator.Fire(word[1..]);
            else animator.Set(word[1..], word[0] == '+');
    }

    /// <summary>
    /// A row holds a name, a controller, the words to apply at given frames, and the expected path.
    /// The second trigger of "cut-in triggered twice" comes at frame 9, while the first cut-in
    /// still plays, and the path shows that it waits for Rest. The door gets its flag back at frame
    /// 3 and still finishes closing before it opens.
    /// </summary>
    public static TheoryData<string, Controller, Dictionary<int, string>, string> StateSequences => new()
    {
        { "banner", ResultBanner(One, Other), new() { [2] = "!Complete", [80] = "!TimeOut" }, "Rest Complete Rest TimeOut Rest" },
        { "cut-in whose flag is cleared early", CutIn(One, Other), new() { [2] = "+Active", [4] = "-Active" }, "Rest CutIn Rest" },
        { "cut-in triggered twice", CutIn(One, Other), new() { [2] = "!Active", [9] = "!Active" }, "Rest CutIn Rest CutIn Rest" },
        { "warning", Warning(One, Other), new() { [2] = "+Active", [4] = "-Active" }, "Rest Warning Rest" },
        { "warning of a guardian", Warning(One, Other), new() { [2] = "+GuardianBoss +Active", [4] = "-Active" },
            "Rest Warning BossCutIn Rest" },
        { "cancelled warning", Warning(One, Other),
            new() { [2] = "+GuardianBoss +Active", [4] = "-Active", [9] = "-GuardianBoss !Exception" }, "Rest Warning Rest" },
        { "warning after an unused trigger", Warning(One, Other), new() { [2] = "!Exception", [9] = "+Active", [11] = "-Active" },
            "Rest Warning Rest" },
        { "door", StageDoor(One), new() { [2] = "-IsOpenDoor", [60] = "+IsOpenDoor" },
            "DoorOpenWait Closing DoorCloseWait Opening DoorOpenWait" },
        { "door that opens while it closes", StageDoor(One), new() { [2] = "-IsOpenDoor", [3] = "+IsOpenDoor" },
            "DoorOpenWait Closing DoorCloseWait Opening DoorOpenWait" },
        { "skill buttons", SlidingPanel(One, "SkillBtnView", "SkillBtnHide"), new() { [2] = "-IsView", [60] = "+IsView" },
            "Here SkillBtnHide Away SkillBtnView Here" },
        { "box window", BoxWindow(One), new() { [2] = "!OpenBox" }, "Closed OpenBox Open" },
        { "box", Box(One), new() { [2] = "!Change", [90] = "!Change" }, "MoveBox Still MoveBox" },
        { "walker", Walker(new(), new White(), new White()), new() { [2] = "+Move", [90] = "-Move" }, "Stand Walk Stand" },
    };

    [Theory]
    [MemberData(nameof(StateSequences))]
    public void Animators_go_through_the_expected_states(string name, Controller controller, Dictionary<int, string> changes, string path)
    {
        var animator = Make(controller);
        List<string> seen = [StateOf(animator)];
        for (var frame = 0; frame < 200; frame++)
        {
            if (changes.TryGetValue(frame, out var words)) SetParameters(animator, words);
            Headless.Run();
            // Only a change is noted, so a state that is entered and left within one frame would
            // be missing from the path.
            if (StateOf(animator) != seen[^1]) seen.Add(StateOf(animator));
        }
        Assert.Equal((name, path), (name, string.Join(' ', seen)));
    }

    sealed class White : Shape
    {
        protected override void Paint(Painter painter, Rect box) => painter.RoundedBox(box, 0);
    }

    /// Checks the state once a frame, and then calls Act.
    sealed class Watcher(Animator animator) : Behaviour
    {
        internal readonly List<bool> Seen = [];
        /// <summary>
        /// Runs once, after the check of the same frame, so its effect shows in the next entry of
        /// Seen at the earliest.
        /// </summary>
        internal Action<Animator>? Act;

        protected override void OnFrame()
        {
            Seen.Add(animator.IsInState("Flash"));
            Act?.Invoke(animator);
            Act = null;
        }
    }

    public static TheoryData<string, Action<Animator>> Entries => new()
    {
        { "trigger", a => a.Fire("Now") },
        { "play", a => a.Play("Flash") },
        { "new controller", a => a.Controller = new(Flash, State("Rest")) },
    };

    /// <summary>
    /// The clip lasts .01 seconds and the test advances .25 seconds a frame, so one step could skip
    /// it.
    /// </summary>
    static AnimatorState Flash => State("Flash", Alpha(One, (0, 0), (.01f, 1))).Then("Rest");

    /// Battles wait until a state was entered and left. They check once a frame, so the shortest state has to be visible for one.
    [Theory]
    [MemberData(nameof(Entries))]
    public void A_state_shorter_than_a_frame_is_visible_for_one_frame(string name, Action<Animator> enter)
    {
        var animator = Make(new(State("Rest").When("Now", "Flash"), Flash));
        var watcher = Headless.Make(new Watcher(animator));
        Headless.Run(2);
        watcher.Act = enter;
        Headless.Run(4, step: .25);
        // The first two frames give False. The third is checked before Act enters the state, so it
        // gives False too. The fourth gives True, and the last two are back in Rest.
        Assert.Equal((name, "False False False True False False"), (name, string.Join(' ', watcher.Seen)));
    }

    [Fact]
    public void Time_scale_0_stops_animators_and_keeps_their_triggers()
    {
        var animator = Make(CutIn(One, Other));
        Headless.Run(2);
        Clock.Scale = 0;
        animator.Fire("Active");
        Headless.Run(30);
        Assert.True(animator.IsInState("Rest"));
        Clock.Scale = 1;
        // The trigger fired during the pause is still set, so the cut-in starts now. Ten frames
        // end in the middle of it, where the position would go on changing if the pause did not
        // hold it.
        Headless.Run(10);
        var place = Other.Object.Position;
        Clock.Scale = 0;
        Headless.Run(30);
        Assert.True(animator.IsInState("CutIn"));
        Assert.Equal(place, Other.Object.Position);
    }

    [Fact]
    public void An_animator_that_is_shown_again_restarts_without_its_triggers()
    {
        var animator = Make(CutIn(One, Other));
        animator.Fire("Active");
        Headless.Run(10);
        // Fired during the cut-in, so it is still waiting when the animator is hidden. If it were
        // kept, the cut-in would start again in the frames after the animator is shown.
        animator.Fire("Active");
        animator.Shown = false;
        Headless.Run(3);
        animator.Shown = true;
        Assert.True(animator.IsInState("Rest"));
        Headless.Run(3);
        Assert.True(animator.IsInState("Rest"));
        Assert.False(One.Shown);
    }

    [Fact]
    public void An_animator_without_a_controller_has_ended_and_ignores_calls()
    {
        var animator = Make(null);
        // Makes the calls and runs three frames. Without a controller Progress counts as ended, so
        // time is 1. With one, Play leads to CutIn, which is still running, so time is 0.
        void Use(float time)
        {
            SetParameters(animator, "+Active -Active !Active");
            animator.Clear("Active");
            animator.Play("CutIn");
            Headless.Run(3);
            Assert.Equal((time >= 1, false), (animator.Progress >= 1, animator.IsInState("Rest")));
        }
        Use(1);
        animator.Controller = CutIn(One, Other);
        Use(0);
        animator.Controller = null;
        Use(1);
        animator.DestroyNow();
        Use(1);
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void A_clip_without_a_length_sets_its_value()
    {
        One.Alpha = 0;
        Fade(One, seconds: 0).Play();
        Headless.Run(2);
        Assert.Equal(1, One.Alpha);
    }

    [Fact]
    public void Play_restarts_a_state_and_Progress_is_1_at_its_end()
    {
        var animator = Make(new(State("Rest"), State("Move", Right(One, (0, 0), (1, 100, Curve.Linear)))));
        for (var round = 0; round < 2; round++)
        {
            animator.Play("Move");
            Headless.Run();
            // The first frame after Play shows the state at time 0. Five steps of .1 then give .5
            // and a position of 50, and the second round has to start from 0 again.
            Assert.Equal((0, 0), (animator.Progress, One.Object.Position.X));
            Headless.Run(5, .1);
            Assert.Equal(.5f, animator.Progress, .001f);
            Assert.Equal(50, One.Object.Position.X, .1f);
        }
        // The time would be .5 + .9 = 1.4, past the end, so both values stay at their last key.
        Headless.Run(9, .1);
        Assert.Equal((1, 100), (animator.Progress, One.Object.Position.X));
        // A state that has ended no longer writes its values, so a position set from outside
        // stays.
        One.Object.Position = new(7, 0, 0);
        Headless.Run();
        Assert.Equal(7, One.Object.Position.X);
    }

    [Fact]
    public void A_loop_makes_each_call_once_a_round_even_if_one_throws()
    {
        var calls = 0;
        var round = State("Round",
            Call(0, () => calls++),
            Call(.5f, () => calls += 100),
            Call(.6f, () => throw new InvalidOperationException("broken")),
            Call(1, () => calls += 10000));
        Make(new(round.Loop()));
        // The first frame is at time 0, so 47 frames reach 46 / 15 = 3.07 seconds. The call at 0
        // is made at 0, 1, 2 and 3, those at .5 and 1 three times each: 4 + 300 + 30000 = 30304.
        // The broken call is due three times but gives one error, and the call after it still
        // runs.
        Headless.Run(47, 1 / 15d);
        Assert.Equal((30304, 1), (calls, Headless.Errors.Count));
    }

    public static TheoryData<string, Action<Animator>> Exits => new()
    {
        { "trigger", a => a.Fire("Stop") },
        { "play", a => a.Play("Rest") },
        { "no controller", a => a.Controller = null },
        { "hidden and shown", a => { a.Shown = false; a.Shown = true; } },
    };

    [Theory]
    [MemberData(nameof(Exits))]
    public void A_state_that_is_left_early_sets_its_final_values(string name, Action<Animator> leave)
    {
        var calls = 0;
        var animator = Make(new(State("Rest"), State("Move", Alpha(One, (0, 0), (1, .5f)), Call(.9f, () => calls++)).When("Stop", "Rest")));
        animator.Play("Move");
        Headless.Run(5);
        Assert.NotEqual(.5f, One.Alpha);
        leave(animator);
        Headless.Run();
        // Leaving writes the last key of the clip, .5, but skips the call at .9 that was not
        // reached.
        Assert.Equal((name, .5f, 0), (name, One.Alpha, calls));
    }

    [Fact]
    public void A_controller_with_a_transition_to_an_unknown_state_throws() =>
        Assert.Contains("Nowhere", Assert.Throws<ArgumentException>(() => new Controller(State("Rest").Then("Nowhere"))).Message);

    /// Windows open while the game is paused. Other code reads their position, so they have to end exactly in their place.
    public static TheoryData<string, Func<Element, Clip>, Func<Element, float>, float> Moves => new()
    {
        { "pop", e => Pop(e), e => e.Object.Scale.X, 1 },
        { "fade in", e => Fade(e, from: 0), e => e.Alpha, 1 },
        { "fade out", e => Fade(e, to: 0), e => e.Alpha, 0 },
        { "slide in", e => Slide(e, from: new(0, -400)), e => e.Object.Position.Y, 0 },
        { "slide out", e => Slide(e, to: new(700, 0)), e => e.Object.Position.X, 700 },
    };

    [Theory]
    [MemberData(nameof(Moves))]
    public void Clips_play_in_a_paused_game_and_end_at_their_last_value(string name, Func<Element, Clip> make, Func<Element, float> read,
        float end)
    {
        Clock.Scale = 0;
        var element = Headless.Show(new Layers());
        var move = make(element);
        // Plays from the start and counts the frames until the clip is done. The limit of 100 ends
        // the loop for a clip that never finishes.
        int Frames()
        {
            var frames = 0;
            for (move.Play(); !move.Done && frames < 100; frames++) Headless.Run();
            Assert.Equal((name, end), (name, read(element)));
            return frames;
        }
        var length = Frames();
        Assert.InRange(length, 5, 20);
        // Interrupts a second run after three frames. Frames then calls Play again, and an equal
        // length shows that Play starts over instead of finishing the rest.
        move.Play();
        Headless.Run(3);
        Assert.NotEqual(end, read(element));
        Assert.Equal(length, Frames());
    }

    [Fact]
    public void Every_curve_leads_from_start_to_end_without_a_jump()
    {
        foreach (var curve in Enum.GetValues<Curve>())
        {
            // The value starts at -1, so that the 0 after the first frame has to be written by the
            // clip.
            float now = -1, last = 0, farthest = 0;
            Make(new(State("Move", Number(value => now = value, (0, 0), (1, 1, curve)))));
            Headless.Run(1, .001);
            Assert.Equal(0, now);
            // A thousand steps of .001 cover the whole second. A straight line changes by .001 a
            // step, so the limit of .01 lets a curve be ten times as steep, but not skip.
            for (var i = 0; i < 1000; i++)
            {
                Headless.Run(1, .001);
                farthest = Math.Max(farthest, Math.Abs(now - last));
                last = now;
            }
            Assert.Equal(1, now, 1e-4f);
            Assert.True(farthest < .01f, $"{curve} jumps by {farthest}");
        }
    }
}
