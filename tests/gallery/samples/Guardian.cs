namespace Gallery;

public sealed class Guardian(Text name, Picture picture, Rarity rarity, Race race, int level, double damage, int stoneLevel, double? price)
{
    public Text Name => name;
    public Picture Picture => picture;
    public Rarity Rarity => rarity;
    public Race Race => race;
    public int StoneLevel => stoneLevel;
    public int Level { get; private set; } = level;
    public double Damage { get; private set; } = damage;

    /// Of the next level; null at the last.
    public double? Price { get; private set; } = price;

    public bool Hired => Level > 0;

    public void Rise() => (Level, Damage, Price) = (Level + 1, Hired ? Damage * 1.04 : Damage, Price * 1.07);
}

public sealed record Race(Text Name, Frame Plate)
{
    public static readonly Race
        Human = new(L.Human, Frames.Tag(Colours.Hex("#3170DA"))), Elf = new(L.Elf, Frames.Tag(Colours.Hex("#0A7F60"))), Fairy = new(L.Fairy, Frames.Tag(Colours.Hex("#C2498F"))),
        Undead = new(L.Undead, Frames.Tag(Colours.Hex("#7A4B4B"))), Shadow = new(L.Shadow, Frames.Tag(Colours.Hex("#5B5385")));
}
