/*
 * Spends gold during play and Venus after a rebirth. BuyUpgrades goes round the hero, the
 * guardians and the vault with a moving price limit, and TryPay enforces it and notes the cheapest
 * refusal, from which the next limit follows. SpendVenus needs no limit: it compares all offers
 * and buys the cheapest until the Venus runs out. Levels change at once, but the damage follows
 * only with UpdateDamage.
 */
using T.Master;
using T.Relic;

namespace Balance;

// What the player buys with gold and Venus, usually the cheapest first.
sealed partial class Player
{
    double _gold, _nextShopping;

    /// The highest price that the player pays at the moment, or the lowest if the player prefers expensive upgrades.
    double _priceLimit;

    /// The lowest price that TryPay refused.
    double _cheapestSkipped;

    /// The size of the gold vault, without the secret safe, which costs rubies.
    double GoldCapacity
    {
        get
        {
            // The two percentages are added before they are applied: 20 and 30 turn a vault of
            // 1000 into 1500.
            var percent = RelicEffect(RelicType.GoldStorageUp) + _guardianCache.골드_보괌함_크기가_퍼센트_증가;
            return DataBase.Storage().GoldStorage[_storage.GoldStorageLevel].MaxGold * (1 + percent / 100);
        }
    }

    /// Returns false if the price is outside the limit, or the player has too little gold.
    bool TryPay(long price)
    {
        // Such a price is not noted as skipped, or it would keep BuyUpgrades in its loop.
        if (price <= 0) return false;
        if ((habit == Habit.BuysMostExpensive ? price >= _priceLimit : price <= _priceLimit) && price <= _gold)
        {
            _gold -= price;
            // 0 stands for no purchase yet, so only the first one sets the time.
            if (_firstUpgrade == 0) _firstUpgrade = _time;
            return true;
        }
        _cheapestSkipped = Math.Min(_cheapestSkipped, price);
        return false;
    }

    /// Buys upgrades: at first after every fight, later once a minute.
    void BuyUpgrades()
    {
        // The pause grows with play time: none at the start, 10 s after 1000 s, and 60 s from 6000
        // s on.
        _nextShopping = _time + Math.Clamp(_time / 100, 0, 60);
        ClaimAchievements();
        if (HasShop) SpendRubies();
        _priceLimit = habit == Habit.BuysMostExpensive ? _gold : _gold / 100;
        // Each round offers everything once under one limit. The loop ends when even the cheapest
        // refused price exceeds the gold and no refill is to be had.
        do
        {
            _cheapestSkipped = double.MaxValue;
            var discount = (int)RelicEffect(RelicType.MasterPriceDown);
            while (TryPay(DataBase.Master.Damage.Price(_hero.Level, 1, discount)))
            {
                _hero.Level++;
                if (DataBase.Instance!.MasterValue.Skills.SkillList.Find(skill => skill.CanLearnMasterLevel == _hero.Level) is { } skill)
                    RecordFirst($"{skill.sType}");
            }
            discount = (int)RelicEffect(RelicType.GuardianPriceDown);
            for (var g = 1; g <= 40; g++)
                if (_guardians.GetIsOpen(g)) UpgradeGuardian(g, discount);
            // Enlarges the vault when the cheapest refused price is over half of it, or when it is
            // more than 90 percent full.
            if (_cheapestSkipped > GoldCapacity / 2 || _gold > GoldCapacity * .9) UpgradeGoldStorage();
            // Moves on to the cheapest refused price, but at least a hundredth of the gold, to
            // avoid tiny steps. With 5000 gold and refusals at 80 and 300, the limit becomes 80.
            // For BuysMostExpensive the limit is a lower bound, which is halved.
            _priceLimit = habit == Habit.BuysMostExpensive ? _priceLimit / 2 : Math.Max(_cheapestSkipped, _gold / 100);
        }
        while (_cheapestSkipped <= _gold || TryRefillGold());
        UpdateDamage();
    }

    /// Buys levels and skills. At some levels, the guardian must learn a skill before the next level.
    void UpgradeGuardian(int g, int discount)
    {
        var skills = DataBase.Instance!.GuardiansValue.GuardianInfo[g].SkillDatas;
        while (true)
        {
            var level = _guardians.GetLevel(g);
            var slot = skills.FindIndex(skill => skill.LimitLevel == level);
            // The sixth skill, slot 5, can be bought only after a guardian's rebirth. Until then
            // it does not hold up the levels.
            if (slot is >= 0 and < 6 && _guardians.GetSkillLevel(g, slot) == 0 && (slot < 5 || _guardians.GetRebirthLevel(g) > 0))
            {
                // An unpaid skill ends the levelling, but learned skills are still upgraded below.
                if (!TryPay(DataBase.Guardian.SkillUpgradePrices(slot, 0, 1, 0))) break;
                _guardians.SetSkillLevel(g, slot, 1);
                RecordFirst($"{skills[slot].SkillType}");
                continue;
            }
            if (level >= C.Guardian.MaxGuardianLevel[0]) break;
            if (!TryPay(DataBase.Discounted(DataBase.Guardian.GetLevelUpgradePrice(level + 1), discount))) break;
            _guardians.SetLevel(g, level + 1);
            // Gives skills that were passed without being learned their first level for free, for
            // instance slot 5 of a guardian without a rebirth.
            for (slot = 0; slot < skills.Count; slot++)
                if (skills[slot].LimitLevel < level + 1 && _guardians.GetSkillLevel(g, slot) == 0) _guardians.SetSkillLevel(g, slot, 1);
        }
        for (var slot = 0; slot < skills.Count; slot++)
        {
            var level = _guardians.GetSkillLevel(g, slot);
            if (level == 0) continue;
            while (level < C.Guardian.MaxSkillLevel && TryPay(DataBase.Guardian.SkillUpgradePrices(slot, level, 1, discount))) level++;
            _guardians.SetSkillLevel(g, slot, level);
        }
    }

    void UpgradeGoldStorage()
    {
        var levels = DataBase.Storage().GoldStorage;
        var level = _storage.GoldStorageLevel;
        // The price stands in the entry of the current level, but the hero level needed stands in
        // the next one.
        if (level + 1 >= levels.Count || _hero.Level < levels[level + 1].CanUpgradeMasterLevel || _gold < levels[level].UpgradePrice)
            return;
        // Paid without TryPay, so neither the price limit nor the time of the first upgrade is
        // involved.
        _gold -= levels[level].UpgradePrice;
        _storage.GoldStorageLevel++;
    }

    /// Buys relics and blessings with Venus, the cheapest first.
    void SpendVenus()
    {
        // Looks at all offers again after each purchase, because prices and limits depend on the
        // new levels.
        while (true)
        {
            var count = Dq.Ask.Relic.HasCount(_relics, false);
            var price = int.MaxValue;
            Action? buy = null;
            // There are 41 relics to summon: 1 to 42 without MasterRelic.
            if (count < 41) Offer(Dq.Ask.Relic.SummonVenus(count + 1), SummonRelic);
            for (var r = 1; r <= 42; r++)
            {
                // The action runs after the loop, when r itself would already be 43, so it needs
                // its own copy. The same holds for blessing below.
                var relic = r;
                var level = Dq.Ask.Relic.GetLevel(_relics, r);
                if (level > 0 && level < Dq.Ask.Relic.MaxLevel(r, Dq.Ask.Relic.IsRebirth(_relics, r)))
                    Offer(Dq.Ask.Relic.UpgradeVenus(_relics, r), () => Dq.Ask.Relic.SetLevel(_relics, relic, level + 1));
            }
            for (var kind = BlessingKind.None + 1; kind < BlessingKind.End; kind++)
            {
                var blessing = kind;
                if (Dq.Ask.Blessing.UpgradePrice(_hero, kind) is > 0 and var cost)
                    Offer(cost, () => _hero.SetBlessingLevel(blessing, _hero.GetBlessingLevel(blessing) + 1));
            }
            if (buy is null || price > _storage.Venus) return;
            _storage.Venus -= price;
            buy();

            void Offer(int offerPrice, Action offer)
            {
                // At equal prices the earlier offer stays: summoning, then relics, then blessings.
                if (offerPrice < price) (price, buy) = (offerPrice, offer);
            }
        }
    }

    void SummonRelic()
    {
        var missing = Enumerable.Range(1, 42).Where(r => r != (int)RelicType.MasterRelic && _relics.GetLevel(r) == 0);
        // A random order makes the first entry a random missing relic. At least one must be
        // missing, or First throws.
        var relic = missing.OrderBy(_ => Dq.RandomNumbers.Source.Next()).First();
        _relics.SetLevel(relic, 1);
        RecordFirst($"{(RelicType)relic}");
    }
}
