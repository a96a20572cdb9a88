/*
 * Checks the short messages at the edge of play: their order, their limit, how long they stay and
 * how they give way to windows and speech. ShowToast and ShowLessonMessage post events and run ten
 * frames, and Toasts then reads the visible messages from the scene, sorted by height. A lesson
 * message appears there as "lesson", since it follows rules of its own: it stays until
 * TutorialMessage.None is posted and is only hidden in the meantime.
 */
using ForemostUI;
using T.Lang.UI;
using Xunit;

namespace Checks.Popups;

public sealed class ToastChecks : PopupTest
{
    static void ShowToast(string what) => Do(() => Api.Events.AddEvent(E.DevToast.GetFromPool(what)));
    static void ShowLessonMessage(TutorialMessage message) => Do(() => Api.Events.AddEvent(E.TutorialMessage.GetFromPool(message)));

    /// The texts of the visible toasts, from top to bottom.
    static string Toasts => string.Join(" ", Scenes.GetAll<ForemostUI.ToastMessage>()
        .Where(static toast => toast.Active)
        .OrderByDescending(static toast => toast.Object.Element!.Middle.Y)
        .Select(static toast => toast.Type == ToastType.TutorialMessage ? "lesson" : TextOf(toast)));

    /// <summary>
    /// Takes only a label directly below the toast, so that the text of another toast or of a label
    /// deeper inside cannot be returned.
    /// </summary>
    static string TextOf(Behaviour toast) =>
        Scenes.GetAll<Label>().First(label => label.Active && label.Object.Parent == toast.Object).Text.ToString();

    [Fact]
    public void New_toasts_are_added_at_the_top_and_the_oldest_is_removed()
    {
        // Five toasts are shown but only four fit, so "a" must go although its time is not over.
        // After 270 more frames all have expired.
        foreach (var what in (string[])["a", "b", "c", "d", "e"]) ShowToast(what);
        Assert.Equal("e d c b", Toasts);
        Headless.Run(45 * 6);
        Assert.Equal("", Toasts);
    }

    [Fact]
    public void Taking_the_gold_replaces_the_toast_about_it()
    {
        Do(static () => Api.Popup.ShowToast(ToastType.GetTimeGold, Text.Verbatim("Tap the coin!")));
        Assert.Equal("Tap the coin!", Toasts);
        Do(static () => Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(
            T.Storage.UpdateStorageKind.ChangeGold, (int)T.Storage.ChangeGoldKind.TimeReward, 10, T.Storage.StoreItemType.None)));
        // One active toast without the old words shows that the message was replaced, not joined
        // by a second one.
        Assert.Single(Scenes.GetAll<ForemostUI.ToastMessage>(), static toast => toast.Active);
        Assert.DoesNotContain("coin", Toasts);
    }

    /// <summary>
    /// For a costume, the mail carries the id of the item where other mail carries an amount. The
    /// list must therefore say ×1 and not show this number.
    /// </summary>
    const int SpacesuitOfPirel = 31702011;

    [Fact]
    public void Claiming_all_mail_lists_the_contents()
    {
        static T.Storage.UsedMsgInfo Mail(T.Server.Msg kind, int count) => new() { MsgType = kind, AddItem = count };
        Do(static () => Api.Events.AddEvent(E.EndSendPacket.GetFromPool(new P.UseMsg_v2.Res
        {
            UsedMsgInfos =
            [
                Mail(T.Server.Msg.루비, 100),
                Mail(T.Server.Msg.룬, 2),
                Mail(T.Server.Msg.루비, 2000),
                Mail(T.Server.Msg.가디언_코스튬, SpacesuitOfPirel),
            ],
        })));
        // The two mails with rubies are added up, 100 + 2000 = 2,100, and stand at the place of
        // the first one. The tags are removed so that only the words are compared.
        Assert.Equal(
            "Received: Ruby ×2,100, Rune ×2, Sneeze-Proof Spacesuit ×1",
            System.Text.RegularExpressions.Regex.Replace(Toasts, "<.*?>", ""));
    }

    [Fact]
    public void Lesson_messages_stay_at_the_top_until_the_lesson_ends()
    {
        ShowToast("a");
        // None + 1 is simply a message that differs from None, which would end the lesson.
        ShowLessonMessage(TutorialMessage.None + 1);
        ShowToast("b");
        Assert.Equal("lesson b a", Toasts);
        Headless.Run(45 * 6);
        Assert.Equal("lesson", Toasts);
        // Three toasts and the lesson make four, so none is pushed out. Posting None then removes
        // only the lesson.
        foreach (var what in (string[])["c", "d", "e"]) ShowToast(what);
        ShowLessonMessage(TutorialMessage.None);
        Assert.Equal("e d c", Toasts);
    }

    [Fact]
    public void Lesson_messages_are_hidden_while_a_window_is_open()
    {
        ShowLessonMessage(TutorialMessage.None + 1);
        Do(static () => Api.Popup.Open(E.WindowType.NickNameWindow));
        Assert.Equal("", Toasts);
        Do(Api.Popup.CloseAll);
        Assert.Equal("lesson", Toasts);
    }

    [Fact]
    public void A_locked_button_shows_its_toast_only_once()
    {
        ShowLessonMessage(TutorialMessage.None + 1);
        // Three requests, ten frames apart, give one toast. It stands beside the lesson instead of
        // replacing it and expires after 180 frames, while the lesson stays.
        for (var i = 0; i < 3; i++) ShowLessonMessage(TutorialMessage.OpensAfterStage10);
        Assert.Equal("lesson This opens once stage 10 is behind you.", Toasts);
        Headless.Run(45 * 4);
        Assert.Equal("lesson", Toasts);
    }

    [Fact]
    public void Lesson_messages_are_hidden_while_a_boss_speaks()
    {
        ShowLessonMessage(TutorialMessage.None + 1);
        Do(static () => Api.Events.AddEvent(E.MonsterScript.GetFromPool(false, 4, true)));
        Assert.Equal("", Toasts);
        // No event ends the speech here. The lesson must come back by itself within 180 frames.
        Headless.Run(45 * 4);
        Assert.Equal("lesson", Toasts);
    }

    [Fact]
    public void After_a_window_the_message_of_a_lesson_appears_at_its_place()
    {
        ShowLessonMessage(TutorialMessage.None + 1);
        // Gives the message time to reach its final place before that place is noted.
        Headless.Run(45);
        var toast = Scenes.GetAll<ForemostUI.ToastMessage>().First(static toast => toast.Active).Object.Element!;
        var place = toast.Middle;
        Do(static () => Api.Popup.ShowDialog(E.ConfirmPopupType.AcceptOver));
        Assert.False(toast.Active);
        Api.Popup.Close();
        // The message may return in any of these frames, but from its first visible frame it must
        // be at its old place and not slide there. The check after the loop is needed because a
        // message that never returns would pass the loop.
        for (var frame = 0; frame < 45; frame++)
        {
            Headless.Run();
            if (toast.Active) Assert.Equal(place, toast.Middle);
        }
        Assert.True(toast.Active);
    }

    [Fact]
    public void Toasts_keep_their_place_for_a_moment_after_a_window()
    {
        Do(static () => Api.Popup.ShowDialog(E.ConfirmPopupType.AcceptOver));
        ShowToast("a");
        var toast = Scenes.GetAll<ForemostUI.ToastMessage>().First(static toast => toast.Active).Object.Element!;
        var place = toast.Middle;
        // Closed without Do, so that the first frame is checked too. The toast must stand still
        // for six frames and have moved after ten more.
        Api.Popup.Close();
        for (var frame = 0; frame < 6; frame++)
        {
            Headless.Run();
            Assert.Equal(place, toast.Middle);
        }
        Headless.Run(10);
        Assert.NotEqual(place, toast.Middle);
    }
}
