using System.Text.Json;
using System.Text.Json.Serialization;

namespace LocalServer;

/// Temporary events. Only one can run at a time, because they share fields of the save.
/// A running event shows its button and its lobby banner. Shop also sells the packages that its tasks need.
public enum GameEvents { None, Shop, Bingo }

/// The server's settings. A JSON file can change any of them; the others keep the defaults below.
[JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Disallow)]
public sealed class Settings
{
    const string Name = "settings.json";

    /// The token that all guests send. Null accepts any: the server inside the game uses this, as no other program knows its address.
    public string? GuestToken = C.Game.GuestToken;

    /// True if the server runs without the game, so that their clocks may differ. Logins with a wrong clock are then refused.
    public bool HasOwnClock;

    /// Chances in percent: of a fruit from a mimic, and of a guardian soul at the end of a land.
    public int YggdrasilRate = 5, GuardianSoulRate = 50;

    [JsonConverter(typeof(JsonStringEnumConverter<GameEvents>))]
    public GameEvents Event;

    /// False in the Venko edition, which has no windows for events and gift days.
    internal static bool HasEventWindows => KZ.App.Act.Publisher != KZ.App.K.Publisher.Venko;
    internal bool IsEventOn => Event != GameEvents.None && HasEventWindows;

    /// The gift for each coupon code, which every account can use once. MsgType is the number of the item in T.Server.Msg.
    public Dictionary<string, T.Dq.GameStoreInfo> Coupons = new(StringComparer.OrdinalIgnoreCase);

    /// How many real-money products an account gets per day. Nobody is charged for them.
    public int StoreGiftsPerDay = 1;

    /// How many accounts can be created per minute. Further logins of new players are refused.
    public int NewcomersPerMinute = 10;

    // Sent to the client with each login: factors, prices, and what is shown.
    public float MultipleRebirth = 1, MultipleCostumeBg = 1, MultipleLoginAwakenGauge = 1, MultipleConvertCount = 1;
    public float MultipleMimicAppearence = 1, MultipleBossGold = 1, MultipleMimicGold = 1, MultipleMonsterGold = 1, Multiple1400Package = 1;
    public int RaidPrice = 50, ReturnPrice = 50, MiniGamePrice = 50, AdventureAddPercent, EventPage;
    public bool RubyPackage, PackagePopup, EventPackagePopup, EventInfoPopup, EventAttend, LimitPackagePopup;
    public bool ReturnCostumeGacha, EventGacha;
    public bool ReturnSpecialGuardianGacha = true;
    public int[] MiniGameArray = [.. MiniGameInfo.All.Select(static game => (int)game.Kind)];
    public long[]? ContentsGuideArray, BannerLobbyArray;

    /// Sprite ids of the lobby's banners. If null, there is one for each draw that is open.
    public int[]? LobbyBannerSpriteIds;

    internal IEnumerable<int> Banners
    {
        get
        {
            if (LobbyBannerSpriteIds is not null) return LobbyBannerSpriteIds;
            bool[] isOpen = [true, ReturnSpecialGuardianGacha, ReturnCostumeGacha, EventGacha];
            return Enumerable.Range(0, isOpen.Length).Where(draw => isOpen[draw]).Select(static draw => GetBanner(41 + draw));
        }
    }

    /// When this changes, clients delete the banner files that older versions have stored.
    public string ImageCDNId = "1";

    static int GetBanner(int number) => Api.Id.ToId(T.SubId.GetSpriteAtExtend.UIPanelList__BannerGacha, number);

    /// True if event packages are sold: during an event, or while one of their windows is turned on.
    internal bool HasPackages => Event != GameEvents.None || PackagePopup || EventPackagePopup || LimitPackagePopup;

    /// True while party packages (EventPackage4) are on offer.
    internal bool HasPartyPackages => LimitPackagePopup || Event == GameEvents.Shop;

    /// Reads the file, or settings.json in the folder if no file is given. Without either, returns the defaults.
    public static Settings Read(string folder, string? file = null)
    {
        if (file is null && !File.Exists(file = Path.Combine(folder, Name))) return new();
        try
        {
            var settings = Json.ToObject<Settings>(File.ReadAllText(file));
            settings.Check();
            return settings;
        }
        catch (JsonException wrong)
        {
            throw new FormatException($"{file} cannot be read: {wrong.Message}");
        }
    }

    /// Kinds of mail without contents. A letter of these kinds could never be opened.
    static readonly Msg[] s_emptyMail = [Msg.봉인석_옵션_부여, Msg.이벤트_전설마석_뽑기권, Msg.크리스마스_선물상자];

    /// Throws if a price or factor is negative, as factors below 0 would take gold from the players, or if the gift of a coupon would never
    /// arrive.
    void Check()
    {
        foreach (var field in typeof(Settings).GetFields())
            if (field.GetValue(this) is float and not (>= 0 and < float.PositiveInfinity)
                || field.GetValue(this) is < 0 && field.Name.EndsWith("Price"))
                throw new JsonException($"{field.Name} must be 0 or a positive number.");
        foreach (var (code, gift) in Coupons ??= [])
            if (gift is not { Count: > 0 } || !Ask.Msg.CanSend(gift.MsgType) || s_emptyMail.Contains(gift.MsgType))
                throw new JsonException($"The coupon {code} needs a MsgType that can be sent, and a Count.");
    }
}
