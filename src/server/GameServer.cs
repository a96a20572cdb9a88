using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace LocalServer;

/// Answers one question at a time, whoever asks. Nothing here knows how questions arrive.
public sealed class GameServer(string folder, Settings settings) : IDisposable
{
    const int LongestId = 200;

    /// So long a client may ask again without anything happening twice.
    static readonly TimeSpan s_memory = TimeSpan.FromMinutes(10);

    sealed record Kind(Func<string, P.IReq> Read, Func<P.IRes> Refuse, MethodInfo? Answer);

    static readonly Kind[] s_kinds = [.. Enumerable.Range(0, (int)P.Packet.End).Select(static number =>
    {
        var kind = (P.Packet)number;
        Type Part(string name) => typeof(P.IReq).Assembly.GetType($"P.{kind}+{name}")!;
        return new Kind(
            typeof(Json).GetMethod(nameof(Json.ToObject))!.MakeGenericMethod(Part("Req")).CreateDelegate<Func<string, P.IReq>>(),
            () => (P.IRes)Activator.CreateInstance(Part("Res"))!,
            typeof(Answers).GetMethod($"{kind}", BindingFlags.Instance | BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public));
    })];

    readonly Lock _turn = new();
    readonly Database _database = Database.Open(folder);
    readonly Dictionary<string, Account> _accounts = [];

    internal Settings Settings => settings;
    internal Database Database => _database;

    /// Throws at what is no question.
    public string Answer(P.Packet kind, string text)
    {
        var (read, refuse, _) = s_kinds[(int)kind];
        var ask = read(text);
        if (ask is P.VersionCheck.Req check) return Json.ToJson(new P.VersionCheck.Res { Result = check.ApkVersion == C.ApkVersion ? Err.Success : Err.NotMatchAPKVersion });

        Utl.DqData.LoadTablesOnce();
        lock (_turn)
        {
            _database.Run("BEGIN IMMEDIATE");
            try
            {
                var answer = Answer(ask, text);
                _database.Run("COMMIT");
                return answer;
            }
            catch (Exception failure)
            {
                _database.Undo();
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
        if (ask.UserId is not { Length: > 0 and <= LongestId } id || !id.All(static c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-')) throw new Refusal(Err.InvalidReqValue);
        var account = Find(id);
        if (ask is P.Login.Req login)
        {
            if (!Proof.Holds(id, login.GPGSAccessToken, login.IdToken, account, settings)) throw new Refusal(Err.InvalidGoogleAccessToken);
        }
        // An account that was lost begins anew with the next login; the player's own save must live until then.
        else if (account is null) throw new Refusal(Err.CantConnentToServer);
        else if (!Proof.IsSame(ask.Token, account.Profile.AccessToken)) throw new Refusal(Err.InValidUserIdOrToken);

        var hash = Hash(text);
        if (Repeat(id, ask, hash) is { } told) return told;

        var isNew = account is null;
        account ??= _accounts[id] = Account.Create(id, ((P.Login.Req)ask).Country);
        var answers = new Answers(this, account) { IsNew = isNew };
        var answer = answers.To(ask, s_kinds[(int)ask.Packet].Answer ?? throw new Refusal(Err.CantConnentToServer));
        var reply = Json.ToJson(answer);
        if (ask is P.Login.Req) _database.Run("DELETE FROM answer WHERE id = $1", account.Id);
        // To take a backup twice does no harm.
        if (ask is not P.GameBackUp.Req)
            _database.Run("REPLACE INTO answer VALUES ($1, $2, $3, $4, $5, $6)", account.Id, (int)ask.Packet, ask.PacketOrder, hash, DateTime.UtcNow.Ticks, reply);
        _database.Run("REPLACE INTO account VALUES ($1, $2)", account.Id, Json.ToJson(account));
        return reply;
    }

    internal Account? Find(string id)
    {
        if (_accounts.TryGetValue(id, out var known)) return known;
        return _database.Read("SELECT text FROM account WHERE id = $1", static row => row.GetString(0), id) is [var text] ? _accounts[id] = Json.ToObject<Account>(text) : null;
    }

    /// The answer to the same question, if it was asked before.
    string? Repeat(string id, P.IReq ask, byte[] hash) =>
        _database.Read("SELECT text FROM answer WHERE id = $1 AND kind = $2 AND number = $3 AND hash = $4 AND time > $5", static row => row.GetString(0),
            id, (int)ask.Packet, ask.PacketOrder, hash, (DateTime.UtcNow - s_memory).Ticks) is [var text] ? text : null;

    /// Of what the kind itself asks: the balances may have changed since the first try.
    static byte[] Hash(string text)
    {
        var own = JsonNode.Parse(text)!.AsObject();
        foreach (var field in typeof(P.IReq).GetFields()) own.Remove(field.Name);
        return SHA256.HashData(Encoding.UTF8.GetBytes(own.ToJsonString()));
    }

    public void Dispose()
    {
        lock (_turn) _database.Dispose();
    }
}
