/// Lies behind all windows: whoever presses here means the enemy.
public sealed class TouchPanel : Behaviour
{
    /// A press is told to the others a frame later, and counts in the one after that.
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
        if (GameManager.OrNull is not { } game) return;
        game.SetIsTouch(true);
        DownFrameCount = Clock.Frame;
    }

    protected override void OnFrame()
    {
        if (GameManager.OrNull is { } game && game.GetIsTouch() && Clock.Frame >= DownFrameCount + OpenFrames) game.SetIsTouch(false);
    }
}
