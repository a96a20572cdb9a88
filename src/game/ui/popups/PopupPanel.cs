namespace ForemostUI;

/// A list or a page inside a window. It builds its content anew at each opening; a blinking arrow says that there is more below.
public abstract class PopupPanel : Behaviour
{
    const float BlinkDuration = 1.5f, ArrowBelow = 20, ShortList = 315;

    static readonly Horizon s_horizon = new();
    static float _time;

    protected Element? _hidePanel;
    protected Image? _arrow;
    protected Scroll? _content;
    Image? _horizon;

    bool _viewArrow = true;

    /// Its content is being built for this opening, or has been.
    public bool IsInit { get; set; }

    /// The content is ready.
    public bool Setting { get; set; }

    /// Moves the clock that all arrows share.
    public bool CanBlinkTime { get; set; }

    public bool HasArrow => _arrow is not null;
    public static float BlinkTime => _time;
    public static void InitBlinkTime() => _time = 0;

    /// Lies below the content, and is seen where that leaves room for it.
    protected Image Horizon() => _horizon = new Image(s_horizon) { Stretched = true }
        .Wide(Wandlight.Layout.Horizon.Wide).Tall(Wandlight.Layout.Horizon.Tall).At(Spot.Bottom).Untouchable();

    /// Nothing else stands there.
    protected virtual bool SeesFar => true;

    protected override void OnFrame()
    {
        if (!IsInit)
        {
            IsInit = true;
            Start(Init());
        }
        if (_content is not { } content) return;
        _horizon?.Enabled = SeesFar && content.Content.Size.Y + Wandlight.Layout.Horizon.Tall < content.Size.Y;
        ShowArrow(Object.Position.X == 0 && content.Offset < ArrowBelow && content.Content.Size.Y > Math.Max(ShortList, content.Size.Y));
        if (CanBlinkTime) _time += _time < BlinkDuration ? Clock.Delta : -BlinkDuration;
    }

    void ShowArrow(bool wanted)
    {
        if (_arrow is not { } arrow) return;
        if (wanted != _viewArrow) _viewArrow = arrow.Enabled = wanted;
        if (_viewArrow) arrow.Alpha = Dq.Game.F.Alpha(_time, BlinkDuration, 1);
    }

    /// Those with content build it, wait a frame, and then say that they are set.
    protected virtual IEnumerator<Pause> Init()
    {
        Setting = true;
        yield return Pause.Frame;
    }

    public void SetDefaultPos()
    {
        _content?.Offset = 0;
        InitBlinkTime();
    }

    public void SetHidePanel(bool enable) => _hidePanel?.Shown = enable;
}
