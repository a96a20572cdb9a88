namespace Wandlight.Layout;

/// The pictures that layouts use by name. Pictures of things that the player collects have keys instead.
public static class Art
{
    static readonly Dictionary<string, Sprite> s_pictures = [];

    public static readonly Picture
        Coin = Icon("coin"), Ruby = Icon("ruby"), Swords = Icon("swords"), Flag = Icon("flag"), Lock = Icon("lock"),
        Stone = Picture("stones/shadow"), Venus = Picture("stones/venus"), Crystal = Picture("stones/mana"),
        Fruit = Picture("things/fruit"), Lemonade = Picture("things/lemonade"), Shard = Picture("marks/shard"),
        Rune = Picture("marks/rune"), AncientRune = Picture("marks/ancient-rune"), Up = Picture("things/up"),
        Costume = Picture("things/dress"), Hammer = Picture("things/hammer"), Soul = Picture("marks/wisp"),
        Bag = Picture("things/backpack"), Music = Icon("music"), Blast = Icon("blast"), Voice = Icon("voice"),
        Hero = Icon("hero"), Guardians = Icon("guardians"), Castle = Icon("castle"), Shop = Icon("shop"),
        Hand = Picture("things/point"), Relics = Picture("things/trophy"), Servants = Picture("marks/paw"),
        Potion = Icon("potion"), Summoning = Picture("things/bottle-round"), Unlock = Picture("things/unlock"),
        Dust = Picture("things/star"), Seed = Picture("things/seedling"), Juice = Picture("things/juice"),
        Down = Picture("things/down"), Spring = Picture("things/bottle"), Coupon = Picture("things/ticket"),
        Blessings = Picture("things/four-hearts"), Party = Picture("marks/people"), Letter = Picture("things/letter"),
        Gift = Picture("things/gift"), Clock = Picture("things/stopwatch"), Cross = Sign.Cross, Gear = Sign.Gear,
        Info = Sign.Info, Plus = Sign.Plus, Left = Sign.Left, Right = Sign.Right;

    // The lobby, and the buttons around the battle.
    public static readonly Picture
        Advert = Picture("things/popcorn"), Skull = Picture("things/skull"), FullBag = Picture("things/backpack"),
        Compass = Picture("things/compass"), ShootingStar = Picture("things/glowing-star"),
        Missions = Picture("things/clipboard"), Ranking = Picture("things/trophy"), Library = Picture("things/books"),
        Options = Picture("things/gear"), Landscape = Picture("things/photo"), Eye = Picture("things/eyes"),
        Microphone = Picture("things/microphone"), Check = Picture("things/check"), Shadow = Sign.Shadow;

    /// Returns the picture with this path below assets/pictures. Each picture is created once.
    public static Sprite Picture(string name)
    {
        if (!s_pictures.TryGetValue(name, out var picture))
            s_pictures.Add(name, picture = new(name, new PictureFile($"pictures/{name}.webp")));
        return picture;
    }

    static Sprite Icon(string name) => Picture($"icons/{name}");
}
