using ForemostUI;
using MainUI;
using T.Guardian;
using T.Master;
using T.Relic;

namespace Playthrough;

// What the player buys with gold, always the cheapest first.
sealed partial class Player
{
    const int Ten = 10, FreeStage = 11, RubiesForBuff = 10;

    /// A price is cheap if it is at most a 20th of the gold. More expensive ones wait, because every touch takes time.
    const int Part = 20;

    /// Seconds between two looks at the free gifts.
    const double Gifts = 300;

    double _nextShopping, _nextGifts;
    long _limit, _cheapest;

    static long Gold => UserData.StorageValue.Gold;
    static Gd.Storage.Storage Purse => Api.Query.Storage.GetGameData()!;
    static long MaxGold => Purse.MaxStorageGold(UserData.StorageValue.GoldStorageLevel);

    static long HeroPrice(int levels) =>
        DataBase.Master.Damage.Price(UserData.MasterValue.Level, levels, (int)Api.Query.Relic.GetRelicValue(RelicType.MasterPriceDown));

    /// Whether the price is cheap enough.
    bool IsWorth(long price)
    {
        if (price <= 0) return false;
        if (price <= _limit && price <= Gold) return true;
        _cheapest = Math.Min(_cheapest, price);
        return false;
    }

    bool IsWorthTen(long price) => price > 0 && price / Ten <= _limit && price <= Gold;

    /// Buys upgrades: at first all the time, later once a minute.
    IEnumerable<Step> Shop()
    {
        yield return Do(SpendVenus());
        _limit = Gold / Part;
        do
        {
            if (_cheapest > MaxGold / 2 || Gold > MaxGold * .9) yield return Do(EnlargeStorage());
            _cheapest = long.MaxValue;
            if (IsWorth(HeroPrice(1)))
                yield return Do(Buy<MasterMenuItem>(MenuType.Master, 0, static () => UserData.MasterValue.Level, HeroPrice));
            for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
            {
                if (Api.Query.Guardian.GetGameData(type) is { IsOpen: true } guardian) yield return Do(BuyLevels(guardian));
                if (CanWin) yield return Do(CallBoss());
            }
            _limit = Math.Max(_cheapest, Gold / Part);
        }
        while (_cheapest <= Gold && Window is null);
        _nextShopping = Now + Math.Clamp(Played / 100, 0, 60);
    }

    /// Takes letters and other gifts. Also buys the two buffs for new players, which cost rubies.
    IEnumerable<Step> TakeGifts()
    {
        _nextGifts = Now + Gifts;
        foreach (var gift in Scenes.GetAll<RewardBtn>())
        {
            yield return Do(Press(gift.Object.Element, 1));
            if (Scenes.GetAll<PostMenuItem>().Length > 0 && Scenes.GetAll<MenuPanel>() is [var letters])
                yield return Do(Press(letters.Object.GetAll<Button>()[0], 2));
            yield return Do(CloseWindows());
        }
        for (var kind = BuffKind.NewbiTotalDPSplus; kind <= BuffKind.NewbiTAPplus; kind++)
        {
            if (_stage < FreeStage || UserData.StorageValue.Ruby < RubiesForBuff || Dq.Ask.Buff.IsBuffActive(UserData.ServerValue, kind))
                continue;
            yield return Do(Open(MenuType.Buff));
            yield return Do(Press(RowButton(Row<BuffMenuItem>(kind - BuffKind.NewbiTotalDPSplus)), Glance));
            yield return Do(PressIn<ActiveBuffWindow>(^1, 1));
        }
        yield return Do(WearStones());
    }

    /// Buys levels as long as they are cheap. Stops when a press has no effect.
    IEnumerable<Step> Buy<TRow>(MenuType list, int place, Func<int> level, Func<int, long> price) where TRow : MenuWindowItem
    {
        yield return Do(Open(list));
        var row = Row<TRow>(place);
        for (var before = -1; before != level() && IsWorth(price(1));)
        {
            before = level();
            yield return Do(Press(RowButton(row, IsWorthTen(price(Ten)))));
        }
    }

    IEnumerable<Step> BuyLevels(Gd.Guardian.Guardian guardian)
    {
        var place = S.GameSystem.Guardian.SortList!.IndexOf(guardian.Type);
        if (IsWorth(guardian.Price(guardian.Level, 1)))
            yield return Do(Buy<GuardianMenuItem>(MenuType.Guardian, place, () => guardian.Level * 100 + guardian.OpenSkillCount, count =>
                guardian.Price(guardian.Level, count)));
        if (!IsWorthAnySkill(guardian)) yield break;
        yield return Do(Open(MenuType.Guardian));
        yield return Do(Press(Row<GuardianMenuItem>(place)?.Object.Element, 1));
        if (Window is not GuardianInfoWindow window) yield break;
        Capture(nameof(GuardianInfoWindow));
        var rows = window.Object.GetAll<GuardianSkillMenuItem>();
        for (var slot = 0; slot < guardian.Skills.Length; slot++)
            for (var before = -1; before != guardian.Skills[slot].Level && IsWorthSkill(guardian, slot);)
            {
                before = guardian.Skills[slot].Level;
                yield return Do(Press(RowButton(rows[slot], IsWorthTen(guardian.SkillPrice(slot, before, Ten)))));
            }
        yield return Do(PressIn<GuardianInfoWindow>(0));
    }

    bool IsWorthAnySkill(Gd.Guardian.Guardian guardian)
    {
        var any = false;
        for (var slot = 0; slot < guardian.Skills.Length; slot++) any |= IsWorthSkill(guardian, slot);
        return any;
    }

    bool IsWorthSkill(Gd.Guardian.Guardian guardian, int slot) =>
        guardian.Skills[slot].Level is > 0 and < C.Guardian.MaxSkillLevel and var level && IsWorth(guardian.SkillPrice(slot, level, 1));

    static IEnumerable<Step> EnlargeStorage()
    {
        if (!Purse.CanUpgrageGlodStorage()) yield break;
        yield return Do(Press(Scenes.GetAll<GoldStorageUpgradeBtn>() is [var way] ? way.Object.Element : null, Glance));
        yield return Do(PressIn<GoldStorageUpgradeWindow>(1, 1));
    }
}
