using T.Storage;

namespace S;

/// What the player owns and pays with.
public sealed partial class Storage : Manager<Storage>
{
    public Gd.Storage.Storage? GameData { get; private set; }

    /// Gold.
    public bool CanPay(long price) => GameData?.CanChangeGold(-price) ?? false;

    internal bool Pay(long price, ChangeGoldKind kind) => GameData?.ChangeGold(-price, kind) ?? false;

    public bool AddMagicStone(AddInventoryItemKind kind, int newMagicStoneId) =>
        Dq.Ask.Equip.IsValidEquipId(newMagicStoneId) && (GameData?.ChangeInventoryItem(ChangeInventoryKind.AddItem, newMagicStoneId, kind) ?? false);

    protected override void Listen(T.GameObjectEvents events) => events.Registe((E.ReadyToPlay _) => Open());

    void Open()
    {
        GameData = new();
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(UpdateStorageKind.InitStorage, 0, 0, StoreItemType.None));
    }
}
