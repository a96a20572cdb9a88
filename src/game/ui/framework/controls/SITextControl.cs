/*
 * Finds its Label on first access and caches it; a failed search is repeated.
 */
namespace KZ.UI.Controls;

public abstract partial class SITextControl : SIPanelControl
{
    public Label? Text => field ??= Find<Label>();

    protected override K.ControlType InnerGetControlType() => K.ControlType.Text;
}
