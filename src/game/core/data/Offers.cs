using T.Server;

namespace T.Dq
{
    /// An offer of a shop in the game.
    public sealed record GameStoreInfo
    {
        public Msg MsgType;

        /// The number of items, or the id of a guardian's costume.
        public int Count;
        public int Price;

        public override int GetHashCode() => MsgType == Msg.가디언_코스튬 ? Count : (int)MsgType + Price;
    }
}

namespace T.Server
{
    /// An item in a gacha box, or drawn from it.
    public sealed class GachaInfo
    {
        public Msg ItemType;
        public int ItemCount;
    }
}
