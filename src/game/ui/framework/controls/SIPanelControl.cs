namespace KZ.UI.Controls;

/// Something with a place, and no more.
public abstract class SIPanelControl : IControl
{
    protected override void Init_Inner() { }
    protected override K.ControlType InnerGetControlType() => K.ControlType.Panel;
}
