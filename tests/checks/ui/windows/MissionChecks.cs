/*
 * Checks the missions window against a fake server whose answers the tests choose. Each test first
 * puts the user data into the state it needs and then opens the window. It acts by pressing
 * buttons by their words or by posting events, and lets some frames run before it looks at the
 * result. Results are read from the visible rows, from the dots on buttons and from the requests
 * that the fake server recorded.
 */
using ForemostUI;
using T.Achievement;
using Wandlight.Layout;
using Xunit;

namespace Checks.Popups;

/// The list of missions: rewards, order and dots.
public sealed class MissionChecks : WindowTest
{
    const string Paid = """{ "AddRuby": 10, "CurrentFreeRuby": 10 }""", Refused = """{ "Result": -100000 }""";

    static T.Ud.Achievements Goals => UserData.AchievementsValue;

    /// <summary>
    /// Only active rows of the panel at X = 0 count, which leaves out panels that are placed
    /// elsewhere. Y grows upwards, so the descending order lists the rows from top to bottom. The
    /// first paragraph of a row is its title.
    /// </summary>
    static string[] Rows => [.. Scenes.GetAll<AchievementItem>()
        .Where(static row => row.Active && row.Object.GetInParents<AchievementPanel>()!.Object.Position.X == 0)
        .OrderByDescending(static row => ((Element)row).Middle.Y)
        .Select(static row => row.Object.GetAll<Paragraph>().First().Text.ToString())];

    /// The mission for the login can always be claimed. That for taps is already completed.
    [Theory]
    [InlineData(Paid, true), InlineData(Refused, false)]
    public void A_reward_at_the_top_of_the_missions_can_be_claimed(string response, bool isPaid)
    {
        _fake.Respond = _ => response;
        // The count is set to exactly the goal of the mission, which is enough for a claim.
        Goals.SetMissionCount(MissionType.가디언_레벨업, DataBase.Achievement.MissionData(MissionType.가디언_레벨업).Value);
        Goals.SetMissionComplete(MissionType.탭_공격_횟수, true);
        Open(E.WindowType.MissionsWindow);
        Assert.Equal(["Level up guardians", "Drop by today", "Send monsters home"], Rows[..3]);
        Press("Claim");
        Headless.Run(20);
        Assert.Single(_fake.Kinds, P.Packet.AchievementComplete);
        // After a paid claim the row gives up the top place to the login mission. A refused claim
        // must leave the row, its state and the messages as they were.
        Assert.Equal(isPaid ? "Drop by today" : "Level up guardians", Rows[0]);
        Assert.Equal(isPaid, Goals.GetMissionComplete(MissionType.가디언_레벨업));
        Assert.Equal(isPaid, Words.Any(static word => word.StartsWith("Received: Ruby")));
    }

    /// The servant arrives after the response to the claim.
    [Fact]
    public void The_dot_of_the_achievements_disappears_when_the_servant_arrives()
    {
        // This button stands outside the window but has the same kind of dot, so both places must
        // react to the same change.
        var button = Headless.Show(Build.Button(Text.Verbatim(""), static () => { }), order: -1);
        _ = new MainUI.NewIcon(E.SetNewIcon.TargetType.Achievement, button);
        Goals.SetMissionComplete(MissionType.일일_로그인, true);
        var achievement = Api.Query.Achievement.GetAchievement(AchievementType.서번트_처치)!;
        // The count reaches the goal of the current step, so a reward is waiting and the dot has a
        // reason to be on.
        achievement.Count = achievement.Db.Value[achievement.Step];
        Open(E.WindowType.MissionsWindow);
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Achievement, true, E.SetNewIcon.SetType.Set));
        // Both dots must be on first, or the check at the end would also pass if they had never
        // appeared.
        Assert.Equal((true, true), (Find("Achievements").HasNewIcon, button.HasNewIcon));
        // The user data changes before the update is announced, so whoever handles the
        // announcement already finds the servant.
        UserData.GuardiansValue.SetServantGrade(achievement.Step + 1, T.Guardian.Grade.Normal);
        Api.Cash.Update(T.Cash.Type.Guardian_ServantGet);
        Headless.Run(4);
        Assert.Equal((false, false), (Find("Achievements").HasNewIcon, button.HasNewIcon));
    }

    /// The first one has been claimed, the second and third can be.
    [Fact]
    public void The_missions_open_with_the_special_ones_if_they_have_a_reward()
    {
        Dq.Ask.User.SetTranscendenceComplete(UserData.ServerValue, 1, true);
        // One stage past the goal of the third mission, so the second and third are reached.
        UserData.MapValue.CurrentStage = (int)Api.Query.Achievement.GetTranscendence(3)!.Db.Value + 1;
        Open(E.WindowType.MissionsWindow);
        // The list must begin with 2, 3, 4 and 5: the claimed first mission may not take a place
        // among the top four.
        var stages = new[] { 2, 3, 4, 5 }.Select(static i => Api.Query.Achievement.GetTranscendence(i)!.Db.Value);
        Assert.Equal([.. stages.Select(static stage => $"Pass stage {stage} in one journey")], Rows[..4]);
    }

    /// Each monster counts for a challenge, and the battle goes on behind the window.
    [Fact]
    public void Defeated_monsters_do_not_restore_the_dot_of_the_mission_points()
    {
        var key = C.Ui.NewIconDiskKey[(int)E.SetNewIcon.TargetType.MissionPoint]!;
        // The dot starts switched on, on disk as well. Opening the points must switch it off, and
        // the defeated monster may not bring it back, neither on the button nor on disk.
        Api.Disk.SetBool(key, true);
        Headless.Show(MainUI.NewIcon.On(Build.Button(Text.Verbatim("x"), static () => { }), E.SetNewIcon.TargetType.MissionPoint));
        Goals.SetChallengeMissionStep(ChallengeMissionType.일반_몬스터_처치, 1);
        Open(E.WindowType.MissionsWindow);
        Press("Points");
        Post(E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default));
        Assert.False(Find("Points").HasNewIcon);
        Api.Popup.Close();
        Headless.Run(4);
        Assert.False(Api.Disk.GetBool(key, true));
    }

    [Fact]
    public void Repeatable_challenges_are_listed_after_the_first_one_is_completed()
    {
        Open(E.WindowType.MissionsWindow);
        Press("Points");
        Press("Challenges");
        var list = Scenes.GetAll<AchievementPanel>().First(static panel => panel.Object.Position.X == 0).Object.GetAll<Scroll>().First();
        var before = list.Content.Size.Y;
        var first = Api.Query.Achievement.GetChallengMission(ChallengeMissionType.레이드_보스_첫_격파)!;
        // The last step counts as completion. The event then tells the open window about it, as
        // the window was built before the change.
        first.Step = first.MaxStep;
        Api.Events.AddEvent(E.UpdateChallengeMission.GetFromPool(first));
        Headless.Run(4);
        // The list is measured by the height of its content, which must grow by 80 to 120 units.
        Assert.InRange(list.Content.Size.Y - before, 80, 120);
    }

    /// The count is the only thing in the row that changes.
    [Fact]
    public void A_repeated_challenge_shows_its_new_count()
    {
        Open(E.WindowType.MissionsWindow);
        Press("Points");
        Press("Challenges");
        Assert.Equal("Drop by 7 days in a row [0]", Rows[0]);
        var week = Api.Query.Achievement.GetChallengMission(ChallengeMissionType.연속_7일_출석)!;
        week.Step = 1;
        Api.Events.AddEvent(E.UpdateChallengeMission.GetFromPool(week));
        Headless.Run(4);
        // The title must stay the same apart from the number in brackets, and the row must stay at
        // the top.
        Assert.Equal("Drop by 7 days in a row [1]", Rows[0]);
    }
}
