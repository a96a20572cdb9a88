namespace Gallery;

/// A land as the background, for scenes without a battle.
sealed class Backdrop(string land) : Behaviour
{
    internal static Behaviour Make() => new Backdrop("05000");

    protected override Element Layout() => Layers([All("Bg"), All("Stage")]);

    Image All(string part) => Image(R.Named.Sprite($"{part}_{land}")).Wide(Screen.Width).Tall(Screen.Height);
}
