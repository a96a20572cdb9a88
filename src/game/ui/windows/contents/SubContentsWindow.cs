/*
 * Runs the adventure board: content buttons lead to other windows, and two gauge panels let the
 * player awaken or summon guardians and exchange gauge for goods. Opening the window sets the
 * badges and the order of the banners, picks a guardian to summon, and refreshes both panels
 * before showing the first. Later, events refresh the panel they concern. Each gauge button has a
 * reason for being disabled, or null, and the same reason both dims the button and decides what a
 * press does. The selected guardian, raid, exchange and kind of upgrade are kept in the global UI
 * state, which is set before the next window or event that follows from them.
 */
using T.Guardian;
using T.Map;
using T.Server;
using T.SubId;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;
using Convert = E.ConvertType;
using StageQuery = Api.Query.Stage;
using Window = E.WindowType;

namespace ForemostUI;

/// The adventure board: opens raids, past seasons, mini-games, explorations, stories and the alchemy lab. Also has the two gauges that
/// awaken and summon guardians.
public sealed partial class SubContentsWindow : PopupWindow
{
    /// <summary>
    /// The amount needed to awaken the guardian of the land, and also what the texts of both gauges
    /// call 100%.
    /// </summary>
    const int FullGage = C.Game.UseableAwakenGage;
    /// <summary>
    /// How far aside the panel that is not in use is moved.
    /// </summary>
    const float HiddenPanelX = 1000;

    /// <summary>
    /// Both ends belong to the range. SelectBtn wraps around within it.
    /// </summary>
    const GuardianType FirstToSummon = (GuardianType)31, LastToSummon = (GuardianType)40;

    /// <summary>
    /// Assigned in Layout, as are the elements below. Index 0 is the awakening panel, 1 the
    /// summoning panel.
    /// </summary>
    Element[] _gagePanels;
    Label _menuName, _otherMenu;
    Button _activeBtn, _conversionBtn, _extractionBtn, _summonBtn, _awakenBtn, _conversionsummonBtn;
    Image _charactor, _frame, _summonCharactor, _summonFrame;
    Label _name, _gage, _summonName, _summonText;
    Paragraph _infoText;
    Gauge _awakenGage, _summonGage;

    Scroll _content;
    Element _raidBanner, _servantRaidBanner, _returnSeasonBanner;
    Element _iconRaidEx, _iconRaidNew, _iconServantEx, _iconServantNew, _iconReprintEx, _iconMiniEx, _iconExplorEx;

    /// <summary>
    /// Either 0 or 1, so that 1 - _menuIndex is the other panel.
    /// </summary>
    int _menuIndex;

    static T.Ud.Server Account => UserData.ServerValue;
    static GuardianType Boss => UserData.MapValue.GuardianBoss;
    /// <summary>
    /// The choice lives in the global UI state, not in this window. OpenWinodw and SelectBtn write
    /// it, and everything on the summoning panel reads it from here.
    /// </summary>
    static GuardianType Summoned => global::UI.G.FocusSummonGuardian;
    static bool IsSarvo => KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // ReprintBtn checks the edition as well, so a press there opens nothing even if the banner
        // could be reached.
        _returnSeasonBanner.Shown = !IsSarvo;
    }

    /// <summary>
    /// Dialogs and server replies change the gauges after the button press has long returned. These
    /// events bring the panels up to date, each refreshing only the side it affects.
    /// </summary>
    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.AwakenChangeRequest _) => RefreshAwakening())
            .Registe((E.UpdateStageStatus e) => { if (e.RemakeStageKind == T.Map.Stage.RemakeStageKind.Clear) RefreshAwakening(); })
            .Registe((E.PopupConfirm e) =>
            {
                // A dialog that was closed in another way has changed nothing here.
                if (e.State != E.PopupConfirmState.Confirm) return;
                if (e.ConfirmPopupType is Confirm.SuccessFulConversion or Confirm.SuccessFulExtraction) RefreshAwakening();
                else if (e.ConfirmPopupType == Confirm.SuccessFulConvertStarPiece) RefreshSummoning();
            })
            .Registe((E.UpdateServerConnectUI e) =>
            {
                if (e.PacketType == P.Packet.UpgradeGuardianRebirth) RefreshSummoning();
                else if (e.PacketType == P.Packet.AwakenGuardianActivation) RefreshAwakening();
            })
            .Registe((E.UpdateCash e) =>
            {
                // A guardian has been opened by a purchase, which changes the portrait and the
                // reasons on the summoning panel.
                if (e is { Category: T.Cash.Category.Guardian, Type: T.Cash.Type.Guardian_Open }) RefreshSummoning();
            });
        base.SetEventRegiste();
    }

    /// <summary>
    /// The guardian has to be chosen before RefreshSummoning, which reads Summoned for the portrait
    /// and the buttons.
    /// </summary>
    protected override void OpenWinodw()
    {
        SetNewIcons();
        _content.Offset = 0;
        SetOrder();
        // Finds the first guardian that still needs something: one that is not open, or is below
        // Gold. If 31 and 32 are open at Gold and 33 is not open, it stops at 33. The loop never
        // passes LastToSummon, so that one is selected when all before it are finished.
        var next = FirstToSummon;
        while (next < LastToSummon && UserData.GuardiansValue.GetIsOpen(next) && UserData.GuardiansValue.GetRank(next) >= Grade.Gold)
            next++;
        global::UI.G.FocusSummonGuardian = next;
        RefreshAwakening();
        RefreshSummoning();
        OpenMenu(0);
        base.OpenWinodw();
    }

    // The buttons that open other windows

    void SetNewIcons()
    {
        var hasServantRaid = global::UI.G.PakageType == RegularType.Free;
        // MiniGameArray may be null. The comparison with true then gives false, and the badge
        // stays hidden.
        _iconMiniEx.Shown = global::UI.G.MiniGameArray?.Any(static game => Ask.User.IsFree(Account, game)) == true;
        // Goes through the places from 1 up to the value of Level9. One with an item to take is
        // enough for the badge.
        _iconExplorEx.Shown = Enumerable.Range(1, (int)AdventureKind.Level9)
            .Any(static place => Ask.Adventure.CanTakeItem((AdventureKind)place, Account));
        _iconReprintEx.Shown = Ask.User.IsFree(Account, RaidType.ReprintDungeon);
        _iconRaidEx.Shown = Ask.User.IsFree(Account, RaidType.SeasonRaid);
        _iconRaidNew.Shown = HasReward(RaidType.SeasonRaid);
        // Outside free seasons both servant badges stay hidden, whatever the account says.
        _iconServantEx.Shown = hasServantRaid && Ask.User.IsFree(Account, RaidType.ServantRaid);
        _iconServantNew.Shown = hasServantRaid && HasReward(RaidType.ServantRaid);

        static bool HasReward(RaidType raid) =>
            Dq.Game.F.CanReward(RaidRewardType.Daily, raid) || Dq.Game.F.CanReward(RaidRewardType.Season, raid);
    }

    /// In free seasons, the servant raid comes first. Otherwise, it is closed and comes last.
    void SetOrder()
    {
        // Each PlaceFirst pushes the earlier ones back, so the last call wins. A free season gives
        // servant raid, past seasons, season raid, then the rest. Otherwise it is season raid,
        // past seasons, the rest, servant raid. Both branches settle all three banners, so the
        // order left from an earlier opening doesn't matter.
        _raidBanner.Object.PlaceFirst();
        if (global::UI.G.PakageType == RegularType.Free)
        {
            _returnSeasonBanner.Object.PlaceFirst();
            _servantRaidBanner.Object.PlaceFirst();
        }
        else
        {
            _servantRaidBanner.Object.PlaceLast();
            _returnSeasonBanner.Object.PlaceFirst();
            _raidBanner.Object.PlaceFirst();
        }
    }

    static void OpenContents(Window window)
    {
        Api.Popup.Click();
        Api.Popup.Open(window, hideOthers: true);
    }

    static void MineGameBtn() => OpenContents(Window.MiniGameWindow);
    static void ExplorationBtn() => OpenContents(Window.AdventureWindow);
    static void StoryBtn() => OpenContents(Window.MainStoryWindow);
    static void ComicStoryBtn() => OpenContents(Window.SubStoryWindow);
    static void AlchemyBtn() => OpenContents(Window.AlchemyWindow);

    /// <summary>
    /// Past seasons are not offered in the Sarvo edition: the click is reported as disabled and no
    /// window opens.
    /// </summary>
    static void ReprintBtn()
    {
        if (IsSarvo) Api.Popup.Click(isEnabled: false);
        else OpenContents(Window.ReprintListWindow);
    }

    /// Only posts an event. S.Map gets the season from the server, and opens the window.
    static void RaidBtn(int index)
    {
        // The request carries no raid, so the choice must be stored before it is posted.
        global::UI.G.FocusRaidType = (RaidType)index;
        Api.Popup.Click();
        Api.Events.AddEvent(E.RaidInfoRequest.GetFromPool());
    }

    // The gauges

    void MenuButtonClick()
    {
        Api.Popup.Click();
        // Switches between 0 and 1.
        OpenMenu(1 - _menuIndex);
    }

    /// <summary>
    /// Moves the panels instead of hiding them, so both keep their elements and can be refreshed
    /// while out of view. The heading names the open panel, and the switch button names the other.
    /// </summary>
    void OpenMenu(int index)
    {
        _menuIndex = index;
        for (var i = 0; i < _gagePanels.Length; i++)
        {
            var panel = _gagePanels[i].Object;
            // Only X changes; the height that the layout gave the panel is kept.
            panel.Position = panel.Position with { X = i == index ? 0 : HiddenPanelX };
        }
        _menuName.Text = s_menus[index];
        _otherMenu.Text = s_menus[1 - index];
    }

    /// <summary>
    /// Reads everything anew from the user data, so it can be called after any change to the stage,
    /// the guardian or the gauge.
    /// </summary>
    void RefreshAwakening()
    {
        SetGuardianMapInfo();
        SetAwakenGage();
        SetButtonState();
    }

    void RefreshSummoning()
    {
        SetSummonInfo();
        SetSummonGage();
        SetSummonButtonState();
    }

    /// Shows the guardian of the land, who awakens when its last stage is cleared.
    void SetGuardianMapInfo()
    {
        // The guardian of the land is shown in its next grade even before it is open.
        Show(Boss, withNextGrade: true, _charactor, _frame, _name);
        var stage = UserData.MapValue.CurrentStage;
        // Rounds up to the last stage of the land. If a land had 10 stages, stage 23 would give 23
        // - 2 + 10 - 1 = 30, and stage 30 would give 30 - 9 + 10 - 1 = 30. Subtracting 1 before
        // the remainder keeps the last stage in its own land.
        var lastOfLand = stage - (stage - 1) % C.Map.StageOneTheme + C.Map.StageOneTheme - 1;
        _infoText.Text = UserData.GuardiansValue.GetRank(Boss) >= Grade.Gold
            ? Say(T.Lang.UI.AlertMessage.AwakenLevelMax)
            : Say(T.Lang.UI.Common.AwakensWhenStageIsCleared).With(lastOfLand);
    }

    /// <summary>
    /// A guardian that is not open yet is shown plain, since it has no next grade to promise.
    /// </summary>
    void SetSummonInfo() => Show(Summoned, UserData.GuardiansValue.GetIsOpen(Summoned), _summonCharactor, _summonFrame, _summonName);

    /// Shows a guardian in the frame of the next awakening grade. If withNextGrade is false, the frame and the portrait are plain.
    static void Show(GuardianType guardian, bool withNextGrade, Image icon, Image frame, Label name)
    {
        var rank = UserData.GuardiansValue.GetRank(guardian);
        var costume = withNextGrade ? 1 : 0;
        icon.Picture = R.UI.Sprite(Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, guardian, costume, silhouette: false));
        // Gold is the end of awakening: below it the frame is one grade ahead, from there on it
        // shows the present rank.
        var next = rank < Grade.Gold ? rank + 1 : rank;
        Utl.Resource.Icon.SetFrame(withNextGrade ? next : Grade.Normal, frame);
        name.Text = Say(LangGuardian.Name, (int)guardian);
    }

    void SetAwakenGage() => Show(Account.AwakenGage, C.Game.MaxAwakenGage, _awakenGage, _gage);
    void SetSummonGage() => Show(Account.SummonGage, C.Game.MaxSummonGage, _summonGage, _summonText);

    /// <summary>
    /// Bar and text have different scales: the bar is full at max, the text says 100 at FullGage.
    /// If FullGage were 10,000 and max 20,000, then 15,000 units would fill three quarters and read
    /// 150.0.
    /// </summary>
    static void Show(int units, int max, Gauge bar, Label text)
    {
        bar.JumpTo((float)units / max);
        // The whole-number division counts tenths of a percent and drops the rest, so that an
        // amount just short of full doesn't read as 100.0. With a FullGage of 10,000, 9,999 / 10 =
        // 999, which gives 99.9. FullGage must be at least 1000, or the divisor would be zero.
        text.Text = s_percent.With(units / (FullGage / 1000) / 10d);
    }

    /// <summary>
    /// Dimming is only a sign. A press works out the reason again and shows it in a dialog. In each
    /// chain of reasons the first that applies wins, so their order decides which one the player
    /// reads.
    /// </summary>
    void SetButtonState()
    {
        _activeBtn.Dimmed = AwakenDisabledReason is not null;
        _conversionBtn.Dimmed = IsConversionDisabled(Convert.Yggdrasil);
        _extractionBtn.Dimmed = IsConversionDisabled(Convert.Cristal);
    }

    void SetSummonButtonState()
    {
        _summonBtn.Dimmed = SummonDisabledReason is not null;
        _awakenBtn.Dimmed = SpecialAwakenDisabledReason is not null;
        _conversionsummonBtn.Dimmed = IsConversionDisabled(Convert.StarPiece);
    }

    /// <summary>
    /// Conversion.All holds the rule for each kind, which Exchange uses too, so look and press
    /// agree.
    /// </summary>
    static bool IsConversionDisabled(Convert kind) => Conversion.All[kind].DisabledReason is not null;

    // The reasons why the buttons are disabled, or null

    static Confirm? AwakenDisabledReason =>
        Ask.Map.IsCriticalPoint(UserData.MapValue.CurrentStage) || !UserData.GuardiansValue.GetIsOpen(Boss) ? Confirm.CantAwakenGuardian
        : UserData.GuardiansValue.GetRank(Boss) >= Grade.Gold ? Confirm.AwakenLevelMax
        : UserData.MapValue.IsAwakenGuardianBossStage ? Confirm.AlreadyProcess
        : !StageQuery.CanOtherContents ? Confirm.CantBossRound
        : Account.AwakenGage < FullGage && !IsSarvo ? Confirm.CantUseAwakenGage
        : null;

    /// <summary>
    /// An open guardian is reported first, whatever the gauge holds. In the Sarvo edition, the last
    /// two of the range, 39 and 40, can't be summoned unless ReturnSpecialGuardianGacha is set.
    /// </summary>
    static Confirm? SummonDisabledReason =>
        UserData.GuardiansValue.GetIsOpen(Summoned) ? Confirm.AlreadySummonGuardian
        : IsSarvo && !G.ReturnSpecialGuardianGacha && Summoned >= LastToSummon - 1 ? Confirm.CantSummonGuardian
        : Account.SummonGage < C.Game.UseableSummonGageWithSummon ? Confirm.NotEnoughSummonGage
        : null;

    /// <summary>
    /// The gauge comes first here, so a player with too little reads that even if the guardian is
    /// not summoned yet. The Sarvo edition skips this check, because SelectUpgradeWindow offers
    /// another way to pay.
    /// </summary>
    static Confirm? SpecialAwakenDisabledReason =>
        !IsSarvo && Account.SummonGage < C.Game.UseableSummonGageWithAwaken ? Confirm.NotEnoughSummonGage
        : !UserData.GuardiansValue.GetIsOpen(Summoned) ? Confirm.NotSummonGuardian
        : UserData.GuardiansValue.GetRank(Summoned) >= Grade.Gold ? Confirm.AwakenLevelMax
        : null;

    /// Calls action, or shows why the button is disabled.
    static void Press(Confirm? disabledReason, Action action)
    {
        // The reason was worked out before the call, so the click below reports the state at the
        // time of the press, even if action has changed it.
        if (disabledReason is { } reason) Api.Popup.ShowDialog(reason);
        else action();
        Api.Popup.Click(disabledReason is null);
    }

    /// <summary>
    /// The gauge is not spent here. The question comes first, and the panel is refreshed later by
    /// the events from SetEventRegiste.
    /// </summary>
    static void UseGageBtn() =>
        Press(AwakenDisabledReason, static () => AskToAwaken(UI.ItemUpgradeType.NormalAwaken, Confirm.UseAwakenGage));
    static void SpecialSummonBtn() => Press(SummonDisabledReason, static () => Api.Popup.ShowDialog(Confirm.UseSummonGageToSummon));
    static void SpecialAwakenBtn() =>
        Press(SpecialAwakenDisabledReason, static () => AskToAwaken(UI.ItemUpgradeType.SpecialAwaken, Confirm.UseSummonGageToAwaken));

    /// In the Sarvo edition, the player can choose to pay with otherworld energy instead.
    static void AskToAwaken(UI.ItemUpgradeType subject, Confirm question)
    {
        if (!IsSarvo)
        {
            Api.Popup.ShowDialog(question);
            return;
        }
        // Set before the window opens, as it tells a normal awakening from a special one.
        global::UI.G.FocusItemUpgradeType = subject;
        Api.Popup.Open(Window.SelectUpgradeWindow);
    }

    static void ConversionGageBtn() => Exchange(Convert.Yggdrasil);
    static void ExtractionGageBtn() => Exchange(Convert.Cristal);
    static void ConversionSummonGageBtn() => Exchange(Convert.StarPiece);

    /// <summary>
    /// The three exchanges differ only in kind, which is stored before the shared window opens.
    /// </summary>
    static void Exchange(Convert kind) => Press(Conversion.All[kind].DisabledReason, () =>
    {
        global::UI.G.FocusConvertType = kind;
        Api.Popup.Open(Window.ConversionGageWindow);
    });

    /// <summary>
    /// Steps to the neighbour and wraps around: after 40 comes 31, and before 31 comes 40.
    /// </summary>
    void SelectBtn(bool increase)
    {
        Api.Popup.Click();
        var next = Summoned + (increase ? 1 : -1);
        if (next < FirstToSummon) next = LastToSummon;
        else if (next > LastToSummon) next = FirstToSummon;
        global::UI.G.FocusSummonGuardian = next;
        About = global::UI.G.Subject;
        // The gauge is left alone, as it belongs to the account and not to the guardian. The
        // buttons depend on whether this guardian is open and on its rank.
        SetSummonInfo();
        SetSummonButtonState();
    }
}
