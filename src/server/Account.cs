using System.Buffers.Text;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using static KZ.Compress.Act;

namespace LocalServer;

/// Everything that the server stores about a player, as one JSON text.
public sealed class Account
{
    // The records of the player's save, the same as on the client.
    public T.Ud.Server Profile = new();

    /// Stored under its former name.
    [JsonPropertyName("Mail")]
    public T.Ud.Post Post = new();

    public T.Ud.Master Hero = new();
    public T.Ud.Map Map = new();
    public T.Ud.Guardians Guardians = new();
    public T.Ud.Relics Relics = new();
    public T.Ud.Storage Storage = new();
    public T.Ud.Achievements Goals = new();
    public T.Ud.SkillStorage Party = new();
    public T.Ud.CostumeState Costumes = new();
    public T.Ud.Reprint Seasons = new();
    public UserRecord? Record;

    /// False from the login until the first request made while playing. Until then, the requests do not contain the client's balances.
    public bool IsPlaying;

    /// The key of the running raid, or 0.
    public long RaidKey;
    public RaidType Raid;
    public bool IsReprintRunning;

    /// True if the last stage response offered a warp, which the client may now request.
    public bool MayWarp;

    /// When a mimic was last rewarded, and when a skill stone last tried for a guardian soul. Both have a minimum interval.
    public DateTime LastMimic, LastSoul;

    /// The number (PacketOrder) of the last mini-game result, or -1.
    public int LastGame = -1;

    /// For each kind of request, what the client changes by itself when it receives the response. If the response is lost, the response to
    /// the next login contains these changes. The keys are names, because accounts from other versions may contain other kinds.
    public Dictionary<string, ClientChange> Unheard = [];

    /// On the client, the response to request number Order adds this gold and counts these achievements. Rubies and Item were paid for an
    /// effect in battle, and are refunded if the response is lost.
    public sealed record ClientChange(int Order, long Gold, T.Achievement.AchievementType[]? Deeds)
    {
        public int Rubies { get; set; }
        public T.Storage.StoreItemType Item { get; set; }
    }

    /// When the shop last gave away a real-money product, and how many it gave on that day.
    public DateTime LastGift;
    public int Gifts;
    public HashSet<string> Coupons = [];

    /// Results of past seasons by board, and the boards on which the player won the last season. The next request counts these wins for
    /// the challenges, and clears them.
    public Dictionary<string, List<T.Ranking.RankingDataCommon>> Results = [];
    public HashSet<T.Dq.RankingType> HasWon = [];

    /// The event that was running at the last login.
    public GameEvents Event;

    /// Places in past seasons that are not yet rewarded.
    public List<int> Prizes = [];

    /// Rewards that wait for room in the mailbox, oldest first.
    public List<Letter> Waiting = [];

    public sealed record Letter(Msg Item, int Count, MsgPurpose Purpose, MsgExprirationKind Time);

    public DateTime LastBackUp;

    internal Records.Record[] Records => [Profile, Post, Hero, Map, Guardians, Relics, Storage, Goals, Party, Costumes, Seasons];

    [JsonIgnore]
    public string Id => Profile.UserId!;

    internal static Account Create(string id, T.Option.Country country)
    {
        var account = new Account();
        var profile = account.Profile;
        profile.AccessToken = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));
        profile.UserState = id.StartsWith(C.Game.IdPrefixes[(int)CA.Guest], StringComparison.Ordinal) ? UserState.Guest : UserState.Normal;
        profile.NewbiAttendPosition = 0;
        profile.RaidRankRegisteType = RaidRankRegisteType.NewAndIntegrate;
        profile.Country = country;
        profile.CreateUserTime = profile.DayTime = UtcClock.Now;
        account.Map.GuardianBoss = Bosses.Of(profile, account.Map.CurrentStage);
        account.SetId(id);
        return account;
    }

    internal void SetId(string id)
    {
        foreach (var record in Records) record.UserId = id;
    }

    /// Returns the JSON text with a checksum at the end, so that Read detects a damaged disk. Older versions ignore it.
    internal string Write()
    {
        var text = Json.ToCompactJson(this);
        var open = text.AsSpan(0, text.Length - 1);
        return string.Concat(open, FormatChecksum(open));
    }

    const string ChecksumPrefix = ",\"Seal\":";

    static string FormatChecksum(ReadOnlySpan<char> text) => $"{ChecksumPrefix}{CalculateChecksum(text)}}}";

    /// Processes four characters at a time, because every response waits for this checksum.
    static uint CalculateChecksum(ReadOnlySpan<char> text)
    {
        var sum = uint.MaxValue;
        foreach (var letters in MemoryMarshal.Cast<char, ulong>(text)) sum = BitOperations.Crc32C(sum, letters);
        foreach (var letter in text[^(text.Length % 4)..]) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }

    /// Returns null if the stored data is damaged. Older versions had no checksum, and one of them compressed the text.
    internal static Account? Read(object stored)
    {
        try
        {
            var text = stored as string ?? Encoding.UTF8.GetString(Decompress((byte[])stored));
            var end = text.LastIndexOf(ChecksumPrefix, StringComparison.Ordinal);
            if (end >= 0 && !text.AsSpan(end).SequenceEqual(FormatChecksum(text.AsSpan(0, end)))) return null;
            var account = Json.ToObject<Account>(text);
            // The clients of those versions sometimes lost their counts, so Login cannot use the record to detect a damaged save.
            if (end < 0) account.Record = null;
            return account;
        }
        catch (Exception damage) when (damage is JsonException or InvalidDataException)
        {
            return null;
        }
    }

    /// The keys under which the client stores the same records, in the order of Records.
    public static string[] Keys => Array.ConvertAll(new Account().Records, static record => Casting.TypeToDiskKey(record.GetType()));

    /// Replaces the records with those of a save, in the order of Keys.
    internal void LoadSave(string[] save)
    {
        foreach (var (record, text) in Records.Zip(save))
            try
            {
                T.DqData.GetInfo(record)!.SetByJsonText(record, text);
            }
            catch (JsonException)
            {
                // A damaged record keeps its old values.
            }
    }
}
