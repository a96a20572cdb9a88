/*
 * Drives the guardian window, its stone tabs and the crew list through presses and events, and
 * reads back the focused unit, the shown words, the requests and the dialogs. The constructor
 * gives the player guardians 3, 5 and 40 at level 20 and focuses number 5; OpenGuardian then opens
 * the window on one of three tabs. Stones, ranks and levels are written before the window opens,
 * except where a check tests how an open window follows a change. Requests to equip gather in
 * _requests, while packets are read from _fake and dialogs from _dialogs.
 */
using ForemostUI;
using T.Guardian;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The guardian window with its skills and stones, and the crew.
public sealed class GuardianInfoChecks : WindowTest
{
    const GuardianType SampleGuardian = (GuardianType)5;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;

    readonly List<string> _requests = [];

    public GuardianInfoChecks()
    {
        // Gaps between the numbers let the arrows prove that guardians who are not owned are
        // skipped.
        foreach (var guardian in new[] { 3, 5, 40 })
        {
            Guardians.SetIsOpen(guardian, true);
            Guardians.SetLevel(guardian, 20);
        }
        // The focus holds a unit id, not the number of the guardian. UnitOf converts the number,
        // and Api.Id.IdToIndex turns the id back.
        UI.G.FocusUnitId = UnitOf((int)SampleGuardian);
        TestEvents.Listen().Registe((E.RequestChangeEquipment e) => _requests.Add($"{e.ChangeType} {e.IType}"))
            .EndRegiste();
    }

    /// <summary>
    /// Kind, level, lock and engraving are all part of the id, so locking a stone gives it another
    /// id, and the level and the lock can be read back from the id alone.
    /// </summary>
    static int Stone(int level, bool locked = false) => Api.Id.ToId(T.Storage.Equip.일반마석, level, locked, 0);

    /// <summary>
    /// Tab 0 keeps the tab that the window opens with, 1 is the magic stones, and a higher number
    /// the sealed stones. The 20 frames let the window finish opening before a tab is pressed.
    /// </summary>
    static void OpenGuardian(int tab = 0)
    {
        Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(20);
        if (tab > 0) Press(tab == 1 ? "Magic stone" : "Sealed stone");
        Headless.Run(4);
    }

    [Fact]
    public void The_arrows_lead_through_the_guardians_that_the_player_owns()
    {
        OpenGuardian();
        List<int> seen = [];
        foreach (var arrow in new[] { Signs.Right, Signs.Right, Signs.Right, Signs.Left })
        {
            Press(arrow);
            seen.Add(Api.Id.IdToIndex(UI.G.FocusUnitId));
        }
        // Starting at 5, right leads to 40, wraps round to 3 and reaches 5 again; left then goes
        // back to 3.
        Assert.Equal([40, 3, 5, 3], seen);
        Assert.Equal([], Headless.Errors);
    }

    /// No event is posted that would refresh the rows.
    [Fact]
    public void The_list_of_skills_changes_with_the_guardian()
    {
        OpenGuardian();
        // Three steps go once round the owned guardians, 40, 3 and 5, so the list also has to
        // change back to the skills it began with.
        foreach (var _ in Enumerable.Range(0, 3))
        {
            Press(Signs.Right);
            Headless.Run(10);
            var guardian = Api.Query.Guardian.GetGameData((GuardianType)Api.Id.IdToIndex(UI.G.FocusUnitId))!;
            for (var slot = 0; slot < 3; slot++)
                Assert.Contains($"{Texts.Say(T.SubId.LangGuardian.SkillName, (int)guardian.Skills[slot].SType)}", Words);
        }
    }

    /// The window for an awakening servant focuses another unit.
    [Fact]
    public void The_guardian_is_focused_again_after_another_window_has_closed()
    {
        OpenGuardian();
        UI.G.FocusUnitId = 2;
        UI.G.FocusAnimationType = UI.AnimationType.ServantAwake;
        Open(E.WindowType.RelicAnimWindow);
        // While the other window is open its own focus must stay, because the guardian window may
        // only take the focus back after that window has closed.
        Assert.Equal(2, UI.G.FocusUnitId);
        Api.Popup.Close();
        Headless.Run(6);
        Assert.Equal(UnitOf((int)SampleGuardian), UI.G.FocusUnitId);
    }

    /// The frames between two presses on rows of the list, before the window covers it.
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void After_two_quick_presses_the_focused_guardian_is_shown(int frames)
    {
        // Stands for the first press: the window starts to open for guardian 5, and the focus
        // moves to 3 before OpenGuardian asks for the window again.
        Api.Popup.Open(E.WindowType.GuardianInfoWindow);
        Headless.Run(frames);
        UI.G.FocusUnitId = UnitOf(3);
        OpenGuardian();
        // The name is looked up from the focus at the end instead of from a fixed number, so the
        // check demands that window and focus agree, whichever press wins.
        Assert.Contains($"{Texts.Say(T.SubId.LangGuardian.Name, Api.Id.IdToIndex(UI.G.FocusUnitId))}", Words);
    }

    [Fact]
    public void Notices_do_not_cover_the_picture_of_the_guardian()
    {
        OpenGuardian();
        Post(E.DevToast.GetFromPool("promoted"));
        Headless.Run(4);
        var (notice, picture) = (Scenes.GetAll<ToastMessage>().Single(static toast => toast.Active).Object.Element!,
            Scenes.GetAll<GuardianInfoWindow>().Single().Object.GetAll<SparkShower>()[0]);
        // Y grows upwards, so this compares the top edge of the notice with the bottom edge of the
        // picture. Touching edges are allowed, and the message gives both positions when the check
        // fails.
        Assert.True(
            notice.Middle.Y + notice.Size.Y / 2 <= picture.Middle.Y - picture.Size.Y / 2,
            $"{notice.Middle} {notice.Size}, {picture.Middle} {picture.Size}");
    }

    /// Rank, rebirth level, promotion, sealed stone; the number of skills in the list.
    [Theory]
    [InlineData(Grade.Silver, 0, 0, false, 6)]
    [InlineData(Grade.Silver, 3, 0, false, 7)]
    [InlineData(Grade.Platinum, 0, 0, false, 8)]
    [InlineData(Grade.Platinum, 0, 1, true, 10)]
    public void The_number_of_listed_skills_depends_on_rank_and_promotion(Grade rank, int rebirths, int promotion, bool hasSeal, int skills)
    {
        // Compared with the 6 rows of a plain silver guardian, three rebirths add one row and
        // platinum adds two. Promotion together with a sealed stone adds two more to platinum,
        // which makes 10.
        Guardians.SetRank(SampleGuardian, rank);
        Guardians.SetRebirthLevel(SampleGuardian, rebirths);
        Guardians.SetScale(SampleGuardian, (Scale)promotion);
        if (hasSeal) Guardians.SetSealedStoneId(SampleGuardian, Api.Id.ToId(C.Storage.SealedStoneType[0], 4, false));
        OpenGuardian();
        // Rows are counted only while active, as unused ones can stay in the scene.
        Assert.Equal(skills, Scenes.GetAll<GuardianSkillMenuItem>().Count(static row => row.Active));
        Assert.Equal([], Headless.Errors);
    }

    /// Whether the stones in the bag and on the guardian are locked, the guardian's level; the request and the notice.
    [Theory]
    [InlineData(false, false, 20, "Equip MagicStone", null)]
    [InlineData(true, false, 20, "", Confirm.MagicStoneLock)]
    [InlineData(false, true, 20, "", Confirm.MagicStoneLock)]
    [InlineData(false, false, 0, "", Confirm.NotHireGuardian)]
    public void A_locked_stone_cannot_be_equipped_or_replaced(bool isLocked, bool wornIsLocked, int level, string requests, Confirm? dialog)
    {
        // Level 0 stands for a guardian who is not hired, although the constructor has marked it
        // as open.
        Guardians.SetLevel(SampleGuardian, level);
        Guardians.SetMagicStoneId(SampleGuardian, Stone(12, wornIsLocked));
        StorageRecord.SetInventory(7, Stone(30, isLocked));
        OpenGuardian(1);
        Press("Equip");
        Assert.Equal(requests, string.Join(" ", _requests));
        // A null dialog becomes an empty list, so the successful case also proves that no question
        // was asked.
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
    }

    [Fact]
    public void A_stone_locked_in_the_bag_cannot_be_sold()
    {
        StorageRecord.SetInventory(7, Stone(30));
        // The answer puts a locked stone of the same level into slot 7. The lock is then read from
        // the bag, which shows that the response has been applied.
        _fake.Respond = static _ => $$"""{ "InventoryIndex": 7, "MagicStoneId": {{Stone(30, true)}} }""";
        OpenGuardian(1);
        Press(Signs.Unlock);
        Assert.Equal([P.Packet.UpdateMagicStone], _fake.Kinds);
        Assert.True(Api.Id.EquipIdToIsLock(StorageRecord.GetInventory(7)));
        Press("Sell");
        Assert.Equal([Confirm.MagicStoneLock], _dialogs);
    }

    /// A better stone arrives while the question is open, and changes the order of the bag.
    [Fact]
    public void The_confirmed_stone_is_sold_even_if_the_bag_has_changed()
    {
        StorageRecord.SetInventory(7, Stone(30));
        OpenGuardian(1);
        Press("Sell");
        Headless.Run(10);
        // The new stone has level 90 and the chosen one level 30, so the row that was pressed may
        // now belong to a different stone.
        Post(E.UpdateInventory.GetFromPool(
            T.Storage.ChangeInventoryKind.AddItem, Api.Id.ToId(T.Storage.Equip.전설마석, 90, false, 0),
            T.Storage.AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3));
        Headless.Run(10);
        // The question itself must still be there afterwards, because the next press needs its
        // "Yes" button.
        Api.Popup.Close();
        Headless.Run(10);
        Press("Yes");
        // The packet must carry the id of the level 30 stone that was chosen, and Single also
        // proves that only one packet was sent.
        Assert.Equal(Stone(30), (int)_fake.Sent.Single().Req["MagicStoneId"]!);
    }

    /// The stage limits the level that counts, which is shown in brackets.
    [Fact]
    public void Stones_keep_their_level_on_the_first_stage()
    {
        Guardians.SetMagicStoneId(SampleGuardian, Stone(300));
        StorageRecord.SetInventory(7, Stone(140));
        OpenGuardian(1);
        Assert.Contains("140", Words);
        // The worn stone shows its own level, 300, followed by the level that counts, 1. The stone
        // in the bag shows a plain 140.
        Assert.Contains("300 (<color=#FFB3BDFF>1</color>)", Words);
    }

    [Fact]
    public void A_guardian_without_a_stone_has_a_dash_instead_of_its_level()
    {
        OpenGuardian(1);
        // No stone is set in this check, and the dash has to appear in both places; looking for at
        // least one would not notice that the other is missing.
        Assert.Equal(2, Words.Count(static word => word == "-"));
    }

    [Fact]
    public void A_blessing_updates_the_prices_in_an_open_bag()
    {
        StorageRecord.SetInventory(0, Api.Id.ToId(T.Storage.Equip.전설마석, 2000, false, 0));
        OpenGuardian(1);
        Assert.Contains("10,000", Words);
        // Level 10 of this blessing raises the price by a tenth, from 10,000 to 11,000. The level
        // is written before the update is announced, so that the update finds the new value.
        UserData.MasterValue.SetBlessingLevel((int)T.Master.BlessingKind.SellStoneGoldUp, 10);
        Api.Cash.Update(T.Cash.Type.Master_BlessingUp);
        Headless.Run(2);
        Assert.Contains("11,000", Words);
    }

    /// A second press on the same button reverses the order.
    [Fact]
    public void Stones_are_listed_in_the_chosen_order()
    {
        int[] levels = [5, 90, 40];
        // The levels go into slots 0 to 2 unsorted, so neither expected order can come from the
        // slots themselves.
        for (var i = 0; i < levels.Length; i++) StorageRecord.SetInventory(i, Stone(levels[i]));
        OpenGuardian(1);
        var storage = Api.Query.Storage.GetGameData()!;
        // Reads the bag by position in the list instead of by slot; the same three stones thus
        // give "90 40 5" at first and "5 40 90" after the press.
        string Seen() => string.Join(" ", Enumerable.Range(0, 3).Select(d => Api.Id.EquipIdToLevel(storage.GetInventoryByDisplayIndex(d))));
        Assert.Equal("90 40 5", Seen());
        Press(Signs.Up);
        Assert.Equal("5 40 90", Seen());
        // Sorting must neither drop a row nor list one twice.
        Assert.Equal(3, Scenes.GetAll<InventoryMenuItem>().Count(static row => row.IsListed));
    }

    [Theory]
    [InlineData(T.Storage.Equip.고급마석, 4499, 0, UI.MagicStoneUpgradeType.Reinforce, null)]
    [InlineData(T.Storage.Equip.고급마석, 4500, 0, UI.MagicStoneUpgradeType.Reinforce, Confirm.AlreadyMaxLevel)]
    [InlineData(T.Storage.Equip.전설마석, 10, 9, UI.MagicStoneUpgradeType.Engrave, null)]
    [InlineData(T.Storage.Equip.전설마석, 10, 10, UI.MagicStoneUpgradeType.Engrave, Confirm.AlreadyMaxLevel)]
    [InlineData(T.Storage.Equip.일반마석, 10, 0, UI.MagicStoneUpgradeType.Engrave, Confirm.CantEngraveNormalStone)]
    public void Stone_upgrades_are_limited_by_the_kind(T.Storage.Equip kind, int level, int engraved, UI.MagicStoneUpgradeType work,
        Confirm? dialog)
    {
        // The cases lie on both sides of each limit: reinforcing is allowed at level 4499 and
        // refused at 4500, engraving is allowed at 9 and refused at 10. A 일반마석 cannot be engraved
        // even at 0.
        Guardians.SetMagicStoneId(SampleGuardian, Api.Id.ToId(kind, level, false, engraved));
        OpenGuardian();
        Post(E.SelectMagicStoneUpgrade.GetFromPool(work));
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
    }

    [Fact]
    public void A_guardian_who_joins_the_crew_is_removed_from_the_list()
    {
        Open(E.WindowType.MyInfoWindow);
        Press("Choose");
        Headless.Run(6);
        // Shows that the first crew slot, index 0, is the one being filled, which is why
        // GuardianCrew1 is read below.
        Assert.Equal(1, MyInfoWindow.CrewIndex + 1);
        // The second active row belongs to guardian 5, and the last button in the row is the one
        // that chooses it.
        Headless.Tap(Scenes.GetAll<SelectCrewItem>().Where(static row => row.Active).ElementAt(1).Object.GetAll<Button>().Last().Middle);
        Headless.Run(10);
        Assert.Equal(SampleGuardian, UserData.MasterValue.GuardianCrew1);
        // Three guardians are owned and one has joined, so two remain. IsListed is used here,
        // while Active served to find the row to press.
        Assert.Equal(2, Scenes.GetAll<SelectCrewItem>().Count(static row => row.IsListed));
    }

    /// Guardian 7 has no level yet, 8 is not owned, 5 is in the crew, and 0 is no guardian.
    [Fact]
    public void Guardians_who_can_join_the_crew_come_first()
    {
        Guardians.SetLevel(40, 900);
        Guardians.SetIsOpen(7, true);
        UserData.MasterValue.GuardianCrew1 = SampleGuardian;
        var order = new GuardianComparer();
        string Sorted() =>
            string.Join(
                " ",
                ((int[])[0, 3, 5, 7, 8, 40]).Select(static g => Api.Query.Guardian.GetGameData((GuardianType)g)!)
                    .Order(order)
                    .Select(static g => (int)g.Type));
        Assert.Equal("3 40 7 8 5 0", Sorted());
        // Only the guardians who can join change places: 40 with level 900 passes 3 with level 20,
        // while 7, 8, 5 and 0 keep their order at the end.
        order.SetConfig(true, GuardianSortType.GuardianLevel);
        Assert.Equal("40 3 7 8 5 0", Sorted());
    }
}
