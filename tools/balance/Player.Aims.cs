namespace Balance;

// Records the progress of the player, and compares it with the aims.
sealed partial class Player
{
    static readonly string FirstGuardian = $"{(T.Guardian.GuardianType)1} joins", SecondGuardian = $"{(T.Guardian.GuardianType)2} joins";

    /// When something new first happened, such as "land 2" or "Sigrun joins", in seconds of play.
    readonly Dictionary<string, double> _firstTimes = [];
    readonly List<string> _log = [];

    const double TwoHours = 7200;

    /// When the player bought the first upgrade, and the longest time before a boss that was too strong.
    double _firstUpgrade, _longestStop;

    /// When the player was back at the stage of the last rebirth, or 0 until then, and the total time that this took after all rebirths.
    double _caughtUp, _repeatedTime;

    void RecordFirst(string name)
    {
        if (_firstTimes.TryAdd(name, _time) && _time < TwoHours) Log(name);
    }

    void Log(string text)
    {
        var time = _time < TwoHours ? $"{_time / 60,7:0.0} min" : $"{_time / 3600,7:0.0} h  ";
        var strength = $"{Damage:0} damage a second, {GuardianDamage / Damage:0%} of it by guardians";
        _log.Add($"{time}  {text}, hero {_hero.Level}, {strength}");
    }

    internal void PrintLog() => _log.ForEach(Console.WriteLine);

    /// Returns the longest time without anything new.
    double LongestGap(double from, double to)
    {
        var previous = from;
        var longest = 0.0;
        foreach (var time in _firstTimes.Values.Where(time => time > from && time < to).Append(to).Order())
        {
            longest = Math.Max(longest, time - previous);
            previous = time;
        }
        return longest;
    }

    /// The percentage of the time that the player needed to get back to the stages of the last rebirths.
    double RepeatedPercent => RebirthTimes.Count < 2 ? 0 : 100 * _repeatedTime / (Hour * (RebirthTimes[^1] - RebirthTimes[0]));

    /// The duration of the fights in each five minutes, and how long they would have taken without the player's taps. Fights that taps
    /// cannot shorten are left out.
    readonly Dictionary<int, (double WithTaps, double WithoutTaps)> _fights = [];

    void RecordFight(double duration, double durationWithoutTaps)
    {
        const int FiveMinutes = 300;
        var (with, without) = _fights.GetValueOrDefault((int)_time / FiveMinutes);
        _fights[(int)_time / FiveMinutes] = (with + duration, without + durationWithoutTaps);
    }

    /// By how many percent taps shortened the fights, in the five minutes where they helped least.
    double SpeedUpByTaps => 100 * _fights.Values.Select(fights => fights.WithoutTaps / fights.WithTaps - 1).DefaultIfEmpty().Min();

    /// Returns when the player reached this stage or a later one, because a warp can skip a land.
    double TimeOfStage(int stage) => Enumerable.Range(stage / C.Map.StageOneTheme + 1, 10).Min(land => TimeOf($"land {land}"));
    double TimeOf(string name) => _firstTimes.GetValueOrDefault(name, double.PositiveInfinity);

    /// The aims, with the limits for this player. Players with a special habit have wider limits, but must not be much too fast, and most
    /// of them must reach the end.
    /// With eight hours a day, the end must be more than a month away. Rebirths at every chance must not be faster than the usual way.
    internal IEnumerable<(string Aim, string Unit, double Value, double From, double To)> Aims()
    {
        var isUsual = habit == Habit.None;
        double MaxFor(double usual, double withHabit = double.PositiveInfinity) => isUsual ? usual : withHabit;
        var end = History[^1].Stage == C.Map.MaxStage ? _time / Hour : double.PositiveInfinity;
        var earliestEnd = habit switch { Habit.PlaysEightHours => 240, Habit.RebirthsEarly => 150, _ => 100 };
        var latestEnd = habit is Habit.BuysMostExpensive or Habit.NeverRebirths ? double.PositiveInfinity : MaxFor(150, 450);
        return
        [
            ("first upgrade", "s", _firstUpgrade, 0, 5),
            ("first guardian", "min", TimeOf(FirstGuardian) / 60, 0, 2),
            ("second guardian", "min", TimeOf(SecondGuardian) / 60, 0, 10),
            ("stage 10", "min", TimeOfStage(10) / 60, 1, 7),
            ("stage 50", "min", TimeOfStage(50) / 60, 8, 40),
            ("stage 100", "min", TimeOfStage(100) / 60, 18, 90),
            ("gap before 2 h", "min", LongestGap(0, TwoHours) / 60, 0, MaxFor(5, 6)),
            ("stuck at a boss", "min", _longestStop / 60, 0, MaxFor(30)),
            ("first rebirth", "h", RebirthTimes.Append(double.PositiveInfinity).First(), isUsual ? 5 : 0, MaxFor(7)),
            ("stage 1,000", "h", TimeOfStage(1000) / Hour, 10, MaxFor(40)),
            ("gap after 2 h", "h", LongestGap(TwoHours, Math.Max(TwoHours, _time)) / Hour, 0, MaxFor(3)),
            ("repeated stages", "%", RepeatedPercent, 0, MaxFor(35)),
            ("faster by taps", "%", SpeedUpByTaps, isUsual && !onlyWatches && taps >= 3 ? 20 : 0, double.PositiveInfinity),
            ("stage 6,000", "h", end, earliestEnd, latestEnd),
        ];
    }
}
