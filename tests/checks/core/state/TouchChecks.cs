/*
 * Checks how Api.Touch turns mouse input and raw positions into begin, move and end events. The
 * constructor registers handlers that write each event as a line of text, and the tests compare
 * the whole list, so order counts too.
 */
using System.Numerics;
using T;
using Xunit;

namespace Checks;

public class TouchChecks
{
    readonly List<string> _log = [];
    readonly Api.Touch _touch;

    public TouchChecks()
    {
        EventBus.Begin();
        _touch = Headless.Make(new Api.Touch());
        new GameObjectEvents(_touch, 0)
            .Registe((E.BeginTouch e) => _log.Add($"begin {e.Identity % 100} {e.scTouch.X}"))
            .Registe((E.Touching e) => _log.Add($"move {e.Identity % 100} {e.scTouch.X} by {e.ScDelta.X}"))
            .Registe((E.EndTouch e) => _log.Add($"end {e.Identity % 100} {e.scTouch.X}"))
            .EndRegiste();
        // Drops whatever was logged during the first frames, so that the lists start with the
        // test's own input.
        Headless.Run(2);
        _log.Clear();
    }

    [Fact]
    public void The_mouse_acts_as_a_finger()
    {
        Input.Press(new Vector2(100, 50));
        Headless.Run();
        Input.Move(new(110, 50));
        Headless.Run();
        Input.Release(new(110, 50));
        Headless.Run(3);
        Assert.Equal(["begin 0 100", "move 0 110 by 10", "end 0 110"], _log);
    }

    /// Each position belongs to the nearest finger that is down. A finger gets only one in a frame.
    [Fact]
    public void Positions_are_assigned_to_the_nearest_finger()
    {
        void Frame(params (Action<Vector2> Method, float X)[] inputs)
        {
            _touch.FirstUpdate();
            foreach (var (method, x) in inputs) method(new(x, 0));
            _touch.FinalUpdate();
        }

        // Frame calls both updates itself. The position 3 comes before any finger is down and
        // leaves no line. Then 290 is nearest to 300 and 120 to 100. In the last frame only the
        // first finger gets a position, so the second ends too, at 0.
        _touch.Enabled = false;
        Frame((_touch.Touching, 3), (_touch.BeginTouch, 100), (_touch.BeginTouch, 300));
        Frame((_touch.Touching, 290), (_touch.Touching, 120));
        // The second finger is lifted without a call of EndTouch.
        Frame((_touch.EndTouch, 130));
        Headless.Run(2);
        Assert.Equal(["begin 0 100", "begin 1 300", "move 1 290 by -10", "move 0 120 by 20", "end 0 130", "end 1 0"], _log);
    }
}
