/*
 * Holds the states and results of a main scene change, and turns a scene into the path of its
 * file. GlobalData only stores the current scene and state, and checks no transitions.
 */
namespace KZ.Scene.K
{
    public enum MainSceneState { None, Changing, Normal, End }
    public enum MainSceneChangeFailReason { None, Fail_AlreadySceneChange, Fail_CanTChangeCurrentScene, Fail_CanTDownLoadResource, End }
    public enum UpdateMainSceneChange { None, Fail, StartUpdate, Success, Updating, End }
}

namespace KZ.Scene.T
{
    public sealed class GlobalData
    {
        public K.MainScene MainScene { get; set; }
        public K.MainSceneState MainSceneState { get; set; }
        public void SetMainScene(K.MainScene rhs) => MainScene = rhs;
        public void SetMainSceneState(K.MainSceneState rhs) => MainSceneState = rhs;
    }
}

namespace KZ.Scene
{
    partial class F
    {
        /// <summary>
        /// A scene without a name gives an empty path, and one named Title gives
        /// Assets/MainAssets/Scenes/Title.scene.
        /// </summary>
        public static string MainScenePath(K.MainScene scene) =>
            MainSceneName(scene) is { Length: > 0 } name ? $"Assets/MainAssets/Scenes/{name}.scene" : "";
    }
}

namespace KZ.Share.K
{
    public enum RequestResult { None, Fail, Processing, Success, End }
}

// App.SIAct.FindAssembly finds the assembly of a module by these types.
namespace KZ.SpecialPurpuse
{
    /// <summary>
    /// These types need no members, but each must stay in the assembly that is to be found by it.
    /// </summary>
    public sealed class Share;
    public sealed class Orvo;
    public sealed class OrvoEditorShare;
    public sealed class OrvoShare;
}
