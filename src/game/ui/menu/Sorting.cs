/*
 * Pairs the pictures of the sort buttons with the action that sorts one list. SortButtons makes a
 * button for each picture and passes its index as the order, so the pictures must follow the
 * sequence of the sort type that the action casts to.
 */
using T.Guardian;

namespace MainUI;

/// The orders in which a list can be sorted: their pictures, and the function that sorts the list. The first order is the default.
public sealed record Sorting(Picture[] Signs, Action<int, bool> Sort)
{
    /// <summary>
    /// Must stay above the orders below: static fields are initialised from top to bottom, and the
    /// arrays would otherwise copy unset pictures.
    /// </summary>
    static readonly Picture Stars = Art.Picture("things/star"), Up = Art.Up, Medal = Art.Picture("things/medal");

    /// <summary>
    /// Magic and sealed stones cast order + 1, so their second picture, order 1, gives sort type 2.
    /// The others cast the order unchanged.
    /// </summary>
    public static readonly Sorting
        Servants = new([Stars, Up, Medal, Art.Swords], static (order, asc) =>
            Api.Events.AddEvent(E.SortServantsRequest.GetFromPool((ServantSortType)order, asc, false))),
        MagicStones = new([Up, Medal], static (order, asc) =>
            Api.Query.Storage.GetGameData()?.SortInventory(asc, (T.Storage.InventorySortType)(order + 1))),
        SealedStones = new([Stars, Medal], static (order, asc) =>
            Api.Query.Storage.GetGameData()?.SortSealedInventory(asc, (T.Storage.SealedInventorySortType)(order + 1))),
        SkillStones = new([Stars, Up], static (order, asc) =>
            Api.Events.AddEvent(E.RequestSKillInventorySort.GetFromPool((T.SkillStorage.InventorySortType)order, asc, false)));

    public static Sorting Guardians(SortTargetType target) => new([Stars, Up, Art.Stone, Art.Swords],
        (order, asc) => Api.Events.AddEvent(E.SortGuardiansRequest.GetFromPool((GuardianSortType)order, asc, target, false)));
}
