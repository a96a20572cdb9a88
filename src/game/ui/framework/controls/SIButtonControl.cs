/*
 * Connects a Button to the group: IControl registers the control first, then Init_Inner subscribes
 * to the button's events, and the group finds the key by MyIndexAtKeys.
 */
namespace KZ.UI.Controls;

/// Reports clicks to its group. With ButtonAbility.Click_Press it also reports when the finger comes down.
public class SIButtonControl : SIImageControl
{
    public K.ButtonTransition ButtonTransition { get; init; } = K.ButtonTransition.ColorTint;
    public K.ButtonAbility ButtonAbility { get; init; } = K.ButtonAbility.Click;

    public Button? Button => field ??= Get<Button>();

    public void OnClick() => UIGroup?.OnButtonClick_Inner(this);
    public void OnClick2() => OnClick();
    public void OnPress() => UIGroup?.OnButtonPressInner_Inner(this);

    protected override void Init_Inner()
    {
        if (Button is not { } button) return;
        button.Press += OnClick;
        // Added to the Press subscription, so a full tap reports both PressBttton and ClickButton.
        if (ButtonAbility == K.ButtonAbility.Click_Press) button.Touch.Down += _ => OnPress();
    }

    protected override K.ControlType InnerGetControlType() => K.ControlType.Button;
}
