using Engine.Native;
using Gallery;
using Xunit;

namespace Checks.Screens;

/// One test for each scene, so that ./test can run a single one. Several processes can share them: SHARE=0/4 to 3/4.
public sealed class SceneChecks(SceneChecks.SharedWindow shared) : IClassFixture<SceneChecks.SharedWindow>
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
    public void A_scene_fits_the_screen_in_all_languages(string scene)
    {
        Headless.Errors.Clear();
        Assert.Equal([], TestScenes.Draw(scene, shared.Folder, shared.Window));
        Assert.Equal([], Headless.Errors);
        var picture = Convert.ToHexString(File.ReadAllBytes(Path.Combine(shared.Folder, $"{scene}.png")));
        Assert.True(shared.Pictures.Add(picture), "another scene looks the same");
    }

    /// All scenes share a window, because opening one takes longer than drawing most scenes.
    public sealed class SharedWindow : IDisposable
    {
        internal readonly DesktopWindow Window = DesktopWindow.Open("Gallery", offscreen: true);
        internal readonly HashSet<string> Pictures = [];

        /// The artifacts folder of the repository.
        internal readonly string Folder =
            Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "../../../../../artifacts")).FullName;

        public SharedWindow() => Headless.Begin();

        public void Dispose()
        {
            Loop.Start(Platform.None);
            Window.Dispose();
        }
    }
}
