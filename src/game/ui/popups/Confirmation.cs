/*
 * Maps dialog types to a text, a confirm action and a display mode, so that a dialog can be shown
 * and answered by its type alone. The lookups go through Find, which gives one default entry to
 * types without a line in the table, and GetText then falls back to the message with the same
 * name. The table holds functions, not finished values. Many of them read the shared focus fields
 * of UI.G when they run, so a caller has to set those fields before it shows the dialog, and they
 * must still hold the same values when the button is pressed.
 */
using T.Lang.UI;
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
    /// Fatal: no other dialog replaces it. Sticky: the back key does not close it. Alone: the window below is hidden.
    [Flags]
    enum DialogMode { Notice, Question = 1, Fatal = 2, Sticky = 4, Alone = 8 }

    /// <summary>
    /// Every part may be left out: without GetText the text comes from s_texts, without Yes the
    /// button runs Close, and without Mode no flag is set. GetText is a function so that the text
    /// can follow the state at the time of the call. UnknownErr, for example, says NothingSaved
    /// once Preferences.StorageError is set, and gives the general error message while it is null.
    /// </summary>
    sealed record DialogInfo(Func<Text>? GetText = null, Action? Yes = null, DialogMode Mode = DialogMode.Notice);

    /// <summary>
    /// Entries are set by index, so a second line for the same type would silently replace the
    /// first instead of failing. Calls such as CloseThen(...) or SellThenClose(...) run once, while
    /// the table is built, and only the action that they return is kept. Whatever depends on the
    /// current focus therefore belongs inside a lambda or a named method: the lambda of EquipSell
    /// reads Focus.FocusEquipId when it is invoked, but as a plain argument the id would be fixed
    /// at the value it had when the table was built.
    /// </summary>
    static readonly Dictionary<Confirm, DialogInfo> s_dialogs = new()
    {
        // Errors
        [Confirm.UnknownErr] = new(
            static () => Say(Preferences.StorageError is null ? AlertMessage.알_수_없는_오류가_발생했습니다 : AlertMessage.NothingSaved), CloseAll),
        [Confirm.InValidUserIdOrToken] = new(Yes: SignInAgain, Mode: DialogMode.Fatal),
        [Confirm.InvalidGoogleToken] = new(Yes: SignInAgain, Mode: DialogMode.Fatal | DialogMode.Sticky),
        [Confirm.DisconnectServer] = new(
            static () => MayReconnect ? Say(AlertMessage.DisconnectServer) : Say(Common.ServerDoesNotAnswer), Reconnect,
            DialogMode.Fatal | DialogMode.Sticky),
        [Confirm.TimeSetErr] = new(static () => Say(AlertMessage.Text33), Reconnect, DialogMode.Fatal | DialogMode.Sticky),
        [Confirm.UserBlockState] = new(Yes: CloseGame, Mode: DialogMode.Fatal | DialogMode.Sticky),
        [Confirm.ServerInspect] = new(Maintenance, ReadAboutMaintenance, DialogMode.Fatal | DialogMode.Sticky),
        [Confirm.UpdateAPK] = new(Yes: static () => OpenPage(Links.Store), Mode: DialogMode.Sticky),
        [Confirm.FailedDataDownload] = new(Yes: QuitWithoutSaving, Mode: DialogMode.Sticky),
        [Confirm.GoogleLoginInit] = new(
            static () => Say(IsStarting ? AlertMessage.GoogleLoginInit : AlertMessage.GoogleLoginAgain),
            static () => { if (IsStarting) CloseAll(); else Close(); }, DialogMode.Sticky),
        [Confirm.PleaseSelectSameAccount] = new(Yes: CloseAll, Mode: DialogMode.Sticky),
        [Confirm.FailedGoogleLogin] = new(Yes: CloseAll, Mode: DialogMode.Sticky),
        [Confirm.PleaseInstallTwitter] = new(Yes: CloseAll, Mode: DialogMode.Sticky),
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
        [Confirm.NotEnoughAwakenGage] = new(static () => GageText(AlertMessage.NotEnoughAwakenGage, C.Game.ConversionAwakenGage)),
        [Confirm.CantChooseServant] = new(MissingServant),
        [Confirm.DailyRewardOver] = new(Yes: CloseAll),

        // Received goods
        [Confirm.PurchaseComplete] = new(Mode: DialogMode.Sticky),
        [Confirm.RewardAppraial] = new(static () => Say(AlertMessage.GetAdsRubyReward).With(10)),
        [Confirm.ReceiveSpecialReward] = new(Yes: CloseAll),
        [Confirm.GetOrvoAdsReward] = new(AdsReward, CloseAll),
        [Confirm.SuccessFulConversion] = new(
            static () => Say(AlertMessage.SuccessFulConversion).With(C.Game.ConversionYggdrasil), Mode: DialogMode.Sticky),
        [Confirm.SuccessFulConvertStarPiece] = new(
            static () => Say(AlertMessage.SuccessFulConvertStarPiece).With(C.Game.ConversionStarPiece), Mode: DialogMode.Sticky),
        [Confirm.SuccessfulExchangeCostumePiece] = new(
            static () => Say(AlertMessage.SuccessfulExchangeCostumePiece).With(C.Game.ExchangeCostumePiece), Mode: DialogMode.Sticky),
        [Confirm.SuccessFulExtraction] = new(
            static () => Say(AlertMessage.SuccessFulExtraction).With(Focus.ConvertAmount), Mode: DialogMode.Sticky),
        [Confirm.SuccessfulExchangeSummonPotion] = new(
            static () => Say(AlertMessage.SuccessfulExchangeSummonPotion).With(Focus.ConvertAmount), Mode: DialogMode.Sticky),

        // The account and the game itself
        [Confirm.GuestLogin] = new(static () => C.DQServer.IsRemote ? Say(AlertMessage.GuestLogin) : Say(Common.AccountHere)),
        [Confirm.LinkComplete] = new(static () => C.DQServer.IsRemote ? Say(AlertMessage.LinkComplete) : Say(Common.LinkedHere)),
        [Confirm.SavedSuccessFully] = new(
            static () => C.DQServer.IsRemote ? Say(AlertMessage.SavedSuccessFully) : Say(Common.SavedHere)),
        [Confirm.AlreadyLinkAccount] = new(Yes: ChooseAccount),
        [Confirm.AddtionalDataDownload] = new(
            static () => Say(AlertMessage.AddtionalDataDownload).With(Focus.DownloadSize), Download, DialogMode.Sticky),
        [Confirm.InternetState] = new(Mode: DialogMode.Sticky | DialogMode.Alone),
        [Confirm.ExitGame] = new(Yes: CloseGame, Mode: DialogMode.Alone),
        [Confirm.DeleteAccount] = new(
            static () => C.DQServer.IsRemote ? Say(AlertMessage.DeleteAccount) : Say(Common.DeleteHere).With(Folders.Data), CloseGame),
        [Confirm.Logout] = new(Yes: LogOut),
        [Confirm.SelectedRebirth] = new(KindOfRebirth, Rebirth, DialogMode.Sticky),

        // Purchases
        [Confirm.BuyStoreItem] = new(BuyOrUse, BuyRubyItem),
        [Confirm.TakeStoreGift] = new(TakeGift, CloseThen(MainUI.CashMenuItem.CreatePaymentEvent)),
        [Confirm.BuySpCostume] = new(Buy, CloseThen(BuySpeicalCostume), DialogMode.Question),
        [Confirm.BuyRaidStoreItem] = new(static () => Joined(Buy(), RaidShopLimit()), CloseThen(BuyRaidStoreItem)),
        [Confirm.BuyReprintStoreItem] = new(static () => Joined(Buy(), ReprintShopLimit()), CloseThen(BuyReprintStoreItem)),
        [Confirm.BuyMiniGameStoreItem] = new(Buy, CloseThen(static () => BuyMiniGameStoreItem(Focus.FocusSubStoreItemInfo, 1))),
        [Confirm.UpgradeSecretGoldBox] = new(
            Buy, CloseAllThen(static () => E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox))),
        [Confirm.ResetCoolTimeMasterSkill] = new(PriceOfSkill, CloseThen(ResetCoolTime)),
        [Confirm.AskSpecialReward] = new(EventQuestion, CloseThen(GetSpecialReward), DialogMode.Sticky),
        [Confirm.ResetEventCount] = new(Yes: CloseThen(GetSpecialReward)),
        [Confirm.ResetBingoBoard] = new(Yes: CloseThen(GetSpecialReward)),
        [Confirm.ViewOrvoAds] = new(AdvertQuestion, WatchAdvert, DialogMode.Alone),

        // Stones and relics
        [Confirm.SellAllMagicStone] = new(Yes: SellThenClose(SellAllStones)),
        [Confirm.EquipSell] = new(Yes: SellThenClose(static () => SellMagicStone(Focus.FocusEquipId))),
        [Confirm.SealedEquipSell] = new(Yes: SellThenClose(static () => SellSealedStone(Focus.FocusEquipId))),
        [Confirm.SkillEquipSell] = new(Yes: SellThenClose(static () => SellSkillStone(Focus.FocusEquipId))),
        [Confirm.SealedEquipChange] = new(Yes: ChangeSealedStone),
        [Confirm.SkillEquipChange] = new(Yes: CloseThen(static () => E.RequestChangeSkillStone.GetFromPool(
            Focus.FocusPartyIndex, Focus.FocusEquipId, E.RequestChangeSkillStone.Type.Equip))),
        [Confirm.UnEquipSkillStone] = new(Yes: TakeOffSkillStone),
        [Confirm.SelectEventItem] = new(Yes: ChooseStone),
        [Confirm.SummonRelic] = new(Yes: SummonRelic),
        [Confirm.RetireRelic] = new(static () => Say(AlertMessage.RetireRelic).With(Refund(), PriceOfRetiring()), RetireRelic),

        // Guardians, servants and the wand
        [Confirm.UseAwakenGage] = new(Yes: static () => UseAwakenGage(UI.AwakenType.UseGage)),
        [Confirm.UseSummonGageToSummon] = new(Yes: CloseThenSummon(Special.SpecialGuardianSummon), Mode: DialogMode.Question),
        [Confirm.UseSummonGageToAwaken] = new(Yes: CloseThenSummon(Special.SpecialGuardianAwakenBySummonGage), Mode: DialogMode.Question),
        [Confirm.RandomAwakenServant] = new(
            static () => GageText(AlertMessage.RandomAwakenServant, C.Game.ServantUpgradeAwakenGage),
            CloseThen(static () => E.GetOrUpgradeServant.GetFromPool(Servant.Upgrade, 0)), DialogMode.Question),
        [Confirm.ServantAwake] = new(
            static () => Say(AlertMessage.ServantAwake).With(Say(LangMBoss.Name, Focus.FocusUnitId)),
            CloseThen(static () => E.GetOrUpgradeServant.GetFromPool(Servant.Awaken, Focus.FocusUnitId))),
        [Confirm.MagicStickLevelUp] = new(Yes: CloseThen(static () => E.UpgradeMagicStickRequest.GetFromPool(Stick.LevelUp, 0))),
        [Confirm.MagicStickStepUp] = new(
            static () => Say(AlertMessage.MagicStickStepUp).With(Say(LangMaster.MagicStickName, 1).With(Focus.RewardRune)),
            CloseThen(static () => E.UpgradeMagicStickRequest.GetFromPool(Stick.StepUp, Focus.RewardRune))),

        // Explorations
        [Confirm.ExplorationStart] = new(Yes: CloseThenExplore(P.AdvantureKind.Act)),
        [Confirm.ExplorationNotEnoughStart] = new(Yes: CloseThenExplore(P.AdvantureKind.Act)),
        [Confirm.RestartExploration] = new(Yes: CloseThenExplore(P.AdvantureKind.Act), Mode: DialogMode.Sticky),
        [Confirm.CancelExploration] = new(Yes: CloseThenExplore(P.AdvantureKind.Cancel)),
        [Confirm.ExplorationComplete] = new(Yes: static () => Explore(P.AdvantureKind.GetItem), Mode: DialogMode.Question),
        [Confirm.FailedExploration] = new(Mode: DialogMode.Sticky),

        // Other battles and games
        [Confirm.RaidAccept] = new(
            static () => WithEntries(Say(Raid.RaidAccept), Focus.FocusRaidType, C.Raid.SessionJoinRuby), AcceptRaid, DialogMode.Sticky),
        [Confirm.RaidQuit] = new(static () => Say(Raid.RaidQuit), RaidQuitBtn),
        [Confirm.ReprintAccept] = new(ReprintQuestion, AcceptReprint, DialogMode.Sticky),
        [Confirm.ReprintQuit] = new(static () => Say(Reprint.ReprintQuit), ReprintQuitBtn),
        [Confirm.WarpQuit] = new(Yes: WarpQuitBtn),
        [Confirm.MiniGameAccept] = new(MiniGameEntries, PlayMiniGame, DialogMode.Sticky),
    };

    /// <summary>
    /// Stands in for types that have no line in the table: no text of its own, no action and no
    /// flags. One instance can serve them all, because nothing changes a DialogInfo after its
    /// creation.
    /// </summary>
    static readonly DialogInfo s_defaultDialog = new();

    /// <summary>
    /// Runs while the table is built, so only the kind of summon is fixed here.
    /// Focus.FocusSummonGuardian is read inside the lambda, and so the request gets the guardian
    /// that is in focus when the lambda runs.
    /// </summary>
    static Action CloseThenSummon(Special how) => CloseThen(() => E.RequestGuardianUpgrade.GetFromPool(how, Focus.FocusSummonGuardian, 0));

    /// <summary>
    /// Joins the two enums by the spelling of their members, once, when the class is initialized.
    /// AlertMessage.ExitGame, for example, is parsed as Confirm.ExitGame and becomes its text,
    /// while a message without a namesake, such as NothingSaved, is left out. The match is
    /// case-sensitive, so renaming a member in just one of the enums drops the pair without an
    /// error, and the dialog loses its default text. ToDictionary throws on a duplicate key, so two
    /// matching names must not share one value in either enum.
    /// </summary>
    static readonly Dictionary<Confirm, AlertMessage> s_texts = Enum.GetValues<AlertMessage>()
        .Where(static text => Enum.TryParse<Confirm>($"{text}", out _)).ToDictionary(static text => Enum.Parse<Confirm>($"{text}"));

    /// <summary>
    /// Returns the default entry for an unknown type, never null, so callers can use the result
    /// without a check.
    /// </summary>
    static DialogInfo Find(Confirm type) => s_dialogs.GetValueOrDefault(type, s_defaultDialog);
    /// <summary>
    /// True if the entry has at least one of the given flags. DisconnectServer has Fatal | Sticky,
    /// which is 2 + 4 = 6: asking for Sticky gives 6 &amp; 4 = 4, so true, and asking for Alone
    /// gives 6 &amp; 8 = 0, so false. Notice is 0 and can't be tested this way, because the result
    /// would be false for every type.
    /// </summary>
    static bool HasMode(Confirm type, DialogMode mode) => (Find(type).Mode & mode) != 0;

    /// <summary>
    /// Depends on the order of E.ConfirmPopupType: ExitGame and all types with a higher value are
    /// questions, whatever their entry says. A type with a lower value is a question only if its
    /// entry has the Question flag, as for UseAwakenGage's neighbours UseSummonGageToSummon and
    /// UseSummonGageToAwaken. Moving or inserting enum members around ExitGame can therefore turn a
    /// notice into a question or the reverse.
    /// </summary>
    public static bool IsQuestion(Confirm type) => type >= Confirm.ExitGame || HasMode(type, DialogMode.Question);
    /// <summary>
    /// Fatal does not include Sticky: InValidUserIdOrToken has only the first flag, so the back key
    /// can still close it.
    /// </summary>
    public static bool IsFatal(Confirm type) => HasMode(type, DialogMode.Fatal);
    /// <summary>
    /// Independent of the other flags: InternetState is both alone and sticky, while ExitGame is
    /// alone but closes with the back key.
    /// </summary>
    public static bool IsAlone(Confirm type) => HasMode(type, DialogMode.Alone);
    /// <summary>
    /// ForemostUIScene.ClosePopup asks this for the back key only. A close request of another kind
    /// still removes a sticky dialog.
    /// </summary>
    public static bool IsSticky(Confirm type) => HasMode(type, DialogMode.Sticky);

    /// <summary>
    /// Tries the entry's own text first, then the message with the same name, and ends with the
    /// default Text if there is neither. NotEnoughMsgBox needs its own text because its message has
    /// a different name. The text is built anew at each call, so two calls can differ if the focus
    /// or the connection has changed in between.
    /// </summary>
    public static Text GetText(Confirm type) =>
        Find(type).GetText?.Invoke() ?? (s_texts.TryGetValue(type, out var text) ? Say(text) : default);
    /// <summary>
    /// Yes replaces Close and is not run in addition to it. An action that should also close the
    /// dialog has to do so itself, which is why many entries wrap theirs in CloseThen or
    /// SellThenClose.
    /// </summary>
    public static void RunConfirmAction(Confirm type) => (Find(type).Yes ?? Close)();
}
