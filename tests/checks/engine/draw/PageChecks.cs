/*
 * Fills the picture pages until old ones have to be cleared, and checks that the pictures on the
 * screen still have their own colours. A recording page store stands in for the graphics card: it
 * keeps what was written where, and the test looks up the place that each quad points to. Dispose
 * takes the recording platform out of the shared loop again.
 */
using Xunit;

namespace Checks.Screens;

public sealed class PageChecks : IDisposable
{
    const int Side = 500, PicturesPerPage = 16;

    /// Records which colour was written where.
    sealed class RecordingPageStore : PageStore
    {
        readonly List<(int Page, Rect Box, uint Colour)> _written = [];

        /// <summary>
        /// The middle pixel is enough, because a picture in this test has a single colour.
        /// </summary>
        public override void Write(int page, int x, int y, Pixels pixels) =>
            _written.Add((page, new(x, y, pixels.Width, pixels.Height), pixels[pixels.Width / 2, pixels.Height / 2]));

        /// <summary>
        /// The last write wins, as a cleared page is written again in the same places.
        /// </summary>
        internal uint Read(int page, float x, float y) =>
            _written.FindLast(cell => cell.Page == page && cell.Box.Contains(new(x, y))).Colour;
    }

    sealed class RecordingPlatform : RasterPlatform
    {
        internal RecordingPageStore Store { get; } = new();
        public override PageStore Pages => Store;
    }

    readonly RecordingPlatform _platform = new();

    public PageChecks()
    {
        Headless.Begin();
        Loop.Start(_platform, Headless.Start);
    }

    public void Dispose() => Loop.Start(Platform.None);

    /// After hours of play, every page has a picture that is on the screen.
    [Fact]
    public void Visible_pictures_stay_correct_when_their_page_is_cleared()
    {
        var screen = Headless.Show(new Layers());
        List<(Image Image, uint Colour)> seen = [];
        var made = 0;
        for (var i = 0; i < Pages.MaxCount * PicturesPerPage; i++) Add();
        Headless.Run();
        // Goes backwards, because RemoveAt moves the later entries. Pictures 0, 16, 32 and so on
        // stay, so that no page is without a visible picture.
        for (var i = seen.Count - 1; i >= 0; i--)
        {
            if (i % PicturesPerPage == 0) continue;
            seen[i].Image.Object.DestroyNow();
            seen.RemoveAt(i);
        }
        for (var more = 0; more < 2 * PicturesPerPage; more++)
        {
            Add();
            Headless.Run();
            Assert.Equal(seen.Select(static one => one.Colour), Shown());
        }

        void Add()
        {
            var colour = 0xFF000000 | (uint)++made * 7919;
            var pixels = new Pixels(Side, Side);
            Array.Fill(pixels.Data, colour);
            seen.Add((new(Pictures.ToSprite(pixels)), colour));
            screen.Add(seen[^1].Image);
        }

        // Corners 0 and 2 are opposite, so their mean is the middle of the picture, scaled here
        // from shares to pixels.
        IEnumerable<uint> Shown() => Enumerable.Range(0, View.Quads.Count).Select(quad =>
        {
            Vertex first = View.Quads.Vertices[4 * quad], third = View.Quads.Vertices[4 * quad + 2];
            return _platform.Store.Read((int)first.Page, (first.U + third.U) / 2 * Pages.Side, (first.V + third.V) / 2 * Pages.Side);
        });
    }
}
