// Each request is marked until its response has arrived. The next login sends the numbers of those without a response.
// The server then repeats changes that only the client stores, such as gold. No other response would contain them.
public sealed partial class Server
{
    /// The keys of the marks, indexed by the kind of request.
    static readonly string[] s_unansweredKeys =
        [.. Enumerable.Range(0, (int)P.Packet.End).Select(static kind => $"Unheard{(P.Packet)kind}")];

    /// The key for the marks of a player who has logged out.
    static string LoggedOutKey => $"Unheard {G.UserId}";

    /// The order numbers of the requests without a response.
    internal static int[] UnansweredOrders =>
    [
        .. s_unansweredKeys.Where(Api.Disk.HasKey).Select(static key => Api.Disk.GetInt(key, -1)),
        .. Api.Disk.GetString(LoggedOutKey, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse),
    ];

    internal static void ClearUnanswered()
    {
        foreach (var key in s_unansweredKeys) Api.Disk.DeleteKey(key);
        Api.Disk.DeleteKey(LoggedOutKey);
    }

    /// Stores the marks under the player's id at a logout, because another player may continue.
    internal static void StoreUnanswered()
    {
        var orders = string.Join(' ', UnansweredOrders);
        ClearUnanswered();
        if (orders != "") Api.Disk.SetString(LoggedOutKey, orders);
    }
}
