namespace Gallery;

partial class FieldBattle
{
    protected override Element Layout() => Panel(Frames.Battlefield, [
        Space(),
        Grid(3, [
            Button(Text.Verbatim("Hit"), Hit), Button(Text.Verbatim("Critical"), HitHard), StopButton(Text.Verbatim("Defeat"), Defeat),
        ]),
    ]).OnCanvas();
}
