/*
 * Checks what follows a confirmed dialog: the request that is sent, the windows that stay open and
 * the DoingOtherContents flag. PressConfirm posts the event of a pressed button, Fake.Respond
 * plays the server, and Fake.Sent and Fake.Kinds record the requests. Tests that need a running
 * game call EnterGame first. For raids Dq.Timer is put into a stage change, which holds an entry
 * back until the state returns to default.
 */
using Xunit;
using Confirm = E.ConfirmPopupType;
using Kind = P.Packet;

namespace Checks.Popups;

/// What happens after the player has confirmed a dialog.
public sealed class ConfirmationChecks : PopupTest
{
    /// <summary>
    /// Posts the event without needing an open dialog, which lets No_confirmation_causes_an_error
    /// go through the types without showing each one.
    /// </summary>
    static void PressConfirm(Confirm type) => Do(() => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, type)));

    /// The player stays signed in if the progress could not be saved.
    [Fact]
    public void Logout_reports_a_refused_save()
    {
        // The doubled dollar sign keeps the single braces as JSON, and only the doubled braces
        // insert the error number.
        Fake.Respond = static _ => $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""";
        Do(static () => Api.Popup.ShowDialog(Confirm.Logout));
        PressConfirm(Confirm.Logout);
        Headless.Run(20);
        // GameBackUp must be the only request. Anything after it would mean that the logout went
        // on in spite of the refusal.
        Assert.Equal([Kind.GameBackUp], Fake.Kinds);
        Assert.Contains("ConfirmWindow", VisibleWindows);
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void No_confirmation_causes_an_error()
    {
        Fake.Respond = static _ => "{}";
        foreach (var type in Enum.GetValues<Confirm>())
        {
            if (type == Confirm.None) continue;
            PressConfirm(type);
            // A dialog or window opened by one type must not be there when the next is confirmed.
            Do(Api.Popup.CloseAll);
        }
        // Compares the count instead of using Assert.Empty, so that the failure message contains
        // the errors in full.
        Assert.True(Headless.Errors.Count == 0, string.Join("", Headless.Errors));
    }

    /// Otherwise the battle would never start a boss fight by itself again.
    [Theory]
    [InlineData(Confirm.RaidAccept), InlineData(Confirm.ReprintAccept)]
    public void Closing_the_question_about_a_raid_ends_DoingOtherContents(Confirm question)
    {
        Do(() => Api.Popup.ShowDialog(question));
        Assert.True(UI.G.DoingOtherContents);
        // Closed without an answer, so the flag has to be cleared by the closing itself and not by
        // a confirmation.
        Do(Api.Popup.CloseAll);
        Assert.False(UI.G.DoingOtherContents);
    }

    [Theory]
    [InlineData(E.WindowType.RebirthWindow), InlineData(E.WindowType.MineGameWindow)]
    public void DoingOtherContents_lasts_as_long_as_the_window(E.WindowType window)
    {
        EnterGame(1000);
        // True just for the mine game, and set before the window opens.
        UI.G.IsMiniGameAccepted = window == E.WindowType.MineGameWindow;
        Do(() => Api.Popup.Open(window));
        Assert.True(UI.G.DoingOtherContents);
        Do(Api.Popup.Close);
        Assert.False(UI.G.DoingOtherContents);
        Assert.Empty(Headless.Errors);
    }

    [Theory]
    [InlineData(Confirm.ExplorationStart, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.Act)]
    [InlineData(Confirm.CancelExploration, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.Cancel)]
    [InlineData(Confirm.ExplorationComplete, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.GetItem)]
    [InlineData(Confirm.EquipSell, Kind.UpdateMagicStone, "MagicStoneId", Stone)]
    [InlineData(Confirm.SealedEquipSell, Kind.UpdateSealedStone, "SealedStoneId", Stone)]
    [InlineData(Confirm.SkillEquipSell, Kind.UpdateSkillStone, "SkillStoneId", Stone)]
    public void A_confirmation_sends_the_request_that_belongs_to_the_question(Confirm question, Kind kind, string key, int value)
    {
        // The request takes its value from what is in focus, not from the event. The stone rows
        // must send the id 77, the exploration rows the PacketKind of their question, and Single
        // allows one request only.
        UI.G.FocusEquipId = Stone;
        UI.G.FocusAdventureKind = T.Server.AdventureKind.Level1;
        PressConfirm(question);
        Headless.Run(10);
        var (sent, req) = Fake.Sent.Single();
        Assert.Equal((kind, value), (sent, (int)req[key]!));
    }

    /// <summary>
    /// A constant, because attribute arguments must be known at compile time. Its value only has to
    /// come back in the request.
    /// </summary>
    const int Stone = 77;

    /// The exploration is over by the player's clock, but not by the server's.
    [Fact]
    public void Ending_an_exploration_too_early_reports_a_wrong_clock()
    {
        Fake.Respond = static _ => $$"""{ "Result": {{(int)T.Server.Err.TimeSetErr}} }""";
        UI.G.FocusAdventureKind = T.Server.AdventureKind.Level1;
        PressConfirm(Confirm.ExplorationComplete);
        Headless.Run(20);
        Assert.True(Api.Query.IsDialogOpen(Confirm.TimeSetErr));
    }

    /// <summary>
    /// The order matters: tables, storage, the event that the game is ready, and then the rubies,
    /// so that the earlier steps cannot replace the amount a test asks for.
    /// </summary>
    static void EnterGame(int rubies)
    {
        Gallery.LoadedAssets.RestoreTables();
        Do(static () => Headless.Make(new S.Storage()));
        Do(static () => Api.Events.AddEvent(E.ReadyToPlay.GetFromPool()));
        UserData.StorageValue.Ruby = rubies;
    }

    /// The tenth entry of a day costs rubies, and the eleventh is refused. Nothing is sent while the stage changes.
    [Theory]
    [InlineData(9, 50, Kind.StartRaid_v2), InlineData(9, 49), InlineData(10, 1000)]
    public void A_raid_costs_rubies_after_the_first_entry(int entries, int rubies, params Kind[] sent)
    {
        // The tenth entry is sent with 50 rubies but not with 49, and the eleventh not even with
        // 1000. Where no kind is given, sent is an empty array and no request may appear.
        EnterGame(rubies);
        UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
        UserData.ServerValue.RaidAccept = entries;
        Assert.Equal(entries, Dq.Ask.User.GetRaidAccept(UserData.ServerValue, T.Server.RaidType.SeasonRaid));
        // The confirmation comes during the stage change, so nothing may be sent yet. The entry
        // has to keep SeasonRaid, because the focus changes while it waits; with 10 entries used,
        // a request would reveal that the other raid was taken.
        Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
        PressConfirm(Confirm.RaidAccept);
        Assert.Empty(Fake.Kinds);
        // Selects another raid, whose first entry would be free.
        UI.G.FocusRaidType = T.Server.RaidType.ServantRaid;
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Equal(sent, Fake.Kinds);
    }

    /// The question stays open until the response arrives, so the player can confirm it again, or another one.
    [Theory]
    [InlineData(Confirm.RaidAccept, Kind.StartRaid_v2), InlineData(Confirm.ReprintAccept, Kind.StartReprint)]
    [InlineData(Confirm.RaidAccept, Kind.StartRaid_v2, Confirm.ReprintAccept)]
    [InlineData(Confirm.ReprintAccept, Kind.StartReprint, Confirm.RaidAccept)]
    public void Confirming_twice_enters_one_battle_once(Confirm question, Kind sent, Confirm other = Confirm.None)
    {
        EnterGame(1000);
        UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
        // Confirms again while the first request is still being answered. When the question is
        // repeated, the stage change is started first, so that a wrongly accepted second entry
        // would wait and show up after the reset to default. With another question, the second
        // battle is tried at once.
        Fake.Respond = kind =>
        {
            if (other == Confirm.None) Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
            ForemostUI.Confirmation.RunConfirmAction(other == Confirm.None ? question : other);
            return "{}";
        };
        PressConfirm(question);
        Headless.Run(20);
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Equal([sent], Fake.Kinds);
    }

    /// The stage change ends just after the player has cancelled or signed out.
    [Theory]
    [InlineData(Confirm.RaidAccept, false), InlineData(Confirm.ReprintAccept, false)]
    [InlineData(Confirm.RaidAccept, true), InlineData(Confirm.ReprintAccept, true)]
    public void A_raid_that_is_cancelled_before_it_starts_costs_nothing(Confirm question, bool byLogout)
    {
        EnterGame(1000);
        Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
        PressConfirm(question);
        // The logout runs its action directly, while the cancel goes through the event of the
        // dialog. Both must remove the waiting entry before the state returns to default, or it
        // would be sent then.
        if (byLogout) ForemostUI.Confirmation.RunConfirmAction(Confirm.DisconnectServer);
        else Do(() => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Cancel, question)));
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Empty(Fake.Kinds);
    }
}
