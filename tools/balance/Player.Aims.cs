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

    double Reached(int stage) => Road.Find(point => point.Stage >= stage) is { Stage: > 0 } point ? point.Hours : double.PositiveInfinity;
    double At(string news) => _news.GetValueOrDefault(news, double.PositiveInfinity);

    internal IEnumerable<(string Aim, string Unit, double Value, double From, double To)> Aims() =>
    [
        ("first upgrade", "s", _firstUpgrade, 0, 5), ("first guardian", "min", At(FirstGuardian) / 60, 0, 2), ("second guardian", "min", At(SecondGuardian) / 60, 0, 10),
        ("longest without news", "min", LongestQuiet / 60, 0, 5), ("longest before a boss", "min", _longestStop / 60, 0, 30),
        ("first new morning", "h", Mornings.Append(double.PositiveInfinity).First(), 5, 6), ("stage 1,000", "h", Reached(1000), 20, 40), ("stage 6,000", "h", Reached(C.Map.MaxStage), 150, 250),
    ];
}
