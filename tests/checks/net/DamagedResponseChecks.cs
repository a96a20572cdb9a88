using System.Text;
using Xunit;

namespace Checks;

public class DamagedResponseChecks : SaveTest
{
    /// A damaged response is ignored, or is read without errors. In both cases the save stays the same.
    [Fact]
    public void Damaged_responses_do_not_change_the_save()
    {
        var chance = new Random(7);
        var whole = FullSave.Kinds.ToDictionary(kind => kind, kind => Dq.Json.ToJson(T.DqData.Get(kind)!));
        var plain = $$"""
            {
                "Result": 0, "CurrentStage": 12, "ServerUd": {{whole[T.IDqData.Kind.Ud_Server]}},
                "AllUd": { "Map": {{whole[T.IDqData.Kind.Ud_Map]}} }, "Servant": [1, 2, 3]
            }
            """;
        var packed = new T.Packet.PacketText { Bytes = KZ.Compress.Act.Compress(Encoding.UTF8.GetBytes(plain)) };
        var wire = Encoding.UTF8.GetBytes(Dq.Json.ToJson(packed));
        var right = Dq.Json.ToJson(Server.Read(P.Login.gReq, wire)!);
        var read = 0;
        for (var i = 0; i < 10_000; i++)
        {
            // Tests both forms of a response. The uncompressed one has no checksum, so not all damage is detected.
            var isPlain = i % 2 == 1;
            var body = isPlain ? Encoding.UTF8.GetBytes(plain) : [.. wire];
            switch (i % 6 / 2)
            {
                case 0: body = body[..chance.Next(body.Length)]; break;
                case 1: body[chance.Next(body.Length)] = (byte)chance.Next(256); break;
                default: chance.NextBytes(body.AsSpan(chance.Next(body.Length))); break;
            }
            if (Server.Read(P.Login.gReq, body) is not { } response) continue;
            read++;
            if (!isPlain) Assert.Equal(right, Dq.Json.ToJson(response));
        }
        Assert.InRange(read, 1, 5000);
        Assert.All(whole, pair => Assert.Equal(pair.Value, Dq.Json.ToJson(T.DqData.Get(pair.Key)!)));
    }

    /// A few kilobytes can unpack to gigabytes, for which the game would stop, and then run out of memory.
    [Fact]
    public void A_response_that_unpacks_to_too_much_is_ignored()
    {
        static byte[] Pad(int length)
        {
            var text = $$"""{ "Result": 0, "Packet": {{(int)P.Packet.Login}}{{new string(' ', length)}} }""";
            var packed = new T.Packet.PacketText { Bytes = KZ.Compress.Act.Compress(Encoding.UTF8.GetBytes(text)) };
            return Encoding.UTF8.GetBytes(Dq.Json.ToJson(packed));
        }
        Assert.NotNull(Server.Read(P.Login.gReq, Pad(1_000_000)));
        Assert.Null(Server.Read(P.Login.gReq, Pad(20_000_000)));
    }
}
