namespace ForemostUI;

static class Seasons
{
    /// Returns the number that players see. The Sarvo edition counts from 0.
    public static int DisplayNumber(int season) => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? season - 1 : season;
}
