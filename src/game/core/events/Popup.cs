using Request = E.PopupUIRequest;

namespace Api;

/// What everybody asks of the windows in front of the game. All of it happens in the next frame.
public static class Popup
{
    /// Alone it hides the window below it until it closes again.
    public static void Open(E.WindowType window, bool alone = false) =>
        Events.AddEvent(Request.GetFromPool(window, alone ? Request.OpenType.StandAlone : Request.OpenType.AddPopup));

    /// The one on top.
    public static void Close() => Events.AddEvent(Request.GetFromPool(Request.CloseType.PressUI));
    public static void CloseAll() => Events.AddEvent(E.ClosePopup.GetFromPool());

    /// Shows a notice or asks a question.
    public static void Tell(E.ConfirmPopupType what) => Events.AddEvent(E.ConfirmPopupRequest.GetFromPool(what));

    /// A line that goes by itself.
    public static void Mention(Text what) => Events.AddEvent(E.DevToast.GetFromPool($"{what}"));

    /// One that gives way to the next notice of its kind.
    public static void Mention(ForemostUI.ToastType kind, Text what) => Events.AddEvent(E.DevToast.GetFromPool(kind, $"{what}"));

    /// The sound of a button that does something, or of one that cannot.
    public static void Click(bool works = true) => Click(works ? ButtonClickType.EnableButton : ButtonClickType.DisableButton);
    public static void Click(ButtonClickType sound) => Events.AddEvent(E.ButtonClick.GetFromPool(sound));
}
