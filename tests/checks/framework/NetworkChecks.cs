/*
 * Checks the packet queue of NetworkKZMgr, the packing of named values into a response, and the
 * simple profiler. F.AddPacket puts a packet into WorkingPackets, and the following frames send it
 * through Web.Transport, log the outcome and mark it WaitDelete. A fake transport decides how the
 * request ends, so no network is needed. Transport and address are static, so they are saved
 * before each test and restored after it.
 */
using KZ.Network;
using KZ.Network.K;
using KZ.Scene.T;
using Xunit;
using F = KZ.Network.F;
using Kind = KZ.Network.K.Packet;

namespace Checks;

public sealed class NetworkChecks : IDisposable
{
    readonly Transport _transportBefore = Web.Transport;
    readonly string _addressBefore = NetworkKZMgr.TestAddress;

    public NetworkChecks() => Headless.Begin();

    public void Dispose() => (Web.Transport, NetworkKZMgr.TestAddress) = (_transportBefore, _addressBefore);

    /// <summary>
    /// Completes the request inside Send, with status 200 and the same body for each end state, so
    /// only the state can change the logged message.
    /// </summary>
    sealed class FakeTransport(RequestState end) : Transport
    {
        public override void Send(Request request) => request.Complete(end, 200, "hello"u8.ToArray());
    }

    [Fact]
    public void Some_requests_allow_no_other_at_the_same_time()
    {
        Assert.Equal(AddPacketResult.None, F.AddPacket(Kind.None).Result);
        // The first packet of this kind is still working, so a second one is refused, although a
        // VersionCheck may join it.
        Assert.Equal(AddPacketResult.Fail_AlreadyWorkingSamePacket, F.AddPacket(Kind.None).Result);
        Assert.Equal(AddPacketResult.None, F.AddPacket(Kind.VersionCheck).Result);
        // Takes the first packet out of work. The VersionCheck is still working, so the next
        // request is refused for a different reason.
        NetworkKZMgr.Instance.WorkingPackets[0].PacketWorkingState = PacketWorkingState.None;
        Assert.Equal(AddPacketResult.Fail_AlreadyWorkingAnotherMainPacket, F.AddPacket(Kind.None).Result);
        Assert.Equal(default, F.GetPacketProperty(Kind.End));
    }

    /// <summary>
    /// In the last row the transport would succeed, but the empty address already leads to an
    /// error.
    /// </summary>
    [Theory]
    [InlineData("http://page", RequestState.Finished, "Log: Request Finished Successfully!\nhello")]
    [InlineData("http://page", RequestState.Failed, "Error: Request Finished with Error! No Exception")]
    [InlineData("http://page", RequestState.Aborted, "Warning: Request Aborted!")]
    [InlineData("http://page", RequestState.ConnectionTimedOut, "Error: Connection Timed Out!")]
    [InlineData("http://page", RequestState.TimedOut, "Error: Processing the request Timed Out!")]
    [InlineData("", RequestState.Finished, "Error: Request Finished with Error! No address is set.")]
    public void The_result_of_a_request_is_logged_and_its_slot_reused(string address, RequestState end, string expected)
    {
        var messages = new List<string>();
        Dev.Output = (level, text) => messages.Add($"{level}: {text}");
        Web.Transport = new FakeTransport(end);
        NetworkKZMgr.TestAddress = address;
        F.AddPacket(Kind.VersionCheck);
        var working = Assert.Single(NetworkKZMgr.Instance.WorkingPackets);
        Headless.Run(4);
        Assert.Equal([expected], messages);
        Assert.Equal(PacketWorkingState.WaitDelete, working.PacketWorkingState);
        // Moves the completion three seconds back instead of waiting, so that the next frame
        // releases the slot.
        working.CompleteTime -= TimeSpan.FromSeconds(3);
        Headless.Run();
        F.AddPacket(Kind.None);
        // The list still has one entry and it is the same object, so the new packet took over the
        // finished slot.
        Assert.Same(working, Assert.Single(NetworkKZMgr.Instance.WorkingPackets));
    }

    [Fact]
    public void Named_values_can_be_sent_in_a_response()
    {
        var content = new UISceneDataTest();
        content.SetVal1(42);
        var packet = content.MakeResPacketData();
        var values = new KZ.T.ResourceDatas();
        values.SetFromJson(packet.PacketData.SD!);
        // The -1 is returned if the name is missing, so 42 proves that Val1 is in the JSON.
        Assert.Equal((42, 1), (values.GetInt32("Val1", -1), packet.PacketData.V));
        Assert.Equal(KZ.Packet.K.Result.Success, packet.MakeContent(out var received));
        Assert.IsType<UISceneDataTest>(received);
    }

    [Fact]
    public void A_profile_measures_one_section_at_a_time()
    {
        var profile = new KZ.Profile.SimpleProfile();
        // Nothing is running yet, so this End must leave no entry, like the second End below.
        profile.End();
        profile.Start("first");
        // A section is running, so this Start is dropped and "first" goes on.
        profile.Start("ignored");
        profile.EndAndStart("second");
        profile.End();
        profile.End();
        // Only the part before " = " is compared, because the measured times differ in each run.
        // The last line is the total time.
        Assert.Equal(
            ["first", "second", "총 소요 시간"],
            profile.ToText().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(" = ")[0]));
    }
}
