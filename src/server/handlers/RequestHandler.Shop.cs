using T.SkillStorage;
using T.Storage;
using Res = P.Purchase_v2.Res;

namespace LocalServer;

// The shop. Items that the player already has are used up first. Others cost rubies or real money.
partial class RequestHandler
{
    static readonly T.Purchase.GoodsInfos s_goods = new();

    P.Purchase_v2.Res Purchase_v2(P.Purchase_v2.Req request)
    {
        var response = new Res();
        Require(request.Item is >= StoreItemType.None and < StoreItemType.End && Enum.IsDefined(request.WeekGoods));
        if (Ask.Storage.IsEventPackage(request.Item))
        {
            DeliverPurchase(request.Item, WeekGoods.None, request.BuySession, request.FreeSeaonPackage);
            return response;
        }
        if (request.PurchaseStore != PurchaseStore.None)
        {
            RedeemReceipt(request);
            DeliverPurchase(request.Item, request.WeekGoods, request.BuySession);
            return response;
        }
        if (Ask.Storage.ItemIndex(Storage, request.Item) >= 0)
            (response.OwnStoreItemIndex, response.OwnStoreItemData) = UseGoods(request.Item);
        else
        {
            var row = DataBase.Storage().FindItem(request.Item);
            Require(row is { PayMethods: StorePayMethods.Ruby, Price: > 0 }, Err.InvalidStoreItem);
            if (request.Item is StoreItemType.소환_물약_1_퍼센트 or StoreItemType.소환_물약_10_퍼센트) CountSummonPotion();
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(row!.Price);
        }
        ApplyItem(request.Item, request.BuySession, response);
        return response;
    }

    P.CanPurchase.Res CanPurchase(P.CanPurchase.Req request)
    {
        // Tries the purchase on a copy of the account, so that nothing is bought.
        var copy = Json.ToObject<Account>(Json.ToJson(account));
        try
        {
            new RequestHandler(server, copy).DeliverPurchase(request.Item, WeekGoods.None, request.BuySession);
            return new() { CanPurchaseItem = true };
        }
        catch (RefusalException)
        {
            return new();
        }
    }

    /// Checks the receipt of a real-money purchase. Each receipt is accepted once, and only for its own product.
    void RedeemReceipt(P.Purchase_v2.Req request)
    {
        var product = s_goods.FindGoods(request.Item, request.WeekGoods);
        Require(product is not null && product.ProductId == request.productId, Err.InvalidStoreItem);
        Require(request.orderId is { Length: > 0 and <= 100 }, Err.NotIncluePaymentInfo);
        Require(Tokens.AreEqual(request.purchaseToken, server.Sign(request.orderId!, request.productId!)), Err.NotIncluePaymentInfo);
        Require(server.UseOrder(request.orderId!), Err.AlreadyUsePayInfo);
        // No money is charged, so there is a daily limit, and a longer wait for expensive products. The client retries refused purchases.
        var today = KZ.Time.IsDayPassed((int)C.Rank.GameNormUtcOffset, account.LastGift, Now) ? 0 : account.Gifts;
        Require(today < Settings.StoreGiftsPerDay && Ask.Storage.DaysUntilGift(request.Item, Profile, account.LastGift) == 0);
        account.LastGift = Now;
        account.Gifts = today + 1;
    }

    /// Delivers a real-money purchase or a free event package. choice is what the player has selected in EventPackage3.
    void DeliverPurchase(StoreItemType item, WeekGoods week, int session, FreeSeasonPackage choice = FreeSeasonPackage.None)
    {
        if (item == StoreItemType.None)
        {
            Require(week is WeekGoods.Goods1 or WeekGoods.Goods2 or WeekGoods.Goods3, Err.InvalidStoreItem);
            Require(!Ask.User.IsBuyWeekGoods(Profile, week), Err.AlreadyParticeSpecialEvent);
            ActivateWeekGoods(week);
            if (week == WeekGoods.Goods1) Send(Msg.루비, 1000, MsgPurpose.구입);
            return;
        }
        if (Ask.Storage.GetPackageItems(item) is { Length: > 0 } letters)
        {
            Require(Settings.HasPackages || !Ask.Storage.IsEventPackage(item), Err.InvalidStoreItem);
            CountPackage(item, session);
            if (item == StoreItemType.EventPackage3 && choice == FreeSeasonPackage.각성_포션_40) letters = [(Msg.각성_물약_40_퍼센트, 1)];
            Require(Ask.Msg.CanAddUserMsg(Post, letters.Length), Err.NotEnoughUserMsgBox);
            foreach (var (goods, count) in letters) Send(goods, count, MsgPurpose.이벤트_패키지);
            return;
        }
        switch (item)
        {
            case StoreItemType.월_정액:
                var state = Utl.Common.DailyReward1MonthResult(Profile, out _);
                Require(state is Err.NotBuyItem or Err.TimeOver, Err.AlreadyParticeSpecialEvent);
                Profile.DeadlineCashReward_1 = Now;
                Profile.DeadlineCashReward_2 = C.Time.BeginTime;
                break;
            case >= StoreItemType.루비_100 and <= StoreItemType.루비_10000:
                Send(Msg.루비, GetRubies(item - StoreItemType.루비_100), MsgPurpose.구입);
                break;
            case >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000:
                var package = item - StoreItemType.루비_1and1_100;
                Require(!Ask.Server.GetIsBuyRubyPackage(Profile, package + 1), Err.AlreadyParticeSpecialEvent);
                Ask.Server.SetIsBuyRubyPackage(Profile, package + 1, true);
                Send(Msg.루비, 2 * GetRubies(package, isDouble: true), MsgPurpose.구입);
                break;
            case StoreItemType.마력결정_110: Send(Msg.마력_결정, 110, MsgPurpose.구입); break;
            case StoreItemType.BaldrPotion: Send(Msg.발드르_포션, 1, MsgPurpose.구입); break;
            case StoreItemType.ResaleCostume: SendSeasonCostume(session); break;
            case StoreItemType.닉네임_변경권: Send(Msg.닉네임_변경권, 1, MsgPurpose.구입); break;
            case StoreItemType.각성_물약_40_퍼센트: Send(Msg.각성_물약_40_퍼센트, 1, MsgPurpose.구입); break;
            case StoreItemType.각성_물약_100_퍼센트: Send(Msg.각성_물약_100_퍼센트, 1, MsgPurpose.구입); break;
            case StoreItemType.소환_물약_10_퍼센트:
                CountSummonPotion();
                Send(Msg.소환_물약_10_퍼센트, 1, MsgPurpose.구입);
                break;
            default: throw new RefusalException(Err.InvalidStoreItem);
        }
    }

    static readonly int[] s_rubies = [100, 500, 1000, 3000, 5000, 10_000], s_sarvoRubies = [110, 560, 1180, 3800, 6800, 11_900];

    /// Returns the number of rubies that this edition's shop shows for a package.
    static int GetRubies(int package, bool isDouble = false) => KZ.App.Act.Publisher switch
    {
        KZ.App.K.Publisher.Venko when package == 0 => 200,
        KZ.App.K.Publisher.Sarvo when !isDouble => s_sarvoRubies[package],
        _ => s_rubies[package],
    };

    /// Counts a summon potion. Refuses the request if the weekly limit is reached.
    void CountSummonPotion()
    {
        var bought = Ask.User.GetBuySummonPotionCount(Profile);
        Require(bought < C.Game.MaxBuySummonPotionCount, Err.AlreadyParticeSpecialEvent);
        Ask.User.SetBuySummonPotionCount(Profile, bought + 1);
    }

    void ActivateWeekGoods(WeekGoods week)
    {
        Ask.User.SetWeekGoodsCount(Profile, week, Math.Min(9, Ask.User.GetWeekGoodsCount(Profile, week) + 1));
        Ask.User.SetWeekGoodsTime(Profile, week, Now);
    }

    /// Counts a package. Refuses it at its limit: once per session for EventPackage2 and 3, several times per event for EventPackage4, and
    /// once for all others.
    void CountPackage(StoreItemType item, int session)
    {
        if (item == StoreItemType.EventPackage4)
        {
            Require(Settings.HasPartyPackages, Err.InvalidStoreItem);
            var bought = Ask.GameEvent.GetEventCount(Profile, Ask.GameEvent.EventType.패키지_구매제한);
            Require(bought < C.Events.MaxSpecialPackageCount, Err.AlreadyParticeSpecialEvent);
            Ask.GameEvent.SetEventCount(Profile, Ask.GameEvent.EventType.패키지_구매제한, bought + 1);
            return;
        }
        if (Ask.Storage.IsEventPackage(item))
        {
            Require(session == C.Game.ClientEventSession, Err.InvalidStoreItem);
            Require(Ask.Server.GetLastestEventPackageBuySession(Profile, item) != session, Err.AlreadyParticeSpecialEvent);
            Ask.Server.SetLastestEventPackageBuySession(Profile, item, session);
            if (item == StoreItemType.EventPackage2) ActivateWeekGoods(WeekGoods.Goods2);
            if (item == StoreItemType.EventPackage3) ActivateWeekGoods(WeekGoods.Goods3);
        }
        var package = item switch
        {
            StoreItemType.EventPackage1 => RelicPackage.피렐_롤리팝,
            StoreItemType.올리비에_패키지 => RelicPackage.올리비에_사과,
            StoreItemType.봉인석_패키지 => RelicPackage.봉인석_패키지,
            StoreItemType.스킬석_패키지 => RelicPackage.스킬석_패키지,
            _ => RelicPackage.None,
        };
        if (package == RelicPackage.None) return;
        Require(!Ask.Server.GetIsBuyRelicPackage(Profile, (int)package), Err.AlreadyParticeSpecialEvent);
        Ask.Server.SetIsBuyRelicPackage(Profile, (int)package, true);
        if (C.Store.PackageRelicTypes[(int)package] is not 0 and var relic)
            Require(Ask.Msg.AddMsgRelicLevel(Post, MsgPurpose.이벤트_패키지, MsgExprirationKind.Year1, relic, 1), Err.NotEnoughUserMsgBox);
    }

    void SendSeasonCostume(int season)
    {
        var costume = DataBase.Guardian.GetSeasonCostumeData(season) ?? throw new RefusalException(Err.InvalidStoreItem);
        Require(Ask.Common.CanBuyCostume(Post, Hero, Guardians, Msg.가디언_코스튬, costume.GetCostumeID()), Err.AlreadyParticeSpecialEvent);
        SendCostume(costume.GetCostumeID(), MsgPurpose.구입);
    }

    /// Applies an item from the shop. Items for battle (the first case) are applied by the client.
    void ApplyItem(StoreItemType item, int session, Res response)
    {
        switch (item)
        {
            case StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화 or StoreItemType.골드_충전: break;
            case StoreItemType.고급_장비_상자 or StoreItemType.전설_장비_상자:
                response.MagicStoneId = NewMagicStone(item == StoreItemType.전설_장비_상자 ? Equip.전설마석 : Equip.고급마석);
                response.EmptyInventoryIndex = MagicStones.Add(response.MagicStoneId);
                CountFoundStone(response.MagicStoneId);
                break;
            case StoreItemType.일반_봉인석_상자 or StoreItemType.고급_봉인석_상자:
                response.SealedStoneId = NewSealedStone(item == StoreItemType.고급_봉인석_상자);
                response.EmptySealedIndex = SealedStones.Add(response.SealedStoneId);
                break;
            case StoreItemType.일반_스킬석_상자 or StoreItemType.고급_스킬석_상자:
                var level = 1 + Roll(C.Storage.SealedTierPercent) + (item == StoreItemType.고급_스킬석_상자 ? HighGradeBonus : 0);
                response.SkillStoneId = Api.Id.ToId((SkillType)(1 + Roll(C.SkillStorage.SkillTierPercent)), level, false);
                response.EmptySkillIndex = SkillStones.Add(response.SkillStoneId);
                break;
            // Without a nickname, the next change is free.
            case StoreItemType.닉네임_변경권: Profile.NickName = C.Common.NoNickName; break;
            case StoreItemType.각성_랜덤_뽑기권:
                var all = Enumerable.Range(1, (int)GuardianType.End - 1).Select(static g => (GuardianType)g);
                GuardianType[] candidates = [.. all.Where(CanAwaken)];
                Require(candidates.Length > 0, Err.HasNotAwakenableGuardian);
                response.TargetGuardian = candidates[RandomNumbers.Source.Next(candidates.Length)];
                response.TargetGuardianGrade = Awaken(response.TargetGuardian);
                response.AddCostumeIndex = 1;
                break;
            case StoreItemType.이그드라실열매_50:
                response.AddFruit = 50;
                response.CurrentFruit = Storage.Fruit = Sum(Storage.Fruit, 50);
                break;
            case StoreItemType.룬: Profile.Rune = Sum(Profile.Rune, 1); break;
            case StoreItemType.ResaleCostume: SendSeasonCostume(session); break;
            case >= StoreItemType.고급_아이템_상자 and <= StoreItemType.강화_재료_상자:
                C.Gacha.ItemBox[] boxes = [
                    C.Gacha.RareItemBox, C.Gacha.NormalItemBox, C.Gacha.SpecialMaterialBox, C.Gacha.UpgradeMaterialBox,
                ];
                var box = boxes[item - StoreItemType.고급_아이템_상자];
                var place = Roll(box.Percent);
                response.GachaItem = box.List[place];
                response.GachaCount = box.Count[place];
                Send(response.GachaItem, response.GachaCount, MsgPurpose.가챠_보상);
                break;
            case var _ when Casting.AwakenGageStoreItemToAwakenGage(item) is > 0 and var awaken:
                Require(Profile.AwakenGage < C.Game.MaxAwakenGage);
                Profile.AwakenGage = Math.Min(C.Game.MaxAwakenGage, Profile.AwakenGage + awaken);
                break;
            case var _ when Casting.AwakenGageStoreItemToSummonGage(item) is > 0 and var summon:
                Require(Profile.SummonGage < C.Game.MaxSummonGage);
                Profile.SummonGage = Math.Min(C.Game.MaxSummonGage, Profile.SummonGage + summon);
                break;
            default: throw new RefusalException(Err.InvalidStoreItem);
        }
    }

    /// True if a ticket may awaken the guardian. Excludes the boss of a current awakening fight, because winning raises the rank as well.
    bool CanAwaken(GuardianType guardian) =>
        Guardians.GetIsOpen(guardian)
        && Guardians.GetRank(guardian) < Grade.Gold
        && !(Map.IsAwakenGuardianBossStage && guardian == Map.GuardianBoss);

    /// Creates a magic stone with a random level. Low levels are more likely.
    static int NewMagicStone(Equip grade)
    {
        var tier = Roll(C.Storage.TierPercent);
        var level = RandomNumbers.Source.Next(C.Storage.TierIncludeLevel[tier], C.Storage.TierIncludeLevel[tier + 1]);
        return Api.Id.ToId(grade, Math.Min(level, grade == Equip.전설마석 ? C.Item.MaxLegendLevel : C.Item.MaxRareLevel), false, 0);
    }
}
