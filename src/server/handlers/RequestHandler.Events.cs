/*
 * Runs the current event and the currency conversions on counters kept in the player's profile.
 * BeginEvent prepares these counters when the configured event changes; AddDroppedCoins then earns
 * coins, and SpecialEvent spends them in the shop or passes bingo actions on to PlayBingo. Event
 * tasks are counted separately, with CountTask keeping related tasks in step. SpecialPacket_v2
 * handles the pass and the conversions, where each case checks its limit and price before it
 * credits anything.
 */
using T.Storage;
using Counter = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;
using Task = T.Achievement.EventAchievementType;

namespace LocalServer;

// The current event (a shop or bingo), the monthly pass, and conversions between currencies.
partial class RequestHandler
{
    /// <summary>
    /// Board numbers start at 1 because BeginEvent reads 0 as having no board yet. LastBoard is
    /// included.
    /// </summary>
    const int FirstBoard = 1, LastBoard = 9, RubiesPerLine = 50, ShopCoinsPerDrop = 10, MaxCoins = 9999;

    /// Adds the event coins that bosses and mimics drop. Returns how many, or -1 if no event is running.
    int AddDroppedCoins()
    {
        // Differs from 0, which means that an event is running but the player already holds the
        // maximum.
        if (!Settings.IsEventOn) return -1;
        // Bingo and the shop drop different coins, kept in separate counters: 1 for bingo, 10 of
        // the lower coin otherwise.
        var (coin, count) = Settings.Event == GameEvents.Bingo ? (Counter.이벤트_코인, 1) : (Counter.이벤트_하위_코인, ShopCoinsPerDrop);
        var held = Ask.GameEvent.GetEventCount(Profile, coin);
        // With 9995 coins held, a drop of 10 adds only 4, and 4 is what the caller gets.
        var found = Math.Min(count, MaxCoins - held);
        Ask.GameEvent.SetEventCount(Profile, coin, held + found);
        return found;
    }

    /// Returns the event task for which a request counts. The client itself counts the levels of the hero and the guardians.
    static Task GetTask(P.IReq request) => request switch
    {
        P.StartRaid_v2.Req => Task.레이드_1회_도전,
        P.ResultMiniGame.Req => Task.미니_게임_1회_도전,
        P.Advanture.Req { PacketKind: P.AdvantureKind.GetItem } => Task.탐험_1회_완료,
        P.UpdateRelic.Req { Kind: P.UpdateRelic.UpdateKind.Upgrade } => Task.성물_레벨업_1회_완료,
        P.StageChange_v2.Req { Type: T.Dq.StageChangeType.Rebirth } => Task.환생_1회,
        P.ActiveBuff.Req => Task.버프_1회_사용,
        P.Purchase_v2.Req { Item: StoreItemType.고급_장비_상자 } => Task.고급_마석_상자_1회_사용,
        P.Purchase_v2.Req { Item: StoreItemType.누르기 or StoreItemType.자동_사냥 } => Task.누르기_및_자동사냥_1회_사용,
        _ => Task.None,
    };

    /// True if the event has reached the task's day, and the player has bought the packages that the task requires.
    bool IsTaskOpen(Task task) =>
        Ask.GameEvent.GetEventCount(Profile, Counter.이벤트_일수) >= Ask.Achievement.GetEventAchievementDayIndex(task)
        && Ask.GameEvent.GetEventCount(Profile, Counter.패키지_구매제한) >= Ask.Achievement.GetEventAchievementLimit(task);

    /// Returns the new count of the related task with the highest goal. The counts of the others may have stopped at their goals.
    long CountTask(Task task)
    {
        // Example: related tasks with goals 5 and 10 stand at 5 and 7. The new count is 8, so the
        // first stays at 5 and the second becomes 8. Taking the highest count matters, because the
        // first alone would give 6.
        var related = Ask.Achievement.GetRelatedTasks(task);
        var count = related.Max(each => Ask.Achievement.GetEventAchievementCount(Goals, each, Map.CurrentStage)) + 1;
        foreach (var each in related)
            Ask.Achievement.SetEventAchievementCount(Profile, Goals, each, Math.Min(count, C.AniversityEvent.Value[(int)each][^1]));
        // Not capped, so it can exceed the last goal even though the stored counts cannot.
        return count;
    }

    /// Resets the event values when a new event begins, because all events share the same fields. Creates the first bingo board.
    void BeginEvent(bool isNewDay)
    {
        // account.Event remembers which event the stored values belong to, so further calls during
        // the same event keep the player's progress.
        if (account.Event != Settings.Event)
        {
            Profile.ForTempEvent = Profile.ForTempEvent2 = Profile.ForTempEvent3 = Profile.ForTempEvent4 = Profile.MiniGameCount = 0;
            for (var i = 1; i <= 8; i++) Goals.SetEventAchievementStep(i, 0);
            account.Event = Settings.Event;
            // Raises the day counter, which IsTaskOpen compares with a task's day, only if the
            // caller has not reported a new day.
            if (Settings.Event != GameEvents.None && !isNewDay) Increment(Counter.이벤트_일수);
        }
        // Gift days and party packages can also come without an event. The next ones begin with the first gift and package again.
        if (!Settings.EventAttend) Ask.GameEvent.SetEventCount(Profile, Counter.출석_이벤트, 0);
        if (!Settings.HasPartyPackages) Ask.GameEvent.SetEventCount(Profile, Counter.패키지_구매제한, 0);
        // Comes after the reset, so that the number is checked in its final state. A board that
        // already has a number is kept with its marks.
        if (Settings.Event == GameEvents.Bingo && Ask.GameEvent.GetEventCount(Profile, Counter.빙고판_번호) == 0) CreateBingoBoard();
    }

    /// <summary>
    /// Picks a board from 1 to 9, as the upper bound of Next is exclusive, and clears all marks.
    /// The new number may equal the old one.
    /// </summary>
    void CreateBingoBoard()
    {
        Ask.GameEvent.SetEventCount(Profile, Counter.빙고판_번호, RandomNumbers.Source.Next(FirstBoard, LastBoard + 1));
        for (var number = 1; number <= C.Events.Bingo.MaxNum; number++) Ask.GameEvent.SetCheckNumber(Profile, number, false);
    }

    P.SpecialEvent.Res SpecialEvent(P.SpecialEvent.Req request)
    {
        var item = request.EventType;
        // These three items belong to bingo. All others need the shop event, so neither event can
        // use the other's items.
        if (item is Item.빙고판_리셋 or Item.빙고_빈칸_체우기 or Item.빙고_랜덤_뽑기)
        {
            Require(Settings.Event == GameEvents.Bingo);
            return PlayBingo(item);
        }
        Require(Settings.Event == GameEvents.Shop && item is >= Item.None and < Item.End);
        var response = new P.SpecialEvent.Res { eventType = item };
        if (item is Item.None or Item.구매_초기화)
        {
            // Restocks the shop for rubies.
            Require(Ask.Server.CanInitEventCount(Profile));
            (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(Ask.Server.EventItemPrice(item));
            // The number of restocks is read before the reset and written back one higher, so it
            // survives: after 2 restocks it becomes 3.
            var times = Ask.Server.GetEventCount(Profile, Item.구매_초기화);
            Ask.Server.InitEventCount(Profile);
            Ask.Server.SetEventCount(Profile, Item.구매_초기화, times + 1);
            return response;
        }
        Require(Ask.Server.CanBuyItem(Profile, item));
        PayCoins(Ask.Server.EventItemCurrency(item), Ask.Server.EventItemPrice(item));
        Ask.Server.SetEventCount(Profile, item, Ask.Server.GetEventCount(Profile, item) + 1);
        // Items without mail goods end here with just the payment and the raised purchase count.
        if (Ask.Server.EventItemMail(item) is not Msg.None and var goods)
            Send(goods, Ask.Server.EventItemAmount(item), MsgPurpose.이벤트_보상);
        return response;
    }

    /// <summary>
    /// The balance is checked before it is written, so it cannot fall below zero. Paying the exact
    /// amount held is allowed.
    /// </summary>
    void PayCoins(Counter coin, int price)
    {
        var held = Ask.GameEvent.GetEventCount(Profile, coin);
        Require(held >= price);
        Ask.GameEvent.SetEventCount(Profile, coin, held - price);
    }

    P.SpecialEvent.Res PlayBingo(Item item)
    {
        if (item == Item.빙고판_리셋)
        {
            CreateBingoBoard();
            return new() { eventType = item };
        }
        var isFill = item == Item.빙고_빈칸_체우기;
        var all = Enumerable.Range(1, C.Events.Bingo.MaxNum);
        // Filling draws only from unmarked numbers, so it always marks a new one. The cheaper or
        // dearer random draw takes any number and may hit one that is already marked.
        int[] numbers = [.. isFill ? all.Where(number => !Ask.GameEvent.GetCheckNumber(Profile, number)) : all];
        Require(Ask.GameEvent.CanSetNumber(Profile));
        PayCoins(Counter.이벤트_코인, isFill ? C.Events.Bingo.FillPrice : C.Events.Bingo.RandomPrice);
        // Must be counted before the new mark is set, since the reward depends on the difference.
        // Going from 2 lines to 4 mails 2 × 50 = 100 rubies.
        var lines = Ask.GameEvent.GetBingoCount(Profile);
        var drawn = numbers[RandomNumbers.Source.Next(numbers.Length)];
        Ask.GameEvent.SetCheckNumber(Profile, drawn, true);
        var more = Ask.GameEvent.GetBingoCount(Profile) - lines;
        if (more > 0)
        {
            Ask.GameEvent.SetEventCount(Profile, Counter.빙고_횟수, Ask.GameEvent.GetEventCount(Profile, Counter.빙고_횟수) + more);
            Send(Msg.루비, RubiesPerLine * more, MsgPurpose.이벤트_보상);
        }
        // In a bingo response, the ruby fields contain the drawn number and the number of new lines.
        return new() { eventType = item, AddRuby = drawn, CurrentFreeRuby = more > 0 ? more : -1 };
    }

    // The monthly pass, and conversions between currencies.

    P.SpecialPacket_v2.Res SpecialPacket_v2(P.SpecialPacket_v2.Req request)
    {
        var response = new P.SpecialPacket_v2.Res();
        // Used only by the two cases that convert a chosen amount. The others have a fixed size.
        var amount = request.CurrentConvertFruitCount;
        switch (request.SpecialPacket)
        {
            case T.Packet.SpecialPacket.DailyReward1Month:
                // The result doubles as the reason for the refusal, and the call also fills in
                // RunningDay.
                var state = Utl.Common.DailyReward1MonthResult(Profile, out response.RunningDay);
                Require(state == Err.Success, state);
                // Stores the time of this claim, despite the field's name.
                Profile.DeadlineCashReward_2 = Now;
                (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(C.Game.DailyReward1Month);
                break;
            case T.Packet.SpecialPacket.ConversionFruit:
                CountWeeklyUse(Ask.User.GetConvertFruitCount, Ask.User.SetConvertFruitCount, C.Game.MaxConvertFruitCount);
                PayAwakenGauge(C.Game.ConversionAwakenGage);
                // AddFruit tells the amount of the conversion, CurrentFruit the balance after it.
                response.AddFruit = C.Game.ConversionYggdrasil;
                response.CurrentFruit = Storage.Fruit = Sum(Storage.Fruit, C.Game.ConversionYggdrasil);
                break;
            case T.Packet.SpecialPacket.ExtractionCristal:
                CountWeeklyUse(Ask.User.GetExtractionCount, Ask.User.SetExtractionCount, C.Game.MaxExtractionCount);
                PayAwakenGauge(C.Game.ConversionAwakenGage);
                Profile.Reinforcement = Sum(Profile.Reinforcement, C.Game.ExtractionCristal);
                break;
            case T.Packet.SpecialPacket.ConversionStarPiece:
                // Has its own counter, but shares the limit constant with the extraction above.
                CountWeeklyUse(Ask.User.GetConvertStarPieceCount, Ask.User.SetConvertStarPieceCount, C.Game.MaxExtractionCount);
                PaySummonGauge(C.Game.ConversionSummonGage);
                Profile.StarDust = Sum(Profile.StarDust, C.Game.ConversionStarPiece);
                break;
            case T.Packet.SpecialPacket.ExchangeCostumePiece:
                // This exchange has no weekly limit; only the summon gauge restricts it.
                PaySummonGauge(C.Game.ExchangeSummonGage);
                Profile.CostumePiece = Sum(Profile.CostumePiece, C.Game.ExchangeCostumePiece);
                break;
            case T.Packet.SpecialPacket.ConversionYimirPotion:
                // The upper bound keeps the product in the next lines from overflowing, which
                // could otherwise turn negative and pass the stone check. Zero and negative
                // amounts would reverse the exchange.
                Require(amount is > 0 and <= int.MaxValue / C.Game.ConversionYimirPotion);
                Require(Profile.TranscendenceStone >= amount * C.Game.ConversionYimirPotion, Err.NotEnoughTranscendenceStone);
                Profile.TranscendenceStone -= amount * C.Game.ConversionYimirPotion;
                Profile.Reinforcement = Sum(Profile.Reinforcement, amount * C.Game.ConversionCristal);
                // Here, and in the potion exchange below, RunningDay carries the converted amount
                // instead of a day.
                response.RunningDay = amount;
                break;
            case T.Packet.SpecialPacket.ExchangeSummon1to10:
                const StoreItemType potion = StoreItemType.소환_물약_10_퍼센트;
                // Ten weaker potions make one stronger: amount 3 takes 30 and gives 3. Whether the
                // stronger ones can be added is checked before the weaker ones are used.
                Require(amount is > 0 and <= C.Storage.MaxStoreItem && Ask.Storage.CanChangeStoreHaveItem(Storage, potion, amount));
                (response.summon1PercentIndex, response.summon1PercentData) = UseGoods(StoreItemType.소환_물약_1_퍼센트, 10 * amount);
                Ask.Storage.ChangeStoreHaveItem(
                    Storage, potion, amount, out response.summon10PercentIndex, out response.summon10PercentData);
                response.RunningDay = amount;
                break;
            default:
                throw new RefusalException(Err.InvalidReqValue);
        }
        return response;
    }

    /// <summary>
    /// The two functions select the counter, so one check serves all weekly conversions. The
    /// multiplier from the settings goes into both the limit and the stored value. With a resulting
    /// limit of 5, a count of 4 passes and becomes 5, and the next use is refused.
    /// </summary>
    void CountWeeklyUse(Func<T.Ud.Server, int> get, Action<T.Ud.Server, int, float> set, int limit)
    {
        var done = get(Profile);
        Require(done < Ask.User.WeeklyLimit(Settings.MultipleConvertCount, limit));
        set(Profile, done + 1, Settings.MultipleConvertCount);
    }

    void PayAwakenGauge(int price)
    {
        Require(Profile.AwakenGage >= price, Err.NotEnoughAwakenGage);
        Profile.AwakenGage -= price;
    }
}
