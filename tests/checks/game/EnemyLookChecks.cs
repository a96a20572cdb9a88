/*
 * Checks what the player sees of an enemy when it is hit, beaten or replaced by a raid champion.
 * The tests post battle events, run single frames and read the enemy's sprite renderers through
 * Look, where place 0 is the enemy's normal picture.
 */
using Xunit;

namespace Checks;

public class EnemyLookChecks : BattleTest
{
    /// The picture for a hit, and the one that shows the beaten enemy.
    static SpriteRenderer Hit => Look(1);
    static SpriteRenderer Fallen => Look(2);

    /// <summary>
    /// Map.Enemy is read again on each call, so the result follows a change of enemy between
    /// frames.
    /// </summary>
    static SpriteRenderer Look(int place) => Map.Enemy!.Object.Children[place].Get<SpriteRenderer>()!;

    /// More than three flashes a second can harm photosensitive people.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Fast_taps_cause_at_most_three_flashes_a_second(bool critical)
    {
        Settle();
        var flashes = 0;
        var wasFlashing = false;
        for (var frame = 0; frame < 4 * 45; frame++)
        {
            // A hit every third frame makes 15 a second, or 60 in the four seconds. The damage is
            // 0, so the hits themselves take no life.
            if (frame % 3 == 0)
                Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
                    0, E.EnemyDamageKind.Tap, default, critical, E.EnemyDamagedEvent.Type.Response));
            Headless.Run();
            // Only the change from no colour to a colour counts, so a flash lasting several frames
            // is one flash.
            if (Hit.FlashColour is not null && !wasFlashing) flashes++;
            wasFlashing = Hit.FlashColour is not null;
        }
        // Twelve flashes in four seconds are three a second. The lower limit fails if hits hardly
        // flash at all.
        Assert.InRange(flashes, 8, 12);
    }

    [Fact]
    public void A_beaten_enemy_is_pressed_flat_while_the_next_one_appears()
    {
        Settle();
        var flattest = 1f;
        var seen = 0;
        Kill();
        for (var frame = 0; frame < 45; frame++)
        {
            Headless.Run();
            if (!Fallen.Enabled) continue;
            seen++;
            flattest = Math.Min(flattest, Fallen.Object.Scale.Y / Fallen.Object.Scale.X);
        }
        // At 45 frames a second, this is about 0.09 to 0.27 seconds. It also fails if the fallen
        // picture never appeared.
        Assert.InRange(seen, 4, 12);
        Assert.True(flattest < .3f);
        Assert.False(Map.Enemy!.IsDead);
    }

    /// After a victory, the next normal enemy appears half a second later. It may already be on its way.
    [Theory]
    [InlineData(0), InlineData(22), InlineData(23), InlineData(24), InlineData(26)]
    public void No_other_enemy_is_visible_before_a_raid_champion(int late)
    {
        Settle();
        Kill();
        Headless.Run(late);
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        // The old enemy may still be visible in these three frames, which are not checked.
        Headless.Run(3);
        for (var frame = 0; frame < 2.5 * 45; frame++)
        {
            Headless.Run();
            Assert.False(Look(0) is { Enabled: true, Alpha: > 0 }, $"{frame} frames later");
        }
    }

    [Fact]
    public void A_raid_champion_that_was_not_beaten_is_gone_when_the_stage_returns()
    {
        Settle();
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        Settle(6);
        Assert.True(Look(0).Enabled);
        var hasReturned = false;
        TestEvents.Listen((E.UpdateStageStatus e) => hasReturned |= e.IsFinish);
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.EndRaid));
        for (var frame = 0; frame < 3 * 45 && !hasReturned; frame++) Headless.Run();
        Headless.Run();
        // Comparing both values shows whether the event was missing or the champion was still
        // visible.
        Assert.Equal((true, false), (hasReturned, Look(0).Enabled));
        Settle();
        Assert.True(Look(0).Enabled);
    }
}
