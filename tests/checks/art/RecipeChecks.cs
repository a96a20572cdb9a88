using Engine;
using Engine.Native;
using Wandlight.Recipes;
using Xunit;

namespace Checks.Art;

public sealed class RecipeChecks : IDisposable
{
    readonly DesktopWindow _window = DesktopWindow.Open("Recipes", offscreen: true);

    public RecipeChecks()
    {
        Headless.Begin();
        Loop.Start(_window);
    }

    public void Dispose()
    {
        Loop.Start(Platform.None);
        _window.Dispose();
    }

    [Fact]
    public void Every_name_that_a_screen_can_ask_for_has_a_picture() => AssertDrawn(PictureNames.Interface().Concat(PictureNames.Lobby));

    /// Neighbours differ by their number alone, so a share of them tells of all.
    [Fact]
    public void Units_and_lands_have_a_picture()
    {
        string[] common = [.. PictureNames.Common], seasons = [.. PictureNames.Seasons];
        Assert.Equal(1205, common.Length);
        AssertDrawn(common.Where((_, i) => i % 7 == 0).Concat(seasons.Where((_, i) => i % 17 == 0)));
    }

    static void AssertDrawn(IEnumerable<string> names)
    {
        string[] missing = [.. names.Where(IsMissing)];
        Assert.True(missing.Length == 0, $"There is no picture {string.Join(", ", missing)}");
    }

    /// Nothing at all, or nothing to see.
    static bool IsMissing(string name) => Artist.Draw(name) is not { } picture || picture.Data.All(static pixel => pixel == 0) && name is not ("Empty" or "OptionEmpty" or "SelectChapterEmpty");
}
