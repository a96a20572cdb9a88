namespace Balance;

// Records the progress of the player, and compares it with the aims.
sealed partial class Player
{
    static readonly string FirstGuardian = $"{(T.Guardian.GuardianType)1} joins", SecondGuardian = $"{(T.Guardian.GuardianType)2} joins";

    /// The seconds until the player first saw each new thing.
    readonly Dictionary<string, double> _news = [];
    readonly List<string> _diary = [];

    const double TwoHours = 7200;

    /// _back is when the player was back at the stage of the last rebirth. _known is the total time that this took after all rebirths.
    double _firstUpgrade, _longestStop, _back, _known;

    void News(string what)
    {
        if (_news.TryAdd(what, _time) && _time < TwoHours) Note(what);
    }

    void Note(string what)
    {
        var when = _time < TwoHours ? $"{_time / 60,7:0.0} min" : $"{_time / 3600,7:0.0} h  ";
        var strength = $"{Damage:0} damage a second, {GuardianDamage / Damage:0%} of it the guardians'";
        _diary.Add($"{when}  {what}, hero {_hero.Level}, {strength}");
    }

    internal void Tell() => _diary.ForEach(Console.WriteLine);

    /// The longest time without anything new.
    double LongestQuiet(double from, double to)
    {
        var last = from;
        var longest = 0.0;
        foreach (var at in _news.Values.Where(at => at > from && at < to).Append(to).Order())
        {
            longest = Math.Max(longest, at - last);
            last = at;
        }
        return longest;
    }

    /// The percentage of the time that was spent on stages from before a rebirth.
    double KnownRoad => Rebirths.Count < 2 ? 0 : 100 * _known / (Hour * (Rebirths[^1] - Rebirths[0]));

    /// The duration of the fights in each five minutes, and how long they would have taken without the player's taps. Fights that taps
    /// cannot shorten are left out.
    readonly Dictionary<int, (double Tapping, double Watching)> _fights = [];

    void CompareHands(double tapping, double watching)
    {
        const int FiveMinutes = 300;
        var (taps, none) = _fights.GetValueOrDefault((int)_time / FiveMinutes);
        _fights[(int)_time / FiveMinutes] = (taps + tapping, none + watching);
    }

    /// By how many percent taps shortened the fights, in the five minutes where they helped least.
    double FasterByTaps => 100 * _fights.Values.Select(fights => fights.Watching / fights.Tapping - 1).DefaultIfEmpty().Min();

    /// When the player reached this stage or a later one. A warp can skip a land.
    double Reached(int stage) => Enumerable.Range(stage / C.Map.StageOneTheme + 1, 10).Min(land => At($"land {land}"));
    double At(string news) => _news.GetValueOrDefault(news, double.PositiveInfinity);

    /// The aims, with the limits for this player. Players with a special habit have wider limits, but must not be much too fast, and most
    /// of them must reach the end.
    /// With eight hours a day, the end must be more than a month away. A rebirth at every chance may take longer than the usual way.
    internal IEnumerable<(string Aim, string Unit, double Value, double From, double To)> Aims()
    {
        var isUsual = habit == Habit.None;
        double Late(double most, double whims = double.PositiveInfinity) => isUsual ? most : whims;
        var end = Road[^1].Stage == C.Map.MaxStage ? _time / Hour : double.PositiveInfinity;
        var earliestEnd = habit switch { Habit.PlaysAllDay => 240, Habit.BeginsAnewAtOnce => 150, _ => 100 };
        var latestEnd = habit is Habit.BuysTheDearest or Habit.NeverBeginsAnew ? double.PositiveInfinity : Late(150, 450);
        return
        [
            ("first upgrade", "s", _firstUpgrade, 0, 5),
            ("first guardian", "min", At(FirstGuardian) / 60, 0, 2),
            ("second guardian", "min", At(SecondGuardian) / 60, 0, 10),
            ("stage 10", "min", Reached(10) / 60, 1, 7),
            ("stage 50", "min", Reached(50) / 60, 8, 40),
            ("stage 100", "min", Reached(100) / 60, 18, 90),
            ("without news", "min", LongestQuiet(0, TwoHours) / 60, 0, Late(5, 6)),
            ("before a boss", "min", _longestStop / 60, 0, Late(30)),
            ("new morning", "h", Rebirths.Append(double.PositiveInfinity).First(), isUsual ? 5 : 0, Late(7)),
            ("stage 1,000", "h", Reached(1000) / Hour, 10, Late(40)),
            ("then without", "h", LongestQuiet(TwoHours, Math.Max(TwoHours, _time)) / Hour, 0, Late(3)),
            ("known road", "%", KnownRoad, 0, Late(35)),
            ("faster by taps", "%", FasterByTaps, isUsual && !watches && taps >= 3 ? 20 : 0, double.PositiveInfinity),
            ("stage 6,000", "h", end, earliestEnd, latestEnd),
        ];
    }
}
