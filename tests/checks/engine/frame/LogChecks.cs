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
    public void Who_fails_without_a_name_is_logged_as_well()
    {
        Headless.Begin();
        var broken = Headless.Make(new Broken());
        Headless.Run(2);
        Assert.Equal(2, broken.Frames);
        Assert.All(Headless.Errors, error => Assert.Contains(nameof(Broken), error));
    }
}
