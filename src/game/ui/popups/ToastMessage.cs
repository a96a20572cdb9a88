/*
 * Holds the text and timing of one toast. Show starts it at time 0 with full opacity, and OnFrame
 * counts the time, then fades the plate and hides it.
 */
namespace ForemostUI;

/// A short message that disappears after some seconds. The message of a lesson stays until the lesson removes it.
public sealed class ToastMessage : Behaviour
{
    const float FadeSpeed = 1;

    Element _plate;
    Paragraph _message;
    float _time, _appearTime;

    public ToastType Type { get; private set; }

    public ToastMessage() => Shown = false;

    protected override Element Layout() => _plate = Panel(Frames.Toast, [_message = Paragraph().As(Styles.Small)]);

    internal void Show(ToastType type, Text text, float seconds) => Set(type, text, 0, seconds, 1, true);
    /// <summary>
    /// Takes over the elapsed time and opacity too, so a toast that moves to another slot goes on
    /// where it was and does not start again.
    /// </summary>
    internal void CopyFrom(ToastMessage other) =>
        Set(other.Type, other._message.Text, other._time, other._appearTime, other._plate.Alpha, other.Shown);

    internal void Hide()
    {
        // Without this, a search by type would still find the hidden toast.
        Type = ToastType.None;
        Shown = false;
    }

    void Set(ToastType type, Text text, float time, float appearTime, float alpha, bool shown)
    {
        Type = type;
        _message.Text = text;
        _time = time;
        _appearTime = appearTime;
        _plate.Alpha = alpha;
        Shown = shown;
    }

    protected override void OnFrame()
    {
        if (Type == ToastType.TutorialMessage) return;
        var passed = Dq.Timer.DeltaTime(T.Timer.Type.Default);
        // The fade begins only after _appearTime. With 2 seconds and a FadeSpeed of 1, the toast
        // is gone after about 3.
        if (_time < _appearTime) _time += passed;
        else if ((_plate.Alpha -= FadeSpeed * passed) <= 0) Hide();
    }
}
