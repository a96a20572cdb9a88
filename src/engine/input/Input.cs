using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

public enum Phase { Began, Moved, Stationary, Ended, Cancelled }

/// A finger on the screen in this frame. Positions are in units from the lower left corner.
public readonly record struct Finger(int Id, Phase Phase, Vector2 Position);

public enum Key { Escape, Enter, Back, Delete, Left, Right, Home, End, A }

/// The player's input in this frame. No press is lost: changes are reported in their order, and every release at least one frame after its
/// press.
public static class Input
{
    internal const int Mouse = -1;

    static readonly ConcurrentQueue<InputEvent> s_queue = [];
    static readonly List<Trail> Trails = [];

    /// Finished trails, which are reused so that taps allocate nothing.
    static readonly Stack<Trail> Spare = [];
    static readonly List<Finger> Fingers = [];
    static readonly HashSet<Key> Pressed = [];

    /// The fingers on the screen. Their order does not change while they are down.
    public static IReadOnlyList<Finger> Touches => Fingers;

    public static bool MouseWentDown { get; private set; }
    public static bool MouseHeld { get; private set; }
    public static bool MouseWentUp { get; private set; }
    public static bool RightMouseWentDown { get; private set; }
    public static Vector2 MousePosition { get; private set; }

    /// How many notches the wheel was turned; positive is away from the player.
    public static float Wheel { get; private set; }

    /// The text typed in this frame.
    public static string TypedText { get; private set; } = "";

    /// Letters that an input method is still composing, as in Korean and Japanese.
    public static string Composing { get; private set; } = "";

    public static bool WentDown(Key key) => Pressed.Contains(key);

    /// Hides the keys of this frame from the code that runs later.
    internal static void ClearKeys() => Pressed.Clear();

    /// Called when the text input ends. Not all input methods report that their letters are gone.
    internal static void ClearComposing() => Composing = "";

    /// All fingers, including the mouse.
    internal static List<Trail> AllFingers => Trails;

    static Trail? s_mouseTrail;

    internal static void Reset()
    {
        s_queue.Clear();
        Trails.Clear();
        Read();
        MouseHeld = false;
        MousePosition = default;
        Composing = "";
        s_mouseTrail = null;
    }

    /// Called by the window and by tests. The time in seconds is needed for the speed of a finger; the default is the time of the frame.
    public static void Press(Vector2 at, int finger = Mouse, double? time = null) =>
        s_queue.Enqueue(new(InputEventKind.Press, finger, at, time ?? Now));
    public static void Move(Vector2 to, int finger = Mouse, double? time = null) =>
        s_queue.Enqueue(new(InputEventKind.Move, finger, to, time ?? Now));
    public static void Release(Vector2 at, int finger = Mouse, double? time = null) =>
        s_queue.Enqueue(new(InputEventKind.Release, finger, at, time ?? Now));
    public static void Cancel(int finger) => s_queue.Enqueue(new(InputEventKind.Cancel, finger, default));
    public static void PressRight() => s_queue.Enqueue(new(InputEventKind.PressRight, Mouse, default));
    public static void TurnWheel(float notches) => s_queue.Enqueue(new(InputEventKind.Turn, Mouse, new(0, notches)));
    public static void Press(Key key) => s_queue.Enqueue(new(InputEventKind.Key, (int)key, default));
    public static void Type(string text) => s_queue.Enqueue(new(InputEventKind.Type, 0, default, Text: text));
    public static void Compose(string text) => s_queue.Enqueue(new(InputEventKind.Compose, 0, default, Text: text));

    static double Now => Clock.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    internal static void Read()
    {
        Wheel = 0;
        TypedText = "";
        RightMouseWentDown = false;
        Pressed.Clear();
        while (s_queue.TryDequeue(out var input)) Handle(input);
        for (var i = Trails.Count - 1; i >= 0; i--)
        {
            if (!Trails[i].Over) continue;
            Spare.Push(Trails[i]);
            Trails.RemoveAt(i);
        }
        Fingers.Clear();
        MouseWentDown = MouseWentUp = false;
        foreach (var trail in Trails)
        {
            trail.Advance();
            if (trail.Id != Mouse) Fingers.Add(new(trail.Id, trail.Phase, trail.Position));
        }
        FollowMouse();
    }

    /// The first finger also acts as the mouse. When it is lifted, fingers that are already down do not take over.
    static void FollowMouse()
    {
        if (s_mouseTrail is null || !Trails.Contains(s_mouseTrail)) s_mouseTrail = Trails.Find(static t => t.WentDown);
        if (s_mouseTrail is { } trail)
        {
            MouseWentDown = trail.WentDown;
            MouseHeld = trail.Held;
            MouseWentUp = trail.WentUp;
            MousePosition = trail.Position;
        }
    }

    static Trail? Find(int finger)
    {
        foreach (var trail in Trails)
            if (trail.Id == finger) return trail;
        return null;
    }

    static void Handle(InputEvent input)
    {
        switch (input.Kind)
        {
            case InputEventKind.Key: Pressed.Add((Key)input.Finger); break;
            case InputEventKind.Type: TypedText += input.Text; break;
            case InputEventKind.Compose: Composing = input.Text!; break;
            case InputEventKind.Turn: Wheel += input.At.Y; break;
            case InputEventKind.PressRight: RightMouseWentDown = true; break;
            case InputEventKind.Move when input.Finger == Mouse && Trails.TrueForAll(static t => t.Over): MousePosition = input.At; break;
            default:
                var trail = Find(input.Finger);
                if (trail is null or { Over: true } && input.Kind != InputEventKind.Press) break;
                if (trail is null)
                {
                    trail = Spare.TryPop(out var spare) ? spare : new();
                    trail.Id = input.Finger;
                    Trails.Add(trail);
                }
                trail.Add(input);
                break;
        }
    }
}

enum InputEventKind { Press, Move, Release, Cancel, PressRight, Turn, Key, Type, Compose }

readonly record struct InputEvent(InputEventKind Kind, int Finger, Vector2 At, double Time = 0, string? Text = null);
