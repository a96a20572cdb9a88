public sealed partial class Server
{
    public enum PacketState { None, InQueue, ReadyToSend, Sending, Close }

    /// A request in the queue, where it stays until half a second after its response.
    public sealed class PacketInfo(P.IReq req, Action<P.IRes?> callBack, int wait)
    {
        public readonly P.Packet PacketType = req.Packet;
        public readonly P.IReq IReqData = req;
        public readonly Action<P.IRes?> CallBack = callBack;
        public readonly int WaitMiliSecone = wait;
        public P.IRes? IResData;

        /// True if the callback was called, or will never be called.
        internal bool IsCallbackDone;

        public PacketState State { get; private set; } = PacketState.InQueue;
        public DateTime InqueueTime { get; private set; } = Dq.UtcClock.Now;
        public DateTime SendingTime { get; private set; } = C.Time.BeginTime;
        public DateTime CleseTime { get; private set; } = C.Time.BeginTime;

        public void SetPacketState(PacketState state)
        {
            State = state;
            if (state == PacketState.InQueue) InqueueTime = Dq.UtcClock.Now;
            else if (state == PacketState.Sending) SendingTime = Dq.UtcClock.Now;
            else if (state == PacketState.Close) CleseTime = Dq.UtcClock.Now;
        }

        /// Calls the callback once. An exception in it must not stop the queue.
        internal void InvokeCallback(P.IRes? response)
        {
            if (IsCallbackDone) return;
            IsCallbackDone = true;
            // The callback may change the subject for a window that it opens. The window that is already open still needs the old one.
            var subject = UI.G.Subject;
            try
            {
                CallBack(response);
            }
            catch (Exception failure)
            {
                Dev.LogErrorFormat("The callback of {0} has failed: {1}", PacketType, failure);
            }
            UI.G.Subject = subject;
        }
    }
}
