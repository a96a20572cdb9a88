/*
 * Opens one letter or all of them and books what they contained. UseMsg checks the room, reserves
 * the letter's id and starts SendMsg, which waits for its turn, sends the request and frees the id
 * at the end. The response holds either a list of used letters or the fields of a single one, and
 * each form has its own Apply, both ending in the switch over the item kind. The waiting
 * coroutines share _openingMailIds and the time of the last request in G.LastSendUseMsgPacket.
 */
using T.Guardian;
using T.Server;
using T.Storage;
using Kind = P.UseMsg_v2.ChangeItemKind;

namespace S;

// Opens letters, and applies their contents.
public sealed partial class Storage
{
    /// <summary>
    /// SendMsg waits while the elapsed time is less than or equal to this, so a request goes out
    /// only after more than two seconds.
    /// </summary>
    static readonly TimeSpan s_mailRequestInterval = TimeSpan.FromSeconds(2);

    /// Ids of the letters that are being opened. -1 stands for all letters.
    readonly List<int> _openingMailIds = [];

    void UseMsg(bool all, int index)
    {
        var post = UserData.PostValue;
        // For all letters the index is not used, and type and purpose keep their default values.
        var (type, purpose) = all ? default : (post.GetMsg(index), post.GetMsgPurpose(index));
        // Only a single letter is checked in advance. For all letters, SendMsg checks the first
        // one after the response, if none could be opened.
        if (!all && !CheckSpace(type, post.GetMsgCount(index))) return;
        // The letter's index may change before the request is sent.
        var id = all ? -1 : post.GetMsgId(index);
        // A second press may arrive just after the letter was removed.
        if (id == C.Storage.NotExistMsgId || _openingMailIds.Contains(id)) return;
        // Reserved before the coroutine starts, so that a second press is refused during the wait
        // too. Each way out of SendMsg has to remove the id again.
        _openingMailIds.Add(id);
        // Type and purpose are read now and passed on, because a response without a letter list is
        // applied with these values.
        Start(SendMsg(id, all, type, purpose));
    }

    /// The server accepts one of these requests every two seconds.
    IEnumerator<Pause> SendMsg(int id, bool all, Msg type, MsgPurpose purpose)
    {
        while (Dq.UtcClock.Since(G.LastSendUseMsgPacket) <= s_mailRequestInterval) yield return Pause.Frame;
        // The letter may have been opened together with all others in the meantime.
        if (!all && !Enumerable.Range(0, C.Storage.EndMsgBox).Any(place => UserData.PostValue.GetMsgId(place) == id))
        {
            // Without this removal, UseMsg would go on refusing this id.
            _openingMailIds.Remove(id);
            yield break;
        }
        // Set before sending, so that another waiting coroutine sees the new time and waits for
        // its own interval.
        G.LastSendUseMsgPacket = Dq.UtcClock.Now;
        Server.Request(P.Packet.UseMsg_v2, id, () => all ? P.UseMsg_v2.Req.GetFromPool() : P.UseMsg_v2.Req.GetFromPool(id), response =>
        {
            if (Response.Check<P.UseMsg_v2.Res>(response) is not { } res) return;
            // An empty list also takes this branch and changes nothing. Only a null list means
            // that the single fields of the response are filled.
            if (res.UsedMsgInfos is { } used) Apply(used);
            else Apply(res, type, purpose);
            // No letter could be opened. CheckSpace shows whether the inventory has no room for the first one.
            if (res.UsedMsgInfos is [] && Dq.Ask.Msg.GetMsgDataIndexByDisplayIndex(0) is >= 0 and var top)
                CheckSpace(UserData.PostValue.GetMsg(top), UserData.PostValue.GetMsgCount(top));
            Response.Refresh(res.Packet);
        });
        // If the request fails, the callback may not be called, and the letter can be opened again.
        while (Server.IsWaiting(P.Packet.UseMsg_v2)) yield return Pause.Frame;
        // Reached after success and after failure, since the loop above only waits for the request
        // to end.
        _openingMailIds.Remove(id);
    }

    /// <summary>
    /// Shows the first problem found and returns true only if there is none. The stone check comes
    /// first, and the count of goods is tested only if it passed. GameData must be loaded when the
    /// letter holds goods.
    /// </summary>
    bool CheckSpace(Msg type, int count)
    {
        var goods = Casting.MsgTypeToStoreItemType(type);
        // Game data that is not loaded counts as no room here, because null is not equal to true.
        var error = GetStoneRoomError(type);
        if (error == E.ConfirmPopupType.None
            && goods != StoreItemType.None
            && GameData!.CanChangeStoreHaveItem(goods, count) != CanAddStoreItemResult.Success)
            error = E.ConfirmPopupType.OverStoreItem;
        if (error != E.ConfirmPopupType.None) Api.Popup.ShowDialog(error);
        return error == E.ConfirmPopupType.None;
    }

    /// Returns the message for a letter whose stone does not fit into the inventory, otherwise None.
    internal static E.ConfirmPopupType GetStoneRoomError(Msg type) => type switch
    {
        Msg.스킬석 when Api.Query.SkillStorage.GetGameData()?.CanChangeInventory(T.SkillStorage.ChangeInventoryKind.AddItem) != true =>
            E.ConfirmPopupType.NotEnoughSkillStoneInventory,
        Msg.봉인석 when Api.Query.Storage.GetGameData()?.CanChangeSealedInventory(ChangeSealedInventoryKind.AddItem) != true =>
            E.ConfirmPopupType.NotEnoughSealedStoneInventory,
        >= Msg.마석_일반 and <= Msg.마석_전설 when Api.Query.Storage.GetGameData()?.CanChangeInventory(ChangeInventoryKind.AddItem) != true =>
            E.ConfirmPopupType.NotEnoughMagicStoneInventory,
        _ => E.ConfirmPopupType.None,
    };

    static void Apply(UsedMsgInfo[] used)
    {
        // Costume entries need a lookup by letter type and AddItem, so they do not go through the
        // switch over kinds.
        foreach (var info in used)
            if (info.ChangeItemKind == Kind.UnitCostume) ReceiveCostume(info);
            else Apply(info.ChangeItemKind, info.ChangeItemIndex, info.CurrentItem, info.AddItem, info.MsgPurpose);
        // The event is raised only for a list of exactly one letter with an AddItem other than -1.
        // Two letters raise none here.
        if (used is [{ AddItem: not -1 } one]) Api.Events.AddEvent(E.UsedMsg.GetFromPool(one.MsgType, one.AddItem));
    }

    static void Apply(P.UseMsg_v2.Res res, Msg type, MsgPurpose purpose)
    {
        // A CurrentItem of -1 means that there is no item to book, and only then are the costume
        // fields examined.
        if (res.CurrentItem != -1) Apply(res.ChangeItemKind, res.ChangeItemIndex, res.CurrentItem, res.AddItem, purpose);
        else if (res is { UnitType: T.Unit.Type.가디언, CostumeIndex: not -1, UnitIndex: not -1, CostumeType: not SpecialCostumeType.End })
            ApplyCostume((GuardianType)res.UnitIndex, res.CostumeIndex, res.OpenGuardin);
        else if (res is { UnitType: T.Unit.Type.마스터, CostumeIndex: not -1 }) ReceiveHeroCostume(res.CostumeIndex);
        if (res.AddItem != -1) Api.Events.AddEvent(E.UsedMsg.GetFromPool(type, res.AddItem));
    }

    /// <summary>
    /// Finds the costume from the letter type and AddItem. An AddItem of -1 or a costume index of 0
    /// grants nothing.
    /// </summary>
    static void ReceiveCostume(UsedMsgInfo info)
    {
        if (info.AddItem == -1) return;
        var costume = Dq.Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(info.MsgType, info.AddItem);
        if (costume.CostumeIndex == 0) return;
        // A guardian costume also needs a unit index other than 0 and a type other than End.
        // CurrentItem names the guardian to open, and Math.Max turns -1 into 0 before the cast.
        if (costume.UnitType == T.Unit.Type.마스터) ReceiveHeroCostume(costume.CostumeIndex);
        else if (costume is { UnitType: T.Unit.Type.가디언, UnitIndex: not 0, SpecialCostumeType: not SpecialCostumeType.End })
            ApplyCostume((GuardianType)costume.UnitIndex, costume.CostumeIndex, (GuardianType)Math.Max(0, info.CurrentItem));
    }

    /// <summary>
    /// Passes the guardian's present rank along with the costume.
    /// </summary>
    static void ApplyCostume(GuardianType type, int costumeIndex, GuardianType opens) =>
        Dq.Game.F.GuardianRankUpOrOpenOrRankUp(opens, type, UserData.GuardiansValue.GetRank(type), costumeIndex, false);

    /// <summary>
    /// Only raises a request event. The save is not changed here.
    /// </summary>
    static void ReceiveHeroCostume(int costumeIndex) =>
        Api.Events.AddEvent(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Get, costumeIndex));

    /// <summary>
    /// The meaning of "current" depends on the kind: a new total for currencies, a stone id for
    /// inventories, a level for relics and guardians. A kind whose guard fails matches no other
    /// case and is skipped, except Ruby.
    /// </summary>
    static void Apply(Kind kind, int index, int current, int add, MsgPurpose purpose)
    {
        switch (kind)
        {
            // Must stay above the plain Ruby case, which takes rubies of any other purpose as free
            // ones.
            case Kind.Ruby when purpose == MsgPurpose.구입:
                Dq.Ask.Storage.SetPaidRuby(Ud, Reason(purpose), current, add);
                break;
            case Kind.Ruby:
                Dq.Ask.Storage.SetFreeRuby(Ud, Reason(purpose), current, add);
                break;
            case Kind.Venus:
                Dq.Ask.Storage.SetVenus(Ud, ChangeVenusKind.None, current, add);
                break;
            case Kind.Fruit when current != -1:
                Dq.Ask.Storage.SetFruit(Ud, ChangeFruitKind.None, current, add);
                break;
            case Kind.StoreItem:
                // "current" holds the item's kind and count in one number. The kind is read here,
                // and SetGoods reads the count from the same value.
                SetGoods(Dq.Ask.Storage.ItemToType(current), add, index, current);
                break;
            case Kind.InventoryItem:
                Dq.Ask.Storage.SetInventoryItem(Ud, ChangeInventoryKind.AddItem, index, current, AddInventoryItemKind.GetMagicStoneByBoss);
                break;
            case Kind.SealedInventoryItem:
                Dq.Ask.Storage.SetSealedInventoryItem(
                    Ud, ChangeSealedInventoryKind.AddItem, index, current, AddSealedInventoryItemKind.GetMsg);
                break;
            case Kind.SkillInventoryItem:
                Dq.Ask.SkillStorage.SetInventoryItem(UserData.SkillStorageValue,
                    T.SkillStorage.ChangeInventoryKind.AddItem, index, current, T.SkillStorage.AddInventoryItemKind.GetMsg);
                break;
            case Kind.Relic when index != -1 && current != -1:
                // Read before the level is set, because it decides whether the relic counts as
                // updated or as newly added.
                var wasOpen = Dq.Ask.Relic.IsOpen(UserData.RelicsValue, index);
                UserData.RelicsValue.SetLevel(index, current);
                Api.Cash.Update(wasOpen ? T.Cash.Type.Relic_Update : T.Cash.Type.Relic_MsgAdd, (T.Relic.RelicType)index);
                break;
            case Kind.Guardian when current != -1 && Api.Query.Guardian.GetGameData((GuardianType)index) is { } guardian:
                // Kept from before the level changes. It decides about the open request and about
                // which update is reported.
                var isOpen = guardian.IsOpen;
                if (!isOpen) Api.Events.AddEvent(E.OpenGuardianRequest.GetFromPool(guardian.Type));
                guardian.Level = current;
                Api.Cash.Update(isOpen ? T.Cash.Type.Guardian_LevelUp : T.Cash.Type.Guardian_Open, guardian.Type);
                break;
            case Kind.Amethyst when current != -1:
                UserData.ReprintValue.ReprintMoney = current;
                break;
        }
    }

    /// <summary>
    /// Purposes without an entry count as normal letters. A bought letter, for example, books paid
    /// rubies with GetRubyByMsgNormal.
    /// </summary>
    static ChangeRubyKind Reason(MsgPurpose purpose) => purpose switch
    {
        MsgPurpose.일간_출석_보상 => ChangeRubyKind.GetRubyByMsgLogin,
        MsgPurpose.쿠폰_이벤트_선물 => ChangeRubyKind.GetRubyBynMsgCoupon,
        MsgPurpose.일간_레이드_보상 => ChangeRubyKind.GetRubyByDailyRaid,
        MsgPurpose.이벤트_패키지 => ChangeRubyKind.GetRubyByEventPackage,
        _ => ChangeRubyKind.GetRubyByMsgNormal,
    };
}
