namespace Gallery;

partial class WidgetBoard
{
    protected override Element Layout() => Window(Say("Widgets"), Stand, [
        Card([
            Grid(4, [
                Button(Say("Up"), Stand),
                _held = Button(Say("Held"), Stand),
                _chosen = Button(Say("Chosen"), Stand),
                _dimmed = Button(Say("Dimmed"), Stand),
                _few = SoftButton(Say("News"), Stand),
                _many = SoftButton(Say("Many"), Stand),
                _dot = SoftButton(Say("A dot"), Stand),
                _off = StopButton(Say("Off"), Stand),
            ]),
        ]),
        Grid(3, _toggles = Each(6, i => Toggle(Say(i < 3 ? $"One of {i + 1}" : $"Any {i - 2}"), static _ => { }, i < 3 ? _group : null))),
        Card([
            Table([
                [ Label(Say("Slider")),     _slider = Slider(Stand) ],
                [ Label(Say("Held")),       _heldSlider = Slider(Stand) ],
                [ Label(Say("By code")),    _bar = new Slider(Bars.Volume) ],
            ]),
        ]),
        Column([
            _full = Gauge(Bars.Progress),
            _hit = Gauge(Bars.Health),
            [ _low = Gauge(Bars.Health), _lower = Gauge(Bars.Health), _empty = Gauge(Bars.Health) ],
        ]),
        Card([
            [ TextField(Say("Write here")), _long = TextField(Say("")) ],
            [ _writing = TextField(Say("")), _dropdown = Dropdown(static _ => { }) ],
        ]),
    ]);
}
