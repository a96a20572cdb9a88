namespace Engine;

/// A button that stays chosen until it is pressed again, or until another one of its group is.
public class Toggle : Button
{
    readonly ToggleGroup? _group;

    public Toggle(Look look, Action<bool>? changed = null, ToggleGroup? group = null) : base(look, static () => { })
    {
        Changed = changed;
        _group = group;
    }

    /// Told when it really turned, by the player or by code.
    public Action<bool>? Changed { get; set; }

    public bool On
    {
        get;
        set
        {
            // Only another one can turn off the one that is on in a group.
            if (value == field || !value && _group?.On == this) return;
            field = Chosen = value;
            if (value) _group?.Turn(this);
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
    /// The one that is on; none until the first is turned.
    public Toggle? On { get; private set; }

    internal void Turn(Toggle toggle)
    {
        var before = On;
        On = toggle;
        if (before.Exists()) before.On = false;
    }
}
