namespace ForemostUI;

static class Seasons
{
    /// The number that players know: one edition counts from 0.
    public static int Shown(int season) => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? season - 1 : season;
}
