using static Engine.Motion;

namespace Gallery;

/// Short versions of the animations in battles and windows.
public static class AnimatorSamples
{
    public static Controller ResultBanner(Element clear, Element timeOut) => new(
        State("Rest", Shown(clear, false), Shown(timeOut, false)).When("Complete", "Complete").When("TimeOut", "TimeOut"),
        State("Complete", Shown(clear, true), Scale(clear, (0, 0), (.3f, 1, Curve.Overshoot)), Alpha(clear, 1, (1, 1), (1.2f, 0)))
            .Then("Rest"),
        State("TimeOut", Shown(timeOut, true), Up(timeOut, (0, 600), (.5f, 0, Curve.Bounce), (1.2f, 0))).Then("Rest"));

    /// The band disappears at the end of its movement, even if the parameter has been reset before.
    public static Controller CutIn(Element band, Element unit, string parameter = "Active") => new(
        State("Rest", Shown(band, false)).When(parameter, "CutIn"),
        State("CutIn", Shown(band, true), Right(unit, (0, -700), (.25f, 0, Curve.Out), (1, 20, Curve.Linear), (1.2f, 700, Curve.In)))
            .Then("Rest"));

    /// The parameter "Exception" stops the warning. It has no effect if the warning has already ended.
    public static Controller Warning(Element banner, Element boss) => new(
        State("Rest", Shown(banner, false), Shown(boss, false)).When("Exception", "Rest").When("Active", "Warning"),
        State("Warning", Shown(banner, true), Alpha(banner, (0, 0), (.2f, 1), (.5f, .4f), (.8f, 1), (1, 0)))
            .When("Exception", "Rest")
            .Then("BossCutIn", when: "GuardianBoss")
            .Then("Rest"),
        State("BossCutIn", Shown(boss, true), Scale(boss, (0, 3), (.2f, 1), (1, 1))).When("Exception", "Rest").Then("Rest"));

    public static Controller StageDoor(Element door) => new(
        State("DoorOpenWait", Up(door, 1120)).Unless("IsOpenDoor", "Closing"),
        State("Closing", Up(door, (0, 1120), (.5f, 0, Curve.Bounce))).Then("DoorCloseWait"),
        State("DoorCloseWait", Up(door, 0)).When("IsOpenDoor", "Opening"),
        State("Opening", Up(door, (0, 0), (.5f, 1120, Curve.In))).Then("DoorOpenWait"))
    {
        Flags = ["IsOpenDoor"],
    };

    /// For the skill buttons and the menu buttons. Their states have different names.
    public static Controller SlidingPanel(Element panel, string view, string hide) => new(
        State("Here", Right(panel, 0)).Unless("IsView", hide),
        State(hide, Right(panel, (0, 0), (.3f, 300, Curve.In))).Then("Away"),
        State("Away", Right(panel, 300)).When("IsView", view),
        State(view, Right(panel, (0, 300), (.3f, 0, Curve.Out))).Then("Here"))
    {
        Flags = ["IsView"],
    };

    public static Controller BoxWindow(Element light) => new(
        State("Closed", Alpha(light, 0)).When("OpenBox", "OpenBox"),
        State("OpenBox", Alpha(light, (0, 0), (.6f, 1))).Then("Open"),
        State("Open"));

    public static Controller Box(Element box) => new(
        State("MoveBox", Turn(box, (0, 0), (.1f, 4), (.3f, -4), (.4f, 0), (1, 0))).Loop().When("Change", "Still"),
        State("Still", Turn(box, 0)).When("Change", "MoveBox"));

    public static Controller Walker(Image figure, Picture left, Picture right) => new(
        State("Stand", Pictures(figure, left)).When("Move", "Walk"),
        State("Walk", Pictures(figure, (0, left), (.2f, right), (.4f, left))).Loop().Unless("Move", "Stand"));
}
