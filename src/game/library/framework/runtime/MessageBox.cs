/*
 * Shows message boxes for developers through a delegate, so callers need only the static F and not
 * the class that draws. CallWhenGameStart registers Show, and must run before the first call to
 * F.MessageBox. F.MessageBox packs its arguments into a record, and Show builds a scene object for
 * it. A box goes from Init to Visible in its first frame, and to NeedDestory when a button is
 * clicked; the next KZ_Update removes it.
 */
namespace KZ.Window.Form.K
{
    public enum MessageBoxButtons { None, Cancel, Yes, YesNo, YesNoCancel, YesCancel, End }
}

namespace KZ.Window.Form.T
{
    public sealed record MessageBox(
        string Message = "", string Caption = "", K.MessageBoxButtons Buttons = K.MessageBoxButtons.None,
        Action? YesDelegate = null, Action? NoDelegate = null, Action? CancelDelegate = null);
}

namespace KZ.Window.Form
{
    /// Shows message boxes for developers. Before Init is called, nothing is shown.
    public static class F
    {
        public static class Inner
        {
            public static Action<T.MessageBox>? MessageBoxDelegate;
            public static bool IsInit;
        }

        /// Sets the function that shows message boxes. Only the first call has an effect.
        public static void Init(Action<T.MessageBox> messageBoxDelegate)
        {
            if (Inner.IsInit) return;
            Inner.IsInit = true;
            Inner.MessageBoxDelegate = messageBoxDelegate;
        }

        /// <summary>
        /// Returns without waiting for an answer. Show only creates the box, and the delegate of
        /// the clicked button runs later.
        /// </summary>
        public static void MessageBox(string message, string caption, K.MessageBoxButtons buttons, Action? yesDelegate = null,
            Action? noDelegate = null, Action? cancelDelegate = null) =>
            Inner.MessageBoxDelegate?.Invoke(new(message, caption, buttons, yesDelegate, noDelegate, cancelDelegate));
    }
}

namespace KZ.Interface.Form
{
    using static KZ.Window.Form.K.MessageBoxButtons;

    /// An open message box for developers. It is drawn above the game, and is not on the window stack.
    public sealed class MessageBox : OrvoShare.KZBehaviour_A_S_U_G<MessageBox>
    {
        public enum State { None, Init, Visible, NeedDestory, End }

        const int Width = 400, Height = 300, Line = 20, Edge = 5;

        /// <summary>
        /// Centred for the screen size at creation: on 1920 by 1080 the corner is at 760, 390.
        /// </summary>
        Rect windowRect = new((Screen.Width - Width) / 2, (Screen.Height - Height) / 2, Width, Height);
        Window.Form.T.MessageBox messageBoxData = new();

        public State CurrentState { get; private set; } = State.Init;

        public static void CallWhenGameStart() => Window.Form.F.Init(Show);

        public static void Show(Window.Form.T.MessageBox data)
        {
            var root = Scenes.FindObject("MessageBoxRoot") ?? SceneObject.Create("MessageBoxRoot");
            // The data is set before the object exists, so the hooks already find it. A second
            // call adds another box below the same root.
            new SceneObject("MessageBox", new MessageBox { messageBoxData = data }).SetParent(root);
        }

        protected override void KZ_OnEventRegiste() { }
        protected override void KZ_Awake() => CallWhenGameStart();
        protected override void KZ_Start() => CurrentState = State.Visible;

        protected override void KZ_Update()
        {
            if (CurrentState == State.NeedDestory) Object.Destroy();
        }

        protected override void KZ_OnGUI()
        {
            // The returned rectangle is stored, so the next draw starts from it.
            if (CurrentState == State.Visible) windowRect = Gui.Window(windowRect, messageBoxData.Caption, DrawDialog);
        }

        void DrawDialog()
        {
            var buttons = messageBoxData.Buttons;
            // The row is 390 wide, which is 400 less an edge of 5 on both sides. The buttons reuse
            // it one or two lines of 20 further down.
            var row = new Rect(Edge, Line, windowRect.Width - 2 * Edge, Line);
            Gui.Label(row with { Width = windowRect.Width }, messageBoxData.Message);
            if (buttons is Yes or YesNo or YesNoCancel or YesCancel) DrawButton(row.Moved(0, Line), "Yes", messageBoxData.YesDelegate);
            if (buttons is YesNo or YesNoCancel) DrawButton(row.Moved(0, 2 * Line), "Cancel", messageBoxData.NoDelegate);
            if (buttons is Cancel or YesNoCancel or YesCancel) DrawButton(new(0, 0, Line, Line), "x", messageBoxData.CancelDelegate);
        }

        void DrawButton(Rect box, string name, Action? action)
        {
            if (!Gui.Button(box, name)) return;
            // Only marks the box, since this runs in the middle of drawing. As the state is set
            // before the action, the box goes away even if the action throws or is null.
            CurrentState = State.NeedDestory;
            action?.Invoke();
        }
    }
}
