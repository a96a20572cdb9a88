using ForemostUI;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The costumes of the hero and the guardians.
public sealed class CostumeChecks : WindowTest
{
    const GuardianType Friend = GuardianType.Olivier, Other = GuardianType.Lusid;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    public CostumeChecks()
    {
        foreach (var guardian in new[] { Friend, Other })
        {
            Guardians.SetIsOpen(guardian, true);
            Guardians.SetLevel(guardian, 20);
        }
        UI.G.FocusUnitId = UnitOf((int)Friend);
    }

    static void Own(GuardianType who, params int[] costumes)
    {
        foreach (var costume in costumes) Dq.Ask.Guardian.AddCostume(Guardians, who, costume);
    }

    static void Look()
    {
        Open(E.WindowType.CostumeWindow);
        Headless.Run(20);
    }

    static string NameOf(int costume) => Dq.Game.F.GetCostumeName(T.Unit.Type.가디언, (int)Friend, costume);
    static int Shown => Enumerable.Range(0, 10).Single(static costume => Words.Contains(NameOf(costume)));

    static IEnumerable<string> Listed =>
        Scenes.GetAll<CostumeListItem>()
            .Where(static row => row.Active)
            .Select(static row => row.Object.GetAll<Label>().First(static l => l.Style.Size == Styles.Heading.Size).Text.ToString());

    [Fact]
    public void The_arrows_lead_through_all_costumes_in_a_circle()
    {
        Look();
        var last = Api.Query.Guardian.GetGameData(Friend)!.EndCostume() - 1;
        List<int> seen = [Shown];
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
    public void Only_available_costumes_can_be_equipped(int costume, Grade rank, bool owned, bool worn)
    {
        Guardians.SetRank(Friend, rank);
        if (owned) Own(Friend, costume);
        UserData.MasterValue.MainUnit = UnitOf((int)Friend);
        UI.G.IsChangeMainUnit = false;
        Look();
        for (var i = 0; i < costume; i++) Press(Signs.Right);
        Press("Equip");
        Headless.Run(6);
        Assert.Equal((worn ? costume : 0, worn), (Guardians.GetEquipCostume(Friend), UI.G.IsChangeMainUnit));
        Assert.Equal(!worn, Scenes.GetAll<CostumeWindow>().Any(static window => window.Active));
    }

    [Fact]
    public void The_hero_can_equip_a_costume()
    {
        UI.G.FocusUnitId = Gd.Master.Master.Id;
        UserData.MasterValue.EquipCostume = 1;
        Look();
        Press(Signs.Left);
        Press("Equip");
        Headless.Run(6);
        Assert.Equal(0, UserData.MasterValue.EquipCostume);
    }

    [Fact]
    public void The_costume_list_contains_the_costumes_of_the_guardian()
    {
        Own(Friend, 3, 1);
        Own(Other, 2);
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        Press("Costume");
        Assert.Equal([NameOf(1), NameOf(3)], Listed);
        Press(Signs.Right);
        Press("Costume");
        Assert.Equal([Dq.Game.F.GetCostumeName(T.Unit.Type.가디언, (int)Other, 2)], Listed);
    }

    [Fact]
    public void A_costume_can_be_enhanced_up_to_the_highest_level()
    {
        Own(Friend, 2);
        UserData.CostumeStateValue.SetCostumeInfo(Friend, 2, 9);
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        Press("Costume");
        Press("Enhance");
        Headless.Run(12);
        Assert.Equal((UI.ItemUpgradeType.Costume, 2), (UI.G.FocusItemUpgradeType, UI.G.FocusCostume));
        Assert.True(Scenes.GetAll<SelectUpgradeWindow>().Single().Active);
        Api.Popup.Close();
        Headless.Run(6);
        UserData.CostumeStateValue.SetCostumeInfo(Friend, 2, 10);
        Api.Cash.Update(T.Cash.Type.CostumeState_Update, Friend, 2);
        Headless.Run(4);
        Assert.DoesNotContain("Enhance", Words);
        Assert.Contains("10", Words);
    }
}
