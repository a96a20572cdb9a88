/*
 * Builds scenes for attendance boards, event popups, the event shop and bingo. Each helper wraps
 * its changes in an action that Foreground.OfPlayer runs right before the window opens, when the
 * account of the scene already exists. Popups and boards are chosen by UI.G.StartPopupType, while
 * coins, days and bingo numbers are event counts in the account.
 */
using T.Dq;
using T.Server;
using Ask = Dq.Ask;
using Counter = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;
using Window = E.WindowType;

namespace Gallery;

/// Daily rewards, and events that only last for some days.
sealed class EventScenes : SceneSet
{
    /// <summary>
    /// Reads UserData anew at each use, so the actions change the account that is current when they
    /// run, not the one from when the scenes were listed.
    /// </summary>
    static T.Ud.Server Account => UserData.ServerValue;

    public EventScenes()
    {
        AddAttendance("AttendRewardWindow", StartPopup.NewbiAttendBoard, 1);
        AddAttendance("AttendRewardWindow-later", StartPopup.NewbiAttendBoard, 14);
        AddAttendance("AttendRewardWindow-regular", StartPopup.AttendBoard, 8);
        AddAttendance("AttendRewardWindow-full-mailbox", StartPopup.AttendBoard, 8, mails: C.Storage.EndUserMsgBox);

        // One window serves all these popups. Each pass of the loop has its own `popup`, so each
        // action keeps the right one although it runs much later.
        foreach (var (name, popup) in new[]
        {
            ("", StartPopup.EventPopup1), ("-second", StartPopup.EventPopup2), ("-third", StartPopup.EventPopup3),
            ("-week", StartPopup.WeekGoods), ("-gifts", StartPopup.SpecialEvent), ("-information", StartPopup.EventInfoPopup),
            ("-tips", StartPopup.Guide),
        })
            this[$"EventWindow{name}"] = Foreground.OfPlayer(Window.EventWindow, () =>
            {
                Ask.GameEvent.SetEventCount(Account, Counter.패키지_구매제한, 1);
                UI.G.StartPopupType = popup;
            }, 60);

        AddShop("GameEventWindow");
        AddShop("GameEventWindow-special", (245, 250));
        AddShop("GameEventWindow-tasks", (385, 250));
        AddShop("GameEventWindow-backgrounds", (525, 250));

        AddBingo("BingoEventWindow", 5, 3);
        AddBingo("BingoEventWindow-lines", 5, 40);
        AddBingo("BingoEventWindow-none", 0, 0);
        AddBingo("BingoEventWindow-asks", 5, 3, (250, 985));
    }

    /// <summary>
    /// Sets the day for both kinds of board, so `board` alone decides which one is seen. With the
    /// default of 0 mails the loop adds nothing; the full mailbox gets EndUserMsgBox messages.
    /// </summary>
    void AddAttendance(string name, StartPopup board, int day, int mails = 0) =>
        this[name] = Foreground.OfPlayer(Window.AttendRewardWindow, () =>
        {
            UI.G.StartPopupType = board;
            Account.NewbiAttendPosition = Account.AttendPosition = day;
            for (var i = 0; i < mails; i++) Ask.Msg.Add(UserData.PostValue, Msg.루비, MsgPurpose.구입, MsgExprirationKind.Week1, 1);
        }, 60);

    void AddShop(string name, params (float, float)[] taps) => this[name] = Foreground.OfPlayer(Window.GameEventWindow, static () =>
    {
        Ask.GameEvent.SetEventCount(Account, Counter.이벤트_코인, 4);
        Ask.GameEvent.SetEventCount(Account, Counter.이벤트_하위_코인, 450);
        Ask.GameEvent.SetEventCount(Account, Counter.이벤트_일수, 4);
        Ask.Server.SetEventCount(Account, Item.소환_포션, 10);
        Ask.Server.SetEventCount(Account, Item.고대_룬, 1);
    }, 80, taps);

    /// Adds a scene with a bingo board. marks is how many numbers are marked, row by row. From the fourth row on, the first number is
    /// always marked.
    void AddBingo(string name, int board, int marks, params (float, float)[] taps) =>
        this[name] = Foreground.OfPlayer(Window.BingoEventWindow, () => Mark(board, marks), 80, taps);

    /// <summary>
    /// The board number is set first, then its numbers are marked, and the lines are counted last,
    /// because the count depends on the marks. Without a board of this number, no number is marked
    /// and the count of lines stays as it was.
    /// </summary>
    static void Mark(int board, int marks)
    {
        Ask.GameEvent.SetEventCount(Account, Counter.빙고판_번호, board);
        Ask.GameEvent.SetEventCount(Account, Counter.이벤트_코인, 2);
        if (Ask.GameEvent.GetBingoBoard(board) is not { } rows) return;
        // On a board of five rows of five, 3 marks would give the first three numbers of the first
        // row and the first of rows four and five. Take stops at the end of the board, so 40 is
        // allowed, and marking a number twice does no harm.
        foreach (var number in rows.SelectMany(static row => row).Take(marks).Concat(rows.Select(static row => row[0]).Skip(3)))
            Ask.GameEvent.SetCheckNumber(Account, number, true);
        Ask.GameEvent.SetEventCount(Account, Counter.빙고_횟수, Ask.GameEvent.GetBingoCount(Account));
    }
}
