/*
 * Pairs requests to the server with a press that sends them, and builds the player account these
 * presses start from. Small helpers turn an event, a dialog or a button of a window into a Row,
 * whose delegate runs only when Press or PressAndLeave calls it. Those methods then look for the
 * row's Kind among the sent packets, so Kind must name the packet that the press really causes.
 * Rows pass their subject to the game through static focus fields, and s_isInterrupted switches
 * two of the helpers to a longer path. Rows share one running game, so a row may depend on stones,
 * windows or focus left by earlier rows.
 */
using ForemostUI;
using T.Guardian;
using T.Storage;
using Bag = Gd.Storage.InventoryType;
using Counter = Dq.Ask.GameEvent.EventType;
using Dialog = E.ConfirmPopupType;
using Focus = UI.G;
using Kind = P.Packet;
using Popup = E.WindowType;
using Raid = T.Server.RaidType;
using Stone = E.RequestGuardianUpgrade.RequestKind;

namespace Checks.Popups;

// All requests that a press can cause. The order of the rows matters: some use what the row before has changed.
partial class TestGame
{
    /// Kinds of requests that no press causes, with the reason.
    internal static readonly Dictionary<Kind, string> Others = new()
    {
        [Kind.VersionCheck] = "sent at the start", [Kind.Login] = "sent at the start", [Kind.CheckValidLoginData] = "not used",
        [Kind.ActiveSkillStone] = "sent when a party member attacks", [Kind.TutorialProgress] = "sent when a lesson begins",
    };

    /// <summary>
    /// OwnedGuardian is the default subject of the window and upgrade helpers. Player() closes
    /// LockedGuardian, so that the rows can summon it first and awaken it afterwards.
    /// SilverGuardian stays open but gets a lowered rank.
    /// </summary>
    const GuardianType OwnedGuardian = (GuardianType)6, LockedGuardian = (GuardianType)31, SilverGuardian = (GuardianType)32;
    /// <summary>
    /// Relic stands for three neighbours: 5 is retired, summoned and levelled up, 6 is locked, and
    /// 7 starts at its highest level for the enchant row. MissingServant and Season are both 30 but
    /// have nothing to do with each other.
    /// </summary>
    const int NormalServant = 7, GoldServant = 5, MissingServant = 30, Relic = 5, Season = 30;
    /// <summary>
    /// Player() leaves this challenge one short of its goal, and one EnemyDead event in the table
    /// completes it. Its count is also left out when saves are compared.
    /// </summary>
    const T.Achievement.ChallengeMissionType Kills = T.Achievement.ChallengeMissionType.일반_몬스터_처치;
    /// <summary>
    /// The row that claims this goal first adds a progress of 20. The comparison of saves skips its
    /// count, because only the client changes it.
    /// </summary>
    const T.Achievement.EventAchievementType Task = T.Achievement.EventAchievementType.피렐_레벨업_20회_달성;
    /// <summary>
    /// The constructor registers this code in the server's settings, so both must use the same
    /// constant. PressIn also types it into other windows, so it serves as the new nickname and as
    /// the comment as well.
    /// </summary>
    const string Coupon = "HELLO";

    /// Creates a player who owns nearly everything.
    internal static LocalServer.Account Player()
    {
        // Starts from a full account; the lines below then take away or set back what the rows
        // need to be incomplete.
        var account = Gallery.Accounts.WithEverything();
        var profile = account.Profile;
        var guardians = account.Guardians;
        var goals = account.Goals;
        // Must equal the event in the constructor's settings. A later row moves the account and
        // the settings to the bingo event together.
        account.Event = LocalServer.GameEvents.Shop;
        account.Relics.SetLevel(Relic, 3);
        // The limit is asked from the game's rules instead of written as a number, so the account
        // follows the tables. This needs the tables to be loaded, which is why the constructor
        // takes the account as a function.
        account.Relics.SetLevel(Relic + 2, Dq.Ask.Relic.MaxLevel(Relic + 2, false));
        account.Storage.GoldStorageLevel = 60;
        account.Storage.Gold = 1000;
        // Without this item, the player pays with rubies.
        account.Storage.SetOwnStoreItem(Dq.Ask.Storage.ItemIndex(account.Storage, StoreItemType.자동_사냥), 0);
        // The open flag, the level and the first skill level are cleared together, so that no
        // progress remains on a guardian that counts as closed.
        guardians.SetIsOpen((int)LockedGuardian, false);
        guardians.SetLevel((int)LockedGuardian, 0);
        guardians.SetSkillLevel((int)LockedGuardian, 0, 0);
        // Covers guardians 31, 32 and 33 and the boss of the account's map. Naming one of them
        // twice would do no harm, because each pass only sets fixed values.
        foreach (var guardian in new[] { LockedGuardian, SilverGuardian, SilverGuardian + 1, account.Map.GuardianBoss })
        {
            guardians.SetRank(guardian, Grade.Silver);
            guardians.SetTranscendenceGrade(guardian, 0);
            guardians.SetRebirthLevel(guardian, 10);
        }
        // Leaves one servant without a grade in an account that otherwise owns nearly everything.
        guardians.SetServantGrade(MissingServant, Grade.None);
        // The largest int meets any threshold this count can be compared with.
        goals.SetAchievementCount(T.Achievement.AchievementType.서번트_처치, int.MaxValue);
        // One kill is missing. With a goal of 100, the count starts at 99 and the single EnemyDead
        // event of the table makes it 100.
        goals.SetChallengeMissionCount((int)Kills, DataBase.Achievement.ChallengeData(Kills).Value - 1);
        // Prepares the past season that the reprint rows start, end and claim rewards for, so all
        // of them must use the same Season.
        Dq.Ask.ReprintDungeon.SetClearCount(account.Seasons, Season, 60);
        Dq.Ask.ReprintDungeon.SetBuyCostumeLock(account.Seasons, Season, true);
        // ResetClock sets the game to s_startTime before each press, so this deadline is already
        // three days past whenever a row runs.
        profile.DeadlineCashReward_1 = s_startTime.AddDays(-3);
        // Both raid types need taps, because the table claims rewards for each of them.
        // RaidTapCount belongs to the fields that the comparison with the server ignores.
        foreach (var raid in new[] { Raid.SeasonRaid, Raid.ServantRaid }) Dq.Ask.User.SetRaidTapCount(profile, raid, 100_000);
        Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_하위_코인, 900);
        Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_일수, 10);
        // The constructor assigns these records to the game's data and adds the account to the
        // server, so both sides begin with the same values.
        return account;
    }

    /// <summary>
    /// createEvent runs at the press, not when the table is built. Each press therefore takes its
    /// own event from the pool and reads inventory slots and focus fields as they are at that
    /// moment.
    /// </summary>
    static Row PostEvent(Kind kind, string name, Func<E.Event> createEvent) => new(kind, name, () => Api.Events.AddEvent(createEvent()));

    /// Confirms a dialog.
    static Row Confirm(Kind kind, Dialog dialog, Action? focus = null) => new(kind, $"{dialog}", () =>
    {
        // Runs before either path, because both the confirm action and the dialog find their
        // subject in the focus fields.
        focus?.Invoke();
        // The usual path skips the dialog and runs its action directly. Only the interrupted path
        // needs a real dialog that another window can disturb.
        if (!s_isInterrupted)
        {
            Confirmation.RunConfirmAction(dialog);
            return;
        }
        // The dialog must be open before the interruption, which resets the shared subject, opens
        // the inventory and closes it again. "Yes" then shows whether the dialog has kept its own
        // subject.
        Api.Popup.ShowDialog(dialog);
        Interrupt(hideOthers: false);
        Press("Yes");
    });

    /// Presses a button of a window. The window is only opened if the last response has closed it.
    static Row PressIn(Kind kind, Popup window, string button, Action? focus = null) => new(kind, $"{window}, {button}", () =>
    {
        // A window that stayed open is used again, and then the focus action does not run. The two
        // "Engrave" rows can follow each other this way, as they need the same focus.
        if (Focus.TopWindow != window)
        {
            // Set before the row's own focus action, so that a row can replace this default unit.
            Focus.FocusUnitId = UnitOf((int)OwnedGuardian);
            focus?.Invoke();
            Open(window);
            // Gives the window time to build, because the steps below only find fields and pickers
            // that are active.
            Headless.Run(20);
        }
        // Comes after opening and before typing, so the window has read its subject but the button
        // has not been pressed.
        if (s_isInterrupted) Interrupt(hideOthers: true);
        // Fills only the first active text field. Windows without one skip this step, so the
        // helper also fits windows that have only buttons.
        if (Scenes.GetAll<TextField>().FirstOrDefault(static field => field.Active) is { } field) field.Value = Coupon;
        // Sets each active picker to 1, so that the press asks for a single unit whatever amount
        // the window suggests.
        foreach (var picker in Scenes.GetAll<Wandlight.Layout.AmountPicker>().Where(static picker => picker.Active)) picker.Value = 1;
        Press(button);
    });

    static Row UseItem(StoreItemType item) => PostEvent(Kind.Purchase_v2, $"{item}", () => E.UseFreeItem.GetFromPool(item));
    /// <summary>
    /// The kind is a parameter because the same event leads to different requests: MagicStone sends
    /// UpdateEquip, SealedLock sends UpdateEquipSealed, and the summon and awaken upgrades send
    /// UpgradeGuardianRebirth.
    /// </summary>
    static Row UpgradeGuardian(Kind kind, Stone upgrade, GuardianType guardian = OwnedGuardian) =>
        PostEvent(kind, $"{upgrade}", () => E.RequestGuardianUpgrade.GetFromPool(upgrade, guardian, 1));
    static Row ChangeServant(E.GetOrUpgradeServant.EventType type, int servant) =>
        PostEvent(Kind.ServantGetOrUpgrade, $"{type}", () => E.GetOrUpgradeServant.GetFromPool(type, servant));
    /// <summary>
    /// The raid type is part of the name because the season reward is claimed for two raids;
    /// without it, both rows would have the same name.
    /// </summary>
    static Row ClaimReward(T.Map.RaidRewardType reward, Raid raid) =>
        PostEvent(Kind.RewardRaid, $"{raid} {reward}", () => E.RequestRaidReward.GetFromPool(reward, raid));

    /// <summary>
    /// Searches slots 0 to 49 for the first valid stone that is not locked, and gives the default
    /// id if there is none. It is evaluated at the press, since earlier rows equip the stone of
    /// slot 0 and lock the one of slot 2.
    /// </summary>
    static int StoneToSell => Enumerable.Range(0, 50).Select(StorageRecord.GetInventory)
        .FirstOrDefault(static id => Dq.Ask.Equip.IsValidEquipId(id) && !Api.Id.EquipIdToIsLock(id));

    /// <summary>
    /// The row that buys a background and the row that chooses it must use the same id. As a
    /// property it is computed at the press, when the tables are loaded.
    /// </summary>
    static int Land => Api.Id.AlbumGuardianBgResourceId((GuardianType)3, 0, true);

    /// <summary>
    /// The array is built once and shared by all games, so a row must keep no state of its own.
    /// When adding a row, place it after those that create what it needs. Mark it IsOnce if it
    /// can't be repeated: Press then replaces faults from Refused upwards with none.
    /// </summary>
    internal static readonly Row[] Rows =
    [
        PostEvent(Kind.UpdateRelic, "retire a relic", static () =>
        {
            // The event carries only a flag, so the relic is named through the focus. The next row
            // passes true and leaves this focus as it is.
            Focus.FocusRelicType = (T.Relic.RelicType)Relic;
            return E.SummonRelicRequest.GetFromPool(false);
        }),
        PostEvent(Kind.UpdateRelic, "summon a relic", static () => E.SummonRelicRequest.GetFromPool(true)),
        PressIn(Kind.UpdateRelic, Popup.RelicUpgradeWindow, "Level up", static () =>
        {
            // The same window also levels up blessings, so the upgrade type has to be set along
            // with the subject.
            Focus.FocusUpgradeType = UI.UpgradeType.Relic;
            Focus.FocusRelicType = (T.Relic.RelicType)Relic;
        }),
        PostEvent(Kind.UpdateRelic, "lock a relic", static () =>
            E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)Relic + 1, P.UpdateRelic.UpdateKind.Lock)),
        PostEvent(Kind.UpdateRelic, "enchant a relic", static () =>
            E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)Relic + 2, P.UpdateRelic.UpdateKind.Rebirth)),
        PressIn(Kind.UpgradeCostume, Popup.SelectUpgradeWindow, "Enhance", static () =>
        {
            Focus.FocusItemUpgradeType = UI.ItemUpgradeType.Costume;
            Focus.FocusCostume = 2;
        }),
        PostEvent(Kind.ChangeLobbyBg, "buy a background", static () => E.BuyCostumeBg.GetFromPool(Land)),
        PostEvent(Kind.ChangeLobbyBg, "choose a background", static () => E.ChangeLobbyBg.GetFromPool(true, Land)) with { IsOnce = true },
        PostEvent(Kind.ChangeMainUnit, "choose the main character", static () => E.ChangeMainUnit.GetFromPool(UnitOf(3)))
            with { IsOnce = true, NeedsResponse = true },
        PostEvent(Kind.UseMsg_v2, "open a letter", static () => E.RequestUseMsg.GetFromPool(0)),
        PostEvent(Kind.UseMsg_v2, "open all letters", static () => E.RequestUseMsg.GetFromPool()),
        PostEvent(Kind.SpecialPacket_v2, "claim the daily rubies", E.RequestDailyRuby.GetFromPool),
        Confirm(Kind.ExpansionStorage, Dialog.UpgradeSecretGoldBox),
        PressIn(Kind.ExpansionStorage, Popup.InventoryUpgradeWindow, "Buy"),
        PostEvent(Kind.DropMagicStone_v2, "beat a mimic", static () =>
            E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByMimic)),
        PressIn(Kind.MakeSealedStone, Popup.MakeAlchemyWindow, "Make", static () =>
            Focus.FocusMakeType = UI.AlchemyMakeType.NormalSealedStone),
        PressIn(Kind.MakeSkillStone, Popup.MakeAlchemyWindow, "Make", static () =>
        {
            // The row before uses the same window and button for a sealed stone. The make type
            // decides which of the two requests is sent.
            Focus.FocusMakeType = UI.AlchemyMakeType.NormalSkillStone;
            Focus.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 1, false);
        }),
        PostEvent(Kind.MakeSealedStone, "make a fine sealed stone", static () =>
            E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.HighQualitySealedStone, 0)),
        Confirm(Kind.MakeSealedStone, Dialog.SelectEventItem, static () =>
        {
            // This dialog serves two kinds of request, and the inventory type selects the one for
            // sealed stones. The level 5 appears both in the focus and in the id, so change them
            // together.
            Focus.FocusInventory = Bag.SealedStone;
            Focus.FocusItemLevel = 5;
            Focus.FocusEquipId = Api.Id.ToId(C.Storage.SealedStoneType[0], 5, false);
        }),
        Confirm(Kind.MakeSkillStone, Dialog.SelectEventItem, static () =>
        {
            // Same dialog as above, now for skill stones. Here the level is 7 in both places.
            Focus.FocusInventory = Bag.SkillStone;
            Focus.FocusItemLevel = 7;
            Focus.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 7, false);
        }),
        PostEvent(Kind.OpenGacha, "draw one prize", static () => E.OpenGacha.GetFromPool(T.Server.GachaType.SeasonCostume, 1)),
        PostEvent(Kind.OpenGacha, "draw ten prizes", static () => E.OpenGacha.GetFromPool(T.Server.GachaType.SpecialGuardian, 10)),
        PostEvent(Kind.UpgradeGoldStorage, "upgrade the gold storage", E.UpgradeGoldStorage.GetFromPool),

        PostEvent(Kind.UpdateEquipSkill, "lock an equipped skill stone", static () =>
            E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Lock)),
        PostEvent(Kind.UpdateEquipSkill, "upgrade a skill stone", static () =>
            E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Upgrade)),
        PostEvent(Kind.UpdateSkillStone, "remove a skill stone", static () =>
            E.RequestChangeSkillStone.GetFromPool(
                0, UserData.SkillStorageValue.GetEquipSkillStone(0), E.RequestChangeSkillStone.Type.UnEquip)),
        PostEvent(Kind.UpdateSkillStone, "equip a skill stone", static () =>
            E.RequestChangeSkillStone.GetFromPool(0, UserData.SkillStorageValue.GetInventory(0), E.RequestChangeSkillStone.Type.Equip)),
        PostEvent(Kind.UpdateSkillStone, "lock a skill stone", static () =>
            E.RequestStoneLock.GetFromPool(Bag.SkillStone, 2, UserData.SkillStorageValue.GetInventory(2), true)),
        Confirm(Kind.UpdateSkillStone, Dialog.SkillEquipSell, static () => Focus.FocusEquipId = UserData.SkillStorageValue.GetInventory(1)),
        PostEvent(Kind.ChangePartyMember, "change a party member", static () => E.RequestPartyMember.GetFromPool((GuardianType)9, 0, true)),

        PostEvent(Kind.UpdateMagicStone, "equip a magic stone", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.MagicStone, (GuardianType)4, StorageRecord.GetInventory(0), E.RequestChangeEquipment.Type.Equip)),
        PostEvent(Kind.UpdateMagicStone, "remove a magic stone", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.MagicStone, (GuardianType)5, UserData.GuardiansValue.GetMagicStoneId(5), E.RequestChangeEquipment.Type.UnEquip)),
        PostEvent(Kind.UpdateMagicStone, "lock a magic stone", static () =>
            E.RequestStoneLock.GetFromPool(Bag.MagicStone, 2, StorageRecord.GetInventory(2), true)),
        Confirm(Kind.UpdateMagicStone, Dialog.EquipSell, static () => Focus.FocusEquipId = StoneToSell),
        Confirm(Kind.UpdateMagicStone, Dialog.SellAllMagicStone),
        PostEvent(Kind.UpdateSealedStone, "remove a sealed stone", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.SealedStone, (GuardianType)4, UserData.GuardiansValue.GetSealedStoneId((GuardianType)4),
                E.RequestChangeEquipment.Type.UnEquip)),
        PostEvent(Kind.UpdateSealedStone, "equip a sealed stone", static () =>
            E.RequestChangeEquipment.GetFromPool(
                Bag.SealedStone, (GuardianType)4, StorageRecord.GetSealedInventory(0), E.RequestChangeEquipment.Type.Equip)),
        PostEvent(Kind.UpdateSealedStone, "lock a sealed stone", static () =>
            E.RequestStoneLock.GetFromPool(Bag.SealedStone, 2, StorageRecord.GetSealedInventory(2), true)),
        Confirm(Kind.UpdateSealedStone, Dialog.SealedEquipSell, static () => Focus.FocusEquipId = StorageRecord.GetSealedInventory(1)),
        .. new[] { Stone.MagicStone, Stone.EquipUnlock, Stone.EquipLock }
            .Select(static upgrade => UpgradeGuardian(Kind.UpdateEquip, upgrade)),
        PressIn(Kind.UpdateEquip, Popup.RelicAnimWindow, "Engrave", static () => Focus.FocusAnimationType = UI.AnimationType.Engrave),
        PressIn(Kind.UpdateEquip, Popup.RelicAnimWindow, "Engrave +1", static () => Focus.FocusAnimationType = UI.AnimationType.Engrave),
        PressIn(Kind.UpdateEquipSealed, Popup.RelicAnimWindow, "Enhance", static () =>
            Focus.FocusAnimationType = UI.AnimationType.SealedUpgrade),
        .. new[] { Stone.SealedLock, Stone.SealedUnlock }.Select(static upgrade => UpgradeGuardian(Kind.UpdateEquipSealed, upgrade)),
        PressIn(Kind.UpgradeGuardianRebirth, Popup.TranscendenceWindow, "Transcend", static () =>
            Focus.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans),
        PressIn(Kind.UpgradeGuardianRebirth, Popup.TranscendenceWindow, "Promote", static () =>
            Focus.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianPromo),
        PressIn(Kind.UpgradeGuardianRebirth, Popup.RebirthPotionWindow, "Use", static () =>
            Focus.FocusConvertType = E.ConvertType.Yggdrasil),
        Confirm(Kind.AwakenGuardianActivation, Dialog.UseAwakenGage),
        UpgradeGuardian(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianSummon, LockedGuardian),
        UpgradeGuardian(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianAwakenBySummonGage, LockedGuardian),
        UpgradeGuardian(Kind.UpgradeGuardianRebirth, Stone.SpecialGuardianAwakenByAnotherMomentum, SilverGuardian),
        ChangeServant(E.GetOrUpgradeServant.EventType.Get, 0), ChangeServant(E.GetOrUpgradeServant.EventType.Upgrade, 0),
        ChangeServant(E.GetOrUpgradeServant.EventType.Awaken, NormalServant),
        ChangeServant(E.GetOrUpgradeServant.EventType.Transcendence, GoldServant),
        .. new[]
        {
            E.ConvertType.Yggdrasil, E.ConvertType.Cristal, E.ConvertType.StarPiece,
            E.ConvertType.CostumePiece, E.ConvertType.Yimir, E.ConvertType.SummonPotion,
        }.Select(static type => PostEvent(Kind.SpecialPacket_v2, $"{type}", () => E.ConvertAwakeGage.GetFromPool(type, 1))),

        Confirm(Kind.BuyRaidStoreItem, Dialog.BuyRaidStoreItem, static () =>
        {
            // The offer and the raid type belong together: this offer comes from the season raid's
            // list, the next row's from the servant raid's.
            Focus.FocusSubStoreItemInfo = C.Raid.CurrentStoreList[1];
            Focus.FocusRaidType = Raid.SeasonRaid;
        }),
        Confirm(Kind.BuyRaidStoreItem, Dialog.BuyRaidStoreItem, static () =>
        {
            Focus.FocusSubStoreItemInfo = C.Raid.ServantStoreList[^1];
            Focus.FocusRaidType = Raid.ServantRaid;
        }),
        Confirm(Kind.BuyMiniGameItem, Dialog.BuyMiniGameStoreItem, static () => Focus.FocusSubStoreItemInfo = C.MiniGame.StoreList[^1]),
        Confirm(Kind.BuyReprintItem, Dialog.BuyReprintStoreItem, static () =>
        {
            // Finds the offer by its content, so a new order of the list does no harm. First
            // throws if no such offer exists.
            Focus.FocusSubStoreItemInfo = C.ReprintDungeon.ItemStoreList.First(static offer => offer.MsgType == T.Server.Msg.전설_장비_상자);
            Focus.FocusReprintStoreType = T.Server.ReprintStore.Item;
        }),
        Confirm(Kind.BuySpeicalCostume, Dialog.BuySpCostume, static () => Focus.FocusSubStoreItemInfo = C.Store.SpecialCostumeList[0]),
        Confirm(Kind.Advanture, Dialog.ExplorationStart, static () =>
        {
            // The next two rows cancel this exploration and start it again without setting a
            // focus, so they rely on the kind and party chosen here. The row that completes it
            // changes the time of the same kind, 1.
            Focus.FocusAdventureKind = (T.Server.AdventureKind)1;
            // Writes 1 to 5 into the game's existing array instead of replacing it. The array must
            // have at least five places, or CopyTo throws.
            Enumerable.Range(1, 5).ToArray().CopyTo(Focus.ExplorationArray, 0);
        }),
        Confirm(Kind.Advanture, Dialog.CancelExploration),
        Confirm(Kind.Advanture, Dialog.ExplorationStart),
        Confirm(Kind.Advanture, Dialog.ExplorationComplete, static () =>
            OnBothSides(static profile => profile.SetAdventureCompleteTime(1, s_startTime.AddHours(-1)))),
        Confirm(Kind.SpecialEvent, Dialog.AskSpecialReward, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.코스튬_쿠폰),
        Confirm(Kind.SpecialEvent, Dialog.AskSpecialReward, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.골드_10만),
        Confirm(Kind.ResetCoolDownSkill, Dialog.ResetCoolTimeMasterSkill, static () =>
        {
            // Using the skill starts the cooldown that the dialog then resets. The request below
            // reads the skill from the focus, so that both concern the same one.
            Focus.FocusSkillKind = T.Master.SkillKind.CriticalBuff;
            Post(E.ActiveSkillRequest.GetFromPool(Focus.FocusSkillKind, true));
        }) with { NeedsResponse = true },

        PostEvent(Kind.AchievementComplete, "claim a mission", static () =>
        {
            // Raises the count only in the game's data, without an event. MissionCount is a client
            // field, so the comparison with the server does not report it.
            UserData.AchievementsValue.SetMissionCount(T.Achievement.MissionType.탭_공격_횟수, 1000);
            return E.RewardMissionRequest.GetFromPool(T.Achievement.MissionType.탭_공격_횟수);
        }),
        PostEvent(Kind.AchievementComplete, "claim an achievement", static () =>
            E.RewardAchievementRequest.GetFromPool(T.Achievement.AchievementType.마스터_환생_횟수)),
        PostEvent(Kind.AchievementComplete, "claim a stage goal", static () => E.RewardTranscendenceRequest.GetFromPool(1)),
        PostEvent(Kind.AchievementComplete, "claim an event goal", static () =>
        {
            // Must come before the claim: the goal counts as reached only after this progress of
            // 20.
            Api.Query.Achievement.UpdateProgress(Task, 20);
            return E.RewardEventAchievementRequest.GetFromPool(Task);
        }),
        PostEvent(Kind.ReadMainStory, "read a chapter of the main story", static () =>
            E.RewardStoryRequest.GetFromPool(T.Story.Type.Main, 2)),
        PostEvent(Kind.ReadMainStory, "read a short story", static () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Sub, 2)),
        PostEvent(Kind.ChallengeUpdate, "reach the goal of a challenge", static () =>
            E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default)),
        PostEvent(Kind.GuideUpdate, "read a guide", static () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Read, 3)),
        PostEvent(Kind.GuideUpdate, "claim the reward of a guide", static () =>
            E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Reward, 3)),

        PressIn(Kind.UpgradeBlessing, Popup.RelicUpgradeWindow, "Level up", static () =>
        {
            // Switches the window used for relics to blessings; the button has the same name in
            // both.
            Focus.FocusUpgradeType = UI.UpgradeType.Blessing;
            Focus.FocusBlessing = T.Master.BlessingKind.TapPercentUp;
        }),
        Confirm(Kind.UpgradeMagicStick, Dialog.MagicStickLevelUp),
        Confirm(Kind.UpgradeMagicStick, Dialog.MagicStickStepUp, static () => Focus.RewardRune = 9),
        PostEvent(Kind.UpgradeMagicStick, "change the wand", static () =>
            E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.Change, 2)),
        PostEvent(Kind.ActiveBuff, "buy a buff", static () => E.ActiveBuff.GetFromPool(T.Master.BuffKind.GoldDropUp, 1)),

        .. new[]
        {
            StoreItemType.골드_충전, StoreItemType.고급_장비_상자, StoreItemType.전설_장비_상자, StoreItemType.각성_랜덤_뽑기권, StoreItemType.각성_물약_10_퍼센트,
            StoreItemType.일반_봉인석_상자, StoreItemType.고급_봉인석_상자, StoreItemType.소환_물약_10_퍼센트, StoreItemType.이그드라실열매_50, StoreItemType.룬,
            StoreItemType.일반_스킬석_상자, StoreItemType.고급_스킬석_상자, StoreItemType.고급_아이템_상자, StoreItemType.강화_재료_상자,
        }.Select(UseItem),
        UseItem(StoreItemType.누르기) with { NeedsResponse = true },
        Confirm(Kind.Purchase_v2, Dialog.BuyStoreItem, static () =>
        {
            // The other item must end first, because only one can be active.
            Api.Disk.SetInt(C.Master.PushName, 1);
            Post(E.SetCashSkill.GetFromPool());
            // Waits until the game itself allows the item. RunUntil gives up after 100 steps and
            // fails the test, so a blocked item is not mistaken for a failed purchase.
            RunUntil(static () => Api.Query.Master.CanUseAutoHunt == T.Result.Master.Success);
            Focus.FocusStoreItemType = StoreItemType.자동_사냥;
        }) with { NeedsResponse = true },
        Confirm(Kind.Purchase_v2, Dialog.BuyStoreItem, static () =>
        {
            // Uses a skill first, so that there is a cooldown for the item to reset.
            Post(E.ActiveSkillRequest.GetFromPool(T.Master.SkillKind.StrikeAttack, true));
            // Waits for the skill's effect to end. The pattern does not match null either, so a
            // missing skill fails here instead of passing as inactive.
            RunUntil(static () => Api.Query.Master.GetMasterSkill(T.Master.SkillKind.StrikeAttack) is { IsActive: false });
            Focus.FocusStoreItemType = StoreItemType.쿨타임_초기화;
        }) with { NeedsResponse = true },
        UseItem(StoreItemType.닉네임_변경권),
        PostEvent(Kind.Purchase_v2, "buy rubies", static () => E.PaymentItem.GetFromPool(StoreItemType.루비_500)),
        PostEvent(Kind.RewardAds_v2, "watch an advert", static () =>
        {
            // The result event says only that the advert was watched. The static type tells which
            // reward is meant, so it must be set first; the row for the fairy differs only in this
            // value.
            G.ViewAdsType = T.Dq.AdsType.FreeAds;
            return E.ResultOrvoAds.GetFromPool(true);
        }),
        PostEvent(Kind.RewardAds_v2, "watch an advert of the fairy", static () =>
        {
            G.ViewAdsType = T.Dq.AdsType.TinkerBell;
            return E.ResultOrvoAds.GetFromPool(true);
        }),
        new(Kind.CanPurchase, "buy a package", static () =>
            S.PurchaseManager.BuyPackage(StoreItemType.EventPackage1)) { NeedsResponse = true },

        PostEvent(Kind.SelectCountry, "select a country", static () => E.SelectCountry.GetFromPool(T.Option.Country.DEU)),
        PressIn(Kind.ChangeNickName, Popup.NickNameWindow, "OK", static () => { }),
        PressIn(Kind.SetComment, Popup.MyInfoWindow, "Send"),
        new(Kind.UseCoupon, "redeem a coupon", static () =>
        {
            // Needs two presses, since the text field is reached through the "Coupon" button.
            // PressIn handles only one button, so this row does its steps itself.
            Open(Popup.OptionWindow);
            Press("Coupon");
            // Unlike PressIn, this throws if no field is active, because without a code there is
            // nothing to redeem.
            Scenes.GetAll<TextField>().First(static field => field.Active).Value = Coupon;
            Press("Redeem");
        }),
        PressIn(Kind.GameBackUp, Popup.OptionWindow, "Save now"),

        Confirm(Kind.SpecialEvent, Dialog.AskSpecialReward, static () =>
        {
            // Both must change: the account holds the player's event, and a server restarted after
            // a fault is created again from s_settings. This comes before OnBothSides, which hands
            // the account to the server again.
            ServerAccount.Event = s_settings.Event = LocalServer.GameEvents.Bingo;
            OnBothSides(static profile =>
            {
                // Sets the board and the coins in the game and on the server alike, so that both
                // judge the move by the same numbers. The row that resets the board follows and
                // sets only its event type.
                Dq.Ask.GameEvent.SetEventCount(profile, Counter.빙고판_번호, 4);
                Dq.Ask.GameEvent.SetEventCount(profile, Counter.이벤트_코인, 500);
            });
            Focus.FocusEventType = Dq.Ask.Server.EventType.빙고_빈칸_체우기;
        }),
        Confirm(Kind.SpecialEvent, Dialog.ResetBingoBoard, static () => Focus.FocusEventType = Dq.Ask.Server.EventType.빙고판_리셋),
        PostEvent(Kind.ResultMiniGame, "end a mini-game", static () =>
        {
            // The window of the mini-game sets this when it opens.
            Api.Disk.SetBool(T.Server.MiniGameInfo.Of(T.Server.MiniGame.Catch)!.UnfinishedKey, true);
            // The mini-game must be the one whose key was set above, as the flag is stored
            // separately for each game.
            return E.EndMiniGame.GetFromPool(T.Server.MiniGame.Catch, 90, 1);
        }),
        PostEvent(Kind.RewardReprintLevel, "claim a reward of a past season", static () => E.RewardReprintMission.GetFromPool(Season, 1)),
        PostEvent(Kind.RewardReprintLevel, "claim a costume of a past season", static () => E.RewardReprintMission.GetFromPool(Season, 0)),
        PostEvent(Kind.RaidInfo, "open the raid window", E.RaidInfoRequest.GetFromPool),
        ClaimReward(T.Map.RaidRewardType.Season, Raid.SeasonRaid), ClaimReward(T.Map.RaidRewardType.Season, Raid.ServantRaid),
        Confirm(Kind.StartRaid_v2, Dialog.RaidAccept, static () => Focus.FocusRaidType = Raid.SeasonRaid),
        PostEvent(Kind.ResultRaid, "end a raid", static () =>
            E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.EndRaid)) with { IsOnce = true },
        ClaimReward(T.Map.RaidRewardType.Daily, Raid.SeasonRaid),
        new(Kind.GetRanking, "open a ranking board", static () =>
        {
            // Closes a ranking window that may still be open, so that it opens anew and asks for
            // its board again.
            Api.Popup.CloseAll();
            Open(Popup.RankingWindow);
        }),
        new(Kind.RankingDetail, "open a profile", static () =>
        {
            // Normally continues in the window of the row before, and opens it only if something
            // else is on top.
            if (Focus.TopWindow != Popup.RankingWindow) Open(Popup.RankingWindow);
            // The list items come from the server's response, so the search below has to wait for
            // it.
            WaitForServer();
            // There is no board if its response was lost.
            if (Scenes.GetAll<RankingListItem>().FirstOrDefault(static row => row.Active) is { } row)
                Headless.Tap(row.Object.GetAll<Button>()[0].Middle);
        }),
        Confirm(Kind.StartReprint, Dialog.ReprintAccept, static () => (G.ReprintDungeon.Season, G.ReprintDungeon.Level) = (Season, 1)),
        PostEvent(Kind.ResultReprint, "end a past season", static () =>
            E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.ClearReprint)) with { IsOnce = true },
        Confirm(Kind.StageChange_v2, Dialog.SelectedRebirth, static () => Focus.FocusRebirthType = T.Dq.RebirthType.Normal),
        new(Kind.AccountLink, "link an account", static () =>
            Api.LogInManager.Instance.Link(Api.Game.LogInType.FaceBook, static () => { })),
    ];
}
