/*
 * Runs two timed activities that ChooseActivity starts: BuyWithGold, due after at most a minute,
 * and TakeGifts, due every five minutes. Buying goes in rounds under a price limit: IsCheap
 * refuses what is above the limit and notes the lowest refused price in _cheapestSkipped, and
 * BuyWithGold then raises the limit to that price for another round. IsCheap therefore changes
 * state, and _maxPrice must be set before it is asked. Gifts end with EquipStones, which handles
 * the stones.
 */
using ForemostUI;
using MainUI;
using T.Guardian;
using T.Master;
using T.Relic;

namespace Playthrough;

// Buys upgrades with gold, the cheapest first, and takes free gifts.
sealed partial class Player
{
    const int FirstBuffStage = 11, RubiesForBuff = 10;
    const double SecondsBetweenGifts = 300;

    /// A price is cheap if it is at most a 20th of the gold. More expensive ones wait, because every touch takes time.
    const int CheapFraction = 20;

    /// <summary>
    /// Times on the clock of Now. When both are due, ChooseActivity takes the gifts first.
    /// </summary>
    double _nextShopping, _nextGifts;

    /// The highest price that is cheap enough, and the lowest one that was above it.
    long _maxPrice, _cheapestSkipped;

    static long Gold => UserData.StorageValue.Gold;
    static Gd.Storage.Storage StorageData => Api.Query.Storage.GetGameData()!;
    static long MaxGold => StorageData.MaxStorageGold(UserData.StorageValue.GoldStorageLevel);

    static long HeroPrice(int levels) =>
        DataBase.Master.Damage.Price(UserData.MasterValue.Level, levels, (int)Api.Query.Relic.GetRelicValue(RelicType.MasterPriceDown));

    /// <summary>
    /// With 1000 gold and a limit of 50, a price of 40 passes, while 70 is refused and noted. A
    /// price of 0 or less is refused without being noted, so it cannot become the next limit.
    /// </summary>
    bool IsCheap(long price)
    {
        if (price <= 0) return false;
        if (price <= _maxPrice && price <= Gold) return true;
        _cheapestSkipped = Math.Min(_cheapestSkipped, price);
        return false;
    }

    /// <summary>
    /// Compares the average price of one level with the limit, but the whole price with the gold.
    /// Notes nothing, because callers have already passed the single price to IsCheap.
    /// </summary>
    bool IsCheapForTen(long price) => price > 0 && price / 10 <= _maxPrice && price <= Gold;

    /// Buys upgrades for Venus and gold: at first all the time, later once a minute.
    IEnumerable<Step> BuyWithGold()
    {
        yield return Run(SpendVenus());
        _maxPrice = Gold / CheapFraction;
        do
        {
            // Uses the lowest refused price of the previous round, or of the previous visit, so it
            // must run before the reset below.
            if (_cheapestSkipped > MaxGold / 2 || Gold > MaxGold * .9) yield return Run(EnlargeVault());
            // If nothing is refused, this value stays above the gold and ends the loop.
            _cheapestSkipped = long.MaxValue;
            if (IsCheap(HeroPrice(1)))
                yield return Run(BuyLevels<MasterMenuItem>(MenuType.Master, 0, static () => UserData.MasterValue.Level, HeroPrice));
            for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
            {
                if (Api.Query.Guardian.GetGameData(type) is { IsOpen: true } guardian) yield return Run(BuyGuardianLevels(guardian));
                // Checked after each guardian, so a boss that has become beatable does not wait
                // for the end of the round.
                if (CanWin) yield return Run(CallBoss());
            }
            // With 1000 gold and 70 as the lowest refused price, the limit rises from 50 to 70,
            // and the next round can buy it.
            _maxPrice = Math.Max(_cheapestSkipped, Gold / CheapFraction);
        }
        while (_cheapestSkipped <= Gold && Window is null);
        // The pause is a hundredth of the time played: 6 seconds after 10 minutes, and 60 from 100
        // minutes on.
        _nextShopping = Now + Math.Clamp(PlayedSeconds / 100, 0, 60);
    }

    /// Takes letters and other gifts. Also buys the two buffs for new players, which cost rubies.
    IEnumerable<Step> TakeGifts()
    {
        _nextGifts = Now + SecondsBetweenGifts;
        foreach (var gift in Scenes.GetAll<RewardBtn>())
        {
            yield return Run(Press(gift.Object.Element, 1));
            if (Scenes.GetAll<PostMenuItem>().Length > 0 && Scenes.GetAll<MenuPanel>() is [var letters])
                yield return Run(Press(letters.Object.GetAll<Button>()[0], 2));
            yield return Run(CloseWindows());
        }
        for (var kind = BuffKind.NewbiTotalDPSplus; kind <= BuffKind.NewbiTAPplus; kind++)
        {
            // Checked for each buff, because the first purchase may leave too few rubies for the
            // second.
            if (_stage < FirstBuffStage || UserData.StorageValue.Ruby < RubiesForBuff) continue;
            if (Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, kind)) continue;
            yield return Run(Open(MenuType.Buff));
            yield return Run(Press(RowButton(Row<BuffMenuItem>(kind - BuffKind.NewbiTotalDPSplus)), LookSeconds));
            yield return Run(PressIn<ActiveBuffWindow>(^1, 1));
        }
        yield return Run(EquipStones());
    }

    /// Buys levels as long as they are cheap. Stops when a press has no effect.
    IEnumerable<Step> BuyLevels<TRow>(MenuType list, int place, Func<int> level, Func<int, long> price) where TRow : MenuWindowItem
    {
        yield return Run(Open(list));
        var row = Row<TRow>(place);
        // Starting at -1 lets the first pass through. Later an unchanged level means that the
        // press did nothing, and repeating it would never end.
        for (var before = -1; before != level() && IsCheap(price(1));)
        {
            before = level();
            yield return Run(Press(RowButton(row, IsCheapForTen(price(10)))));
        }
    }

    IEnumerable<Step> BuyGuardianLevels(Gd.Guardian.Guardian guardian)
    {
        var place = S.GameSystem.Guardian.SortList!.IndexOf(guardian.Type);
        // The number combines level and open skills, so a press that only opens a skill still
        // counts as progress: level 5 with 2 skills is 502, then 503.
        if (IsCheap(guardian.Price(guardian.Level, 1)))
            yield return Run(BuyLevels<GuardianMenuItem>(MenuType.Guardian, place,
                () => guardian.Level * 100 + guardian.OpenSkillCount, count => guardian.Price(guardian.Level, count)));
        if (!HasCheapSkill(guardian)) yield break;
        yield return Run(Open(MenuType.Guardian));
        yield return Run(Press(Row<GuardianMenuItem>(place)?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        Capture(nameof(GuardianInfoWindow));
        var rows = window.Object.GetAll<GuardianSkillMenuItem>();
        for (var slot = 0; slot < guardian.Skills.Length; slot++)
            for (var before = -1; before != guardian.Skills[slot].Level && IsSkillCheap(guardian, slot);)
            {
                before = guardian.Skills[slot].Level;
                yield return Run(Press(RowButton(rows[slot], IsCheapForTen(guardian.SkillPrice(slot, before, 10)))));
            }
        yield return Run(PressIn<GuardianInfoWindow>(0));
    }

    bool HasCheapSkill(Gd.Guardian.Guardian guardian)
    {
        var any = false;
        // The operator |= does not stop at the first cheap skill, so IsCheap notes the refused
        // prices of all slots.
        for (var slot = 0; slot < guardian.Skills.Length; slot++) any |= IsSkillCheap(guardian, slot);
        return any;
    }

    /// <summary>
    /// The level is tested first, so the price of a skill at level 0 or at the maximum is neither
    /// asked nor noted.
    /// </summary>
    bool IsSkillCheap(Gd.Guardian.Guardian guardian, int slot) =>
        guardian.Skills[slot].Level is > 0 and < C.Guardian.MaxSkillLevel and var level && IsCheap(guardian.SkillPrice(slot, level, 1));

    static IEnumerable<Step> EnlargeVault()
    {
        if (!StorageData.CanUpgrageGlodStorage()) yield break;
        yield return Run(Press(Scenes.GetAll<GoldStorageUpgradeBtn>() is [var button] ? button.Object.Element : null, LookSeconds));
        yield return Run(PressIn<GoldStorageUpgradeWindow>(1, 1));
    }
}
