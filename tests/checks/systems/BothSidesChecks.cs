/*
 * Plays through a long list of wishes with the game connected to a local server, and compares the
 * two saves after each wish. Begin gives both sides the same account, a wish then either returns
 * an event to post or acts by itself, Settle waits for the server's answers, and Differences lists
 * what does not match. The wishes run in order on one account, so each starts from the state that
 * the earlier ones left. Mismatches are collected and asserted at the end, so that one run reports
 * on the whole list.
 */
using System.Text;
using Gallery;
using LocalServer;
using T.Guardian;
using T.Storage;
using Xunit;
using Agreed = ForemostUI.PopupUIConfirmCancel;
using Inventory = Gd.Storage.InventoryType;

namespace Checks;

/// Whatever a player wishes, the game and the server have the same save afterwards.
public class BothSidesChecks : Play
{
    readonly Host _host;
    /// <summary>
    /// Holds "packet result" for each finished packet, written by the listener in the constructor.
    /// The test clears it before every wish, counts the successes in it and prints it next to a
    /// mismatch. A missing response adds only a space, which does not count as a success.
    /// </summary>
    readonly List<string> _answers = [];

    public BothSidesChecks()
    {
        // The host must exist first, because its address goes into the shared server URL on the
        // next line.
        _host = new(Folder, new());
        C.DQServer.Url = _host.Address;
        Server.RemoveAllPacket();
        var hub = Headless.Make(new UserData());
        new T.GameObjectEvents(hub, 0).Registe((E.EndSendPacket e) => _answers.Add($"{e.Res?.Packet} {e.Res?.Result}")).EndRegiste();
        Headless.Make(new GameManager());
        Headless.Make(new S.PurchaseManager());
        Headless.Make(new S.OrvoAdsManager());
        Headless.Run(3);
    }

    /// The game and the server know the same player.
    void Begin(Account player)
    {
        // Fills the records that the game already holds instead of replacing them. The same
        // player.Records are the source for the game here, and the same player is handed to the
        // server below, so both start equal.
        foreach (var record in player.Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        (G.UserId, G.Token) = (player.Id, player.Profile.AccessToken!);
        // The server must know the player, and the id and token must be set, before ReadyToPlay
        // starts play. Otherwise a request caused by that event would come from a player unknown
        // to the server.
        _host.Server.Know(player);
        Post(E.ReadyToPlay.GetFromPool());
    }

    public override void Dispose()
    {
        // The URL is shared state that outlives this test, so it is cleared before the host goes
        // away. Later tests then do not point to a closed host.
        C.DQServer.Url = "";
        _host.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Runs frames until no kind of packet is waiting for an answer. Each round advances the game
    /// by .1 seconds but sleeps for a real millisecond, which gives the server time to respond.
    /// </summary>
    static void Settle()
    {
        // The first three rounds run even if nothing is waiting, because a posted event may send
        // its packet only in a later frame. The limit of 3000 rounds ends the loop if an answer
        // never comes, so the test goes on to its comparison instead of hanging.
        for (var i = 0; i < 3000 && (i < 3 || Enumerable.Range(0, (int)P.Packet.End).Any(kind => Server.IsWaiting((P.Packet)kind))); i++)
        {
            Headless.Run(1, .1);
            Thread.Sleep(1);
        }
        // Until all have heard of it.
        Headless.Run(3, .1);
    }

    /// What a window asks for itself, once the player has agreed.
    static E.Event? Do(params ReadOnlySpan<Action> steps)
    {
        // The steps run in the given order, so a wish can first set what the window has in focus
        // and then call the action that reads it. The null result tells the test that there is no
        // event left to post.
        foreach (var step in steps) step();
        return null;
    }

    /// What acts at once, comes out of a box, or is refused.
    static readonly StoreItemType[] s_goods =
    [
        StoreItemType.누르기, StoreItemType.골드_충전, StoreItemType.고급_장비_상자, StoreItemType.전설_장비_상자, StoreItemType.각성_랜덤_뽑기권, StoreItemType.각성_물약_10_퍼센트,
        StoreItemType.일반_봉인석_상자, StoreItemType.고급_봉인석_상자, StoreItemType.소환_물약_10_퍼센트, StoreItemType.이그드라실열매_50, StoreItemType.룬, StoreItemType.일반_스킬석_상자,
        StoreItemType.고급_스킬석_상자, StoreItemType.고급_아이템_상자, StoreItemType.강화_재료_상자, StoreItemType.루비_100,
    ];

    /// <summary>
    /// Each entry is a function, so ids such as the first inventory item are read when its turn
    /// comes, not when the list is built. The order matters where one wish prepares another:
    /// "explore" sends out the guardians that "come home" calls back. The entries made with
    /// Enum.GetValues pick up new enum values by themselves. The names serve only to identify a
    /// wish in the report.
    /// </summary>
    static readonly (string Name, Func<E.Event?> Wish)[] s_wishes =
    [
        ("summon relic", () => E.SummonRelicRequest.GetFromPool(true)),
        ("retire relics", () => E.SummonRelicRequest.GetFromPool(false)),
        ("relic level", () => E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)3, P.UpdateRelic.UpdateKind.Lock)),
        ("costume", () => E.UpgradeCostume.GetFromPool((GuardianType)3, 2, 0)),
        ("bg", () => E.BuyCostumeBg.GetFromPool(Api.Id.AlbumGuardianBgResourceId((GuardianType)3, 0, true))),
        ("mail", () => E.RequestUseMsg.GetFromPool(0)),
        ("all mail", () => E.RequestUseMsg.GetFromPool()),
        ("fruit", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.Yggdrasil, 1)),
        ("crystal", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.Cristal, 1)),
        ("star", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.StarPiece, 1)),
        ("costume piece", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.CostumePiece, 1)),
        ("yimir", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.Yimir, 1)),
        ("summon potion", () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.SummonPotion, 1)),
        ("box", () => E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox)),
        ("slots", () => E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.InventorySlot)),
        ("mimic", () => E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByMimic)),
        ("sealed", () => E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.NormalSealedStone, 0)),
        ("high sealed", () => E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.HighQualitySealedStone, 0)),
        ("gacha", () => E.OpenGacha.GetFromPool(T.Server.GachaType.SeasonCostume, 1)),
        ("gacha 10", () => E.OpenGacha.GetFromPool(T.Server.GachaType.SpecialGuardian, 10)),
        ("gold store", E.UpgradeGoldStorage.GetFromPool),
        ("skill stone", () =>
        {
            // The event has no argument for the skill, so the id of the chosen stone is put into
            // the shared window state before the event is made.
            UI.G.FocusEquipId = Api.Id.ToId(T.SkillStorage.SkillType.난격, 1, false);
            return E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.NormalSkillStone, 0);
        }),
        ("skill lock", () => E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Lock)),
        ("skill up", () => E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Upgrade)),
        ("skill off", () => E.RequestChangeSkillStone.GetFromPool(0, UserData.SkillStorageValue.GetEquipSkillStone(0), E.RequestChangeSkillStone.Type.UnEquip)),
        ("skill on", () => E.RequestChangeSkillStone.GetFromPool(0, UserData.SkillStorageValue.GetInventory(0), E.RequestChangeSkillStone.Type.Equip)),
        ("party", () => E.RequestPartyMember.GetFromPool((GuardianType)9, 0, true)),
        ("mission", () => E.RewardMissionRequest.GetFromPool(T.Achievement.MissionType.탭_공격_횟수)),
        ("stone on", () => E.RequestChangeEquipment.GetFromPool(Inventory.MagicStone, (GuardianType)4, Purse.GetInventory(0), E.RequestChangeEquipment.Type.Equip)),
        ("stone off", () => E.RequestChangeEquipment.GetFromPool(Inventory.MagicStone, (GuardianType)5, UserData.GuardiansValue.GetMagicStoneId(5), E.RequestChangeEquipment.Type.UnEquip)),
        ("sealed off", () => E.RequestChangeEquipment.GetFromPool(Inventory.SealedStone, (GuardianType)4, UserData.GuardiansValue.GetSealedStoneId((GuardianType)4), E.RequestChangeEquipment.Type.UnEquip)),
        ("sealed on", () => E.RequestChangeEquipment.GetFromPool(Inventory.SealedStone, (GuardianType)4, Purse.GetSealedInventory(0), E.RequestChangeEquipment.Type.Equip)),
        .. Enum.GetValues<E.RequestGuardianUpgrade.RequestKind>().Select(kind => ($"guardian {kind}", (Func<E.Event?>)(() => E.RequestGuardianUpgrade.GetFromPool(kind, (GuardianType)6, 1)))),
        .. Enum.GetValues<E.GetOrUpgradeServant.EventType>().Select(kind => ($"servant {kind}", (Func<E.Event?>)(() => E.GetOrUpgradeServant.GetFromPool(kind, 4)))),
        ("sell a stone", () => Do(() => Agreed.SellMagicStone(Enumerable.Range(0, 50).Select(Purse.GetInventory).FirstOrDefault(id => Dq.Ask.Equip.IsValidEquipId(id) && !Api.Id.EquipIdToIsLock(id))))),
        ("sell all stones", () => Do(Agreed.SellAllStones)),
        ("sell a sealed stone", () => Do(() => Agreed.SellSealedStone(Purse.GetSealedInventory(1)))),
        ("sell a skill stone", () => Do(() => Agreed.SellSkillStone(UserData.SkillStorageValue.GetInventory(1)))),
        ("shop of the raid", () => Do(() => (UI.G.FocusSubStoreItemInfo, UI.G.FocusRaidType) = (C.Raid.CurrentStoreList[1], T.Server.RaidType.SeasonRaid), Agreed.BuyRaidStoreItem)),
        ("shop of the servants", () => Do(() => (UI.G.FocusSubStoreItemInfo, UI.G.FocusRaidType) = (C.Raid.ServantStoreList[^1], T.Server.RaidType.ServantRaid), Agreed.BuyRaidStoreItem)),
        ("shop of the games", () => Do(() => Agreed.BuyMiniGameStoreItem(C.MiniGame.StoreList[^1], 1))),
        ("special costume", () => Do(() => UI.G.FocusSubStoreItemInfo = C.Store.SpecialCostumeList[0], Agreed.BuySpeicalCostume)),
        ("explore", () => Do(() => UI.G.FocusAdventureKind = (T.Server.AdventureKind)1, () => Enumerable.Range(1, 5).ToArray().CopyTo(UI.G.ExplorationArray, 0), () => Agreed.Explore(P.AdvantureKind.Act))),
        ("come home", () => Do(() => Agreed.Explore(P.AdvantureKind.Cancel))),
        ("cool down", () => Do(Agreed.ResetCoolTime)),
        ("story", () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Main, 2)),
        ("comic", () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Sub, 2)),
        ("blessing", () => E.UpgradeBlessingRequest.GetFromPool(T.Master.BlessingKind.TapPercentUp)),
        ("wand", () => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.LevelUp, 0)),
        ("wand step", () => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.StepUp, 9)),
        ("wand change", () => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.Change, 2)),
        ("buff", () => E.ActiveBuff.GetFromPool(T.Master.BuffKind.GoldDropUp, 1)),
        .. s_goods.Select(item => ($"use {item}", (Func<E.Event?>)(() => E.UseFreeItem.GetFromPool(item)))),
        ("film", () => { G.ViewAdsType = T.Dq.AdsType.FreeAds; return E.ResultOrvoAds.GetFromPool(true); }),
        ("fairy", () => { G.ViewAdsType = T.Dq.AdsType.TinkerBell; return E.ResultOrvoAds.GetFromPool(true); }),
        ("country", () => E.SelectCountry.GetFromPool(T.Option.Country.DEU)),
        ("guide", () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Read, 3)),
        ("guide present", () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Reward, 3)),
        ("game", () => E.EndMiniGame.GetFromPool(T.Server.MiniGame.Catch, 90, 1)),
        ("past season", () => E.RewardReprintMission.GetFromPool(5, 1)),
        ("past season costume", () => E.RewardReprintMission.GetFromPool(5, 0)),
    ];

    /// These belong to the game: the server learns of them with the next backup.
    static readonly string[] s_own = ["Gold", "SkillsUsedTime", "DailyMissionReset"];

    /// What the server has and the game does not.
    string Differences()
    {
        // Collects text of the form " name: server value, not game value". An empty result means
        // that no compared field differs.
        var text = new StringBuilder();
        foreach (var record in _host.Server.Find(G.UserId)!.Records)
        {
            // Achievement records are left out of the comparison, so their counts cannot cause a
            // mismatch here.
            if (record is T.Ud.Achievements) continue;
            var live = (Records.Record)T.DqData.Get(record.GetKind())!;
            // The changes are taken in both directions: from the first come the name and the
            // server's value, from the second the game's value for the same name. Comparing them
            // as JSON text treats two missing values as equal. Names in s_own are skipped in
            // whichever record they occur.
            foreach (var (name, value) in record.GetChangeDatas(live))
                if (!s_own.Contains(name) && live.GetChangeDatas(record)[name]?.ToJsonString() is var ours && ours != value?.ToJsonString()) text.Append($" {name}: {value?.ToJsonString()}, not {ours}");
        }
        return text.ToString();
    }

    /// <summary>
    /// The second number is the least count of successful answers. It is needed because a server
    /// that refused everything would leave both saves unchanged, and the comparison alone would
    /// pass. The fuller accounts can afford more, so their minimum is higher.
    /// </summary>
    [Theory]
    [InlineData(0, 10), InlineData(1, 30), InlineData(2, 60)]
    public void After_every_wish_both_have_the_same_save(int player, int least)
    {
        Begin(player switch { 0 => Accounts.FirstDay(), 1 => Accounts.Weeks(), _ => Accounts.Everything() });
        var wrong = new StringBuilder();
        var granted = 0;
        foreach (var (name, wish) in s_wishes)
        {
            // Drops the answers to the previous wish, and before the first wish those caused by
            // the start of play, so that the report and the count belong to this wish.
            _answers.Clear();
            // A null means that the wish has already acted through a window's method.
            if (wish() is { } e) Post(e);
            Settle();
            // The space before the word makes the match cover the whole result, not just the end
            // of a longer name.
            granted += _answers.Count(static answer => answer.EndsWith(" Success"));
            // The whole save is compared each time, so a mismatch that is not evened out is
            // reported again for the following wishes. The first name in the report is the one
            // that caused it.
            if (Differences() is { Length: > 0 } differences) wrong.AppendLine($"{name} ({string.Join(", ", _answers)}):{differences}");
        }
        Assert.True(wrong.Length == 0, wrong.ToString());
        // The upper bound is only there because InRange needs one. The lower bound is the real
        // check.
        Assert.InRange(granted, least, 1000);
        Assert.Empty(Headless.Errors);
    }
}
