namespace KZ.UI.Controls;

/// A control for a container. It does nothing by itself.
public abstract class SIPanelControl : IControl
{
    protected override void Init_Inner() { }
    protected override K.ControlType InnerGetControlType() => K.ControlType.Panel;
}
