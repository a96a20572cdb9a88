using System.Numerics;

namespace Checks;

/// Runs the engine without window, graphics and sound. Its state is static, so tests cannot run in parallel.
static class Headless
{
    internal static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);
    internal static readonly List<string> Errors = [];

    internal static void Begin()
    {
        Errors.Clear();
        Log.Sink = (level, text) => { if (level == LogLevel.Error) Errors.Add(text); };
        Loop.Start(Platform.None, Start);
        Dev.Output = static (level, text) => Log.Write((LogLevel)level, text);
        // Undo what earlier tests have set.
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client(T.Global.Client.InitType.SetByDefault));
        KZ.App.Act.Publisher = KZ.App.K.Publisher.QuorvulGames;
    }

    internal static void Run(int frames = 1, double step = 1 / 45d)
    {
        for (var i = 0; i < frames; i++) Loop.RunFrame(TimeSpan.FromSeconds(step));
    }

    /// Creates an active object with this behaviour.
    internal static TBehaviour Make<TBehaviour>(TBehaviour behaviour) where TBehaviour : Behaviour =>
        SceneObject.Create(typeof(TBehaviour).Name).Add(behaviour);

    /// Shows an element on the whole screen.
    internal static TElement Show<TElement>(TElement element, int order = 0) where TElement : Element
    {
        element.Object.Add(new Canvas(order));
        Scenes.Active.Add(element.Object);
        return element;
    }

    internal static void Tap(Vector2 at)
    {
        Input.Press(at);
        Input.Release(at);
        Run(2);
    }
}
