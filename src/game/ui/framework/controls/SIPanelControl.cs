namespace KZ.UI.Controls;

/// A control that only has a place.
public abstract class SIPanelControl : IControl
{
    protected override void Init_Inner() { }
    protected override K.ControlType InnerGetControlType() => K.ControlType.Panel;
}
