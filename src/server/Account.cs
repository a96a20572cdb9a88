using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using static KZ.Compress.Act;

namespace LocalServer;

/// All that the server knows of a player, kept as one text.
public sealed class Account
{
    // The records by what they are about; T.IDqData.Kind knows each by its own name.
    public T.Ud.Server Profile = new();

    /// Accounts on the disk know it by an older word.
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

    /// Since the login the client has begun to play, so it knows its own balances.
    public bool IsPlaying;

    /// Of the raid that runs; 0 without one.
    public long RaidKey;
    public RaidType Raid;
    public bool IsReprintRunning;

    /// The last stage ended with a storm, which carries him to the next land if he beats its guardian.
    public bool MayWarp;

    /// When a mimic last left something, and when a skill stone last struck for a soul. The next one has to wait.
    public DateTime LastMimic, LastSoul;

    /// The report of the last small game, by its number.
    public int LastGame = -1;

    /// What the last answer of a kind leaves to the game, which does it unless it never hears of it.
    /// By names, as another version may know more kinds.
    public Dictionary<string, Due> Unheard = [];

    /// By the number of the question: gold that comes or goes, deeds that count, and the price of what acts in battle.
    public sealed record Due(int Order, long Gold, T.Achievement.AchievementType[]? Deeds)
    {
        public int Rubies { get; set; }
        public T.Storage.StoreItemType Item { get; set; }
    }

    /// Today's gifts of the shop.
    public DateTime LastGift;
    public int Gifts;
    public HashSet<string> Coupons = [];

    /// What each of his seasons has brought, and the boards on which he was the best.
    public Dictionary<string, List<T.Ranking.RankingDataCommon>> Results = [];
    public HashSet<T.Dq.RankingType> HasWon = [];

    /// The last one that he took part in.
    public GameEvents Event;

    /// Places in past seasons that are still to be rewarded.
    public List<int> Prizes = [];

    /// What he has earned while his mailbox was full, the oldest first.
    public List<Letter> Waiting = [];

    public sealed record Letter(Msg Item, int Count, MsgPurpose Purpose, MsgExprirationKind Time);

    public DateTime LastBackUp;

    internal Records.Record[] Records => [Profile, Post, Hero, Map, Guardians, Relics, Storage, Goals, Party, Costumes, Seasons];

    [JsonIgnore]
    public string Id => Profile.UserId!;

    /// Who begins now.
    internal static Account Create(string id, T.Option.Country country)
    {
        var account = new Account();
        var profile = account.Profile;
        profile.AccessToken = Convert.ToBase64String(RandomNumberGenerator.GetBytes(32)).Replace('+', '-').Replace('/', '_').TrimEnd('=');
        profile.UserState = id.StartsWith(C.Game.IdPrefixes[(int)CA.Guest], StringComparison.Ordinal) ? UserState.Guest : UserState.Normal;
        profile.NewbiAttendPosition = 0;
        profile.RaidRankRegisteType = RaidRankRegisteType.NewAndIntegrate;
        profile.Country = country;
        profile.CreateUserTime = profile.DayTime = UtcClock.Now;
        account.Map.GuardianBoss = Bosses.Of(profile, account.Map.CurrentStage);
        account.Move(id);
        return account;
    }

    internal void Move(string id)
    {
        foreach (var record in Records) record.UserId = id;
    }

    /// A disk may change a letter, and nobody would notice. So the text ends with its own checksum, which other versions pass over.
    internal string Write()
    {
        var text = Json.ToTightJson(this);
        var open = text.AsSpan(0, text.Length - 1);
        return string.Concat(open, Seal(open));
    }

    const string SealName = ",\"Seal\":";

    static string Seal(ReadOnlySpan<char> text) => $"{SealName}{Sum(text)}}}";

    /// Every answer waits for it, so it takes four letters at a time.
    static uint Sum(ReadOnlySpan<char> text)
    {
        var sum = uint.MaxValue;
        foreach (var letters in MemoryMarshal.Cast<char, ulong>(text)) sum = BitOperations.Crc32C(sum, letters);
        foreach (var letter in text[^(text.Length % 4)..]) sum = BitOperations.Crc32C(sum, letter);
        return sum;
    }

    /// Null if it is damaged. Older versions did not seal it, and one of them packed it.
    internal static Account? Read(object kept)
    {
        try
        {
            var text = kept as string ?? Encoding.UTF8.GetString(Decompress((byte[])kept));
            var end = text.LastIndexOf(SealName, StringComparison.Ordinal);
            if (end >= 0 && !text.AsSpan(end).SequenceEqual(Seal(text.AsSpan(0, end)))) return null;
            var account = Json.ToObject<Account>(text);
            // Games of that time forgot now and then what they had counted, so it says nothing about what the player has lost.
            if (end < 0) account.Record = null;
            return account;
        }
        catch (Exception damage) when (damage is JsonException or InvalidDataException)
        {
            return null;
        }
    }

    /// The game keeps the same records on the player's disk, under these names.
    public static string[] Keys => Array.ConvertAll(new Account().Records, static record => Casting.TypeToDiskKey(record.GetType()));

    /// Takes over what can be read of them.
    internal void Take(string[] save)
    {
        foreach (var (record, text) in Records.Zip(save))
            try
            {
                T.DqData.GetInfo(record)!.SetByJsonText(record, text);
            }
            catch (JsonException)
            {
                // Then it stays as it was here.
            }
    }
}
