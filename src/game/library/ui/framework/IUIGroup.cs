/*
 * Passes display, click and press events on to the group's handlers, and gives typed access to its
 * controls.
 */
using KZ.UI.Controls;

namespace KZ.UI.Group;

partial class IUIGroup
{
    public virtual void MakeScrollKeysLength(ref int length) => length = -1;

    /// <summary>
    /// False as well when there is no Canvas.
    /// </summary>
    public bool IsDisplayGameScreen() => Canvas is { IsHidden: false };

    public void OccureOnDisplayEvent(UI.K.OnDisplay display) => KZUI_OnDisplay(display);

    /// <summary>
    /// Gives null if the control at this index has another type.
    /// </summary>
    public TControl? GetControl<TControl>(int index) where TControl : IControl => Controls[index] as TControl;

    public void OnButtonClick(SIButtonControl button) => OnButtonClick_Inner(button);
    public void OnButtonPress(SIButtonControl button) => OnButtonPressInner_Inner(button);
}

partial class IUIGroup<TGroupKeys>
{
    public TGroupKeys[] GroupKeyEnums => s_groupKeyEnums;
}
