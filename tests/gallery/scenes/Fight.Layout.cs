/*
 * Builds the display over the battle and stores its label and gauge where the class can reach
 * them.
 */
namespace Gallery;

partial class Fight
{
    protected override Element Layout() => Column([
        Panel(Frames.Value, [ _name = Label().Centred(), _health = Gauge(Bars.Health) ]),
        Space(),
        Row([ StopButton(Text.Verbatim("Critical"), HitHard).Grow(), Button(Text.Verbatim("Red light"), Redden).Grow() ]),
    ]).OnCanvas();
}
