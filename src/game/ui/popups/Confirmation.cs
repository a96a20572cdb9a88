using T.Lang.UI;
using T.Server;
using T.SubId;
using static ForemostUI.PopupUIConfirmCancel;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;
using Servant = E.GetOrUpgradeServant.EventType;
using Special = E.RequestGuardianUpgrade.RequestKind;
using Stick = E.UpgradeMagicStickRequest.UpgradeType;

namespace ForemostUI;

/// The notices and questions of the dialogs: their texts, the action of the confirm button, and how they are shown. By default the text is
/// the AlertMessage with the same name, and the button closes the dialog. Dialogs that need no more have no line here.
public static partial class Confirmation
{
    /// Fatal: no other notice replaces it. Stays: the back key does not close it. Alone: the window below is hidden.
    [Flags]
    enum Way { Notice, Question = 1, Fatal = 2, Stays = 4, Alone = 8 }

    sealed record Topic(Func<Text>? Says = null, Action? Yes = null, Way Way = Way.Notice);

    static readonly Dictionary<Confirm, Topic> s_topics = new()
    {
        // Errors
        [Confirm.UnknownErr] = new(
            static () => Say(Preferences.Trouble is null ? AlertMessage.알_수_없는_오류가_발생했습니다 : AlertMessage.NothingSaved), CloseAll),
        [Confirm.InValidUserIdOrToken] = new(Yes: SignInAgain, Way: Way.Fatal),
        [Confirm.InvalidGoogleToken] = new(Yes: SignInAgain, Way: Way.Fatal | Way.Stays),
        [Confirm.DisconnectServer] = new(
            static () => MayReconnect ? Say(AlertMessage.DisconnectServer) : Say(Common.ServerDoesNotAnswer), Reconnect,
            Way.Fatal | Way.Stays),
        [Confirm.TimeSetErr] = new(static () => Say(AlertMessage.Text33), Reconnect, Way.Fatal | Way.Stays),
        [Confirm.UserBlockState] = new(Yes: Leave, Way: Way.Fatal | Way.Stays),
        [Confirm.ServerInspect] = new(Maintenance, ReadAboutMaintenance, Way.Fatal | Way.Stays),
        [Confirm.UpdateAPK] = new(Yes: static () => OpenPage(Links.Store), Way: Way.Stays),
        [Confirm.FailedDataDownload] = new(Yes: Quit, Way: Way.Stays),
        [Confirm.GoogleLoginInit] = new(
            static () => Say(IsStarting ? AlertMessage.GoogleLoginInit : AlertMessage.GoogleLoginAgain),
            static () => { if (IsStarting) CloseAll(); else Close(); }, Way.Stays),
        [Confirm.PleaseSelectSameAccount] = new(Yes: CloseAll, Way: Way.Stays),
        [Confirm.FailedGoogleLogin] = new(Yes: CloseAll, Way: Way.Stays),
        [Confirm.PleaseInstallTwitter] = new(Yes: CloseAll, Way: Way.Stays),
        [Confirm.InvalidRaidKey] = new(Yes: CloseAll),
        [Confirm.CantGetRankingInfo] = new(Yes: CloseAll),
        // During the start, the window below must stay open, because the start-up sequence waits for it.
        [Confirm.RetryConnecting] = new(Yes: static () => { if (IsStarting) Close(); else CloseAll(); }),

        // Missing room or goods
        [Confirm.NotEnoughMagicStoneInventory] = new(static () => Say(AlertMessage.NotEnoughInventory).With(Say(Common.마석))),
        [Confirm.NotEnoughSealedStoneInventory] = new(static () => Say(AlertMessage.NotEnoughInventory).With(Say(Common.봉인석))),
        [Confirm.NotEnoughSkillStoneInventory] = new(static () => Say(AlertMessage.NotEnoughInventory).With(Say(Common.스킬석))),
        [Confirm.NotEnoughMsgBox] = new(static () => Say(AlertMessage.우편함_슬롯이_부족합니다)),
        [Confirm.NotEnoughGoldStorage] = new(Yes: CloseAll),
        [Confirm.CanBuyFreeSeason] = new(static () => Say(AlertMessage.CanBuyFreeSeason).With(UntilFreeSeason())),
        [Confirm.CanAcceptFreeSeason] = new(static () => Say(AlertMessage.CanAcceptFreeSeason).With(UntilFreeSeason())),
        [Confirm.NotEnoughAwakenGage] = new(static () => OfGage(AlertMessage.NotEnoughAwakenGage, C.Game.ConversionAwakenGage)),
        [Confirm.CantChooseServant] = new(NoServant),
        [Confirm.DailyRewardOver] = new(Yes: CloseAll),

        // Received goods
        [Confirm.PurchaseComplete] = new(Way: Way.Stays),
        [Confirm.RewardAppraial] = new(static () => Say(AlertMessage.GetAdsRubyReward).With(10)),
        [Confirm.ReceiveSpecialReward] = new(Yes: CloseAll),
        [Confirm.GetOrvoAdsReward] = new(AdsReward, CloseAll),
        [Confirm.SuccessFulConversion] = new(
            static () => Say(AlertMessage.SuccessFulConversion).With(C.Game.ConversionYggdrasil), Way: Way.Stays),
        [Confirm.SuccessFulConvertStarPiece] = new(
            static () => Say(AlertMessage.SuccessFulConvertStarPiece).With(C.Game.ConversionStarPiece), Way: Way.Stays),
        [Confirm.SuccessfulExchangeCostumePiece] = new(
            static () => Say(AlertMessage.SuccessfulExchangeCostumePiece).With(C.Game.ExchangeCostumePiece), Way: Way.Stays),
        [Confirm.SuccessFulExtraction] = new(static () => Say(AlertMessage.SuccessFulExtraction).With(Focus.ConvertAmount), Way: Way.Stays),
        [Confirm.SuccessfulExchangeSummonPotion] = new(
            static () => Say(AlertMessage.SuccessfulExchangeSummonPotion).With(Focus.ConvertAmount), Way: Way.Stays),

        // The account and the game itself
        [Confirm.GuestLogin] = new(static () => C.DQServer.IsElsewhere ? Say(AlertMessage.GuestLogin) : Say(Common.AccountHere)),
        [Confirm.LinkComplete] = new(static () => C.DQServer.IsElsewhere ? Say(AlertMessage.LinkComplete) : Say(Common.LinkedHere)),
        [Confirm.SavedSuccessFully] = new(
            static () => C.DQServer.IsElsewhere ? Say(AlertMessage.SavedSuccessFully) : Say(Common.SavedHere)),
        [Confirm.AlreadyLinkAccount] = new(Yes: ChooseAccount),
        [Confirm.AddtionalDataDownload] = new(
            static () => Say(AlertMessage.AddtionalDataDownload).With(Focus.DownloadSize), Download, Way.Stays),
        [Confirm.InternetState] = new(Way: Way.Stays | Way.Alone),
        [Confirm.ExitGame] = new(Yes: Leave, Way: Way.Alone),
        [Confirm.DeleteAccount] = new(
            static () => C.DQServer.IsElsewhere ? Say(AlertMessage.DeleteAccount) : Say(Common.DeleteHere).With(Folders.Data), Leave),
        [Confirm.Logout] = new(Yes: LogOut),
        [Confirm.SelectedRebirth] = new(KindOfRebirth, Rebirth, Way.Stays),

        // Purchases
        [Confirm.BuyStoreItem] = new(BuyOrUse, BuyRubyItem),
        [Confirm.TakeStoreGift] = new(Yes: Closing(MainUI.CashMenuItem.Order)),
        [Confirm.BuySpCostume] = new(Buy, Closing(BuySpeicalCostume), Way.Question),
        [Confirm.BuyRaidStoreItem] = new(static () => Joined(Buy(), RaidShopLimit()), Closing(BuyRaidStoreItem)),
        [Confirm.BuyReprintStoreItem] = new(static () => Joined(Buy(), ReprintShopLimit()), Closing(BuyReprintStoreItem)),
        [Confirm.BuyMiniGameStoreItem] = new(Buy, Closing(static () => BuyMiniGameStoreItem(Focus.FocusSubStoreItemInfo, 1))),
        [Confirm.UpgradeSecretGoldBox] = new(
            Buy, ClosingAll(static () => E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox))),
        [Confirm.ResetCoolTimeMasterSkill] = new(PriceOfSkill, Closing(ResetCoolTime)),
        [Confirm.AskSpecialReward] = new(OfEvent, Closing(GetSpecialReward), Way.Stays),
        [Confirm.ResetEventCount] = new(Yes: Closing(GetSpecialReward)),
        [Confirm.ResetBingoBoard] = new(Yes: Closing(GetSpecialReward)),
        [Confirm.ViewOrvoAds] = new(Adverts, WatchAdvert, Way.Alone),

        // Stones and relics
        [Confirm.SellAllMagicStone] = new(Yes: Selling(SellAllStones)),
        [Confirm.EquipSell] = new(Yes: Selling(static () => SellMagicStone(Focus.FocusEquipId))),
        [Confirm.SealedEquipSell] = new(Yes: Selling(static () => SellSealedStone(Focus.FocusEquipId))),
        [Confirm.SkillEquipSell] = new(Yes: Selling(static () => SellSkillStone(Focus.FocusEquipId))),
        [Confirm.SealedEquipChange] = new(Yes: ChangeSealedStone),
        [Confirm.SkillEquipChange] = new(Yes: Closing(static () => E.RequestChangeSkillStone.GetFromPool(
            Focus.FocusPartyIndex, Focus.FocusEquipId, E.RequestChangeSkillStone.Type.Equip))),
        [Confirm.UnEquipSkillStone] = new(Yes: TakeOffSkillStone),
        [Confirm.SelectEventItem] = new(Yes: ChooseStone),
        [Confirm.SummonRelic] = new(Yes: SummonRelic),
        [Confirm.RetireRelic] = new(static () => Say(AlertMessage.RetireRelic).With(Refund(), PriceOfRetiring()), RetireRelic),

        // Guardians, servants and the wand
        [Confirm.UseAwakenGage] = new(Yes: static () => UseAwakenGage(UI.AwakenType.UseGage)),
        [Confirm.UseSummonGageToSummon] = new(Yes: Summoning(Special.SpecialGuardianSummon), Way: Way.Question),
        [Confirm.UseSummonGageToAwaken] = new(Yes: Summoning(Special.SpecialGuardianAwakenBySummonGage), Way: Way.Question),
        [Confirm.RandomAwakenServant] = new(
            static () => OfGage(AlertMessage.RandomAwakenServant, C.Game.ServantUpgradeAwakenGage),
            Closing(static () => E.GetOrUpgradeServant.GetFromPool(Servant.Upgrade, 0)), Way.Question),
        [Confirm.ServantAwake] = new(
            static () => Say(AlertMessage.ServantAwake).With(Say(LangMBoss.Name, Focus.FocusUnitId)),
            Closing(static () => E.GetOrUpgradeServant.GetFromPool(Servant.Awaken, Focus.FocusUnitId))),
        [Confirm.MagicStickLevelUp] = new(Yes: Closing(static () => E.UpgradeMagicStickRequest.GetFromPool(Stick.LevelUp, 0))),
        [Confirm.MagicStickStepUp] = new(
            static () => Say(AlertMessage.MagicStickStepUp).With(Say(LangMaster.MagicStickName, 1).With(Focus.RewardRune)),
            Closing(static () => E.UpgradeMagicStickRequest.GetFromPool(Stick.StepUp, Focus.RewardRune))),

        // Explorations
        [Confirm.ExplorationStart] = new(Yes: Exploring(P.AdvantureKind.Act)),
        [Confirm.ExplorationNotEnoughStart] = new(Yes: Exploring(P.AdvantureKind.Act)),
        [Confirm.RestartExploration] = new(Yes: Exploring(P.AdvantureKind.Act), Way: Way.Stays),
        [Confirm.CancelExploration] = new(Yes: Exploring(P.AdvantureKind.Cancel)),
        [Confirm.ExplorationComplete] = new(Yes: static () => Explore(P.AdvantureKind.GetItem), Way: Way.Question),
        [Confirm.FailedExploration] = new(Way: Way.Stays),

        // Other battles and games
        [Confirm.RaidAccept] = new(
            static () => Entries(Say(Raid.RaidAccept), Focus.FocusRaidType, C.Raid.SessionJoinRuby), AcceptRaid, Way.Stays),
        [Confirm.RaidQuit] = new(static () => Say(Raid.RaidQuit), RaidQuitBtn),
        [Confirm.ReprintAccept] = new(PastSeason, AcceptReprint, Way.Stays),
        [Confirm.ReprintQuit] = new(static () => Say(Reprint.ReprintQuit), ReprintQuitBtn),
        [Confirm.WarpQuit] = new(Yes: WarpQuitBtn),
        [Confirm.MiniGameAccept] = new(MiniGameEntries, PlayMiniGame, Way.Stays),
    };

    static readonly Topic s_plain = new();

    static Action Summoning(Special how) => Closing(() => E.RequestGuardianUpgrade.GetFromPool(how, Focus.FocusSummonGuardian, 0));

    static readonly Dictionary<Confirm, AlertMessage> s_texts = Enum.GetValues<AlertMessage>()
        .Where(static text => Enum.TryParse<Confirm>($"{text}", out _)).ToDictionary(static text => Enum.Parse<Confirm>($"{text}"));

    static Topic Find(Confirm type) => s_topics.GetValueOrDefault(type, s_plain);
    static bool Is(Confirm type, Way way) => (Find(type).Way & way) != 0;

    public static bool IsQuestion(Confirm type) => type >= Confirm.ExitGame || Is(type, Way.Question);
    public static bool IsFatal(Confirm type) => Is(type, Way.Fatal);
    public static bool IsAlone(Confirm type) => Is(type, Way.Alone);
    public static bool Stays(Confirm type) => Is(type, Way.Stays);

    public static Text Says(Confirm type) => Find(type).Says?.Invoke() ?? (s_texts.TryGetValue(type, out var text) ? Say(text) : default);
    public static void Agree(Confirm type) => (Find(type).Yes ?? Close)();
}
