namespace E
{
    /// Something that has happened, or a request. An event exists for one frame. Then its object is reused, so do not keep a reference to
    /// it. All events are listed in game.events.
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
    /// Reuses event objects, so that posting an event allocates nothing.
    public static class Pool
    {
        static class Free<TEvent>
        {
            internal static readonly Stack<E.Event> Events = new(16);
        }

        /// Returns an unused event, which still has the values of its last use.
        public static TEvent GetFromPool<TEvent>() where TEvent : E.Event, new()
        {
            var free = Free<TEvent>.Events;
            var e = free.TryPop(out var used) ? (TEvent)used : new TEvent { Pool = free };
            e.isUsing = true;
            return e;
        }

        /// An event that was posted twice is also returned twice. It is added only once.
        public static void ReturnToPool(E.Event e)
        {
            if (e.isUsing) e.Pool?.Push(e);
            e.isUsing = false;
        }
    }
}
