using ForemostUI;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The window about a guardian, her skills, her stones and the crew.
public sealed class GuardianInfoChecks : PlayWithScreens
{
    const GuardianType Friend = (GuardianType)5;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    readonly List<string> _worn = [];

    public GuardianInfoChecks()
    {
        foreach (var guardian in new[] { 3, 5, 40 })
        {
            Guardians.SetIsOpen(guardian, true);
            Guardians.SetLevel(guardian, 20);
        }
        UI.G.FocusUnitId = UnitOf((int)Friend);
        new T.GameObjectEvents(Headless.Make(new Ear()), 0).Registe((E.RequestChangeEquipment e) => _worn.Add($"{e.ChangeType} {e.IType}"))
            .EndRegiste();
    }

    sealed class Ear : Behaviour;

    static int Stone(int level, bool locked = false) => Api.Id.ToId(T.Storage.Equip.일반마석, level, locked, 0);

    static void Look(int tab = 0)
    {
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        if (tab > 0) Press(tab == 1 ? "Magic stone" : "Sealed stone");
        Headless.Run(4);
    }

    [Fact]
    public void Arrows_lead_from_one_friend_to_the_next()
    {
        Look();
        List<int> seen = [];
        foreach (var arrow in new[] { Signs.Right, Signs.Right, Signs.Right, Signs.Left })
        {
            Press(arrow);
            seen.Add(Api.Id.IdToIndex(UI.G.FocusUnitId));
        }
        Assert.Equal([40, 3, 5, 3], seen);
        Assert.Equal([], Headless.Errors);
    }

    /// Nothing else happens meanwhile that would make the rows look again.
    [Fact]
    public void Her_skills_come_with_her()
    {
        Look();
        foreach (var _ in Enumerable.Range(0, 3))
        {
            Press(Signs.Right);
            Headless.Run(10);
            var guardian = Api.Query.Guardian.GetGameData((GuardianType)Api.Id.IdToIndex(UI.G.FocusUnitId))!;
            for (var slot = 0; slot < 3; slot++)
                Assert.Contains($"{Texts.Say(T.SubId.LangGuardian.SkillName, (int)guardian.Skills[slot].SType)}", Words);
        }
    }

    /// A servant who awakens meanwhile has a window of his own.
    [Fact]
    public void Presses_are_meant_for_the_guardian_on_the_picture()
    {
        Look();
        UI.G.FocusUnitId = 2;
        UI.G.FocusAnimationType = UI.AnimationType.ServantAwake;
        Open(E.WindowType.RelicAnimWindow);
        Assert.Equal(2, UI.G.FocusUnitId);
        Api.Popup.Close();
        Headless.Run(6);
        Assert.Equal(UnitOf((int)Friend), UI.G.FocusUnitId);
    }

    /// Two rows of the list are pressed before the window covers them.
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Quick_fingers_mean_the_guardian_whom_they_see(int frames)
    {
        Api.Popup.Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(frames);
        UI.G.FocusUnitId = UnitOf(3);
        Look();
        Assert.Contains($"{Texts.Say(T.SubId.LangGuardian.Name, Api.Id.IdToIndex(UI.G.FocusUnitId))}", Words);
    }

    /// She has just been promoted, and everybody looks at her.
    [Fact]
    public void Notices_do_not_lie_on_her_picture()
    {
        Look();
        Post(E.DevToast.GetFromPool("promoted"));
        Headless.Run(4);
        var (notice, picture) = (Scenes.GetAll<ToastMessage>().Single(static toast => toast.Active).Object.Element!,
            Scenes.GetAll<GuardianInfoWindow>().Single().Object.GetAll<SparkShower>()[0]);
        Assert.True(
            notice.Middle.Y + notice.Size.Y / 2 <= picture.Middle.Y - picture.Size.Y / 2,
            $"{notice.Middle} {notice.Size}, {picture.Middle} {picture.Size}");
    }

    /// Rank, rebirths, promotion, a sealed stone; how many skills the player sees.
    [Theory]
    [InlineData(Grade.Silver, 0, 0, false, 6)]
    [InlineData(Grade.Silver, 3, 0, false, 7)]
    [InlineData(Grade.Platinum, 0, 0, false, 8)]
    [InlineData(Grade.Platinum, 0, 1, true, 10)]
    public void Skills_show_themselves_when_their_time_comes(Grade rank, int rebirths, int promotion, bool hasSeal, int skills)
    {
        Guardians.SetRank(Friend, rank);
        Guardians.SetRebirthLevel(Friend, rebirths);
        Guardians.SetScale(Friend, (Scale)promotion);
        if (hasSeal) Guardians.SetSealedStoneId(Friend, Api.Id.ToId(C.Storage.SealedStoneType[0], 4, false));
        Look();
        Assert.Equal(skills, Scenes.GetAll<GuardianSkillMenuItem>().Count(static row => row.Active));
        Assert.Equal([], Headless.Errors);
    }

    /// The stone in the bag, the one that she wears, her level; what happens.
    [Theory]
    [InlineData(false, false, 20, "Equip MagicStone", null)]
    [InlineData(true, false, 20, "", Confirm.MagicStoneLock)]
    [InlineData(false, true, 20, "", Confirm.MagicStoneLock)]
    [InlineData(false, false, 0, "", Confirm.NotHireGuardian)]
    public void A_locked_stone_stays_where_it_is(bool isLocked, bool wornIsLocked, int level, string worn, Confirm? told)
    {
        Guardians.SetLevel(Friend, level);
        Guardians.SetMagicStoneId(Friend, Stone(12, wornIsLocked));
        Purse.SetInventory(7, Stone(30, isLocked));
        Look(1);
        Press("Equip");
        Assert.Equal(worn, string.Join(" ", _worn));
        Assert.Equal(told is { } what ? [what] : [], _told);
    }

    [Fact]
    public void A_lock_in_the_bag_is_a_part_of_the_stone()
    {
        Purse.SetInventory(7, Stone(30));
        _peer.Answer = static _ => $$"""{ "InventoryIndex": 7, "MagicStoneId": {{Stone(30, true)}} }""";
        Look(1);
        Press(Signs.Unlock);
        Assert.Equal([P.Packet.UpdateMagicStone], _peer.Kinds);
        Assert.True(Api.Id.EquipIdToIsLock(Purse.GetInventory(7)));
        Press("Sell");
        Assert.Equal([Confirm.MagicStoneLock], _told);
    }

    /// Something better may come out of a box behind the question.
    [Fact]
    public void The_stone_that_was_asked_about_is_sold()
    {
        Purse.SetInventory(7, Stone(30));
        Look(1);
        Press("Sell");
        Headless.Run(10);
        Post(E.UpdateInventory.GetFromPool(
            T.Storage.ChangeInventoryKind.AddItem, Api.Id.ToId(T.Storage.Equip.전설마석, 90, false, 0),
            T.Storage.AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3));
        Headless.Run(10);
        Api.Popup.Close();
        Headless.Run(10);
        Press("Yes");
        Assert.Equal(Stone(30), (int)_peer.Asked.Single().Req["MagicStoneId"]!);
    }

    /// On the first stage none counts for more than that, but it is what it was.
    [Fact]
    public void Stones_keep_their_levels_when_the_road_begins_anew()
    {
        Guardians.SetMagicStoneId(Friend, Stone(300));
        Purse.SetInventory(7, Stone(140));
        Look(1);
        Assert.Contains("140", Words);
        Assert.Contains("300 (<color=#FFB3BDFF>1</color>)", Words);
    }

    /// Below her picture, and in the list.
    [Fact]
    public void Who_wears_no_stone_has_a_dash_for_its_level_in_both_places()
    {
        Look(1);
        Assert.Equal(2, Words.Count(static word => word == "-"));
    }

    [Fact]
    public void The_bag_knows_at_once_what_a_blessing_adds_to_its_prices()
    {
        Purse.SetInventory(0, Api.Id.ToId(T.Storage.Equip.전설마석, 2000, false, 0));
        Look(1);
        Assert.Contains("10,000", Words);
        UserData.MasterValue.SetBlessingLevel((int)T.Master.BlessingKind.SellStoneGoldUp, 10);
        Api.Cash.Update(T.Cash.Type.Master_BlessingUp);
        Headless.Run(2);
        Assert.Contains("11,000", Words);
    }

    /// Each press on the sign of an order turns it round, another begins anew.
    [Fact]
    public void Stones_stand_in_the_order_that_was_chosen()
    {
        int[] levels = [5, 90, 40];
        for (var i = 0; i < levels.Length; i++) Purse.SetInventory(i, Stone(levels[i]));
        Look(1);
        var storage = Api.Query.Storage.GetGameData()!;
        string Seen() => string.Join(" ", Enumerable.Range(0, 3).Select(d => Api.Id.EquipIdToLevel(storage.GetInventoryByDisplayIndex(d))));
        Assert.Equal("90 40 5", Seen());
        Press(Signs.Up);
        Assert.Equal("5 40 90", Seen());
        Assert.Equal(3, Scenes.GetAll<InventoryMenuItem>().Count(static row => row.IsListed));
    }

    [Theory]
    [InlineData(T.Storage.Equip.고급마석, 4499, 0, UI.MagicStoneUpgradeType.Reinforce, null)]
    [InlineData(T.Storage.Equip.고급마석, 4500, 0, UI.MagicStoneUpgradeType.Reinforce, Confirm.AlreadyMaxLevel)]
    [InlineData(T.Storage.Equip.전설마석, 10, 9, UI.MagicStoneUpgradeType.Engrave, null)]
    [InlineData(T.Storage.Equip.전설마석, 10, 10, UI.MagicStoneUpgradeType.Engrave, Confirm.AlreadyMaxLevel)]
    [InlineData(T.Storage.Equip.일반마석, 10, 0, UI.MagicStoneUpgradeType.Engrave, Confirm.CantEngraveNormalStone)]
    public void A_stone_is_worked_on_as_far_as_its_kind_goes(T.Storage.Equip kind, int level, int engraved, UI.MagicStoneUpgradeType work,
        Confirm? told)
    {
        Guardians.SetMagicStoneId(Friend, Api.Id.ToId(kind, level, false, engraved));
        Look();
        Post(E.SelectMagicStoneUpgrade.GetFromPool(work));
        Assert.Equal(told is { } what ? [what] : [], _told);
    }

    [Fact]
    public void Who_joins_the_crew_leaves_the_list()
    {
        Open(E.WindowType.MyInfoWindow);
        Press("Choose");
        Headless.Run(6);
        Assert.Equal(1, MyInfoWindow.CrewIndex + 1);
        Headless.Tap(Scenes.GetAll<SelectCrewItem>().Where(static row => row.Active).ElementAt(1).Object.GetAll<Button>().Last().Middle);
        Headless.Run(10);
        Assert.Equal(Friend, UserData.MasterValue.GuardianCrew1);
        Assert.Equal(2, Scenes.GetAll<SelectCrewItem>().Count(static row => row.IsListed));
    }

    /// Hired or not, in the crew or not, by level.
    [Fact]
    public void Those_who_can_join_come_first()
    {
        Guardians.SetLevel(40, 900);
        Guardians.SetIsOpen(7, true);
        UserData.MasterValue.GuardianCrew1 = Friend;
        var order = new GuardianComparer();
        string Sorted() =>
            string.Join(
                " ",
                ((int[])[0, 3, 5, 7, 8, 40]).Select(static g => Api.Query.Guardian.GetGameData((GuardianType)g)!)
                    .Order(order)
                    .Select(static g => (int)g.Type));
        Assert.Equal("3 40 7 8 5 0", Sorted());
        order.SetConfig(true, GuardianSortType.GuardianLevel);
        Assert.Equal("40 3 7 8 5 0", Sorted());
    }
}
