/*
 * Checks the windows shown at the start of the game and the anniversary event. Most tests go
 * through the local Open, which chooses the page by StartPopupType and then opens the one shared
 * EventWindow. They then read the words on screen, the stored choices or the dialogs. The
 * anniversary test opens its own window and follows the selected item in UI.G.FocusEventType.
 */
using ForemostUI;
using T.Dq;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Item = Dq.Ask.Server.EventType;

namespace Checks.Popups;

/// The windows that open when the game starts.
public sealed class EventWindowChecks : WindowTest
{
    /// <summary>
    /// The page has to be chosen before the window opens, since the window type is the same for all
    /// of them. The inner call goes to the inherited overload, which takes a window type.
    /// </summary>
    static void Open(StartPopup popup)
    {
        UI.G.StartPopupType = popup;
        Open(E.WindowType.EventWindow);
        Headless.Run(30);
    }

    /// Each window stores the choice under its own key.
    [Fact]
    public void Not_again_today_is_stored_for_each_window()
    {
        foreach (var popup in new[] { StartPopup.EventPopup1, StartPopup.EventPopup2, StartPopup.WeekGoods, StartPopup.EventInfoPopup })
        {
            Open(popup);
            Press("Not again today");
            Headless.Run(10);
            // A missing key reads as true because of the default, so false proves that the choice
            // was stored.
            Assert.False(Api.Disk.GetBool($"{popup}", true));
            // Checks the windows that follow in the enum, whose keys must still be unset. For the
            // last one the range has a length of 0 and nothing is checked.
            foreach (var later in Enumerable.Range((int)popup + 1, StartPopup.EventInfoPopup - popup))
                Assert.True(Api.Disk.GetBool($"{(StartPopup)later}", true));
            UI.G.StartPopupType = StartPopup.None;
            Api.Popup.CloseAll();
            Headless.Run(10);
        }
    }

    /// The second package ends with the raids of the season.
    [Theory]
    [InlineData(StartPopup.EventPopup1, 18), InlineData(StartPopup.EventPopup2, 11), InlineData(StartPopup.WeekGoods, 18)]
    public void An_offer_shows_how_many_days_are_left(StartPopup popup, int days)
    {
        Open(popup);
        // The space and the bracket after the number make the match exact: a text with 180 would
        // not pass for 18.
        Assert.Contains(Words, word => word.StartsWith($"{days} <"));
    }

    [Theory]
    [InlineData("""{ "CanPurchaseItem": false }""", 0, Confirm.AlreadyPurchase)]
    [InlineData("""{ "Result": -1 }""", 0, Confirm.UnknownErr)]
    [InlineData("{}", 47, Confirm.NotEnoughMsgBox)]
    public void A_failed_purchase_shows_the_reason(string response, int mails, Confirm reason)
    {
        // The first two responses carry the reason themselves. The empty one reports no error, so
        // the 47 mails added below must be what stops the purchase.
        _fake.Respond = _ => response;
        for (var i = 0; i < mails; i++)
            Dq.Ask.Msg.Add(UserData.PostValue, T.Server.Msg.루비, T.Server.MsgPurpose.구입, T.Server.MsgExprirationKind.Week1, 1);
        Open(StartPopup.EventPopup1);
        Press("Claim");
        Headless.Run(30);
        Assert.Equal([reason], _dialogs);
    }

    [Fact]
    public void Tips_open_the_pages_of_the_help()
    {
        Headless.Make(new TutorialManager());
        Open(StartPopup.Guide);
        Assert.DoesNotContain("Not again today", Words);
        Press("Pirel's rebirth");
        Headless.Run(20);
        Assert.True(IsOpen<TutorialWindow>());
    }

    /// Confirming the question must not buy the item that was selected before.
    [Theory]
    [InlineData(5000, true), InlineData(0, false)]
    public void The_reset_of_the_anniversary_event_selects_its_own_item(int rubies, bool opensQuestion)
    {
        // Gives a count to the items before the reset entry; the entry itself is excluded by the
        // upper bound.
        for (var item = Item.코스튬_쿠폰; item < Item.구매_초기화; item++) Dq.Ask.Server.SetEventCount(UserData.ServerValue, item, 99);
        StorageRecord.Ruby = rubies;
        // Another item is selected beforehand. With enough rubies the reset must replace it by
        // None; without them it stays and no question appears.
        UI.G.FocusEventType = Item.전설_마석_상자;
        Open(E.WindowType.AniversityWindow);
        var buttons = Scenes.GetAll<AniversityWindow>().Single().Object.GetAll<Button>();
        // The reset is recognised by the ruby on its button. Single throws if a second button
        // shows one.
        buttons.Single(static button =>
            button.Object.GetAll<Image>().Any(static image => image.Picture == Wandlight.Layout.Art.Ruby)).Press();
        Headless.Run(4);
        Assert.Equal(opensQuestion ? [Confirm.ResetEventCount] : [], _dialogs);
        Assert.Equal(opensQuestion ? Item.None : Item.전설_마석_상자, UI.G.FocusEventType);
    }
}
