/*
 * Wraps the contents of requests and responses in packets, and restores them. A content makes its
 * own packet, with a kind and a PacketData. The receiver needs only the abstract ReqPacket or
 * ResPacket: MakeContent of the generic subclass knows the type, creates an empty content and lets
 * it read the packet.
 */
namespace KZ.Packet.K
{
    /// Groups begin at multiples of 10,000, except ResourceData.
    public enum Packet
    {
        None,
        Act_Begin = 10000, Act_End,
        Game_Begin = 20000, Game_End,
        /// <summary>
        /// These continue from Game_End, which is 20001, so ResourceData_Begin is 20002 and
        /// ResourceData_End 20007. A new member in between shifts the numbers after it, up to the
        /// next fixed one.
        /// </summary>
        ResourceData_Begin, ResourceData_UISceneDisplayLog, ResourceData_UISceneGetAndUpdateMany, ResourceData_UISceneGetAndUpdateSingle,
        ResourceData_UISceneSyncCloud, ResourceData_End,
        Scene_Begin = 30000, Scene_End,
        UI_Begin = 40000, UI_End,
        End,
    }

    public enum Sort { None, Act, Game, Scene, UI, End }
    /// <summary>
    /// Success is 1, so a default value of 0 does not pass for a success.
    /// </summary>
    public enum Result { NotMatchReqPacketKind = -100000, Success = 1 }

    /// The types of values in a packet. The numbers differ from those of KZ.K.Union, where Int32 comes before Uint32.
    public enum DataTypes
    {
        /// <summary>
        /// Arrays and lists repeat the order of the single values, 7 and 14 places later: Int32 is
        /// 3, Int32Array 10 and Int32List 17. Keep the three rows alike when adding a type.
        /// </summary>
        None, Bool, Uint32, Int32, Int64, Float, Double, String,
        BoolArray, Uint32Array, Int32Array, Int64Array, FloatArray, DoubleArray, StringArray,
        BoolList, Uint32List, Int32List, Int64List, FloatList, DoubleList, StringList, End,
    }
}

namespace KZ.Packet.T
{
    /// The content of a packet: its version, and a text or bytes.
    public sealed class PacketData
    {
        public int V;
        public string? SD;
        public byte[]? BD;
    }

    /// The content of a request.
    public interface IReq
    {
        /// <summary>
        /// May return null if there is nothing to send, and F.SendPacket hands that null to its
        /// caller.
        /// </summary>
        ReqPacket? MakeReqPacketData();
        void SetFromReqPacketData(ReqPacket packetData);
    }

    /// The content of a response.
    public interface IRes
    {
        ResPacket? MakeResPacketData();
        void SetFromResPacketData(ResPacket packetData);
    }

    public abstract class ReqPacket
    {
        public K.Packet PacketKind;
        public PacketData PacketData = new();
        public abstract K.Result MakeContent(out IReq content);
    }

    public abstract class ResPacket
    {
        public K.Packet PacketKind;
        /// <summary>
        /// Created here, so that an initialiser can fill it with PacketData = { ... } without a new
        /// object.
        /// </summary>
        public PacketData PacketData = new();
        public abstract K.Result MakeContent(out IRes content);
    }

    public sealed class ReqPacket<TContent> : ReqPacket where TContent : IReq, new()
    {
        public override K.Result MakeContent(out IReq content)
        {
            // Stored as the interface before it is filled, so that even a struct is filled in the
            // same boxed copy that the caller receives.
            content = new TContent();
            content.SetFromReqPacketData(this);
            return K.Result.Success;
        }
    }

    public sealed class ResPacket<TContent> : ResPacket where TContent : IRes, new()
    {
        public override K.Result MakeContent(out IRes content)
        {
            content = new TContent();
            content.SetFromResPacketData(this);
            return K.Result.Success;
        }
    }
}

namespace KZ.Packet
{
    public static class F
    {
        /// Returns the packet without sending it.
        public static T.ReqPacket? SendPacket<TContent>(TContent content) where TContent : T.IReq => content.MakeReqPacketData();
    }
}

namespace KZ.Scene.T
{
    /// An example of named values in a packet.
    public sealed class UISceneDataTest : Packet.T.IReq, Packet.T.IRes
    {
        /// <summary>
        /// The only values that go into the packet; the public fields below are not written to it.
        /// </summary>
        readonly KZ.T.ResourceDatas _resDatas = new();

        public int IntValue;
        public Kind KindValue;
        public string? StringValue;
        public int[]? IntValues;
        public Kind[]? KindValues;
        public string[]? StringValues;
        public List<int>? IntValueList;
        public List<Kind>? KindValueList;
        public List<string>? StringValueList;

        public KZ.T.ResourceDatas ResDatas => _resDatas;
        /// <summary>
        /// Reader and setter must use the same name, as it is the key of the value in the packet.
        /// </summary>
        public int Val1 => _resDatas.GetInt32("Val1", 0);
        public void SetVal1(int rhs) => _resDatas.AddOrReplace("Val1", rhs, 0);

        public Packet.T.ReqPacket? MakeReqPacketData() => null;
        public void SetFromReqPacketData(Packet.T.ReqPacket packetData) { }

        /// <summary>
        /// The type argument decides what the receiver's MakeContent creates, so it has to be this
        /// class.
        /// </summary>
        public Packet.T.ResPacket MakeResPacketData() => new Packet.T.ResPacket<UISceneDataTest>
        {
            PacketKind = Packet.K.Packet.ResourceData_UISceneGetAndUpdateMany,
            PacketData = { V = 1, SD = Json.F.ToJson(_resDatas) },
        };

        /// Reads the values, but does not keep them.
        public void SetFromResPacketData(Packet.T.ResPacket packetData)
        {
            var received = new KZ.T.ResourceDatas();
            received.SetFromJson(packetData.PacketData.SD ?? "");
            _ = received.keys();
        }
    }
}
