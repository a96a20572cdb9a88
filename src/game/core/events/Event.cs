namespace E
{
    /// Something that has happened, or a wish. It is seen for one frame;
    /// then its pool gives the same object out again, so nobody may keep it.
    /// game.events lists all kinds.
    public abstract class Event(Header header)
    {
        public Header Header { get; set; } = header;

        /// The group of the header.
        public T.SubId.Event EventSubId { get; set; } = S.EventManager.HeaderToSubIdEvent(header);

        public bool isUsing { get; set; }

        internal Stack<Event>? Pool { get; init; }
    }

    public abstract class IO(Header header) : Event(header);
    public sealed class None() : Event(Header.None);
}

namespace Inside.Events
{
    /// The same events circulate for the whole run.
    public static class Pool
    {
        static class Free<TEvent>
        {
            internal static readonly Stack<E.Event> Events = new(16);
        }

        /// A free event with the values of its last use.
        public static TEvent GetFromPool<TEvent>() where TEvent : E.Event, new()
        {
            var free = Free<TEvent>.Events;
            var e = free.TryPop(out var used) ? (TEvent)used : new TEvent { Pool = free };
            e.isUsing = true;
            return e;
        }

        /// What was posted twice comes back twice and counts once.
        public static void ReturnToPool(E.Event e)
        {
            if (e.isUsing) e.Pool?.Push(e);
            e.isUsing = false;
        }
    }
}
