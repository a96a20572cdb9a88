using Engine.Native;
using Gallery;
using Xunit;

namespace Checks.Screens;

/// A test a scene, so that ./test can run the one that somebody works on, or share all among several processes: SHARE=0/4 to 3/4.
public sealed class SceneChecks(SceneChecks.Easel easel) : IClassFixture<SceneChecks.Easel>
{
    public static IEnumerable<object[]> Names
    {
        get
        {
            var share = Environment.GetEnvironmentVariable("SHARE")?.Split('/').Select(int.Parse).ToArray() ?? [0, 1];
            return TestScenes.Names.Where((_, i) => i % share[1] == share[0]).Select(name => new object[] { name });
        }
    }

    [Theory, MemberData(nameof(Names))]
    public void It_fits_the_screen_in_all_languages(string scene)
    {
        Headless.Errors.Clear();
        Assert.Equal([], TestScenes.Draw(scene, easel.Folder, easel.Window));
        Assert.Equal([], Headless.Errors);
        var picture = Convert.ToHexString(File.ReadAllBytes(Path.Combine(easel.Folder, $"{scene}.png")));
        Assert.True(easel.Pictures.Add(picture), "another scene looks the same");
    }

    /// One window for all, since opening it takes longer than most scenes.
    public sealed class Easel : IDisposable
    {
        internal readonly DesktopWindow Window = DesktopWindow.Open("Gallery", offscreen: true);
        internal readonly HashSet<string> Pictures = [];

        /// Beside the sources, where people look for them.
        internal readonly string Folder =
            Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "../../../../../artifacts")).FullName;

        public Easel() => Headless.Begin();

        public void Dispose()
        {
            Loop.Start(Platform.None);
            Window.Dispose();
        }
    }
}
