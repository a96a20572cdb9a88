using System.Text.Json;
using T.Purchase;
using T.Server;

namespace S;

// What was paid and not given yet.
public sealed partial class PurchaseManager
{
    const int Places = 10;

    static string Key(int place) => $"PurchaseInfo_{place}";

    static void Keep(PurchaseInfo info)
    {
        info.DiskKey = "";
        for (var i = Places - 1; i >= 0 && info.DiskKey == ""; i--)
            if (!Api.Disk.HasKey(Key(i))) info.DiskKey = Key(i);
        if (info.DiskKey != "") Write(info);
    }

    static void Write(PurchaseInfo info)
    {
        Preferences.SetSecret(info.DiskKey!, Dq.Json.ToJson(info));
        Preferences.Flush();
    }

    static IEnumerable<PurchaseInfo> Kept()
    {
        for (var i = 0; i < Places; i++)
            if (Api.Disk.GetString(Key(i), "") is { Length: > 0 } text && Read(Key(i), text) is { } info) yield return info;
    }

    /// Others who play on this device wait for theirs.
    static IEnumerable<PurchaseInfo> Own() => Kept().Where(static info => info.UserId == G.UserId);

    /// Nobody had signed in yet, or a guest has paid who never comes back: he has an account now.
    static bool IsFree(PurchaseInfo info) =>
        info.UserId is not { } id || Casting.GetCAFromUserId(id) == CA.Guest && id != Api.LogInManager.Guest;

    /// From now on it waits for whoever plays, also if he cannot have it yet.
    static void Claim()
    {
        foreach (var info in Kept().Where(IsFree).ToArray())
        {
            info.UserId = G.UserId;
            Write(info);
        }
    }

    static PurchaseInfo? Read(string key, string text)
    {
        try
        {
            return Dq.Json.ToObject<PurchaseInfo>(text);
        }
        catch (JsonException damage)
        {
            Dev.LogErrorFormat("{0} cannot be read: {1}", key, damage.Message);
            return null;
        }
    }

    /// Nobody may have heard the last answer: the game was killed, or there was no network.
    static void DeliverAll()
    {
        UI.G.Purchase = false;
        Claim();
        foreach (var info in Own().ToArray()) Dq.Game.F.Purchase_v2(info, isAgain: true);
    }

    /// The server has spoken. What it refuses for now, such as for want of room in the mailbox, is kept.
    internal void End(PurchaseInfo info, Err result)
    {
        var isPaid = info.PurchaseStore != PurchaseStore.None && info.PurchaseToken != PurchaseInfo.NoReceipt;
        var isTaken = result is Err.Success or Err.AlreadyUsePayInfo;
        if (isPaid && isTaken && info.ProductId is { } id && _store?.Find(id) is { } product) _store.Confirm(product);
        // A receipt that it does not know never gets better.
        var isOver = isTaken || !isPaid || result is Err.InvalidStoreItem or Err.NotIncluePaymentInfo;
        if (!isOver || info.DiskKey is not { Length: > 0 } key) return;
        Api.Disk.DeleteKey(key);
        Preferences.Flush();
    }
}
