using ForemostUI;
using T.Guardian;
using T.Storage;
using Agreed = ForemostUI.PopupUIConfirmCancel;
using Bag = Gd.Storage.InventoryType;
using Confirm = E.ConfirmPopupType;
using Counter = Dq.Ask.GameEvent.EventType;
using Focus = UI.G;
using Kind = P.Packet;
using Raid = T.Server.RaidType;
using Stone = E.RequestGuardianUpgrade.RequestKind;
using Popup = E.WindowType;

namespace Checks.Popups;

// All requests that a press can cause. The order of the rows matters: some use what the row before has changed.
partial class TestGame
{
    /// Kinds of requests that no press causes, with the reason.
    internal static readonly Dictionary<Kind, string> Others = new()
    {
        [Kind.VersionCheck] = "the start asks", [Kind.Login] = "the start asks", [Kind.CheckValidLoginData] = "nobody asks",
        [Kind.ActiveSkillStone] = "a companion asks when it is his turn", [Kind.TutorialProgress] = "a lesson tells that it has begun",
    };

    const GuardianType Friend = (GuardianType)6, Stranger = (GuardianType)31, Sleeper = (GuardianType)32;
    const int Servant = 7, Gold = 5, Nobody = 30, Relic = 5, Season = 30;
    const T.Achievement.ChallengeMissionType Kills = T.Achievement.ChallengeMissionType.일반_몬스터_처치;
    const T.Achievement.EventAchievementType Task = T.Achievement.EventAchievementType.피렐_레벨업_20회_달성;
    const string Coupon = "HELLO";

    /// Creates a player who owns nearly everything.
    internal static LocalServer.Account Player()
    {
        var me = Gallery.Accounts.Everything();
        var profile = me.Profile;
        var guardians = me.Guardians;
        var goals = me.Goals;
        me.Event = LocalServer.GameEvents.Shop;
        me.Relics.SetLevel(Relic, 3);
        me.Relics.SetLevel(Relic + 2, Dq.Ask.Relic.MaxLevel(Relic + 2, false));
        me.Storage.GoldStorageLevel = 60;
        me.Storage.Gold = 1000;
        // Without one, the player pays with rubies.
        me.Storage.SetOwnStoreItem(Dq.Ask.Storage.ItemIndex(me.Storage, StoreItemType.자동_사냥), 0);
        guardians.SetIsOpen((int)Stranger, false);
        guardians.SetLevel((int)Stranger, 0);
        guardians.SetSkillLevel((int)Stranger, 0, 0);
        foreach (var sleeper in new[] { Stranger, Sleeper, Sleeper + 1, me.Map.GuardianBoss })
        {
            guardians.SetRank(sleeper, Grade.Silver);
            guardians.SetTranscendenceGrade(sleeper, 0);
            guardians.SetRebirthLevel(sleeper, 10);
        }
        guardians.SetServantGrade(Nobody, Grade.None);
        goals.SetAchievementCount(T.Achievement.AchievementType.서번트_처치, int.MaxValue);
        goals.SetChallengeMissionCount((int)Kills, DataBase.Achievement.ChallengeData(Kills).Value - 1);
        Dq.Ask.ReprintDungeon.SetClearCount(me.Seasons, Season, 60);
        Dq.Ask.ReprintDungeon.SetBuyCostumeLock(me.Seasons, Season, true);
        profile.DeadlineCashReward_1 = s_moment.AddDays(-3);
        foreach (var raid in new[] { Raid.SeasonRaid, Raid.ServantRaid }) Dq.Ask.User.SetRaidTapCount(profile, raid, 100_000);
        Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_하위_코인, 900);
        Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_일수, 10);
        return me;
    }

    static Row Event(Kind kind, string name, Func<E.Event> wish) => new(kind, name, () => Api.Events.AddEvent(wish()));

    /// Confirms a question.
    static Row Yes(Kind kind, Confirm question, Action? focus = null) => new(kind, $"{question}", () =>
    {
        focus?.Invoke();
        if (!s_isInterrupted)
        {
            Confirmation.RunConfirmAction(question);
            return;
        }
        Api.Popup.ShowDialog(question);
        Interrupt(alone: false);
        Press("Yes");
    });

    /// Presses a button of a window. The window is only opened if the last response has closed it.
    static Row In(Kind kind, Popup window, string word, Action? focus = null) => new(kind, $"{window}, {word}", () =>
    {
        if (Focus.TopWindow != window)
        {
            Focus.FocusUnitId = UnitOf((int)Friend);
            focus?.Invoke();
            Open(window);
            Headless.Run(20);
        }
        if (s_isInterrupted) Interrupt(alone: true);
        if (Scenes.GetAll<TextField>().FirstOrDefault(static field => field.Active) is { } field) field.Value = Coupon;
        foreach (var picker in Scenes.GetAll<Wandlight.Layout.AmountPicker>().Where(static picker => picker.Active)) picker.Value = 1;
        Press(word);
    });

    static Row Use(StoreItemType item) => Event(Kind.Purchase_v2, $"{item}", () => E.UseFreeItem.GetFromPool(item));
    static Row Grow(Kind kind, Stone what, GuardianType who = Friend) =>
        Event(kind, $"{what}", () => E.RequestGuardianUpgrade.GetFromPool(what, who, 1));
    static Row Serve(E.GetOrUpgradeServant.EventType wish, int who) =>
        Event(Kind.ServantGetOrUpgrade, $"{wish}", () => E.GetOrUpgradeServant.GetFromPool(wish, who));
    static Row Claim(T.Map.RaidRewardType reward, Raid raid) =>
        Event(Kind.RewardRaid, $"{raid} {reward}", () => E.RequestRaidReward.GetFromPool(reward, raid));

    static int StoneToSell => Enumerable.Range(0, 50).Select(Purse.GetInventory)
        .FirstOrDefault(static id => Dq.Ask.Equip.IsValidEquipId(id) && !Api.Id.EquipIdToIsLock(id));

    static int Land => Api.Id.AlbumGuardianBgResourceId((GuardianType)3, 0, true);

    internal static readonly Row[] Rows =
    [
        Event(Kind.UpdateRelic, "a relic goes", static () =>
        {
            Focus.FocusRelicType = (T.Relic.RelicType)Relic;
            return E.SummonRelicRequest.GetFromPool(false);
        }),
        Event(Kind.UpdateRelic, "a relic comes", static () => E.SummonRelicRequest.GetFromPool(true)),
        In(Kind.UpdateRelic, Popup.RelicUpgradeWindow, "Level up", static () =>
        {
            Focus.FocusUpgradeType = UI.UpgradeType.Relic;
            Focus.FocusRelicType = (T.Relic.RelicType)Relic;
        }),
        Event(Kind.UpdateRelic, "a relic locked", static () =>
            E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)Relic + 1, P.UpdateRelic.UpdateKind.Lock)),
        Event(Kind.UpdateRelic, "a relic enchanted", static () =>
            E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)Relic + 2, P.UpdateRelic.UpdateKind.Rebirth)),
        In(Kind.UpgradeCostume, Popup.SelectUpgradeWindow, "Enhance", static () =>
        {
            Focus.FocusItemUpgradeType = UI.ItemUpgradeType.Costume;
            Focus.FocusCostume = 2;
        }),
        Event(Kind.ChangeLobbyBg, "a land is bought", static () => E.BuyCostumeBg.GetFromPool(Land)),
        Event(Kind.ChangeLobbyBg, "a land is chosen", static () => E.ChangeLobbyBg.GetFromPool(true, Land)) with { IsOnce = true },
        Event(Kind.ChangeMainUnit, "a favourite", static () => E.ChangeMainUnit.GetFromPool(UnitOf(3)))
            with { IsOnce = true, NeedsAnswer = true },
        Event(Kind.UseMsg_v2, "a letter", static () => E.RequestUseMsg.GetFromPool(0)),
        Event(Kind.UseMsg_v2, "all letters", static () => E.RequestUseMsg.GetFromPool()),
        Event(Kind.SpecialPacket_v2, "daily rubies", E.RequestDailyRuby.GetFromPool),
        Yes(Kind.ExpansionStorage, Confirm.UpgradeSecretGoldBox),
        In(Kind.ExpansionStorage, Popup.InventoryUpgradeWindow, "Buy"),
        Event(Kind.DropMagicStone_v2, "a mimic", static () => E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByMimic)),
        In(Kind.MakeSealedStone, Popup.MakeAlchemyWindow, "Make", static () => Focus.FocusMakeType = UI.AlchemyMakeType.NormalSealedStone),
        In(Kind.MakeSkillStone, Popup.MakeAlchemyWindow, "Make", static () =>
        {
            Focus.FocusMakeType = UI.AlchemyMakeType.NormalSkillStone;
            Focus.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 1, false);
        }),
        Event(Kind.MakeSealedStone, "a fine sealed stone", static () =>
            E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.HighQualitySealedStone, 0)),
        Yes(Kind.MakeSealedStone, Confirm.SelectEventItem, static () =>
        {
            Focus.FocusInventory = Bag.SealedStone;
            Focus.FocusItemLevel = 5;
            Focus.FocusEquipId = Api.Id.ToId(C.Storage.SealedStoneType[0], 5, false);
        }),
        Yes(Kind.MakeSkillStone, Confirm.SelectEventItem, static () =>
        {
            Focus.FocusInventory = Bag.SkillStone;
            Focus.FocusItemLevel = 7;
            Focus.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 7, false);
        }),
        Event(Kind.OpenGacha, "one prize", static () => E.OpenGacha.GetFromPool(T.Server.GachaType.SeasonCostume, 1)),
        Event(Kind.OpenGacha, "ten prizes", static () => E.OpenGacha.GetFromPool(T.Server.GachaType.SpecialGuardian, 10)),
        Event(Kind.UpgradeGoldStorage, "a larger vault", E.UpgradeGoldStorage.GetFromPool),

        Event(Kind.UpdateEquipSkill, "a skill stone locked", static () =>
            E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Lock)),
        Event(Kind.UpdateEquipSkill, "a better skill stone", static () =>
            E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Upgrade)),
        Event(Kind.UpdateSkillStone, "a skill stone off", static () =>
            E.RequestChangeSkillStone.GetFromPool(
                0, UserData.SkillStorageValue.GetEquipSkillStone(0), E.RequestChangeSkillStone.Type.UnEquip)),
        Event(Kind.UpdateSkillStone, "a skill stone on", static () =>
            E.RequestChangeSkillStone.GetFromPool(0, UserData.SkillStorageValue.GetInventory(0), E.RequestChangeSkillStone.Type.Equip)),
        Event(Kind.UpdateSkillStone, "a skill stone locked in the bag", static () =>
            E.RequestStoneLock.GetFromPool(Bag.SkillStone, 2, UserData.SkillStorageValue.GetInventory(2), true)),
        Yes(Kind.UpdateSkillStone, Confirm.SkillEquipSell, static () => Focus.FocusEquipId = UserData.SkillStorageValue.GetInventory(1)),
        Event(Kind.ChangePartyMember, "a companion", static () => E.RequestPartyMember.GetFromPool((GuardianType)9, 0, true)),

        Event(Kind.UpdateMagicStone, "a stone on", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.MagicStone, (GuardianType)4, Purse.GetInventory(0), E.RequestChangeEquipment.Type.Equip)),
        Event(Kind.UpdateMagicStone, "a stone off", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.MagicStone, (GuardianType)5, UserData.GuardiansValue.GetMagicStoneId(5), E.RequestChangeEquipment.Type.UnEquip)),
        Event(Kind.UpdateMagicStone, "a stone locked in the bag", static () =>
            E.RequestStoneLock.GetFromPool(Bag.MagicStone, 2, Purse.GetInventory(2), true)),
        Yes(Kind.UpdateMagicStone, Confirm.EquipSell, static () => Focus.FocusEquipId = StoneToSell),
        Yes(Kind.UpdateMagicStone, Confirm.SellAllMagicStone),
        Event(Kind.UpdateSealedStone, "a sealed stone off", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.SealedStone, (GuardianType)4, UserData.GuardiansValue.GetSealedStoneId((GuardianType)4),
                E.RequestChangeEquipment.Type.UnEquip)),
        Event(Kind.UpdateSealedStone, "a sealed stone on", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.SealedStone, (GuardianType)4, Purse.GetSealedInventory(0), E.RequestChangeEquipment.Type.Equip)),
        Event(Kind.UpdateSealedStone, "a sealed stone locked in the bag", static () =>
            E.RequestStoneLock.GetFromPool(Bag.SealedStone, 2, Purse.GetSealedInventory(2), true)),
        Yes(Kind.UpdateSealedStone, Confirm.SealedEquipSell, static () => Focus.FocusEquipId = Purse.GetSealedInventory(1)),
        .. new[] { Stone.MagicStone, Stone.EquipUnlock, Stone.EquipLock }.Select(static what => Grow(Kind.UpdateEquip, what)),
        In(Kind.UpdateEquip, Popup.RelicAnimWindow, "Engrave", static () => Focus.FocusAnimationType = UI.AnimationType.Engrave),
        In(Kind.UpdateEquip, Popup.RelicAnimWindow, "Engrave +1", static () => Focus.FocusAnimationType = UI.AnimationType.Engrave),
        In(Kind.UpdateEquipSealed, Popup.RelicAnimWindow, "Enhance", static () =>
            Focus.FocusAnimationType = UI.AnimationType.SealedUpgrade),
        .. new[] { Stone.SealedLock, Stone.SealedUnlock }.Select(static what => Grow(Kind.UpdateEquipSealed, what)),
        In(Kind.UpgradeGuardianRebirth, Popup.TranscendenceWindow, "Transcend", static () =>
            Focus.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans),
        In(Kind.UpgradeGuardianRebirth, Popup.TranscendenceWindow, "Promote", static () =>
            Focus.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianPromo),
        In(Kind.UpgradeGuardianRebirth, Popup.RebirthPotionWindow, "Use", static () => Focus.FocusConvertType = E.ConvertType.Yggdrasil),
        Yes(Kind.AwakenGuardianActivation, Confirm.UseAwakenGage),
        Grow(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianSummon, Stranger),
        Grow(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianAwakenBySummonGage, Stranger),
        Grow(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianAwakenByAnotherMomentum, Sleeper),
        Serve(E.GetOrUpgradeServant.EventType.Get, 0), Serve(E.GetOrUpgradeServant.EventType.Upgrade, 0),
        Serve(E.GetOrUpgradeServant.EventType.Awaken, Servant), Serve(E.GetOrUpgradeServant.EventType.Transcendence, Gold),
        .. new[]
        {
            E.ConvertType.Yggdrasil, E.ConvertType.Cristal, E.ConvertType.StarPiece,
            E.ConvertType.CostumePiece, E.ConvertType.Yimir, E.ConvertType.SummonPotion,
        }.Select(static type => Event(Kind.SpecialPacket_v2, $"{type}", () => E.ConvertAwakeGage.GetFromPool(type, 1))),

        Yes(Kind.BuyRaidStoreItem, Confirm.BuyRaidStoreItem, static () =>
        {
            Focus.FocusSubStoreItemInfo = C.Raid.CurrentStoreList[1];
            Focus.FocusRaidType = Raid.SeasonRaid;
        }),
        Yes(Kind.BuyRaidStoreItem, Confirm.BuyRaidStoreItem, static () =>
        {
            Focus.FocusSubStoreItemInfo = C.Raid.ServantStoreList[^1];
            Focus.FocusRaidType = Raid.ServantRaid;
        }),
        Yes(Kind.BuyMiniGameItem, Confirm.BuyMiniGameStoreItem, static () => Focus.FocusSubStoreItemInfo = C.MiniGame.StoreList[^1]),
        Yes(Kind.BuyReprintItem, Confirm.BuyReprintStoreItem, static () =>
        {
            Focus.FocusSubStoreItemInfo = C.ReprintDungeon.ItemStoreList.First(static offer => offer.MsgType == T.Server.Msg.전설_장비_상자);
            Focus.FocusReprintStoreType = T.Server.ReprintStore.Item;
        }),
        Yes(Kind.BuySpeicalCostume, Confirm.BuySpCostume, static () => Focus.FocusSubStoreItemInfo = C.Store.SpecialCostumeList[0]),
        Yes(Kind.Advanture, Confirm.ExplorationStart, static () =>
        {
            Focus.FocusAdventureKind = (T.Server.AdventureKind)1;
            Enumerable.Range(1, 5).ToArray().CopyTo(Focus.ExplorationArray, 0);
        }),
        Yes(Kind.Advanture, Confirm.CancelExploration),
        Yes(Kind.Advanture, Confirm.ExplorationStart),
        Yes(Kind.Advanture, Confirm.ExplorationComplete, static () =>
            OnBothSides(static profile => profile.SetAdventureCompleteTime(1, s_moment.AddHours(-1)))),
        Yes(Kind.SpecialEvent, Confirm.AskSpecialReward, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.코스튬_쿠폰),
        Yes(Kind.SpecialEvent, Confirm.AskSpecialReward, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.골드_10만),
        Yes(Kind.ResetCoolDownSkill, Confirm.ResetCoolTimeMasterSkill, static () =>
        {
            Focus.FocusSkillKind = T.Master.SkillKind.CriticalBuff;
            Post(E.ActiveSkillRequest.GetFromPool(Focus.FocusSkillKind, true));
        }) with { NeedsAnswer = true },

        Event(Kind.AchievementComplete, "a mission", static () =>
        {
            UserData.AchievementsValue.SetMissionCount(T.Achievement.MissionType.탭_공격_횟수, 1000);
            return E.RewardMissionRequest.GetFromPool(T.Achievement.MissionType.탭_공격_횟수);
        }),
        Event(Kind.AchievementComplete, "an achievement", static () =>
            E.RewardAchievementRequest.GetFromPool(T.Achievement.AchievementType.마스터_환생_횟수)),
        Event(Kind.AchievementComplete, "a stage", static () => E.RewardTranscendenceRequest.GetFromPool(1)),
        Event(Kind.AchievementComplete, "a task of the event", static () =>
        {
            Api.Query.Achievement.UpdateProgress(Task, 20);
            return E.RewardEventAchievementRequest.GetFromPool(Task);
        }),
        Event(Kind.ReadMainStory, "a chapter", static () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Main, 2)),
        Event(Kind.ReadMainStory, "a tale", static () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Sub, 2)),
        Event(Kind.ChallengeUpdate, "a kill that counts", static () => E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default)),
        Event(Kind.GuideUpdate, "a guide", static () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Read, 3)),
        Event(Kind.GuideUpdate, "a guide's present", static () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Reward, 3)),

        In(Kind.UpgradeBlessing, Popup.RelicUpgradeWindow, "Level up", static () =>
        {
            Focus.FocusUpgradeType = UI.UpgradeType.Blessing;
            Focus.FocusBlessing = T.Master.BlessingKind.TapPercentUp;
        }),
        Yes(Kind.UpgradeMagicStick, Confirm.MagicStickLevelUp),
        Yes(Kind.UpgradeMagicStick, Confirm.MagicStickStepUp, static () => Focus.RewardRune = 9),
        Event(Kind.UpgradeMagicStick, "another wand", static () =>
            E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.Change, 2)),
        Event(Kind.ActiveBuff, "a buff", static () => E.ActiveBuff.GetFromPool(T.Master.BuffKind.GoldDropUp, 1)),

        .. new[]
        {
            StoreItemType.골드_충전, StoreItemType.고급_장비_상자, StoreItemType.전설_장비_상자, StoreItemType.각성_랜덤_뽑기권, StoreItemType.각성_물약_10_퍼센트,
            StoreItemType.일반_봉인석_상자, StoreItemType.고급_봉인석_상자, StoreItemType.소환_물약_10_퍼센트, StoreItemType.이그드라실열매_50, StoreItemType.룬, StoreItemType.일반_스킬석_상자,
            StoreItemType.고급_스킬석_상자, StoreItemType.고급_아이템_상자, StoreItemType.강화_재료_상자,
        }.Select(Use),
        Use(StoreItemType.누르기) with { NeedsAnswer = true },
        Yes(Kind.Purchase_v2, Confirm.BuyStoreItem, static () =>
        {
            // The other item must end first, because only one can be active.
            Api.Disk.SetInt(C.Master.PushName, 1);
            Post(E.SetCashSkill.GetFromPool());
            RunUntil(static () => Api.Query.Master.CanUseAutoHunt == T.Result.Master.Success);
            Focus.FocusStoreItemType = StoreItemType.자동_사냥;
        }) with { NeedsAnswer = true },
        Yes(Kind.Purchase_v2, Confirm.BuyStoreItem, static () =>
        {
            Post(E.ActiveSkillRequest.GetFromPool(T.Master.SkillKind.StrikeAttack, true));
            RunUntil(static () => Api.Query.Master.GetMasterSkill(T.Master.SkillKind.StrikeAttack) is { IsActive: false });
            Focus.FocusStoreItemType = StoreItemType.쿨타임_초기화;
        }) with { NeedsAnswer = true },
        Use(StoreItemType.닉네임_변경권),
        Event(Kind.Purchase_v2, "rubies", static () => E.PaymentItem.GetFromPool(StoreItemType.루비_500)),
        Event(Kind.RewardAds_v2, "a film", static () =>
        {
            G.ViewAdsType = T.Dq.AdsType.FreeAds;
            return E.ResultOrvoAds.GetFromPool(true);
        }),
        Event(Kind.RewardAds_v2, "a fairy", static () =>
        {
            G.ViewAdsType = T.Dq.AdsType.TinkerBell;
            return E.ResultOrvoAds.GetFromPool(true);
        }),
        new(Kind.CanPurchase, "a package", static () => S.PurchaseManager.BuyPackage(StoreItemType.EventPackage1)) { NeedsAnswer = true },

        Event(Kind.SelectCountry, "a country", static () => E.SelectCountry.GetFromPool(T.Option.Country.DEU)),
        In(Kind.ChangeNickName, Popup.NickNameWindow, "OK", static () => { }),
        In(Kind.SetComment, Popup.MyInfoWindow, "Send"),
        new(Kind.UseCoupon, "a coupon", static () =>
        {
            Open(Popup.OptionWindow);
            Press("Coupon");
            Scenes.GetAll<TextField>().First(static field => field.Active).Value = Coupon;
            Press("Redeem");
        }),
        In(Kind.GameBackUp, Popup.OptionWindow, "Save now"),

        Yes(Kind.SpecialEvent, Confirm.AskSpecialReward, static () =>
        {
            Me.Event = s_settings.Event = LocalServer.GameEvents.Bingo;
            OnBothSides(static profile =>
            {
                Dq.Ask.GameEvent.SetEventCount(profile, Counter.빙고판_번호, 4);
                Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_코인, 500);
            });
            Focus.FocusEventType = Dq.Ask.Server.EventType.빙고_빈칸_체우기;
        }),
        Yes(Kind.SpecialEvent, Confirm.ResetBingoBoard, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.빙고판_리셋),
        Event(Kind.ResultMiniGame, "a small game", static () =>
        {
            // The window of the mini-game does the same when it opens.
            Api.Disk.SetBool(T.Server.SmallGame.Of(T.Server.MiniGame.Catch)!.UnfinishedKey, true);
            return E.EndMiniGame.GetFromPool(T.Server.MiniGame.Catch, 90, 1);
        }),
        Event(Kind.RewardReprintLevel, "a reward of a past season", static () => E.RewardReprintMission.GetFromPool(Season, 1)),
        Event(Kind.RewardReprintLevel, "a costume of a past season", static () => E.RewardReprintMission.GetFromPool(Season, 0)),
        Event(Kind.RaidInfo, "the way to the raid", E.RaidInfoRequest.GetFromPool),
        Claim(T.Map.RaidRewardType.Season, Raid.SeasonRaid), Claim(T.Map.RaidRewardType.Season, Raid.ServantRaid),
        Yes(Kind.StartRaid_v2, Confirm.RaidAccept, static () => Focus.FocusRaidType = Raid.SeasonRaid),
        Event(Kind.ResultRaid, "the end of a raid", static () =>
            E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.EndRaid)) with { IsOnce = true },
        Claim(T.Map.RaidRewardType.Daily, Raid.SeasonRaid),
        new(Kind.GetRanking, "a board", static () =>
        {
            Api.Popup.CloseAll();
            Open(Popup.RankingWindow);
        }),
        new(Kind.RankingDetail, "somebody's profile", static () =>
        {
            if (Focus.TopWindow != Popup.RankingWindow) Open(Popup.RankingWindow);
            WaitForServer();
            // There is no board if its response was lost.
            if (Scenes.GetAll<RankingListItem>().FirstOrDefault(static row => row.Active) is { } row)
                Headless.Tap(row.Object.GetAll<Button>()[0].Middle);
        }),
        Yes(Kind.StartReprint, Confirm.ReprintAccept, static () => (G.ReprintDungeon.Season, G.ReprintDungeon.Level) = (Season, 1)),
        Event(Kind.ResultReprint, "the end of a past season", static () =>
            E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.ClearReprint)) with { IsOnce = true },
        Yes(Kind.StageChange_v2, Confirm.SelectedRebirth, static () => Focus.FocusRebirthType = T.Dq.RebirthType.Normal),
        new(Kind.AccountLink, "another way to sign in", static () =>
            Api.LogInManager.Instance.Link(Api.Game.LogInType.FaceBook, static () => { })),
    ];
}
