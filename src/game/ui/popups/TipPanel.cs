using T.Lang.UI;

namespace ForemostUI;

/// Shows a tip for a few seconds before the game begins, in the Sarvo edition only.
public sealed class TipPanel : Behaviour
{
    const float MaxTime = 3;

    Paragraph _tip;
    Slider _loadingBar;
    float _time;
    bool _progress;

    static int _index = -1;

    public TipPanel() => Shown = false;

    protected override Element Layout() => Dialog([
        Image(Art.Hero).Square(Sizes.Hero),
        _tip = Paragraph().As(Styles.Heading),
        _loadingBar = new Slider(Bars.Progress),
    ]);

    /// Returns a random tip, but never the last one again.
    internal static GameTip GetRandomTip()
    {
        var tips = Enum.GetValues<GameTip>().Length - 1;
        _index = _index < 0 ? Chance.Between(1, tips) : (_index - 1 + Chance.Between(1, tips - 1)) % tips + 1;
        return (GameTip)_index;
    }

    public void SetSprite()
    {
        _tip.Text = Say(GetRandomTip());
        _time = _loadingBar.Value = 0;
        _progress = Shown = true;
    }

    protected override void OnFrame()
    {
        if (!_progress) return;
        _time += Clock.Delta;
        _loadingBar.Value = _time / MaxTime;
        if (_time < MaxTime) return;
        _progress = false;
        Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool());
    }
}
