using ForemostUI;
using Xunit;
using static Wandlight.Layout.Texts;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

public sealed class PopupStackChecks : Foreground
{
    [Fact]
    public void The_game_stands_still_while_it_asks_whether_to_end()
    {
        Do(Back);
        Assert.Equal(("YesNoWindow", 0f), (Seen, Clock.Scale));
        Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", 1f), (Seen, Clock.Scale));
        Do(Back);
        Assert.Equal("YesNoWindow", Seen);
        Assert.Equal([(E.PopupConfirmState.Cancel, Confirm.ExitGame)], _answers);
    }

    [Fact]
    public void After_a_notice_the_back_key_asks_again()
    {
        Do(static () => Api.Popup.Tell(Confirm.AcceptOver));
        Assert.Equal("ConfirmWindow", Seen);
        Do(static () => Press(Say(T.Lang.UI.Common.Ok)));
        Assert.Equal(("", Confirm.None), (Seen, PopupUIConfirmCancel.PopupType));
        Do(Back);
        Assert.Equal("YesNoWindow", Seen);
    }

    [Fact]
    public void Nothing_replaces_a_fatal_notice()
    {
        Do(static () => Api.Popup.Tell(Confirm.DisconnectServer));
        Do(Back);
        Do(static () => Api.Popup.Tell(Confirm.ExitGame));
        Assert.Equal(("ConfirmWindow", Confirm.DisconnectServer), (Seen, PopupUIConfirmCancel.PopupType));
    }

    [Fact]
    public void What_went_wrong_is_told_over_another_notice()
    {
        Do(static () => Api.Popup.Tell(Confirm.AcceptOver));
        Do(static () => Api.Popup.Tell(Confirm.DisconnectServer));
        Assert.True(Reads(Confirmation.Says(Confirm.DisconnectServer)));
        Do(static () => Press(Say(T.Lang.UI.Common.Ok)));
        Assert.Equal([(E.PopupConfirmState.Confirm, Confirm.DisconnectServer)], _answers);
    }

    /// An answer may come while the game asks whether to end, and what it brings needs time to open.
    [Fact]
    public void Time_stands_still_only_while_the_last_question_is_in_front()
    {
        Do(Back);
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        Assert.Equal(("YesNoWindow SelectLoginWindow", 1f), (Seen, Clock.Scale));
        Do(Api.Popup.Close);
        Assert.Equal(("YesNoWindow", 0f), (Seen, Clock.Scale));
        // A door that closes over it would never open again.
        Do(static () => Dq.Timer.SetState(T.Timer.State.PlayingStageDoorAnim));
        Assert.Equal(1, Clock.Scale);
        Do(static () => Dq.Timer.SetState(T.Timer.State.Default));
        Assert.Equal(0, Clock.Scale);
    }

    [Fact]
    public void Two_quick_presses_close_one_window()
    {
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        Do(static () => Api.Popup.Tell(Confirm.DeleteAccount));
        Do(static () =>
        {
            Press(Say(T.Lang.UI.Common.No));
            Press(Say(T.Lang.UI.Common.No));
        });
        Assert.Equal("SelectLoginWindow", Seen);
        // Nobody has asked to leave.
        Do(static () => { Api.Popup.Close(); Api.Popup.Close(); });
        Assert.Equal("", Seen);
    }

    /// An answer tells something while a press asks. The notice has a single button, and that must not say yes.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void A_notice_answers_no_question(int frames)
    {
        Api.Popup.Tell(Confirm.MagicStoneLock);
        Headless.Run(frames);
        Do(static () => Api.Popup.Tell(Confirm.EquipSell));
        for (var i = 0; i < 3 && Seen != ""; i++)
        {
            var isNotice = Seen.EndsWith("ConfirmWindow", StringComparison.Ordinal);
            Do(() => Press(Say(isNotice ? T.Lang.UI.Common.Ok : T.Lang.UI.Common.No)));
        }
        Assert.Equal("", Seen);
        Assert.DoesNotContain((E.PopupConfirmState.Confirm, Confirm.EquipSell), _answers);
    }

    /// Two questions come in the same moment, each about another stone.
    [Fact]
    public void A_question_stays_with_what_it_is_about()
    {
        List<(Confirm, int)> answers = [];
        Hear((E.PopupConfirm e) => answers.Add((e.ConfirmPopupType, e.About.FocusEquipId)));
        foreach (var (question, stone) in s_questions)
        {
            UI.G.FocusEquipId = stone;
            Api.Popup.Tell(question);
        }
        Headless.Run(10);
        Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Contains(Assert.Single(answers), s_questions);
    }

    static readonly (Confirm, int)[] s_questions = [(Confirm.EquipSell, 1), (Confirm.RetireRelic, 2)];

    /// Whoever asks twice, in one frame or in several, gets a question that can be answered.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(6)]
    public void A_question_that_is_asked_twice_can_be_closed(int frames)
    {
        Api.Popup.Tell(Confirm.ViewOrvoAds);
        Headless.Run(frames);
        Do(static () => Api.Popup.Tell(Confirm.ViewOrvoAds));
        if (Seen != "") Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", Confirm.None), (Seen, PopupUIConfirmCancel.PopupType));
        Do(static () => Api.Popup.Tell(Confirm.ViewOrvoAds));
        Assert.Equal("YesNoWindow", Seen);
        Press(Say(T.Lang.UI.Common.No));
        Headless.Run(frames);
        Do(static () => Api.Popup.Tell(Confirm.ViewOrvoAds));
        if (Seen != "") Do(static () => Press(Say(T.Lang.UI.Common.No)));
        Assert.Equal(("", Confirm.None), (Seen, PopupUIConfirmCancel.PopupType));
    }

    [Fact]
    public void A_window_that_closes_gives_way_to_the_one_below()
    {
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        Do(static () => Api.Popup.Tell(Confirm.AcceptOver));
        Assert.Equal("SelectLoginWindow ConfirmWindow", Seen);
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow));
        // It was below, so the notice above it is dropped, and closed.
        Assert.Equal("SelectLoginWindow", Seen);
        Do(Api.Popup.Close);
        Assert.Equal("", Seen);
    }

    /// An answer that took its time opens it over a round that was paid for.
    [Fact]
    public void What_opens_alone_ends_no_game()
    {
        var reports = 0;
        Hear((E.EndMiniGame _) => reports++);
        UI.G.MiniGameAgreed = true;
        Do(static () => Api.Popup.Open(E.WindowType.CatchGameWindow));
        Do(static () => Api.Popup.Open(E.WindowType.SelectLoginWindow, alone: true));
        Assert.Equal(("CatchGameWindow SelectLoginWindow", 0), (Seen, reports));
        Do(Api.Popup.Close);
        Do(Api.Popup.Close);
        Assert.Equal(("", 1), (Seen, reports));
    }

    [Fact]
    public void An_unknown_error_before_anybody_has_signed_in_leaves_the_back_key_alive()
    {
        UI.G.LoginType = Api.Game.LogInType.None;
        Do(static () => Api.Popup.Tell(Confirm.UnknownErr));
        Assert.Equal("", Seen);
        Do(Back);
        Assert.Equal("YesNoWindow", Seen);
    }

    [Fact]
    public void Everything_that_can_be_told_has_words()
    {
        UI.G.FocusAdsType = T.Dq.AdsType.FreeAds;
        UI.G.FocusRelicType = (T.Relic.RelicType)1;
        UI.G.FocusUnitId = 1;
        var types = Enum.GetValues<Confirm>().Where(static type => type != Confirm.None).ToArray();
        Assert.InRange(types.Length, 146, int.MaxValue);
        Assert.Equal([], types.Where(static type => Confirmation.Says(type).ToString() is "" or ['{', ..]));
        Assert.True(Headless.Errors.Count == 0, string.Join("", Headless.Errors));
    }

    /// His press on the question below closes the notice in its place. Nothing would leave any more, and nobody would know why.
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void A_lost_connection_is_told_until_somebody_has_read_it(int frames)
    {
        Peer.Answer = static _ => null;
        var told = false;
        Hear((E.ConfirmPopupRequest e) => told |= e.Type == Confirm.DisconnectServer);
        // Windows listen from their first opening on.
        Do(static () => Api.Popup.Tell(Confirm.AcceptOver));
        Do(Api.Popup.Close);
        Do(static () => Api.Popup.Tell(Confirm.Logout));
        Server.AddPacket(P.VersionCheck.Req.GetFromPool(C.ApkVersion, default), static _ => { });
        for (var i = 0; i < 100 && !told; i++) Headless.Run(1, .1);
        Headless.Run(frames, .1);
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Cancel, Confirm.Logout));
        Headless.Run(150, .1);
        Assert.Equal((Confirm.DisconnectServer, E.WindowType.ConfirmWindow), (PopupUIConfirmCancel.PopupType, UI.G.TopWindow));
        Peer.Answer = static _ => "{}";
        Server.RemoveAllPacket();
    }
}
