using System.Text;
using Gallery;
using T.Achievement;
using Xunit;

namespace Checks.Popups;

/// Nothing is paid twice or lost, whatever becomes of an answer: after each press game and server have what a good connection leaves.
public sealed class PressChecks
{
    /// Some ask two questions, and each may fail.
    const int Patience = 5;

    /// By the number of the row: the game's save after a day without faults.
    static List<Records.Record[]>? s_good;

    /// These differ from day to day; and some goals are counted elsewhere, where the game reads them.
    static readonly HashSet<string> s_elsewhere =
    [
        "AccessToken", "DeviceId", $"AchievementCount{(int)AchievementType.성물_획득}", $"AchievementCount{(int)AchievementType.마스터_환생_횟수}",
        $"MissionCount{(int)MissionType.엔젤피그_보상_획득}", $"MissionCount{(int)MissionType.일일_미션_완료}",
    ];

    readonly StringBuilder _wrong = new();
    string[] _known = [], _knownMissing = [];

    [Fact]
    public void Every_kind_has_a_press_or_a_reason()
    {
        var pressed = PressDay.Rows.Select(static row => row.Kind).ToHashSet();
        Assert.Equal(
            Enumerable.Range(0, (int)P.Packet.End).Select(static kind => (P.Packet)kind), pressed.Concat(PressDay.Others.Keys).Order());
    }

    public static TheoryData<Fault> Faults => [.. Enum.GetValues<Fault>().Where(static fault => fault != Fault.Emptiness)];

    [Theory]
    [MemberData(nameof(Faults))]
    public void Whatever_becomes_of_an_answer_it_counts_once(Fault fault)
    {
        var good = Good();
        using (var day = new PressDay(fault, PressDay.Player))
        {
            foreach (var (row, save) in PressDay.Rows.Zip(good))
            {
                day.Begin();
                day.Press(row);
                for (var press = 1; press < Patience && !day.HasSucceeded; press++)
                {
                    if (New(PressDay.Missing(), ref _knownMissing) is { Length: > 0 } changed)
                        Complain(day, row, $"a failure has changed {changed}");
                    // The server's rules forbid an answer without meaning, and the queue drops it.
                    if (fault != Fault.Silence && !day.HasComplained(row)) Complain(day, row, "nothing is told");
                    day.Press(row);
                }
                if (!day.HasSucceeded) Complain(day, row, "dead");
                Compare(day, row, save, s_elsewhere);
            }
            day.SignIn();
            Assert.Equal([], PressDay.Missing());
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// Whatever an answer speaks of that comes late, and whatever has covered the window meanwhile.
    [Fact]
    public void A_press_is_meant_for_what_the_player_sees()
    {
        var good = Good();
        using (var day = new PressDay(Fault.None, PressDay.Player, isInterrupted: true))
            foreach (var (row, save) in PressDay.Rows.Zip(good))
            {
                day.Begin();
                day.Press(row);
                if (!day.HasSucceeded) Complain(day, row, "refused");
                Compare(day, row, save, s_elsewhere);
            }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// Each deed was done before he left, and the answer to his next login is lost, too.
    [Fact]
    public void Who_leaves_before_the_answer_comes_loses_nothing()
    {
        var good = Good();
        using (var day = new PressDay(Fault.None, PressDay.Player))
        {
            for (var i = 0; i < good.Count; i++)
            {
                var row = PressDay.Rows[i];
                day.Begin();
                var gold = UserData.StorageValue.Gold;
                // One must be in a raid to leave it.
                if (row.Kind is P.Packet.StartRaid_v2 or P.Packet.StartReprint or P.Packet.RankingDetail or P.Packet.AccountLink)
                    day.Press(row);
                else day.PressAndLeave(row);
                if (row.NeedsAnswer)
                {
                    day.Press(row);
                    if (!day.HasSucceeded) Complain(day, row, "cannot be pressed again");
                }
                var earned = UserData.StorageValue.Gold - gold;
                var due = i > 0 ? GoldOf(good[i]) - GoldOf(good[i - 1]) : 0;
                // Only a full vault cuts what comes, and that with the next coin.
                var isRight = due switch { > 0 => earned >= due, < 0 => earned <= due, _ => earned == 0 };
                if (!isRight) Complain(day, row, $"{earned} gold, not {due}");
                // What grown servants add to the damage counts from the next login on.
                Compare(day, row, good[i], [
                    .. s_elsewhere, "CurrentArea", "Gold", $"AchievementCount{(int)AchievementType.가디언_DPS_최고_데미지}",
                ]);
            }
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// The server may leave out whatever has not changed; only who leaves the road must be told where he is.
    [Fact]
    public void An_answer_that_says_nothing_new_is_understood()
    {
        using (var day = new PressDay(Fault.Emptiness, PressDay.Player))
        {
            var before = (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit);
            foreach (var row in PressDay.Rows.TakeWhile(static row => row.Kind != P.Packet.RaidInfo))
            {
                day.Begin();
                day.Press(row);
                if (Headless.Errors.Count > 0) Complain(day, row, string.Join("\n", Headless.Errors));
            }
            Assert.Equal(before, (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit));
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// Most of it is refused to them.
    [Theory]
    [InlineData(false, 10), InlineData(true, 30)]
    public void Whoever_presses_has_the_same_as_the_server(bool playsForWeeks, int least)
    {
        var granted = 0;
        using (var day = new PressDay(Fault.None, () => playsForWeeks ? Accounts.Weeks() : Accounts.FirstDay()))
            foreach (var row in PressDay.Rows)
            {
                day.Begin();
                day.Press(row);
                if (day.HasSucceeded) granted++;
                Compare(day, row, [], []);
            }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
        Assert.InRange(granted, least, PressDay.Rows.Length);
    }

    static List<Records.Record[]> Good()
    {
        if (s_good is not null) return s_good;
        var checks = new PressChecks();
        List<Records.Record[]> saves = [];
        using (var day = new PressDay(Fault.None, PressDay.Player))
            foreach (var row in PressDay.Rows)
            {
                day.Begin();
                day.Press(row);
                if (!day.HasSucceeded) checks.Complain(day, row, "refused");
                checks.Compare(day, row, [], []);
                saves.Add(PressDay.Save());
            }
        Assert.True(checks._wrong.Length == 0, $"{checks._wrong}");
        return s_good = saves;
    }

    void Complain(PressDay day, PressDay.Row row, string what) => _wrong.AppendLine($"{row.Kind}, {row.Name}: {what} {day}");

    void Compare(PressDay day, PressDay.Row row, Records.Record[] good, HashSet<string> except)
    {
        if (New(PressDay.Differences(good, except), ref _known) is { Length: > 0 } differences) Complain(day, row, $"game: {differences}");
        if (New(PressDay.Missing(), ref _knownMissing) is { Length: > 0 } missing) Complain(day, row, $"server: {missing}");
        if (Headless.Errors.Count > 0) Complain(day, row, string.Join("\n", Headless.Errors));
    }

    /// What one row has spoilt is told once.
    static string New(string[] differences, ref string[] known)
    {
        var fresh = string.Join("; ", differences.Except(known));
        known = differences;
        return fresh;
    }

    static long GoldOf(Records.Record[] save) => save.OfType<T.Ud.Storage>().Single().Gold;
}
