/*
 * Wraps a slider that is looked up on first use; without one, the value reads as 0 and setting it
 * does nothing.
 */
namespace KZ.UI.Controls;

public abstract class SISliderControl : SIPanelControl
{
    public Slider? Slider => field ??= Get<Slider>();
    public float SliderValue => Slider?.Value ?? 0;
    public void SetSliderValue(float normal) => Slider?.Value = normal;
}

public class SliderControl : SISliderControl
{
    protected override K.ControlType InnerGetControlType() => K.ControlType.Slider;
}
