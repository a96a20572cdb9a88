/*
 * Checks that JumpTo leaves no loss beyond the new value, both when a gauge falls from 1 to .5 and
 * when it rises from .2 to .9.
 */
using Xunit;

namespace Checks.Screens;

public class GaugeChecks
{
    [Theory]
    [InlineData(1, .5f)]
    [InlineData(.2f, .9f)]
    public void A_restarted_gauge_shows_no_loss(float old, float now)
    {
        Headless.Begin();
        var gauge = new Gauge(Widgets.Samples.Bar, Widgets.Samples.Style) { Value = old };
        gauge.JumpTo(now);
        Assert.True(gauge.Value == now && gauge.LossEnd <= now);
    }
}
