namespace Engine;

/// A button that is switched on and off. In a group, switching one on switches the others off.
public class Toggle : Button
{
    readonly ToggleGroup? _group;

    public Toggle(ButtonLook look, Action<bool>? changed = null, ToggleGroup? group = null) : base(look, static () => { })
    {
        Changed = changed;
        _group = group;
    }

    /// Called when On has changed, by the player or by code.
    public Action<bool>? Changed { get; set; }

    public bool On
    {
        get;
        set
        {
            // In a group, a toggle is only switched off by another one.
            if (value == field || !value && _group?.On == this) return;
            field = IsSelected = value;
            if (value) _group?.TurnOn(this);
            Changed?.Invoke(value);
        }
    }

    private protected override void Click()
    {
        On = !On;
        base.Click();
    }
}

/// Toggles of which at most one is on.
public sealed class ToggleGroup
{
    /// The toggle that is on; null until the first one is.
    public Toggle? On { get; private set; }

    internal void TurnOn(Toggle toggle)
    {
        var before = On;
        On = toggle;
        if (before.Exists()) before.On = false;
    }
}
