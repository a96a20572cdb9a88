namespace Gallery;

partial class StoneSlot
{
    protected override Element Layout() => Slot(Choose, [
        _picture = Portrait(),
        _level = Label().As(Styles.OnSlot).At(Spot.BottomRight, -Sizes.Near, -Sizes.Hair),
        _lock = Mark(Colours.InkSoft, Art.Lock).At(Spot.TopRight, Sizes.Hair, -Sizes.Hair),
        _wearer = Mark(Colours.Green).At(Spot.TopLeft, -Sizes.Hair, -Sizes.Hair),
    ]);
}
