/*
 * Opens letters from the mailbox, books their contents in the player's records, and redeems coupon
 * codes. UseMsg_v2 opens one letter or all of them through OpenLetter, which lets AddContents book
 * the contents and removes the letter only if that returns a result. AddContents chooses the
 * record by the letter's type; types without a case of their own are tried as a material, then as
 * a store item, then as a costume. A null result keeps the letter in its place.
 */
using System.Text.Json.Nodes;
using T.Storage;
using Kind = P.UseMsg_v2.ChangeItemKind;

namespace LocalServer;

// Letters in the mailbox, and coupons.
partial class RequestHandler
{
    P.UseMsg_v2.Res UseMsg_v2(P.UseMsg_v2.Req request)
    {
        if (request.ReceiveAll)
        {
            var used = new List<UsedMsgInfo>();
            // Letters are opened in the order of their places, so earlier ones take the free room
            // first. A letter that does not fit is skipped without an error, and later ones with
            // other contents may still be opened.
            for (var i = 0; i < C.Storage.EndMsgBox; i++)
                if (CanOpenLetter(i) && OpenLetter(i) is { } opened) used.Add(opened);
            return new() { UsedMsgInfos = [.. used] };
        }
        var place = Ask.Msg.MsgIdToMsgIndex(request.MsgId);
        // The index found from the id must hold exactly this id. Otherwise a request for a letter
        // that has since been replaced would open the one now in its place.
        Require(place >= 0 && Post.GetMsgId(place) == request.MsgId && CanOpenLetter(place), Err.InValidMsgId);
        // A single letter that cannot be opened is refused, unlike in the loop above, where it is
        // only left out of the list.
        var info = OpenLetter(place) ?? throw new RefusalException(Err.InvalidReqValue);
        var response = new P.UseMsg_v2.Res
        {
            ChangeItemKind = info.ChangeItemKind, ChangeItemIndex = info.ChangeItemIndex,
            AddItem = info.AddItem, CurrentItem = info.CurrentItem,
        };
        // AddContents reports a costume only as index -1 and current 0. Which costume it was is
        // worked out again here from the letter's type and count.
        if (info.ChangeItemKind != Kind.UnitCostume) return response;
        var costume = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(info.MsgType, info.AddItem);
        response.CurrentItem = -1;
        response.UnitType = costume.UnitType;
        response.UnitIndex = costume.UnitIndex;
        response.CostumeIndex = costume.CostumeIndex;
        response.CostumeType = costume.SpecialCostumeType;
        return response;
    }

    /// Returns the changes of the mailbox. A new letter is sent with all fields, even if it equals the last one in its place: the client
    /// clears a place when its letter expires.
    JsonObject GetMailChanges(T.Ud.Post before)
    {
        for (var i = 0; i < C.Storage.EndMsgBox; i++)
        {
            if (Post.GetMsgTakeTime(i) == before.GetMsgTakeTime(i)) continue;
            // A different take time means a different letter. These values make the old letter in
            // the caller's snapshot differ from the new one, so the comparison below includes the
            // fields. The snapshot is altered and no longer shows the earlier mailbox.
            before.SetMsgId(i, 0);
            before.SetMsgCount(i, -1);
        }
        return Post.GetChangeDatas(before);
    }

    /// True if the letter has not expired. Letters from a time when the clock was ahead can be opened, too.
    bool CanOpenLetter(int place) => Ask.Msg.IsOwned(Post, place) && Post.LeftMsgExpireTime(place) >= TimeSpan.Zero;

    /// Returns what has changed, or null if there is no room for the contents. The letter is then kept.
    UsedMsgInfo? OpenLetter(int place)
    {
        var type = Post.GetMsg(place);
        var purpose = Post.GetMsgPurpose(place);
        var count = Post.GetMsgCount(place);
        // The contents are booked before the letter is removed, so a letter without room for them
        // is not lost. A count of zero or less books nothing and also keeps the letter.
        if (count <= 0 || AddContents(type, purpose, count) is not var (kind, index, current)) return null;
        Ask.Msg.Remove(Post, place);
        return new()
        {
            MsgType = type, MsgPurpose = purpose,
            ChangeItemKind = kind, ChangeItemIndex = index, CurrentItem = current, AddItem = count,
        };
    }

    (Kind Kind, int Index, int Current)? AddContents(Msg type, MsgPurpose purpose, int count)
    {
        // Results hold the kind, the place in an inventory or -1 for a plain total, and the new
        // value. Rubies with the purpose of a purchase go to a total of their own, so the purpose
        // matters here as well as the type.
        switch (type)
        {
            case Msg.루비 when purpose == MsgPurpose.구입: return (Kind.Ruby, -1, Storage.PayedRuby = Sum(Storage.PayedRuby, count));
            case Msg.루비: return (Kind.Ruby, -1, Storage.Ruby = Sum(Storage.Ruby, count));
            case Msg.샛별: return (Kind.Venus, -1, Storage.Venus = Sum(Storage.Venus, count));
            case Msg.이그드라실열매: return (Kind.Fruit, -1, Storage.Fruit = Sum(Storage.Fruit, count));
            case Msg.아메디스트: return (Kind.Amethyst, -1, Seasons.ReprintMoney = Sum(Seasons.ReprintMoney, count));
            case Msg.마석_일반 or Msg.마석_고급 or Msg.마석_전설:
                // The count is the stone's level, not a number of stones: a count of 3 gives one
                // stone of level 3. The distance from the first of the three letter types selects
                // the matching equipment type.
                var stone = Api.Id.ToId(Equip.일반마석 + (type - Msg.마석_일반), Math.Clamp(count, 1, C.Item.MaxLevel), false, 0);
                if (AddStone(Kind.InventoryItem, MagicStones, stone) is not { } stored) return null;
                // Reached only when the stone has been stored. StoreClientChange puts this list
                // into the change it keeps for a lost response.
                _achievements.Add(Ask.Achievement.GetMagicStoneAchievement(stone));
                return stored;
            case Msg.봉인석:
                var seal = Ask.Msg.MsgTypeAndMsgCountToSealedStoneResult(type, count);
                // A level of 0 means that the type and count give no stone, so nothing is stored.
                // Skill stones below follow the same rule.
                return seal.Level > 0 ? AddStone(Kind.SealedInventoryItem, SealedStones, seal.GetSealedStoneId()) : null;
            case Msg.스킬석:
                var spell = Ask.Msg.MsgTypeAndMsgCountToSkillStoneResult(type, count);
                return spell.Level > 0 ? AddStone(Kind.SkillInventoryItem, SkillStones, spell.GetSkillStoneId()) : null;
            case Msg.가디언_레벨: return AddGuardian(Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(type, count));
            case Msg.성물_레벨: return AddRelicLevels(Ask.Msg.MsgTypeAndMsgCountToRelicLevelResult(type, count));
        }
        if (AddMaterial(type, count) is { } kept) return kept;
        if (Casting.MsgTypeToStoreItemType(type) is not StoreItemType.None and var goods)
        {
            // Room is checked before the change, so a full store leaves both the item count and
            // the letter as they were.
            if (!Ask.Storage.CanChangeStoreHaveItem(Storage, goods, count)) return null;
            Ask.Storage.ChangeStoreHaveItem(Storage, goods, count, out var place, out var data);
            return place < 0 ? null : (Kind.StoreItem, place, data);
        }
        return AddCostume(type, count) ? (Kind.UnitCostume, -1, 0) : null;
    }

    static (Kind, int, int)? AddStone(Kind kind, StoneInventory inventory, int stone)
    {
        // A free place is 0 or higher. Any other result means that the inventory is full, and null
        // makes the caller keep the letter.
        if (inventory.FindFree() is not (>= 0 and var place)) return null;
        inventory.Set(place, stone);
        return (kind, place, stone);
    }

    /// Adds a currency or material that is stored in Profile. Returns null for other items.
    (Kind, int, int)? AddMaterial(Msg type, int count)
    {
        var ud = Profile;
        return type switch
        {
            Msg.게임코인 => (Kind.MiniGameMoney, -1, ud.MiniGameMoney = Sum(ud.MiniGameMoney, count)),
            Msg.에메랄드 => (Kind.MemoryPiece, -1, ud.MemoryPiece = Sum(ud.MemoryPiece, count)),
            Msg.사파이어 => (Kind.Sapphire, -1, ud.Sapphire = Sum(ud.Sapphire, count)),
            Msg.이미르_포션 => (Kind.TranscendenceStone, -1, ud.TranscendenceStone = Sum(ud.TranscendenceStone, count)),
            Msg.마력_결정 => (Kind.Reinforcement, -1, ud.Reinforcement = Sum(ud.Reinforcement, count)),
            Msg.룬 => (Kind.Rune, -1, ud.Rune = Sum(ud.Rune, count)),
            Msg.이그드라실_씨앗 => (Kind.Seed, -1, ud.ServantPotion = Sum(ud.ServantPotion, count)),
            Msg.별의_조각 => (Kind.StarDust, -1, ud.StarDust = Sum(ud.StarDust, count)),
            Msg.가디언_소울 => (Kind.GuardianSoul, -1, ud.GuardianSoul = Sum(ud.GuardianSoul, count)),
            Msg.봉인석_결정 => (Kind.SealedCryStal, -1, ud.SealedCrystal = Sum(ud.SealedCrystal, count)),
            Msg.이계의_기운 => (Kind.AnotherMomentum, -1, ud.AnotherMomentum = Sum(ud.AnotherMomentum, count)),
            Msg.코스튬_쿠폰 => (Kind.CostumePiece, -1, ud.CostumePiece = Sum(ud.CostumePiece, count)),
            Msg.고대_룬 => AddToCounter(Kind.AncientRune, Ask.User.GetAncientRuneCount, Ask.User.SetAncientRuneCount, count),
            Msg.발드르_포션 => AddToCounter(Kind.BaldrPotion, Ask.User.GetBaldrPotion, Ask.User.SetBaldrPotion, count),
            Msg.생명의_근원 => AddToCounter(Kind.Wealth, Ask.User.GetSourceOfLife, Ask.User.SetSourceOfLife, count),
            Msg.이벤트_코인 => AddCoins(Ask.GameEvent.EventType.이벤트_코인, count),
            Msg.이벤트샵코인 => AddCoins(Ask.GameEvent.EventType.이벤트_하위_코인, count),
            _ => null,
        };
    }

    (Kind, int, int) AddCoins(Ask.GameEvent.EventType type, int count) =>
        AddToCounter(Kind.None,
            ud => Ask.GameEvent.GetEventCount(ud, type), (ud, sum) => Ask.GameEvent.SetEventCount(ud, type, sum), count);

    (Kind, int, int) AddToCounter(Kind kind, Func<T.Ud.Server, int> get, Action<T.Ud.Server, int> set, int count)
    {
        set(Profile, Sum(get(Profile), count));
        // The counter is read again instead of returning the sum, so the client gets the value
        // that was really stored, even where the setter limits it.
        return (kind, -1, get(Profile));
    }

    (Kind, int, int)? AddGuardian(MsgToGuardianLevelResult content)
    {
        if (content.GuardianType == 0) return null;
        // The guardian is unlocked before its level is set. The level is a minimum, not an
        // addition: a letter for level 30 leaves a guardian at 50 unchanged and raises one at 10
        // to 30.
        if (!Guardians.GetIsOpen(content.GuardianType)) UnlockGuardian(content.GuardianType);
        Guardians.SetLevel(content.GuardianType, Math.Max(Guardians.GetLevel(content.GuardianType), content.Level));
        return (Kind.Guardian, (int)content.GuardianType, Guardians.GetLevel(content.GuardianType));
    }

    (Kind, int, int)? AddRelicLevels(MsgToRelicLevelResult content)
    {
        var relic = (int)content.RelicType;
        if (relic == 0) return null;
        // The limit depends on whether the relic has been reborn, so it is looked up for each
        // letter.
        var maxLevel = Ask.Relic.MaxLevel(relic, Ask.Relic.IsRebirth(Relics, relic));
        // Levels are added here, unlike for guardians. A negative level counts as 0, so -1 and a
        // letter of 3 give 3, not 2. Levels above the limit are dropped, and the letter is still
        // used up.
        Ask.Relic.SetLevel(Relics, relic, Math.Min(maxLevel, Math.Max(0, Ask.Relic.GetLevel(Relics, relic)) + content.Level));
        return (Kind.Relic, relic, Relics.GetLevel(relic));
    }

    /// Adds a costume. Returns false if the tables do not contain it.
    bool AddCostume(Msg type, int count)
    {
        var costume = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(type, count);
        if (costume.CostumeIndex == 0 || costume.SpecialCostumeType == SpecialCostumeType.End) return false;
        // The master's costumes are stored in Hero. For other unit types the unit index is the
        // guardian's type.
        if (costume.UnitType == T.Unit.Type.마스터) Ask.Master.AddCostume(Hero, costume.CostumeIndex);
        else Ask.Guardian.AddCostume(Guardians, (GuardianType)costume.UnitIndex, costume.CostumeIndex);
        return true;
    }

    P.UseCoupon.Res UseCoupon(P.UseCoupon.Req request)
    {
        // Spaces at the ends and the case of letters do not matter: " abc " is looked up as ABC,
        // so the codes in the settings have to be in upper case to be found.
        var code = request.CouponText?.Trim().ToUpperInvariant() ?? "";
        Require(server.CanTry(account.Id));
        if (!Settings.Coupons.TryGetValue(code, out var gift))
        {
            // Only unknown codes count as tries. A known code that this account has already used
            // does not.
            server.CountTry(account.Id);
            throw new RefusalException(Err.UnKnownCoupon);
        }
        // Add returns false if the set already holds the code, so one call both checks and records
        // the use. It comes before Send, so a repeated code sends nothing.
        Require(account.Coupons.Add(code), Err.AlreadyUseCoupon);
        Send(gift.MsgType, gift.Count, MsgPurpose.쿠폰_이벤트_선물);
        return new();
    }
}
