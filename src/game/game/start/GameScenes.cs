using ForemostUI;

namespace Wandlight;

/// The scenes that the start leads through. Their controllers are found by their names.
public static class GameScenes
{
    public static void Define()
    {
        Scenes.Define("Logo", static () => [Logo()]);
        Scenes.Define(nameof(T.Scene.ForemostUI), static () => [Foreground(), new StageDoor().Object, new SceneObject(nameof(Camera), new Camera())]);
        Scenes.Define(nameof(T.Scene.Main), static () => [new SceneObject(nameof(MainScene), new MainScene())]);
    }

    static SceneObject Logo()
    {
        var logo = ((Element)new QuorvelLogo.LogoPanel()).OnCanvas();
        logo.Object.Add(new LogoMain());
        return logo.Object;
    }

    /// Its start waits until somebody enables it.
    static SceneObject Foreground()
    {
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        return scene.Object;
    }
}
