namespace P
{
    /// Timeout and number of tries for a kind of request, and what happens when it fails.
    public sealed class PacketPolicy
    {
        /// Milliseconds.
        public int TimeOut = 6000;
        public int MaxTryCount = 8;
        public HandleUnknonwError HandleUnknonwError;
        public HandleHttpError HandleHttpError;
        public HandleHttpErrorMaxTry HandleHttpErrorMaxTry;
    }
}

public static partial class C
{
    public static class Packet
    {
        /// Indexed by kind. Changes take effect at the next try.
        public static readonly P.PacketPolicy[] gPacketPolicy =
            [.. Enumerable.Range(0, (int)P.Packet.End).Select(kind => Policy((P.Packet)kind))];

        static P.PacketPolicy Policy(P.Packet kind) => kind switch
        {
            // The game cannot start without these two, so they are also repeated after an unknown error.
            P.Packet.VersionCheck => new()
            {
                MaxTryCount = 3,
                HandleHttpError = P.HandleHttpError.SendPacketAgain,
                HandleUnknonwError = P.HandleUnknonwError.Retry,
            },
            P.Packet.Login => new() { HandleUnknonwError = P.HandleUnknonwError.Retry },
            P.Packet.UpdateEquipSealed or P.Packet.UseMsg_v2 or P.Packet.StageChange_v2 =>
                new() { HandleUnknonwError = P.HandleUnknonwError.Retry, HandleHttpError = P.HandleHttpError.SendPacketAgain },
            P.Packet.GetRanking => new() { MaxTryCount = 2, HandleHttpErrorMaxTry = P.HandleHttpErrorMaxTry.Nothing },
            P.Packet.RankingDetail => new() { MaxTryCount = 1, HandleHttpErrorMaxTry = P.HandleHttpErrorMaxTry.Nothing },
            P.Packet.GameBackUp => new() { TimeOut = 8000, MaxTryCount = 1, HandleHttpErrorMaxTry = P.HandleHttpErrorMaxTry.Nothing },
            P.Packet.AccountLink => new() { TimeOut = 20_000, MaxTryCount = 5 },
            _ => new(),
        };
    }
}
