namespace ForemostUI;

/// What a player can give the game: one star to five.
static class Stars
{
    internal const int Most = 5, Good = 4;

    internal static Button[] Buttons(Action<int> choose) =>
        Each(Most, i => new Button(Looks.Choice, () => choose(i + 1)).Holding(Icon(Art.Picture("things/star")), Label(Text.Number(i + 1))));

    /// Whoever likes the game tells others, where there is a page for it.
    internal static void OpenStore(int score, int least = Good)
    {
        if (score >= least && Links.Store != "") Device.Browser.Open(Links.Store);
    }
}
