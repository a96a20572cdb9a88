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
        if (number < 0) return DrawNamed(raster, name);
        var moment = (Moment)(number % 10);
        int who = number / 1000, costume = number % 1000 / 10;
        return family switch
        {
            "Guardian" when who is >= 1 and <= 40 => Figures.Person(raster, People.Guardians[who - 1], who, costume, moment),
            "Master" when who == 1 => Figures.Person(raster, People.Pirel, 0, costume, moment),
            "Story" when who is >= 1 and <= 4 => Figures.Person(raster, People.Story[who - 1], who, costume, moment),
            "Death" => Figures.Person(raster, People.Story[1], 2, costume, moment),
            "ServantRaid" => Figures.Person(raster, People.Grumble, 0, 0, moment),
            "Monster" when number / 10 is >= 1 and <= 270 => Creatures.Monster(raster, number / 10, moment),
            "MBoss" or "MBossHigh" when who is >= 1 and <= 30 => Creatures.Servant(raster, who, family == "MBossHigh", moment),
            "Mimic" => Creatures.Mimic(raster, moment),
            "Bg" when who is >= 1 and <= 30 => Lands.Back(raster, who, number % 1000),
            "Stage" when who is >= 1 and <= 30 => Lands.Ground(raster, who, number % 1000),
            "AlbumGuardianBg" when who <= 40 => Lands.Album(raster, who, costume, number % 10 == 1),
            "ComicStoryBg" => Stories.Back(raster, number),
            "StoryImage" => Stories.Chapter(raster, number / 100),
            "IconGuardian" when who is >= 1 and <= 40 => Icons.Portrait(Figures.Person(raster, People.Guardians[who - 1], who, costume, Shown(number))),
            "IconMaster" when who == 1 => Icons.Portrait(Figures.Person(raster, People.Pirel, 0, costume, Shown(number))),
            "IconStoryUnit" when who is >= 1 and <= 4 => Icons.Portrait(Figures.Person(raster, People.Story[who - 1], who, costume, Shown(number))),
            "IconBoss" when number is >= 1 and <= 30 => Icons.Portrait(Creatures.Servant(raster, number, false, Moment.Normal)),
            "IconItem" when number is >= 1 and <= 60 => Icons.Stone(raster, number),
            "ItemFrame" or "AlbumFrame" when number is >= 1 and <= 4 => Plates.Rarity(raster, number),
            "ItemGrade" when number is >= 1 and <= 33 => Plates.Grade(raster, (number - 1) % 3 + 1, number > 3 ? $"+{(number - 1) / 3}" : "IIIII"[..((number - 1) % 3 + 1)], "marks/medal"),
            "GradeNormal" => Plates.Grade(raster, 1, Level(number)),
            "GradeSilver" => Plates.Grade(raster, 2, Level(number)),
            "GradeGold" => Plates.Grade(raster, 3, Level(number), crest: "things/crown"),
            "GradePlatinum" => Plates.Grade(raster, 4, Level(number), crest: "things/crown"),
            "GradeHero" => Plates.Grade(raster, number, "★", crest: "things/crown"),
            _ => Recipes.Thing(family, number) is { } thing ? Icons.Compose(raster, thing) : null,
        };
    }

    static Moment Shown(int number) => number % 10 == 1 ? Moment.Silhouette : Moment.Normal;

    /// Ten steps, then the mark of the hero.
    static string Level(int number) => number > 10 ? "★" : $"{number}";

    /// What has no number: single signs, and buttons with their state at the end.
    static Pixels? DrawNamed(Raster raster, string name)
    {
        var cut = name.LastIndexOf('_');
        if (cut > 0 && Recipes.Button(name[..cut]) is var (shape, sign)) return Plates.Button(raster, shape, sign, name[(cut + 1)..]);
        if (name.StartsWith("Flag")) return Icons.Compose(raster, name is "FlagGlobal" or "FlagGlobal2" ? "globe" : $"flags/{name[4..].ToLowerInvariant()}");
        return Recipes.Sign(name) is { } alone ? Icons.Compose(raster, alone) : Recipes.Button(name) is var (plain, mark) ? Plates.Button(raster, plain, mark, "Normal") : null;
    }
}
