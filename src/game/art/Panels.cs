using static Wandlight.Layout.Colours;

namespace Wandlight.Recipes;

/// Draws the larger parts of the interface: panels, banners, and texts as pictures.
static class Panels
{
    /// The kind of frame and its size, followed by the names of the pictures that use it.
    const string Framed = """
        card:590x120 BaseList BaseMission BaseMyInfoBg BaseMyInfoBgB BaseRaid BaseRaidBg BaseRaidBgC BaseRanking BaseRebirthBar BaseCostumeBg BaseItem BaseStory BarTop BarBottom Bar Board Board2 StoreBoard StoreRaceBoard ChapterInfoPanel ChapterLockMessage
            StoryBottomBar BaseCrew BaseCompanion BaseSavant WindowParts_001 WindowParts_002 LoginBoard
        menu:630x130 BaseMenu BaseMenuB BottomInfo BottomInfoB TopBar
        window:602x900 TitleBg StoreFrame WindowParts_003
        dialog:560x420 WindowParts_004 HeroCard
        value:200x56 TopGold TopStage TopStorage TopTime TopTimeB ToastPanel GuardianNameBG MainTopGoodsBar_001 MainTopGoodsBar_002 MainTopGoodsBar_003 ChapterTitle MiniTimerBar StartLoginBar TitleFrame Title
        value:72x36 IconCount
        bar:420x40 LodingBar TimeBar TimeBar2 CrewBar TopHp
        rarity:160x160 MiniFrame HeroFrame MainEventFrame LangChoise
        ring:120x124 SkillFrame TopRound StartLoginAndroid StartLoginIOS
        shadow:200x60 SkillShadow ButtonShadow CharacterShadow ShadowEmpty
        clear:8x8 Empty OptionEmpty SelectChapterEmpty
        """;

    /// The names of banners, each with its land, time of the year, and thing.
    const string Banners = """
        BannerGuide=27,0,open-book BannerMiniGame=26,0,gamepad BannerMission=12,0,clipboard BannerRaid=16,0,swords BannerReward=14,0,gift BannerReward2=28,0,chest BannerRuby=22,0,stones/ruby BannerStory=27,4,letter ExplorationBanner=24,0,compass
        Chapter_001=12,0,feather Chapter_002=5,0,apple Chapter_003=3,2,star MainEvent_001=28,4,party StorePattern=26,4,shopping StoryBgPattern=27,0,books
        BannerGacha_00001=28,4,dress+sparkles BannerGacha_00002=3,0,fairy+sparkles BannerGacha_00003=30,1,dress+refresh BannerGacha_00004=7,0,ticket+party BannerLobby_00001=14,0,gift BannerLobby_00002=26,0,gamepad BannerLobby_00003=16,0,swords
        ContentsBanner_00001=16,0,swords ContentsBanner_00002=20,0,drum ContentsBanner_00003=28,0,calendar+refresh ContentsBanner_00004=26,0,gamepad ContentsBanner_00005=24,0,compass ContentsBanner_00006=27,0,open-book
        ContentsBanner_00007=7,0,mask ContentsBanner_00008=22,0,potion+sparkles
        ExplorationBanner_00001=30,0,flower ExplorationBanner_00002=12,0,mountain ExplorationBanner_00003=11,0,hourglass ExplorationBanner_00004=8,0,crown ExplorationBanner_00005=15,0,snowman ExplorationBanner_00006=21,0,temple
        ExplorationBanner_00007=1,1,cocoa ExplorationBanner_00008=28,2,marks/wisp ExplorationBanner_00009=24,2,star
        LibraryBanner_00001=27,0,books LibraryBanner_00002=27,4,scroll LibraryBanner_00003=27,1,map RewardBanner_00001=14,0,gift RewardBanner_00002=22,0,stones/ruby RewardBanner_00003=28,0,trophy
        BaseEvent_00001=28,4,lollipop+gift BaseEvent_00002=13,0,bell+gift BaseEvent_00003=14,0,jar+gift BaseEvent_00004=28,4,lollipop BaseEvent_00005=13,0,bell BaseEvent_00006=14,0,jar BaseEvent_00007=5,0,apple+gift
        BaseEvent_00008=22,0,stones/sealed+gift BaseEvent_00009=16,0,stones/skill+gift BaseEvent_00010=7,0,party+gift BaseEvent_00011=25,0,compass+gift BaseEvent_00012=20,0,mountain+gift BaseEvent_00013=15,0,calendar+gift BaseEvent_00014=7,4,party+gift
        """;

    static readonly Dictionary<string, (string Frame, int Width, int Height)> Frames = ReadFrames();
    static readonly Dictionary<string, string> BannerRecipes = Recipes.Pairs(Banners);

    static Dictionary<string, (string, int, int)> ReadFrames()
    {
        Dictionary<string, (string, int, int)> frames = [];
        foreach (var words in Recipes.Paragraphs(Framed))
        {
            var look = words[0].Split(':', 'x');
            foreach (var name in words[1..]) frames.Add(name, (look[0], int.Parse(look[1]), int.Parse(look[2])));
        }
        return frames;
    }

    /// Returns null for an unknown name. If there are several pictures of a kind, the number changes the colour.
    public static Pixels? Draw(Raster raster, string name, string family, int number)
    {
        if (BannerRecipes.TryGetValue(name, out var banner) && banner.Split(',') is [var land, var time, var thing])
            return family == "ContentsBanner"
                ? Lands.Poster(raster, int.Parse(land), int.Parse(time), thing)
                : Lands.Banner(raster, int.Parse(land), int.Parse(time), thing, "");
        if (!Frames.TryGetValue(name, out var known) && !Frames.TryGetValue(family, out known)) return null;
        var (frame, width, height) = known;
        var box = new Rect(0, 0, width, height);
        var collage = new Collage(width, height);
        switch (frame)
        {
            case "clear": break;
            case "rarity": return Plates.Rarity(raster, Math.Max(1, number), width);
            case "shadow":
                collage.Paint(raster, painter =>
                {
                    (painter.Fill, painter.Blur) = (Night.WithAlpha(.42f), 7);
                    painter.Oval(box.Inset(16));
                });
                break;
            case "bar":
                collage.Paint(raster, painter =>
                {
                    painter.Fill = Night;
                    painter.RoundedBox(box, height / 2f);
                    var fill = number == 1 ? Green : number == 2 ? Gold : Red;
                    painter.Fill = Fill.Down(4, height - 4, Colour.Mix(fill, White, .4f), fill);
                    painter.RoundedBox(box.Inset(5), height / 2f - 5);
                });
                break;
            default:
                var look = frame switch
                {
                    "card" => Layout.Frames.Card,
                    "menu" => Layout.Frames.Menu,
                    "window" => Layout.Frames.Window,
                    "dialog" => Layout.Frames.Dialog,
                    "ring" => Layout.Looks.Skill,
                    _ => Layout.Frames.Value,
                };
                if (number > 0)
                {
                    var light = Plates.Of(number).Light;
                    look = look with { Top = Colour.Mix(look.Top, light, .3f), Bottom = Colour.Mix(look.Bottom, light, .45f) };
                }
                collage.Paint(raster, painter => Plates.Paint(painter, box, look));
                break;
        }
        return collage.Pixels;
    }

    /// A picture of a text: the name of a person, a country or a language.
    public static Pixels Name(Raster raster, string words, int width = 320, int height = 72)
    {
        var collage = new Collage(width, height);
        Lettering.Write(raster, collage, words, new(width / 2f, height / 2f), height * .62f, White, Night, height * .07f, width - 8);
        return collage.Pixels;
    }

    /// Distance from the lower edge of a cut-in to the line at which the character's feet are cut off.
    public const int Floor = 8;

    /// The background of a cut-in: a band of light in the colour of the skill.
    public static Pixels CutIn(Raster raster, int skill)
    {
        const int width = 630, height = 250;
        string[] colours = ["#FF7A3D", "#39A0F5", "#FFC93D", "#2FC97A", "#B06BE0"];
        var colour = Hex(colours[Math.Clamp(skill - 1, 0, 4)]);
        var collage = new Collage(width, height);
        collage.Paint(raster, painter =>
        {
            painter.Fill = Fill.Down(0, height, Colour.Mix(colour, Night, .55f), colour, Colour.Mix(colour, Night, .6f));
            painter.Polygon(new(0, 34), new(width, 0), new(width, height - Floor), new(0, height - Floor));
            var random = new Random(skill);
            for (var i = 0; i < 44; i++)
            {
                var y = 34 + random.NextSingle() * (height - 34 - 2 * Floor);
                var x = random.NextSingle() * width;
                var length = 60 + random.NextSingle() * 260;
                var thick = 1 + random.NextSingle() * 5;
                painter.Fill = Colour.Mix(colour, White, .4f + random.NextSingle() * .5f).WithAlpha(.25f + random.NextSingle() * .5f);
                painter.Polygon(new(x, y), new(x + length, y - length * .054f - thick), new(x + length, y - length * .054f + thick));
            }
            (painter.Fill, painter.LineWidth) = (Gold, 7);
            painter.Path(new(-5, 36), new(width + 5, 2));
            painter.Path(new(-5, height - Floor), new(width + 5, height - Floor));
        });
        return collage.Pixels;
    }

    /// The banner that announces a boss or a warp: stripes and a sign.
    public static Pixels Warning(Raster raster, bool warp)
    {
        const int width = 630, height = 190;
        var colour = warp ? Hex("#8F5BF0") : Red;
        var collage = new Collage(width, height);
        collage.Paint(raster, painter =>
        {
            painter.Fill = Fill.Down(0, height, colour.WithAlpha(.0f), colour.WithAlpha(.85f), colour.WithAlpha(.85f), colour.WithAlpha(0));
            painter.RoundedBox(new(0, 0, width, height), 0);
            foreach (var y in new[] { 20, height - 44 })
                for (var x = -40; x < width + 40; x += 48)
                {
                    painter.Fill = Gold;
                    painter.Polygon(new(x, y + 24), new(x + 20, y), new(x + 44, y), new(x + 24, y + 24));
                }
        });
        collage.Add(Icons.Compose(raster, warp ? "hourglass+sparkles" : "warning", 120), new(width / 2f, height / 2f), 104);
        return collage.Pixels;
    }

    /// The picture of a skill: a thing on a golden ring.
    public static Pixels? Disc(Raster raster, string? thing)
    {
        if (thing is null) return null;
        var collage = new Collage(132, 136);
        collage.Paint(raster, painter =>
        {
            Plates.Paint(painter, new(0, 0, 132, 136), Layout.Looks.Skill);
            painter.Fill = Fill.Down(14, 118, Violet, Dusk);
            painter.Oval(Rect.Around(new(66, 65), 102, 102));
        });
        collage.Add(Icons.Compose(raster, thing, 96), new(66, 65), 78);
        return collage.Pixels;
    }

    /// A speech balloon with a thing in it.
    public static Pixels? Balloon(Raster raster, string? thing)
    {
        if (thing is null) return null;
        var collage = new Collage(132, 136);
        collage.Add(PictureParts.Part(raster, "marks/balloon", 132), new(66, 68), 126);
        collage.Add(Icons.Compose(raster, thing, 96), new(66, 54), 70);
        collage.Outline(Night, 2);
        return collage.Pixels;
    }
}
