namespace MainUI;

partial class Timer
{
    protected override Element Layout() => Layers([
        _timerBar = Gauge(Bars.Progress),
        _rootTimerText = Row(0, [ (_timerTexts = Each(2, _ => Label().As(Styles.OnBar).Wide(30)))[0], Label(Text.Verbatim(".")).As(Styles.OnBar), _timerTexts[1] ]).At(Spot.Centre).Hidden(),
    ]);
}
