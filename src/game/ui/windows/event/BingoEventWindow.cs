/*
 * Runs the bingo card from a button press to the marked number. A press goes through Ask, which
 * stores the chosen item and opens a dialog; the server's answer comes back as an EndSendPacket
 * event. OnResponse then starts the growing mark for a drawn number and refreshes the board, the
 * counters and the buttons from the saved account data. OnFrame grows the mark, and while
 * _playCheck is set the window accepts neither a new request nor its close button.
 */
using T.Lang.UI;
using Bingo = C.Events.Bingo;
using Coin = Dq.Ask.GameEvent.EventType;
using Confirm = E.ConfirmPopupType;
using Events = Dq.Ask.GameEvent;
using Item = Dq.Ask.Server.EventType;
using Produced = E.ProduceAnimState.Type;

namespace ForemostUI;

/// A bingo card with 49 numbers. Each ticket draws a number. The server marks it, and sends a reward for each full line.
public sealed partial class BingoEventWindow : PopupWindow
{
    const int Side = Bingo.MaxColums, Middle = Side / 2;
    const float MaxCheckTime = .5f;

    Label[] _numbers;
    Element[] _frames, _horizontals, _verticals, _crosslines;
    Button _resetBtn, _fillBtn, _randomBtn;
    Label _getNumber, _ticketText, _bingoCount;
    Element _drawn;
    Paragraph _explain;

    /// <summary>
    /// Minus one means that nothing is displayed yet, so the first refresh writes the texts. Later
    /// refreshes compare against these values and rewrite only what changed.
    /// </summary>
    int _boardIndex = -1, _frameIndex = -1, _ticketCount = -1, _bingolines = -1;
    float _checkTime;

    /// True while the mark of the drawn number is growing.
    bool _playCheck;

    static T.Ud.Server Account => UserData.ServerValue;
    static int Count(Coin counter) => Events.GetEventCount(Account, counter);

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.EndSendPacket e) => { if (Shown) OnResponse(e.Res); })
            .Registe((E.PopupConfirm e) =>
            {
                // Confirming a draw hides the previous number, so it is not taken for the new one
                // while the answer is on its way.
                if (e is { ConfirmPopupType: Confirm.AskSpecialReward, State: E.PopupConfirmState.Confirm }) ShowDrawn(0);
            });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Refresh();
    }

    /// In a bingo response, AddRuby contains the drawn number.
    void OnResponse(P.IRes? response)
    {
        // SetPlayCheck comes before Refresh, so it searches the board displayed so far, and the
        // new mark already has scale zero when SetBoard shows it. Other responses, failed ones
        // included, only cause the refresh.
        if (response is P.SpecialEvent.Res { Result: T.Server.Err.Success, AddRuby: > 0 and var number } drawn
            && drawn.eventType is Item.빙고_빈칸_체우기 or Item.빙고_랜덤_뽑기)
            SetPlayCheck(number);
        Refresh();
    }

    void Refresh()
    {
        SetBoard();
        SetTicketText();
        SetButtonState();
    }

    void SetBoard()
    {
        var index = Count(Coin.빙고판_번호);
        var board = Events.GetBingoBoard(index);
        _explain.Text = Say(board is null ? BingoEvent.NoBoard : BingoEvent.Explain);
        // Without a board only the explanation changes; the cells keep their last content.
        if (board is null) return;
        // The numbers are fixed for a board index, so they are written only when the index
        // changes. Marks and lines are updated on every call.
        if (_boardIndex != index)
        {
            _boardIndex = index;
            for (var i = 0; i < _numbers.Length; i++) _numbers[i].Text = Text.Number(board[i / Side][i % Side]);
        }
        for (var i = 0; i < _frames.Length; i++)
        {
            var isMarked = IsMarked(board, i / Side, i % Side);
            _frames[i].Shown = isMarked;
            _numbers[i].Style = isMarked ? s_drawnStyle : s_openStyle;
        }
        for (var line = 0; line < Side; line++)
        {
            _horizontals[line].Shown = IsFull(k => IsMarked(board, line, k));
            _verticals[line].Shown = IsFull(k => IsMarked(board, k, line));
        }
        _crosslines[0].Shown = IsFull(k => IsMarked(board, k, k));
        // The column falls as the row rises: with a Side of 7, row 0 takes column 6 and row 6
        // takes column 0.
        _crosslines[1].Shown = IsFull(k => IsMarked(board, k, Side - 1 - k));
    }

    static bool IsMarked(int[][] board, int row, int column) => Events.GetCheckNumber(Account, board[row][column]);

    static bool IsFull(Func<int, bool> isMarked) => Enumerable.Range(0, Side).All(isMarked);

    void SetTicketText()
    {
        var (tickets, lines) = (Count(Coin.이벤트_코인), Count(Coin.빙고_횟수));
        if (_ticketCount != tickets) _ticketText.Text = Say(BingoEvent.쿠폰_갯수).With(_ticketCount = tickets);
        if (_bingolines != lines) _bingoCount.Text = Say(BingoEvent.빙고_줄).With(_bingolines = lines);
    }

    void SetButtonState()
    {
        var hasBoard = Events.HasBoard(Account);
        // Counts as zero tickets when there is no board or no number can be set, which dims both
        // draw buttons through the same price comparison.
        var tickets = hasBoard && Events.CanSetNumber(Account) ? Count(Coin.이벤트_코인) : 0;
        _randomBtn.Dimmed = tickets < Bingo.RandomPrice;
        _fillBtn.Dimmed = tickets < Bingo.FillPrice;
        _resetBtn.Dimmed = !hasBoard;
    }

    void RandomBtn() => Ask(_randomBtn, Item.빙고_랜덤_뽑기, Confirm.AskSpecialReward);
    void FillBtn() => Ask(_fillBtn, Item.빙고_빈칸_체우기, Confirm.AskSpecialReward);
    void ResetBtn() => Ask(_resetBtn, Item.빙고판_리셋, Confirm.ResetBingoBoard);

    void Ask(Button button, Item what, Confirm question)
    {
        Api.Popup.Click(!button.Dimmed);
        // Only one request at a time. A flag instead of IsWaiting would have to be reset if the player cancels the dialog.
        if (button.Dimmed || Server.IsWaiting(P.Packet.SpecialEvent) || _playCheck) return;
        // Set before the dialog opens, so that the choice is in place by then.
        global::UI.G.FocusEventType = what;
        Api.Popup.ShowDialog(question);
    }

    void ShowDrawn(int number)
    {
        _drawn.Shown = number > 0;
        _getNumber.Text = Text.Number(number);
    }

    /// Shows the drawn number, and lets its mark grow.
    void SetPlayCheck(int number)
    {
        ShowDrawn(number);
        if (Events.GetBingoBoard(_boardIndex) is not { } board) return;
        // Turns the number into a cell index, row by row. The number must be on the board, since
        // First throws if nothing matches.
        _frameIndex = Enumerable.Range(0, Bingo.MaxNum).First(cell => board[cell / Side][cell % Side] == number);
        Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(Produced.ItemBoxEffect));
        _checkTime = 0;
        _playCheck = true;
        ScaleMark();
    }

    /// <summary>
    /// Grows in proportion to time: after 0.1 of 0.5 seconds the scale is 0.2. Min stops a long
    /// last frame from pushing it above 1.
    /// </summary>
    void ScaleMark() => _frames[_frameIndex].Object.Scale = new(Math.Min(1, _checkTime / MaxCheckTime));

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!_playCheck) return;
        _checkTime += Clock.Delta;
        ScaleMark();
        // ScaleMark has already run for this frame, so the mark is at full size when the flag is
        // cleared and the closing effect is raised.
        if (_checkTime < MaxCheckTime) return;
        _playCheck = false;
        Api.Events.AddEvent(E.ProduceAnimState.GetFromPool(Produced.ItemBoxOpen));
    }

    protected override void CloseBtn()
    {
        if (!_playCheck) base.CloseBtn();
    }
}
