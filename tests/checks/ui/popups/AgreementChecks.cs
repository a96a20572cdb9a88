/*
 * Checks what a confirmed question sets off, from the event or direct call to the requests that
 * reach Peer. Agree posts the confirmation as the dialog would, Peer.Answer supplies the reply,
 * and Peer.Kinds or Peer.Asked shows what was sent. The raid tests first call Play to get a
 * running game with a given number of rubies. They then switch Dq.Timer between a stage change and
 * its default state, because entries wait for the stage change to end.
 */
using Xunit;
using Confirm = E.ConfirmPopupType;
using Kind = P.Packet;

namespace Checks.Popups;

/// What follows when the player agrees.
public sealed class AgreementChecks : Foreground
{
    static void Agree(Confirm type) => Do(() => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, type)));

    /// He stays until everything is safe.
    [Fact]
    public void Whoever_leaves_is_told_that_his_save_was_refused()
    {
        // Each request gets this same refusal. Only the backup may have been sent, so the logout
        // must have stopped there.
        Peer.Answer = static _ => $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""";
        Do(static () => Api.Popup.Tell(Confirm.Logout));
        Agree(Confirm.Logout);
        Headless.Run(20);
        Assert.Equal([Kind.GameBackUp], Peer.Kinds);
        Assert.Contains("ConfirmWindow", Seen);
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void Nobody_stumbles_over_a_yes()
    {
        Peer.Answer = static _ => "{}";
        foreach (var type in Enum.GetValues<Confirm>())
        {
            if (type == Confirm.None) continue;
            Agree(type);
            // Closes whatever the answer has opened, so that each type starts without the windows
            // of the one before.
            Do(Api.Popup.CloseAll);
        }
        Assert.True(Headless.Errors.Count == 0, string.Join("", Headless.Errors));
    }

    /// Otherwise no boss would come by himself any more.
    [Theory]
    [InlineData(Confirm.RaidAccept), InlineData(Confirm.ReprintAccept)]
    public void Whoever_is_called_away_from_the_question_is_back_on_the_way(Confirm question)
    {
        Do(() => Api.Popup.Tell(question));
        // Asking the question is enough to set the flag, before any answer. Closing it unanswered
        // must clear the flag again.
        Assert.True(UI.G.DoingOtherContents);
        Do(Api.Popup.CloseAll);
        Assert.False(UI.G.DoingOtherContents);
    }

    [Theory]
    [InlineData(Confirm.ExplorationStart, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.Act)]
    [InlineData(Confirm.CancelExploration, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.Cancel)]
    [InlineData(Confirm.ExplorationComplete, Kind.Advanture, "PacketKind", (int)P.AdvantureKind.GetItem)]
    [InlineData(Confirm.EquipSell, Kind.UpdateMagicStone, "MagicStoneId", Stone)]
    [InlineData(Confirm.SealedEquipSell, Kind.UpdateSealedStone, "SealedStoneId", Stone)]
    [InlineData(Confirm.SkillEquipSell, Kind.UpdateSkillStone, "SkillStoneId", Stone)]
    public void A_yes_does_what_was_asked(Confirm question, Kind kind, string key, int value)
    {
        // Both focus values are set for every row, though a request uses just the one that fits.
        // Stone sales must carry the id 77, explorations the matching PacketKind. Single also
        // fails if a second request goes out.
        UI.G.FocusEquipId = Stone;
        UI.G.FocusAdventureKind = T.Server.AdventureKind.Level1;
        Agree(question);
        Headless.Run(10);
        var (asked, req) = Peer.Asked.Single();
        Assert.Equal((kind, value), (asked, (int)req[key]!));
    }

    const int Stone = 77;

    /// By his own clock they are back.
    [Fact]
    public void Whoever_fetches_his_servants_too_early_hears_that_his_clock_is_wrong()
    {
        Peer.Answer = static _ => $$"""{ "Result": {{(int)T.Server.Err.TimeSetErr}} }""";
        UI.G.FocusAdventureKind = T.Server.AdventureKind.Level1;
        Agree(Confirm.ExplorationComplete);
        Headless.Run(20);
        Assert.True(Api.Query.IsTold(Confirm.TimeSetErr));
    }

    /// <summary>
    /// Loads the tables, makes the storage and reports the game as ready, in that order. The rubies
    /// come last, so that none of these steps can change them.
    /// </summary>
    static void Play(int rubies)
    {
        Gallery.Stock.ShowTables();
        Do(static () => Headless.Make(new S.Storage()));
        Do(static () => Api.Events.AddEvent(E.ReadyToPlay.GetFromPool()));
        UserData.StorageValue.Ruby = rubies;
    }

    /// The tenth entry of a day is paid, the eleventh is refused; and nobody leaves while the field moves.
    [Theory]
    [InlineData(9, 50, Kind.StartRaid_v2), InlineData(9, 49), InlineData(10, 1000)]
    public void A_raid_costs_rubies_after_the_first_entry(int entries, int rubies, params Kind[] asked)
    {
        // With 9 entries used the next one costs 50 rubies: 50 are enough, 49 are not. With 10
        // used even 1000 do not help. Rows without a kind pass an empty array and so expect no
        // request.
        Play(rubies);
        UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid;
        UserData.ServerValue.RaidAccept = entries;
        // Makes sure that the counter set above is the one that belongs to SeasonRaid.
        Assert.Equal(entries, Dq.Ask.User.GetRaidAccept(UserData.ServerValue, T.Server.RaidType.SeasonRaid));
        // While the stage changes, the agreement is only kept. The raid type must be remembered
        // with it, as the focus moves to another raid before the state returns to default.
        Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
        Agree(Confirm.RaidAccept);
        Assert.Empty(Peer.Kinds);
        // Whichever he looks at now: the first entry there would be free.
        UI.G.FocusRaidType = T.Server.RaidType.ServantRaid;
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Equal(asked, Peer.Kinds);
    }

    /// The question stays until the answer is there, and the second entry of a day costs rubies. Nobody can be in two fights.
    [Theory]
    [InlineData(Confirm.RaidAccept, Kind.StartRaid_v2), InlineData(Confirm.ReprintAccept, Kind.StartReprint)]
    [InlineData(Confirm.RaidAccept, Kind.StartRaid_v2, Confirm.ReprintAccept)]
    [InlineData(Confirm.ReprintAccept, Kind.StartReprint, Confirm.RaidAccept)]
    public void Whoever_agrees_twice_enters_once(Confirm question, Kind asked, Confirm other = Confirm.None)
    {
        Play(1000);
        // Agrees a second time from inside the reply, while the first request is still unanswered.
        // For the same question the stage change is switched on first, so that a second entry
        // would be held back and come out only after the state returns to default below. For
        // another question the state stays as it is.
        Peer.Answer = kind =>
        {
            if (other == Confirm.None) Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
            ForemostUI.Confirmation.Agree(other == Confirm.None ? question : other);
            return "{}";
        };
        Agree(question);
        Headless.Run(20);
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Equal([asked], Peer.Kinds);
    }

    /// The field comes to rest just as he leaves.
    [Theory]
    [InlineData(Confirm.RaidAccept), InlineData(Confirm.ReprintAccept)]
    public void Whoever_signs_in_anew_before_he_could_enter_pays_nothing(Confirm question)
    {
        Play(1000);
        Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim);
        Agree(question);
        // Must drop the entry that is waiting. Otherwise the return to the default state would
        // send it and cost the player an entry.
        ForemostUI.Confirmation.Agree(Confirm.DisconnectServer);
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Run(20);
        Assert.Empty(Peer.Kinds);
    }
}
