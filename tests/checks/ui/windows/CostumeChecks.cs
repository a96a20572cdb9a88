/*
 * Checks how costumes are browsed, equipped, listed and enhanced, for guardians and for the hero.
 * The constructor opens two guardians and puts the focus on the first; tests then add costumes,
 * open a window and move with the arrows. What is on screen is read back as text: Shown turns a
 * visible name into a costume number, and Listed collects the names in the list. The focus must be
 * set before a window opens, since it decides whose costumes appear.
 */
using ForemostUI;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The costumes of the hero and the guardians.
public sealed class CostumeChecks : WindowTest
{
    const GuardianType SampleGuardian = GuardianType.Olivier, OtherGuardian = GuardianType.Lusid;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    public CostumeChecks()
    {
        // Two guardians are opened so that the list test can move from one to the other. The focus
        // set below is a default, which the hero test replaces.
        foreach (var guardian in new[] { SampleGuardian, OtherGuardian })
        {
            Guardians.SetIsOpen(guardian, true);
            Guardians.SetLevel(guardian, 20);
        }
        UI.G.FocusUnitId = UnitOf((int)SampleGuardian);
    }

    static void AddCostumes(GuardianType guardian, params int[] costumes)
    {
        foreach (var costume in costumes) Dq.Ask.Guardian.AddCostume(Guardians, guardian, costume);
    }

    static void OpenCostumes()
    {
        Open(E.WindowType.CostumeWindow);
        Headless.Run(20);
    }

    static string NameOf(int costume) => Dq.Game.F.GetCostumeName(T.Unit.Type.가디언, (int)SampleGuardian, costume);
    /// <summary>
    /// Tries the names of costumes 0 to 9 against the visible texts. Single throws if no name or
    /// more than one is found, so each read also checks that just one costume is shown.
    /// </summary>
    static int Shown => Enumerable.Range(0, 10).Single(static costume => Words.Contains(NameOf(costume)));

    /// <summary>
    /// A row has several labels; the first one in the size of a heading is taken as the name.
    /// </summary>
    static IEnumerable<string> Listed =>
        Scenes.GetAll<CostumeListItem>()
            .Where(static row => row.Active)
            .Select(static row => row.Object.GetAll<Label>().First(static l => l.Style.Size == Styles.Heading.Size).Text.ToString());

    [Fact]
    public void The_arrows_lead_through_all_costumes_in_a_circle()
    {
        OpenCostumes();
        // EndCostume is one past the last costume, hence the subtraction.
        var last = Api.Query.Guardian.GetGameData(SampleGuardian)!.EndCostume() - 1;
        List<int> seen = [Shown];
        // Makes one press more than is needed to reach the last costume. If last is 3, seen
        // becomes 0, 1, 2, 3, 0, and the press to the left then leads back to 3.
        for (var i = 0; i <= last; i++)
        {
            Press(Signs.Right);
            seen.Add(Shown);
        }
        Press(Signs.Left);
        Assert.Equal([.. Enumerable.Range(0, last + 1), 0, last], [.. seen, Shown]);
        Assert.Equal([], Headless.Errors);
    }

    /// Costume 1 also requires an awakening.
    [Theory]
    [InlineData(1, Grade.Normal, true, false)]
    [InlineData(1, Grade.Silver, true, true)]
    [InlineData(1, Grade.Silver, false, false)]
    [InlineData(2, Grade.Normal, true, true)]
    [InlineData(2, Grade.Gold, false, false)]
    public void Only_available_costumes_can_be_equipped(int costume, Grade rank, bool owned, bool isEquipped)
    {
        // Costume 1 needs both the Silver grade and ownership. Costume 2 needs ownership alone,
        // which even Gold does not replace.
        Guardians.SetRank(SampleGuardian, rank);
        if (owned) AddCostumes(SampleGuardian, costume);
        // The flag for a changed main unit is expected only if this guardian is the main unit. It
        // is cleared first, so that true can come from nothing but the press on "Equip".
        UserData.MasterValue.MainUnit = UnitOf((int)SampleGuardian);
        UI.G.IsChangeMainUnit = false;
        OpenCostumes();
        // The window starts at costume 0, so the number of presses equals the costume number.
        for (var i = 0; i < costume; i++) Press(Signs.Right);
        Press("Equip");
        Headless.Run(6);
        Assert.Equal((isEquipped ? costume : 0, isEquipped), (Guardians.GetEquipCostume(SampleGuardian), UI.G.IsChangeMainUnit));
        // Equipping closes the window, while a refusal leaves it open.
        Assert.Equal(!isEquipped, Scenes.GetAll<CostumeWindow>().Any(static window => window.Active));
    }

    [Fact]
    public void The_hero_can_equip_a_costume()
    {
        UI.G.FocusUnitId = Gd.Master.Master.Id;
        // One press to the left reaches costume 0 because the window opens at the equipped
        // costume, which is 1 here.
        UserData.MasterValue.EquipCostume = 1;
        OpenCostumes();
        Press(Signs.Left);
        Press("Equip");
        Headless.Run(6);
        Assert.Equal(0, UserData.MasterValue.EquipCostume);
    }

    [Fact]
    public void The_costume_list_contains_the_costumes_of_the_guardian()
    {
        // Added as 3, 1 but expected as 1, 3: the list follows the costume number, not the order
        // of purchase.
        AddCostumes(SampleGuardian, 3, 1);
        AddCostumes(OtherGuardian, 2);
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        Press("Costume");
        Assert.Equal([NameOf(1), NameOf(3)], Listed);
        Press(Signs.Right);
        Press("Costume");
        Assert.Equal([Dq.Game.F.GetCostumeName(T.Unit.Type.가디언, (int)OtherGuardian, 2)], Listed);
    }

    [Fact]
    public void A_costume_can_be_enhanced_up_to_the_highest_level()
    {
        AddCostumes(SampleGuardian, 2);
        // Level 9 is one below the highest, so "Enhance" is still offered and opens the selection
        // for costume 2.
        UserData.CostumeStateValue.SetCostumeInfo(SampleGuardian, 2, 9);
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        Press("Costume");
        Press("Enhance");
        Headless.Run(12);
        Assert.Equal((UI.ItemUpgradeType.Costume, 2), (UI.G.FocusItemUpgradeType, UI.G.FocusCostume));
        Assert.True(Scenes.GetAll<SelectUpgradeWindow>().Single().Active);
        Api.Popup.Close();
        Headless.Run(6);
        UserData.CostumeStateValue.SetCostumeInfo(SampleGuardian, 2, 10);
        // Changing the data does not redraw the open window; this update tells it to. At level 10
        // the button must then be gone.
        Api.Cash.Update(T.Cash.Type.CostumeState_Update, SampleGuardian, 2);
        Headless.Run(4);
        Assert.DoesNotContain("Enhance", Words);
        Assert.Contains("10", Words);
    }
}
