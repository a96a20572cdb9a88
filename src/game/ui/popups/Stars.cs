namespace ForemostUI;

/// Ratings of the game, from one star to five.
static class Stars
{
    internal const int Max = 5, GoodScore = 4;

    internal static Button[] Buttons(Action<int> choose) =>
        Each(Max, i => new Button(Looks.Choice, () => choose(i + 1)).Holding(Icon(Art.Picture("things/star")), Label(Text.Number(i + 1))));

    /// Opens the store page if the score is high enough and the edition has such a page.
    internal static void OpenStore(int score, int minScore = GoodScore)
    {
        if (score >= minScore && Links.Store != "") Device.Browser.Open(Links.Store);
    }
}
