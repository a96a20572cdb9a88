/*
 * Checks the inspector in two ways: what it says about the elements at a point, with source line,
 * field name and text, and which layout problems it reports. Slot and Board form a small screen
 * whose fields give it names to find. The second check builds each screen of the table, runs a
 * frame and compares the problems found with the expected text.
 */
using System.Text.RegularExpressions;
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;
using static Wandlight.Layout.Parts;

namespace Checks.Screens;

public sealed class InspectorChecks
{
    public InspectorChecks() => Headless.Begin();

    sealed class Slot : Behaviour
    {
        Label _number;

        protected override Element Layout() => Card([_number = Label(Text.Verbatim("7"))]);
    }

    sealed class Board : Behaviour
    {
        Slot[] _slots;
        Button _done;

        protected override Element Layout() =>
            Column([Grid(2, [.. _slots = Each<Slot>(2)]), _done = Button(Text.Verbatim("Done"), static () => { })]).OnCanvas();
    }

    [Fact]
    public void Inspector_finds_the_lines_and_fields_of_the_elements_at_a_point()
    {
        Scenes.Active.Add(new Board().Object);
        Headless.Run();
        // Middle counts y from the bottom in layout units, while Inspector.At takes scaled
        // coordinates with y from the top, hence the factor and the flip below.
        var second = Scenes.GetAll<Slot>().Last().Get<Element>()!.Middle;
        // The line numbers are not compared, because they change with this file.
        var names = Inspector.At(second.X * Screen.Scale, (Screen.Height - second.Y) * Screen.Scale)
            .Select(line => line.Split(' ', 2)).ToArray();
        Assert.All(names, name => Assert.Matches(@"^InspectorChecks\.cs:\d+$", name[0]));
        // Innermost first: the label, the card of the slot, the grid, the column. An element held
        // by a field carries the field's name, even when the field is an array such as _slots.
        Assert.Equal(["Label _number \"7\"", "Stack _slots", "Grid", "Stack"], names.Select(name => name[1]));
    }

    /// <summary>
    /// A box has a fixed size and no content; the messages call it Layers, after its type.
    /// </summary>
    static Element Box(float width, float height) => new Layers { Width = width, Height = height };

    /// <summary>
    /// The third value is the expected report, empty when nothing is to be reported. Boxes of 60
    /// and 70 in a column of 100 give 130 - 100 = 30 too much. The word shrinks to 50 % at a width
    /// of 63.5, so it needs about 127; at 115 it shrinks to about 91 %, which goes unreported.
    /// </summary>
    public static readonly TheoryData<string, Func<Element>, string> Screens = new()
    {
        { "everything fits", () => Card([Label(Text.Verbatim("a")), Box(100, 100)]), "" },
        { "a word is a little too long", () => Row([Label(Text.Verbatim("aaaaaaaaaa")).Wide(115)]), "" },
        { "a word is much too long", () => Row([Label(Text.Verbatim("aaaaaaaaaa")).Wide(63.5f)]),
            "Label \"aaaaaaaaaa\" shrinks to 50 %" },
        { "a column is too full", () => Column(0, [Box(10, 60), Box(10, 70)]).Tall(100), "Layers sticks out of Stack by 30" },
        { "a card is too full", () => Card([Box(10, 100)]).Tall(100), "Layers sticks out of Stack by 26" },
        { "a row is too full", () => Row(0, [Box(60, 10), Box(70, 10)]).Wide(100), "Layers sticks out of Row by 30" },
        { "a badge crosses the edge", () => Layers([Box(40, 40), Box(20, 20).At(Spot.TopRight, 9, -9)]).Square(40), "" },
        { "a picture has no size", () => Layers([Image(Sign.Cross).At(Spot.Centre), Image(Sign.Gear)]).Square(40), "Image has no size" },
        { "a picture is not set yet", () => Image().Square(40), "" },
        { "a transparent picture covers a button",
            () => Layers([Button(static () => { }, [Image()]), new Image(Sign.Gear) { Tint = Colour.Clear }]).Square(40),
            "Button lies below Image, which is unseen and takes its touches" },
        { "a transparent picture covers a button and lets touches through",
            () => Layers([Button(static () => { }, [Image()]), new Image(Sign.Gear) { Tint = Colour.Clear }.Untouchable()]).Square(40),
            "" },
        { "a value of a text is missing", () => Small(Text.Verbatim("{0} of {1}").With("{1}", 5)), "Label \"{1} of 5\" lacks a value" },
        { "a list is longer than its place", () => Scroll([Box(50, 900), Box(50, 900)]).Tall(100), "" },
        { "a window is higher than the screen",
            () => Wandlight.Layout.Parts.Window(Heading(), static () => { }, [Box(100, 1200)]).OnCanvas(),
            "Stack sticks out of the screen by 97" },
    };

    [Theory, MemberData(nameof(Screens))]
    public void Inspector_reports_elements_that_do_not_fit(string what, Func<Element> build, string problem)
    {
        var screen = build();
        // A screen with its own canvas goes straight into the scene; any other is placed on a
        // sample screen first.
        if (screen.Get<Canvas>() is null) Widgets.Samples.Screen((screen, 0, 50));
        else Scenes.Active.Add(screen.Object);
        Headless.Run();
        // Cuts the file name and number from each report so that the problem text alone is
        // compared.
        var found = string.Join('\n', Inspector.Problems().Select(line => Regex.Replace(line, @"\S+:\d+ ", "")));
        // Assert.True takes a message, so a failure names the case and shows the whole report.
        Assert.True(problem == found, $"{what}: {found}");
    }
}
