/*
 * Builds the board's widgets and stores those that need a special state in fields while the
 * expression is evaluated. OnCreate uses these fields without a check, so the layout has to be
 * built before it runs.
 */
namespace Gallery;

partial class WidgetBoard
{
    /// <summary>
    /// The first three toggles, "One of 1" to "One of 3", share `_group`; the last three, "Any 1"
    /// to "Any 3", get none and switch independently. OnCreate refers to them by index, so their
    /// order matters.
    /// </summary>
    protected override Element Layout() => Window(Say("Widgets"), DoNothing, [
        Card([
            Grid(4, [
                Button(Say("Up"), DoNothing),
                _held = Button(Say("Held"), DoNothing),
                _chosen = Button(Say("Chosen"), DoNothing),
                _dimmed = Button(Say("Dimmed"), DoNothing),
                _few = SoftButton(Say("News"), DoNothing),
                _many = SoftButton(Say("Many"), DoNothing),
                _dot = SoftButton(Say("A dot"), DoNothing),
                _off = StopButton(Say("Off"), DoNothing),
            ]),
        ]),
        Grid(3, _toggles = Each(6, i => Toggle(Say(i < 3 ? $"One of {i + 1}" : $"Any {i - 2}"), static _ => { }, i < 3 ? _group : null))),
        Card([
            Table([
                [Label(Say("Slider")),     _slider = Slider(DoNothing)],
                [Label(Say("Held")),       _heldSlider = Slider(DoNothing)],
                [Label(Say("By code")),    _bar = new Slider(Bars.Volume)],
            ]),
        ]),
        Column([
            _full = Gauge(Bars.Progress),
            _hit = Gauge(Bars.Health),
            [_low = Gauge(Bars.Health), _lower = Gauge(Bars.Health), _empty = Gauge(Bars.Health)],
        ]),
        Card([
            [TextField(Say("Write here")), _long = TextField(Say(""))],
            [_writing = TextField(Say("")), _dropdown = Dropdown(static _ => { })],
        ]),
    ]);
}
