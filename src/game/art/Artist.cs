namespace Wandlight.Recipes;

/// Turns the name of a picture that no file has into its pixels: "Guardian_07021", "Monster_01230".
/// The game asks for pictures by name, thousands of them, from a few hundred files; what has no file of its own is drawn when somebody
/// first asks, and R.Named.Sprite(name) keeps it. A name without a recipe shows a question mark and one line in the log; what windows ask
/// for beyond the numbers of ids belongs into the tests' PictureNames.
/// Who somebody is stands in People, Creatures and Lands; what small icons show in Recipes, as short lists: potion#FF5C78+crown:10% is a
/// pink potion with a crown and "10%".
/// Wardrobe reads the files: a sheet of pictures/people, monsters or servants holds somebody, and at its right where the clothes are, so
/// that they can be dyed. Collage puts parts together, pixel by pixel. A unit's picture is 400 pixels wide and high and stands 22 above its
/// lower edge; on the battle field it is shown at 0.62 of that. Bg_ and Stage_ are as large as the screen and lie on each other.
/// Drawing takes 3 to 30 ms, more than a frame can spare. Whoever knows what comes next calls Sprite.Prepare: another thread draws it, and
/// who needs it earlier draws it himself. Units that are loaded, pictures just outside a list and those of a window that opens do so
/// already. Whatever would take too long while playing, such as landscapes, is drawn once by tools/art.
public static class Artist
{
    /// Null for a name without a recipe, and where nothing can be drawn.
    public static Pixels? Draw(string name)
    {
        if (Loop.Platform.Raster is not { } raster) return null;
        var cut = name.IndexOf('_');
        var family = cut < 0 ? name : name[..cut];
        // Five digits count; fewer are a part of the name.
        var number = cut >= 0 && name.Length - cut == 6 && int.TryParse(name.AsSpan(cut + 1), out var digits) ? digits : -1;
        if (number < 0) return DrawNamed(raster, name);
        var moment = (Moment)(number % 10);
        int who = number / 1000, costume = number % 1000 / 10;
        if (Find(family, who) is { } person) return Figures.Person(raster, person, who, costume, moment);
        if (family is "IconGuardian" or "IconMaster" or "IconStoryUnit" && Find(family[4..], who) is { } known)
            return Figures.Portrait(raster, known, who, costume, Shown(number));
        return family switch
        {
            "Monster" when number / 10 is >= 1 and <= 270 => Creatures.Monster(raster, number / 10, moment),
            "MBoss" or "MBossHigh" when who is >= 1 and <= 30 => Creatures.Servant(raster, who, family == "MBossHigh", moment),
            "Mimic" => Creatures.Mimic(raster, moment),
            "Bg" when who <= 40 => Lands.Back(raster, who, number % 1000),
            "Stage" when who <= 40 => Lands.Ground(raster, who, number % 1000),
            "AlbumGuardianBg" when who <= 40 => Lands.Album(raster, who, costume, number % 10 == 1),
            "ComicStoryBg" => Stories.Back(raster, number),
            "StoryImage" => Stories.Chapter(raster, number / 100),
            // Champions of the later seasons: a guardian in a costume of that time.
            "IconGuardian" when who > 40 =>
                Figures.Portrait(raster, People.Guardians[who * 7 % 40], who * 7 % 40 + 1, who % 8 + 2, Shown(number)),
            "IconBoss" when who is >= 1 and <= 30 => Icons.Portrait(Creatures.Servant(raster, who, costume == 1, Shown(number))),
            "IconItem" when number is >= 1 and <= 60 => Icons.Stone(raster, number),
            "ItemFrame" or "AlbumFrame" when number is >= 1 and <= 4 => Plates.Rarity(raster, number),
            "IconBase" when number is >= 1 and <= 9 => Plates.Ground(raster, number),
            "ItemGrade" when number is >= 1 and <= 3 => Plates.Grade(raster, number, new string('I', number), "marks/medal"),
            "ItemGrade" when number is > 3 and <= 33 =>
                Plates.Grade(raster, (number - 1) % 3 + 1, $"+{(number - 1) / 3}", "marks/medal"),
            // How often a stone was worked on. It is small, so it is nothing but a number.
            "IconEngrave" when number is >= 1 and <= 10 => Plates.Grade(raster, (number + 2) / 3, $"{number}", "marks/badge"),
            "GradeNormal" => Plates.Grade(raster, 1, Level(number)),
            "GradeSilver" => Plates.Grade(raster, 2, Level(number)),
            "GradeGold" => Plates.Grade(raster, 3, Level(number), crest: "things/crown"),
            "GradePlatinum" => Plates.Grade(raster, 4, Level(number), crest: "things/crown"),
            // Heroes have their grade's colour; those behind ten went on and became a myth.
            "GradeHero" when number > 10 => Plates.Grade(raster, number % 10, "★★", "marks/medal", "things/crown"),
            "GradeHero" => Plates.Grade(raster, number % 10, "★", "marks/badge", "things/crown"),
            "CutInBg" when number is >= 1 and <= 5 => Panels.CutIn(raster, number),
            "MasterSkill" when number > 10 => Panels.Balloon(raster, Recipes.Thing("IconSkill", number - 10)),
            "MasterSkill" => Panels.Disc(raster, Recipes.Thing("IconSkill", number)),
            // His first skill takes on the look of the wand.
            "PirelSkill" => Panels.Disc(raster, Recipes.Strike(number)),
            "Iconpirel" when Recipes.Strike(number) is { } strike => Icons.Compose(raster, strike),
            "IconRaceB" or "IconRaceC" => Panels.Disc(raster, Recipes.Thing("IconRace", number)),
            "Warning" => Panels.Warning(raster, warp: number == 1),
            "GuardianName" when number == 0 => Panels.Name(raster, "Senagel"),
            "GuardianName" when number == 100 => Panels.Name(raster, "Old Grumble"),
            "GuardianName" => Panels.Name(raster, $"{(T.Guardian.GuardianType)number}"),
            "LobbyBg" when who <= 40 => Lands.Card(raster, who, costume, number % 10 == 1),
            // A draw shows the same banner on its way: before it, while counting, with what it gave, in the lobby.
            "BannerGacha" when number > 10 => Draw($"BannerGacha_{(number == 23 ? 4 : number % 10):00000}"),
            "BannerHistory" => Season(raster, number, "trophy", .6f),
            "ReturnBanner" => Season(raster, number, "calendar+refresh", .3f),
            "IconSeason" => Plates.Grade(raster, (number + 3) % 4 + 1, $"{number}", "marks/medal"),
            "IconSeasonB" => Plates.Grade(raster, (number + 3) % 4 + 1, $"{number}", "marks/badge"),
            "IconRanking" when number is >= 1 and <= 3 => Icons.Compose(raster, Recipes.Thing("IconMedal", 4 - number)!),
            "IconRanking" => Plates.Grade(raster, 1, $"{number}", "marks/medal"),
            // Achievements and levels are told apart by how far somebody is.
            "IconMission" when number is >= 1 and <= 20 => Plates.Grade(raster, (number + 4) / 5, $"{number}", "marks/medal"),
            // What waits for its day shines; what was taken is grey.
            "IconRewardBg" when number is >= 1 and <= 3 => Plates.Rarity(raster, number == 1 ? 2 : 1),
            "IconRewardItemB" => Recipes.Thing("IconRewardItem", number) is { } taken ? Icons.Compose(raster, taken)?.Greyed() : null,
            // A box to be opened fills a third of the screen.
            "ItemEffect" when Recipes.Thing(family, number) is { } box => Icons.Compose(raster, box, 2 * Icons.Side),
            "IconMainTale" => Stories.Icon(raster, number, isShort: false),
            "IconSubTale" => Stories.Icon(raster, number, isShort: true),
            _ => Recipes.Thing(family, number) is { } thing ? Icons.Compose(raster, thing) : Panels.Draw(raster, name, family, number),
        };
    }

    static Person? Find(string family, int who) => family switch
    {
        "Guardian" when who is >= 1 and <= 40 => People.Guardians[who - 1],
        "Master" when who == 1 => People.Pirel,
        "Story" or "StoryUnit" when who is >= 1 and <= 4 => People.Story[who - 1],
        "Death" => People.Story[1],
        "ServantRaid" => People.Grumble,
        _ => null,
    };

    /// One edition counts its seasons from 0.
    static Pixels Season(Raster raster, int season, string thing, float letters) => Lands.Banner(
        raster, (season * 7 + 29) % 30 + 1, Lands.TimeOf(season), thing, season > 0 ? $"{season}" : "", letters: letters);

    static Moment Shown(int number) => number % 10 == 1 ? Moment.Silhouette : Moment.Normal;

    /// Ten steps, then the mark of the hero.
    static string Level(int number) => number > 10 ? "★" : $"{number}";

    static readonly string[] States =
        ["Click", "Normal", "Disable", "Enable", "DisableClick", "DisableNormal", "EnableClick", "EnableNormal"];

    /// What has no number: single signs, and buttons with their state at the end.
    static Pixels? DrawNamed(Raster raster, string name)
    {
        var cut = name.LastIndexOf('_');
        if (cut > 0 && States.Contains(name[(cut + 1)..]) && Recipes.Button(name[..cut]) is var (shape, sign))
            return Plates.Button(raster, shape, sign, name[(cut + 1)..]);
        if (name.StartsWith("Flag"))
            return Icons.Compose(raster, name is "FlagGlobal" or "FlagGlobal2" ? "globe" : $"flags/{name[4..].ToLowerInvariant()}");
        if (name.StartsWith("IconName")) return Panels.Name(raster, name[8..], 160);
        // Each in its own words.
        if (name.StartsWith("Language_"))
        {
            var code = name[9..];
            return Panels.Name(raster, Array.Find(T.Option.Language.All, language => language.Code == code)?.Name ?? code, 240);
        }
        return name switch
        {
            "LobbyMain" => Lands.Whole(raster, 0).Pixels,
            "MainCharaterPirel" => Figures.Person(raster, People.Pirel, 0, 0, Moment.Normal),
            "BackGround" => Lands.Whole(raster, 14).Pixels,
            "BackGround2" => Lands.Whole(raster, 14, 2).Pixels,
            "Stella1" => Figures.Person(raster, People.Guardians[13], 14, 0, Moment.Normal),
            "Stella2" => Figures.Person(raster, People.Guardians[13], 14, 0, Moment.Laugh),
            "Stella3" => Figures.Person(raster, People.Guardians[13], 14, 0, Moment.Sadness),
            "AngelPig" => Creatures.AngelPig(raster),
            "Logo" => Wardrobe.Read(raster, "logo/wandlight", 550),
            "Balloon" => Wardrobe.Part(raster, "marks/balloon", 200),
            "CutInBg" => Panels.CutIn(raster, 2),
            "StageDoor" => Icons.Compose(raster, "door", 256),
            "GameExit" => Icons.Compose(raster, "door", 160),
            _ when Recipes.Sign(name) is { } alone => Icons.Compose(raster, alone),
            _ when Recipes.Button(name) is var (plain, mark) => Plates.Button(raster, plain, mark, "Normal"),
            _ => Panels.Draw(raster, name, name, 0),
        };
    }
}
