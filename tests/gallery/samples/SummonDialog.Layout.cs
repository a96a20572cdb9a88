namespace Gallery;

partial class SummonDialog
{
    protected override Element Layout() => Dialog([
        Hero(SampleArt.CrystalBall),
        Column([ Title(L.SummonTen), _cost = Paragraph() ]),
        Grid(2, [
            SoftButton(L.Cancel, Close),
            Button(Summon, [[ Label(L.Summon), _price = Price(Art.Ruby) ]]),
        ]),
    ]);
}
