/*
 * Fixes which edition and services the running game uses, and loads or finds main scenes by names
 * built from their enum members.
 */
namespace KZ.App.K
{
    public enum Publisher { None, QuorvulGames, Venko, Sarvo, End }
    public enum UseService { ZenDesk, NaverCafe, GooglePlay, FaceBook, GameCenter }
}

namespace KZ.App
{
    public static class Enum;

    /// The edition of the game and its services. They do not change while the game runs.
    public partial class Act
    {
        /// <summary>
        /// Parsing also accepts numbers, so the range check is needed: "7" parses but is not below
        /// End, and the default edition is used.
        /// </summary>
        public static K.Publisher Publisher { get; internal set; } =
            System.Enum.TryParse(Environment.GetEnvironmentVariable("WANDLIGHT_EDITION"), out K.Publisher chosen)
                && chosen is > K.Publisher.None and < K.Publisher.End
                ? chosen
                : K.Publisher.QuorvulGames;

        public static bool IsUseService(K.UseService service) =>
            service is K.UseService.NaverCafe or K.UseService.GooglePlay or K.UseService.FaceBook;

        /// <summary>
        /// FindScene must build the same name.
        /// </summary>
        public static SceneLoad AppendScene(Scene.K.MainScene kind) => Scenes.LoadAdditive($"Scene_{kind}");
        public static Engine.Scene FindScene(Scene.K.MainScene kind) => Scenes.Find($"Scene_{kind}");
    }
}
