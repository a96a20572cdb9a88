namespace Wandlight.Recipes;

/// Draws pictures by name: "Guardian_07021", "Monster_01230".
/// The game requests thousands of pictures by name, but contains only a few hundred files. The others are drawn at the first request, and
/// R.Named.Sprite(name) returns them. For a name without a recipe, a question mark is shown and a warning is logged. If a window requests
/// numbers for which there are no ids, add their names to PictureNames in the tests.
/// People, Creatures and Lands describe the characters and places. Recipes describes small icons in short lists: potion#FF5C78+crown:10% is
/// a pink potion with a crown and "10%".
/// PictureParts reads the files: a sheet of pictures/people, monsters or servants contains a figure, and at its right the masks for
/// the colours of its clothes. Collage combines the parts. A unit's picture is 400 pixels wide and high, with the feet 22 above the lower
/// edge; the battle field shows it at 0.62 of that size. Bg_ and Stage_ are as large as the screen, and are drawn over each other.
/// Drawing takes 3 to 30 ms, which is too long within a frame. Sprite.Prepare draws a picture in advance on another thread. This is done
/// for units that are loaded, for pictures just outside a list, and for those of a window that opens. Pictures that take even longer, such
/// as landscapes, are made in advance by tools/art.
public static class Artist
{
    /// Returns null for a name without a recipe, or if the platform cannot draw.
    public static Pixels? Draw(string name)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        var cut = name.IndexOf('_');
        var family = cut < 0 ? name : name[..cut];
        // Only five digits are a number. Fewer are a part of the name.
        var number = cut >= 0 && name.Length - cut == 6 && int.TryParse(name.AsSpan(cut + 1), out var digits) ? digits : -1;
        if (number < 0) return DrawNamed(raster, name);
        var variant = (Variant)(number % 10);
        int unit = number / 1000, costume = number % 1000 / 10;
        if (Find(family, unit) is { } person) return Figures.DrawPerson(raster, person, unit, costume, variant);
        if (family is "IconGuardian" or "IconMaster" or "IconStoryUnit" && Find(family[4..], unit) is { } known)
            return Figures.Portrait(raster, known, unit, costume, Shown(number));
        return family switch
        {
            "Monster" when number / 10 is >= 1 and <= 270 => Creatures.Monster(raster, number / 10, variant),
            "MBoss" or "MBossHigh" when unit is >= 1 and <= 30 => Creatures.Servant(raster, unit, family == "MBossHigh", variant),
            "Mimic" => Creatures.Mimic(raster, variant),
            "Bg" when unit <= 40 => Lands.Background(raster, unit, number % 1000),
            "Stage" when unit <= 40 => Lands.Ground(raster, unit, number % 1000),
            "AlbumGuardianBg" when unit <= 40 => Lands.Album(raster, unit, costume, number % 10 == 1),
            "ComicStoryBg" => Stories.Background(raster, number),
            "StoryImage" => Stories.Chapter(raster, number / 100),
            // Champions of the later seasons are shown as a guardian in a costume.
            "IconGuardian" when unit > 40 =>
                Figures.Portrait(raster, People.Guardians[unit * 7 % 40], unit * 7 % 40 + 1, unit % 8 + 2, Shown(number)),
            "IconBoss" when unit is >= 1 and <= 30 => Icons.Portrait(Creatures.Servant(raster, unit, costume == 1, Shown(number))),
            "IconItem" when number is >= 1 and <= 60 => Icons.Stone(raster, number),
            "ItemFrame" or "AlbumFrame" when number is >= 1 and <= 4 => Plates.Rarity(raster, number),
            "IconBase" when number is >= 1 and <= 9 => Plates.Ground(raster, number),
            "ItemGrade" when number is >= 1 and <= 3 => Plates.Grade(raster, number, new string('I', number), "marks/medal"),
            "ItemGrade" when number is > 3 and <= 33 =>
                Plates.Grade(raster, (number - 1) % 3 + 1, $"+{(number - 1) / 3}", "marks/medal"),
            // How often a stone was engraved.
            "IconEngrave" when number is >= 1 and <= 10 => Plates.Grade(raster, (number + 2) / 3, $"{number}", "marks/badge"),
            "GradeNormal" => Plates.Grade(raster, 1, Level(number)),
            "GradeSilver" => Plates.Grade(raster, 2, Level(number)),
            "GradeGold" => Plates.Grade(raster, 3, Level(number), crest: "things/crown"),
            "GradePlatinum" => Plates.Grade(raster, 4, Level(number), crest: "things/crown"),
            // Heroes, in the colour of their grade. Numbers above 10 stand for the next rank, which has two stars.
            "GradeHero" when number > 10 => Plates.Grade(raster, number % 10, "★★", "marks/medal", "things/crown"),
            "GradeHero" => Plates.Grade(raster, number % 10, "★", "marks/badge", "things/crown"),
            "CutInBg" when number is >= 1 and <= 5 => Panels.CutIn(raster, number),
            "MasterSkill" when number > 10 => Panels.Balloon(raster, Recipes.Thing("IconSkill", number - 10)),
            "MasterSkill" => Panels.Disc(raster, Recipes.Thing("IconSkill", number)),
            // The hero's first skill looks like the selected wand.
            "PirelSkill" => Panels.Disc(raster, Recipes.GetWandSkill(number)),
            "Iconpirel" when Recipes.GetWandSkill(number) is { } strike => Icons.Compose(raster, strike),
            "IconRaceB" or "IconRaceC" => Panels.Disc(raster, Recipes.Thing("IconRace", number)),
            "Warning" => Panels.Warning(raster, warp: number == 1),
            "GuardianName" when number == 0 => Panels.Name(raster, "Senagel"),
            "GuardianName" when number == 100 => Panels.Name(raster, "Old Grumble"),
            "GuardianName" => Panels.Name(raster, $"{(T.Guardian.GuardianType)number}"),
            "LobbyBg" when unit <= 40 => Lands.Card(raster, unit, costume, number % 10 == 1),
            // A gacha has the same banner everywhere. The tens of its number stand for the window.
            "BannerGacha" when number > 10 => Draw($"BannerGacha_{(number == 23 ? 4 : number % 10):00000}"),
            "BannerHistory" => Season(raster, number, "trophy", .6f),
            "ReturnBanner" => Season(raster, number, "calendar+refresh", .3f),
            "IconSeason" => Plates.Grade(raster, (number + 3) % 4 + 1, $"{number}", "marks/medal"),
            "IconSeasonB" => Plates.Grade(raster, (number + 3) % 4 + 1, $"{number}", "marks/badge"),
            "IconRanking" when number is >= 1 and <= 3 => Icons.Compose(raster, Recipes.Thing("IconMedal", 4 - number)!),
            "IconRanking" => Plates.Grade(raster, 1, $"{number}", "marks/medal"),
            // The colour of the medal changes with every fifth step.
            "IconMission" when number is >= 1 and <= 20 => Plates.Grade(raster, (number + 4) / 5, $"{number}", "marks/medal"),
            // Unclaimed rewards have a coloured ground. Claimed ones are grey.
            "IconRewardBg" when number is >= 1 and <= 3 => Plates.Rarity(raster, number == 1 ? 2 : 1),
            "IconRewardItemB" => Recipes.Thing("IconRewardItem", number) is { } taken ? Icons.Compose(raster, taken)?.Greyed() : null,
            // The box that is opened is shown large, so it is drawn at twice the size.
            "ItemEffect" when Recipes.Thing(family, number) is { } box => Icons.Compose(raster, box, 2 * Icons.Side),
            "IconMainTale" => Stories.Icon(raster, number, isShort: false),
            "IconSubTale" => Stories.Icon(raster, number, isShort: true),
            _ => Recipes.Thing(family, number) is { } thing ? Icons.Compose(raster, thing) : Panels.Draw(raster, name, family, number),
        };
    }

    static Person? Find(string family, int unit) => family switch
    {
        "Guardian" when unit is >= 1 and <= 40 => People.Guardians[unit - 1],
        "Master" when unit == 1 => People.Pirel,
        "Story" or "StoryUnit" when unit is >= 1 and <= 4 => People.Story[unit - 1],
        "Death" => People.Story[1],
        "ServantRaid" => People.Grumble,
        _ => null,
    };

    /// Season 0, which only one edition has, is shown without a number.
    static Pixels Season(Raster raster, int season, string thing, float letters) => Lands.Banner(
        raster, (season * 7 + 29) % 30 + 1, Lands.TimeOf(season), thing, season > 0 ? $"{season}" : "", letters: letters);

    static Variant Shown(int number) => number % 10 == 1 ? Variant.Silhouette : Variant.Normal;

    /// Levels above 10 are shown as a star.
    static string Level(int number) => number > 10 ? "★" : $"{number}";

    static readonly string[] States =
        ["Click", "Normal", "Disable", "Enable", "DisableClick", "DisableNormal", "EnableClick", "EnableNormal"];

    /// Draws pictures without a number: single signs, and buttons whose names end with their state.
    static Pixels? DrawNamed(Raster raster, string name)
    {
        var cut = name.LastIndexOf('_');
        if (cut > 0 && States.Contains(name[(cut + 1)..]) && Recipes.Button(name[..cut]) is var (shape, sign))
            return Plates.Button(raster, shape, sign, name[(cut + 1)..]);
        if (name.StartsWith("Flag"))
            return Icons.Compose(raster, name is "FlagGlobal" or "FlagGlobal2" ? "globe" : $"flags/{name[4..].ToLowerInvariant()}");
        if (name.StartsWith("IconName")) return Panels.Name(raster, name[8..], 160);
        // The name of the language, as its speakers write it.
        if (name.StartsWith("Language_"))
        {
            var code = name[9..];
            return Panels.Name(raster, Array.Find(T.Option.Language.All, language => language.Code == code)?.Name ?? code, 240);
        }
        return name switch
        {
            "LobbyMain" => Lands.Whole(raster, 0).Pixels,
            "MainCharaterPirel" => Figures.DrawPerson(raster, People.Pirel, 0, 0, Variant.Normal),
            "BackGround" => Lands.Whole(raster, 14).Pixels,
            "BackGround2" => Lands.Whole(raster, 14, 2).Pixels,
            "Stella1" => Figures.DrawPerson(raster, People.Guardians[13], 14, 0, Variant.Normal),
            "Stella2" => Figures.DrawPerson(raster, People.Guardians[13], 14, 0, Variant.Laugh),
            "Stella3" => Figures.DrawPerson(raster, People.Guardians[13], 14, 0, Variant.Sadness),
            "AngelPig" => Creatures.AngelPig(raster),
            "Logo" => PictureParts.Read(raster, "logo/wandlight", 550),
            "Balloon" => PictureParts.Part(raster, "marks/balloon", 200),
            "CutInBg" => Panels.CutIn(raster, 2),
            "StageDoor" => Icons.Compose(raster, "door", 256),
            "GameExit" => Icons.Compose(raster, "door", 160),
            _ when Recipes.Sign(name) is { } alone => Icons.Compose(raster, alone),
            _ when Recipes.Button(name) is var (plain, mark) => Plates.Button(raster, plain, mark, "Normal"),
            _ => Panels.Draw(raster, name, name, 0),
        };
    }
}
