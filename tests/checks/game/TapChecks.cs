/*
 * Sends presses to the battlefield and compares them with the taps, hits and mission count that
 * result. The timing is varied through the length of a frame, the clock and the timer state, and
 * the last test measures allocations of a settled battle.
 */
using System.Numerics;
using Xunit;

namespace Checks;

public class TapChecks : BattleTest
{
    static readonly Vector2 s_field = new(315, 670);

    static void Press()
    {
        // No frame runs between press and release, so a touch shorter than a frame must still
        // count.
        Input.Press(s_field);
        Input.Release(s_field);
    }

    /// <summary>
    /// Each hit is listed twice, as request and as response.
    /// </summary>
    int HitCount => Hits.Count(static hit => hit.Kind == E.EnemyDamageKind.Tap) / 2;

    /// A slow machine shows five frames a second.
    [Theory]
    [InlineData(45), InlineData(5)]
    public void A_press_hits_once_after_two_frames(int framesPerSecond)
    {
        Settle();
        // If the clock is at frame 90, press is 91 and the tap is expected in frame 93, whatever
        // the frame rate.
        var press = Clock.Frame + 1;
        var life = Map.Enemy!.Hp;
        Press();
        Headless.Run(20, 1d / framesPerSecond);
        Assert.Equal([press + 2], Taps);
        // The request and the response.
        Assert.Equal(2, Hits.Count(static hit => hit.Kind == E.EnemyDamageKind.Tap));
        Assert.Equal(life - Hits[0].Damage, Map.Enemy.Hp);
    }

    [Theory]
    [InlineData(30), InlineData(45)]
    public void Ten_presses_a_second_are_ten_taps(int framesPerSecond)
    {
        Settle();
        const int seconds = 5;
        for (int frame = 0, pressed = 0; frame < seconds * framesPerSecond; frame++)
        {
            // Whole numbers keep the average at ten a second without rounding errors. At 45 frames
            // a second, the presses fall on frames 0, 5, 9, 14, 18 and so on, 50 in all.
            if (frame * 10 >= pressed * framesPerSecond)
            {
                Press();
                pressed++;
            }
            Headless.Run(1, 1d / framesPerSecond);
        }
        Headless.Run(5);
        var mission = S.Achievement.Instance.Achievements!.GetMission(T.Achievement.MissionType.탭_공격_횟수);
        Assert.Equal((10 * seconds, 10 * seconds, 10 * seconds), (Taps.Count, HitCount, mission.Count));
    }

    [Fact]
    public void Setting_the_clock_back_neither_delays_nor_repeats_taps()
    {
        Settle();
        Press();
        Headless.Run(5);
        // A touch on a button.
        Post(E.BeginTouch.GetFromPool(1, s_field));
        // Only the UTC time jumps back a year, while the frame itself has its normal length.
        Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d), Clock.UtcNow.AddYears(-1));
        Press();
        Headless.Run(5, 1 / 5d);
        Assert.Equal(2, Taps.Count);
    }

    [Fact]
    public void Presses_during_an_animation_are_ignored()
    {
        Settle();
        Dq.Timer.SetState(T.Timer.State.PlayingCutInAnim);
        Press();
        Headless.Run(5);
        Dq.Timer.SetState(T.Timer.State.Default);
        // These frames run in the default state, so a press that was merely postponed would show
        // up as a tap.
        Headless.Run(5);
        Assert.Empty(Taps);
    }

    [Fact]
    public void A_running_battle_allocates_no_memory()
    {
        // The battle runs for 225 frames first, so allocations from its start are not measured.
        Settle(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Headless.Run(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
