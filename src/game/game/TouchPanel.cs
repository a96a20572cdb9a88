/// The area behind all windows. Pressing it attacks the enemy.
public sealed class TouchPanel : Behaviour
{
    /// The event for a touch arrives in the next frame, and is used in the frame after that.
    const int OpenFrames = 2;

    public int DownFrameCount { get; private set; }

    protected override Element Layout()
    {
        var panel = new Layers();
        panel.Touch.Down = _ => OnTouchDown();
        return panel.OnCanvas(-1);
    }

    void OnTouchDown()
    {
        if (GameManager.InstanceOrNull is not { } game) return;
        game.SetIsTouch(true);
        DownFrameCount = Clock.Frame;
    }

    protected override void OnFrame()
    {
        if (Clock.Frame < DownFrameCount + OpenFrames) return;
        if (GameManager.InstanceOrNull is { } game && game.GetIsTouch()) game.SetIsTouch(false);
    }
}
