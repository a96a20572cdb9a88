using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Focus = UI.G;

namespace ForemostUI;

// Texts with values from the save or about the player's selection.
partial class Confirmation
{
    const string LimitFormat = "\n<color=#FFB3BDFF>[ {0} / {1} ]</color>";

    static T.Ud.Server Account => UserData.ServerValue;

    static Text Buy() => Say(AlertMessage.Buy);

    /// Asks whether to use the item if the player owns one, otherwise whether to buy it.
    static Text BuyOrUse() =>
        Api.Query.Storage.GetGameData()?.GetStoreItem(Focus.FocusStoreItemType).IsHasItem == true ? Say(AlertMessage.Use) : Buy();

    /// The text says that the shop gives away one present a day, but a server can allow more.
    static Text TakeGift() => S.PurchaseManager.GiftsPerDay == 1 ? Say(AlertMessage.TakeStoreGift) : Buy();

    static Text EventQuestion() => Focus.FocusEventType switch
    {
        Ask.Server.EventType.빙고_랜덤_뽑기 => Draw(BingoEvent.랜덤_숫자_뽑기, C.Events.Bingo.RandomPrice),
        Ask.Server.EventType.빙고_빈칸_체우기 => Draw(BingoEvent.남은_숫자_뽑기, C.Events.Bingo.FillPrice),
        Ask.Server.EventType.구매_초기화 => Say(AlertMessage.ResetEventCount),
        _ => Buy(),
    };

    static Text Draw(BingoEvent what, int tickets) => Text.Verbatim("{0}\n{1}").With(Say(what), Say(BingoEvent.빙고_쿠폰_필요).With(tickets));

    static Text Joined(Text first, Text second) => Text.Verbatim("{0}{1}").With(first, second);
    static Text LimitText(int bought, int limit) => Text.Verbatim(LimitFormat).With(bought, limit);

    /// Fills in the awakening gauge in percent, with one decimal, and the required percentage.
    static Text GageText(AlertMessage text, int needed) => Say(text).With(
        Account.AwakenGage / C.Game.ShowAwakenGage, Account.AwakenGage * 10 / C.Game.ShowAwakenGage % 10, needed / C.Game.ShowAwakenGage);

    static Text RaidShopLimit()
    {
        var item = Focus.FocusSubStoreItemInfo?.MsgType ?? Msg.None;
        if (Focus.FocusRaidType == RaidType.SeasonRaid)
            return item switch
            {
                Msg.고급_장비_상자 or Msg.소환_물약_10_퍼센트 => LimitText(Ask.User.GetRaidStoreBuyCount(Account, item), 5),
                Msg.전설_장비_상자 => LimitText(Ask.User.GetRaidStoreBuyCount(Account, item), 2),
                _ => default,
            };
        return item switch
        {
            Msg.고급_장비_상자 => LimitText(Ask.User.GetServantRaidStoreBuyCount(Account, item), 5),
            Msg.전설_장비_상자 or Msg.이그드라실_씨앗 => LimitText(Ask.User.GetServantRaidStoreBuyCount(Account, item), 2),
            Msg.고대_룬 or Msg.발드르_포션 => LimitText(Ask.User.GetServantRaidStoreBuyCount(Account, item), 1),
            _ => default,
        };
    }

    static Text ReprintShopLimit() => Focus.FocusSubStoreItemInfo?.MsgType == Msg.전설_장비_상자
        ? LimitText(Ask.ReprintDungeon.GetReprintStoreBuyCount(UserData.ReprintValue, Msg.전설_장비_상자), 1)
        : default;

    /// Fills in how often the player has entered today, and the daily limit.
    static Text WithEntries(Text question, RaidType type, int[] prices) =>
        question.With(Ask.User.GetRaidAccept(Account, type), prices.Length);

    /// A past season's champion is as strong as the boss of a certain stage. Adds a warning if the player has not reached that stage.
    static Text ReprintQuestion()
    {
        var question = WithEntries(Say(Reprint.ReprintAccept), RaidType.ReprintDungeon, C.ReprintDungeon.SessionJoinRuby);
        var stage = C.ReprintDungeon.BossHpStage[G.ReprintDungeon.Level];
        if (Account.HighestClearStage >= stage) return question;
        return Text.Verbatim("{0}\n{1}").With(Say(Reprint.ForHeroesFrom).With(stage), question);
    }

    static Text MiniGameEntries() =>
        Say(AlertMessage.MiniGameAccept).With(Ask.User.GetMiniGameCount(Account, Focus.MiniGameType), C.MiniGame.MiniGameAccept.Length);

    static Text PriceOfSkill() => Say(AlertMessage.ResetCoolTimeMasterSkill)
        .With(C.Master.SkillEachResetPrice, Say(LangMaster.SkillName, (int)Focus.FocusSkillKind));

    static Text KindOfRebirth()
    {
        var kind = Focus.FocusRebirthType == T.Dq.RebirthType.Multiple ? Common.TranscendentRebirth : Common.PlainRebirth;
        return Say(AlertMessage.SelectedRebirth).With(Say(Common.KindOfRebirth).With(Text.Verbatim(C.Ui.PinkFormat).With(Say(kind))));
    }

    /// The time until the regular season ends and the free one begins.
    static Text UntilFreeSeason()
    {
        var left = (Api.Query.Raid.GetSeasonInfo()?.LimitTime ?? default) - Dq.UtcClock.Now;
        return MainUI.MenuWindowItem.TimeLeft((int)Math.Max(1, left.TotalMinutes));
    }

    static Text MissingServant()
    {
        var text = Say(AlertMessage.CantChooseServant);
        return Focus.FocusAdventureKind is AdventureKind.Level7 or AdventureKind.Level8 ? Joined(text, TopServants()) : text;
    }

    static Text TopServants()
    {
        var grade = Text.Verbatim(C.Ui.PinkFormat).With(Say(LangGuardian.Grade, 4));
        return Text.Verbatim("\n\n[ {0} ]").With(Say(Common.RankAndWhat).With(grade, Say(Common.등급)));
    }

    /// The Venus that a rebirth would give now.
    internal static int Venus(T.Dq.RebirthType type) => Ask.Relic.VenusPoint(
        UserData.MapValue.CurrentStage, UserData.MasterValue.Level, Ask.Guardian.TotalLevel(UserData.GuardiansValue),
        UserData.RelicsValue, type);

    /// In rubies, for a transcendent rebirth.
    internal static int PriceOfRebirth() => Ask.Storage.GetMultipleRebirthRubyPrice(Venus(T.Dq.RebirthType.Normal), G.MultipleRebirth);

    /// In rubies. The price is the same for all relics.
    internal static int PriceOfRetiring() => DataBase.Relic.ResetPrice(Ask.Relic.HasCount(UserData.RelicsValue, false));

    /// In Venus, for the selected relic.
    internal static int Refund()
    {
        var price = DataBase.Relic.SummonPrice(Ask.Relic.HasCount(UserData.RelicsValue, false));
        return price + (Api.Query.Relic.GetRelic(Focus.FocusRelicType)?.GetRetireReward ?? 0);
    }

    static Text AdsReward()
    {
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo) return Say(AlertMessage.GetAdsRubyReward).With(Focus.RewardRuby);
        var percent = Focus.RunningDay / (float)C.Game.ShowAwakenGage;
        return Say(AlertMessage.GetAdsReward)
            .With(Focus.RewardRuby, Text.Verbatim((int)(percent * 100) % 10 < 1 ? "{0:F1}" : "{0:F2}").With(percent));
    }

    static Text AdvertQuestion()
    {
        var sarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        var isFairy = Focus.FocusAdsType == T.Dq.AdsType.TinkerBell;
        var rubies = isFairy ? C.Game.TinkerBellAdsRewardAmount : C.Game.FreeAdsRewardAmount;
        var watch = Say(sarvo ? AlertMessage.ViewAdsForRuby : AlertMessage.ViewAds).With(rubies);
        switch (Focus.FocusAdsType)
        {
            case T.Dq.AdsType.FreeAds:
                return Ask.User.IsBuyWeekGoods(Account, T.Storage.WeekGoods.Goods2) ? Say(AlertMessage.TakeFreeReward) : watch;
            case T.Dq.AdsType.TinkerBell:
                if (Ask.User.IsBuyWeekGoods(Account, T.Storage.WeekGoods.Goods3))
                    watch = Say(sarvo ? AlertMessage.TakeFairyRubyReward : AlertMessage.TakeFairyReward).With(rubies);
                return Text.Verbatim("{0}\n{1}").With(watch, Say(Common.FairyAdsToday).With(Ask.User.GetTinkerBellAdsCount(Account)));
            default: return default;
        }
    }

    /// Includes the hours of the maintenance in local time, if they are known.
    static Text Maintenance()
    {
        var text = Say(AlertMessage.ServerInspect);
        if (Focus.BeginServerInspect == C.Time.BeginTime || Focus.EndServerInspect == C.Time.BeginTime) return text;
        return Text.Verbatim("{0}\n\n{1:HH:mm} ~ {2:HH:mm}").With(text, Local(Focus.BeginServerInspect), Local(Focus.EndServerInspect));

        static DateTime Local(DateTime time) => DateTime.SpecifyKind(time, DateTimeKind.Utc).ToLocalTime();
    }
}
