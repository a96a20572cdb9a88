/*
 * Wraps the text field of a panel; the setters do nothing while no field is found.
 */
namespace KZ.UI.Controls;

public abstract class SIInputFieldControl : SIPanelControl
{
    /// <summary>
    /// Looked up on first use and then kept, but a null result is searched for again.
    /// </summary>
    public TextField? InputField => field ??= Get<TextField>();

    public void SetText(string text) => InputField?.Value = text;
    public void SetPlaceholderText(Engine.Text text) => InputField?.Hint = text;
    public void SetTextColor(Colour colour) => InputField?.TypedColour = colour;
    public void SetPlaceholderColor(Colour colour) => InputField?.HintColour = colour;
    public void SetWidth(float width) => InputField?.Width = width;

    protected override K.ControlType InnerGetControlType() => K.ControlType.InputField;
}
