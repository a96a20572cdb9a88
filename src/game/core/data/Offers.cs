using T.Server;

namespace T.Dq
{
    /// What a shop of the game offers.
    public sealed record GameStoreInfo
    {
        public Msg MsgType;

        /// How many; of a guardian's costume, which one.
        public int Count;
        public int Price;

        public override int GetHashCode() => MsgType == Msg.가디언_코스튬 ? Count : (int)MsgType + Price;
    }
}

namespace T.Server
{
    /// One thing that lies in a gacha box, or came out of it.
    public sealed class GachaInfo
    {
        public Msg ItemType;
        public int ItemCount;
    }
}
