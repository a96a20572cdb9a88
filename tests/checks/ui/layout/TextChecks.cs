using Engine.Native;
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;

namespace Checks.Screens;

/// Without a window Latin letters are 0.55 wide at size 1, and Korean, Japanese and Chinese ones 1.
public sealed class TextChecks
{
    static readonly TextStyle Style = new(new(), 20);

    public TextChecks()
    {
        Headless.Begin();
        // Another test may have set a language with another format for numbers.
        Text.LanguageChanged();
    }

    [Theory]
    [InlineData("Tap the big frog!", "Tap |the |big |frog!")]
    [InlineData("바람의 요정 리리", "바람의 |요정 |리리")]
    [InlineData("「魔石」を10個、もらう。", "「魔石」を|10個、|もらう。")]
    [InlineData("チャージー", "チャージー")]
    [InlineData("今日もお茶を飲む", "今日もお茶を|飲む")]
    [InlineData("獲得3顆寶石（稀有）！", "獲|得|3|顆|寶|石|（稀|有）！")]
    [InlineData("紅寶石 ×3、綠寶石", "紅|寶|石 ×3、|綠|寶|石")]
    [InlineData("Prêt ? 50 % de plus !", "Prêt ? |50 % |de |plus !")]
    [InlineData("¿Otra vez?  Sí", "¿Otra |vez?  |Sí")]
    [InlineData("/home/ada 5/10", "/|home/|ada |5/10")]
    [InlineData(@"C:\Users\ada", @"C:\|Users\|ada")]
    public void Lines_break_where_the_language_allows_it(string text, string breaks)
    {
        var japanese = text.Any(letter => LineBreaks.Kana(letter));
        var broken = string.Concat(text.Select((letter, i) =>
            i > 0 && LineBreaks.CanBreak(text[i - 1], letter, japanese) ? $"|{letter}" : $"{letter}"));
        Assert.Equal(breaks, broken);
    }

    /// Latin letters are 11 wide, others 20. widest is the width of the longest line.
    [Theory]
    [InlineData("aa aa aa aa", 1000, 1, 121)]
    [InlineData("aa aa aa aa", 100, 2, 55)]
    [InlineData("aaaa aaaa a", 100, 2, 66)]
    [InlineData("aa\naaaa\n", 1000, 3, 44)]
    [InlineData("unbreakable", 60, 1, 121)]
    [InlineData("가가 가가 가가", 100, 2, 91)]
    [InlineData("石，大石頭。好", 100, 2, 100)]
    [InlineData("", 100, 1, 0)]
    // Lines preferably end after a sentence, a phrase or a longer word, unless their lengths would differ too much.
    [InlineData("aaaa. a aaaaaaa", 110, 2, 99)]
    [InlineData("“aa.” a aaaaaaa", 110, 2, 99)]
    [InlineData("aaaa, a aaaaaaa", 110, 2, 99)]
    [InlineData("aaaa: a aaaaaaa", 110, 2, 99)]
    [InlineData("aaaa: 1 aaaaaaa", 110, 2, 77)]
    [InlineData("aaaaa a aaaaaaa", 110, 2, 99)]
    [InlineData("a. aaaaa aaaaa", 130, 2, 88)]
    [InlineData("あああ。この石あああああ", 180, 2, 160)]
    public void Lines_of_a_paragraph_have_similar_lengths(string text, float room, int lines, float widest)
    {
        var words = new TextLayout();
        words.Set(text, Style, room);
        Assert.Equal((lines, widest), (words.LineCount, words.Size.X));
        Assert.Equal(lines * 25, words.Size.Y);
    }

    /// Each letter is followed by the colour and the size that tags have given it.
    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", false, "a bFF0000 c")]
    [InlineData("<color=#FF000080>a<size=30>b</size></color>", false, "aFF000080 bFF000080/30")]
    [InlineData("<size=\"30\">a<size=12.5>b</size>c</size>d", false, "a/30 b/12.5 c/30 d")]
    [InlineData("a</color>b", false, "a b")]
    [InlineData("<color=#FF0000>a", false, "aFF0000")]
    [InlineData("<b>", false, "< b >")]
    [InlineData("1<2", false, "1 < 2")]
    [InlineData("<size=x>", false, "< s i z e = x >")]
    [InlineData("<size=9>", true, "< s i z e = 9 >")]
    public void Tags_set_the_colour_and_size_of_letters(string text, bool plain, string letters)
    {
        List<Markup.Letter> read = [];
        Markup.Read(text, plain, read);
        Assert.Equal(letters, string.Join(' ', read.Select(l => $"{(char)l.Rune}{Hex(l.Colour)}{(l.Size is { } size ? $"/{size}" : "")}")));

        static string Hex(Colour? colour) =>
            colour is { } c ? $"{c.Red:X2}{c.Green:X2}{c.Blue:X2}{(c.Alpha < 255 ? $"{c.Alpha:X2}" : "")}" : "";
    }

    /// Ten letters, 110 wide, in a row with a box that does not shrink.
    [Theory]
    [InlineData(200, 1, 110)]
    [InlineData(150, 1, 110)]
    [InlineData(128, .8, 88)]
    [InlineData(40, 0, 0)]
    public void A_label_shrinks_in_a_row_that_is_too_full(float room, float fit, float width)
    {
        var label = new Label(Text.Verbatim("aaaaaaaaaa"), Style);
        Widgets.Samples.Screen((Row([label, new Layers { Width = 30, Height = 20 }]).Wide(room), 0, 0));
        Headless.Run();
        Assert.Equal(width, label.Size.X, .01f);
        Assert.Equal(fit, label.FittingScale, .01f);
    }

    /// Twenty words with a width of 44 and spaces of 11, in a place 220 wide. A line is 25 high.
    [Theory]
    [InlineData(125, 1)]
    [InlineData(100, .8)]
    [InlineData(62, .6)]
    public void A_paragraph_shrinks_to_fit_its_height(float height, double minScale)
    {
        var words = string.Join(' ', Enumerable.Repeat("word", 20));
        var paragraph = new Paragraph(Text.Verbatim(words), Style) { Width = 220, MinScale = .6f };
        Widgets.Samples.Screen((paragraph, 0, 0));
        Assert.Equal(125, paragraph.Size.Y);
        paragraph.Height = height;
        Headless.Run();
        Assert.InRange(paragraph.FittingScale, minScale, 1);
        paragraph.Height = null;
        Assert.Equal(125, paragraph.Size.Y);
    }

    /// No word may move to another line while a text is being typed.
    [Fact]
    public void Letters_that_are_not_visible_yet_keep_their_place()
    {
        using var screen = DesktopWindow.Open("checks", offscreen: true);
        Loop.Start(screen);
        var typed = new Paragraph(Text.Verbatim("<color=#FF0000>Ten</color> letters and some more"), Styles.Body) { Width = 150 };
        Widgets.Samples.Screen((typed, 0, 0));
        Assert.Equal(25, typed.LetterCount);
        var all = Drawn();
        Assert.Equal(21, all.Length);
        foreach (var seen in (int[])[0, 3, 7, 25, 30])
        {
            typed.VisibleLetters = seen;
            // The first space counts as a letter, but is not drawn.
            Assert.Equal(all[..Math.Min(21, seen > 3 ? seen - 1 : seen)], Drawn()[..]);
        }
        Loop.Start(Platform.None);

        static float[] Drawn()
        {
            Headless.Run();
            return [.. Enumerable.Range(0, View.Quads.Count)
                .Select(i => View.Quads.Vertices[4 * i].X + 1000 * View.Quads.Vertices[4 * i].Y)];
        }
    }

    sealed class Table : TextTable
    {
        internal string Row = "";
        public override string Read(int row) => Row;
    }

    [Fact]
    public void Labels_are_updated_when_the_language_changes()
    {
        var table = new Table { Row = "aa {0}" };
        var label = new Label(Text.Of(table, 0, Text.Of(table, 0, 5)), Style);
        Widgets.Samples.Screen((label, 0, 0));
        Assert.Equal(7 * 11, label.Size.X);
        // A translation that needs more values than there are is shown unformatted, and reported as an error.
        table.Row = "{0}{1}";
        Text.LanguageChanged();
        Assert.Equal(6 * 11, label.Size.X);
        Assert.Contains("{0}{1}", Headless.Errors[0]);
        table.Row = "{0}a";
        Text.LanguageChanged();
        Assert.Equal(3 * 11, label.Size.X);
        label.Text = Text.Verbatim("{0} / {1}").With(Text.Of(table, 0, 7), 10);
        Assert.Equal("7a / 10", $"{label.Text}");
        table.Row = "{0}bb";
        Assert.Equal("7bb / 10", $"{label.Text}");
    }

    /// Languages with a decimal comma have a space between the thousands.
    [Fact]
    public void Numbers_have_the_format_of_the_language()
    {
        string Format() => $"{Text.Number(1_234_567)} {Text.Verbatim("{0:n0} {1:0.#}").With(1000, 2.5)}";
        Assert.Equal("1,234,567 1,000 2.5", Format());
        Text.LanguageChanged(decimalComma: true);
        Assert.Equal("1 234 567 1 000 2,5", Format().Replace('\u00A0', ' '));
        Text.LanguageChanged();
    }

    [Fact]
    public void An_unchanged_number_allocates_no_memory()
    {
        var label = new Label(default, Style);
        Widgets.Samples.Screen((label, 0, 0));
        Assert.Equal(0, Widgets.Samples.GetAllocatedBytes(_ => label.Text = Text.Number(12_345_678_901)));
        Assert.Equal(("12,345,678,901", 14 * 11), ($"{label.Text}", label.Size.X));
        label.Text = Text.Number(-7);
        Assert.Equal(2 * 11, label.Size.X);
    }
}
