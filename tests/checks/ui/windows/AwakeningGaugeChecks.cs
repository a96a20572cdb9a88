/*
 * Checks the awakening and summoning gauges, and the awakening of servants, by the dialog that a
 * button brings up. Prepare builds a state in which both gauges can be used; ExpectDialog restores
 * it, applies one change, opens the board, taps the button and compares the dialog. Several cases
 * can therefore run in one test without affecting each other. The remaining tests set guardians or
 * servants themselves and check which guardian comes first and what awakening a servant requires.
 */
using Gallery;
using T.Guardian;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Popup = E.WindowType;

namespace Checks.Popups;

/// The gauges of the adventure board: what their buttons ask, or why they are disabled.
public sealed class AwakeningGaugeChecks : WindowTest
{
    /// <summary>
    /// Guardian 7 is the boss of the land in these tests. The guardians to summon are the ten
    /// numbers from 31 to 40.
    /// </summary>
    const int Boss = 7, FirstToSummon = 31;

    static T.Ud.Server Account => UserData.ServerValue;
    static T.Ud.Map Map => UserData.MapValue;
    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    protected override void Prepare()
    {
        // Copies a sample account into the live data, record by record. The values below must
        // follow, since the copy would overwrite them.
        foreach (var record in Accounts.AfterSomeWeeks().Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        // Both gauges hold exactly the amount needed, so a single decrement in a test is enough to
        // make them fall short.
        Account.AwakenGage = C.Game.UseableAwakenGage;
        Account.SummonGage = C.Game.UseableSummonGageWithSummon;
        Map.CurrentStage = 148;
        Map.GuardianBoss = (GuardianType)Boss;
        // Silver leaves room for another awakening; Gold would bring AwakenLevelMax.
        Guardians.SetRank(Boss, Grade.Silver);
    }

    /// <summary>
    /// The change in prepare runs after Prepare, which would undo it, and before Open, so that the
    /// window is built from the changed state.
    /// </summary>
    void ExpectDialog(Confirm dialog, string buttonText, Action prepare, bool isSummonGauge = false)
    {
        Prepare();
        prepare();
        Open(Popup.SubContentsWindow);
        if (isSummonGauge) Press("Summon gauge");
        // Drops the dialogs of earlier calls and of the opening, because the comparison below
        // expects exactly the one that the tap causes.
        _dialogs.Clear();
        // The other panel has a button with the same text, but lies outside the screen.
        var button = Scenes.GetAll<Button>()
            .First(button => button.Middle.X < Screen.Width
                && button.Object.GetAll<Label>().Any(label => label.Text.ToString() == buttonText));
        // These three dialogs are the questions of a usable button. Any other dialog is a reason
        // for refusal and belongs to a dimmed button, which must still answer a tap.
        var isEnabled = dialog is Confirm.UseAwakenGage or Confirm.UseSummonGageToSummon or Confirm.UseSummonGageToAwaken;
        Assert.Equal(!isEnabled, button.Dimmed);
        // Taps the position of the button found above, since its text alone would not tell the two
        // panels apart.
        Headless.Tap(button.Middle);
        Headless.Run(4);
        Assert.Equal([dialog], _dialogs);
        Api.Popup.CloseAll();
        Headless.Run(10);
    }

    [Fact]
    public void The_awakening_gauge_awakens_the_guardian_of_the_land_or_shows_the_reason()
    {
        ExpectDialog(Confirm.UseAwakenGage, "Awaken", static () => { });
        ExpectDialog(Confirm.CantUseAwakenGage, "Awaken", static () => Account.AwakenGage--);
        ExpectDialog(Confirm.AlreadyProcess, "Awaken", static () => Map.IsAwakenGuardianBossStage = true);
        ExpectDialog(Confirm.AwakenLevelMax, "Awaken", static () => Guardians.SetRank(Boss, Grade.Gold));
        // The same refusal has several causes: the guardian is not open, or the stage is 2991 or
        // 6000 instead of the usual 148.
        ExpectDialog(Confirm.CantAwakenGuardian, "Awaken", static () => Guardians.SetIsOpen(Boss, false));
        ExpectDialog(Confirm.CantAwakenGuardian, "Awaken", static () => Map.CurrentStage = 2991);
        ExpectDialog(Confirm.CantAwakenGuardian, "Awaken", static () => Map.CurrentStage = 6000);
    }

    [Fact]
    public void The_summoning_gauge_summons_and_awakens_guardians_or_shows_the_reason()
    {
        ExpectDialog(Confirm.UseSummonGageToSummon, "Summon", static () => { }, isSummonGauge: true);
        ExpectDialog(Confirm.NotEnoughSummonGage, "Summon", static () => Account.SummonGage--, isSummonGauge: true);
        ExpectDialog(Confirm.NotSummonGuardian, "Awaken", static () => { }, isSummonGauge: true);
        // Opening guardian 31 swaps the roles of the two buttons: "Summon" now gives a reason,
        // while "Awaken" asks its question.
        ExpectDialog(Confirm.AlreadySummonGuardian, "Summon", SummonGuardian, isSummonGauge: true);
        ExpectDialog(Confirm.UseSummonGageToAwaken, "Awaken", SummonGuardian, isSummonGauge: true);

        static void SummonGuardian() => Guardians.SetIsOpen(FirstToSummon, true);
    }

    /// The number of guardians with the highest grade, and the guardian shown first. The arrows lead through all ten in a circle.
    [Theory]
    [InlineData(0, 31), InlineData(3, 34), InlineData(10, 40)]
    public void The_summoning_gauge_starts_with_the_first_guardian_below_the_highest_grade(int awake, int shown)
    {
        // With 3 awake, guardians 31 to 33 are Gold and 34 is shown. With 10, none is left below
        // Gold, and the window stays at the last one, 40.
        for (var guardian = FirstToSummon; guardian < FirstToSummon + awake; guardian++)
        {
            Guardians.SetIsOpen(guardian, true);
            Guardians.SetRank(guardian, Grade.Gold);
        }
        Open(Popup.SubContentsWindow);
        Press("Summon gauge");
        Assert.Equal((GuardianType)shown, UI.G.FocusSummonGuardian);
        // Ten presses visit ten guardians and end where they began. Starting at 34, the arrow has
        // to step from 40 back to 31 on the way.
        for (var i = 0; i < 10; i++) Assert.True(PressArrow() is >= FirstToSummon and <= FirstToSummon + 9);
        Assert.Equal((GuardianType)shown, UI.G.FocusSummonGuardian);

        static int PressArrow()
        {
            // Looks for the arrow by its picture and requires a button around it, so that a plain
            // image with the same picture is not tapped. The focused guardian is read a few frames
            // later.
            Headless.Tap(Scenes.GetAll<Image>().Last(static i => i.Active
                && i.Picture == Wandlight.Layout.Art.Right
                && i.Object.GetInParents<Button>() is not null).Middle);
            Headless.Run(3);
            return (int)UI.G.FocusSummonGuardian;
        }
    }

    /// The number of servants, the gauge, whether the boss is awakened; the notice.
    [Theory]
    [InlineData(29, C.Game.ServantUpgradeAwakenGage, false, Confirm.NotEnoughCollectingServant)]
    [InlineData(30, C.Game.ServantUpgradeAwakenGage - 1, false, Confirm.NotEnoughAwakenGage)]
    [InlineData(30, C.Game.ServantUpgradeAwakenGage, true, Confirm.CantBossRound)]
    [InlineData(30, C.Game.ServantUpgradeAwakenGage, false, Confirm.RandomAwakenServant)]
    public void Awakening_a_servant_requires_half_a_gauge_and_thirty_servants(int servants, int gauge, bool isBossAwake, Confirm dialog)
    {
        // Writes every servant, including those not owned, so that the count is exact whatever the
        // sample account contained.
        for (var servant = 1; servant <= C.Adventure.MaxServant; servant++)
        {
            Guardians.SetServantLevel(servant, servant <= servants ? 1 : 0);
            Guardians.SetServantGrade(servant, servant <= servants ? Grade.Normal : Grade.None);
        }
        // Each refused row breaks one condition: 29 servants, a gauge one unit short, or a boss
        // already awakened. The last row meets them all and gets the question.
        Account.AwakenGage = gauge;
        Map.IsAwakenGuardianBossStage = isBossAwake;
        Headless.Show((Element)new MainUI.MenuWindow());
        // The menu has to be shown before this event is posted, as the event switches it to the
        // servants.
        Post(E.MenuWindow.GetFromPool((int)MainUI.MenuType.Servant, true));
        Headless.Run(4);
        Scenes.GetAll<MainUI.ServantRandomAwakenItem>().Single().Object.GetAll<Button>()[^1].Press();
        Headless.Run(4);
        Assert.Equal([dialog], _dialogs);
    }
}
