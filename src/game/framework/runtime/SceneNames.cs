/*
 * Names the loadable main scenes, as "Scene_UI" for UI; None, End and undefined values get an
 * empty name.
 */
namespace KZ.Scene.K
{
    public enum MainScene { None, Resources, UI, End }
}

namespace KZ.Scene.T
{
    public enum Kind { None }
}

namespace KZ.Scene
{
    public sealed class Enum;

    public static partial class F
    {
        public static string MainSceneName(K.MainScene scene) => scene is K.MainScene.Resources or K.MainScene.UI ? $"Scene_{scene}" : "";
    }
}
