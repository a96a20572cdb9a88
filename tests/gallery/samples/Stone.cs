namespace Gallery;

public sealed record Stone(Text Name, Nature Nature, Rarity Rarity, int Level, bool Locked = false, Guardian? Wearer = null);

public sealed record Nature(Picture Picture)
{
    public static readonly Nature
        Fire = new(SampleArt.FireStone), Water = new(SampleArt.WaterStone), Wood = new(SampleArt.WoodStone), Light = new(SampleArt.LightStone), Shadow = new(SampleArt.ShadowStone);

    public static readonly Nature[] All = [Fire, Water, Wood, Light, Shadow];
}
