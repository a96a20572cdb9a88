/*
 * Lets the player choose a whole number by dragging a slider or tapping minus and plus. Both ways
 * end in the slider's value, and its change runs Changed, which refreshes the buttons before it
 * tells the owner.
 */
namespace Wandlight.Layout;

/// Chooses a number with a slider and two buttons.
public sealed class AmountPicker(Action changed) : Behaviour
{
    Slider _gage;
    Button _minus, _plus;

    /// Setting a different value also calls changed.
    public int Value { get => (int)_gage.Value; set => _gage.Value = value; }

    public int Max
    {
        get => (int)_gage.Max;
        set
        {
            _gage.Max = value;
            // The same value can become an end, or stop being one, when the limit moves.
            ShowEnds();
        }
    }

    public int Min
    {
        get => (int)_gage.Min;
        set
        {
            _gage.Min = value;
            ShowEnds();
        }
    }

    protected override Element Layout() => Row([
        _minus = RoundButton(Sign.Minus, () => Step(-1)),
        _gage = Slider(Changed),
        _plus = RoundButton(Sign.Plus, () => Step(1)),
    ]);

    protected override void OnCreate()
    {
        _gage.Step = 1;
        ShowEnds();
    }

    void Changed()
    {
        ShowEnds();
        changed();
    }

    /// <summary>
    /// At Max only minus works, and with Min equal to Max neither button does.
    /// </summary>
    void ShowEnds() => (_minus.Interactable, _plus.Interactable) = (_gage.Value > _gage.Min, _gage.Value < _gage.Max);

    void Step(int by)
    {
        Api.Popup.Click();
        Value += by;
    }
}
