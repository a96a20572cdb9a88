using KZ.OrvoShare;
using KZ.UI.Group;

namespace KZ.UI;

/// Knows all groups of the interface.
public abstract partial class IUIKZMgr : IIKZMgrBehaviourTemplete<IUIKZMgr>
{
    static IUIKZMgr? s_uiKZMgr;

    protected readonly IUIGroup?[] _groups = new IUIGroup?[Enum.GetValues<K.Group>().Length];

    /// It comes with a scene of its own; until that is loaded there is none.
    public static IUIKZMgr? GetMgr()
    {
        if (s_uiKZMgr.Exists()) return s_uiKZMgr;
        if (!App.Act.FindScene(KZ.Scene.K.MainScene.UI).Loaded) return null;
        var found = Orvo.Hierarchy.F.GetComponentsAtLoadedScene<IUIKZMgr>();
        if (found.Count != 1) Dev.LogError($"현재 씬에서 UIKZMgr 개수가 {found.Count}개 이다");
        return s_uiKZMgr = found is [var manager] ? manager : null;
    }

    public void RegisteGroup(int groupIndex, IUIGroup group) => _groups[groupIndex] = group;
}
