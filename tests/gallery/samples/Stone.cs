namespace Gallery;

public sealed class Stone(Text name, Nature nature, Rarity rarity, int level)
{
    public Text Name => name;
    public Nature Nature => nature;
    public Rarity Rarity => rarity;
    public int Level { get; set; } = level;
    public bool Locked { get; set; }
    public Guardian? Wearer { get; set; }
}

public sealed record Nature(Picture Picture)
{
    public static readonly Nature
        Fire = new(SampleArt.FireStone), Water = new(SampleArt.WaterStone), Wood = new(SampleArt.WoodStone), Light = new(SampleArt.LightStone), Shadow = new(SampleArt.ShadowStone);

    public static readonly Nature[] All = [Fire, Water, Wood, Light, Shadow];
}
