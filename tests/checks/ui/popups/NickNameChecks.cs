/*
 * Checks the window in which the player chooses a name: refused input, a lost connection, a name
 * already in use and success. The constructor opens the window for each test, Enter fills the
 * field and presses OK, and Fake.Respond decides how the server replies. The window may close only
 * after a success; until then the player has to be able to try again.
 */
using T.Lang.UI;
using Xunit;
using static Wandlight.Layout.Texts;

namespace Checks.Popups;

public sealed class NickNameChecks : PopupTest
{
    static void Enter(string name) => Do(() =>
    {
        // Single demands exactly one active field, so a second open input would fail here.
        Scenes.GetAll<TextField>().Single(static field => field.Active).Value = name;
        Press(Say(Common.Ok));
    });

    public NickNameChecks() => Do(static () => Api.Popup.Open(E.WindowType.NickNameWindow));

    [Theory]
    [InlineData("GMary", CheckNickName.사용할_수_없는_이름입니다), InlineData("two words", CheckNickName.사용할_수_없는_이름입니다)]
    [InlineData("Ada\u202E", CheckNickName.사용할_수_없는_이름입니다)]
    [InlineData("\u200B\u200B\u200B", CheckNickName.사용할_수_없는_이름입니다)]
    [InlineData("ㅤㅤㅤ", CheckNickName.사용할_수_없는_이름입니다)]
    [InlineData("A\0da", CheckNickName.사용할_수_없는_이름입니다)]
    [InlineData("", CheckNickName.이름이_너무_짧습니다), InlineData("abcdefghijklmnopqrstuvwxyz", CheckNickName.이름이_너무_깁니다)]
    public void An_invalid_name_shows_the_reason_for_two_seconds_and_sends_no_request(string name, CheckNickName reason)
    {
        // Characters that are invisible or control the text make a name unusable, even if it is
        // long enough. Length has its own reasons: the empty name is too short, 26 letters are too
        // long.
        Enter(name);
        Assert.True(IsVisible(Say(reason)));
        Headless.Run(90);
        Assert.False(IsVisible(Say(reason)));
        // The field must have the focus again, so that the player can type at once.
        var hasFocus = Scenes.GetAll<TextField>().Single(static field => field.Active).HasFocus;
        Assert.Equal((0, "NickNameWindow", true), (Fake.Sent.Count, VisibleWindows, hasFocus));
    }

    /// The start-up sequence waits for this window.
    [Fact]
    public void A_lost_connection_does_not_close_the_name_window()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        // No reply at all stands for the lost connection.
        Fake.Respond = static _ => null;
        Enter("Pirel");
        // Runs up to 200 frames of .1, about 20 seconds, but stops as soon as the dialog appears.
        for (var i = 0; i < 200 && !VisibleWindows.Contains("ConfirmWindow"); i++) Headless.Run(1, .1);
        Assert.Equal("NickNameWindow ConfirmWindow", VisibleWindows);
        // The reply is changed before the retry is confirmed. The retry then gets an answer, which
        // closes the dialog but leaves the name window open, as the name is taken.
        Fake.Respond = static _ => $$"""{ "Result": {{(int)T.Server.Err.AlreadyUseNickName}} }""";
        Do(static () => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, E.ConfirmPopupType.RetryConnecting)));
        Headless.Run(60, .1);
        Assert.Equal("NickNameWindow", VisibleWindows);
    }

    /// The window has no close button, and another name would cost a ticket.
    [Theory]
    [InlineData(E.ConfirmPopupType.AcceptOver), InlineData(E.ConfirmPopupType.ViewOrvoAds)]
    public void The_name_window_closes_after_success_even_if_a_notice_covers_it(E.ConfirmPopupType notice)
    {
        Fake.Respond = static _ => """{ "ServerUd": { "NickName": "Pirel" } }""";
        Api.Popup.ShowDialog(notice);
        Enter("Pirel");
        // The loop below closes what lies on top and stops at the name window without closing it.
        // If that window is gone in the end, the success has closed it.
        Headless.Run(30);
        while (UI.G.TopWindow is not (E.WindowType.None or E.WindowType.NickNameWindow)) Do(Api.Popup.Close);
        Headless.Run(30);
        Assert.Equal(("Pirel", ""), (UserData.ServerValue.NickName, VisibleWindows));
    }

    [Fact]
    public void The_name_field_has_the_focus_at_once() =>
        Assert.True(Scenes.GetAll<TextField>().Single(static field => field.Active).HasFocus);

    [Fact]
    public void After_a_name_in_use_the_player_can_enter_another()
    {
        var signals = 0;
        // Starts listening before the first attempt, so that a signal sent for the refused name
        // would be noticed.
        Headless.Make(new TestEvents.Listener()).Start(Count());
        Fake.Respond = static _ => $$"""{ "Result": {{(int)T.Server.Err.AlreadyUseNickName}} }""";
        Enter("Pirel");
        Headless.Run(30);
        Assert.Equal(("NickNameWindow", 0, true), (VisibleWindows, signals, IsVisible(Say(CheckNickName.이미_생성된_이름입니다))));
        // From here on names are accepted. The second attempt must give the signal and leave
        // ConfirmWindow as the only window.
        Fake.Respond = static _ => "{}";
        Headless.Run(60);
        Enter("Pirel2");
        Headless.Run(60);
        Assert.Equal((1, "ConfirmWindow"), (signals, VisibleWindows));
        Assert.Equal(["Pirel", "Pirel2"], Fake.Sent.Select(static call => (string)call.Req["NickName"]!));

        IEnumerator<Pause> Count()
        {
            yield return Wait.Signal("ChangeNickName");
            signals++;
        }
    }
}
