using Request = E.PopupUIRequest;

namespace Api;

/// Requests to the windows in front of the game. They take effect in the next frame.
public static class Popup
{
    /// If hideOthers is true, the window below is hidden until this one closes.
    public static void Open(E.WindowType window, bool hideOthers = false) =>
        Events.AddEvent(Request.GetFromPool(window, hideOthers ? Request.OpenType.StandAlone : Request.OpenType.AddPopup));

    /// Closes the window on top.
    public static void Close() => Events.AddEvent(Request.GetFromPool(Request.CloseType.PressUI));
    public static void CloseAll() => Events.AddEvent(E.ClosePopup.GetFromPool());

    /// Opens a dialog with a notice or a question.
    public static void ShowDialog(E.ConfirmPopupType dialog) => Events.AddEvent(E.ConfirmPopupRequest.GetFromPool(dialog));

    /// Shows a notice that disappears by itself.
    public static void ShowToast(Text text) => Events.AddEvent(E.DevToast.GetFromPool($"{text}"));

    /// Shows a notice that is replaced by the next one of its kind.
    public static void ShowToast(ForemostUI.ToastType kind, Text text) => Events.AddEvent(E.DevToast.GetFromPool(kind, $"{text}"));

    /// Plays the sound of a button that works, or of one that does not.
    public static void Click(bool isEnabled = true) => Click(isEnabled ? ButtonClickType.EnableButton : ButtonClickType.DisableButton);
    public static void Click(ButtonClickType sound) => Events.AddEvent(E.ButtonClick.GetFromPool(sound));
}
