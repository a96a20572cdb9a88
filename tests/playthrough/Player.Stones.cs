using ForemostUI;
using MainUI;
using T.Guardian;

namespace Playthrough;

// The stones of the guardians.
sealed partial class Player
{
    /// How many stones are changed at a time.
    const int Changes = 8;

    static long Value(int stone) => Dq.Ask.Equip.IsValidEquipId(stone) ? DataBase.Equipment.EquipmentData(stone).Value : 0;

    /// Gives the best stone in the inventory to the guardian with the worst one. Sells the stones if the inventory is full.
    IEnumerable<Step> WearStones()
    {
        for (var i = 0; i < Changes; i++)
        {
            var (place, best) = BestStone();
            if (Worst() is not { } guardian || best <= Value(guardian.MagicStoneId)) break;
            yield return Do(ShowStones(guardian));
            if (Window is not GuardianInfoWindow window) yield break;
            yield return Do(Press(window.Object.GetAll<InventoryMenuItem>()[place].Object.GetAll<Button>(includeHidden: false)[^2], 1));
            yield return Do(PressIn<GuardianInfoWindow>(0));
        }
        if (Purse.InventoryCount < Dq.Ask.Storage.GetCurrentInventorySize(UserData.StorageValue) || Worst() is not { } anybody) yield break;
        yield return Do(ShowStones(anybody));
        if (Window is not GuardianInfoWindow bag) yield break;
        yield return Do(Press(bag.Object.GetAll<InventoryPanel>()[0].Object.GetAll<Button>()[1], Glance));
        yield return Do(PressIn<YesNoWindow>(^1, 1));
        yield return Do(CloseWindows());
    }

    IEnumerable<Step> ShowStones(Gd.Guardian.Guardian guardian)
    {
        yield return Do(Open(MenuType.Guardian));
        yield return Do(Press(Row<GuardianMenuItem>(S.GameSystem.Guardian.SortList!.IndexOf(guardian.Type))?.Object.Element, 1));
        if (Window is GuardianInfoWindow window) yield return Do(Press(window.Object.GetAll<Tab>()[1], Glance));
    }

    static (int Place, long Value) BestStone()
    {
        var best = (Place: -1, Value: 0L);
        for (var place = 0; place < Purse.InventoryCount; place++)
            if (Value(Purse.GetInventoryByDisplayIndex(place)) is var value && value > best.Value) best = (place, value);
        return best;
    }

    static Gd.Guardian.Guardian? Worst()
    {
        Gd.Guardian.Guardian? worst = null;
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
        {
            if (Api.Query.Guardian.GetGameData(type) is not { IsOpen: true } guardian) continue;
            if (worst is null || Value(guardian.MagicStoneId) < Value(worst.MagicStoneId)) worst = guardian;
        }
        return worst;
    }
}
