namespace Wandlight.Recipes;

/// The recipes of small pictures by name, in the format of Icons. Things are listed in tools/art/things.tsv; those from another folder
/// begin with its name, as in "stones/ruby".
/// The pictures of a list are numbered from 1, or from the number in brackets. "." skips a number, and "calendar:{1..10}" stands for ten
/// calendars.
static class Recipes
{
    const string Numbered = """
        IconRelic candy#FF5C9A+heart lollipop tangerine apple marks/halo marks/horn gear marks/paw marks/wisp marks/ram-horn person marks/glass-wing key#C9D2E6 key marks/fork+target marks/fork marks/beam#FF7B6B marks/beam#6BD0FF tulip rose
            book#FF5C78+comet book#FF8A2B+sparkles book#FFC93D+clover book#4CCB74+megaphone book#3FA9F5+gloves coin+star coin+shield marks/hoop marks/hoop+stopwatch gold-bag#FF9FC4 marks/kerchief#FF5C78 marks/kerchief#FF8A2B marks/kerchief#FFC93D marks/kerchief#4CCB74 marks/kerchief#3FA9F5
            orb#FFC93D orb#FF8A2B abacus abacus#45C9A5 seedling crown marks/hood
        IconSkill comet sparkles clover megaphone gloves
        IconSkillSlot[0] lock comet sparkles clover megaphone
        IconHeroSkill[0] lock crown trophy
        IconBless sun fire drops mountain wind moon herb lightning snowflake gear tree volcano stones/mana tornado crystal-ball
        IconBuff bandage chart marks/plus fist muscle coin seedling leaf
        IconSkillStone stones/skill+swords stones/skill+magnet stones/skill+muscle stones/fire+target stones/light+collision stones/topaz+gold-bag stones/shadow+magnet stones/wood+clover stones/venus+point stones/water+shield
        IconSeal stones/sealed+feather stones/sealed+apple stones/sealed+gear stones/sealed+marks/paw stones/sealed+marks/wisp stones/sealed+egg stones/sealed+letter stones/sealed+tulip stones/sealed+lantern stones/sealed+glowing-star
        IconGuardianSkill[0] question wand stones/mana silver-medal gold-medal potion coin marks/wisp lollipop candy necklace bag scroll link angel moon heart flag sun rocket chain magnet microphone eye tray
        IconStore point swords+refresh stopwatch house gold-bag package+stones/water package#7FA8FF+stones/shadow gift+crown ticket+sparkles person+pencil
            potion:10% potion:20% potion:1% potion:40% potion:2% package+stones/sealed:5 package+stones/sealed package#7FA8FF+stones/sealed apple+package potion+sparkles:100%
            bottle-round:1% bottle-round:10% backpack+marks/plus unlock calendar+stones/ruby stones/ruby:100 stones/ruby:500 stones/ruby:1000 stones/ruby:3000 stones/ruby:5000
            stones/ruby:10000 fruit:50 stones/mana:110 gift:1 gift#5CC0FF:2 gift#B06BE0:3 dress+refresh juice+sparkles gift#4CCB74:4 marks/rune
            stones/ruby+marks/plus:100 stones/ruby+marks/plus:500 stones/ruby+marks/plus:1000 stones/ruby+marks/plus:3000 stones/ruby+marks/plus:5000 stones/ruby+marks/plus:10000 package+stones/skill:7 package+stones/skill package#7FA8FF+stones/skill gift+stones/sealed
            gift+stones/skill package+stones/sealed:4 package+stones/skill:4 package#7FA8FF+potion package+potion package+marks/shard toolbox+hammer dress+sparkles fairy+sparkles seedling+gift
            herb+gift tree+gift dress+refresh party+ticket calendar+crown
        IconPost point swords+refresh stopwatch gold-bag ticket+sparkles person+pencil lemonade fruit potion:10% potion:20% potion:40% potion+sparkles:100% package+stones/water package#7FA8FF+stones/shadow
            gift+crown stones/ruby stones/venus marks/wisp marks/shard package+stones/sealed package#7FA8FF+stones/sealed package+stones/sealed:5 stones/sealed+hammer compass+map potion:2% coin+party
            stones/skill stones/sealed stones/water stones/shadow stones/light+crown chocolate ticket+crown package+stones/skill package#7FA8FF+stones/skill package+stones/skill:7 stones/emerald
            coin+shopping package+stones/sealed:4 package+stones/skill:4 stones/mana potion:1% crystal-ball package#7FA8FF+potion package+potion package+marks/shard toolbox+hammer ticket+dress
            stones/amethyst medal person+up person+refresh dress trophy bottle-round:1% bottle-round:10% dress+sparkles fairy+sparkles guardian/25080+feather guardian/24040+rose marks/rune
            guardian/01060+medal guardian/29070+phone guardian/20080+cat-face guardian/16040+party marks/ancient-rune stones/sapphire guardian/02070+sunglasses guardian/06080+wave guardian/14040+juice
            guardian/23050+balloon guardian/28060+anchor guardian/12070+palm seedling+feather guardian/13040+glasses guardian/08050+rose guardian/07060+ribbon guardian/30070+swords juice+sparkles
            star+sparkles guardian/25050+bell guardian/05060+star guardian/18070+crown guardian/04080+carrot guardian/26040+moon marks/feather-wing+swords bottle+sparkles guardian/10070+cat-face
            guardian/09080+clock guardian/11040+christmas-tree guardian/22050+christmas-tree gift+christmas-tree guardian/17070+snowflake guardian/20080+snowflake guardian/01040+compass
            guardian/03050+diamond
        IconLock lock#B9C2D9 lock#5CA8FF lock lock#FF7BA5
        IconRace[0] question feather imp gear marks/paw marks/wisp dragon-face person fairy lantern ogre
        IconRaidMission calendar+swords trophy+swords marks/paw+trophy
        IconBienes[0] potion+sparkles:100% . . . fruit stones/mana lemonade marks/rune . . star juice . bottle-round:10% bottle marks/shard marks/wisp ticket+dress . crystal-ball
        IconBienes[50] dress gift+crown package#7FA8FF+stones/shadow package#7FA8FF+stones/sealed package+stones/sealed package#7FA8FF+potion package+potion potion:20% potion:2% bottle-round:1% person+up package+marks/shard toolbox+hammer potion:40%
        IconAlbum photo dress book map
        IconAlchemy potion stones/mana gear
        IconAwake potion bottle-round crystal-ball ticket+dress ticket+fairy gift package+potion package#7FA8FF+stones/shadow gift+crown
        IconBall orb#B9C2D9 green-orb red-orb
        IconCrew marks/people shield flag
        IconFood bread cheese soup pie cake cookie honey apple croissant pretzel donut cupcake ice-cream dango popcorn
        IconInfo[0] question stones/ruby stones/emerald stones/sapphire star chocolate stones/mana fruit seedling lemonade juice marks/rune marks/ancient-rune bottle marks/wisp marks/shard ticket+dress stones/amethyst crystal-ball
        IconMagic wand#8FE07A+leaf wand#8FE07A+seedling wand#8FE07A+blossom wand+bulb wand+star wand+sun wand#5CC0FF+drop wand#5CC0FF+moon wand#5CC0FF+planet wand#FF7BB8+heart
            wand#FF7BB8+ribbon wand#B06BE0+glowing-star wand#B06BE0+rainbow wand#B06BE0+crown wand+tree
        IconMission[21] infinity marks/paw
        IconMission[31] calendar:{1..10}
        IconMission[51] gift+calendar:{1..10}
        IconMedal[0] medal bronze-medal silver-medal gold-medal
        IconResult chocolate bottle-round stones/mana marks/rune star bottle package#7FA8FF+stones/shadow potion crystal-ball
        IconReturn[0] dress+unlock stones/amethyst:{1..10}
        IconReward[0] gift coin stones/ruby stones/venus fruit potion bottle-round lemonade juice marks/rune marks/ancient-rune stones/mana stones/emerald stones/sapphire stones/amethyst star marks/wisp marks/shard package toolbox ticket
        IconRewardItem stones/ruby package#7FA8FF+stones/shadow gift+crown potion:40% fruit potion+sparkles:100%
        IconStar star glowing-star
        IconStory[0] feather point ogre gold-bag comet wand fairy fairy+sparkles marks/people handshake marks/paw potion infinity up refresh trophy trophy+sparkles sun muscle stones/fire hammer
            stones/sealed stones/skill potion+gear dress swords marks/paw+swords calendar+refresh compass gamepad chocolate hourglass bell cloud+gift mimic clipboard calendar letter medal photo book disk
        IconType swords shield target wand bow hammer heart star sun moon crown
        IconTypeRankingB[0] globe#B06BE0 swords+star marks/people+star marks/paw+star gamepad+star
        IconWake sun seedling tree rainbow
        IconXmasEvent christmas-tree gift snowman bell socks sleigh candy star ribbon cookie santa snowflake scarf gloves cocoa
        CashSkill refresh stopwatch house
        Dot yellow-orb purple-orb
        EventIcon coin+party coin#B9C2D9+party
        ItemEffect sparkles glowing-star gift fireworks gift#B06BE0 gift#5CC0FF gift#FFC93D
        ResultText trophy star clover hourglass
        ButtonGoogle link check
        MiniGem stones/fire stones/water stones/wood
        MiniTimer stopwatch hourglass alarm
        MiniGameParts rock target
        Skill swords target collision gold-bag magnet clover point shield
        SkillState hourglass check lock
        WingStar star glowing-star
        WinParts trophy star crown ribbon sparkles gold-medal party flower heart stones/ruby coin gift balloon
        FruitProgress seed seedling herb blossom fruit
        AwakenGage potion#B9C2D9 potion#8FE07A potion#FFC93D potion+sparkles
        """;

    /// Recipes for pictures without a number.
    const string Named = """
        IconAmethyst=stones/amethyst IconBan=ban IconBase=star IconBoss=ogre IconBeyond=infinity IconComplete=check IconCollection=books IconCostume=dress IconCube=die IconDollar=dollar
        IconEmerald=stones/emerald IconEuro=euro IconEx=glowing-star IconExploration=compass IconGameCoin=chocolate IconGold=coin IconGuardian=fairy IconGuardianB=shield IconLevel=up
        IconMagicSlot=stones/mana+lock IconMission=clipboard IconMP=stones/mana IconNew=new IconPost=letter IconPotion=potion IconRebirth=refresh IconRelic=trophy IconRelicB=jar IconRubl=coin#B9C2D9
        IconRuby=stones/ruby IconRune=marks/rune IconRuneB=marks/ancient-rune IconSeasonMedal=medal IconServant=marks/paw IconSkill=comet IconSoul=marks/wisp IconStar=star IconSummon=bottle-round IconTime=stopwatch
        IconUnknown=question IconUnlock=unlock IconYen=yen IconCrystal=stones/mana IconRace_001=feather ButtonSkill=lock DropStar=star#C6D3F5 DropStarB=glowing-star SkillUse=check SkillWaiting=hourglass
        MagicCircle=glowing-star Complete=check TimeOut=alarm ChapterLock=lock Good=clap Like=heart Perfect=glowing-star Miss=dizzy Bad=drops Sad=drop SpeedUp=lightning Stop=hand Warning=warning Check=check
        Particle1=star Particle2=sparkles Bread01=bread Bread02=croissant Bread03=pretzel Bread04=donut Bread05=cupcake Bread06=cake Bread07=pie Bread08=cookie Bread09=cheese Bread10=honey Bread11=strawberry Bread12=ice-cream
        Bread13=popcorn Bread14=chocolate MainEventDotOff=orb#B9C2D9 MainEventDotOn=orb
        """;

    /// The shapes of buttons, followed by the names of the buttons and their signs. Those without a sign show a text of the game.
    const string Buttons = """
        wide ButtonAwake ButtonAwakeR ButtonBig ButtonBuy ButtonHire ButtonLevel ButtonLevelTen ButtonLimit ButtonMake ButtonPromotion ButtonRaidAccept ButtonRaidReward ButtonReward ButtonSavant ButtonSell ButtonSummon ButtonUse
            ButtonBeyond ButtonAccount ButtonAllReceive ButtonAppraisal ButtonBonus ButtonCancel ButtonChange ButtonCoupon ButtonEnd ButtonLanguage ButtonMission ButtonPackage ButtonPlay ButtonPrivacy ButtonRaidRanking ButtonSave ButtonShare ButtonStart
            BaseItem BaseRanking BaseStory ButtonUnlock10 ButtonUnlock20 ButtonUnlock30 ButtonUnlock40 ButtonUnlock50 ButtonUnlock60 ButtonUnlock70 ButtonUnlock80 ButtonUnlock90 ButtonUnlock100 ButtonUnlock110 ButtonUnlock120
            ButtonUnlock130 ButtonUnlock140 ButtonUnlock150 ButtonUnlock200 ButtonUnlock300 ButtonUnlock400 ButtonUnlock500 ButtonUnlock1000 loginApple loginFacebook loginGoogle loginGuest loginTwitter ButtonFacebook ButtonGoogle ButtonCafe
        square Bingo=puzzle BingoReset=refresh ButtonAlbum=photo ButtonBase ButtonBoxOne=package ButtonBoxSet=gift ButtonCos=dress ButtonCrew=marks/people ButtonDaily=calendar ButtonEvent=party ButtonGuardianSkill=fairy ButtonLink=link
            ButtonLow=bars ButtonMagicStone=stones/water ButtonMP=stones/mana ButtonMusic=music ButtonPush=bell ButtonRelic=trophy ButtonSkill=comet ButtonSound=speaker ButtonSoundA=speaker ButtonSoundB=megaphone ButtonSoundC=speech ButtonSpecial=sparkles
            ButtonUnit=person ButtonVibrate=vibrate ButtonVote=ballot ButtonEngrave=hammer ButtonSeal=stones/sealed ButtonAd=camera ButtonBox=package ButtonContent=book ButtonCrystal=stones/mana ButtonCube=die ButtonEnchant=wand ButtonExplorationInfo=map
            ButtonGageChange=refresh ButtonGuide=open-book ButtonHide=eyes ButtonMail=mailbox ButtonMyInfo=person ButtonOption=gear ButtonPost=letter ButtonRaidCostume=dress ButtonRanking=trophy ButtonRebirth=seedling ButtonTrash=trash ButtonWrite=pencil Event=party
            MainTopOption=gear
        round ButtonCheck=check ButtonInfo=info ButtonMinus=minus ButtonMinusB=minus ButtonPlus=plus ButtonPlusB=plus ButtonBack=left ButtonBackB=left ButtonInfoBack=left ButtonInfoLeft=left ButtonInfoRight=right ButtonLeft=left ButtonRight=right ButtonUp=up
            ButtonO=check ButtonX=cross CloseButton=cross MainTopGoodsBtn=plus ChapterInfoButton=info SelectBackButton=left
        tab BottomGuardian=fairy BottomServant=marks/paw BottomRelic=trophy BottomShop=shopping BottomSkill=crown PotoAll=photo PotoBg=mountain PotoGuardian=fairy SortBless=four-hearts SortBuff=up SortChange=refresh SortCostume=dress SortDown=down SortGrade=medal
            SortGuardian=fairy SortGuardianDPS=swords SortItem=package SortPirel=wand SortMagic=stones/mana SortPart1=stones/fire SortPart2=stones/water SortPart3=stones/wood SortRaid=swords SortRelic=trophy SortSeal=stones/sealed SortSp=sparkles
            SortStandard=star SortStore=shopping SortTop=crown SortUser=person SortUp=up IconBag=backpack IconDevil=imp IconBeyond=infinity IconExploration=compass
        """;

    static readonly Dictionary<(string Family, int Number), string> Things = ReadThings();
    static readonly Dictionary<string, string> Signs = Pairs(Named);
    static readonly Dictionary<string, (string Shape, string Sign)> Shapes = ReadShapes();

    public static string? Thing(string family, int number) => Things.GetValueOrDefault((family, number));

    /// Returns the recipe for the hero's first skill, which depends on the step of the wand.
    public static string? GetWandSkill(int step) => Thing("IconMagic", step) is { } wand ? $"comet{wand[wand.IndexOf('+')..]}" : null;

    public static string? Sign(string name) => Signs.GetValueOrDefault(name);

    public static (string Shape, string Sign)? Button(string name) => Shapes.TryGetValue(name, out var button) ? button : null;

    public static string[] Words(string text) => text.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);

    /// Reads pairs such as "IconBan=ban".
    public static Dictionary<string, string> Pairs(string text) =>
        Words(text).Select(static word => word.Split('=')).ToDictionary(static pair => pair[0], static pair => pair[1]);

    /// Returns the words of each heading together with those of its indented lines.
    public static IEnumerable<string[]> Paragraphs(string text) =>
        text.Replace("\n    ", " ").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(Words);

    static Dictionary<(string, int), string> ReadThings()
    {
        Dictionary<(string, int), string> things = [];
        foreach (var words in Paragraphs(Numbered))
        {
            var heading = words[0].Split('[', ']');
            var number = heading.Length > 1 ? int.Parse(heading[1]) : 1;
            foreach (var thing in words[1..].SelectMany(Each))
            {
                if (thing != ".") things.Add((heading[0], number), thing);
                number++;
            }
        }
        foreach (var board in T.Ranking.Board.All) things.Add(("IconTypeRanking", (int)board.Type), board.Icon);
        return things;
    }

    static IEnumerable<string> Each(string word) =>
        word.Split('{', '}') is [var before, var span, var after] && span.Split("..") is [var first, var last]
            ? Enumerable.Range(int.Parse(first), int.Parse(last) - int.Parse(first) + 1).Select(n => $"{before}{n}{after}")
            : [word];

    static Dictionary<string, (string, string)> ReadShapes()
    {
        Dictionary<string, (string, string)> shapes = [];
        foreach (var words in Paragraphs(Buttons))
            foreach (var word in words[1..])
                shapes[word.Split('=')[0]] = (words[0], word.Contains('=') ? word[(word.IndexOf('=') + 1)..] : "");
        return shapes;
    }
}
