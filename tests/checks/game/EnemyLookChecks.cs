using Xunit;

namespace Checks;

public class EnemyLookChecks : Battle
{
    /// The picture of the hit, and the one that stays while somebody falls.
    static SpriteRenderer Hit => Look(1);
    static SpriteRenderer Fallen => Look(2);

    static SpriteRenderer Look(int place) => Map.Enemy!.Object.Children[place].Get<SpriteRenderer>()!;

    /// More than three a second can harm somebody.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void However_fast_somebody_taps_there_are_three_flashes_a_second_at_most(bool critical)
    {
        Settle();
        var flashes = 0;
        var was = false;
        for (var frame = 0; frame < 4 * 45; frame++)
        {
            if (frame % 3 == 0)
                Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
                    0, E.EnemyDamageKind.Tap, default, critical, E.EnemyDamagedEvent.Type.Response));
            Headless.Run();
            if (Hit.Light is not null && !was) flashes++;
            was = Hit.Light is not null;
        }
        Assert.InRange(flashes, 8, 12);
    }

    [Fact]
    public void Who_falls_is_pressed_flat_while_the_next_one_comes()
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
        Assert.InRange(seen, 4, 12);
        Assert.True(flattest < .3f);
        Assert.False(Map.Enemy!.IsDead);
    }

    /// Somebody of the road may have been on his way: half a second after a victory the next one comes.
    [Theory]
    [InlineData(0), InlineData(22), InlineData(23), InlineData(24), InlineData(26)]
    public void Nobody_is_seen_in_the_land_of_a_champion_before_he_comes(int late)
    {
        Settle();
        Kill();
        Headless.Run(late);
        Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        Headless.Run(3);
        for (var frame = 0; frame < 2.5 * 45; frame++)
        {
            Headless.Run();
            Assert.False(Look(0) is { Enabled: true, Alpha: > 0 }, $"{frame} frames later");
        }
    }
}
