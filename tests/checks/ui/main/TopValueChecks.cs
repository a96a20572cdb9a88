/*
 * Checks the texts and colours that MainUIText writes into labels for the stage, the mailbox and
 * the vault. A test binds a label, changes the values or posts an event, and reads the label
 * again.
 */
using MainUI;
using T.Map.Stage;
using Wandlight.Layout;
using Xunit;

namespace Checks.Screens;

public sealed class TopValueChecks : ManagerTest
{
    static Label Show(TextType type)
    {
        var label = new Label(default, Styles.Body);
        _ = new MainUIText(type, label);
        Headless.Show(label);
        Headless.Run(2, .001);
        return label;
    }

    /// <summary>
    /// The two numbers differ, so the test can tell which one is shown: it is the second, 1234.
    /// </summary>
    static void ChangeStage(RemakeStageKind kind) => Post(E.UpdateStageStatus.GetFromPool(kind, 0, 1234, true));

    [Fact]
    public void The_stage_number_is_shown_again_after_a_raid()
    {
        var label = Show(TextType.Stage);
        List<string> texts = [];
        foreach (var kind in (RemakeStageKind[])
        [
            RemakeStageKind.GameStart, RemakeStageKind.AcceptRaid, RemakeStageKind.EndRaid,
            RemakeStageKind.Warp, RemakeStageKind.GiveUpWarp,
        ])
        {
            // No frame runs before the text is read, so the label must change while the event is
            // posted.
            ChangeStage(kind);
            texts.Add($"{label.Text}");
        }
        Assert.Equal(["1234", "RAID", "1234", "WARP", "1234"], texts);
    }

    /// The mailbox has room for fifty mails.
    [Theory]
    [InlineData(49, "49 / 50", false)]
    [InlineData(50, "50 / 50", true)]
    public void A_full_mailbox_is_pink(int mails, string text, bool isPink)
    {
        Headless.Make(new UserData());
        for (var i = 0; i < mails; i++)
            Dq.Ask.Msg.Add(UserData.PostValue, T.Server.Msg.룬, T.Server.MsgPurpose.GM피렐, T.Server.MsgExprirationKind.Day3, 1);
        // The mails are added first, because no event follows and the label has to count them when
        // it is shown.
        var label = Show(TextType.Post);
        Assert.Equal((text, isPink), ($"{label.Text}", label.Style.Colour == C.Ui.Pink));
    }

    [Fact]
    public void A_full_vault_is_pink()
    {
        var (room, gold) = (new Label(default, Styles.Body), new Label(default, Styles.Body));
        _ = new MainUIText(TextType.GoldStorage, room, gold);
        Headless.Show(room);
        Headless.Run(2, .001);
        var before = gold.Style.Colour;
        StorageRecord.Gold = S.Storage.Instance.GameData!.MaxGold(StorageRecord.GoldStorageLevel);
        // The event carries only zeros. The label must therefore take the amount from
        // StorageRecord, which has to be set before.
        Post(E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.ChangeGold, 0, 0, T.Storage.StoreItemType.None));
        Assert.Equal((C.Ui.White, C.Ui.Pink, C.Ui.Pink), (before, gold.Style.Colour, room.Style.Colour));
        Assert.Equal($"{room.Text}", $"{gold.Text}");
    }
}
