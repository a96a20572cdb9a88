using ForemostUI;
using T.Dq;
using Xunit;
using Publisher = KZ.App.K.Publisher;

namespace Checks.Popups;

/// What opens by itself when the game begins, and what the player asks for from the same shelf.
public sealed class StartPopupChecks : Foreground
{
    readonly List<StartPopup> _shown = [];

    public StartPopupChecks()
    {
        G.PackagePopup = G.EventPackagePopup = G.LimitPackagePopup = G.EventAttend = G.EventInfoPopup = true;
        UserData.ServerValue.RebirthCount = 1;
        UserData.ServerValue.NewbiAttendPosition = 21;
        Dq.Ask.GameEvent.SetEventCount(UserData.ServerValue, Dq.Ask.GameEvent.EventType.출석_이벤트, 1);
        Hear((E.PopupUIRequest e) =>
        {
            if (e.Type is E.WindowType.AttendRewardWindow or E.WindowType.EventWindow or E.WindowType.WeekGoodsWindow)
                _shown.Add(UI.G.StartPopupType);
        });
    }

    public override void Dispose()
    {
        G.PackagePopup = G.EventPackagePopup = G.LimitPackagePopup = G.EventAttend = G.EventInfoPopup = false;
        KZ.App.Act.Publisher = Publisher.QuorvulGames;
        base.Dispose();
    }

    /// Each window that opens is closed again, until none comes.
    void Follow(string last)
    {
        for (var i = 0; i < 20 && UI.G.StartPopupType != StartPopup.None; i++) Do(() => { if (Seen != "") Api.Popup.Close(); });
        Assert.Equal((StartPopup.None, last), (UI.G.StartPopupType, Seen));
    }

    void Begin(StartPopup first, string last = "")
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Do(static () => Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool()));
        UI.G.StartPopupType = first;
        Do(static () => Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null));
        Follow(last);
    }

    [Theory]
    [InlineData(
        Publisher.QuorvulGames, T.Map.RegularType.Regular, "AttendBoard EventPopup1 EventPopup2 WeekGoods SpecialEvent EventInfoPopup")]
    [InlineData(Publisher.QuorvulGames, T.Map.RegularType.Free, "AttendBoard EventPopup1 WeekGoods SpecialEvent EventInfoPopup")]
    [InlineData(Publisher.Venko, T.Map.RegularType.Free, "AttendBoard EventPopup1 EventPopup3")]
    [InlineData(Publisher.Sarvo, T.Map.RegularType.Free, "AttendBoard EventPopup1 EventPopup2 WeekGoods SpecialEvent EventInfoPopup")]
    public void Each_edition_has_its_offers(Publisher edition, T.Map.RegularType package, string shown)
    {
        KZ.App.Act.Publisher = edition;
        UI.G.PakageType = package;
        Begin(StartPopup.AttendBoard);
        Assert.Equal(shown, string.Join(" ", _shown));
    }

    /// Nobody offers him anything to buy.
    [Fact]
    public void A_new_player_sees_his_presents_and_begins_to_play()
    {
        UserData.ServerValue.RebirthCount = 0;
        UserData.MapValue.CurrentStage = 1;
        Begin(StartPopup.NewbiAttendBoard);
        Assert.Equal([StartPopup.NewbiAttendBoard, StartPopup.AttendBoard], _shown);
    }

    /// It has cost an entry.
    [Fact]
    public void Who_closed_the_game_in_a_raid_hears_of_it_once()
    {
        G.IsRaidOver = true;
        Begin(StartPopup.AttendBoard, last: nameof(E.WindowType.ConfirmWindow));
        Assert.Equal(E.ConfirmPopupType.InvalidRaidKey, PopupUIConfirmCancel.PopupType);
        Do(Back);
        Assert.Equal(("", false), (Seen, G.IsRaidOver));
    }

    [Fact]
    public void Whoever_wants_nothing_more_today_sees_the_board_alone()
    {
        for (var popup = StartPopup.EventPopup1; popup <= StartPopup.EventInfoPopup; popup++) Api.Disk.SetBool($"{popup}", false);
        Begin(StartPopup.AttendBoard);
        Assert.Equal([StartPopup.AttendBoard], _shown);
    }
}
