/*
 * Checks the skill stone inventory and the buffs for low stages without a screen: which changes
 * post events, how stones are sorted for display, and which buff values belong to stage 15. The
 * first test collects events in a list and lets the headless game run before it compares them. The
 * other two compare returned values directly.
 */
using T.SkillStorage;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public class SkillStoneChecks : SaveTest
{
    static int Stone(SkillType type, int level) => Api.Id.ToId(type, level, false);

    [Fact]
    public void New_stones_post_an_event_and_stones_from_mail_open_a_tutorial()
    {
        var posted = new List<string>();
        TestEvents.Listen()
            .Registe((E.UpdateSkillInventory e) => posted.Add($"{e.Kind} {e.ChangedItemId} {e.AddKind}"))
            .Registe((E.ShowTutorial _) => posted.Add("tutorial")).EndRegiste();
        var ud = new T.Ud.SkillStorage();
        void Set(int place, int id, AddInventoryItemKind how) =>
            Ask.SkillStorage.SetInventoryItem(ud, ChangeInventoryKind.AddItem, place, id, how);
        // The first three calls have no valid place or no real stone, so they must leave nothing
        // in the list. Only the last two change the inventory, which gives the count of 2 below.
        Set(-1, Stone(SkillType.난격, 2), AddInventoryItemKind.GetMsg);
        Set(4, -1, AddInventoryItemKind.GetMsg);
        Set(4, C.Storage.gNotHasEquipment.Id(), AddInventoryItemKind.GetMsg);
        Set(4, Stone(SkillType.난격, 2), AddInventoryItemKind.MakeRareSkillStone);
        Set(5, Stone(SkillType.탐욕, 1), AddInventoryItemKind.GetMsg);
        Headless.Run(2);
        Assert.Equal(["AddItem 60500002 MakeRareSkillStone", "AddItem 60600001 GetMsg", "tutorial"], posted);
        Assert.Equal((2, 60_500_002), (Ask.SkillStorage.GetInventoryCount(ud), ud.GetInventory(4)));
    }

    /// <summary>
    /// Each entry of the order is type/level. Ascending by type puts 1 before 9 and the higher
    /// level first within a type, while ascending by level starts with the highest level, 7.
    /// Descending is the exact reverse.
    /// </summary>
    [Theory]
    [InlineData(InventorySortType.SkillType, true, "1/7 1/3 9/5")]
    [InlineData(InventorySortType.SkillType, false, "9/5 1/3 1/7")]
    [InlineData(InventorySortType.Level, true, "1/7 9/5 1/3")]
    [InlineData(InventorySortType.Level, false, "1/3 9/5 1/7")]
    public void Stones_are_sorted_and_free_places_come_last(InventorySortType type, bool ascending, string order)
    {
        var stones = new Gd.SkillStorage.SkillStorage();
        stones.Ud.SetInventory(3, Stone(SkillType.공격A, 3));
        stones.Ud.SetInventory(50, Stone(SkillType.TAP, 5));
        stones.Ud.SetInventory(99, Stone(SkillType.공격A, 7));
        stones.SortInventory(ascending, type);
        var shown = Enumerable.Range(0, 3).Select(stones.GetInventoryByDisplayIndex);
        Assert.Equal(order, string.Join(' ', shown.Select(id => $"{(int)Api.Id.SkillIdToSkillType(id)}/{Api.Id.SkillIdToLevel(id)}")));
        // The three stones fill the display places 0 to 2, although they are stored at 3, 50 and
        // 99, so place 3 is the first free one.
        Assert.False(Ask.Equip.IsValidEquipId(stones.GetInventoryByDisplayIndex(3)));
    }

    [Fact]
    public void Buffs_for_newcomers_grow_with_the_stage()
    {
        UserData.MapValue.CurrentStage = 15;
        Assert.Equal(400, Ask.Buff.GetValue(T.Master.BuffKind.NewbiTotalDPSplus));
        Assert.Equal(40, Ask.Buff.GetValue(T.Master.BuffKind.NewbiTAPplus));
        Assert.Equal(50, Ask.Buff.GetValue(T.Master.BuffKind.TotalDPSpercentUp));
    }
}
