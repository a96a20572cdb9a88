using System.Text.Json.Nodes;
using T.Server;

namespace P
{
    /// The base class of all kinds in game.packets.
    public abstract partial class IPacket(Packet type)
    {
        public readonly Packet Type = type;
        protected readonly bool _networkMode = Api.Query.GetNetworkMode();
        public IReq? IReqData;
        public IRes? IResData;

        public virtual bool IsSendToServer() => _networkMode;
    }

    /// A request to the server.
    public abstract partial class IReq(Packet packet)
    {
        public Packet Packet = packet;

        /// The player's login. Server.AddLoginAndBalances sets these fields just before the request is sent.
        public string? UserId, Token;
        public int PacketOrder, CurrentRuby, CurrentVenus, CurrentFruit;

        /// Throws if the text is not a valid response.
        public abstract IRes ParseRes(string text);
    }

    /// A response of the server.
    public abstract partial class IRes(Packet packet, JsonObject? serverUd, JsonObject? postUd)
    {
        public Packet Packet = packet;
        public Err Result;
        public string? Reason;

        /// Changes in the records that only the server writes.
        public JsonObject? ServerUd = serverUd, PostUd = postUd;
        public string? ApkVersion = C.ApkVersion;
        public bool CompleteCultivate;
        public List<ChallengeMissionInfo>? UpdateChallenge;
        public long EventAchievementCount = -1;
        public int EventAchievementIndex = -1;
    }

    /// The progress of a challenge.
    public sealed class ChallengeMissionInfo
    {
        public T.Achievement.ChallengeMissionType CType;
        public int Count, Step;
    }

    partial class Login
    {
        partial class Req
        {
            /// Returns the device's country. If that is unknown, returns the account's.
            static T.Option.Country Here() =>
                Enum.TryParse(Device.Country, out T.Option.Country country) && country != T.Option.Country.Global
                    ? country
                    : UserData.ServerValue.Country;
        }
    }
}

namespace T.Packet
{
    /// Contains compressed JSON. All requests are sent in this form, except the version check.
    public sealed class PacketText
    {
        public byte[]? Bytes;
    }
}
