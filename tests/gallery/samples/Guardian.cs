namespace Gallery;

public sealed record Guardian(Text Name, Picture Picture, Rarity Rarity, Race Race, int Level, double Damage, int StoneLevel, double? Price);

public sealed record Race(Text Name, Frame Plate)
{
    public static readonly Race
        Human = new(L.Human, Frames.Tag(Colours.Hex("#3A78E0"))), Elf = new(L.Elf, Frames.Tag(Colours.Hex("#0E8F6E"))), Fairy = new(L.Fairy, Frames.Tag(Colours.Hex("#C2498F"))),
        Undead = new(L.Undead, Frames.Tag(Colours.Hex("#7A4B4B"))), Shadow = new(L.Shadow, Frames.Tag(Colours.Hex("#5B5385")));
}
