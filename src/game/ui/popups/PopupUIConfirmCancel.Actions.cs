using T.Storage;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;
using Focus = UI.G;
using Publisher = KZ.App.K.Publisher;
using Step = Dq.StartStep;
using Window = E.WindowType;

namespace ForemostUI;

// What follows when the player agrees. Whatever is not named here only closes the window.
partial class PopupUIConfirmCancel
{
    /// The pages of this game; a partner's edition may have others.
    const string StorePage = "https://wandlight.example/store", CommunityPage = "https://wandlight.example/community";

    void ConfirmButtonClick(Confirm type)
    {
        switch (type)
        {
            case Confirm.UnknownErr or Confirm.InvalidRaidKey or Confirm.NotEnoughGoldStorage or Confirm.DailyRewardOver or Confirm.ReceiveSpecialReward or Confirm.GetOrvoAdsReward
                or Confirm.PleaseSelectSameAccount or Confirm.FailedGoogleLogin or Confirm.CantGetRankingInfo or Confirm.RetryConnecting or Confirm.PleaseInstallTwitter:
                CloseAll();
                break;
            case Confirm.InValidUserIdOrToken or Confirm.InvalidGoogleToken: SignInAgain(); break;
            case Confirm.DisconnectServer or Confirm.TimeSetErr: Reconnect(); break;
            case Confirm.UserBlockState or Confirm.ExitGame or Confirm.DeleteAccount or Confirm.FailedDataDownload: Leave(); break;
            case Confirm.UpdateAPK: OpenPage(StorePage); break;
            case Confirm.ServerInspect when KZ.App.Act.Publisher is Publisher.Venko or Publisher.Sarvo: OpenPage(CommunityPage); break;
            case Confirm.ServerInspect: Leave(); break;
            case Confirm.GoogleLoginInit when Dq.Starter.GetStartStep() <= Step.Step9_WaitSceneLoadComplete: CloseAll(); break;
            case Confirm.AddtionalDataDownload:
                Close();
                Api.Process.SendSignal(AssetBundleManager.SignalKey);
                break;
            case Confirm.AlreadyLinkAccount:
                Close();
                Api.Popup.Open(Window.SelectLoginWindow);
                break;
            case Confirm.SelectedRebirth: Rebirth(); break;
            case Confirm.SummonRelic: SummonRelic(); break;
            case Confirm.RetireRelic: RetireRelic(); break;
            case Confirm.RaidQuit: GiveUpRaid(); break;
            case Confirm.ReprintQuit:
                CloseAll();
                if (Api.Query.Stage.IsReprintStage) Post(E.ReprintAcceptRequest.GetFromPool(E.ReprintAcceptRequest.RequestKind.GiveUpReprint));
                break;
            case Confirm.WarpQuit:
                CloseAll();
                Post(E.WarpEndRequest.GetFromPool(E.WarpEndRequest.RequestKind.GiveUpWarp));
                break;
            case Confirm.UpgradeSecretGoldBox:
                CloseAll();
                Post(E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox));
                break;
            case Confirm.MiniGameAccept: PlayMiniGame(); break;
            case Confirm.ViewOrvoAds: WatchAdvert(); break;
            case Confirm.SelectEventItem: ChooseStone(); break;
            case Confirm.UnEquipSkillStone: TakeOffSkillStone(); break;
            case Confirm.SealedEquipChange: ChangeSealedStone(); break;
            default:
                Close();
                if (Wish(type) is { } wish) Post(wish);
                break;
        }
    }

    /// Close, and ask the system that sees to it.
    static E.Event? Wish(Confirm type) => type switch
    {
        Confirm.RandomAwakenServant => E.GetOrUpgradeServant.GetFromPool(E.GetOrUpgradeServant.EventType.Upgrade, 0),
        Confirm.ServantAwake => E.GetOrUpgradeServant.GetFromPool(E.GetOrUpgradeServant.EventType.Awaken, Focus.FocusUnitId),
        Confirm.UseSummonGageToSummon => E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.SpecialGuardianSummon, Focus.FocusSummonGuardian, 0),
        Confirm.UseSummonGageToAwaken => E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.SpecialGuardianAwakenBySummonGage, Focus.FocusSummonGuardian, 0),
        Confirm.MagicStickLevelUp => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.LevelUp, 0),
        Confirm.MagicStickStepUp => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.StepUp, Focus.RewardRune),
        Confirm.SkillEquipChange => E.RequestChangeSkillStone.GetFromPool(Focus.FocusPartyIndex, Focus.FocusEquipId, E.RequestChangeSkillStone.Type.Equip),
        _ => null,
    };

    static void Post(E.Event e) => Api.Events.AddEvent(e);

    static void Close()
    {
        Api.Popup.Click();
        Api.Popup.Close();
    }

    static void CloseAll()
    {
        Api.Popup.Click();
        Api.Popup.CloseAll();
    }

    static void Leave()
    {
        Api.Popup.Click();
        Loop.Platform.Close();
    }

    /// The window stays: there is nothing to go back to.
    static void OpenPage(string address)
    {
        Api.Popup.Click();
        Device.Browser.Open(address);
    }

    static void SignInAgain()
    {
        Api.Popup.Click();
        if (Dq.Starter.GetStartStep() >= Step.Step6_LoginGoogle)
        {
            Post(E.LogOut.GetFromPool(true));
            return;
        }
        // Nothing else goes: there may be purchases and progress that no server knows yet.
        foreach (var key in (string[])[C.Disk.LogInUserId, C.Disk.Email, C.Disk.LogInToken, C.Disk.IdToken, C.Disk.SelectLogin]) Api.Disk.DeleteKey(key);
        Preferences.Flush();
        Loop.Platform.Quit();
    }

    static void Reconnect()
    {
        if (Dq.Starter.GetStartStep() < Step.Step6_LoginGoogle)
        {
            Leave();
            return;
        }
        Api.Popup.Click();
        Post(KZ.App.Act.Publisher == Publisher.Venko ? E.LogOut.GetFromPool(true) : E.Reconnect.GetFromPool());
    }

    static bool CanPay(int rubies) => Api.Query.Storage.GetGameData()?.CanChangeRuby(-rubies) ?? false;

    static void Rebirth()
    {
        var type = Focus.FocusRebirthType;
        if (Api.Query.Master.CanRebirth() && (type != T.Dq.RebirthType.Multiple || CanPay(PriceOfMultipleRebirth()))) Post(E.Rebirth.GetFromPool(E.Rebirth.Type.Request, type));
        CloseAll();
    }

    static int PriceOfMultipleRebirth()
    {
        var levels = Ask.Guardian.TotalLevel(UserData.GuardiansValue);
        return Ask.Storage.GetMultipleRebirthRubyPrice(Ask.Relic.VenusPoint(Api.Query.Stage.CurrentStage, Api.Query.Master.MasterLevel, levels, UserData.RelicsValue, T.Dq.RebirthType.Normal), G.MultipleRebirth);
    }

    static void SummonRelic()
    {
        var can = Api.Query.Relic.CanSummon();
        Api.Popup.Close();
        Api.Popup.Click(can);
        if (can) Post(E.SummonRelicRequest.GetFromPool(true));
    }

    static void RetireRelic()
    {
        if (!CanPay(DataBase.Relic.ResetPrice(Ask.Relic.HasCount(UserData.RelicsValue, false))))
        {
            Api.Popup.Click(works: false);
            return;
        }
        Api.Popup.Click(ButtonClickType.SellButton);
        Post(E.SummonRelicRequest.GetFromPool(false));
        Api.Popup.CloseAll();
    }

    static void GiveUpRaid()
    {
        CloseAll();
        if (Api.Query.Stage.IsRaidStage) Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.GiveUpRaid));
        else if (Api.Query.Stage.IsServantRaidStage) Post(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.GiveUpServantRaid));
    }

    static void PlayMiniGame()
    {
        var can = Api.Query.Stage.CanOtherContents && Dq.Timer.GetState() == T.Timer.State.Default;
        Api.Popup.Click(can);
        var played = Ask.User.GetMiniGameCount(UserData.ServerValue, Focus.MiniGameType);
        if (can && played >= C.MiniGame.MiniGameAccept.Length) return;
        Api.Popup.Close();
        if (!can) return;
        Api.Popup.Open(!CanPay(C.MiniGame.MiniGameAccept[played] * G.MiniGamePrice) ? Window.NotEnoughRubyWindow : Focus.MiniGameType switch
        {
            T.Server.MiniGame.Catch => Window.CatchGameWindow,
            T.Server.MiniGame.Runner => Window.RunnerGameWindow,
            T.Server.MiniGame.Avoid => Window.AvoidGameWindow,
            _ => Window.MineGameWindow,
        }, alone: true);
    }

    /// Who has bought the week's goods gets the reward at once.
    static void WatchAdvert()
    {
        Close();
        G.ViewAdsType = Focus.FocusAdsType;
        if (Focus.FocusAdsType == T.Dq.AdsType.None) return;
        var free = Ask.User.IsBuyWeekGoods(UserData.ServerValue, Focus.FocusAdsType == T.Dq.AdsType.TinkerBell ? WeekGoods.Goods3 : WeekGoods.Goods2);
        Post(free ? E.ResultOrvoAds.GetFromPool(true) : E.ShowOrvoAds.GetFromPool());
    }

    static void ChooseStone()
    {
        Api.Popup.Click();
        if (Focus.FocusInventory == Gd.Storage.InventoryType.SealedStone) Post(E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.SelectSealedStone, Focus.FocusItemLevel));
        if (Focus.FocusInventory == Gd.Storage.InventoryType.SkillStone) Post(E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.SelectSkillStone, Focus.FocusItemLevel));
    }

    static void TakeOffSkillStone()
    {
        Api.Popup.Close();
        if (Enumerable.Range(0, C.SkillStorage.InventorySize).All(static i => Ask.Equip.IsValidEquipId(UserData.SkillStorageValue.GetInventory(i))))
        {
            Api.Popup.Click(works: false);
            Api.Popup.Tell(Confirm.NotEnoughSkillStoneInventory);
            return;
        }
        if (!Ask.Equip.IsValidEquipId(Focus.PartySkillId)) return;
        Post(E.RequestChangeSkillStone.GetFromPool(Focus.FocusPartyIndex, Focus.PartySkillId, E.RequestChangeSkillStone.Type.UnEquip));
        Api.Popup.Click();
    }

    static void ChangeSealedStone()
    {
        Api.Id.FromId(Focus.FocusUnitId, out T.Unit.Type type, out var index);
        if (type != T.Unit.Type.가디언)
        {
            Api.Popup.Close();
            return;
        }
        Post(E.RequestChangeEquipment.GetFromPool(Focus.FocusInventory, (T.Guardian.GuardianType)index, Focus.FocusEquipId, E.RequestChangeEquipment.Type.Equip));
        Close();
    }
}
