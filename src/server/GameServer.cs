using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// Answers one question at a time, whoever asks. Nothing here knows how questions arrive.
/// Host is the wire, Answers does the work: a method for each kind of game.packets, by its name, a file a subject.
///
///     P.UpgradeBlessing.Res UpgradeBlessing(P.UpgradeBlessing.Req ask)
///     {
///         var kind = (BlessingKind)ask.BlessingIndex;
///         Need(kind is > BlessingKind.None and < BlessingKind.End);
///         ...
///         (answer.AddVenus, answer.CurrentVenus) = PayVenus(Ask.Blessing.UpgradePrice(Hero, kind));
///
/// Need refuses, and then nothing has changed, whatever was done before. So an answer may pay first and look for room in the mailbox
/// afterwards. What changes in Profile and Post goes to the client by itself.
/// Prices, limits and chances are those of game/rules; Settings has the rest, and settings.json beside the accounts changes any of it.
/// An Account is on the disk before the answer leaves, together with the answer: who asks again hears the same. The gallery's Accounts are
/// three players to try all of this with; Caller asks for them in the checks.
public sealed class GameServer : IDisposable
{
    const int LongestId = 200, MostTries = 10;

    /// So long a client may ask again without anything happening twice. It tries for up to forty minutes, and its machine may have slept.
    static readonly TimeSpan s_memory = TimeSpan.FromDays(1);

    sealed record Kind(Func<string, P.IReq> Read, Func<P.IRes> Refuse, MethodInfo? Answer);

    static readonly Kind[] s_kinds = [.. Enumerable.Range(0, (int)P.Packet.End).Select(static number =>
    {
        var kind = (P.Packet)number;
        Type Part(string name) => typeof(P.IReq).Assembly.GetType($"P.{kind}+{name}")!;
        return new Kind(
            typeof(Json).GetMethod(nameof(Json.ToObject))!.MakeGenericMethod(Part("Req")).CreateDelegate<Func<string, P.IReq>>(),
            () => (P.IRes)Activator.CreateInstance(Part("Res"))!,
            typeof(Answers).GetMethod($"{kind}", BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic, [Part("Req")]));
    })];

    readonly Lock _turn = new();
    readonly Dictionary<string, Account> _accounts = [];
    readonly Dictionary<string, (DateTime Since, int Count)> _tries = [];

    public GameServer(string folder, Settings settings)
    {
        Settings = settings;
        Database = Database.Open(folder);
        Boards = new(Database);
    }

    internal Settings Settings { get; }
    internal Database Database { get; }
    internal Boards Boards { get; }

    internal static bool IsId(string? id) =>
        id is { Length: > 0 and <= LongestId } && id.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// Throws at what is no question.
    public string Answer(P.Packet kind, string text)
    {
        var (read, refuse, _) = s_kinds[(int)kind];
        var ask = read(text);
        ask.Packet = kind;
        if (ask is P.VersionCheck.Req check)
            return Json.ToJson(new P.VersionCheck.Res { Result = check.ApkVersion == C.ApkVersion ? Err.Success : Err.NotMatchAPKVersion });

        Utl.DqData.LoadTablesOnce();
        lock (_turn)
        {
            Database.Run("BEGIN IMMEDIATE");
            try
            {
                Season.Turn(this);
                var answer = Answer(ask, text);
                Database.Run("COMMIT");
                return answer;
            }
            catch (Exception failure)
            {
                Database.Undo();
                // What was changed in memory is read again.
                _accounts.Clear();
                if (failure is not Refusal) global::Dev.LogErrorFormat("{0} has no answer: {1}", kind, failure);
                var answer = refuse();
                answer.Result = (failure as Refusal)?.Reason ?? Err.CantConnentToServer;
                return Json.ToJson(answer);
            }
        }
    }

    string Answer(P.IReq ask, string text)
    {
        if (!IsId(ask.UserId)) throw new Refusal(Err.InvalidReqValue);
        var id = ask.UserId!;
        var account = Find(id);
        if (ask is P.Login.Req login)
        {
            // Who did not hear that he has moved must not begin anew: he signs in again, by his new way.
            if (!Proof.Holds(id, login.GPGSAccessToken, login.IdToken, account, Settings) || account is null && FindMoved(id) is not null)
                throw new Refusal(Err.InvalidGoogleAccessToken);
        }
        else
        {
            if (account is null && ask is P.AccountLink.Req) account = FindMoved(id);
            // An account that was lost begins anew with the next login; the player's own save must live until then.
            if (account is null) throw new Refusal(Err.CantConnentToServer);
            if (!Proof.IsSame(ask.Token, account.Profile.AccessToken)) throw new Refusal(Err.InValidUserIdOrToken);
        }

        var hash = Hash(text);
        if (account is not null && Repeat(account.Id, ask, hash) is { } told) return told;

        var isNew = account is null;
        if (isNew)
        {
            if (!MayTry(Newcomers, Settings.NewcomersPerMinute)) throw new Refusal(Err.CantConnentToServer);
            HasTried(Newcomers);
        }
        account ??= _accounts[id] = Account.Create(id, ((P.Login.Req)ask).Country);
        var method = s_kinds[(int)ask.Packet].Answer ?? throw new Refusal(Err.CantConnentToServer);
        var answer = new Answers(this, account) { IsNew = isNew }.To(ask, method);
        var reply = Json.ToJson(answer);
        if (ask is P.Login.Req) Database.Run("DELETE FROM answer WHERE id = $1", account.Id);
        // To take a backup twice does no harm.
        if (ask is not P.GameBackUp.Req)
            Database.Run("REPLACE INTO answer VALUES ($1, $2, $3, $4, $5, $6)",
                account.Id, (int)ask.Packet, ask.PacketOrder, hash, DateTime.UtcNow.Ticks, reply);
        Save(account);
        return reply;
    }

    internal Account? Find(string id)
    {
        if (_accounts.TryGetValue(id, out var known)) return known;
        const string Kept = "SELECT text FROM account WHERE id = $1";
        if (Database.Read(Kept, static row => row.GetValue(0), id) is not [var kept]) return null;
        var account = Account.Read(kept);
        if (account is null)
        {
            // It gives way to its newest copy, but nothing is thrown away.
            Database.Run("UPDATE OR REPLACE account SET id = id || ' damaged' WHERE id = $1", id);
            var copies = Database.ReadCopies(Kept, static row => row.GetValue(0), id);
            account = copies.Select(Account.Read).FirstOrDefault(static copy => copy is not null);
            if (account is null) return null;
            Save(account);
        }
        Updater.Hold(account.Hero, account.Guardians, account.Map, account.Storage);
        return _accounts[id] = account;
    }

    /// The game's own save holds the same account, and a newer one if the file here was lost, damaged or put back.
    /// Only the server of this very game may believe it.
    public void Meet(string[] save, string token)
    {
        var told = new Account();
        told.Take(save);
        lock (_turn)
        {
            if (!IsId(told.Id) || FindMoved(told.Id) is not null) return;
            Database.IsCopy = false;
            var known = Find(told.Id);
            if (known?.Profile.LastestUpdateTime >= told.Profile.LastestUpdateTime) return;
            known ??= Account.Create(told.Id, told.Profile.Country);
            // Secrets are not in these records. Who has linked his account signs in with its token, guests with one that all of them share.
            token = token == "" || Casting.GetCAFromUserId(told.Id) == CA.Guest ? known.Profile.AccessToken! : token;
            known.Take(save);
            known.Profile.AccessToken = token;
            known.LastBackUp = known.Profile.LastestUpdateTime;
            Know(known);
        }
    }

    /// Who was here last. Only his own game knows a guest's name, and it may have lost it.
    public string? LastGuest
    {
        get
        {
            lock (_turn)
            {
                var last = Database.Read("SELECT id FROM answer ORDER BY time DESC LIMIT 1", static row => row.GetString(0));
                return last is [var id] && Casting.GetCAFromUserId(id) == CA.Guest ? id : null;
            }
        }
    }

    internal bool Knows(string id)
    {
        lock (_turn) return Find(id) is not null;
    }

    internal void Know(Account account)
    {
        lock (_turn) Save(_accounts[account.Id] = account);
    }

    internal void Save(Account account) => Database.Run("REPLACE INTO account VALUES ($1, $2)", account.Id, account.Write());

    /// From now on the player comes by another way.
    internal void Move(Account account, string id)
    {
        var old = account.Id;
        Database.Run("DELETE FROM account WHERE id = $1", old);
        Database.Run("UPDATE name SET id = $2 WHERE id = $1", old, id);
        Database.Run("UPDATE answer SET id = $2 WHERE id = $1", old, id);
        Database.Run("REPLACE INTO moved VALUES ($1, $2)", old, id);
        Boards.Move(old, id);
        _accounts.Remove(old);
        account.Move(id);
        _accounts[id] = account;
    }

    /// A client that has not heard of its move asks with its old name once more.
    Account? FindMoved(string id) =>
        Database.Read("SELECT newId FROM moved WHERE id = $1", static row => row.GetString(0), id) is [var now] ? Find(now) : null;

    const string Key = "key";

    /// The server's shop signs what it sells; nobody else can.
    public string Sign(string order, string product)
    {
        lock (_turn)
        {
            if (Database.Read("SELECT value FROM value WHERE name = $1", static row => row.GetFieldValue<byte[]>(0), Key) is not [var key])
                Database.Run("INSERT INTO value VALUES ($1, $2)", Key, key = RandomNumberGenerator.GetBytes(32));
            return Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{order}\n{product}")));
        }
    }

    /// False for one that was used before, by whomever.
    internal bool UseOrder(string order) => Database.Run("INSERT OR IGNORE INTO value VALUES ($1, 1)", $"order {order}") == 1;

    /// The answer to the same question, if it was asked before.
    string? Repeat(string id, P.IReq ask, byte[] hash) =>
        Database.Read("SELECT text FROM answer WHERE id = $1 AND kind = $2 AND number = $3 AND hash = $4 AND time > $5", static row => row.GetString(0),
            id, (int)ask.Packet, ask.PacketOrder, hash, (DateTime.UtcNow - s_memory).Ticks) is [var text] ? text : null;

    /// Of what the kind itself asks: the balances may have changed since the first try.
    static byte[] Hash(string text)
    {
        var own = JsonNode.Parse(text)!.AsObject();
        foreach (var field in typeof(P.IReq).GetFields()) own.Remove(field.Name);
        return SHA256.HashData(Encoding.UTF8.GetBytes(own.ToJsonString()));
    }

    /// All of them together: no player has this id.
    const string Newcomers = "";

    /// So often in a minute and no more: nobody finds a coupon by trying them all, and no flood of invented guests fills the disk.
    internal bool MayTry(string id, int most = MostTries) =>
        !_tries.TryGetValue(id, out var made) || made.Count < most || DateTime.UtcNow - made.Since > TimeSpan.FromMinutes(1);

    internal void HasTried(string id)
    {
        var (since, count) = _tries.GetValueOrDefault(id);
        _tries[id] = DateTime.UtcNow - since > TimeSpan.FromMinutes(1) ? (DateTime.UtcNow, 1) : (since, count + 1);
    }

    public void Dispose()
    {
        lock (_turn) Database.Dispose();
    }
}
