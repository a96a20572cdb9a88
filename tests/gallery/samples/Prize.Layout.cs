namespace Gallery;

partial class Prize
{
    protected override Element Layout() => Column(gap: Sizes.Hair, [
        Layers([ _picture = Portrait(), _new = Ribbon(L.New).At(Spot.Top, 0, -Sizes.Near) ]),
        _name = Small(),
    ]);
}
