using System.Text.Json;
using T.Purchase;
using T.Server;

namespace S;

// Purchases that are paid but not delivered yet. They are stored on this device.
public sealed partial class PurchaseManager
{
    const int MaxStoredPurchases = 10;

    static string Key(int place) => $"PurchaseInfo_{place}";

    static void StorePurchase(PurchaseInfo info)
    {
        info.DiskKey = "";
        for (var i = MaxStoredPurchases - 1; i >= 0 && info.DiskKey == ""; i--)
            if (!Api.Disk.HasKey(Key(i))) info.DiskKey = Key(i);
        if (info.DiskKey != "") Write(info);
    }

    static void Write(PurchaseInfo info)
    {
        Preferences.SetSecret(info.DiskKey!, Dq.Json.ToJson(info));
        Preferences.Flush();
    }

    static IEnumerable<PurchaseInfo> ReadStoredPurchases()
    {
        for (var i = 0; i < MaxStoredPurchases; i++)
            if (Api.Disk.GetString(Key(i), "") is { Length: > 0 } text && Read(Key(i), text) is { } info) yield return info;
    }

    /// The purchases of the current player. Others on this device may have their own.
    static IEnumerable<PurchaseInfo> ReadOwnPurchases() => ReadStoredPurchases().Where(static info => info.UserId == G.UserId);

    /// True for a purchase made before the login, or by a guest who has linked an account since.
    static bool HasNoOwner(PurchaseInfo info) =>
        info.UserId is not { } id || Casting.GetCAFromUserId(id) == CA.Guest && id != Api.LogInManager.Guest;

    /// Assigns these purchases to the current player, even if they cannot be delivered yet.
    static void AssignToPlayer()
    {
        foreach (var info in ReadStoredPurchases().Where(HasNoOwner).ToArray())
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
        catch (JsonException failure)
        {
            Dev.LogErrorFormat("{0} cannot be read: {1}", key, failure.Message);
            return null;
        }
    }

    /// Repeats requests whose response may have been lost, because the game was killed or had no network.
    static void DeliverAll()
    {
        UI.G.Purchase = false;
        AssignToPlayer();
        foreach (var info in ReadOwnPurchases().ToArray()) Dq.Game.F.Purchase_v2(info, isRetry: true);
    }

    /// Handles the server's response. A purchase that is refused temporarily, for example because the mailbox is full, stays stored.
    internal void HandleResult(PurchaseInfo info, Err result)
    {
        var isPaid = info.PurchaseStore != PurchaseStore.None && info.PurchaseToken != PurchaseInfo.NoReceipt;
        var isAccepted = result is Err.Success or Err.AlreadyUsePayInfo;
        if (isPaid && isAccepted && info.ProductId is { } id && _store?.Find(id) is { } product) _store.Confirm(product);
        // Repeating a request with an invalid receipt would never succeed.
        var isFinished = isAccepted || !isPaid || result is Err.InvalidStoreItem or Err.NotIncluePaymentInfo;
        if (!isFinished || info.DiskKey is not { Length: > 0 } key) return;
        Api.Disk.DeleteKey(key);
        Preferences.Flush();
    }
}
