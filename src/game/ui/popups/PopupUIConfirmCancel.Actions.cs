/*
 * Holds what the buttons of the confirm dialogs do; Confirmation assigns these methods to the
 * dialogs. Most of them take their subject from the shared focus fields of UI.G, check whether the
 * action is still possible, and then post an event instead of changing the game themselves. The
 * order of closing and opening matters throughout: a dialog is closed before the next window
 * opens, or the close would hit the new one. Methods that return an Action, such as CloseThen,
 * build a handler and do nothing until the button is pressed.
 */
using T.Storage;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;
using Publisher = KZ.App.K.Publisher;
using SkillBox = T.SkillStorage.AddInventoryItemKind;
using Step = Dq.StartStep;
using Window = E.WindowType;

namespace ForemostUI;

// What the confirm buttons do. Confirmation assigns these actions to the dialogs.
partial class PopupUIConfirmCancel
{
    /// <summary>
    /// Includes Step9 itself; the start counts as over from the following step.
    /// </summary>
    internal static bool IsStarting => Dq.Starter.GetStartStep() <= Step.Step9_WaitSceneLoadComplete;

    /// <summary>
    /// Asks whether the balance can change by the negative price, so a price of 50 is checked as
    /// -50. Without a storage nothing can be paid.
    /// </summary>
    static bool CanPay(int rubies) => Storage?.CanChangeRuby(-rubies) ?? false;

    static void Post(E.Event e) => Api.Events.AddEvent(e);

    internal static void Close()
    {
        Api.Popup.Click();
        Api.Popup.Close();
    }

    internal static void CloseAll()
    {
        Api.Popup.Click();
        Api.Popup.CloseAll();
    }

    /// <summary>
    /// Closes first, because act may open another popup, which a later Close would remove.
    /// </summary>
    internal static Action CloseThen(Action act) => () =>
    {
        Close();
        act();
    };

    /// <summary>
    /// Takes a function instead of an event, so that the event is created at the press, with the
    /// focus values of that moment.
    /// </summary>
    internal static Action CloseThen(Func<E.Event> createEvent) => CloseThen(() => Post(createEvent()));

    internal static Action CloseAllThen(Func<E.Event> createEvent) => () =>
    {
        CloseAll();
        Post(createEvent());
    };

    internal static Action SellThenClose(Action sell) => () =>
    {
        sell();
        Api.Popup.Click(ButtonClickType.SellButton);
        Api.Popup.Close();
    };

    internal static Action CloseThenExplore(P.AdvantureKind kind) => CloseThen(() =>
    {
        // Set before Explore runs, so that it applies to this exploration.
        Focus.IsExploreReset = true;
        Explore(kind);
    });

    internal static void CloseGame()
    {
        Api.Popup.Click();
        Loop.Platform.Close();
    }

    /// Ends the game without saving, because nothing has been played yet.
    internal static void QuitWithoutSaving()
    {
        Api.Popup.Click();
        Loop.Platform.Quit();
    }

    /// Opens a page and keeps the notice, because the player cannot continue. Without an address, it leaves the game.
    internal static void OpenPage(string address)
    {
        if (address == "") CloseGame();
        else
        {
            Api.Popup.Click();
            Device.Browser.Open(address);
        }
    }

    /// <summary>
    /// Other editions pass no address, which makes OpenPage close the game.
    /// </summary>
    internal static void ReadAboutMaintenance() =>
        OpenPage(KZ.App.Act.Publisher is Publisher.Venko or Publisher.Sarvo ? Links.Community : "");

    /// <summary>
    /// From Step6 on, the running game can log out by itself and drop its waiting packets. Before
    /// that, it forgets the stored login and quits, so that the next start asks for it again.
    /// </summary>
    internal static void SignInAgain()
    {
        Api.Popup.Click();
        if (Dq.Starter.GetStartStep() >= Step.Step6_LoginGoogle)
        {
            SignOut(E.LogOut.GetFromPool(true));
            Server.RemoveAllPacket();
            return;
        }
        // The other keys may contain purchases and progress that the server has not stored yet.
        foreach (var key in (string[])[C.Disk.LogInUserId, C.Disk.Email, C.Disk.LogInToken, C.Disk.IdToken, C.Disk.SelectLogin])
            Api.Disk.DeleteKey(key);
        // Quit does not save, so without this the deleted keys could still be on the disk at the
        // next start.
        Preferences.Flush();
        Loop.Platform.Quit();
    }

    /// False before the login: the game can then only be restarted.
    internal static bool MayReconnect => Dq.Starter.GetStartStep() >= Step.Step6_LoginGoogle;

    /// <summary>
    /// Venko players with an account are logged out, while everyone else reconnects. Either way the
    /// waiting packets are dropped after the event is posted.
    /// </summary>
    internal static void Reconnect()
    {
        if (!MayReconnect)
        {
            CloseGame();
            return;
        }
        Api.Popup.Click();
        // A guest could not sign in to the same account again.
        SignOut(KZ.App.Act.Publisher == Publisher.Venko && UI.G.LoginType != Api.Game.LogInType.Guest
            ? E.LogOut.GetFromPool(true)
            : E.Reconnect.GetFromPool());
        Server.RemoveAllPacket();
    }

    /// Signs out if the progress could be saved.
    internal static void LogOut()
    {
        // Done before the backup, so that its changes are part of what is saved. Skipped if there
        // is no master yet.
        S.Master.InstanceOrNull?.ApplyCoolTimeResets();
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_CallBack, 0, static saved =>
        {
            // After a failed save the player stays signed in, because logging out now could lose
            // the progress.
            if (saved) SignOut(E.LogOut.GetFromPool(false));
            else Api.Popup.ShowDialog(Confirm.UnknownErr);
        });
    }

    /// Also cancels a raid that is about to start: it would begin during the login, and be lost.
    static void SignOut(E.Event logoutEvent)
    {
        _acceptedRaid = null;
        Post(logoutEvent);
    }

    internal static void ChooseAccount()
    {
        Close();
        Api.Popup.Open(Window.SelectLoginWindow);
    }

    internal static void Download()
    {
        Close();
        Api.Process.SendSignal(AssetBundleManager.SignalKey);
    }

    /// <summary>
    /// Checks again at the press, because the state may have changed while the dialog was open.
    /// Just the Multiple type costs rubies. The dialogs close even if the rebirth is refused.
    /// </summary>
    internal static void Rebirth()
    {
        var type = Focus.FocusRebirthType;
        if (Api.Query.Master.CanRebirth() && (type != T.Dq.RebirthType.Multiple || CanPay(Confirmation.PriceOfRebirth())))
            Post(E.Rebirth.GetFromPool(E.Rebirth.Type.Request, type));
        CloseAll();
    }

    internal static void SummonRelic()
    {
        // Read once, so that the sound and the request agree.
        var can = Api.Query.Relic.CanSummon();
        Api.Popup.Close();
        Api.Popup.Click(can);
        if (can) Post(E.SummonRelicRequest.GetFromPool(true));
    }

    internal static void RetireRelic()
    {
        // Without enough rubies the dialog stays open, and the click sounds disabled.
        if (!CanPay(Confirmation.PriceOfRetiring()))
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        Api.Popup.Click(ButtonClickType.SellButton);
        Post(E.SummonRelicRequest.GetFromPool(false));
        Api.Popup.CloseAll();
    }

    /// <summary>
    /// Merely remembers the raid; nothing is posted here. SignOut clears the field again.
    /// </summary>
    internal static void AcceptRaid() => _acceptedRaid = Focus.FocusRaidType;
    internal static void AcceptReprint() => _acceptedRaid = T.Server.RaidType.ReprintDungeon;

    internal static void RaidQuitBtn() => GiveUp(Confirm.RaidQuit);
    internal static void ReprintQuitBtn() => GiveUp(Confirm.ReprintQuit);
    internal static void WarpQuitBtn() => GiveUp(Confirm.WarpQuit);

    /// Ends the battle, unless it has ended while the question was open.
    static void GiveUp(Confirm question)
    {
        CloseAll();
        // Compares the dialog, not just whether a battle is running: if a raid ended and a warp
        // began meanwhile, the answer to the raid's question does not end the warp.
        if (Api.Query.Stage.Special is var battle && battle.QuitDialog == question) Post(battle.CreateEndRequest(isTimeOver: false));
    }

    /// <summary>
    /// Has four outcomes. If other contents are not allowed now, the dialog closes and nothing
    /// opens. If today's plays are used up, it stays open. Otherwise it closes, and either the
    /// game's window or the one for missing rubies opens.
    /// </summary>
    internal static void PlayMiniGame()
    {
        var can = Api.Query.Stage.CanOtherContents && Dq.Timer.GetState() == T.Timer.State.Default;
        Api.Popup.Click(can);
        var played = Ask.User.GetMiniGameCount(UserData.ServerValue, Focus.MiniGameType);
        // Also protects the price lookup below, where played is the index: after 2 plays the price
        // comes from entry 2, and an index equal to the length would be out of range.
        if (can && played >= C.MiniGame.MiniGameAccept.Length) return;
        Api.Popup.Close();
        if (!can) return;
        Focus.IsMiniGameAccepted = CanPay(C.MiniGame.MiniGameAccept[played] * G.MiniGamePrice);
        var window = Focus.IsMiniGameAccepted ? T.Server.MiniGameInfo.Of(Focus.MiniGameType)!.Window : Window.NotEnoughRubyWindow;
        Api.Popup.Open(window, hideOthers: true);
    }

    /// Players who have bought the weekly goods get the reward without an advert.
    internal static void WatchAdvert()
    {
        Close();
        // Set even for None, which then ends the method without an advert or a reward.
        G.ViewAdsType = Focus.FocusAdsType;
        if (Focus.FocusAdsType == T.Dq.AdsType.None) return;
        // TinkerBell adverts are covered by Goods3, all others by Goods2. Owners get the
        // successful result posted at once, as if the advert had been watched.
        var goods = Focus.FocusAdsType == T.Dq.AdsType.TinkerBell ? WeekGoods.Goods3 : WeekGoods.Goods2;
        var free = Ask.User.IsBuyWeekGoods(UserData.ServerValue, goods);
        Post(free ? E.ResultOrvoAds.GetFromPool(true) : E.ShowOrvoAds.GetFromPool());
    }

    /// <summary>
    /// Posts the selection that fits the inventory in focus, with its item level. For other
    /// inventories it just clicks.
    /// </summary>
    internal static void ChooseStone()
    {
        Api.Popup.Click();
        if (Focus.FocusInventory == Gd.Storage.InventoryType.SealedStone)
            Post(E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.SelectSealedStone, Focus.FocusItemLevel));
        if (Focus.FocusInventory == Gd.Storage.InventoryType.SkillStone)
            Post(E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.SelectSkillStone, Focus.FocusItemLevel));
    }

    internal static void TakeOffSkillStone()
    {
        // Closed first, so that the dialog about the full inventory stays open. The comparison
        // with true also refuses if there is no game data.
        Api.Popup.Close();
        if (Api.Query.SkillStorage.GetGameData()?.CanChangeInventory(T.SkillStorage.ChangeInventoryKind.UnEquipItem) != true)
        {
            Api.Popup.Click(isEnabled: false);
            Api.Popup.ShowDialog(Confirm.NotEnoughSkillStoneInventory);
            return;
        }
        // An invalid id ends here without a sound or a request; the dialog is closed already.
        if (!Ask.Equip.IsValidEquipId(Focus.PartySkillId)) return;
        Post(E.RequestChangeSkillStone.GetFromPool(Focus.FocusPartyIndex, Focus.PartySkillId, E.RequestChangeSkillStone.Type.UnEquip));
        Api.Popup.Click();
    }

    internal static void ChangeSealedStone()
    {
        Api.Id.FromId(Focus.FocusUnitId, out T.Unit.Type type, out var index);
        // The index is a GuardianType for this type of unit alone, so for others the cast below
        // would name a wrong guardian.
        if (type != T.Unit.Type.가디언)
        {
            Api.Popup.Close();
            return;
        }
        Post(E.RequestChangeEquipment.GetFromPool(
            Focus.FocusInventory, (T.Guardian.GuardianType)index, Focus.FocusEquipId, E.RequestChangeEquipment.Type.Equip));
        Close();
    }

    /// Buys an item of the shop with rubies, or uses one that the player owns.
    internal static void BuyRubyItem()
    {
        Api.Popup.Close();
        var item = Focus.FocusStoreItemType;
        // These go through Purchase_v2, which gets the costume season for ResaleCostume and 0 for
        // the rest. The items below are requested by events.
        if (item is StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화 or StoreItemType.룬 or StoreItemType.ResaleCostume)
        {
            Dq.Game.F.Purchase_v2(new(item) { ClientEventSession = item == StoreItemType.ResaleCostume ? Focus.CostumeSeason : 0 });
            return;
        }
        // Stays null for items without a case, and for the 각성_랜덤_뽑기권 ticket if it cannot be used
        // or there is no storage. The ticket then leads to the window for missing rubies; for
        // other items nothing more happens after the close.
        E.Event? request = item switch
        {
            StoreItemType.고급_장비_상자 => E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2),
            StoreItemType.전설_장비_상자 => E.AddInventoryItem.GetFromPool(AddInventoryItemKind.GetMagicStoneByEquipBox_Grade3),
            StoreItemType.일반_봉인석_상자 => E.AddSealedInventoryItem.GetFromPool(AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade1),
            StoreItemType.고급_봉인석_상자 => E.AddSealedInventoryItem.GetFromPool(AddSealedInventoryItemKind.GetMagicStoneBySealedBox_Grade2),
            StoreItemType.일반_스킬석_상자 => E.AddSkillInventoryItem.GetFromPool(SkillBox.GetSkillStoneBySkillBox_Grade1),
            StoreItemType.고급_스킬석_상자 => E.AddSkillInventoryItem.GetFromPool(SkillBox.GetSkillStoneBySkillBox_Grade2),
            StoreItemType.각성_랜덤_뽑기권 when Storage?.GetStoreItem(StoreItemType.각성_랜덤_뽑기권).CanUse == T.Result.Storage.Success =>
                E.RankUpGuardianRequest.GetFromPool(0, true),
            _ => null,
        };
        if (request is not null)
        {
            Post(request);
            Api.Popup.Click();
        }
        else if (item == StoreItemType.각성_랜덤_뽑기권)
        {
            Api.Popup.Click(isEnabled: false);
            Api.Popup.Open(Window.NotEnoughRubyWindow, hideOthers: true);
        }
    }
}
