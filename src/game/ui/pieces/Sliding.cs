using static Engine.Motion;

/// The animation of buttons that slide off the screen and back.
public static class Sliding
{
    public const string Flag = "IsView";

    /// view and hide are the names of the two states in which the element moves. The element begins at its place.
    public static Controller CreateController(Element what, float distance, string view, string hide) => new(
        State("Here", Shown(what, true), Right(what, 0)).Unless(Flag, hide),
        State(hide, Right(what, (0, 0), (.25f, distance, Curve.In))).Then("Away"),
        State("Away", Shown(what, false)).When(Flag, view),
        State(view, Shown(what, true), Right(what, (0, distance), (.3f, 0, Curve.Out))).Then("Here"))
    {
        Flags = [Flag],
    };
}
