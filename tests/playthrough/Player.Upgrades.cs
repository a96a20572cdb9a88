/*
 * Runs a fixed sequence of upgrades through the game's own windows, started by ChooseActivity when
 * ShouldUpgrade is true. Most steps open a list or window, press a button that is not dimmed, and
 * let ConfirmAll deal with the windows that follow. ConfirmAll can be given a window to leave
 * open, so that several presses can be made in it. ChooseCrew is separate: Rebirth runs it first.
 * The time spent in UpgradeWithoutGold is taken out of the stage times at the end, so that it does
 * not bring a rebirth closer.
 */
using ForemostUI;
using MainUI;
using T.Guardian;
using T.Storage;

namespace Playthrough;

// Upgrades besides those for gold: the wand, the crew, awakenings, alchemy, engravings, stones and costumes.
sealed partial class Player
{
    const int FirstUpgradeStage = 30, ReservedRubies = 3000, MaxItemUses = 10, MaxAwakenings = 3;
    /// <summary>
    /// Multiplies before dividing, because integer division would turn 3 / 4 alone into 0.
    /// </summary>
    const int NearlyFullGauge = C.Game.MaxAwakenGage * 3 / 4;
    const double SecondsBetweenUpgrades = 1500;

    double _nextUpgrades;
    /// <summary>
    /// Only ever counts up. UpgradeGuardian reduces it to an index.
    /// </summary>
    int _nextGuardian;

    bool ShouldUpgrade => _stage >= FirstUpgradeStage && Now >= _nextUpgrades && HasTime;

    IEnumerable<Step> UpgradeWithoutGold()
    {
        var start = Now;
        // Set before the work, so the 1500 seconds run from the start of one visit to the start of
        // the next.
        _nextUpgrades = start + SecondsBetweenUpgrades;
        yield return Run(ClaimMissions());
        yield return Run(PressRepeatedly(MenuType.MagicStick, 12, static () => Row<MagicStickLevelItem>()));
        // Dimmed skills are skipped here, which saves opening the list for them.
        for (var step = 0; step < C.MagicStick.MaxStep; step++)
            if (Row<MagicStickSkillItem>(step) is { } skill && !RowButton(skill)!.Dimmed)
                yield return Run(PressRepeatedly(MenuType.MagicStick, 1, () => skill));
        yield return Run(PressRepeatedly(MenuType.Servant, 3, static () => Row<ServantMenuItem>()));
        yield return Run(UpgradeGuardian());
        yield return Run(UseGoods());
        yield return Run(UseAlchemy());
        // The free gift of the shop comes by mail.
        if (S.PurchaseManager.DaysUntilFree(StoreItemType.루비_500) == 0) yield return Run(BuyGoods(StoreItemType.루비_500));
        yield return Run(Awaken());
        if (UserData.StorageValue.Ruby > ReservedRubies) yield return Run(SpendRubies());
        yield return Run(ChangeCostume());
        yield return Run(VisitLobby());
        // Must come last, so that the whole visit is covered: a stage time that was 500 seconds
        // old at the start is 500 seconds old again.
        SkipTime(start);
    }

    /// Buys random awakenings with rubies. As soon as a rebirth is possible, the player saves the price for doubling its Venus.
    IEnumerable<Step> Awaken()
    {
        const StoreItemType ticket = StoreItemType.각성_랜덤_뽑기권;
        // With a price of 100 and savings of 300, the player needs 400 rubies for each awakening.
        // Before a rebirth is possible, 100 are enough.
        var savings = Api.Query.Master.CanRebirth() ? C.Common.MultipleRebirthRuby : 0;
        for (var awakenings = 0; awakenings < MaxAwakenings; awakenings++)
        {
            if (StorageData.GetStoreItem(ticket) is not { CanUse: T.Result.Storage.Success } goods) yield break;
            if (UserData.StorageValue.Ruby < goods.Price + savings) yield break;
            yield return Run(BuyGoods(ticket));
        }
    }

    /// Returns the row of the shop with a matching item, or -1.
    static int FindInShop(Predicate<Gd.Storage.StoreItem> isWanted)
    {
        // The place is a display index that callers also use as the row of CashMenuItem, so the
        // two orders must agree.
        for (var place = 0; place < (int)StoreItemType.End - 1; place++)
            if (StorageData.GetStoreItemsByDisplayIndex(place) is { CanDisplay: true } row && isWanted(row)) return place;
        return -1;
    }

    IEnumerable<Step> BuyGoods(StoreItemType goods)
    {
        var place = FindInShop(row => row.Type == goods);
        if (place < 0) yield break;
        yield return Run(Open(MenuType.Shop));
        yield return Run(Press(RowButton(Row<CashMenuItem>(place)), 1));
        yield return Run(ConfirmAll());
    }

    /// Uses items that the player already has, such as boxes and potions.
    IEnumerable<Step> UseGoods()
    {
        for (var uses = 0; uses < MaxItemUses; uses++)
        {
            // Searched again for each use, because an item may be used up. The 닉네임_변경권 is left out
            // even if it could be used.
            var place = FindInShop(static row =>
                row is { IsHasItem: true, CanUse: T.Result.Storage.Success, Type: not StoreItemType.닉네임_변경권 });
            if (place < 0) yield break;
            yield return Run(Open(MenuType.Shop));
            yield return Run(Press(RowButton(Row<CashMenuItem>(place)), 2));
            yield return Run(ConfirmAll());
        }
    }

    /// Presses the button at the end of a row as long as the player can pay.
    IEnumerable<Step> PressRepeatedly(MenuType list, int times, Func<MenuWindowItem?> row)
    {
        yield return Run(Open(list));
        // Fetches the button anew on each pass, so the loop ends once it is dimmed, hidden or
        // gone, at the latest after the given number of presses.
        for (; times > 0 && RowButton(row()) is { Dimmed: false, Interactable: true, Shown: true } button; times--)
        {
            yield return Run(Press(button, 1));
            yield return Run(ConfirmAll());
        }
    }

    /// Confirms all windows above `bottom`. The last button means yes. Animations continue with a touch. Windows that cannot be confirmed
    /// are closed.
    IEnumerable<Step> ConfirmAll(PopupWindow? bottom = null)
    {
        // The limit of 30 tries ends the loop even if a window does not react.
        for (var tries = 0; Window is { } window && window != bottom && tries < 30; tries++)
        {
            Capture(window.Object.Name);
            // Selects the largest amount that the player can pay.
            if (window.Object.GetAll<AmountPicker>(includeHidden: false) is [{ Value: 0 } picker]
                && picker.Object.GetAll<Slider>() is [var slider])
            {
                // Touches 2 units inside the right end: a slider 200 wide with its middle at 300
                // is touched at 398.
                Tap(slider.Middle with { X = slider.Middle.X + slider.Size.X / 2 - 2 });
                yield return 1;
            }
            var buttons = Buttons(window);
            var confirm = Array.FindLast(buttons, static button => !button.Dimmed);
            // Tries 0 to 5 press the last button that is not dimmed, tries 6 to 9 the first one,
            // which closes the window, and then the pattern repeats. A window without buttons gets
            // a touch at s_enemy instead.
            if (buttons.Length == 0) Tap(s_enemy);
            else Tap((tries % 10 > 5 || confirm is null ? buttons[0] : confirm).Middle);
            yield return 1;
        }
    }

    /// Claims all completed missions.
    IEnumerable<Step> ClaimMissions()
    {
        Api.Popup.Open(E.WindowType.MissionsWindow);
        yield return 2;
        yield return Run(CloseExplanation());
        if (Window is not MissionsWindow missions) yield break;
        foreach (var tab in missions.Object.GetAll<Tab>())
        {
            yield return Run(Press(tab, 1));
            // The row is searched again after each claim, because the list may have changed. Ten
            // claims per tab are the limit.
            for (var claimed = 0; claimed < 10; claimed++)
            {
                if (Array.Find(missions.Object.GetAll<AchievementItem>(includeHidden: false), CanClaim) is not { } row) break;
                yield return Run(Press(row.Object.GetAll<Button>()[^1], 1));
                // Passing the missions window keeps it open for the next claim.
                yield return Run(ConfirmAll(missions));
            }
        }
        yield return Run(PressIn<MissionsWindow>(0));
    }

    /// <summary>
    /// The text is compared as well, because a button that can be pressed need not be one for
    /// claiming. CanTouch leaves out rows that are scrolled away or covered.
    /// </summary>
    static bool CanClaim(Behaviour row) =>
        row.Object.GetAll<Button>()[^1] is { Dimmed: false, IsSelected: false, Interactable: true } button
        && CanTouch(button)
        && HasText(row, Texts.Say(T.Lang.UI.Common.Claim));

    /// Puts the guardians with the lowest rebirth levels into the crew, because only the crew gains from a rebirth.
    IEnumerable<Step> ChooseCrew()
    {
        // Sorting is stable, so among equal rebirth levels the guardian with the lower number
        // comes first.
        var guardians = Enumerable.Range(1, (int)GuardianType.End - 1)
            .Where(UserData.GuardiansValue.GetIsOpen)
            .OrderBy(UserData.GuardiansValue.GetRebirthLevel)
            .Take(C.Master.MaxGuardianCrew)
            .ToList();
        // Remove does two jobs: it keeps a wanted guardian in its place and strikes it off the
        // list. If 3, 5 and 7 are wanted and the crew is 5, 8 and 3, only the second place and
        // guardian 7 remain. ToArray makes this happen once, before the list is paired with the
        // places.
        var places = Enumerable.Range(0, C.Master.MaxGuardianCrew)
            .Where(place => !guardians.Remove((int)Api.Query.Master.GuardianCrews(place)))
            .ToArray();
        Api.Popup.Open(E.WindowType.MyInfoWindow);
        yield return 2;
        yield return Run(CloseExplanation());
        // Zip stops at the shorter side, so with too few guardians the remaining places stay as
        // they are.
        foreach (var (place, guardian) in places.Zip(guardians))
        {
            var row = Row<GuardianCrewItem>(place);
            // An occupied place gets one press more than an empty one before a guardian is chosen.
            if (Api.Query.Master.GuardianCrews(place) != GuardianType.선택안함) yield return Run(Press(RowButton(row), 1));
            yield return Run(Press(RowButton(row), 1));
            var name = Texts.Say(T.SubId.LangGuardian.Name, guardian);
            // Rows are recognised by the displayed name. If none matches, the choice is null and
            // the press does nothing.
            var choice = Array.Find(Scenes.GetAll<SelectCrewItem>(), choice => choice.Object.Active && HasText(choice, name));
            yield return Run(Press(RowButton(choice), 1));
        }
        Capture("crew");
        // Confirms what lies above the profile, which is then closed by its own first button.
        yield return Run(ConfirmAll(Scenes.GetAll<MyInfoWindow>() is [var profile] ? profile : null));
        yield return Run(PressIn<MyInfoWindow>(0));
    }

    /// Upgrades the next guardian: the rebirth level, the stones and a costume.
    IEnumerable<Step> UpgradeGuardian()
    {
        var order = S.GameSystem.Guardian.SortList!;
        var guardians = order.Where(static type => Api.Query.Guardian.GetGameData(type) is { IsOpen: true }).ToArray();
        // Also protects the remainder below from a division by zero.
        if (guardians.Length == 0) yield break;
        // Takes turns among the open guardians: with four of them, successive visits take 0, 1, 2,
        // 3 and 0 again. The row is looked up in the full order, because the list also has rows
        // for guardians that are not open.
        var row = Row<GuardianMenuItem>(order.IndexOf(guardians[_nextGuardian++ % guardians.Length]));
        yield return Run(Open(MenuType.Guardian));
        yield return Run(Press(row?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        var tabs = window.Object.GetAll<Tab>();
        // The buttons are found by functions, because each search must wait until its tab has been
        // pressed. Some searches see only what is shown.
        foreach (var (tab, findButton) in new (int, Func<Button?>)[]
        {
            (0, () => window.Object.GetAll<GuardianRebirthItem>()[0].Object.GetAll<Button>(includeHidden: false)[^1]),
            (1, () => window.Object.GetAll<GuardianEquipItem>()[0].Object.GetAll<Button>()[^2]),
            (2, () => window.Object.GetAll<GuardianEquipItem>()[^1].Object.GetAll<Button>()[^2]),
            (3, () => FindCostumeButton(window)),
        })
        {
            yield return Run(Press(tabs[tab], 1));
            if (findButton() is not { Dimmed: false } button) continue;
            yield return Run(Press(button, 1));
            yield return Run(ConfirmAll(window));
        }
        yield return Run(PressIn<GuardianInfoWindow>(0));
        yield return Run(CloseWindows());
    }

    /// Returns the upgrade button of the first costume that has one, or null.
    static Button? FindCostumeButton(GuardianInfoWindow window)
    {
        // The pattern needs at least two visible buttons, so a costume with a single button is
        // passed over.
        foreach (var row in window.Object.GetAll<CostumeListItem>(includeHidden: false))
            if (row.Object.GetAll<Button>(includeHidden: false) is [_, .., var last]) return last;
        return null;
    }

    /// Makes the first item on each tab that the player can pay for. The awakening gauge is kept for the guardians of the lands, unless it
    /// is nearly full.
    IEnumerable<Step> UseAlchemy()
    {
        yield return Run(OpenFromBoard(GetGuideTitle(23)));
        if (Window is not AlchemyWindow window) yield break;
        // Leaves out the first two items while the gauge is at or below three quarters.
        MenuWindowItem[] skipped = UserData.ServerValue.AwakenGage > NearlyFullGauge ? [] : window.Object.GetAll<ConvertItem>()[..2];
        foreach (var tab in window.Object.GetAll<Tab>())
        {
            yield return Run(Press(tab, 1));
            yield return Run(CloseExplanation());
            var buttons = window.Object.GetAll<MenuWindowItem>(includeHidden: false).Except(skipped).Select(static row => RowButton(row));
            // The query is lazy, so it looks at rows only until the first usable button. A tab
            // without one is skipped.
            var button = buttons.FirstOrDefault(static button => button is { Dimmed: false } && CanTouch(button));
            if (button is null) continue;
            yield return Run(Press(button, 1));
            yield return Run(ConfirmAll(window));
        }
        // Closing this window brings back the board from which it was opened, and the next check
        // relies on that.
        yield return Run(PressIn<AlchemyWindow>(0, 1));
        // Half of the gauge awakens the guardian of the land.
        if (Window is SubContentsWindow board && Array.Find(board.Object.GetAll<Button>(), Awakens) is { Dimmed: false } awaken)
        {
            yield return Run(Press(awaken, 1));
            yield return Run(PressIn<YesNoWindow>(^1, 2));
            yield return Run(CloseWindows());
        }
        yield return Run(PressIn<SubContentsWindow>(0, 1));
        if (UserData.MapValue.IsAwakenGuardianBossStage) Capture("awakening-fight");

        // Requires exactly one label, so a button with further text, such as a price, does not
        // match.
        static bool Awakens(Button button) =>
            button.Object.GetAll<Label>() is [{ Text: var text }] && text.Equals(Texts.Say(T.Lang.UI.Common.Awaken));
    }

    /// Draws ten prizes at once.
    IEnumerable<Step> Draw()
    {
        // Set before the window is opened, so that it is in place when the window appears.
        UI.G.FocusGachaType = T.Server.GachaType.SeasonCostume;
        Api.Popup.Open(E.WindowType.SelectGachaWindow);
        yield return 2;
        Capture("draw");
        // Goes on only if exactly one such window is open and its last button is not dimmed.
        // Otherwise everything is closed and nothing is drawn.
        if (Scenes.GetAll<SelectGachaWindow>() is not [var boxes] || Buttons(boxes) is not [.., { Dimmed: false } ten])
        {
            yield return Run(CloseWindows());
            yield break;
        }
        yield return Run(Press(ten, 12));
        Capture("prizes");
        yield return Run(CloseWindows());
    }
}
