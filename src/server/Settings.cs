using System.Text.Json;
using System.Text.Json.Serialization;

namespace LocalServer;

/// What may run for a while. The records have room for one at a time.
/// Its button and its banner come with it, and with the shop the packages that its tasks need.
public enum GameEvents { None, Shop, Bingo }

/// What whoever runs the server decides. A file may hold any of it; what it leaves out stays so.
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Disallow)]
public sealed class Settings
{
    const string Name = "settings.json";

    /// What guests show. Without one they need none, as inside the game, where nobody else can ask.
    public string? GuestToken = C.Game.GuestToken;

    /// Alone, the server answers other machines' clocks; inside the game both sides have one.
    public bool HasOwnClock;

    /// In percent: a fruit beside a mimic's stone, a soul at the end of a land.
    public int YggdrasilRate = 5, GuardianSoulRate = 50;

    [JsonConverter(typeof(JsonStringEnumConverter<GameEvents>))]
    public GameEvents Event;

    /// What each code brings, once for every account.
    public Dictionary<string, T.Dq.GameStoreInfo> Coupons = new(StringComparer.OrdinalIgnoreCase);

    /// No money is taken, so the shop gives away so many products a day.
    public int StoreGiftsPerDay = 1;

    /// Further ones are asked to try again.
    public int NewcomersPerMinute = 10;

    // What the game shows and how much it gives, told with each login.
    public float MultipleRebirth = 1, MultipleCostumeBg = 1, MultipleLoginAwakenGauge = 1, MultipleConvertCount = 1;
    public float MultipleMimicAppearence = 1, MultipleBossGold = 1, MultipleMimicGold = 1, MultipleMonsterGold = 1, Multiple1400Package = 1;
    public int RaidPrice = 50, ReturnPrice = 50, MiniGamePrice = 50, AdventureAddPercent, EventPage;
    public bool RubyPackage, PackagePopup, EventPackagePopup, EventInfoPopup, EventAttend, LimitPackagePopup, ReturnCostumeGacha, EventGacha;
    public bool ReturnSpecialGuardianGacha = true;
    public int[] MiniGameArray = [.. SmallGame.All.Select(static game => (int)game.Kind)];
    public long[]? ContentsGuideArray, BannerLobbyArray;

    /// The lobby's banners. Unless somebody names others, those of the draws that are open: pressed, each leads to its own.
    public int[]? LobbyBannerSpriteIds;

    internal IEnumerable<int> Banners
    {
        get
        {
            if (LobbyBannerSpriteIds is not null) return LobbyBannerSpriteIds;
            bool[] isOpen = [true, ReturnSpecialGuardianGacha, ReturnCostumeGacha, EventGacha];
            return Enumerable.Range(0, isOpen.Length).Where(draw => isOpen[draw]).Select(static draw => Banner(41 + draw));
        }
    }

    /// Another one makes all games load their banners again.
    public string ImageCDNId = "1";

    static int Banner(int number) => Api.Id.ToId(T.SubId.GetSpriteAtExtend.UIPanelList__BannerGacha, number);

    /// The packages of an event come with it, or whenever their windows are on.
    internal bool HasPackages => Event != GameEvents.None || PackagePopup || EventPackagePopup || LimitPackagePopup;

    /// From the file of this name, or else from the one that may lie beside the accounts.
    public static Settings Read(string folder, string? file = null)
    {
        if (file is null && !File.Exists(file = Path.Combine(folder, Name))) return new();
        try
        {
            return Json.ToObject<Settings>(File.ReadAllText(file));
        }
        catch (JsonException wrong)
        {
            throw new FormatException($"{file} cannot be read: {wrong.Message}");
        }
    }
}
