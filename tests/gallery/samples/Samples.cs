namespace Gallery;

/// Five small screens of their own, to try the layer on. The game has none of them.
static class Samples
{
    static Guardian[] Guardians =>
    [
        new(Things.Name(0), SampleArt.Fairy, Rarity.Legend, Race.Fairy, 128, 12.4e6, 7, 1.25e6),
        new(Things.Name(1), SampleArt.Mage, Rarity.Myth, Race.Human, 96, 31.8e6, 12, 96e6),
        new(Things.Name(2), SampleArt.Ninja, Rarity.Epic, Race.Shadow, 200, 8.05e6, 20, null),
        new(Things.Name(3), SampleArt.Elf, Rarity.Rare, Race.Elf, 0, 640e3, 0, 350e3),
        new(Things.Name(4), SampleArt.Vampire, Rarity.Epic, Race.Undead, 0, 410e3, 0, 900e3),
    ];

    public static Text NameOf(Rarity rarity) =>
        rarity == Rarity.Common ? L.Common : rarity == Rarity.Rare ? L.Rare : rarity == Rarity.Epic ? L.Epic : rarity == Rarity.Legend ? L.Legend : L.Myth;

    public static BattleScreen Battle()
    {
        var battle = new BattleScreen();
        battle.Show(gold: 48.2e6, rubies: 6_750, stage: 128, [.. Guardians, .. Guardians]);
        battle.Meet(Things.Name(5), SampleArt.Dragon, SampleArt.Stage, strength: 11_950_000_000, left: 8_254_302_441, seconds: 21);
        battle.Hit(841_394_328);
        battle.Charge((SampleArt.Fire, Colours.Red, 0), (SampleArt.Bolt, Colours.Violet, 0), (SampleArt.Ice, Colours.Sky, 20), (SampleArt.Meteor, Colours.Hex("#C0489A"), 0), (SampleArt.Clover, Colours.Green, 6));
        battle.Announce(0, 3, 0, 1, 12);
        battle.OpenTab(2);
        return battle;
    }

    public static OptionsWindow Options()
    {
        var options = new OptionsWindow();
        options.Show(master: .8f, music: .45f, effects: 1, voices: 0, version: "1.4.2", player: "81-204-553");
        return options;
    }

    public static SummonDialog Dialog()
    {
        var dialog = new SummonDialog();
        dialog.Show(rubies: 2_700);
        return dialog;
    }

    public static SummonResult Result()
    {
        var result = new SummonResult();
        result.Show(
        [
            (Things.Name(6), SampleArt.Dagger, Rarity.Common, false), (Things.Name(7), SampleArt.Potion, Rarity.Common, false), (Things.Name(8), SampleArt.Bow, Rarity.Common, false), (Things.Name(9), SampleArt.Scroll, Rarity.Common, false),
            (Things.Name(10), SampleArt.Shield, Rarity.Rare, false), (Things.Name(11), SampleArt.Axe, Rarity.Rare, true), (Things.Name(12), SampleArt.Ring, Rarity.Rare, false), (Things.Name(13), SampleArt.Wand, Rarity.Epic, true),
            (Things.Name(14), Art.Swords, Rarity.Legend, false), (Things.Name(15), SampleArt.Crown, Rarity.Myth, true),
        ], rubies: 4_050, price: 2_700, sureIn: 37);
        return result;
    }

    public static BagWindow Bag()
    {
        Rarity[] best = [Rarity.Myth, Rarity.Legend, Rarity.Legend, Rarity.Epic, Rarity.Epic, Rarity.Epic, Rarity.Rare, Rarity.Rare, Rarity.Rare, Rarity.Rare];
        Stone[] stones = [.. Enumerable.Range(0, 40).Select(i => new Stone(Things.Name(16), Nature.All[i * 3 % 5], i < best.Length ? best[i] : Rarity.Common, i == 0 ? 15 : Math.Max(0, 13 - i * 2 / 3)))];
        stones[0].Locked = stones[1].Locked = stones[3].Locked = true;
        (stones[0].Wearer, stones[2].Wearer) = (Guardians[0], Guardians[1]);
        var bag = new BagWindow();
        bag.Show(stones, Guardians[0]);
        return bag;
    }
}
