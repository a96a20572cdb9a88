/*
 * Changes a text control, or does nothing if Text is null.
 */
namespace KZ.UI.Controls;

partial class SITextControl
{
    public void SetText(Engine.Text text) => Text?.Text = text;
    public void SetEnable(bool enabled) => Text?.Enabled = enabled;
    public void SetWidth(float width) => Text?.Width = width;
    /// <summary>
    /// Copies the style with a new colour, which keeps the font size.
    /// </summary>
    public void SetColor(Colour colour) => Text?.Style = Text.Style with { Colour = colour };
    public void SetFontSize(int size) => Text?.Style = Text.Style with { Size = size };
}
