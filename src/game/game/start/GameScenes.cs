/*
 * Registers, under each scene's name, a function that builds the scene's root objects. Define
 * builds nothing itself, and has to run before a scene is loaded by name, as LogoMain and
 * MainScene do.
 */
using ForemostUI;

namespace Wandlight;

/// Defines the scenes that the start-up loads. Wait.LoadSceneAdditive finds their controllers by the names of the objects.
public static class GameScenes
{
    public static void Define()
    {
        Scenes.Define("Logo", static () => [Logo()]);
        Scenes.Define(nameof(T.Scene.ForemostUI), static () => [Foreground(), new StageDoor().Object, Battlefield.Camera()]);
        Scenes.Define(nameof(T.Scene.Main), static () => [new SceneObject(nameof(MainScene), new MainScene())]);
        Scenes.Define(nameof(T.Scene.MainUI), static () => [new MainUI.MainUIScene(new MainUI.MenuWindow()).Object]);
        // Not one of the scenes that MainScene loads: SceneStarter appends it after the loading
        // panel has gone, and only if UIKZMgr.Me is still null.
        Scenes.Define(KZ.Scene.F.MainSceneName(KZ.Scene.K.MainScene.UI), static () =>
            [new SceneObject(nameof(KZ.UI.UIKZMgr), new KZ.UI.UIKZMgr()), new KZ.UI.Group.Tutorial.Tutorial().Object]);
        Scenes.Define(nameof(T.Scene.EffectMaker), static () => [new SceneObject("EffectMakerScene", new EffectMaker())]);
        Scenes.Define(nameof(T.Scene.GameLobby), static () => [new GameLobby.GameLobbyScene().Object]);
        Scenes.Define(nameof(T.Scene.GameMain), static () =>
            [new SceneObject(nameof(GameMainScene), new GameMainScene()), Battlefield.MapRoot(), new TouchPanel().Object]);
    }

    static SceneObject Logo()
    {
        var logo = ((Element)new QuorvelLogo.LogoPanel()).OnCanvas();
        logo.Object.Add(new LogoMain());
        return logo.Object;
    }

    /// The controller of this scene is disabled until S.SceneStarter enables it.
    static SceneObject Foreground()
    {
        var scene = new ForemostUIScene();
        scene.Object.Add(new PopupUIConfirmCancel());
        // Must come after the scene's controller exists: OnCreate of the SceneStarter looks for a
        // BaseScene on this object, disables it and stores it for Begin, which enables it later.
        scene.Object.Add(new S.SceneStarter());
        return scene.Object;
    }
}
