using System.Text.Json.Nodes;
using T.Server;

namespace P
{
    /// A kind holds its one question; game.packets lists them all.
    public abstract partial class IPacket(Packet type)
    {
        public readonly Packet Type = type;
        protected readonly bool _networkMode = Api.Query.GetNetworkMode();
        public IReq? IReqData;
        public IRes? IResData;

        public virtual bool IsSendToServer() => _networkMode;
    }

    /// What the client asks the server.
    public abstract partial class IReq(Packet packet)
    {
        public Packet Packet = packet;

        /// Who asks. Written just before it leaves, like the balances.
        public string? UserId, Token;
        public int PacketOrder, CurrentRuby, CurrentVenus, CurrentFruit;

        /// Throws at what is no answer.
        public abstract IRes ParseRes(string text);
    }

    /// What the server answers.
    public abstract partial class IRes(Packet packet, JsonObject? serverUd, JsonObject? postUd)
    {
        public Packet Packet = packet;
        public Err Result;
        public string? Reason;

        /// What has changed in the records that the server owns.
        public JsonObject? ServerUd = serverUd, PostUd = postUd;
        public string? ApkVersion = C.ApkVersion;
        public bool CompleteCultivate;
        public List<ChallengeMissionInfo>? UpdateChallenge;
        public long EventAchievementCount = -1;
        public int EventAchievementIndex = -1;
    }

    /// How far a challenge has come.
    public sealed class ChallengeMissionInfo
    {
        public T.Achievement.ChallengeMissionType CType;
        public int Count, Step;
    }

    partial class Login
    {
        partial class Req
        {
            /// Where the device says it is; else what the account says.
            static T.Option.Country Here() =>
                Enum.TryParse(Device.Country, out T.Option.Country country) && country != T.Option.Country.Global
                    ? country
                    : UserData.ServerValue.Country;
        }
    }
}

namespace T.Packet
{
    /// The wrapper of everything on the wire but the version check.
    public sealed class PacketText
    {
        public byte[]? Bytes;
    }
}
