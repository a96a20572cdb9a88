using ForemostUI;

namespace Checks.Popups;

/// Base of the tests that open windows of the real game for a player's save. Buttons are found by their text.
public abstract class WindowTest : FakeServerTest
{
    protected WindowTest()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        G.LogoToForemostUISceneChangeTime = DateTime.MinValue;
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        UI.G.LoginType = Api.Game.LogInType.Guest;
        Headless.Make(new KZ.AssetBundleR());
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        Scenes.Active.Add(scene.Object);
        Headless.Run(6);
        Headless.Errors.Clear();
    }

    public override void Dispose()
    {
        Clock.Scale = 1;
        UI.G.LoginType = Api.Game.LogInType.None;
        base.Dispose();
    }

    protected static bool IsOpen<TWindow>() where TWindow : PopupWindow => Scenes.GetAll<TWindow>().Any(static window => window.Active);

    protected static void Open(E.WindowType window)
    {
        Api.Popup.Open(window);
        Headless.Run(12);
    }

    /// Runs until no response has been pending for five frames, because a response may lead to another request.
    protected static void WaitForServer()
    {
        for (int calm = 0, i = 0; calm < 5 && i < 200; i++)
        {
            Headless.Run(1, .1);
            calm = FakeServer.HasPendingRequests ? 0 : calm + 1;
        }
    }

    protected static IEnumerable<string> Words => Scenes.GetAll<Label>().Where(static l => l.Active).Select(static l => l.Text.ToString());

    /// Returns the innermost button with the text, because rows are buttons, too.
    protected static Button Find(string word) =>
        Scenes.GetAll<Label>()
            .Where(l => l.Active && l.Text.ToString() == word)
            .Select(static l => l.Object.GetInParents<Button>())
            .First(static b => b is not null)!;

    protected static void Press(string word)
    {
        Headless.Tap(Find(word).Middle);
        Headless.Run(4);
    }

    /// Presses a button that has an icon instead of a text.
    protected static void Press(Picture sign)
    {
        Headless.Tap(Scenes.GetAll<Image>()
            .First(i => i.Active && i.Picture == sign && i.Object.GetInParents<Button>() is not null).Middle);
        Headless.Run(20);
    }

    protected static int UnitOf(int guardian) => Api.Id.ToId(T.Unit.Type.가디언, guardian);
}
