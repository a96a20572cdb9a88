/*
 * Checks where the layout engine puts boxes and how large they become, on a screen without a
 * window. Two tables of cases drive the larger tests: Trees pairs a builder with the expected
 * places as text, Changes pairs an edit with the size that a row must have afterwards. The other
 * tests cover touches, clipping, hidden elements, new parents and failures. Headless.Begin comes
 * first, then a tree is shown, Headless.Run lays it out and draws it, and the results are read.
 * Where Size or a position is read without a Run before it, the test demands that the value is
 * worked out on demand.
 */
using System.Numerics;
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;

namespace Checks.Screens;

/// The places of boxes in layouts. Each box has a letter as its name, and its place is written as left,top widthxheight.
public sealed class LayoutChecks
{
    /// <summary>
    /// The box that the trees of the first table must fill. Many expected numbers follow from it: a
    /// 20 high element centred in a row has its top at (200 - 20) / 2 = 90.
    /// </summary>
    const float Width = 300, Height = 200;

    /// <summary>
    /// xUnit creates the class anew for each test case, so each one begins with this call.
    /// </summary>
    public LayoutChecks() => Headless.Begin();

    /// Without a width, the box takes the width that it gets.
    static Element Box(char name, float? width, float height) => new Layers { Width = width, Height = height }.Named($"{name}");
    /// <summary>
    /// Each read builds a new element, as for B, C and D. A test that needs the same box again must
    /// keep it in a variable.
    /// </summary>
    static Element A => Box('a', 60, 20);
    static Element B => Box('b', 80, 40);
    static Element C => Box('c', 40, 20);
    static Element D => Box('d', 50, 20);
    static Element Flexible(char name) => Box(name, null, 20);

    /// <summary>
    /// The padding leaves 300 - 2 * 10 = 280 for the content. Two grid columns with a gap of 10 are
    /// then 135 wide, and a single box in the last line starts at 10 + (280 - 135) / 2 = 82.5.
    /// </summary>
    static Element Centred(Element inside) => Panel(Frame.None with { Align = .5f, Pad = new(10, 5) }, [inside]);

    static Element Hide(Element element)
    {
        element.Shown = false;
        return element;
    }

    /// <summary>
    /// Gives the price a number first and a word after it, and the word must win. Only n is
    /// expected, without i: ten letters are 110 wide, so it starts at (300 - 110) / 2 = 95.
    /// </summary>
    static Element WordWithoutPicture()
    {
        var price = Wandlight.Layout.Parts.Price(Icon().Named("i"), Small().Named("n"));
        price.Text = Text.Number(50);
        price.Word = Text.Verbatim("1234567890");
        return price;
    }

    /// <summary>
    /// The trees are functions, so that they are built inside the test, after Headless.Begin, and
    /// not when xUnit reads the table. Gaps are 10 unless a 0 is passed. Growing elements share
    /// what is left by weight: 300 - 60 = 240 becomes 80 and 160 for weights 1 and 2. Table columns
    /// are as wide as their widest cell: 80 and 50 leave 300 - 80 - 50 - 2 * 10 = 150 for the
    /// growing one. Offsets of a spot count to the right and down: -5, 2 at the bottom right puts a
    /// at 300 - 60 - 5 = 235 and 200 - 20 + 2 = 182.
    /// </summary>
    public static readonly TheoryData<string, Func<Element>, string> Trees = new()
    {
        { "a row starts at the left and centres its elements vertically", () => Row([A, B]), "a 0,90 60x20, b 70,80 80x40" },
        { "growing elements share the remaining width", () => Row(0, [A, Flexible('x').Grow(), Flexible('y').Grow(2)]),
            "a 0,90 60x20, x 60,90 80x20, y 140,90 160x20" },
        { "a space pushes elements apart", () => Row([A, Space(), C]), "a 0,90 60x20, c 260,90 40x20" },
        { "a slider with a width does not fill the row", () => Row(0, [A, Slider(static () => { }).Named("s").Wide(50), C]),
            "a 0,90 60x20, s 60,74 50x52, c 110,90 40x20" },
        { "a list takes the remaining height", () => Column(0, [A, Scroll([B]).Named("l")]),
            "a 0,0 60x20, l 0,20 300x180, b 0,20 80x40" },
        { "a list with a height keeps it", () => Column(0, [A, Scroll([B]).Named("l").Tall(60), C]),
            "a 0,50 60x20, l 0,70 300x60, b 0,70 80x40, c 0,130 40x20" },
        { "a horizontal list is as high as its content", () => Column(0, [A, Strip([B]).Named("l")]),
            "a 0,70 60x20, l 0,90 300x40, b 0,90 80x40" },
        { "a column is centred vertically", () => Column([A, B]), "a 0,65 60x20, b 0,95 80x40" },
        { "a growing element takes the remaining height of a column", () => Column(0, [A, Flexible('x').Grow(), B]),
            "a 0,0 60x20, x 0,20 300x140, b 0,160 80x40" },
        { "nested brackets are rows and columns in turn", () => Column(0, [[A, [C, D]], B]),
            "a 0,70 60x20, c 70,55 40x20, d 70,85 50x20, b 0,105 80x40" },
        { "cells of a table fill their column", () => Table([[A, Flexible('x').Grow(), C], [B, Flexible('y'), D]]),
            "a 0,0 80x20, x 90,0 150x20, c 250,0 50x20, b 0,20 80x40, y 90,30 150x20, d 250,30 50x20" },
        { "the last line of a grid is aligned to the left", () => Grid(2, [Flexible('x'), Flexible('y'), Flexible('z')]),
            "x 0,0 145x20, y 155,0 145x20, z 0,30 145x20" },
        { "the last line of a grid is centred in a centred panel", () => Centred(Grid(2, [Flexible('x'), Flexible('y'), Flexible('z')])),
            "x 10,75 135x20, y 155,75 135x20, z 82.5,105 135x20" },
        { "layers fill their box, except those with a place", () => Layers([Flexible('x'), A.At(Spot.BottomRight, -5, 2)]),
            "x 0,0 300x200, a 235,182 60x20" },
        { "a slot places its elements like layers",
            () => Wandlight.Layout.Parts.Slot(static () => { }, [Flexible('x'), A.At(Spot.BottomRight, -5, 2)]),
            "x 0,0 300x200, a 235,182 60x20" },
        { "a price has a picture and a number",
            () => Wandlight.Layout.Parts.Price(Icon().Named("i"), Small(Text.Verbatim("1234567890")).Named("n")),
            "i 78,86.5 27x27, n 112,87.5 110x25" },
        { "a word instead of a price has no picture", WordWithoutPicture, "n 95,87.5 110x25" },
        { "an element with a place takes no room in a row", () => Row([A, B.At(Spot.TopRight), C]),
            "a 0,90 60x20, b 220,0 80x40, c 70,90 40x20" },
        { "an element with a place takes no room in a grid", () => Grid(2, [Flexible('x'), B.At(Spot.BottomRight), Flexible('z')]),
            "x 0,0 145x20, b 220,160 80x40, z 155,0 145x20" },
        { "an element with a place takes no room in a table", () => Table([A.At(Spot.BottomRight), [B, C.At(Spot.Right), D]]),
            "a 240,180 60x20, b 0,0 80x40, c 260,10 40x20, d 90,10 50x20" },
        { "a hidden element takes no room in a row", () => Row([A, Hide(B), C]), "a 0,90 60x20, c 70,90 40x20" },
        { "a hidden element with KeepsRoom keeps its room", () => Row([A, Hide(B.KeepsRoom()), C]), "a 0,90 60x20, c 160,90 40x20" },
        { "a hidden element takes no room in a grid", () => Grid(2, [Flexible('x'), Hide(Flexible('y')), Flexible('z')]),
            "x 0,0 145x20, z 155,0 145x20" },
        { "a hidden line takes no room in a table", () => Table([[A, C], Hide(new Row().Named("-")), [B, D]]),
            "a 0,0 80x20, c 90,0 50x20, b 0,20 80x40, d 90,30 50x20" },
    };

    [Theory, MemberData(nameof(Trees))]
    public void Layouts_place_their_elements(string rule, Func<Element> build, string places)
    {
        var tree = build();
        tree.Width = Width;
        tree.Height = Height;
        Widgets.Samples.Screen((tree, 0, 0));
        Headless.Run();
        // Both texts stand below each other in the message, so that a wrong number is easy to
        // spot.
        Assert.True(places == Places(tree), $"{rule}\n{places}\n{Places(tree)}");
    }

    /// <summary>
    /// The space pushes the button to the right end, which leaves the middle of the row free to be
    /// tapped.
    /// </summary>
    [Fact]
    public void A_row_can_be_pressed_and_so_can_the_buttons_in_it()
    {
        List<string> pressed = [];
        Button buy;
        var row = Wandlight.Layout.Parts.RowCard(() => pressed.Add("row"), [[
            Space(),
            buy = Button(Text.Verbatim("Buy"), () => pressed.Add("buy")),
        ]]).Wide(Width);
        Widgets.Samples.Screen((row, 0, 0));
        Headless.Run();
        // This tap must reach only the button. If it went on to the row as well, the list would
        // have an additional "row".
        Headless.Tap(buy.Middle);
        Headless.Tap(row.Middle);
        Assert.Equal(["buy", "row"], pressed);
        // The size is kept from before the press, because a pressed frame may sink in but must not
        // make the row larger or smaller.
        var before = row.Size;
        Input.Press(row.Middle);
        Headless.Run();
        Assert.True(row.Frame!.PressedDepth > 0 && row.Size == before);
    }

    static string Places(Element tree) => string.Join(", ", Boxes(tree).Select(static box =>
    {
        // Middle is measured from the bottom of the screen, the expected places from the top. On a
        // screen 1120 high, a box 20 high with its middle at 1020 has its top at 1120 - 1020 - 10
        // = 90.
        float left = box.Middle.X - box.Size.X / 2, top = Screen.Height - box.Middle.Y - box.Size.Y / 2;
        return $"{box.Object.Name} {left:0.#},{top:0.#} {box.Size.X:0.#}x{box.Size.Y:0.#}";
    }));

    /// <summary>
    /// Only shown elements named with a single letter are listed, so containers without such a name
    /// stay out of the text. Their order counts too, because the places are compared as one string.
    /// </summary>
    static IEnumerable<Element> Boxes(Element tree) =>
        tree.Object.GetAll<Element>(includeHidden: false).Where(e => e.Object.Name.Length == 1 && char.IsLetter(e.Object.Name[0]));

    /// <summary>
    /// Reads the size just to have it worked out between two steps of a change. A size remembered
    /// from that moment must not survive the next step.
    /// </summary>
    static Vector2 Measure(Element element) => element.Size;

    /// Changes to a row of a and b, and the size that the row must have right after them.
    public static readonly TheoryData<string, Action<Row, Element, Element>, float, float> Changes = new()
    {
        { "nothing", (_, _, _) => { }, 150, 40 },
        { "a becomes wider", (_, a, _) => a.Width = 100, 190, 40 },
        { "b becomes higher", (_, _, b) => b.Height = 70, 150, 70 },
        { "b is hidden", (_, _, b) => b.Shown = false, 60, 20 },
        { "b is hidden and shown again", (row, _, b) => { b.Shown = false; Measure(row); b.Shown = true; }, 150, 40 },
        { "b is hidden and keeps its room", (_, _, b) => { b.Shown = false; b.KeepsRoom = true; }, 150, 40 },
        { "b changes its size while it is hidden and keeps its room", (row, _, b) =>
        {
            // The hidden b still counts with its height of 40 when the row is measured, so its new
            // height must reach the row although b is not shown.
            b.KeepsRoom = true;
            b.Shown = false;
            Measure(row);
            b.Height = 70;
        }, 150, 70 },
        { "b changes its size while it is hidden", (row, _, b) =>
        {
            // Here the row is measured as 60x20, without b. The height changes while b takes no
            // room, and must count as soon as b is shown again.
            b.Shown = false;
            Measure(row);
            b.Height = 70;
            b.Shown = true;
        }, 150, 70 },
        { "b is destroyed", (_, _, b) => b.Object.DestroyNow(), 60, 20 },
        { "b moves to another parent", (_, _, b) => new Layers().Add(b), 60, 20 },
        { "b moves to another parent and back", (row, _, b) => { new Layers().Add(b); Measure(row); row.Add(b); }, 150, 40 },
        { "b gets a place", (_, _, b) => b.At(Spot.Centre), 60, 20 },
        { "a third element is added", (row, _, _) => row.Add(C), 200, 40 },
        { "a label is added and gets its text", (row, _, _) =>
        {
            // The label is measured while it is empty, then gets four letters of .55 times the
            // font size, rounded up. The 160 are 60 + 80 for the boxes and two gaps of 10.
            var label = Label();
            row.Add(label);
            Measure(row);
            label.Text = Text.Verbatim("four");
        }, 160 + MathF.Ceiling(4 * .55f * Styles.Body.Size), 40 },
        { "the letters of a label with a width become larger", (row, _, _) =>
        {
            // The fixed width of 50 stays, so the row is 60 + 10 + 80 + 10 + 50 = 210 wide. Only
            // the height grows: a line is 1.25 times the font size, and 64 gives 80.
            var label = Label(Text.Verbatim("four")).Wide(50);
            row.Add(label);
            Measure(row);
            label.Style = label.Style with { Size = 64 };
        }, 210, 80 },
        { "b is moved off the screen", (_, _, b) => b.Object.Position = new(1_000_000, 0, 0), 150, 40 },
        { "b is scaled to 0", (_, _, b) => b.Object.Scale = default, 150, 40 },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Size_is_correct_right_after_a_change(string what, Action<Row, Element, Element> change, float width, float height)
    {
        // Sizes must be right with and without a scene. Each round builds new elements, since a
        // change may destroy them or give them another parent.
        foreach (var isOutsideScene in new[] { false, true })
        {
            Element a = A, b = B;
            var row = Row([a, b]);
            // With a spot the row keeps its own size. Without one it would be stretched to fill
            // the layers.
            var place = Layers([row.At(Spot.TopLeft)]);
            if (!isOutsideScene) Headless.Show(place);
            // This also makes the row work out its size before the change, so that a value kept
            // too long would show up below.
            Assert.Equal(new Vector2(150, 40), row.Size);
            change((Row)row, a, b);
            Assert.True(new Vector2(width, height) == row.Size, $"{what}{(isOutsideScene ? ", outside the scene" : "")}: {row.Size}");
        }
        // A layout after the change must also succeed, for example when b has been destroyed.
        Headless.Run();
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void Elements_moved_away_or_scaled_to_0_keep_their_place_and_are_neither_drawn_nor_touched()
    {
        Element a = A, b = B;
        a.TakesTouches = b.TakesTouches = true;
        Widgets.Samples.Screen((Row([a, b]), 0, 0));
        Headless.Run();
        var middle = a.Middle;
        Assert.Equal(a, View.TouchedAt(middle));
        (Vector3, Vector3)[] unseen = [(new(1_000_000, 0, 0), Vector3.One), (default, default), (default, new(0, 1, 1))];
        // The cases are a position far outside the screen, a scale of 0 and a scale that is 0 only
        // in width.
        foreach (var (place, scale) in unseen)
        {
            a.Object.Position = place;
            a.Object.Scale = scale;
            Headless.Run();
            Assert.DoesNotContain(a, View.At(middle));
            // b must not move up to fill the gap: 60 + 10 + 80 / 2 = 110 from the left, and 1120 -
            // 40 / 2 = 1100 from the bottom.
            Assert.Equal(new(110, 1100), b.Middle);
            a.Object.Position = default;
            a.Object.Scale = Vector3.One;
            Headless.Run();
            Assert.Equal((middle, a), (a.Middle, View.TouchedAt(middle)));
        }
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void A_hidden_label_has_the_size_that_it_gets_when_it_is_shown()
    {
        var label = Hide(Label(Text.Verbatim("four")));
        Headless.Show(Row([A, label]));
        Headless.Run();
        // The first word leaves the text as it was. The second one changes it while the label is
        // hidden, so the old size would be wrong.
        foreach (var words in new[] { "four", "fourteen" })
        {
            ((Label)label).Text = Text.Verbatim(words);
            var expected = label.Size;
            label.Shown = true;
            // The comparison with 0 matters, because two empty sizes would be equal as well.
            Assert.Equal((expected, true), (label.Size, label.Size.X > 0));
            label.Shown = false;
        }
    }

    [Fact]
    public void An_image_can_contain_other_elements()
    {
        Element badge = A.At(Spot.TopRight, 5), all = Flexible('x');
        var picture = new Image { Width = 100, Height = 100 }.Holding(badge, all);
        Widgets.Samples.Screen((picture, 200, 0));
        Headless.Run();
        // The picture ends at 200 + 100 = 300, so the badge, 60 wide and moved by 5, has its
        // middle at 300 - 30 + 5 = 275. The box without a spot fills the picture, in spite of its
        // own height of 20.
        Assert.Equal((new(275, Screen.Height - 10), new(100, 100)), (badge.Middle, all.Size));
    }

    [Fact]
    public void A_mask_clips_drawing_and_touches()
    {
        var large = Box('x', 400, 400);
        var mask = Mask([large.At(Spot.TopLeft)]).Square(100);
        large.TakesTouches = true;
        Widgets.Samples.Screen((mask, 0, 0));
        Headless.Run();
        // Both points lie in the large box, but the mask ends at 100, between 90 and 110.
        Vector2 inside = new(90, Screen.Height - 90), outside = new(110, Screen.Height - 90);
        Assert.Equal((large, false), (View.TouchedAt(inside), View.At(outside).Contains(large)));
        mask.ClipsContent = false;
        Headless.Run();
        Assert.Equal(large, View.TouchedAt(outside));
    }

    [Fact]
    public void An_element_moved_while_its_window_has_scale_0_stays_in_its_place()
    {
        Element mark = A.At(Spot.Centre), window = Headless.Show(Layers([mark]));
        window.Object.Scale = default;
        // Under a parent with scale 0 no local position can give this world position, so the mark
        // must stay in the centre of the 630x1120 screen. The same assignment works below, once
        // the scale is back.
        mark.Object.WorldPosition = new(100, 100, 0);
        window.Object.Scale = Vector3.One;
        Assert.Equal(new(315, 560), mark.Middle);
        mark.Object.WorldPosition = new(100, 100, 0);
        Assert.Equal(new(100, 100), mark.Middle);
    }

    [Fact]
    public void SetParent_can_keep_the_position_on_another_canvas()
    {
        Element a = A, b = B;
        Widgets.Samples.Screen((Row([a, b]), 100, 300));
        var above = Headless.Show(new Layers(), order: 5);
        Headless.Run();
        var middle = b.Middle;
        b.Object.SetParent(above, keepWorld: true);
        Headless.Run();
        Assert.Equal(middle, b.Middle);
    }

    /// A lesson places the hand on a button before the hand is shown.
    [Fact]
    public void A_hidden_element_keeps_the_position_that_it_was_given()
    {
        // The mark itself, its parent and its grandparent are hidden in turn.
        foreach (var getHidden in new Func<Element, Element>[] { mark => mark, mark => mark.Parent!, mark => mark.Parent!.Parent! })
        {
            var mark = A.At(Spot.TopLeft, 10, 10);
            var screen = Layers([Layers([mark])]);
            getHidden(mark).Shown = false;
            Headless.Show(screen);
            Headless.Run();
            // Set while hidden, this must win over the spot, which would put the middle at 40,
            // 1100.
            mark.Object.WorldPosition = new(100, 200, 0);
            getHidden(mark).Shown = true;
            Headless.Run();
            Assert.Equal(new(100, 200), mark.Middle);
        }
    }

    [Fact]
    public void An_element_taken_out_of_a_layout_is_centred_on_its_new_parent()
    {
        Element a = A, b = B;
        Headless.Show(Row([a, b]));
        Headless.Run();
        var plain = SceneObject.Create("no element");
        plain.Position = new(100, 200, 0);
        // Without keepWorld, b goes to the position of its new parent. With it, a stays below
        // where the row had put it.
        b.Object.SetParent(plain);
        Headless.Run();
        Assert.Equal(new(100, 200), b.Middle);
        a.Object.SetParent(plain, keepWorld: true);
        Headless.Run();
        Assert.Equal(new(30, 560), a.Middle);
    }

    [Fact]
    public void The_position_of_a_new_element_is_known_at_once()
    {
        Element row = Row([A, B]), added = C, mark = D.At(Spot.Centre);
        Widgets.Samples.Screen((row, 100, 300));
        Headless.Show(Layers([mark]), order: 5);
        row.Add(added);
        // No Run comes between adding the element and this read, so the position must be worked
        // out on demand.
        mark.Object.WorldPosition = added.Object.WorldPosition;
        Headless.Run();
        Assert.Equal(new(100 + 60 + 10 + 80 + 10 + 20, Screen.Height - 320), added.Middle);
        Assert.Equal(added.Middle, mark.Middle);
    }

    sealed class FailingElement : Element
    {
        /// <summary>
        /// The setter invalidates the element, so that it is measured again after Fails has
        /// changed. The initial true is stored without the setter.
        /// </summary>
        internal bool Fails { get; set { field = value; Invalidate(); } } = true;

        protected override Vector2 MeasureContent(float room) => Fails ? throw new InvalidOperationException("broken") : new(70, 30);
    }

    [Fact]
    public void A_layout_continues_after_an_exception()
    {
        var failing = new FailingElement();
        var neighbour = A;
        Widgets.Samples.Screen((Row([failing, neighbour]), 0, 0));
        Headless.Run(3);
        // Three frames must report the failure once, not once per frame.
        Assert.Single(Headless.Errors);
        neighbour.Width = 90;
        Headless.Run(3);
        failing.Fails = false;
        // The neighbour's new width must have been taken over in spite of the failure, and the
        // failing element must recover without another Run.
        Assert.Equal((new(70, 30), new(90, 20)), (failing.Size, neighbour.Size));
    }
}
