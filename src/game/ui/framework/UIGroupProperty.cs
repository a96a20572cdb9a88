/*
 * Holds the settings of one group, from which IUIKZMgr.Advance reads the two strategies and
 * SortingOrder while it moves the group through its phases.
 */
using KZ.Interface;
using KZ.UI.K;

namespace KZ.RData.T;

/// How the framework shows a group and takes it away.
public sealed partial class UIGroupProperty : EnumAccess<UIGroupProperty.Access>
{
    public GroupAttached GroupAttached { get; set; }
    public GroupDestoryStrategy GroupDestoryStrategy { get; set; }
    public GroupShowStrategy GroupShowStrategy { get; set; }
    /// <summary>
    /// With None, IsPreEnd stays false as CloseGroup left it, so the group remains in Unshowing
    /// until other code sets it.
    /// </summary>
    public GroupUnshowStrategy GroupUnshowStrategy { get; set; }
    public bool IsCloneWhenShow { get; set; }
    public League LeagueProperty { get; set; }
    public string Name { get; set; } = "";
    public int SortingOrder { get; set; }
    public bool VisiblesAsSoonAsGameStartAtEditor { get; set; }
}
