/*
 * Checks the stack of popup windows: which one is in front, what a new request does to those
 * already open, and when the stack stops the game clock. Tests open windows through Api.Popup or
 * the back key, let frames pass with Do or Headless.Run, and compare VisibleWindows, Clock.Scale
 * and the answers that PopupTest collects in _answers. The number of frames between two steps
 * matters. Calls made without Do can meet a window that is still opening or closing, and several
 * theories vary just this gap.
 */
using ForemostUI;
using Xunit;
using static Wandlight.Layout.Texts;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

public sealed class PopupStackChecks : PopupTest
{
    [Fact]
    public void The_question_whether_to_leave_pauses_the_game()
    {
        Do(Back);
        Assert.Equal(("YesNoWindow", 0f), (VisibleWindows, Clock.Scale));
        Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", 1f), (VisibleWindows, Clock.Scale));
        Do(Back);
        Assert.Equal("YesNoWindow", VisibleWindows);
        // Only the first question was answered, with No. The second one is still open and must not
        // have added an answer.
        Assert.Equal([(E.PopupConfirmState.Cancel, Confirm.ExitGame)], _answers);
    }

    [Fact]
    public void The_back_key_works_after_a_notice()
    {
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        Assert.Equal("ConfirmWindow", VisibleWindows);
        Do(static () => Press(Say(T.Lang.UI.Common.Ok)));
        // The window and the static PopupType must be cleared together, and the next press of the
        // back key must open the question instead of being spent on the old notice.
        Assert.Equal(("", Confirm.None), (VisibleWindows, PopupUIConfirmCancel.PopupType));
        Do(Back);
        Assert.Equal("YesNoWindow", VisibleWindows);
    }

    [Fact]
    public void Nothing_replaces_a_fatal_notice()
    {
        Do(static () => Api.Popup.ShowDialog(Confirm.DisconnectServer));
        // Neither the back key nor another request may remove the notice, so both are tried before
        // the check.
        Do(Back);
        Do(static () => Api.Popup.ShowDialog(Confirm.ExitGame));
        Assert.Equal(("ConfirmWindow", Confirm.DisconnectServer), (VisibleWindows, PopupUIConfirmCancel.PopupType));
    }

    [Fact]
    public void A_fatal_notice_replaces_another_notice()
    {
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        Do(static () => Api.Popup.ShowDialog(Confirm.DisconnectServer));
        // Both notices use ConfirmWindow, so VisibleWindows could not tell them apart. Only the
        // text shows which one is in front.
        Assert.True(IsVisible(Confirmation.GetText(Confirm.DisconnectServer)));
        Do(static () => Press(Say(T.Lang.UI.Common.Ok)));
        // The replaced notice must not report an answer of its own, so the list holds only the
        // fatal one.
        Assert.Equal([(E.PopupConfirmState.Confirm, Confirm.DisconnectServer)], _answers);
    }

    /// The result of a question opens a few frames after it has closed.
    [Fact]
    public void The_game_stays_dark_between_two_windows()
    {
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        // Called without Do, so that the loop sees the very first frame after closing. The
        // darkness must stay above half for four frames and be gone ten frames later.
        Api.Popup.Close();
        for (var frame = 0; frame < 4; frame++)
        {
            Headless.Run();
            Assert.Contains(Scenes.GetAll<Wandlight.Layout.Dim>(), static dim => dim is { Active: true, Alpha: > .5f });
        }
        Headless.Run(10);
        Assert.DoesNotContain(Scenes.GetAll<Wandlight.Layout.Dim>(), static dim => dim is { Active: true, Alpha: > 0 });
    }

    /// Logging out closes the lobby before its question, and then opens the choice of the account.
    [Fact]
    public void The_darkness_of_the_last_window_never_covers_the_next_one()
    {
        G.IsLobbyOpen = true;
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        // The lobby flag changes before the notice closes, the same order as in a logout. Changing
        // it afterwards would not test the case.
        G.IsLobbyOpen = false;
        Api.Popup.Close();
        // Four frames after closing, the old darkness may still be fading when the next window is
        // requested. The two frames after that request are the moment at which it could lie on
        // top.
        Headless.Run(4);
        Api.Popup.ShowDialog(Confirm.AcceptOver);
        Headless.Run(2);
        // The nearest canvas above an element decides what is drawn over what, so windows and
        // darkness are compared by the order of their canvases.
        static int OrderOf(Element element) => element.Object.GetInParents<Canvas>()!.Order;
        var window = OrderOf(Scenes.GetAll<ForemostUI.ConfirmWindow>(includeHidden: true)[0].Object.Element!);
        var dims = Scenes.GetAll<Wandlight.Layout.Dim>().Where(static dim => dim is { Active: true, Alpha: > 0 }).ToArray();
        // At least one visible darkness must lie below the window and none above it. Without the
        // first check, a scene with no darkness at all would pass.
        Assert.Contains(dims, dim => OrderOf(dim) < window);
        Assert.DoesNotContain(dims, dim => OrderOf(dim) > window);
    }

    /// A response can open a window above the question, and its animation needs time.
    [Fact]
    public void The_question_whether_to_leave_pauses_the_game_only_while_it_is_in_front()
    {
        Do(Back);
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        // The clock follows the front window: it runs while the login choice covers the question
        // and stops again once that is closed.
        Assert.Equal(("YesNoWindow SelectLoginWindow", 1f), (VisibleWindows, Clock.Scale));
        Do(Api.Popup.Close);
        Assert.Equal(("YesNoWindow", 0f), (VisibleWindows, Clock.Scale));
        // Otherwise a stage door that closes over the question would never open again.
        Do(static () => Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim));
        Assert.Equal(1, Clock.Scale);
        Do(static () => Dq.Timer.SetState(T.Timer.State.Default));
        Assert.Equal(0, Clock.Scale);
    }

    [Fact]
    public void The_pause_window_stops_the_game_until_it_is_closed()
    {
        Do(static () => Api.Popup.Open(E.WindowType.PauseWindow));
        // The notice lies above the pause window. Confirming it must close only the notice and
        // must not start the clock.
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        Do(static () => Press(Say(T.Lang.UI.Common.Ok)));
        Assert.Equal(("PauseWindow", 0f), (VisibleWindows, Clock.Scale));
        Do(static () => Press(Say(T.Lang.UI.Common.Back)));
        Assert.Equal(("", 1f), (VisibleWindows, Clock.Scale));
    }

    [Fact]
    public void The_pause_window_stops_the_game_after_the_player_leaves_and_returns_again()
    {
        Do(static () => Api.Popup.Open(E.WindowType.PauseWindow));
        // Called without Do, so no frame runs between leaving and returning. The end of this
        // second pause must not set the clock going while the pause window is open.
        UserData.PauseOverride(true);
        Do(static () => UserData.PauseOverride(false));
        Assert.Equal(("PauseWindow", 0f), (VisibleWindows, Clock.Scale));
        Do(static () => Press(Say(T.Lang.UI.Common.Back)));
        Do(Back);
        Do(static () => Api.Popup.Open(E.WindowType.PauseWindow));
        // Unlike SelectLoginWindow, the pause window keeps the clock at 0 when it lies above the
        // question.
        Assert.Equal(("YesNoWindow PauseWindow", 0f), (VisibleWindows, Clock.Scale));
    }

    [Fact]
    public void Two_quick_presses_close_one_window()
    {
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        Do(static () => Api.Popup.ShowDialog(Confirm.DeleteAccount));
        // Both presses fall between the same two frames, while the button is still active. The
        // second must not reach the window below, which has to stay open.
        Do(static () =>
        {
            Press(Say(T.Lang.UI.Common.No));
            Press(Say(T.Lang.UI.Common.No));
        });
        Assert.Equal("SelectLoginWindow", VisibleWindows);
        // Closing once more must not ask whether to leave the game.
        Do(static () => { Api.Popup.Close(); Api.Popup.Close(); });
        Assert.Equal("", VisibleWindows);
    }

    /// Many players double-click all buttons. If the answer is at the same place, they would agree to a price without seeing it.
    [Fact]
    public void A_double_click_does_not_answer_the_question_that_it_opens()
    {
        Do(static () => Api.Popup.ShowDialog(Confirm.EquipSell));
        // The place of the Yes button is noted while the question is visible, because the later
        // taps aim at this point and not at a button.
        var yes = Scenes.GetAll<Button>().Single(static b => b.Active && b.Text.Equals(Say(T.Lang.UI.Common.Yes))).Middle;
        Do(static () => Press(Say(T.Lang.UI.Common.No)));
        // This is the first half of the double-click. The question was closed ten frames earlier,
        // so the tap must not answer it.
        Headless.Tap(yes);
        Do(static () => Api.Popup.ShowDialog(Confirm.EquipSell));
        // The second half comes ten frames after the request and must be ignored, so the list
        // still holds only the No. The tap after 20 more frames, 40 after the request, must count.
        Do(() => Headless.Tap(yes));
        Assert.Equal([(E.PopupConfirmState.Cancel, Confirm.EquipSell)], _answers);
        Headless.Run(20);
        Do(() => Headless.Tap(yes));
        Assert.Equal((E.PopupConfirmState.Confirm, Confirm.EquipSell), _answers[^1]);
    }

    /// A response shows a notice at the moment when a press opens a question. The notice's only button must not confirm the question.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void Confirming_a_notice_does_not_confirm_a_question(int frames)
    {
        Api.Popup.ShowDialog(Confirm.MagicStoneLock);
        Headless.Run(frames);
        Do(static () => Api.Popup.ShowDialog(Confirm.EquipSell));
        // Closes the windows from the front, with Ok for a notice and No for a question.
        // VisibleWindows names the front window last, hence EndsWith. The limit of three keeps a
        // window that will not close from looping forever; the check after the loop then fails.
        for (var i = 0; i < 3 && VisibleWindows != ""; i++)
        {
            var isNotice = VisibleWindows.EndsWith("ConfirmWindow", StringComparison.Ordinal);
            Do(() => Press(Say(isNotice ? T.Lang.UI.Common.Ok : T.Lang.UI.Common.No)));
        }
        Assert.Equal("", VisibleWindows);
        Assert.DoesNotContain((E.PopupConfirmState.Confirm, Confirm.EquipSell), _answers);
    }

    /// Two questions open at the same time, each about another item.
    [Fact]
    public void A_question_keeps_its_subject()
    {
        List<(Confirm, int)> answers = [];
        Listen((E.PopupConfirm e) => answers.Add((e.ConfirmPopupType, e.About.FocusEquipId)));
        foreach (var (question, stone) in s_questions)
        {
            // Both questions read the same static id, and the second overwrites 1 with 2. The
            // answer to EquipSell must still carry 1, so each question has to keep the id from the
            // time of its request.
            UI.G.FocusEquipId = stone;
            Api.Popup.ShowDialog(question);
        }
        Headless.Run(10);
        Do(static () => Press(Say(T.Lang.UI.Common.No)));
        // The test leaves open which question is in front. Either pair is right, but a mixed one
        // such as EquipSell with 2 fails, and so does a second answer.
        Assert.Contains(Assert.Single(answers), s_questions);
    }

    static readonly (Confirm, int)[] s_questions = [(Confirm.EquipSell, 1), (Confirm.RetireRelic, 2)];

    /// frames is the time between the two requests.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(6)]
    public void A_question_that_is_requested_twice_can_be_closed(int frames)
    {
        Api.Popup.ShowDialog(Confirm.ViewOrvoAds);
        Headless.Run(frames);
        Do(static () => Api.Popup.ShowDialog(Confirm.ViewOrvoAds));
        // Depending on the gap, the window may or may not be visible here; both are accepted. One
        // No must be enough, so a second copy that waits behind the first would fail the next
        // check.
        if (VisibleWindows != "") Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", Confirm.None), (VisibleWindows, PopupUIConfirmCancel.PopupType));
        Do(static () => Api.Popup.ShowDialog(Confirm.ViewOrvoAds));
        Assert.Equal("YesNoWindow", VisibleWindows);
        // Pressed without Do, so that the gap counts from the press itself and the next request
        // can arrive while the window is still closing.
        Press(Say(T.Lang.UI.Common.No));
        Headless.Run(frames);
        Do(static () => Api.Popup.ShowDialog(Confirm.ViewOrvoAds));
        Headless.Run(10);
        if (VisibleWindows != "") Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", Confirm.None), (VisibleWindows, PopupUIConfirmCancel.PopupType));
    }

    [Fact]
    public void Opening_a_window_again_closes_those_above_it()
    {
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        Assert.Equal("SelectLoginWindow ConfirmWindow", VisibleWindows);
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        // The window was below the notice, which is closed now.
        Assert.Equal("SelectLoginWindow", VisibleWindows);
        // A single Close must empty the stack. If reopening had added the window a second time,
        // one would remain.
        Do(Api.Popup.Close);
        Assert.Equal("", VisibleWindows);
    }

    /// A late response can open a window above a mini-game that the player has paid for.
    [Fact]
    public void Opening_a_window_alone_does_not_end_a_mini_game()
    {
        var reports = 0;
        Listen((E.EndMiniGame _) => reports++);
        UI.G.IsMiniGameAccepted = true;
        Do(static () => Api.Popup.Open(E.WindowType.CatchGameWindow));
        // hideOthers would normally leave only the new window, but the accepted mini-game must
        // stay below it without reporting its end.
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow, hideOthers: true));
        Assert.Equal(("CatchGameWindow SelectLoginWindow", 0), (VisibleWindows, reports));
        Do(Api.Popup.Close);
        Do(Api.Popup.Close);
        // The report comes exactly once, when the player closes the mini-game itself.
        Assert.Equal(("", 1), (VisibleWindows, reports));
    }

    [Fact]
    public void An_unknown_error_before_the_login_does_not_disable_the_back_key()
    {
        // PopupTest starts as a guest, so the state before the login has to be set here. No window
        // appears for the error, and the back key must not wait for one.
        UI.G.LoginType = Api.Game.LogInType.None;
        Do(static () => Api.Popup.ShowDialog(Confirm.UnknownErr));
        Assert.Equal("", VisibleWindows);
        Do(Back);
        Assert.Equal("YesNoWindow", VisibleWindows);
    }

    [Fact]
    public void Each_dialog_has_a_text()
    {
        UI.G.FocusAdsType = T.Dq.AdsType.FreeAds;
        UI.G.FocusRelicType = (T.Relic.RelicType)1;
        UI.G.FocusUnitId = 1;
        var types = Enum.GetValues<Confirm>().Where(static type => type != Confirm.None).ToArray();
        // Guards the next check, which would also pass with an empty or much shorter list of
        // types.
        Assert.InRange(types.Length, 146, int.MaxValue);
        // A text fails if it is empty or begins with a brace. For example, "{0} left" would fail,
        // because its placeholder was never filled.
        Assert.Equal([], types.Where(static type => Confirmation.GetText(type).ToString() is "" or ['{', ..]));
        Assert.True(Headless.Errors.Count == 0, string.Join("", Headless.Errors));
    }

    /// Pressing a button of the question below can close the notice instead. Requests would then stop without any message.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void The_notice_about_a_lost_connection_stays_until_it_is_confirmed(int frames)
    {
        Fake.Respond = static _ => null;
        var hasLostConnection = false;
        Listen((E.ConfirmPopupRequest e) => hasLostConnection |= e.Type == Confirm.DisconnectServer);
        // A window registers its listeners when it first opens.
        Do(static () => Api.Popup.ShowDialog(Confirm.AcceptOver));
        Do(Api.Popup.Close);
        Do(static () => Api.Popup.ShowDialog(Confirm.Logout));
        Server.AddPacket(P.VersionCheck.Req.GetFromPool(C.ApkVersion, default), static _ => { });
        // Waits at most 100 frames of .1 and stops in the frame in which the notice is requested,
        // so that the gap below is counted from there.
        for (var i = 0; i < 100 && !hasLostConnection; i++) Headless.Run(1, .1);
        Headless.Run(frames, .1);
        // This answer belongs to the logout question and arrives while the notice is opening. It
        // must not close the notice, which has to be in front after 150 more frames.
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Cancel, Confirm.Logout));
        Headless.Run(150, .1);
        Assert.Equal((Confirm.DisconnectServer, E.WindowType.ConfirmWindow), (PopupUIConfirmCancel.PopupType, UI.G.TopWindow));
        // The packet queue is static and still holds the lost request, so it is emptied before the
        // next test.
        Fake.Respond = static _ => "{}";
        Server.RemoveAllPacket();
    }
}
