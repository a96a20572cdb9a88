namespace Gallery;

partial class FieldBattle
{
    protected override Element Layout() => Panel(Frames.Battlefield, [
        StagePlate([ Label(L.Stage.With(128)).Centred() ]),
        Space(),
        Grid(3, [
            Button(Text.Verbatim("Hit"), Hit), Button(Text.Verbatim("Critical"), HitHard), StopButton(Text.Verbatim("Defeat"), Defeat),
        ]),
    ]).OnCanvas();

    static Stack StagePlate(Element[] elements) => BattleParts.StagePlate(elements);
}
