using T.Storage;
using Sale = P.UpdateMagicStone.UpdateType;

// Gold is the game's own, so no later answer brings it again. What asked for some is marked until its answer has come; the next login tells of the rest.
public sealed partial class Server
{
    static readonly P.Packet[] s_bringGold = [P.Packet.UpdateMagicStone, P.Packet.Purchase_v2, P.Packet.SpecialEvent];

    static string Mark(P.Packet kind) => $"Unheard{kind}";

    static bool BringsGold(P.IReq req) => req is P.UpdateMagicStone.Req { Type: Sale.Sellone or Sale.SellAll } or P.Purchase_v2.Req { Item: StoreItemType.골드_충전 } or P.SpecialEvent.Req { EventType: Dq.Ask.Server.EventType.골드_10만 };

    /// The numbers of these questions.
    internal static int[] Unheard => [.. s_bringGold.Where(static kind => Api.Disk.HasKey(Mark(kind))).Select(static kind => Api.Disk.GetInt(Mark(kind), -1))];

    internal static void ForgetUnheard()
    {
        foreach (var kind in s_bringGold) Api.Disk.DeleteKey(Mark(kind));
    }
}
