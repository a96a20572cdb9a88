using Engine;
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
    public void Who_fails_in_every_frame_is_logged_once_and_then_counted()
    {
        Headless.Begin();
        Headless.Make(new Broken());
        Headless.Run(1234);
        Assert.Equal(4, Headless.Errors.Count);
        Assert.EndsWith("1000 times by now", Headless.Errors[^1]);
        // Another run tells it again.
        Headless.Begin();
        Headless.Make(new Broken());
        Headless.Run();
        Assert.Single(Headless.Errors);
    }

    [Fact]
    public void Who_fails_without_a_name_is_logged_as_well()
    {
        Headless.Begin();
        var broken = Headless.Make(new Broken());
        Headless.Run(2);
        Assert.Equal(2, broken.Frames);
        Assert.All(Headless.Errors, error => Assert.Contains(nameof(Broken), error));
    }
}
