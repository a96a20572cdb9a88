/*
 * Checks the profile window, its choice of the main character, the greeting and the raid results,
 * using a fake server that records requests. The constructor gives the player two guardians in
 * addition to the master. Most tests open the profile through OpenProfile, which also runs the
 * frames that the window needs, and then press buttons by word or by picture. The last test needs
 * no window and sorts ranking rows directly.
 */
using ForemostUI;
using T.Ranking;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The player's own profile.
public sealed class ProfileChecks : WindowTest
{
    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    public ProfileChecks()
    {
        Api.Unit.StaticInit();
        // With the master, these two make a ring of three characters for the arrows, with a wide
        // gap between their numbers.
        foreach (var guardian in new[] { 3, 40 }) Guardians.SetIsOpen(guardian, true);
    }

    static void OpenProfile()
    {
        Open(E.WindowType.MyInfoWindow);
        Headless.Run(20);
    }

    /// The arrows skip characters that the player does not own.
    [Fact]
    public void The_main_character_is_chosen_from_the_characters_that_the_player_owns()
    {
        OpenProfile();
        Press("Change");
        List<int> seen = [];
        foreach (var arrow in new[] { Signs.Right, Signs.Right, Signs.Right, Signs.Left })
        {
            Press(arrow);
            seen.Add(UI.G.FocusUnitId);
        }
        // From the master, three steps to the right reach 3, then 40, then wrap round to the
        // master. One step to the left wraps back to 40.
        Assert.Equal([UnitOf(3), UnitOf(40), Gd.Master.Master.Id, UnitOf(40)], seen);
        Press("Choose");
        Headless.Run(6);
        // Browsing with the arrows may not send anything. The only request comes from the final
        // choice.
        Assert.Equal([P.Packet.ChangeMainUnit], _fake.Kinds);
        Assert.Equal(UnitOf(40), UserData.MasterValue.MainUnit);
    }

    /// Another character is shown when the window closes, but it has not been chosen.
    [Fact]
    public void A_new_costume_does_not_change_the_main_character()
    {
        OpenProfile();
        Press("Change");
        Press(Signs.Right);
        UI.G.IsChangeMainUnit = true;
        Api.Popup.Close();
        Headless.Run(6);
        // The arrow has moved the focus to guardian 3, yet the one request sent on closing must
        // still name the master.
        Assert.Equal(Gd.Master.Master.Id, (int)_fake.Sent.Single().Req["MainUnitId"]!);
    }

    /// <summary>
    /// The limit is 40 UTF-16 units. A text of 41 digits loses its last one. The balloon takes two
    /// units, so 39 digits and a balloon make 41; a cut after 40 would split the pair, and
    /// therefore the whole balloon goes.
    /// </summary>
    [Theory]
    [InlineData("Hello!", "Hello!"), InlineData("1234567890123456789012345678901234567890", "1234567890123456789012345678901234567890")]
    [InlineData("12345678901234567890123456789012345678901", "1234567890123456789012345678901234567890")]
    [InlineData("123456789012345678901234567890123456789🎈", "123456789012345678901234567890123456789")]
    public void A_long_greeting_is_not_cut_within_a_character(string written, string sent)
    {
        OpenProfile();
        Scenes.GetAll<TextField>().Single(static field => field.Active).Value = written;
        Press("Send");
        Assert.Equal(sent, (string)_fake.Sent.Single().Req["Comment"]!);
        Assert.Equal([Confirm.SetCommentSuccessFully], _dialogs);
    }

    [Fact]
    public void Raid_results_are_requested_until_a_response_succeeds()
    {
        // Only the first response is an error. The counter shows how often the window really
        // asked.
        var responses = 0;
        _fake.Respond = _ => ++responses == 1
            ? $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }"""
            : """
            { "RData": { "Ranks": [
                { "Season": 2, "Ranking": 7, "ClearTime": 10000, "Damage": 5 }, null, { "Season": 3, "ClearTime": 45.678 }
            ] } }
            """;
        OpenProfile();
        // The first visit fails and shows a dialog, the second asks again and succeeds, and the
        // third uses the result that was kept. Three visits therefore make two requests.
        for (var i = 0; i < 3; i++)
        {
            Press("Details");
            Headless.Run(20);
            if (i == 0)
            {
                Assert.Equal([Confirm.CantGetRankingInfo], _dialogs);
                Api.Popup.Close();
                Headless.Run(20);
            }
            Press("Profile");
        }
        Assert.Equal(2, responses);
        Press("Details");
        string Places() => string.Join(" ", Words.Where(static w => w.StartsWith("Raid place")));
        // Season 3 comes first and has no ranking, so it shows a dash; season 2 shows 7. The null
        // entry gives no place. The time 45.678 is cut to 45.67, not rounded.
        Assert.Equal("Raid place : - Raid place : 7", Places());
        Assert.Contains("45.67", Words);
        // The second button of the panel reverses the order of the seasons.
        Headless.Tap(Scenes.GetAll<RankingPanel>()[0].Object.GetAll<Button>()[1].Middle);
        Headless.Run(4);
        Assert.Equal("Raid place : 7 Raid place : -", Places());

        // Another player signs in.
        Press("Profile");
        // The kept results belong to the former user, so a new user id must lead to empty places.
        UserData.ServerValue.UserId = "GU_somebody";
        _fake.Respond = _ => """{ "RData": { "Ranks": [] } }""";
        Press("Details");
        Headless.Run(20);
        Assert.Equal("", Places());
    }

    [Fact]
    public void Missing_raid_results_are_sorted_last()
    {
        var order = new RankingDataCommonComparer();
        RankingDataCommon?[] Rows() => [null, new() { Season = 3 }, null, new() { Season = 8 }];
        string Sorted() => string.Join(" ", Rows().Order(order).Select(static row => row?.Season ?? 0));
        // Null rows are printed as 0. They must stay at the end in both directions, so the
        // ascending order is not simply the reverse of the descending one.
        Assert.Equal("8 3 0 0", Sorted());
        order.SetConfig(false);
        Assert.Equal("3 8 0 0", Sorted());
    }
}
