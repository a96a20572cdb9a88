/*
 * Routes the buttons of the main screen to windows, questions and game events. ButtonEvent picks
 * the action by ButtonType; its helpers call Api.Popup.Click themselves, so it does not repeat
 * that call for them. Actions that change the battle are handed over with AddEvent, and nothing
 * here waits for their outcome. RewardButton differs: it pays gold directly into the vault and
 * reports the result to its caller.
 */
using T.Dq;
using T.Map.Stage;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Info = UI.InformationType;
using Move = E.ForceAreaMoveRequest;
using Now = Api.Query.Stage;

namespace KZ.UI;

using Window = E.WindowType;


// What the controls of the main screen ask for.
partial class UIKZMgr
{
    const int AdvertsADay = 4;

    public void ButtonEvent(ButtonType bType)
    {
        switch (bType)
        {
            case ButtonType.MyInfoButton: Open(Window.MyInfoWindow); break;
            case ButtonType.RankingButton: Open(Window.RankingWindow); break;
            case ButtonType.MissionButton: Open(Window.MissionsWindow); break;
            case ButtonType.ContentsButton: Open(Window.SubContentsWindow); break;
            case ButtonType.OptionButton: Open(Window.OptionWindow); break;
            case ButtonType.GuideButton: Open(Window.LibraryWindow); break;
            case ButtonType.TopStorageButton: Open(Window.GoldStorageUpgradeWindow); break;
            case ButtonType.TopGoldButton: Open(Window.ChargeGoldWindow); break;
            case ButtonType.CafeButton: ThirdPary.NaverCafe.Act.ExecuteHome(); break;
            case ButtonType.GoogleAchievement: SignedIn(Device.Achievements.Show); break;
            case ButtonType.GoogleRanking: SignedIn(Device.Achievements.ShowRankings); break;
            case ButtonType.AdsButton: Advertise(); break;
            case ButtonType.DevilButton: Tell(Info.MonsterHP); break;
            case ButtonType.BagButton: Tell(Info.Inventory); break;
            case ButtonType.ExplorButton: Tell(Info.Explore); break;
            case ButtonType.BuffButton: Tell(Info.BuffInfo); break;
            case ButtonType.ChallengeButton: Challenge(); break;
            case ButtonType.SkipButton:
                Api.Popup.Click();
                EndTutorial();
                break;
        }
    }

    /// The list opens also if the sign-in has failed: the platform tells by itself.
    static void SignedIn(Action list)
    {
        Api.Popup.Click();
        if (Device.Account.SignedIn) list();
        else Device.Account.SignIn(_ => list());
    }

    static void Open(Window window)
    {
        Api.Popup.Click();
        Api.Popup.Open(window, alone: true);
    }

    static void Tell(Info info)
    {
        // Set before the window opens, so that the requested topic is already in place by then.
        global::UI.G.FocusInfoType = info;
        Api.Popup.Open(Window.InfomationWindow);
        Api.Popup.Click();
    }

    /// Who has a weekly package is paid without a film.
    static void Advertise()
    {
        Api.Popup.Click();
        var account = UserData.ServerValue;
        if (Dq.Ask.User.IsBuyWeekGoods(account, WeekGoods.Goods1) || Dq.Ask.User.IsBuyWeekGoods(account, WeekGoods.Goods2))
        {
            global::UI.G.FocusAdsType = AdsType.FreeAds;
            Api.Popup.Tell(Confirm.ViewOrvoAds);
        }
        else Api.Popup.Tell(UserData.Server.GetAdsCount(AdsType.FreeAds) <= AdvertsADay ? Confirm.OrvoAdsErr : Confirm.DailyRewardOver);
    }

    /// Out of wherever the player is, on to the boss, or away from it.
    static void Challenge()
    {
        var battle = Now.Special;
        // The order of the branches matters: a special battle asks its question first, then the
        // boss is requested if CanChallenge allows it. During a move between stages or areas
        // nothing happens, and the return also skips the Click at the end. In the last branch
        // battle is SpecialBattle.None, and its End supplies the event.
        if (battle != SpecialBattle.None) Api.Popup.Tell(battle.Question);
        else if (S.Map.Instance.CanChallenge) Api.Events.AddEvent(Move.GetFromPool(Move.RequestKind.ChallengeBoss, true));
        else if (Api.Query.Map.IsStageOrAreaMoving) return;
        else Api.Events.AddEvent(battle.End(timeIsOver: false));
        Api.Popup.Click();
    }

    /// Gives up what is going on, without a question.
    public void StageEvent() => Api.Events.AddEvent(Now.Special.End(timeIsOver: true));

    /// What has waited for the player: gold earned while he rested, the day's rubies. False if some of it still waits for room in the vault.
    public static bool RewardButton(RewardType rType)
    {
        // The request is only added as an event; the true returned for rubies does not tell
        // whether they were given.
        if (rType == RewardType.Ruby) Api.Events.AddEvent(E.RequestDailyRuby.GetFromPool());
        if (rType != RewardType.Gold) return true;
        var storage = Api.Query.Storage.GetGameData();
        // Without storage data the limit counts as 0, so room is not above 0 unless Gold is
        // negative; amount < 1 then ends the payment before storage is used.
        var room = (storage?.MaxGold(UserData.StorageValue.GoldStorageLevel) ?? 0) - UserData.StorageValue.Gold;
        // With a limit of 1000, 900 in the vault and a reward of 250, room is 100, so 100 is paid.
        var amount = System.Math.Min(room, global::G.RewardGold);
        if (amount < 1 || !storage!.ChangeGold(amount, ChangeGoldKind.TimeReward))
        {
            Api.Popup.Tell(Confirm.NotEnoughGoldStorage);
            Api.Popup.Click(works: false);
            return false;
        }
        // Reached only after ChangeGold has returned true; a refused payment leaves RestGold as it
        // was.
        S.Storage.RestGold -= amount;
        Api.Popup.Click(ButtonClickType.SellButton);
        return global::G.RewardGold < 1;
    }
}
