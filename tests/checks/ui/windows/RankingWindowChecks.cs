/*
 * Checks the ranking window and the window with a player's details. A fake server gives the same
 * board data to every request unless a test replaces its response. OpenBoard chooses the board
 * through shared state before it opens the window, and the tests then tap tabs, let time pass or
 * change the user. They judge the outcome by the order of the tabs, the number of requests and the
 * words on the screen.
 */
using ForemostUI;
using T.Dq;
using Xunit;

namespace Checks.Popups;

/// The ranking boards.
public sealed class RankingWindowChecks : WindowTest
{
    /// <summary>
    /// The stage 77 is easy to find on the screen, and its presence tells whether the board data is
    /// shown.
    /// </summary>
    const string BoardData = """{ "Ranks": [], "Me": { "StageRanking": 1, "HighestStage": 77 } }""";

    public RankingWindowChecks() => _fake.Respond = static _ => $$"""{ "SData": {{BoardData}}, "RData": {{BoardData}} }""";

    static void OpenBoard(RankingType board)
    {
        UI.G.FocusRankingType = board;
        Open(E.WindowType.RankingWindow);
        Headless.Run(20);
    }

    /// Returns the boards of the five buttons, from left to right.
    static string Tabs()
    {
        var window = Scenes.GetAll<RankingWindow>()[0];
        var tabs = window.Object.GetAll<Grid>()[0].Object.GetAll<Button>();
        // The sort reads all positions before the first tap, so a tab that moves when it is tapped
        // cannot change the order of the result. Each name comes from the board that the window
        // shows after the tap.
        return string.Join(" ", Enumerable.Range(0, 5).OrderBy(i => tabs[i].Middle.X).Select(i =>
        {
            Headless.Tap(tabs[i].Middle);
            Headless.Run(4);
            return window.Board.Type;
        }));
    }

    /// <summary>
    /// The stage board stays first and one raid board follows it. In the third case the opened
    /// board wins over the player's registration. In the last case no raid board is opened, and the
    /// free season puts the servant raid first although the player is registered for the new raid.
    /// </summary>
    [Theory]
    [InlineData(RankingType.Raid, T.Map.RegularType.Regular, false, "Stage Raid NewRaid ServantRaid MissionPoint")]
    [InlineData(RankingType.NewRaid, T.Map.RegularType.Regular, true, "Stage NewRaid Raid ServantRaid MissionPoint")]
    [InlineData(RankingType.ServantRaid, T.Map.RegularType.Regular, false, "Stage ServantRaid Raid NewRaid MissionPoint")]
    [InlineData(RankingType.Stage, T.Map.RegularType.Free, true, "Stage ServantRaid Raid NewRaid MissionPoint")]
    public void The_raid_board_that_concerns_the_player_comes_first(RankingType opened, T.Map.RegularType season, bool isNew, string tabs)
    {
        UI.G.PakageType = season;
        UserData.ServerValue.RaidRankRegisteType = isNew
            ? T.Server.RaidRankRegisteType.NewAndIntegrate
            : T.Server.RaidRankRegisteType.Integrate;
        OpenBoard(opened);
        Assert.Equal(tabs, Tabs());
    }

    /// Minutes since the board was last opened, and whether the player has cleared a stage since then.
    [Theory]
    [InlineData(4.8, false, 1), InlineData(5.2, false, 2), InlineData(1, true, 2)]
    public void A_board_is_requested_again_after_five_minutes_or_a_new_stage(double minutes, bool hasNewStage, int requests)
    {
        OpenBoard(RankingType.Stage);
        Api.Popup.Close();
        // Runs 60 frames of as many seconds as there are minutes: 4.8 gives 288 seconds, just
        // below the limit of 300, and 5.2 gives 312.
        Headless.Run(60, minutes);
        Array.Fill(UI.G.StageClear, hasNewStage);
        OpenBoard(RankingType.Stage);
        Assert.Equal(requests, _fake.Kinds.Count(static kind => kind == P.Packet.GetRanking));
    }

    [Fact]
    public void Boards_are_cleared_when_another_player_signs_in()
    {
        OpenBoard(RankingType.Stage);
        // The number must be visible first, or its absence at the end would prove nothing.
        Assert.Contains(Words, static word => word.Contains("77"));
        Api.Popup.Close();
        Headless.Run(6);
        UserData.ServerValue.UserId = "GU_somebody";
        // The request of the second player fails, so no new data can replace the old board. It has
        // to be cleared because of the user id alone.
        _fake.Respond = _ => $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""";
        OpenBoard(RankingType.Stage);
        Assert.DoesNotContain(Words, static word => word.Contains("77"));
    }

    [Fact]
    public void A_touched_character_changes_expression_for_a_moment()
    {
        UI.G.UserDetail = new() { MainUnitId = Api.Id.ToId(T.Unit.Type.마스터, 1) };
        Open(E.WindowType.UserDetailWindow);
        Headless.Run(20);
        // The character is the tallest button in the window.
        var figure = Scenes.GetAll<UserDetailWindow>()[0].Object.GetAll<Button>().MaxBy(static button => button.Size.Y)!;
        // Exactly one image of the figure may be enabled at a time, or Single throws. That image
        // is the current expression.
        Picture Face() => figure.Object.GetAll<Image>().Single(static image => image.Enabled).Picture!;
        var calm = Face();
        figure.Press();
        Headless.Run(2);
        Assert.NotEqual(calm, Face());
        Headless.Run(30);
        Assert.Equal(calm, Face());
    }
}
