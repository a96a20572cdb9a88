namespace MainUI;

/// The values at the top of the screen: gold and the size of the vault, rubies, the damage of taps and guardians, and the progress in the
/// stage.
public sealed class TopValues(Action charge) : Behaviour
{
    protected override Element Layout() => Column(Sizes.SmallGap, [
        Row(Sizes.SmallGap, [
            Slot(charge, [
                Panel(Frames.Values, [[
                    Image(Art.Coin).Square(Sizes.Icon),
                    Column(0, [Vault(out var gold), gold]),
                    Layers([
                        Panel(Frames.Knob, []).Square(Sizes.Sign),
                        Image(Art.Plus).Square(Sizes.Edge).At(Spot.Centre, 0, -2),
                    ]),
                ]]),
            ]).Named("Tuto_Gold"),
            Panel(Frames.Values, [[Image(Art.Ruby).Square(Sizes.Icon), Number(TextType.Ruby, Styles.Body).Grow()]]).Grow(),
            Panel(Frames.Values, [
                Damage(Art.Hand, TextType.TapDamage).Named("Tuto_TapDamage"),
                Damage(Art.Swords, TextType.DPS).Named("Tuto_TapDPS"),
            ]),
        ]),
        Panel(Frames.Value, [[Icon(Art.Flag), Number(TextType.Stage, Styles.Body), new StageBar(), new Round()]]).Named("Tuto_Stage"),
    ]);

    static Row Damage(Picture picture, TextType type) =>
        Row(Sizes.SmallGap, [Image(picture).Square(Sizes.Small), Number(type, Styles.Small).Wide(Sizes.Amount)]);

    static Label Number(TextType type, TextStyle style)
    {
        var label = Label().As(style).ToLeft();
        _ = new MainUIText(type, label);
        return label;
    }

    /// Returns the label for the gold in the vault. room is the label for how much fits.
    static Label Vault(out Label room)
    {
        var gold = Label().ToLeft().Wide(Sizes.Amount);
        room = Small().As(Styles.Badge).ToLeft().Wide(Sizes.Amount);
        _ = new MainUIText(TextType.GoldStorage, room, gold);
        return gold;
    }
}
