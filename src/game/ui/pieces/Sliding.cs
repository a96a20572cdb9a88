using static Engine.Motion;

/// Buttons that the player slides out of the picture and back.
public static class Sliding
{
    public const string Flag = "IsView";

    /// The states in which it moves bear the names that the owner gives them. It begins in its place.
    public static Controller Aside(Element what, float distance, string view, string hide) => new(
        State("Here", Shown(what, true), Right(what, 0)).Unless(Flag, hide),
        State(hide, Right(what, (0, 0), (.25f, distance, Curve.In))).Then("Away"),
        State("Away", Shown(what, false)).When(Flag, view),
        State(view, Shown(what, true), Right(what, (0, distance), (.3f, 0, Curve.Out))).Then("Here")) { Flags = [Flag] };
}
