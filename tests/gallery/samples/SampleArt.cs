using static Wandlight.Layout.Art;

namespace Gallery;

/// Pictures that only the sample screens show.
static class SampleArt
{
    public static readonly Picture
        Meadow = Picture("scenes/meadow"), CrystalBall = Picture("icons/crystal-ball"),
        Fire = Picture("icons/fire"), Bolt = Picture("icons/bolt"), Ice = Picture("icons/ice"), Meteor = Picture("icons/meteor"), Clover = Picture("icons/clover"),
        Dagger = Picture("icons/dagger"), Shield = Picture("icons/shield"), Bow = Picture("icons/bow"), Ring = Picture("icons/ring"), Axe = Picture("icons/axe"),
        Potion = Picture("icons/potion"), Wand = Picture("icons/wand"), Crown = Picture("icons/crown"), Scroll = Picture("icons/scroll"),
        Fairy = Picture("portraits/fairy"), Mage = Picture("portraits/mage"), Ninja = Picture("portraits/ninja"), Elf = Picture("portraits/elf"), Vampire = Picture("portraits/vampire"),
        Dragon = Picture("enemies/dragon"),
        FireStone = Picture("stones/fire"), WaterStone = Picture("stones/water"), WoodStone = Picture("stones/wood"), LightStone = Picture("stones/light"), ShadowStone = Picture("stones/shadow"),
        Korea = Picture("flags/korea"), America = Picture("flags/america"), Japan = Picture("flags/japan"), Taiwan = Picture("flags/taiwan"), Germany = Picture("flags/germany"),
        France = Picture("flags/france"), Spain = Picture("flags/spain"), Brazil = Picture("flags/brazil"), Russia = Picture("flags/russia");

    /// The enemies of a stage, the boss last.
    public static readonly Picture[] Stage = [.. new[] { "mushroom", "frog", "bat", "octopus", "wolf", "ghost", "scorpion", "ogre", "dragon-head" }.Select(name => Picture($"enemies/{name}"))];
}
