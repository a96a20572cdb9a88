namespace Gallery;

/// What lies behind windows that need no fight.
static class Samples
{
    internal static Behaviour Battle() => new Land();

    sealed class Land : Behaviour
    {
        protected override Element Layout() => Layers([ All("Bg_05000"), All("Stage_05000") ]).OnCanvas();

        static Image All(string name) => Image(R.Named.Sprite(name)).Wide(Screen.Width).Tall(Screen.Height);
    }
}
