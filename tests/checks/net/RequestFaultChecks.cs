using System.Text;
using Gallery;
using T.Achievement;
using Xunit;

namespace Checks.Popups;

/// Makes all requests that a press can cause, with each fault of the connection. Afterwards game and server must have the same saves as
/// with a good connection.
public sealed class RequestFaultChecks
{
    /// The greatest number of presses for a row. Some rows make two requests, and each may fail.
    const int Patience = 5;

    /// The game's save after each row, with a good connection.
    static List<Records.Record[]>? s_expectedSaves;

    /// Fields that are not compared: some differ in each run, and some counts are calculated from other records.
    static readonly HashSet<string> s_ignoredFields =
    [
        "AccessToken", "DeviceId", $"AchievementCount{(int)AchievementType.성물_획득}", $"AchievementCount{(int)AchievementType.마스터_환생_횟수}",
        $"MissionCount{(int)MissionType.엔젤피그_보상_획득}", $"MissionCount{(int)MissionType.일일_미션_완료}",
    ];

    readonly StringBuilder _wrong = new();
    string[] _known = [], _knownMissing = [];

    [Fact]
    public void Every_kind_of_request_is_in_the_table_or_among_the_exceptions()
    {
        var pressed = TestGame.Rows.Select(static row => row.Kind).ToHashSet();
        Assert.Equal(
            Enumerable.Range(0, (int)P.Packet.End).Select(static kind => (P.Packet)kind), pressed.Concat(TestGame.Others.Keys).Order());
    }

    public static TheoryData<Fault> Faults => [.. Enum.GetValues<Fault>().Where(static fault => fault != Fault.EmptyResponse)];

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_request_has_its_effect_once_with_every_fault(Fault fault)
    {
        var good = Good();
        using (var day = new TestGame(fault, TestGame.Player))
        {
            foreach (var (row, save) in TestGame.Rows.Zip(good))
            {
                day.Begin();
                day.Press(row);
                for (var press = 1; press < Patience && !day.HasSucceeded; press++)
                {
                    if (New(TestGame.Missing(), ref _knownMissing) is { Length: > 0 } changed)
                        AddError(day, row, $"a failure has changed {changed}");
                    // The real server never returns an unknown error, and the queue drops it without a message.
                    if (fault != Fault.UnknownError && !day.HasShownError(row)) AddError(day, row, "nothing is told");
                    day.Press(row);
                }
                if (!day.HasSucceeded) AddError(day, row, "dead");
                Compare(day, row, save, s_ignoredFields);
            }
            day.SignIn();
            Assert.Equal([], TestGame.Missing());
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// Before each press, a late response opens another window, and changes the subject.
    [Fact]
    public void A_press_uses_the_subject_of_the_open_window()
    {
        var good = Good();
        using (var day = new TestGame(Fault.None, TestGame.Player, isInterrupted: true))
            foreach (var (row, save) in TestGame.Rows.Zip(good))
            {
                day.Begin();
                day.Press(row);
                if (!day.HasSucceeded) AddError(day, row, "refused");
                Compare(day, row, save, s_ignoredFields);
            }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// The server has handled the request, but the responses to it and to the next login are lost.
    [Fact]
    public void Nothing_is_lost_if_the_game_is_closed_before_the_response()
    {
        var good = Good();
        using (var day = new TestGame(Fault.None, TestGame.Player))
        {
            for (var i = 0; i < good.Count; i++)
            {
                var row = TestGame.Rows[i];
                day.Begin();
                var gold = UserData.StorageValue.Gold;
                // Later rows need the results of these requests.
                if (row.Kind is P.Packet.StartRaid_v2 or P.Packet.StartReprint or P.Packet.RankingDetail or P.Packet.AccountLink)
                    day.Press(row);
                else day.PressAndLeave(row);
                if (row.NeedsAnswer)
                {
                    day.Press(row);
                    if (!day.HasSucceeded) AddError(day, row, "cannot be pressed again");
                }
                var earned = UserData.StorageValue.Gold - gold;
                var due = i > 0 ? GoldOf(good[i]) - GoldOf(good[i - 1]) : 0;
                // Gold above the limit is cut off at the next change.
                var isRight = due switch { > 0 => earned >= due, < 0 => earned <= due, _ => earned == 0 };
                if (!isRight) AddError(day, row, $"{earned} gold, not {due}");
                // The bonus of new servants changes the damage only after the next login.
                Compare(day, row, good[i], [
                    .. s_ignoredFields, "CurrentArea", "Gold", $"AchievementCount{(int)AchievementType.가디언_DPS_최고_데미지}",
                ]);
            }
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// The server may leave out unchanged values. The rows after these change the stage or the battle, and need a complete response.
    [Fact]
    public void Empty_responses_leave_the_balances_unchanged()
    {
        using (var day = new TestGame(Fault.EmptyResponse, TestGame.Player))
        {
            var before = (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit);
            foreach (var row in TestGame.Rows.TakeWhile(static row => row.Kind != P.Packet.RaidInfo))
            {
                day.Begin();
                day.Press(row);
                if (Headless.Errors.Count > 0) AddError(day, row, string.Join("\n", Headless.Errors));
            }
            Assert.Equal(before, (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit));
        }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
    }

    /// Most requests are refused for these players.
    [Theory]
    [InlineData(false, 10), InlineData(true, 30)]
    public void Game_and_server_have_equal_saves_for_new_and_experienced_players(bool playsForWeeks, int least)
    {
        var granted = 0;
        using (var day = new TestGame(Fault.None, () => playsForWeeks ? Accounts.Weeks() : Accounts.FirstDay()))
            foreach (var row in TestGame.Rows)
            {
                day.Begin();
                day.Press(row);
                if (day.HasSucceeded) granted++;
                Compare(day, row, [], []);
            }
        Assert.True(_wrong.Length == 0, $"{_wrong}");
        Assert.InRange(granted, least, TestGame.Rows.Length);
    }

    static List<Records.Record[]> Good()
    {
        if (s_expectedSaves is not null) return s_expectedSaves;
        var checks = new RequestFaultChecks();
        List<Records.Record[]> saves = [];
        using (var day = new TestGame(Fault.None, TestGame.Player))
            foreach (var row in TestGame.Rows)
            {
                day.Begin();
                day.Press(row);
                if (!day.HasSucceeded) checks.AddError(day, row, "refused");
                checks.Compare(day, row, [], []);
                saves.Add(TestGame.Save());
            }
        Assert.True(checks._wrong.Length == 0, $"{checks._wrong}");
        return s_expectedSaves = saves;
    }

    void AddError(TestGame day, TestGame.Row row, string what) => _wrong.AppendLine($"{row.Kind}, {row.Name}: {what} {day}");

    void Compare(TestGame day, TestGame.Row row, Records.Record[] good, HashSet<string> except)
    {
        if (New(TestGame.Differences(good, except), ref _known) is { Length: > 0 } differences) AddError(day, row, $"game: {differences}");
        if (New(TestGame.Missing(), ref _knownMissing) is { Length: > 0 } missing) AddError(day, row, $"server: {missing}");
        if (Headless.Errors.Count > 0) AddError(day, row, string.Join("\n", Headless.Errors));
    }

    /// Returns only the differences that the last row has caused.
    static string New(string[] differences, ref string[] known)
    {
        var fresh = string.Join("; ", differences.Except(known));
        known = differences;
        return fresh;
    }

    static long GoldOf(Records.Record[] save) => save.OfType<T.Ud.Storage>().Single().Gold;
}
