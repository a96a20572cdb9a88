using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// Lists one stone of each type, at the level of the box.
public sealed class SelectSealedStonePanel : ListPanel
{
    protected override Element Layout() => List([
        .. Each(C.Storage.SealedStoneType, static skill =>
            new SelectSealedStoneItem(Inventory.SealedStone, level => Api.Id.ToId(skill, level, false))),
        .. Each(C.SkillStorage.SkillStoneType, static skill =>
            new SelectSealedStoneItem(Inventory.SkillStone, level => Api.Id.ToId(skill, level, false))),
    ]);
}
