/*
 * Finds its Image on first access and caches it; a failed search is repeated.
 */
namespace KZ.UI.Controls;

public abstract partial class SIImageControl : SIPanelControl
{
    public Image? Image => field ??= Find<Image>();

    protected override K.ControlType InnerGetControlType() => K.ControlType.Image;
}
