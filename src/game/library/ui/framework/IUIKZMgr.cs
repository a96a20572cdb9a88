/*
 * Connects handlers to the external functions of UI groups and answers requests to close a group.
 * The table maps a group's name to its Set and MakeDefault, so registering and unregistering need
 * no code for each group. A new group with external functions must be added to the table, or its
 * registrations are ignored.
 */
namespace KZ.UI;

using Extern = Group.Extern.F;

partial class IUIKZMgr
{
    /// The external functions of the UI groups, by the group's name.
    static readonly Dictionary<string, (Action<string, Delegate> Set, Action MakeDefault)> s_externs = new()
    {
        [nameof(Extern.CenterRanking)] = (Extern.CenterRanking.Set, Extern.CenterRanking.MakeDefault),
        [nameof(Extern.CommonPopup)] = (Extern.CommonPopup.Set, Extern.CommonPopup.MakeDefault),
        [nameof(Extern.MainBottom)] = (Extern.MainBottom.Set, Extern.MainBottom.MakeDefault),
        [nameof(Extern.MainUpper)] = (Extern.MainUpper.Set, Extern.MainUpper.MakeDefault),
    };

    /// Sets an external function of a group. Unknown groups are ignored.
    public void RegisteGroupExternFunction(string groupName, string funcName, Delegate del)
    {
        if (s_externs.TryGetValue(groupName, out var group)) group.Set(funcName, del);
    }

    public void UnRegisteGroupExternFunction(string groupName)
    {
        // Takes no function name, because MakeDefault resets the group as a whole.
        if (s_externs.TryGetValue(groupName, out var group)) group.MakeDefault();
    }

    protected override void KZ_OnEventRegiste()
    {
        // The handler is empty, so a SimpleRequest has no effect here.
        RegisteEvent(static (Event.T.UI.SimpleRequest e) => { }, 0);
        RegisteEvent((Event.T.UI.CloseGroupRequest e) =>
        {
            // A request that names no group is dropped.
            if (e.UIGroup is { } group) CloseGroup(group);
        }, 0);
    }

    protected override void KZ_MakeEditorInitState() { }
    protected override void KZ_Validate() => InitWhenInvalid();
}
