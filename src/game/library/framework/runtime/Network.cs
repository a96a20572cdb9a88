/*
 * Queues web requests and follows each through its states. AddPacket puts a request into a slot of
 * the manager's WorkingPackets, or refuses it, and the manager's KZ_Update sends it. A slot goes
 * from BeforeSending to Working, to Complete when the request ends, then to WaitDelete, and back
 * to None after ReuseDelay. F and the manager share this list and the order counter, and the web
 * callback writes to the same slots.
 */
namespace KZ.Network.K
{
    public enum Packet { None, VersionCheck, End }
    public enum MultySendStrategy { None, NotAllow, Allow, End }

    /// None marks a free slot.
    public enum PacketWorkingState { None, BeforeSending, Working, Complete, WaitDelete, End }

    public enum AddPacketResult
    {
        /// <summary>
        /// Failures count up from -1000000 to -999998, so they are all below zero, while Success is
        /// 1.
        /// </summary>
        Fail_AlreadyWorkingAnotherMainPacket = -1000000, Fail_AlreadyWorkingSamePacket, Faild_LogicError,
        None = 0, Success, End,
    }
}

namespace KZ.Network.T
{
    public readonly record struct AddPacketResult(K.AddPacketResult Result, long Signal = 0);
    public readonly record struct PacketProperty(
        K.Packet Packet, K.MultySendStrategy MultySendStrategy, int MaxTryCount, int ResponseWaitMilliseconds);

    public sealed class WorkingPacket : IComparable<WorkingPacket>
    {
        public K.PacketWorkingState PacketWorkingState;
        public PacketProperty Property;
        public int FaildCount, OrderIndex;
        public DateTime SendingTime, CompleteTime;

        /// <summary>
        /// Null counts as the lowest index and sorts first.
        /// </summary>
        public int CompareTo(WorkingPacket? other) => OrderIndex.CompareTo(other?.OrderIndex ?? int.MinValue);
    }
}

namespace KZ.Network
{
    using Engine;
    using static K.PacketWorkingState;

    public static class C
    {
        public static readonly T.PacketProperty[] PacketProperties = [
            new(K.Packet.VersionCheck, K.MultySendStrategy.NotAllow, 3, 5000),
            default,
        ];
    }

    public static class F
    {
        /// <summary>
        /// A packet without an entry gets the default property, with a try count and a waiting time
        /// of 0, as Find does not throw.
        /// </summary>
        public static T.PacketProperty GetPacketProperty(K.Packet packet) =>
            Array.Find(C.PacketProperties, property => property.Packet == packet);

        /// Adds a request that the manager sends in its next frame. Returns None on success.
        public static T.AddPacketResult AddPacket(K.Packet packet)
        {
            var manager = NetworkKZMgr.Instance;
            T.WorkingPacket? free = null;
            foreach (var working in manager.WorkingPackets)
            {
                // The loop goes on after a free slot, because a later slot may still forbid the
                // request. Complete and WaitDelete count as busy too. A second VersionCheck meets
                // the NotAllow test first and so gets Fail_AlreadyWorkingAnotherMainPacket.
                if (working.PacketWorkingState == None) free = working;
                else if (working.Property.MultySendStrategy == K.MultySendStrategy.NotAllow)
                    return new(K.AddPacketResult.Fail_AlreadyWorkingAnotherMainPacket);
                else if (working.Property.Packet == packet) return new(K.AddPacketResult.Fail_AlreadyWorkingSamePacket);
            }
            // Nothing in the queue has been changed up to here, so a refused request leaves it as
            // it was.
            if (free is null) manager.WorkingPackets.Add(free = new());
            free.PacketWorkingState = BeforeSending;
            free.Property = GetPacketProperty(packet);
            free.FaildCount = 0;
            free.OrderIndex = manager.OrderIndexCreator++;
            free.SendingTime = DateTime.UtcNow;
            // The counter grows with each request, so the new one sorts last and requests are sent
            // in the order they were added.
            manager.WorkingPackets.Sort();
            return new(K.AddPacketResult.None);
        }

        public static void ResetConfigure() { }
    }

    /// Tests the connection with small requests of its own. The game's requests use the packet queue instead.
    public sealed class NetworkKZMgr : OrvoShare.KZBehaviour_S_U_G<NetworkKZMgr>
    {
        static readonly TimeSpan ReuseDelay = TimeSpan.FromSeconds(2);

        /// The address of the requests. If it is empty, they fail at once.
        public static string TestAddress { get; set; } = Environment.GetEnvironmentVariable("WANDLIGHT_TEST_PAGE") ?? "";

        public List<T.WorkingPacket> WorkingPackets { get; } = [];
        public int OrderIndexCreator { get; set; }

        protected override void KZ_OnEventRegiste() { }
        protected override void KZ_Start() { }
        protected override void KZ_OnGUI() { }

        protected override void KZ_Update()
        {
            // AddPacket must not be called from within this loop: it sorts the list, and foreach
            // throws after that.
            foreach (var working in WorkingPackets)
            {
                switch (working.PacketWorkingState)
                {
                    // A request completed at 10.0 seconds frees its slot in the first frame after
                    // 12.0. Until then a NotAllow packet keeps blocking new ones.
                    case WaitDelete when DateTime.UtcNow - working.CompleteTime > ReuseDelay: working.PacketWorkingState = None; break;
                    case Complete: working.PacketWorkingState = WaitDelete; break;
                    case BeforeSending: Send(working); break;
                }
            }
        }

        static void Send(T.WorkingPacket working)
        {
            // Set first, so that the next frame does not send the packet again and a later
            // Complete is not overwritten.
            working.PacketWorkingState = Working;
            if (TestAddress == "")
            {
                Dev.LogError("Request Finished with Error! No address is set.");
                End(working);
                return;
            }
            Web.Get(TestAddress, working.Property.ResponseWaitMilliseconds).Completed = request =>
            {
                Report(request);
                // Runs whatever the outcome, so a failed request gives back its slot like a
                // successful one.
                End(working);
            };
        }

        static void End(T.WorkingPacket working)
        {
            working.PacketWorkingState = Complete;
            working.CompleteTime = DateTime.UtcNow;
        }

        static void Report(Request request)
        {
            switch (request.State)
            {
                case RequestState.Finished: Dev.Log($"Request Finished Successfully!\n{request.Text}"); break;
                case RequestState.Failed:
                    Dev.LogError($"Request Finished with Error! {(request.Error == "" ? "No Exception" : request.Error)}");
                    break;
                case RequestState.Aborted: Dev.LogWarning("Request Aborted!"); break;
                case RequestState.ConnectionTimedOut: Dev.LogError("Connection Timed Out!"); break;
                case RequestState.TimedOut: Dev.LogError("Processing the request Timed Out!"); break;
            }
        }
    }
}
