/*
 * Swaps stones one at a time: each pass looks up the best stone in the inventory and the open
 * guardian with the worst one, then equips it through that guardian's window. It stops when the
 * best stone is no improvement, and sells only if the inventory is still full afterwards.
 * TakeGifts runs EquipStones as its last step.
 */
using ForemostUI;
using MainUI;
using T.Guardian;

namespace Playthrough;

// The stones of the guardians.
sealed partial class Player
{
    /// How many stones are changed at a time.
    const int MaxStoneChanges = 8;

    /// <summary>
    /// An invalid id counts as 0, so a guardian without a valid stone ranks below one whose stone
    /// has a positive value.
    /// </summary>
    static long GetStoneValue(int stone) => Dq.Ask.Equip.IsValidEquipId(stone) ? DataBase.Equipment.EquipmentData(stone).Value : 0;

    /// Gives the best stone in the inventory to the guardian with the worst one. Sells the stones if the inventory is full.
    IEnumerable<Step> EquipStones()
    {
        for (var i = 0; i < MaxStoneChanges; i++)
        {
            var (place, best) = FindBestStone();
            // The stone must be strictly better, or equal stones would be swapped back and forth.
            // An empty inventory gives place -1 with value 0, which also ends here before the
            // place is used as an index.
            if (FindGuardianWithWorstStone() is not { } guardian || best <= GetStoneValue(guardian.MagicStoneId)) break;
            yield return Run(ShowStones(guardian));
            if (Window is not GuardianInfoWindow window) yield break;
            // The place is a display index, so it must match the order of the items in the window.
            yield return Run(Press(window.Object.GetAll<InventoryMenuItem>()[place].Object.GetAll<Button>(includeHidden: false)[^2], 1));
            yield return Run(PressIn<GuardianInfoWindow>(0));
        }
        if (StorageData.InventoryCount < Dq.Ask.Storage.GetCurrentInventorySize(UserData.StorageValue)) yield break;
        // The button that sells the stones is in the window of any guardian.
        if (FindGuardianWithWorstStone() is not { } anyGuardian) yield break;
        yield return Run(ShowStones(anyGuardian));
        if (Window is not GuardianInfoWindow stoneWindow) yield break;
        yield return Run(Press(stoneWindow.Object.GetAll<InventoryPanel>()[0].Object.GetAll<Button>()[1], LookSeconds));
        yield return Run(PressIn<YesNoWindow>(^1, 1));
        yield return Run(CloseWindows());
    }

    IEnumerable<Step> ShowStones(Gd.Guardian.Guardian guardian)
    {
        yield return Run(Open(MenuType.Guardian));
        yield return Run(Press(Row<GuardianMenuItem>(S.GameSystem.Guardian.SortList!.IndexOf(guardian.Type))?.Object.Element, 1));
        // Callers must check Window again, because the press on the row may not have opened it.
        if (Window is GuardianInfoWindow window) yield return Run(Press(window.Object.GetAll<Tab>()[1], LookSeconds));
    }

    static (int Place, long Value) FindBestStone()
    {
        var best = (Place: -1, Value: 0L);
        // Only a higher value replaces the best, so the first of equal stones wins and stones
        // worth 0 are ignored.
        for (var place = 0; place < StorageData.InventoryCount; place++)
            if (GetStoneValue(StorageData.GetInventoryByDisplayIndex(place)) is var value && value > best.Value) best = (place, value);
        return best;
    }

    static Gd.Guardian.Guardian? FindGuardianWithWorstStone()
    {
        Gd.Guardian.Guardian? worst = null;
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
        {
            if (Api.Query.Guardian.GetGameData(type) is not { IsOpen: true } guardian) continue;
            // Equal stones keep the guardian that comes first in the enum. The result is null only
            // if no guardian is open.
            if (worst is null || GetStoneValue(guardian.MagicStoneId) < GetStoneValue(worst.MagicStoneId)) worst = guardian;
        }
        return worst;
    }
}
