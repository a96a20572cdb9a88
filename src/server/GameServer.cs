using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace LocalServer;

/// Handles the requests of all players, one at a time. Host receives them over HTTP. RequestHandler has a method for each kind of request
/// in game.packets, with the same name:
///
///     P.UpgradeBlessing.Res UpgradeBlessing(P.UpgradeBlessing.Req request)
///     {
///         var kind = (BlessingKind)request.BlessingIndex;
///         Require(kind is > BlessingKind.None and < BlessingKind.End);
///         ...
///         (response.AddVenus, response.CurrentVenus) = PayVenus(Ask.Blessing.UpgradePrice(Hero, kind));
///
/// Require refuses the request if its condition is false, and everything that the method has changed is rolled back. So a method may take
/// the price first and check for room in the mailbox afterwards. Changes of Profile and Post are added to the response automatically.
/// Prices, limits and chances come from game/rules, the rest from Settings.
/// The account and the response are stored before the response is sent, so that a repeated request gets the same response.
/// Tests send requests with ServerTest, and use the prepared players in the gallery's Accounts.
public sealed class GameServer : IDisposable
{
    const int MaxIdLength = 200, MaxTriesPerMinute = 10;

    /// How long a request can be repeated without a second effect. Clients retry for up to forty minutes, and may be suspended in between.
    static readonly TimeSpan s_responseLifetime = TimeSpan.FromDays(1);

    sealed record Kind(Func<string, P.IReq> Read, Func<P.IRes> CreateResponse, MethodInfo? Handler);

    static readonly Kind[] s_kinds = [.. Enumerable.Range(0, (int)P.Packet.End).Select(static number =>
    {
        var kind = (P.Packet)number;
        Type Part(string name) => typeof(P.IReq).Assembly.GetType($"P.{kind}+{name}")!;
        return new Kind(
            typeof(Json).GetMethod(nameof(Json.ToObject))!.MakeGenericMethod(Part("Req")).CreateDelegate<Func<string, P.IReq>>(),
            () => (P.IRes)Activator.CreateInstance(Part("Res"))!,
            typeof(RequestHandler).GetMethod(
                $"{kind}", BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic, [Part("Req")]));
    })];

    readonly Lock _lock = new();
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
        id is { Length: > 0 and <= MaxIdLength } && id.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// Returns the response as JSON. Throws if the text is not a valid request.
    public string Handle(P.Packet kind, string text)
    {
        var (read, createResponse, _) = s_kinds[(int)kind];
        var request = read(text);
        request.Packet = kind;
        if (request is P.VersionCheck.Req check)
            return Json.ToJson(new P.VersionCheck.Res { Result = check.ApkVersion == C.ApkVersion ? Err.Success : Err.NotMatchAPKVersion });

        Utl.DqData.LoadTablesOnce();
        lock (_lock)
        {
            Database.Run("BEGIN IMMEDIATE");
            try
            {
                Season.EndPastSeason(this);
                var response = Handle(request, text);
                Database.Run("COMMIT");
                return response;
            }
            catch (Exception failure)
            {
                Database.RollBack();
                // The cached accounts may contain changes that were rolled back.
                _accounts.Clear();
                if (failure is not RefusalException) global::Dev.LogErrorFormat("{0} failed: {1}", kind, failure);
                var response = createResponse();
                response.Result = (failure as RefusalException)?.Reason ?? Err.CantConnentToServer;
                return Json.ToJson(response);
            }
        }
    }

    string Handle(P.IReq request, string text)
    {
        if (!IsId(request.UserId)) throw new RefusalException(Err.InvalidReqValue);
        var id = request.UserId!;
        var account = FindAccount(id);
        if (request is P.Login.Req login)
        {
            // A guest account gets a new id when it is linked. A login with the old id must not create another account.
            if (!Tokens.IsValid(id, login.GPGSAccessToken, login.IdToken, account, Settings)
                || account is null && FindByFormerId(id) is not null)
                throw new RefusalException(Err.InvalidGoogleAccessToken);
        }
        else
        {
            if (account is null && request is P.AccountLink.Req) account = FindByFormerId(id);
            // The server may have lost the account. Unlike InValidUserIdOrToken, this error does not sign the player out.
            if (account is null) throw new RefusalException(Err.CantConnentToServer);
            if (!Tokens.AreEqual(request.Token, account.Profile.AccessToken)) throw new RefusalException(Err.InValidUserIdOrToken);
        }

        var hash = Hash(text);
        if (account is not null && FindStoredResponse(account.Id, request, hash) is { } stored) return stored;

        var isNew = account is null;
        if (isNew)
        {
            if (!CanTry(NewAccountsId, Settings.NewcomersPerMinute)) throw new RefusalException(Err.CantConnentToServer);
            CountTry(NewAccountsId);
        }
        account ??= _accounts[id] = Account.Create(id, ((P.Login.Req)request).Country);
        var handler = s_kinds[(int)request.Packet].Handler ?? throw new RefusalException(Err.CantConnentToServer);
        var response = new RequestHandler(this, account) { IsNew = isNew }.Handle(request, handler);
        var json = Json.ToJson(response);
        if (request is P.Login.Req) Database.Run("DELETE FROM answer WHERE id = $1", account.Id);
        // Responses to backups are not stored, because repeating a backup does no harm.
        if (request is not P.GameBackUp.Req)
            Database.Run("REPLACE INTO answer VALUES ($1, $2, $3, $4, $5, $6)",
                account.Id, (int)request.Packet, request.PacketOrder, hash, DateTime.UtcNow.Ticks, json);
        Save(account);
        return json;
    }

    internal Account? FindAccount(string id)
    {
        if (_accounts.TryGetValue(id, out var cached)) return cached;
        const string Query = "SELECT text FROM account WHERE id = $1";
        if (Database.Read(Query, static row => row.GetValue(0), id) is not [var stored]) return null;
        var account = Account.Read(stored);
        if (account is null)
        {
            // The damaged account is kept under another id. The newest readable copy replaces it.
            Database.Run("UPDATE OR REPLACE account SET id = id || ' damaged' WHERE id = $1", id);
            var copies = Database.ReadBackups(Query, static row => row.GetValue(0), id);
            account = copies.Select(Account.Read).FirstOrDefault(static copy => copy is not null);
            if (account is null) return null;
            Save(account);
        }
        Updater.ClampRecords(account.Hero, account.Guardians, account.Map, account.Storage);
        return _accounts[id] = account;
    }

    /// Replaces an account with the game's own save if that is newer, for example because the database was lost or restored.
    /// Only for the server inside the game: a save from another process could be forged.
    public void UpdateFromSave(string[] save, string token)
    {
        var saved = new Account();
        saved.LoadSave(save);
        lock (_lock)
        {
            if (!IsId(saved.Id) || FindByFormerId(saved.Id) is not null) return;
            Database.IsRestoredFromBackup = false;
            var account = FindAccount(saved.Id);
            if (account?.Profile.LastestUpdateTime >= saved.Profile.LastestUpdateTime) return;
            account ??= Account.Create(saved.Id, saved.Profile.Country);
            // The save contains no token. A linked account takes the client's; a guest's client only has the token that all guests share.
            token = token == "" || Casting.GetCAFromUserId(saved.Id) == CA.Guest ? account.Profile.AccessToken! : token;
            account.LoadSave(save);
            account.Profile.AccessToken = token;
            account.LastBackUp = account.Profile.LastestUpdateTime;
            AddOrReplaceAccount(account);
        }
    }

    /// The id of the last player if it was a guest, otherwise null. Helps a game that has lost the guest's id.
    public string? LastGuest
    {
        get
        {
            lock (_lock)
            {
                var last = Database.Read("SELECT id FROM answer ORDER BY time DESC LIMIT 1", static row => row.GetString(0));
                return last is [var id] && Casting.GetCAFromUserId(id) == CA.Guest ? id : null;
            }
        }
    }

    internal bool HasAccount(string id)
    {
        lock (_lock) return FindAccount(id) is not null;
    }

    internal void AddOrReplaceAccount(Account account)
    {
        lock (_lock) Save(_accounts[account.Id] = account);
    }

    internal void Save(Account account) => Database.Run("REPLACE INTO account VALUES ($1, $2)", account.Id, account.Write());

    /// Changes the id of an account, when a guest links it.
    internal void ChangeId(Account account, string id)
    {
        var old = account.Id;
        Database.Run("DELETE FROM account WHERE id = $1", old);
        Database.Run("UPDATE name SET id = $2 WHERE id = $1", old, id);
        Database.Run("UPDATE answer SET id = $2 WHERE id = $1", old, id);
        Database.Run("REPLACE INTO moved VALUES ($1, $2)", old, id);
        Boards.ChangeId(old, id);
        _accounts.Remove(old);
        account.SetId(id);
        _accounts[id] = account;
    }

    /// Finds an account by the id that it had before ChangeId. A client that missed the response still uses the old id.
    Account? FindByFormerId(string id) =>
        Database.Read("SELECT newId FROM moved WHERE id = $1", static row => row.GetString(0), id) is [var now] ? FindAccount(now) : null;

    const string SigningKeyName = "key";

    /// Returns the receipt for a purchase, signed with a secret key of this server.
    public string Sign(string order, string product)
    {
        lock (_lock)
        {
            var stored = Database.Read(
                "SELECT value FROM value WHERE name = $1", static row => row.GetFieldValue<byte[]>(0), SigningKeyName);
            if (stored is not [var key])
                Database.Run("INSERT INTO value VALUES ($1, $2)", SigningKeyName, key = RandomNumberGenerator.GetBytes(32));
            return Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{order}\n{product}")));
        }
    }

    /// Marks an order as used. Returns false if it was already used, by any account.
    internal bool UseOrder(string order) => Database.Run("INSERT OR IGNORE INTO value VALUES ($1, 1)", $"order {order}") == 1;

    /// Returns the stored response if the request is a repetition, otherwise null.
    string? FindStoredResponse(string id, P.IReq request, byte[] hash) =>
        Database.Read("SELECT text FROM answer WHERE id = $1 AND kind = $2 AND number = $3 AND hash = $4 AND time > $5",
            static row => row.GetString(0),
            id, (int)request.Packet, request.PacketOrder, hash, (DateTime.UtcNow - s_responseLifetime).Ticks) is [var text] ? text : null;

    /// Hashes a request without the fields that all kinds have, because the balances may change before it is repeated.
    static byte[] Hash(string text)
    {
        var request = JsonNode.Parse(text)!.AsObject();
        foreach (var field in typeof(P.IReq).GetFields()) request.Remove(field.Name);
        return SHA256.HashData(Encoding.UTF8.GetBytes(request.ToJsonString()));
    }

    /// The id under which all new accounts are counted together. No player has it.
    const string NewAccountsId = "";

    /// Returns false if there were too many tries within a minute. Prevents guessing coupon codes, and filling the disk with new accounts.
    internal bool CanTry(string id, int limit = MaxTriesPerMinute) =>
        limit > 0
        && (!_tries.TryGetValue(id, out var tries) || tries.Count < limit || DateTime.UtcNow - tries.Since > TimeSpan.FromMinutes(1));

    internal void CountTry(string id)
    {
        var (since, count) = _tries.GetValueOrDefault(id);
        _tries[id] = DateTime.UtcNow - since > TimeSpan.FromMinutes(1) ? (DateTime.UtcNow, 1) : (since, count + 1);
    }

    public void Dispose()
    {
        lock (_lock) Database.Dispose();
    }
}
