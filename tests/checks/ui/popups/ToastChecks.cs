using ForemostUI;
using T.Lang.UI;
using Xunit;

namespace Checks.Popups;

public sealed class ToastChecks : PopupTest
{
    static void Tell(string what) => Do(() => Api.Events.AddEvent(E.DevToast.GetFromPool(what)));
    static void Teach(TutorialMessage message) => Do(() => Api.Events.AddEvent(E.TutorialMessage.GetFromPool(message)));

    /// The visible notices from top to bottom.
    static string Notices => string.Join(" ", Scenes.GetAll<ForemostUI.ToastMessage>()
        .Where(static toast => toast.Active)
        .OrderByDescending(static toast => toast.Object.Element!.Middle.Y)
        .Select(static toast => toast.Type == ToastType.TutorialMessage ? "lesson" : Words(toast)));

    static string Words(Behaviour toast) =>
        Scenes.GetAll<Label>().First(label => label.Active && label.Object.Parent == toast.Object).Text.ToString();

    [Fact]
    public void New_notices_are_added_at_the_top_and_the_oldest_is_removed()
    {
        foreach (var what in (string[])["a", "b", "c", "d", "e"]) Tell(what);
        Assert.Equal("e d c b", Notices);
        Headless.Run(45 * 6);
        Assert.Equal("", Notices);
    }

    [Fact]
    public void Taking_the_gold_replaces_the_notice_about_it()
    {
        Do(static () => Api.Popup.ShowToast(ToastType.GetTimeGold, Text.Verbatim("Tap the coin!")));
        Assert.Equal("Tap the coin!", Notices);
        Do(static () => Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(
            T.Storage.UpdateStorageKind.ChangeGold, (int)T.Storage.ChangeGoldKind.TimeReward, 10, T.Storage.StoreItemType.None)));
        Assert.Single(Scenes.GetAll<ForemostUI.ToastMessage>(), static toast => toast.Active);
        Assert.DoesNotContain("coin", Notices);
    }

    const int SpacesuitOfPirel = 31702011;

    [Fact]
    public void Claiming_all_letters_lists_their_goods()
    {
        static T.Storage.UsedMsgInfo Letter(T.Server.Msg kind, int count) => new() { MsgType = kind, AddItem = count };
        Do(static () => Api.Events.AddEvent(E.EndSendPacket.GetFromPool(new P.UseMsg_v2.Res { UsedMsgInfos = [
            Letter(T.Server.Msg.루비, 100),
            Letter(T.Server.Msg.룬, 2),
            Letter(T.Server.Msg.루비, 2000),
            Letter(T.Server.Msg.가디언_코스튬, SpacesuitOfPirel),
        ] })));
        Assert.Equal(
            "Received: Ruby ×2,100, Rune ×2, Sneeze-Proof Spacesuit ×1",
            System.Text.RegularExpressions.Regex.Replace(Notices, "<.*?>", ""));
    }

    [Fact]
    public void Lesson_messages_stay_at_the_top_until_the_lesson_ends()
    {
        Tell("a");
        Teach(TutorialMessage.None + 1);
        Tell("b");
        Assert.Equal("lesson b a", Notices);
        Headless.Run(45 * 6);
        Assert.Equal("lesson", Notices);
        foreach (var what in (string[])["c", "d", "e"]) Tell(what);
        Teach(TutorialMessage.None);
        Assert.Equal("e d c", Notices);
    }

    [Fact]
    public void Lesson_messages_are_hidden_while_a_window_is_open()
    {
        Teach(TutorialMessage.None + 1);
        Do(static () => Api.Popup.Open(E.WindowType.NickNameWindow));
        Assert.Equal("", Notices);
        Do(Api.Popup.CloseAll);
        Assert.Equal("lesson", Notices);
    }

    [Fact]
    public void A_locked_button_shows_its_notice_only_once()
    {
        Teach(TutorialMessage.None + 1);
        for (var i = 0; i < 3; i++) Teach(TutorialMessage.OpensAfterStage10);
        Assert.Equal("lesson This opens once stage 10 is behind you.", Notices);
        Headless.Run(45 * 4);
        Assert.Equal("lesson", Notices);
    }

    [Fact]
    public void Lesson_messages_are_hidden_while_a_boss_speaks()
    {
        Teach(TutorialMessage.None + 1);
        Do(static () => Api.Events.AddEvent(E.MonsterScript.GetFromPool(false, 4, true)));
        Assert.Equal("", Notices);
        Headless.Run(45 * 4);
        Assert.Equal("lesson", Notices);
    }
}
