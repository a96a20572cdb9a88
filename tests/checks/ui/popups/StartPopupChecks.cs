/*
 * Checks the chain of windows that opens after the start of the game: which offers appear, in
 * which order and when the chain ends. The constructor makes all of them possible for an
 * experienced player, and each test takes some away. Begin takes the start steps to the game with
 * a chosen first popup, then CloseAllInTurn closes window after window until StartPopupType is
 * None. Meanwhile _shown collects the type of each popup for the comparison.
 */
using ForemostUI;
using T.Dq;
using Xunit;
using Publisher = KZ.App.K.Publisher;

namespace Checks.Popups;

/// The windows that open one after another when the game starts.
public sealed class StartPopupChecks : PopupTest
{
    /// <summary>
    /// Holds popup types and not windows, because several popups share a window: three kinds of
    /// window serve all six steps of the longest chain.
    /// </summary>
    readonly List<StartPopup> _shown = [];

    public StartPopupChecks()
    {
        G.PackagePopup = G.EventPackagePopup = G.LimitPackagePopup = G.EventAttend = G.EventInfoPopup = true;
        UserData.ServerValue.RebirthCount = 1;
        UserData.ServerValue.NewbiAttendPosition = 21;
        Dq.Ask.GameEvent.SetEventCount(UserData.ServerValue, Dq.Ask.GameEvent.EventType.출석_이벤트, 1);
        Listen((E.PopupUIRequest e) =>
        {
            if (e.Type is E.WindowType.AttendRewardWindow or E.WindowType.EventWindow or E.WindowType.WeekGoodsWindow)
                _shown.Add(UI.G.StartPopupType);
        });
    }

    public override void Dispose()
    {
        // These flags and the edition are static and would change the chain in later tests.
        G.PackagePopup = G.EventPackagePopup = G.LimitPackagePopup = G.EventAttend = G.EventInfoPopup = false;
        KZ.App.Act.Publisher = Publisher.QuorvulGames;
        base.Dispose();
    }

    /// Closes each window that opens, until there are no more.
    void CloseAllInTurn(string last)
    {
        // Each pass runs ten frames and closes a window only if one is visible, as the next can
        // still be on its way. If the chain has not ended after 20 passes, the check below fails.
        // A window that is not part of the chain may stay open and is named by last.
        for (var i = 0; i < 20 && UI.G.StartPopupType != StartPopup.None; i++) Do(() => { if (VisibleWindows != "") Api.Popup.Close(); });
        Assert.Equal((StartPopup.None, last), (UI.G.StartPopupType, VisibleWindows));
    }

    void Begin(StartPopup first, string last = "")
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Do(static () => Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool()));
        // Set after the touch has been handled and before the last start step, so that the chain
        // begins with this popup and not with one chosen in the frames between.
        UI.G.StartPopupType = first;
        Do(static () => Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null));
        CloseAllInTurn(last);
    }

    /// <summary>
    /// The first two rows differ only in the season: Free leaves out EventPopup2. The fourth row
    /// shows that this depends on the edition too, since EventPopup2 appears there in the same
    /// season.
    /// </summary>
    [Theory]
    [InlineData(
        Publisher.QuorvulGames, T.Map.RegularType.Regular, "AttendBoard EventPopup1 EventPopup2 WeekGoods SpecialEvent EventInfoPopup")]
    [InlineData(Publisher.QuorvulGames, T.Map.RegularType.Free, "AttendBoard EventPopup1 WeekGoods SpecialEvent EventInfoPopup")]
    [InlineData(Publisher.Venko, T.Map.RegularType.Free, "AttendBoard EventPopup1 EventPopup3")]
    [InlineData(Publisher.Sarvo, T.Map.RegularType.Free, "AttendBoard EventPopup1 EventPopup2 WeekGoods SpecialEvent EventInfoPopup")]
    public void Each_edition_shows_its_own_offers(Publisher edition, T.Map.RegularType season, string shown)
    {
        KZ.App.Act.Publisher = edition;
        UI.G.PakageType = season;
        Begin(StartPopup.AttendBoard);
        Assert.Equal(shown, string.Join(" ", _shown));
    }

    /// New players see no offers.
    [Fact]
    public void A_new_player_sees_only_the_attendance_boards()
    {
        // Overrides the count of 1 from the constructor. All offers are still switched on, so only
        // the progress of the player can hold them back.
        UserData.ServerValue.RebirthCount = 0;
        UserData.MapValue.CurrentStage = 1;
        Begin(StartPopup.NewbiAttendBoard);
        Assert.Equal([StartPopup.NewbiAttendBoard, StartPopup.AttendBoard], _shown);
    }

    /// The raid has cost an entry.
    [Fact]
    public void A_raid_that_ended_with_the_game_is_reported_once()
    {
        G.IsRaidOver = true;
        // The report opens beyond the chain, so it is still visible when StartPopupType is already
        // None.
        Begin(StartPopup.AttendBoard, last: nameof(E.WindowType.ConfirmWindow));
        Assert.Equal(E.ConfirmPopupType.InvalidRaidKey, PopupUIConfirmCancel.PopupType);
        Do(Back);
        Assert.Equal(("", false), (VisibleWindows, G.IsRaidOver));
    }

    [Fact]
    public void Windows_that_the_player_has_dismissed_for_today_do_not_open()
    {
        // Relies on the order of the enum to reach each popup in this range. The key is the name
        // of the value, such as "EventPopup1", and false means that it must not open.
        for (var popup = StartPopup.EventPopup1; popup <= StartPopup.EventInfoPopup; popup++) Api.Disk.SetBool($"{popup}", false);
        Begin(StartPopup.AttendBoard);
        Assert.Equal([StartPopup.AttendBoard], _shown);
    }
}
