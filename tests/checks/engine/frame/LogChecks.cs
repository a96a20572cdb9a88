/*
 * Checks that a behaviour which throws in its frame method neither stops the engine nor floods the
 * log. Broken is run through Headless, whose Begin empties the Errors list that the tests read
 * afterwards.
 */
using Xunit;

namespace Checks;

public class LogChecks
{
    sealed class Broken : Behaviour
    {
        internal int Frames;

        protected override void OnFrame()
        {
            Frames++;
            throw new InvalidOperationException();
        }

        public override string ToString() => throw new InvalidOperationException();
    }

    [Fact]
    public void An_exception_in_every_frame_is_logged_once_and_then_counted()
    {
        Headless.Begin();
        Headless.Make(new Broken());
        // Of these 1234 exceptions only four reach the log, the last at the 1000th; the rest are
        // just counted.
        Headless.Run(1234);
        Assert.Equal(4, Headless.Errors.Count);
        Assert.EndsWith("1000 times so far", Headless.Errors[^1]);
        // After a restart it is logged again.
        Headless.Begin();
        Headless.Make(new Broken());
        Headless.Run();
        Assert.Single(Headless.Errors);
    }

    [Fact]
    public void An_exception_is_logged_even_if_ToString_throws()
    {
        Headless.Begin();
        var broken = Headless.Make(new Broken());
        Headless.Run(2);
        Assert.Equal(2, broken.Frames);
        Assert.All(Headless.Errors, error => Assert.Contains(nameof(Broken), error));
    }
}
