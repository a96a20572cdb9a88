/*
 * Improves the player's characters and equipment by operating the game's own windows, as a set of
 * step iterators. Upgrade is the round: when ShouldUpgrade holds, it runs the routines one after
 * another, some of them from the other parts of the class. A typical routine opens a list or
 * window, finds a row or button, presses it, and leaves the windows that follow to ConfirmAll. An
 * iterator runs only while its steps are consumed, so a routine has to be yielded through Do; a
 * plain call does nothing.
 */
using ForemostUI;
using MainUI;
using T.Guardian;
using T.Storage;

namespace Playthrough;

// Upgrades besides those for gold: the wand, the crew, awakenings, alchemy, engravings, stones and costumes.
sealed partial class Player
{
    /// <summary>
    /// The gauge limit is integer arithmetic from left to right, so the multiplication must come
    /// first: with a maximum of 10, 10 * 3 / 4 gives 7, but 3 / 4 * 10 would give 0.
    /// </summary>
    const int FirstGrowth = 30, ReservedRubies = 3000, MostUses = 10, MostWoken = 3, NearlyFullGauge = C.Game.MaxAwakenGage * 3 / 4;
    const double BetweenGrowth = 1500;

    double _nextGrowth;
    /// <summary>
    /// Counts on without a reset. UpgradeGuardian takes it modulo the number of open guardians, so
    /// that each round moves on to another one.
    /// </summary>
    int _nextGuardian;

    bool ShouldUpgrade => _stage >= FirstGrowth && Now >= _nextGrowth && HasTime;

    IEnumerable<Step> Upgrade()
    {
        var left = Now;
        // Set before the first step and counted from the start of the round, so ShouldUpgrade is
        // already false while the round runs. A round that begins at 4000 allows the next one at
        // 5500.
        _nextGrowth = left + BetweenGrowth;
        yield return Do(Claim());
        yield return Do(Use(MenuType.MagicStick, 12, static () => Row<MagicStickLevelItem>()));
        // Row returns null for an index beyond the list, so steps without a row are skipped. Each
        // form that can be paid gets one press per round.
        for (var form = 0; form < C.MagicStick.MaxStep; form++)
            if (Row<MagicStickSkillItem>(form) is { } skill && !RowButton(skill)!.Dimmed)
                yield return Do(Use(MenuType.MagicStick, 1, () => skill));
        yield return Do(Use(MenuType.Servant, 3, static () => Row<ServantMenuItem>()));
        yield return Do(UpgradeGuardian());
        yield return Do(UseGoods());
        yield return Do(UseAlchemy());
        // The free gift of the shop comes by mail.
        if (S.PurchaseManager.DaysUntil(StoreItemType.루비_500) == 0) yield return Do(BuyGoods(StoreItemType.루비_500));
        yield return Do(Awaken());
        if (UserData.StorageValue.Ruby > ReservedRubies) yield return Do(SpendRubies());
        yield return Do(ChangeCostume());
        yield return Do(VisitLobby());
        SkipTime(left);
    }

    /// Buys random awakenings with rubies. As soon as a rebirth is possible, the player saves the price for doubling its Venus.
    IEnumerable<Step> Awaken()
    {
        const StoreItemType ticket = StoreItemType.각성_랜덤_뽑기권;
        // Nothing is held back until a rebirth is possible. With a price of 100 and 500 kept, for
        // example, a purchase needs at least 600 rubies.
        var kept = Api.Query.Master.CanRebirth() ? C.Common.MultipleRebirthRuby : 0;
        // The item is fetched again for each purchase, because buying can change whether another
        // one is allowed.
        for (var woken = 0; woken < MostWoken && Purse.GetStoreItem(ticket) is { CanUse: T.Result.Storage.Success } goods; woken++)
        {
            if (UserData.StorageValue.Ruby < goods.Price + kept) yield break;
            yield return Do(BuyGoods(ticket));
        }
    }

    /// Returns the row of the shop with a matching item, or -1.
    static int FindInShop(Predicate<Gd.Storage.StoreItem> isWanted)
    {
        // The result is also used as the index for Row<CashMenuItem>, so the display order of the
        // items and the order of the rows in the shop have to agree.
        for (var place = 0; place < (int)StoreItemType.End - 1; place++)
            if (Purse.GetStoreItemsByDisplayIndex(place) is { CanDisplay: true } row && isWanted(row)) return place;
        return -1;
    }

    IEnumerable<Step> BuyGoods(StoreItemType goods)
    {
        var place = FindInShop(row => row.Type == goods);
        // An item that the shop does not display is skipped before any window opens.
        if (place < 0) yield break;
        yield return Do(Open(MenuType.Shop));
        yield return Do(Press(RowButton(Row<CashMenuItem>(place)), 1));
        yield return Do(ConfirmAll());
    }

    /// Uses items that the player already has, such as boxes and potions.
    IEnumerable<Step> UseGoods()
    {
        // Searches from the top after each use, since a used item can disappear or stop being
        // usable. The limit ends the loop even if an item stays usable.
        for (var uses = 0; uses < MostUses; uses++)
        {
            var place = FindInShop(static row =>
                row is { IsHasItem: true, CanUse: T.Result.Storage.Success, Type: not StoreItemType.닉네임_변경권 });
            if (place < 0) yield break;
            yield return Do(Open(MenuType.Shop));
            yield return Do(Press(RowButton(Row<CashMenuItem>(place)), 2));
            yield return Do(ConfirmAll());
        }
    }

    /// Presses the button at the end of a row as long as the player can pay.
    IEnumerable<Step> Use(MenuType list, int times, Func<MenuWindowItem?> row)
    {
        yield return Do(Open(list));
        // The row comes from a function, so each pass sees the current button. A missing row gives
        // a null button, which fails the pattern and ends the loop like a dimmed one.
        for (; times > 0 && RowButton(row()) is { Dimmed: false, Interactable: true, Shown: true } button; times--)
        {
            yield return Do(Press(button, 1));
            yield return Do(ConfirmAll());
        }
    }

    /// Confirms all windows above `home`. The last button means yes. Animations continue with a touch. Windows that cannot be confirmed are
    /// closed.
    IEnumerable<Step> ConfirmAll(PopupWindow? home = null)
    {
        // Window is read again on each try, so a chain of windows is worked off one by one. It
        // ends at `home`, when no window is left, or after 30 tries.
        for (var tries = 0; Window is { } window && window != home && tries < 30; tries++)
        {
            Capture(window.Object.Name);
            // Selects the largest amount that the player can pay.
            if (window.Object.GetAll<AmountPicker>(includeHidden: false) is [{ Value: 0 } picker] && picker.Object.GetAll<Slider>() is [var slider])
            {
                // Taps 2 units inside the right end of the slider: with its middle at 200 and a
                // width of 100, at 248. This comes before the buttons are read, so that they can
                // react to the new amount.
                Tap(slider.Middle with { X = slider.Middle.X + slider.Size.X / 2 - 2 });
                yield return 1;
            }
            var buttons = Buttons(window);
            // Tries 0 to 5 press the last button that is not dimmed, tries 6 to 9 the first
            // button, and try 10 starts over. If all buttons are dimmed, `yes` is null and the
            // first one is pressed at once.
            var yes = Array.FindLast(buttons, static button => !button.Dimmed);
            if (buttons.Length == 0) Tap(s_enemy);
            else Tap((tries % 10 > 5 || yes is null ? buttons[0] : yes).Middle);
            yield return 1;
        }
    }

    /// Claims all completed missions.
    IEnumerable<Step> Claim()
    {
        Api.Popup.Open(E.WindowType.MissionsWindow);
        yield return 2;
        // An explanation on top would make the check of the window type fail, so it is closed
        // first.
        yield return Do(Read());
        if (Window is not MissionsWindow missions) yield break;
        foreach (var tab in missions.Object.GetAll<Tab>())
        {
            yield return Do(Press(tab, 1));
            for (var claimed = 0; claimed < 10; claimed++)
            {
                // Looks for a row again after each claim, as the list changes, and takes at most
                // ten per tab.
                if (Array.Find(missions.Object.GetAll<AchievementItem>(includeHidden: false), CanClaim) is not { } row) break;
                yield return Do(Press(row.Object.GetAll<Button>()[^1], 1));
                yield return Do(ConfirmAll(missions));
            }
        }
        yield return Do(PressIn<MissionsWindow>(0));
    }

    /// <summary>
    /// Takes any Behaviour, because Spend also checks raid rewards with it. The last button must
    /// exist, since the index fails on a row without buttons.
    /// </summary>
    static bool CanClaim(Behaviour row) =>
        row.Object.GetAll<Button>()[^1] is { Dimmed: false, IsSelected: false, Interactable: true } button
        && CanTouch(button)
        && HasText(row, Texts.Say(T.Lang.UI.Common.Claim));

    /// Puts the guardians with the lowest rebirth levels into the crew, because only the crew gains from a rebirth.
    IEnumerable<Step> ChooseCrew()
    {
        // The sort is stable, so guardians with equal levels stay in the order of their type
        // numbers.
        var pupils = Enumerable.Range(1, (int)GuardianType.End - 1)
            .Where(UserData.GuardiansValue.GetIsOpen)
            .OrderBy(UserData.GuardiansValue.GetRebirthLevel)
            .Take(C.Master.MaxGuardianCrew)
            .ToList();
        // Remove changes `pupils` while the places are filtered, so ToArray must run before the
        // Zip below. If the crew is 5, 2, 7 and the pupils are 2, 3, 4, then 2 stays, places 0 and
        // 2 remain, and they receive 3 and 4.
        var places = Enumerable.Range(0, C.Master.MaxGuardianCrew)
            .Where(place => !pupils.Remove((int)Api.Query.Master.GuardianCrews(place)))
            .ToArray();
        Api.Popup.Open(E.WindowType.MyInfoWindow);
        yield return 2;
        yield return Do(Read());
        foreach (var (place, pupil) in places.Zip(pupils))
        {
            var row = Row<GuardianCrewItem>(place);
            // An occupied place gets one extra press before the press that leads to the selection.
            if (Api.Query.Master.GuardianCrews(place) != GuardianType.선택안함) yield return Do(Press(RowButton(row), 1));
            yield return Do(Press(RowButton(row), 1));
            var name = Texts.Say(T.SubId.LangGuardian.Name, pupil);
            var friend = Array.Find(Scenes.GetAll<SelectCrewItem>(), friend => friend.Object.Active && HasText(friend, name));
            yield return Do(Press(RowButton(friend), 1));
        }
        Capture("crew");
        yield return Do(ConfirmAll(Scenes.GetAll<MyInfoWindow>() is [var profile] ? profile : null));
        yield return Do(PressIn<MyInfoWindow>(0));
    }

    /// Upgrades the next guardian: the rebirth level, the stones and a costume.
    IEnumerable<Step> UpgradeGuardian()
    {
        var order = S.GameSystem.Guardian.SortList!;
        var friends = order.Where(static type => Api.Query.Guardian.GetGameData(type) is { IsOpen: true }).ToArray();
        if (friends.Length == 0) yield break;
        // The rows follow SortList, which also holds guardians that are not open, so the choice is
        // turned back into its place there. If only the first and third of four are open, a
        // counter of 3 gives 3 % 2 = 1, the third guardian, row 2.
        var row = Row<GuardianMenuItem>(order.IndexOf(friends[_nextGuardian++ % friends.Length]));
        yield return Do(Open(MenuType.Guardian));
        yield return Do(Press(row?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        var tabs = window.Object.GetAll<Tab>();
        // The buttons are looked up by functions, because they are only wanted once their tab has
        // been pressed and its content is showing.
        foreach (var (tab, lesson) in new (int, Func<Button?>)[]
        {
            (0, () => window.Object.GetAll<GuardianRebirthItem>()[0].Object.GetAll<Button>(includeHidden: false)[^1]),
            (1, () => window.Object.GetAll<GuardianEquipItem>()[0].Object.GetAll<Button>()[^2]),
            (2, () => window.Object.GetAll<GuardianEquipItem>()[^1].Object.GetAll<Button>()[^2]),
            (3, () => FindCostumeButton(window)),
        })
        {
            yield return Do(Press(tabs[tab], 1));
            if (lesson() is not { Dimmed: false } button) continue;
            yield return Do(Press(button, 1));
            yield return Do(ConfirmAll(window));
        }
        yield return Do(PressIn<GuardianInfoWindow>(0));
        yield return Do(CloseWindows());
    }

    /// Returns the upgrade button of the first costume that has one, or null.
    static Button? FindCostumeButton(GuardianInfoWindow window)
    {
        // The pattern needs at least two visible buttons, so a costume with a single one is passed
        // over. The button returned may be dimmed, which the caller checks.
        foreach (var clothes in window.Object.GetAll<CostumeListItem>(includeHidden: false))
            if (clothes.Object.GetAll<Button>(includeHidden: false) is [_, .., var last]) return last;
        return null;
    }

    /// Makes the first item on each tab that the player can pay. The awakening gauge is kept for the guardians of the lands, unless it is
    /// nearly full.
    IEnumerable<Step> UseAlchemy()
    {
        yield return Do(Enter(Guide(23)));
        if (Window is not AlchemyWindow laboratory) yield break;
        // The first two ConvertItem rows are the ones held back, and the slice needs at least two
        // of them. Above the limit nothing is excluded.
        MenuWindowItem[] kept = UserData.ServerValue.AwakenGage > NearlyFullGauge ? [] : laboratory.Object.GetAll<ConvertItem>()[..2];
        foreach (var tab in laboratory.Object.GetAll<Tab>())
        {
            yield return Do(Press(tab, 1));
            yield return Do(Read());
            // Hidden rows are left out, so this finds only recipes of the tab that was just
            // pressed.
            var recipes = laboratory.Object.GetAll<MenuWindowItem>(includeHidden: false).Except(kept);
            var brew = recipes.Select(static row => RowButton(row)).FirstOrDefault(static button => button is { Dimmed: false } && CanTouch(button));
            if (brew is null) continue;
            yield return Do(Press(brew, 1));
            yield return Do(ConfirmAll(laboratory));
        }
        // The laboratory was entered through the adventure board, so closing it brings the board
        // back to the top for the next check.
        yield return Do(PressIn<AlchemyWindow>(0, 1));
        // Half of the gauge awakens the guardian of the land.
        if (Window is SubContentsWindow board && Array.Find(board.Object.GetAll<Button>(), Awakens) is { Dimmed: false } awaken)
        {
            yield return Do(Press(awaken, 1));
            yield return Do(PressIn<YesNoWindow>(^1, 2));
            yield return Do(CloseWindows());
        }
        // PressIn does nothing without such a window, so this also holds after CloseWindows above.
        yield return Do(PressIn<SubContentsWindow>(0, 1));
        if (UserData.MapValue.IsAwakenGuardianBossStage) Capture("red-sky");

        static bool Awakens(Button button) =>
            button.Object.GetAll<Label>() is [{ Text: var word }] && word.Equals(Texts.Say(T.Lang.UI.Common.Awaken));
    }

    /// Draws ten prizes at once.
    IEnumerable<Step> Draw()
    {
        UI.G.FocusGachaType = T.Server.GachaType.SeasonCostume;
        Api.Popup.Open(E.WindowType.SelectGachaWindow);
        yield return 2;
        Capture("draw");
        if (Scenes.GetAll<SelectGachaWindow>() is not [var boxes] || Buttons(boxes) is not [.., { Dimmed: false } ten])
        {
            yield return Do(CloseWindows());
            yield break;
        }
        yield return Do(Press(ten, 12));
        Capture("prizes");
        yield return Do(CloseWindows());
    }
}
