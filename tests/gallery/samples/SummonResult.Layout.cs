namespace Gallery;

partial class SummonResult
{
    protected override Element Layout() => Reveal(L.SummonResult, [
        Tray([ Grid(4, [ .. _prizes = Each<Prize>(10) ]) ]),
        [ _rubies = Purse(Art.Ruby), Space(), _luck = Label() ],
        Grid(2, [
            SoftButton(L.Done, Close),
            _again = Button(SummonAgain, [[ Label(L.SummonAgain), _price = Price(Art.Ruby) ]]),
        ]),
    ]);
}
