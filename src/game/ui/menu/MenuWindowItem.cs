namespace MainUI;

/// A row of a list: who or what it is, and a button that makes it better for a price. What the player can pay decides how the button looks.
public abstract class MenuWindowItem : Behaviour
{
    protected Image _image;
    protected Label _nameText, _levelText, _infoText, _priceText;
    protected Button _button;

    /// The button still answers when it only looks disabled.
    protected bool _interactable;

    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, 0).Registe((E.UpdateStorageStatus _) => SetButtonEnable());
        SetEventRegiste(events);
        events.EndRegiste();
        SetMenu();
        SetButtonEnable();
    }

    /// What else changes the row.
    protected virtual void SetEventRegiste(T.GameObjectEvents events) { }

    protected abstract void SetMenu();
    protected abstract void SetButtonEnable();

    protected void SetButtonState(bool enable)
    {
        if (_interactable != enable || !_button.Dimmed && !enable) (_interactable, _button.Dimmed) = (enable, !enable);
    }

    /// True when the press may do something.
    protected static bool Clicked(bool interactable)
    {
        Api.Events.AddEvent(E.ButtonClick.GetFromPool(interactable ? ButtonClickType.EnableButton : ButtonClickType.DisableButton));
        return interactable;
    }
}
