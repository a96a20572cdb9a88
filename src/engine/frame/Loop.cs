using System.Collections.Concurrent;

namespace Engine;

/// Runs the game frame by frame. Other code relies on the order of the steps in RunFrame.
public static class Loop
{
    static readonly ConcurrentQueue<Action> s_callbacks = [];

    public static Platform Platform { get; private set; } = Platform.None;

    /// Resets the whole engine and starts it on this platform.
    public static void Start(Platform platform, DateTime? utc = null)
    {
        Log.Reset();
        Scenes.Reset();
        Routines.Reset();
        FrameHooks.Reset();
        s_callbacks.Clear();
        Layout.Reset();
        Canvas.Reset();
        Field.Reset();
        Movers.Reset();
        Scroll.Reset();
        TextField.Reset();
        Input.Reset();
        Pointers.Reset();
        SoundOutput.Volume = 1;
        Platform = platform;
        Screen.Scale = platform.Scale;
        Pages.MoveTo(platform.Pages);
        Clock.Reset(utc ?? DateTime.UtcNow);
    }

    /// Runs a callback on the game's thread at the start of the next frame. Can be called on any thread.
    public static void PostToNextFrame(Action callback) => s_callbacks.Enqueue(callback);

    /// Step is the real time since the last frame. Without utc, the clock's UTC time advances by the step.
    public static void RunFrame(TimeSpan step, DateTime? utc = null)
    {
        Clock.Advance(step, utc);
        Screen.Scale = Platform.Scale;
        Input.Read();
        RunCallbacks();
        Scenes.BuildRequested();
        Pointers.Run();
        TextField.HandleKeys();
        FrameHooks.RunFirstFrames();
        Clock.RunPhysics(FrameHooks.RunPhysics);
        FrameHooks.RunFrames();
        Routines.RunFrame();
        Movers.Run();
        FrameHooks.RunLateFrames();
        Layout.ApplyChanges();
        Scroll.UpdateAll();
        View.Draw();
        Routines.RunEnd();
        Scenes.DestroyPending();
    }

    static void RunCallbacks()
    {
        for (var count = s_callbacks.Count; count > 0 && s_callbacks.TryDequeue(out var callback); count--)
            Guard.Run(callback, static call => call());
    }
}
