namespace Wandlight.Recipes;

/// Turns the name of a picture that no file has into its pixels: "Guardian_07021", "Monster_01230".
public static class Artist
{
    /// Null for a name without a recipe, and where nothing can be drawn.
    public static Pixels? Draw(string name)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        var cut = name.IndexOf('_');
        var family = cut < 0 ? name : name[..cut];
        var number = cut >= 0 && int.TryParse(name.AsSpan(cut + 1), out var digits) ? digits : -1;
        return family switch
        {
            "Guardian" when number / 1000 is >= 1 and <= 40 => Figures.Person(raster, People.Guardians[number / 1000 - 1], number / 1000, number % 1000 / 10, (Look)(number % 10)),
            "Master" when number / 1000 == 1 => Figures.Person(raster, People.Pirel, 0, number % 1000 / 10, (Look)(number % 10)),
            "Story" when number / 1000 is >= 1 and <= 4 => Figures.Person(raster, People.Story[number / 1000 - 1], number / 1000, number % 1000 / 10, (Look)(number % 10)),
            "Monster" when number / 10 is >= 1 and <= 270 => Creatures.Monster(raster, number / 10, (Look)(number % 10)),
            "MBoss" or "MBossHigh" when number / 1000 is >= 1 and <= 30 => Creatures.Servant(raster, number / 1000, family == "MBossHigh", (Look)(number % 10)),
            "Bg" when number / 1000 is >= 1 and <= 30 => Lands.Back(raster, number / 1000),
            "Stage" when number / 1000 is >= 1 and <= 30 => Lands.Ground(raster, number / 1000),
            _ => null,
        };
    }
}
