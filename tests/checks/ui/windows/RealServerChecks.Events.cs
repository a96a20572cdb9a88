/*
 * Plays the events through the client's windows against a local server and compares both sides.
 * Begin selects the event and writes the same starting counts to the client's profile and to the
 * server's account. The tests then press buttons, agree to questions and wait for the server.
 * GetCount reads a count from the client and fails if the server has another one, so each reading
 * also checks that the two agree.
 */
using ForemostUI;
using LocalServer;
using Xunit;
using Counter = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;
using Popup = E.WindowType;

namespace Checks.Popups;

// Events: the client and the server must have equal counts.
partial class RealServerChecks
{
    /// <summary>
    /// Both sides need the same start, because GetCount compares absolute counts and not changes.
    /// Call this before the event window is opened.
    /// </summary>
    void Begin(GameEvents gameEvent, params (Counter Counter, int Count)[] counts)
    {
        _settings.Event = gameEvent;
        G.EventButtonView = true;
        foreach (var side in new[] { Profile, _account.Profile })
            foreach (var (counter, count) in counts) Dq.Ask.GameEvent.SetEventCount(side, counter, count);
    }

    /// <summary>
    /// Call this only when the response has been handled; until then the server may already be
    /// ahead of the client.
    /// </summary>
    int GetCount(Counter counter)
    {
        var count = Dq.Ask.GameEvent.GetEventCount(Profile, counter);
        Assert.Equal(Dq.Ask.GameEvent.GetEventCount(_account.Profile, counter), count);
        return count;
    }

    /// A missing number costs three tickets, any number one. With too few tickets, the button is disabled.
    [Fact]
    public void Bingo_tickets_draw_numbers_until_they_are_used_up()
    {
        // Of four tickets, the missing number takes three and leaves one, which is too few for
        // another. The other button takes this last one and leaves none.
        Begin(GameEvents.Bingo, (Counter.빙고판_번호, 4), (Counter.이벤트_코인, 4));
        Open(Popup.BingoEventWindow);
        foreach (var (word, left) in new[] { ("Draw a missing number", 1), ("Draw any number", 0) })
        {
            Assert.False(Find(word).Dimmed);
            var back = E.PopupUIRequest.CloseType.BackButton;
            // Both ways to decline, the button and the back key, may not cost a ticket. If one
            // did, the number left after the real draw would be wrong.
            foreach (var cancel in new[] { () => Press("No"), () => Api.Events.AddEvent(E.PopupUIRequest.GetFromPool(back)) })
            {
                Press(word);
                Headless.Run(10);
                cancel();
                Headless.Run(10);
            }
            Press(word);
            Agree();
            Headless.Run(40);
            Assert.Equal(left, GetCount(Counter.이벤트_코인));
            Assert.True(Find(word).Dimmed);
        }
        // The draw of any number can hit the one that was drawn before, so one or two numbers are
        // checked.
        Assert.InRange(
            Enumerable.Range(1, C.Events.Bingo.MaxNum).Count(static number => Dq.Ask.GameEvent.GetCheckNumber(Profile, number)), 1, 2);
        Assert.Equal(Profile.ForTempEvent3, _account.Profile.ForTempEvent3);
    }

    /// Playing a mini-game completes the mission.
    [Fact]
    public void A_completed_event_mission_is_rewarded_once()
    {
        Begin(GameEvents.Shop, (Counter.이벤트_일수, 10));
        // The result is sent directly, without a game. The wait makes sure that the mission is
        // complete before the window opens.
        Server.Request(
            P.Packet.ResultMiniGame, 0, static () => P.ResultMiniGame.Req.GetFromPool(T.Server.MiniGame.Mine, 50, 0, 0), static _ => { });
        WaitForServer();
        Open(Popup.GameEventWindow);
        Press("Missions");
        Headless.Run(10);
        var row = Scenes.GetAll<AchievementItem>()
            .First(static row => row.Object.GetAll<Label>().Any(static label => label.Text.ToString() == "Play one mini-game"));
        var before = Dq.Ask.Msg.Count(UserData.PostValue);
        // The second press on the same row may not add another mail or another message, so the
        // expected values are equal in both passes.
        for (var i = 0; i < 2; i++)
        {
            PressRow(row);
            WaitForServer();
            Assert.Equal(before + 1, Dq.Ask.Msg.Count(UserData.PostValue));
            Assert.Single(Words, static word => word.StartsWith("In the mail: "));
        }
        Assert.Contains(row.Object.GetAll<Label>(), static label => label.Text.ToString() == "Done");
    }

    [Fact]
    public void The_event_shop_sells_goods_for_coins()
    {
        Begin(GameEvents.Shop, (Counter.이벤트_하위_코인, 700), (Counter.이벤트_코인, 1));
        Open(Popup.GameEventWindow);
        Headless.Run(10);
        PressRow(Scenes.GetAll<EventListItem>().First(static row => row.Active));
        Agree();
        Headless.Run(10);
        // The first item costs 500 of the 700 coins. The purchase must also have reached the
        // server's account, not only the client.
        Assert.Equal((200, 1), (GetCount(Counter.이벤트_하위_코인), Dq.Ask.Server.GetEventCount(_account.Profile, Item.코스튬_쿠폰)));
        Assert.Contains("Sold out", Words);

        // Gold cannot be bought if the vault has no room for it.
        var storage = Api.Query.Storage.GetGameData()!;
        // Fills the vault up to the maximum for its level.
        storage.Ud.Gold = storage.MaxGold(storage.Ud.GoldStorageLevel);
        var gold = Scenes.GetAll<EventListItem>()
            .First(static row => row.Object.GetAll<Label>().Any(static label => label.Text.ToString() == "100,000 gold"));
        // Scrolls down the list to the gold before its row is pressed.
        gold.Object.GetInParents<Scroll>()!.Offset = 10_000;
        Headless.Run(10);
        PressRow(gold);
        Headless.Run(10);
        // The refusal comes with a dialog, and the 200 coins remain on both sides.
        Assert.Equal((E.ConfirmPopupType.NotEnoughGoldStorage, 200), (_dialogs[^1], GetCount(Counter.이벤트_하위_코인)));
        Api.Popup.Close();
        Headless.Run(10);

        Press("Special");
        Headless.Run(10);
        var before = Dq.Ask.Msg.Count(UserData.PostValue);
        // The last special item takes the only coin of the other kind and arrives by mail.
        PressRow(Scenes.GetAll<EventListItem>().Last());
        Agree();
        Assert.Equal((0, before + 1), (GetCount(Counter.이벤트_코인), Dq.Ask.Msg.Count(UserData.PostValue)));
        // The item may lie in any place of the mailbox, so all places are searched for the right
        // kind with a count of 100.
        Assert.Contains(Enumerable.Range(0, C.Storage.EndUserMsgBox), static place =>
            UserData.PostValue.GetMsg(place) == T.Server.Msg.마력_결정 && UserData.PostValue.GetMsgCount(place) == 100);
    }
}
