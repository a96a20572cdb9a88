namespace Gallery;

partial class AnimatorBoard
{
    const float Band = 250;

    static readonly Shape Dawn = new LightStripes(Colours.Dawn, Colours.DawnLow), Danger = new LightStripes(Colours.Red, Colours.Night);

    protected override Element Layout() => Layers([
        _cutIn = Across(Dawn, _hero = Image(R.Named.Sprite("Guardian_01000")).Square(Band)),
        _warning = Across(Danger, Label(Text.Verbatim("Boss")).As(Styles.Damage)),
        _boss = Across(Danger, Image(R.Named.Sprite("Monster_00100")).Square(1.6f * Band)),
        _clear = Label(Text.Verbatim("Complete")).As(Styles.Damage).At(Spot.Centre, 0, -Band),
        _timeOut = Label(Text.Verbatim("Time out")).As(Styles.Damage).At(Spot.Centre, 0, -Band),
        _door = Layers([Wide(new Gate())]),
        _buttons = Card([
            Grid(3, [
                TextButton("Cut-in", ShowHero), TextButton("Warning", Warn), TextButton("Door", TurnDoor),
                TextButton("Complete", Clear), TextButton("Time out", TimeOut), TextButton("Panel", SlideButtons),
            ]),
        ]).At(Spot.Bottom, 0, -Sizes.Edge),
    ]).OnCanvas(order: 1);

    /// Returns a band over the whole width of the screen.
    static Layers Across(Picture band, Element subject) =>
        Layers([Wide(band), subject.At(Spot.Centre)]).Wide(Screen.Width).Tall(Band).At(Spot.Centre, 0, -Band);

    static Image Wide(Picture picture) => new(picture) { Stretched = true };
    static Button TextButton(string caption, Action press) => SoftButton(Text.Verbatim(caption), press);
}
