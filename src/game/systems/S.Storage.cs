/*
 * Connects the game's storage events to the methods that carry them out, and keeps the storage
 * data used at run time. Listen is the entry point: ReadyToPlay creates GameData, and the other
 * events lead to requests, purchases or direct changes. Responses are written to the save record
 * Ud or through GameData. Until GameData exists, payments fail and SetGoods does nothing.
 */
using T.Lang.UI;
using T.Server;
using T.Storage;

namespace S;

/// The player's inventory and currencies.
public sealed partial class Storage : Manager<Storage>
{
    /// <summary>
    /// Remembers that the toast for a full inventory was shown. Only AddStone reads and sets it.
    /// </summary>
    bool _hasReportedFullInventory;

    /// <summary>
    /// Null until the first ReadyToPlay, and replaced by a new object at each later one, so it
    /// should not be cached elsewhere.
    /// </summary>
    public Gd.Storage.Storage? GameData { get; private set; }

    /// <summary>
    /// Looked up in UserData at each access, so no reference to an old record is kept.
    /// </summary>
    static T.Ud.Storage Ud => UserData.StorageValue;

    /// True if the player has this much gold.
    public bool CanPay(long price) => GameData?.CanChangeGold(-price) ?? false;

    /// <summary>
    /// Takes a positive price and negates it: a price of 500 becomes a change of -500. Returns
    /// false if the change is refused or GameData is not loaded.
    /// </summary>
    internal bool Pay(long price, ChangeGoldKind kind) => GameData?.ChangeGold(-price, kind) ?? false;

    /// Applies the change of a shop item from a response: "place" is its index in the record, "data" contains its kind and count.
    /// -1 means unchanged.
    internal static void SetGoods(StoreItemType type, int change, int place, int data)
    {
        // All three values must be present, otherwise the call is ignored, which lets callers pass
        // response fields unchecked. It also does nothing while no manager exists.
        if (type != StoreItemType.None && place != -1 && data != -1)
            InstanceOrNull?.GameData?.SetStoreHaveItemByUdIndex(type, change, place, Dq.Ask.Storage.ItemToCount(data));
    }

    /// <summary>
    /// The order of the calls does not set the order of play. Handlers other than the first can run
    /// before GameData exists, so they have to cope with null.
    /// </summary>
    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => LoadGameData())
        .Registe((E.RequestUseMsg e) => UseMsg(e.ReceiveAll, e.MsgIndex))
        .Registe((E.RequestDailyRuby _) => RequestDailyRuby())
        .Registe((E.EndSendPacket e) => { if (e.Res is P.AccountLink.Res) StoreOfflineGold(); })
        .Registe((E.ConvertAwakeGage e) => Convert(e.Type, e.Amount))
        .Registe((E.RequestExpansionStorage e) => Expand(e.Type))
        .Registe((E.AddInventoryItem e) =>
        {
            // A mimic drop has its own packet. The other kinds go to OpenBox, which ignores those
            // that are not equipment boxes.
            if (e.Kind == AddInventoryItemKind.GetMagicStoneByMimic) RequestMimicDrop();
            else OpenBox(e.Kind);
        })
        .Registe((E.AddSealedInventoryItem e) => MakeSealedStone(e.Kind, 0, 0))
        .Registe((E.MakeAlchemyEvent e) => MakeSealedStone(e.Type switch
        {
            UI.AlchemyMakeType.NormalSealedStone => AddSealedInventoryItemKind.MakeNormalSealedStone,
            UI.AlchemyMakeType.HighQualitySealedStone => AddSealedInventoryItemKind.MakeRareSealedStone,
            UI.AlchemyMakeType.SelectSealedStone => AddSealedInventoryItemKind.GetSelectSealStoneBox,
            _ => AddSealedInventoryItemKind.None,
        }, e.Level, e.Stone))
        .Registe((E.RequestStoneLock e) => ChangeLock(e.IType, e.Index, e.EquipId, e.Locked))
        .Registe((E.OpenGacha e) => OpenGacha(e.GachaType, e.GachaCount))
        .Registe((E.UpgradeGoldStorage _) => UpgradeGoldStorageLevel());

    void OpenBox(AddInventoryItemKind kind)
    {
        var box = kind switch
        {
            AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2 => StoreItemType.고급_장비_상자,
            AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3 => StoreItemType.전설_장비_상자,
            _ => StoreItemType.None,
        };
        if (box == StoreItemType.None) return;
        // Only a definite false blocks the purchase. If GameData is null, the comparison is true
        // and the purchase starts.
        if (GameData?.CanChangeInventory(ChangeInventoryKind.AddItem) != false) Dq.Game.F.Purchase_v2(new(box));
        else Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughMagicStoneInventory);
    }

    void LoadGameData()
    {
        // Assigned before the event is added, so that listeners find the new data.
        GameData = new();
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(UpdateStorageKind.InitStorage, 0, 0, StoreItemType.None));
    }

    public void UpgradeGoldStorageLevel()
    {
        // Read once, so that both uses below have the same level. The rebirth count and master
        // level are read when the request is built.
        var level = Ud.GoldStorageLevel;
        Server.Request(P.Packet.UpgradeGoldStorage, level,
            () => P.UpgradeGoldStorage.Req.GetFromPool(UserData.ServerValue.RebirthCount, Api.Query.Master.MasterLevel, level), response =>
            {
                var res = Response.Check<P.UpgradeGoldStorage.Res>(response, Err.InvalidReqValue, Err.InValidUserIdOrToken);
                // The pattern fails for a null response and for -1, and binds the new level
                // otherwise.
                if (res is { GoldStorageLevel: not -1 and var reached }) GameData?.SetGoldStorage(reached);
            });
    }

    /// <summary>
    /// Serves both the secret gold box and the inventory. The type decides the ruby reason, the
    /// item passed to SetRubies, and which size is stored at the end.
    /// </summary>
    static void Expand(P.ExpansionStorage.ExpansionType type) =>
        Server.Request(P.Packet.ExpansionStorage, type, () => P.ExpansionStorage.Req.GetFromPool(type), response =>
        {
            if (Response.Check<P.ExpansionStorage.Res>(response, Err.InvalidReqValue) is not { } res) return;
            var isBox = type == P.ExpansionStorage.ExpansionType.SecretBox;
            var reason = isBox ? ChangeRubyKind.SecretGoldBoxUpgrade : ChangeRubyKind.None;
            // Runs before the size is tested, so rubies are updated even if the response has no
            // new size.
            Response.SetRubies(reason, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby,
                isBox ? StoreItemType.None : StoreItemType.인벤토리_확장);
            if (res.ResultSize == -1) return;
            // ResultSize is the new level for the secret box and the new number of places for the
            // inventory. Both are stored as totals and not added.
            if (isBox)
            {
                Dq.Ask.Storage.SetSecretGoldBoxLevel(Ud, res.ResultSize);
                Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(
                    UpdateStorageKind.ChangeSecretGoldBoxLevel, (int)ChangeRubyKind.SecretGoldBoxUpgrade, 1, StoreItemType.None));
                return;
            }
            Dq.Ask.Storage.SetCurrentInventorySize(Ud, res.ResultSize);
            Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.IncreaseInventory, -1, AddInventoryItemKind.None));
        });

    /// Adds a stone dropped by a boss or mimic. If the inventory is full, a toast is shown, but only once until there is room again.
    internal void AddStone(int place, int stone, AddInventoryItemKind source)
    {
        Dq.Ask.Storage.SetInventoryItem(Ud, ChangeInventoryKind.AddItem, place, stone, source);
        // A stone of -1 alone does not mean full, as the inventory must also refuse a new item.
        // Null GameData gives false here.
        var isFull = stone == -1 && GameData?.CanChangeInventory(ChangeInventoryKind.AddItem) == false;
        if (isFull && !_hasReportedFullInventory) Api.Popup.ShowToast(Say(AlertMessage.NotEnoughInventory).With(Say(Common.마석)));
        // Two full drops in a row show one toast. A stone that fits then sets this to false, and
        // the next full drop shows the toast again.
        _hasReportedFullInventory = isFull;
    }

    /// The request is sent even if the inventory is full, because a mimic drops more than stones.
    void RequestMimicDrop()
    {
        var level = (int)Api.Cash.Master.미믹_아이템_최소_레벨;
        var grade = Api.Cash.Guardians.전투로_얻는_무기_등급_증가;
        // Kept in a local, so that the request is built for the same stage that is passed to
        // Server.Request.
        var stage = UserData.MapValue.CurrentStage;
        Server.Request(P.Packet.DropMagicStone_v2, stage,
            () => P.DropMagicStone_v2.Req.GetFromPool(AddInventoryItemKind.GetMagicStoneByMimic, level, grade, stage), response =>
            {
                if (Response.Check<P.DropMagicStone_v2.Res>(response, Err.InvalidReqValue, Err.InValidUserIdOrToken) is not { } res) return;
                // Called even if the response holds no stone, because AddStone uses -1 to detect
                // the full inventory.
                AddStone(res.InventoryIndex, res.MagicStoneId, AddInventoryItemKind.GetMagicStoneByMimic);
                // Both values are needed: an added amount above 0 for the message and a valid
                // total for the save.
                if (res is { AddFruit: > 0, CurrentFruit: >= 0 })
                {
                    Dq.Ask.Storage.SetFruit(Ud, ChangeFruitKind.DropFruit, res.CurrentFruit, res.AddFruit);
                    Api.Events.AddEvent(E.UsedMsg.GetFromPool(Msg.이그드라실열매, res.AddFruit));
                }
                Response.ShowCoins(res.Packet, res.AddEvent);
            });
    }
}
