namespace ForemostUI;

/// A list or a page inside a window. Its content is built again whenever it opens. A blinking arrow shows that there is more below.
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

    /// True once building the content has begun. Set it to false to build the content again.
    public bool IsInit { get; set; }

    /// True if the content is complete.
    public bool Setting { get; set; }

    /// True for the one panel that advances the time of all arrows.
    public bool CanBlinkTime { get; set; }

    public bool HasArrow => _arrow is not null;
    public static float BlinkTime => _time;
    public static void InitBlinkTime() => _time = 0;

    /// Returns a picture for the space below the content. It is visible if the space is large enough.
    protected Image Horizon() => _horizon = new Image(s_horizon) { Stretched = true }
        .Wide(Wandlight.Layout.Horizon.Wide).Tall(Wandlight.Layout.Horizon.Tall).At(Spot.Bottom).Untouchable();

    /// False hides the picture below the content.
    protected virtual bool ShowsHorizon => true;

    protected override void OnFrame()
    {
        if (!IsInit)
        {
            IsInit = true;
            Start(Init());
        }
        if (_content is not { } content) return;
        _horizon?.Enabled = ShowsHorizon && content.Content.Size.Y + Wandlight.Layout.Horizon.Tall < content.Size.Y;
        ShowArrow(Object.Position.X == 0 && content.Offset < ArrowBelow && content.Content.Size.Y > Math.Max(ShortList, content.Size.Y));
        if (CanBlinkTime) _time += _time < BlinkDuration ? Clock.Delta : -BlinkDuration;
    }

    void ShowArrow(bool wanted)
    {
        if (_arrow is not { } arrow) return;
        if (wanted != _viewArrow) _viewArrow = arrow.Enabled = wanted;
        if (_viewArrow) arrow.Alpha = Dq.Game.F.Alpha(_time, BlinkDuration, 1);
    }

    /// Builds the content. Overrides wait a frame before they set Setting.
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
