using T.Lang.UI;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;

namespace ForemostUI;

/// What notices and questions say, and in which window.
public static class Confirmation
{
    const string Pink = "<color=#FFB3BDFF>{0}</color> {1}", Bought = "\n<color=#FFB3BDFF>[ {0} / {1} ]</color>", TopServants = "\n\n[ " + Pink + " ]";
    const int WholeGage = 500, Percent = 50, FreeReward = 10, AdReward = 5, MostEntries = 10, MostRounds = 5, ResetPrice = 20;

    /// Most are texts of the same name.
    static readonly Dictionary<Confirm, AlertMessage> s_texts = Enum.GetValues<AlertMessage>()
        .Where(static text => Enum.TryParse<Confirm>($"{text}", out _)).ToDictionary(static text => Enum.Parse<Confirm>($"{text}"));

    static T.Ud.Server Account => UserData.ServerValue;

    /// The game cannot go on as it is; nothing else is shown until this is answered.
    public static bool IsFatal(Confirm type) =>
        type is Confirm.InValidUserIdOrToken or Confirm.InvalidGoogleToken or Confirm.DisconnectServer or Confirm.TimeSetErr or Confirm.UserBlockState or Confirm.ServerInspect;

    public static bool IsQuestion(Confirm type) => type is >= Confirm.ExitGame
        or Confirm.RandomAwakenServant or Confirm.UseSummonGageToSummon or Confirm.UseSummonGageToAwaken or Confirm.ExplorationComplete or Confirm.BuySpCostume;

    /// It hides the window that it was asked from.
    public static bool IsAlone(Confirm type) => type is Confirm.ExitGame or Confirm.ViewOrvoAds or Confirm.InternetState;

    public static Text Says(Confirm type) => type switch
    {
        Confirm.UnknownErr => Say(AlertMessage.알_수_없는_오류가_발생했습니다),
        Confirm.NotEnoughMsgBox => Say(AlertMessage.우편함_슬롯이_부족합니다),
        Confirm.TimeSetErr => Say(AlertMessage.Text33),
        Confirm.BuySpCostume or Confirm.BuyStoreItem or Confirm.BuyMiniGameStoreItem or Confirm.UpgradeSecretGoldBox or Confirm.AskSpecialReward => Say(AlertMessage.Buy),
        Confirm.BuyRaidStoreItem => Joined(Say(AlertMessage.Buy), RaidShopLimit()),
        Confirm.BuyReprintStoreItem when Focus.FocusSubStoreItemInfo?.MsgType == Msg.전설_장비_상자 =>
            Joined(Say(AlertMessage.Buy), Limit(Ask.ReprintDungeon.GetReprintStoreBuyCount(UserData.ReprintValue, Msg.전설_장비_상자), 1)),
        Confirm.BuyReprintStoreItem => Say(AlertMessage.Buy),
        Confirm.NotEnoughMagicStoneInventory => Say(AlertMessage.NotEnoughInventory).With(Say(Common.마석)),
        Confirm.NotEnoughSealedStoneInventory => Say(AlertMessage.NotEnoughInventory).With(Say(Common.봉인석)),
        Confirm.NotEnoughSkillStoneInventory => Say(AlertMessage.NotEnoughInventory).With(Say(Common.스킬석)),
        Confirm.RewardAppraial => Say(AlertMessage.GetAdsRubyReward).With(FreeReward),
        Confirm.NotEnoughAwakenGage or Confirm.RandomAwakenServant => OfGage(s_texts[type]),
        Confirm.SuccessFulConversion => Say(AlertMessage.SuccessFulConversion).With(100),
        Confirm.SuccessFulConvertStarPiece => Say(AlertMessage.SuccessFulConvertStarPiece).With(200),
        Confirm.SuccessfulExchangeCostumePiece => Say(AlertMessage.SuccessfulExchangeCostumePiece).With(1),
        Confirm.SuccessFulExtraction or Confirm.SuccessfulExchangeSummonPotion => Say(s_texts[type]).With(Focus.ConvertAmount),
        Confirm.CantChooseServant when Focus.FocusAdventureKind is AdventureKind.Level7 or AdventureKind.Level8 =>
            Joined(Say(AlertMessage.CantChooseServant), Text.Verbatim(TopServants).With(Say(LangGuardian.Grade, 4), Say(Common.등급))),
        Confirm.GetOrvoAdsReward => AdsReward(),
        Confirm.GoogleLoginInit => Say(Dq.Starter.GetStartStep() < Dq.StartStep.Step10_WaitLoadingPanelToInGame ? AlertMessage.GoogleLoginInit : AlertMessage.GoogleLoginAgain),
        Confirm.ServerInspect => Maintenance(),
        Confirm.AddtionalDataDownload => Say(AlertMessage.AddtionalDataDownload).With(Focus.DownloadSize),
        Confirm.SelectedRebirth => Say(AlertMessage.SelectedRebirth).With(Text.Verbatim(Pink).With(Say(Focus.FocusRebirthType == T.Dq.RebirthType.Multiple ? Common.초월 : Common.일반), Say(Common.Rebirth))),
        Confirm.RetireRelic => Say(AlertMessage.RetireRelic).With(Refund()),
        Confirm.RaidAccept => Say(Raid.RaidAccept).With(Ask.User.GetRaidAccept(Account, Focus.FocusRaidType), MostEntries),
        Confirm.RaidQuit => Say(Raid.RaidQuit),
        Confirm.MiniGameAccept => Say(AlertMessage.MiniGameAccept).With(Ask.User.GetMiniGameCount(Account, Focus.MiniGameType), MostRounds),
        Confirm.ReprintAccept => Say(Reprint.ReprintAccept).With(Ask.User.GetRaidAccept(Account, RaidType.ReprintDungeon), MostRounds),
        Confirm.ReprintQuit => Say(Reprint.ReprintQuit),
        Confirm.ViewOrvoAds => Adverts(),
        Confirm.ServantAwake => Say(AlertMessage.ServantAwake).With(Say(LangMBoss.Name, Focus.FocusUnitId)),
        Confirm.MagicStickStepUp => Say(AlertMessage.MagicStickStepUp).With(Say(LangMaster.MagicStickName, 1).With(Focus.RewardRune)),
        Confirm.ResetCoolTimeMasterSkill => Say(AlertMessage.ResetCoolTimeMasterSkill).With(ResetPrice, Say(LangMaster.SkillName, (int)Focus.FocusSkillKind)),
        _ => s_texts.TryGetValue(type, out var text) ? Say(text) : default,
    };

    static Text Joined(Text first, Text second) => Text.Verbatim("{0}{1}").With(first, second);
    static Text Limit(int bought, int most) => Text.Verbatim(Bought).With(bought, most);

    /// The gauge in percent, with one digit behind the point.
    static Text OfGage(AlertMessage text) => Say(text).With(Account.AwakenGage / WholeGage, Account.AwakenGage / Percent % 10, 50);

    static Text RaidShopLimit()
    {
        var item = Focus.FocusSubStoreItemInfo?.MsgType ?? Msg.None;
        if (Focus.FocusRaidType == RaidType.SeasonRaid)
            return item switch
            {
                Msg.고급_장비_상자 or Msg.소환_물약_10_퍼센트 => Limit(Ask.User.GetRaidStoreBuyCount(Account, item), 5),
                Msg.전설_장비_상자 => Limit(Ask.User.GetRaidStoreBuyCount(Account, item), 2),
                _ => default,
            };
        return item switch
        {
            Msg.고급_장비_상자 => Limit(Ask.User.GetServantRaidStoreBuyCount(Account, item), 5),
            Msg.전설_장비_상자 or Msg.이그드라실_씨앗 => Limit(Ask.User.GetServantRaidStoreBuyCount(Account, item), 2),
            Msg.고대_룬 or Msg.발드르_포션 => Limit(Ask.User.GetServantRaidStoreBuyCount(Account, item), 1),
            _ => default,
        };
    }

    /// In Venus, for the relic that the player looks at.
    internal static int Refund() => DataBase.Relic.SummonPrice(Ask.Relic.HasCount(UserData.RelicsValue, false)) + (Api.Query.Relic.GetRelic(Focus.FocusRelicType)?.GetRetireReward ?? 0);

    static Text AdsReward()
    {
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo) return Say(AlertMessage.GetAdsRubyReward).With(Focus.RewardRuby);
        var percent = Focus.RunningDay / (float)WholeGage;
        return Say(AlertMessage.GetAdsReward).With(Focus.RewardRuby, percent.ToString((int)(percent * 100) % 10 < 1 ? "F1" : "F2"));
    }

    static Text Adverts()
    {
        var sarvo = KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        var watch = Say(sarvo ? AlertMessage.ViewAdsForRuby : AlertMessage.ViewAds).With(AdReward);
        switch (Focus.FocusAdsType)
        {
            case T.Dq.AdsType.FreeAds: return Ask.User.IsBuyWeekGoods(Account, T.Storage.WeekGoods.Goods2) ? Say(AlertMessage.TakeFreeReward) : watch;
            case T.Dq.AdsType.TinkerBell:
                if (Ask.User.IsBuyWeekGoods(Account, T.Storage.WeekGoods.Goods3)) watch = Say(sarvo ? AlertMessage.TakeFairyRubyReward : AlertMessage.TakeFairyReward).With(AdReward);
                return Text.Verbatim("{0}\n{1}").With(watch, Say(Common.FairyAdsToday).With(Ask.User.GetTinkerBellAdsCount(Account)));
            default: return default;
        }
    }

    /// With the hours in the player's own time, if they are known.
    static Text Maintenance()
    {
        var text = Say(AlertMessage.ServerInspect);
        if (Focus.BeginServerInspect == C.Time.BeginTime || Focus.EndServerInspect == C.Time.BeginTime) return text;
        return Text.Verbatim("{0}\n\n{1:HH:mm} ~ {2:HH:mm}").With(text, Local(Focus.BeginServerInspect), Local(Focus.EndServerInspect));

        static DateTime Local(DateTime time) => DateTime.SpecifyKind(time, DateTimeKind.Utc).ToLocalTime();
    }
}
