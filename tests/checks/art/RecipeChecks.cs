/*
 * Checks that Artist draws a picture for the names in PictureNames, and that the pictures are
 * distinct, complete and the same however they are made. Most tests call Artist.Draw directly and
 * compare pixels, or hashes of them from LookOf. The tests of prepared sprites and of the
 * placeholder also use the offscreen window. The constructor connects that window to the static
 * Loop, and Dispose disconnects it again.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine.Native;
using Wandlight.Layout;
using Wandlight.Recipes;
using Xunit;

namespace Checks.Art;

public sealed class RecipeChecks : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so each test has its own window.
    /// </summary>
    readonly DesktopWindow _window = DesktopWindow.Open("Recipes", offscreen: true);

    public RecipeChecks()
    {
        Headless.Begin();
        Loop.Start(_window);
    }

    public void Dispose()
    {
        // Loop is static and outlives the test, so it must let go of the window before that is
        // disposed.
        Loop.Start(Platform.None);
        _window.Dispose();
    }

    [Fact]
    public void Every_name_that_a_screen_can_request_has_a_picture() =>
        AssertDrawn(PictureNames.Interface().Concat(PictureNames.Lobby).Concat(PictureNames.Windows));

    /// Pictures with neighbouring numbers have the same recipe, so only some of them are drawn.
    [Fact]
    public void Units_and_lands_have_a_picture()
    {
        // Takes the names 0, 11, 22 and so on, and 0, 37, 74 and so on of the seasons. An empty
        // list would pass without drawing anything, hence the check of common.
        string[] common = [.. PictureNames.Common], seasons = [.. PictureNames.Seasons];
        Assert.NotEmpty(common);
        AssertDrawn(common.Where((_, i) => i % 11 == 0).Concat(seasons.Where((_, i) => i % 37 == 0)));
    }

    /// All guardians, the costumes and moods of one of them, and the monsters of two families.
    [Fact]
    public void Different_names_have_different_pictures()
    {
        // No name may occur twice, because it would count as two names with the same look. Costume
        // 3 gives Guardian_05030 and mood 3 gives Guardian_05003. Both ranges start at 1, because
        // Guardian_05000 is already in the first one.
        string[] names =
        [
            .. Enumerable.Range(1, 40).Select(guardian => $"Guardian_{guardian:00}000"),
            .. Enumerable.Range(1, 9).Select(costume => $"Guardian_050{costume}0"),
            .. Enumerable.Range(1, 7).Select(mood => $"Guardian_0500{mood}"),
            .. Enumerable.Range(41, 10).Select(monster => $"Monster_{monster:0000}0"),
            .. Enumerable.Range(131, 10).Select(monster => $"Monster_{monster:0000}0"),
            "MBoss_04000", "MBoss_07000", "MBossHigh_04000",
        ];
        // Groups the names by the hash of their pixels. Groups of two or more are compared with an
        // empty list, so a failure shows which names look alike.
        var looks = names.ToLookup(LookOf);
        Assert.Equal([], looks.Where(same => same.Count() > 1).Select(same => string.Join(" looks like ", same)));
    }

    /// This includes tails, scarves and glowing outlines.
    [Fact]
    public void No_figure_is_cut_off_at_the_edge_of_its_picture()
    {
        // The filter for figures comes first, so this takes every seventh figure and not every
        // seventh name. The four names below are drawn in any case.
        var figures = PictureNames.Common.Concat(PictureNames.Seasons).Where(IsFigure).Where(static (_, i) => i % 7 == 0);
        string[] names = [.. figures, "Guardian_15020", "Guardian_39030", "MBossHigh_01000", "MBossHigh_08000"];
        Assert.Equal([], names.Where(static name => Artist.Draw(name) is { } picture && IsCutOff(picture)));

        // The && binds more tightly than the ||, so only guardians must end in 0. MBoss also
        // matches MBossHigh.
        static bool IsFigure(string name) =>
            name[^1] == '0' && name.StartsWith("Guardian_") || name.StartsWith("MBoss") || name.StartsWith("Monster_");

        static bool IsCutOff(Pixels picture)
        {
            // One index walks along all four edges, so the picture must be square. The top byte of
            // a pixel is its opacity: 60 of 255 still passes as a faint edge, 61 counts as cut
            // off.
            int right = picture.Width - 1, bottom = picture.Height - 1;
            return Enumerable.Range(0, picture.Width).Any(at =>
                new[] { picture[at, 0], picture[at, bottom], picture[0, at], picture[right, at] }.Any(static pixel => pixel >> 24 > 60));
        }
    }

    /// In a mini-game, small stones show the colour of the next ones.
    [Theory]
    [InlineData(1, "red")]
    [InlineData(2, "blue")]
    [InlineData(3, "green")]
    public void Small_stones_have_the_colour_of_their_ten_large_ones(int ten, string colour)
    {
        // Ten 2 stands for the stones 11 to 20, so its names are MiniGem_00002 and IconItem_00011
        // to IconItem_00020.
        string[] names = [$"MiniGem_{ten:00000}", .. Enumerable.Range(10 * ten - 9, 10).Select(stone => $"IconItem_{stone:00000}")];
        Assert.All(names, name => Assert.Equal(colour, Strongest(Artist.Draw(name)!)));

        // Adds up each colour over the whole picture and returns the largest. Red is in the lowest
        // byte, then green, then blue: index 1 shifts by 8 bits. The sum is a long, because many
        // pixels could overflow a uint.
        static string Strongest(Pixels picture) =>
            new[] { "red", "green", "blue" }.Index().MaxBy(part => picture.Data.Sum(pixel => (long)(pixel >> 8 * part.Index & 255))).Item;
    }

    /// Mini-games hide pairs of stones, and ask for one among many. The player must recognise them at a glance.
    [Fact]
    public void The_five_cuts_of_a_stone_have_different_outlines()
    {
        Pixels[] cuts = [.. Enumerable.Range(1, 5).Select(static stone => Artist.Draw($"IconItem_{stone:00000}")!)];
        // Compares each pair once, so five cuts give ten comparisons. At least 15% of the combined
        // area must differ.
        for (var one = 0; one < cuts.Length; one++)
            for (var other = 0; other < one; other++)
                Assert.InRange(Difference(cuts[one], cuts[other]), .15, 1);

        // Returns the fraction of their combined area that only one of the two covers.
        static double Difference(Pixels one, Pixels other)
        {
            // A pixel is covered if it is more than half opaque. If 100 pixels are covered by
            // either picture and 20 of them by only one, the result is .2. Zip pairs pixels by
            // position, so the pictures must have the same size.
            var pairs = one.Data.Zip(other.Data, static (a, b) => (a >> 24 > 127, b >> 24 > 127)).ToArray();
            return pairs.Count(static pair => pair.Item1 != pair.Item2) / (double)pairs.Count(static pair => pair.Item1 || pair.Item2);
        }
    }

    /// The threads share the cached sheets, parts and fonts.
    [Fact]
    public void Several_threads_draw_the_same_pictures_as_one()
    {
        string[] names = [.. PictureNames.Common.Where((_, i) => i % 13 == 5), .. PictureNames.Interface().Where((_, i) => i % 5 == 0)];
        var together = new string[names.Length];
        // The threads draw first, so they meet caches that this test has not filled yet. Each
        // writes only its own element of together. The expected looks are drawn afterwards, on one
        // thread.
        Parallel.For(0, names.Length, new ParallelOptions { MaxDegreeOfParallelism = 4 }, i => together[i] = LookOf(names[i]));
        Assert.Equal(names.Select(LookOf), together);
    }

    /// More pictures are prepared than can wait to be shown, so the first ones are drawn again.
    [Fact]
    public void Prepared_pictures_are_the_same_as_others()
    {
        // Two separate sets of sprites, so that preparing one leaves the other as it was.
        var plain = Make();
        var prepared = Make();
        foreach (var picture in prepared) picture.Prepare();
        Assert.Equal(LookOf(Show(plain)), LookOf(Show(prepared)));

        static Sprite[] Make() =>
        [
            .. Enumerable.Range(1, 140).Select(static monster => new Sprite("", new RecipePicture($"Monster_{monster:0000}0"))),
            Wandlight.Layout.Art.Picture("things/star"),
        ];
    }

    Pixels Show(Sprite[] pictures)
    {
        var grid = Build.Grid(12, [.. pictures.Select(static picture => (Element)Build.Image(picture).Square(40))]).OnCanvas();
        Scenes.Active.Add(grid.Object);
        Headless.Run();
        var seen = _window.LastFrame;
        // Hides the grid after its frame is taken. Otherwise it would still be in the scene when
        // the second set is shown, and the two frames could differ for that reason.
        grid.Shown = false;
        return seen;
    }

    /// <summary>
    /// The names fail in different ways: a number or a state without a recipe, an unknown family
    /// and an empty name. Draw must answer each with null and not throw.
    /// </summary>
    [Theory]
    [InlineData("Guardian_41000")]
    [InlineData("Monster_02710")]
    [InlineData("IconRelic_00099")]
    [InlineData("ButtonBuy_Sideways")]
    [InlineData("Nobody")]
    [InlineData("")]
    public void A_name_without_a_recipe_has_no_picture(string name) => Assert.Null(Artist.Draw(name));

    [Fact]
    public void A_name_without_a_recipe_shows_a_placeholder_and_is_logged_once()
    {
        // Dev.Output is static, so the finally block puts it back even if an assertion fails.
        // Otherwise later tests would write into this list.
        var before = Dev.Output;
        List<string> log = [];
        Dev.Output = (_, text) => log.Add(text);
        try
        {
            // The missing picture is read three times, and each time must give some visible
            // pixels, but the log may name it only once.
            RecipePicture missing = new("CutInBg_00077x"), known = new("CutInBg_00001");
            for (var i = 0; i < 3; i++) Assert.Contains(missing.Read(_window.Raster!, 90, 60).Data, static pixel => pixel != 0);
            // The placeholder must not change the common size of its family.
            var drawn = Artist.Draw("CutInBg_00001")!;
            Assert.Equal(new(drawn.Width, drawn.Height), known.Size);
            Assert.Equal(1, log.Count(text => text.Contains("CutInBg_00077x")));
        }
        finally
        {
            Dev.Output = before;
        }
    }

    static string LookOf(string name) => LookOf(Artist.Draw(name)!);

    /// <summary>
    /// Hashes only the pixels and not the width or height. Equal strings mean equal pixels in the
    /// same order.
    /// </summary>
    static string LookOf(Pixels picture) => Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes<uint>(picture.Data)));

    static void AssertDrawn(IEnumerable<string> names)
    {
        // Collects all missing names before it fails, so one run shows the whole list.
        string[] missing = [.. names.Where(IsMissing)];
        Assert.True(missing.Length == 0, $"There is no picture {string.Join(", ", missing)}");
    }

    /// True if there is no picture, or if it is completely transparent.
    static bool IsMissing(string name)
    {
        if (Artist.Draw(name) is not { } picture) return true;
        // These three names may be fully transparent, but they still need a recipe, because null
        // has already counted as missing above.
        return picture.Data.All(static pixel => pixel == 0) && name is not ("Empty" or "OptionEmpty" or "SelectChapterEmpty");
    }
}
