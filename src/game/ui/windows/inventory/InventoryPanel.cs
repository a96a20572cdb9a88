/*
 * Lists the worn stone first and then one row for each place in the bag, under a bar with the fill
 * count, the sort buttons and, for magic stones, the buttons to enlarge the bag and sell. Layout
 * creates the rows once, and OnFrame keeps the count up to date by polling the storage.
 */
using MainUI;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Inventory = Gd.Storage.InventoryType;

namespace ForemostUI;

/// The stones of one kind in the player's bag, below the one that the guardian wears.
public sealed class InventoryPanel(Inventory type) : ListPanel
{
    Label _inventoryText;
    SortButtons _sortBtns;
    (int Count, int Size) _displayed = (-1, -1);

    public bool IsSealed => type == Inventory.SealedStone;

    /// <summary>
    /// Rows are created up to the largest size that the bag can reach, not its current size, so a
    /// purchase of places needs no new layout.
    /// </summary>
    protected override Element Layout() => Column(Sizes.SmallGap, [
        Row(Sizes.SmallGap, [
            Balance(Image(IsSealed ? Art.Picture("stones/sealed") : Art.Stone), _inventoryText = Label()).Grow(),
            .. IsSealed ? [] : BagButtons(),
            _sortBtns = new SortButtons(IsSealed ? Sorting.SealedStones : Sorting.MagicStones),
        ]),
        List([
            new GuardianEquipItem(type),
            .. Each(IsSealed ? C.Storage.SealedInventorySize : C.Storage.FinalInventorySize, place => new InventoryMenuItem(type, place)),
        ]),
    ]);

    /// Creates the buttons to enlarge the bag and to sell its stones. Neither is possible for sealed stones.
    static Element[] BagButtons() =>
    [
        Filter(Art.Picture("marks/plus"), InventoryIncreaseBtn).Wide(Sizes.Touch),
        Filter(Art.Picture("things/gold-bag"), AllSellBtn).Wide(Sizes.Touch),
    ];

    public void ResetSort() => _sortBtns.Reset();

    protected override void OnFrame()
    {
        base.OnFrame();
        // Until storage data exists, the label keeps what it had.
        if (Api.Query.Storage.GetGameData() is not { } storage) return;
        (int Count, int Size) now = IsSealed
            ? (storage.SealedInventoryCount, C.Storage.SealedInventorySize)
            : (storage.InventoryCount, Dq.Ask.Storage.GetCurrentInventorySize(storage.Ud));
        // Runs every frame, so the text is formatted only after a change. The start value of -1
        // matches no real count, which makes the first comparison fail and fills the label.
        if (_displayed == now) return;
        _displayed = now;
        _inventoryText.Text = Text.Verbatim(C.Ui.BarFormat).With(now.Count, now.Size);
    }

    static void InventoryIncreaseBtn()
    {
        Api.Popup.Click();
        // At the final size there is nothing left to buy, so a message takes the place of the
        // purchase window.
        if (Dq.Ask.Storage.GetCurrentInventorySize(UserData.StorageValue) >= C.Storage.FinalInventorySize)
            Api.Popup.ShowDialog(Confirm.AlreadyMaximum);
        else Api.Popup.Open(E.WindowType.InventoryUpgradeWindow);
    }

    static void AllSellBtn()
    {
        Api.Popup.Click();
        // The comparison with true also covers missing storage data, in which case nothing opens.
        // The sale itself waits for the answer to the dialog.
        if (Api.Query.Storage.GetGameData()?.CanChangeInventory(ChangeInventoryKind.UseItem) == true)
            Api.Popup.ShowDialog(Confirm.SellAllMagicStone);
    }
}
