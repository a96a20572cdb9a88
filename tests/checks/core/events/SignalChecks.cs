/*
 * Checks signals and the code that depends on frames and time: waits, loading of scenes, start
 * steps, battle time and daily resets. A signal sent in one frame is set for the whole of the next
 * and then gone, and coroutines started on Wait.Instance wait for it. The constructor starts the
 * bus and clears old signals, but Starter, Dq.Timer and UtcClock keep static state, so tests that
 * change it put it back at their end.
 */
using Api;
using Dq;
using Xunit;

namespace Checks;

public class SignalChecks
{
    public SignalChecks() => EventBus.Begin();

    /// Calls an action in each frame, with the number of the frame.
    sealed class Script(Action<int> act) : Behaviour
    {
        int _frame;

        protected override void OnFrame() => act(_frame++);
    }

    /// The signal is sent in frame 5. A wait that begins after frame 6 misses it.
    [Theory]
    [InlineData(0, 7), InlineData(5, 7), InlineData(6, 7), InlineData(7, -1)]
    public void A_wait_ends_two_frames_after_its_signal(int begins, int ends)
    {
        List<int> ended = [];
        // Set by the script in each frame, so a coroutine can record the frame in which its wait
        // ends.
        var now = 0;
        IEnumerator<Pause> WaitForSignal()
        {
            yield return Wait.Signal("ready");
            ended.Add(now);
        }
        Headless.Make(new Script(frame =>
        {
            now = frame;
            // Two waits for one signal must both end. They start before the signal is sent, so in
            // the case of frame 5 they already wait for it.
            if (frame == begins) for (var i = 0; i < 2; i++) Wait.Instance.Start(WaitForSignal());
            if (frame == 5) Process.SendSignal("ready");
        }));
        Headless.Run(20);
        Assert.Equal(ends < 0 ? [] : [ends, ends], ended);
    }

    /// When the game starts, a scene may be complete long before the code waits for it.
    [Fact]
    public void A_wait_created_before_its_signal_ends_even_if_yielded_later()
    {
        var ended = false;
        IEnumerator<Pause> Work()
        {
            // The wait is created before the signal but yielded ten frames later, when the signal
            // is long gone. It must notice the signal without being yielded.
            var ready = Wait.Signal("ready");
            Process.SendSignal("ready");
            for (var i = 0; i < 10; i++) yield return Pause.Frame;
            yield return ready;
            ended = true;
        }
        Wait.Instance.Start(Work());
        Headless.Run(12);
        Assert.True(ended);
    }

    [Fact]
    public void A_signal_is_set_only_in_the_next_frame()
    {
        Process.SendSignal<S.EventManager>();
        // The name is the full name of the type followed by "ScriptInitComplete".
        const string signal = "S.EventManagerScriptInitComplete";
        var states = new List<bool> { Process.HasSignal(signal) };
        for (var i = 0; i < 2; i++)
        {
            Headless.Run();
            states.Add(Process.HasSignal(signal));
        }
        Assert.Equal([false, true, false], states);
    }

    [Fact]
    public void A_destroyed_host_of_waits_is_replaced()
    {
        var host = Wait.Instance;
        host.Object.DestroyNow();
        var other = SceneObject.Create("Wait");
        // After the host is destroyed, Instance takes the existing object named "Wait".
        Assert.Same(other, Wait.Instance.Object);
        // Times are told apart by the millisecond: .5004 equals .5, but .501 does not.
        Assert.Equal(Wait.Seconds(.5f), Wait.Seconds(.5004f));
        Assert.NotEqual(Wait.Seconds(.5f), Wait.Seconds(.501f));
    }

    [Fact]
    public void A_scene_is_loaded_once_and_waited_for()
    {
        // Counts how often the scene is built; the second load must leave it at 1.
        var built = 0;
        Scenes.Define("GameLobby", () =>
        {
            built++;
            return [new SceneObject("GameLobbyScene")];
        });
        var done = false;
        IEnumerator<Pause> Load()
        {
            // The wait ends with the signal "GameLobbySceneComplete", not as soon as the scene is
            // built.
            yield return Wait.LoadSceneAdditive("GameLobby");
            done = true;
        }
        Wait.Instance.Start(Load());
        Headless.Run(5);
        Assert.Equal((1, false), (built, done));
        Process.SendSignal("GameLobbySceneComplete");
        Headless.Run(3);
        Assert.True(done);
        // The scene is already complete, so this load ends without another signal.
        done = false;
        Wait.Instance.Start(Load());
        Headless.Run(2);
        Assert.Equal((1, true), (built, done));
    }

    [Fact]
    public void Only_the_first_event_of_a_start_step_reports_a_change()
    {
        List<bool> isNew = [];
        new T.GameObjectEvents(Wait.Instance, 0).Registe<E.UpdateSceneStart>(e => isNew.Add(e.IsUpdateType)).EndRegiste();
        // Sets a known step first, because the step outlives other tests. The event this causes is
        // then removed from isNew.
        Starter.SetStartStep(StartStep.None, 0, "");
        Headless.Run(2);
        isNew.Clear();
        // The step changes with the first call alone; the others just raise the percentage. As the
        // text is null, GetText gives the name of the step.
        foreach (var percent in new[] { .9f, .91f, .92f }) Starter.SetStartStep(StartStep.Step6_LoginGoogle, percent, null);
        Headless.Run(2);
        Assert.Equal([true, false, false], isNew);
        Assert.Equal(
            (StartStep.Step6_LoginGoogle, .92f, "Step6_LoginGoogle"),
            (Starter.GetStartStep(), Starter.GetCurrentPercent(), Starter.GetText()));
        Starter.SetStartStep(StartStep.None, 0, null);
    }

    [Fact]
    public void The_battle_is_paused_while_a_tutorial_is_open()
    {
        // The frame lasts .04 seconds, which both timers report unless one of them is paused.
        Headless.Run(1, .04);
        Dq.Timer.SetState(T.Timer.State.OpenTutorial);
        Assert.Equal((0, .04f), (Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation), Dq.Timer.DeltaTime(T.Timer.Type.Default)));
        Dq.Timer.SetState(T.Timer.State.Default);
        Assert.Equal(.04f, Dq.Timer.DeltaTime(T.Timer.Type.DependanceAnimation));
    }

    /// <summary>
    /// At 15:30 the result is still 15:00 of the same day; at 16:00 it is 15:00 of the next.
    /// </summary>
    [Theory]
    [InlineData("2026-12-31T14:30", "2026-12-31T15:00")]
    [InlineData("2026-12-31T15:30", "2026-12-31T15:00")]
    [InlineData("2026-12-31T16:00", "2027-01-01T15:00")]
    public void The_daily_reset_is_at_15_00_UTC(string now, string reset)
    {
        var source = UtcClock.Source;
        UtcClock.Source = () => DateTime.Parse(now);
        try
        {
            // The reset for ads is at the next midnight, here the start of 2027 in all three
            // cases.
            Assert.Equal((DateTime.Parse(reset), DateTime.Parse(now).Date.AddDays(1)), (Dq.Timer.ResetTime(), Dq.Timer.AdsResetTime()));
        }
        finally
        {
            // Restored even if the assertion fails, since other tests read the same clock.
            UtcClock.Source = source;
        }
    }
}
