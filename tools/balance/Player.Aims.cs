namespace Balance;

// What he tells of his road, and whether the game was as it should be.
sealed partial class Player
{
    static readonly string FirstGuardian = $"{(T.Guardian.GuardianType)1} joins", SecondGuardian = $"{(T.Guardian.GuardianType)2} joins";

    /// When he first saw what.
    readonly Dictionary<string, double> _news = [];
    readonly List<string> _diary = [];

    double _firstUpgrade, _longestStop;

    void News(string what)
    {
        if (_news.TryAdd(what, _time) && _time < 7200) Note(what);
    }

    void Note(string what) => _diary.Add($"{(_time < 7200 ? $"{_time / 60,7:0.0} min" : $"{_time / 3600,7:0.0} h  ")}  {what}, hero {_hero.Level}, {Damage:0} damage a second, {GuardianDamage / Damage:0%} of it the guardians'");

    internal void Tell() => _diary.ForEach(Console.WriteLine);

    /// In the first two hours.
    double LongestQuiet => _news.Values.Where(at => at < 7200).Append(7200).Order().Aggregate((Last: 0.0, Longest: 0.0), (quiet, at) => (at, Math.Max(quiet.Longest, at - quiet.Last))).Longest;

    double Reached(int stage) => At($"land {stage / C.Map.StageOneTheme + 1}");
    double At(string news) => _news.GetValueOrDefault(news, double.PositiveInfinity);

    /// How far somebody with a whim comes in half a year is his own affair; but he must not leap ahead.
    internal IEnumerable<(string Aim, string Unit, double Value, double From, double To)> Aims()
    {
        var isUsual = whim == Whim.None;
        double Late(double most) => isUsual ? most : double.PositiveInfinity;
        return
        [
            ("first upgrade", "s", _firstUpgrade, 0, 5), ("first guardian", "min", At(FirstGuardian) / 60, 0, 2), ("second guardian", "min", At(SecondGuardian) / 60, 0, 10),
            ("stage 10", "min", Reached(10) / 60, 1, 7), ("stage 50", "min", Reached(50) / 60, 8, 40), ("stage 100", "min", Reached(100) / 60, 18, 90),
            ("without news", "min", LongestQuiet / 60, 0, isUsual ? 5 : 6), ("before a boss", "min", _longestStop / 60, 0, Late(30)),
            ("new morning", "h", Mornings.Append(double.PositiveInfinity).First(), isUsual ? 5 : 0, Late(7)), ("stage 1,000", "h", Reached(1000) / Hour, 13, Late(40)), ("stage 6,000", "h", Road[^1].Stage == C.Map.MaxStage ? _time / Hour : double.PositiveInfinity, 130, Late(250)),
        ];
    }
}
