using System.Text;
using Gallery;
using T.Achievement;
using Xunit;

namespace Checks.Popups;

/// Makes all requests that a press can cause, with each fault of the connection. Afterwards game and server must have the same saves as
/// with a good connection.
public sealed class RequestFaultChecks
{
    /// Some rows make two requests, and each may fail.
    const int MaxPresses = 5;

    /// The game's save after each row, with a good connection.
    static List<Records.Record[]>? s_expectedSaves;

    /// Fields that are not compared: some differ in each run, and some counts are calculated from other records.
    static readonly HashSet<string> s_ignoredFields =
    [
        "AccessToken", "DeviceId", $"AchievementCount{(int)AchievementType.성물_획득}", $"AchievementCount{(int)AchievementType.마스터_환생_횟수}",
        $"MissionCount{(int)MissionType.엔젤피그_보상_획득}", $"MissionCount{(int)MissionType.일일_미션_완료}",
    ];

    readonly StringBuilder _errors = new();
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
        var expected = GetExpectedSaves();
        using (var game = new TestGame(fault, TestGame.Player))
        {
            foreach (var (row, save) in TestGame.Rows.Zip(expected))
            {
                game.Begin();
                game.Press(row);
                for (var press = 1; press < MaxPresses && !game.HasSucceeded; press++)
                {
                    if (GetNew(TestGame.Missing(), ref _knownMissing) is { Length: > 0 } changed)
                        AddError(game, row, $"a failure has changed {changed}");
                    // The real server never returns an unknown error, and the queue drops it without a message.
                    if (fault != Fault.UnknownError && !game.HasShownError(row)) AddError(game, row, "no error is shown");
                    game.Press(row);
                }
                if (!game.HasSucceeded) AddError(game, row, "has failed repeatedly");
                Compare(game, row, save, s_ignoredFields);
            }
            game.SignIn();
            Assert.Equal([], TestGame.Missing());
        }
        Assert.True(_errors.Length == 0, $"{_errors}");
    }

    /// Before each press, a late response opens another window, and changes the subject.
    [Fact]
    public void A_press_uses_the_subject_of_the_open_window()
    {
        var expected = GetExpectedSaves();
        using (var game = new TestGame(Fault.None, TestGame.Player, isInterrupted: true))
            foreach (var (row, save) in TestGame.Rows.Zip(expected))
            {
                game.Begin();
                game.Press(row);
                if (!game.HasSucceeded) AddError(game, row, "refused");
                Compare(game, row, save, s_ignoredFields);
            }
        Assert.True(_errors.Length == 0, $"{_errors}");
    }

    /// The server has handled the request, but the responses to it and to the next login are lost.
    [Fact]
    public void Nothing_is_lost_if_the_game_is_closed_before_the_response()
    {
        var expected = GetExpectedSaves();
        using (var game = new TestGame(Fault.None, TestGame.Player))
        {
            for (var i = 0; i < expected.Count; i++)
            {
                var row = TestGame.Rows[i];
                game.Begin();
                var gold = UserData.StorageValue.Gold;
                // Later rows need the results of these requests.
                if (row.Kind is P.Packet.StartRaid_v2 or P.Packet.StartReprint or P.Packet.RankingDetail or P.Packet.AccountLink)
                    game.Press(row);
                else game.PressAndLeave(row);
                if (row.NeedsResponse)
                {
                    game.Press(row);
                    if (!game.HasSucceeded) AddError(game, row, "cannot be pressed again");
                }
                var earned = UserData.StorageValue.Gold - gold;
                var due = i > 0 ? GoldOf(expected[i]) - GoldOf(expected[i - 1]) : 0;
                // Gold above the limit is cut off at the next change.
                var isRight = due switch { > 0 => earned >= due, < 0 => earned <= due, _ => earned == 0 };
                if (!isRight) AddError(game, row, $"{earned} gold, not {due}");
                // The bonus of new servants changes the damage only after the next login.
                Compare(game, row, expected[i], [
                    .. s_ignoredFields, "CurrentArea", "Gold", $"AchievementCount{(int)AchievementType.가디언_DPS_최고_데미지}",
                ]);
            }
        }
        Assert.True(_errors.Length == 0, $"{_errors}");
    }

    /// The server may leave out unchanged values. The rows after these change the stage or the battle, and need a complete response.
    [Fact]
    public void Empty_responses_leave_the_balances_unchanged()
    {
        using (var game = new TestGame(Fault.EmptyResponse, TestGame.Player))
        {
            var before = (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit);
            foreach (var row in TestGame.Rows.TakeWhile(static row => row.Kind != P.Packet.RaidInfo))
            {
                game.Begin();
                game.Press(row);
                if (Headless.Errors.Count > 0) AddError(game, row, string.Join("\n", Headless.Errors));
            }
            Assert.Equal(before, (UserData.StorageValue.Ruby, UserData.StorageValue.Venus, UserData.StorageValue.Fruit));
        }
        Assert.True(_errors.Length == 0, $"{_errors}");
    }

    /// Most requests are refused for these players.
    [Theory]
    [InlineData(false, 10), InlineData(true, 30)]
    public void Game_and_server_have_equal_saves_for_new_and_experienced_players(bool playsForWeeks, int minSuccesses)
    {
        var successes = 0;
        using (var game = new TestGame(Fault.None, () => playsForWeeks ? Accounts.AfterSomeWeeks() : Accounts.FirstDay()))
            foreach (var row in TestGame.Rows)
            {
                game.Begin();
                game.Press(row);
                if (game.HasSucceeded) successes++;
                Compare(game, row, [], []);
            }
        Assert.True(_errors.Length == 0, $"{_errors}");
        Assert.InRange(successes, minSuccesses, TestGame.Rows.Length);
    }

    static List<Records.Record[]> GetExpectedSaves()
    {
        if (s_expectedSaves is not null) return s_expectedSaves;
        var checks = new RequestFaultChecks();
        List<Records.Record[]> saves = [];
        using (var game = new TestGame(Fault.None, TestGame.Player))
            foreach (var row in TestGame.Rows)
            {
                game.Begin();
                game.Press(row);
                if (!game.HasSucceeded) checks.AddError(game, row, "refused");
                checks.Compare(game, row, [], []);
                saves.Add(TestGame.Save());
            }
        Assert.True(checks._errors.Length == 0, $"{checks._errors}");
        return s_expectedSaves = saves;
    }

    void AddError(TestGame game, TestGame.Row row, string what) => _errors.AppendLine($"{row.Kind}, {row.Name}: {what} {game}");

    void Compare(TestGame game, TestGame.Row row, Records.Record[] expected, HashSet<string> except)
    {
        if (GetNew(TestGame.Differences(expected, except), ref _known) is { Length: > 0 } differences)
            AddError(game, row, $"game: {differences}");
        if (GetNew(TestGame.Missing(), ref _knownMissing) is { Length: > 0 } missing) AddError(game, row, $"server: {missing}");
        if (Headless.Errors.Count > 0) AddError(game, row, string.Join("\n", Headless.Errors));
    }

    /// Returns only the differences that the last row has caused.
    static string GetNew(string[] differences, ref string[] known)
    {
        var fresh = string.Join("; ", differences.Except(known));
        known = differences;
        return fresh;
    }

    static long GoldOf(Records.Record[] save) => save.OfType<T.Ud.Storage>().Single().Gold;
}
