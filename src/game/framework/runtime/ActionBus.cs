using KZ.KZAttribute.T;
using KZ.OrvoShare;

namespace KZ.OrvoShare
{
    /// Something that the framework tells its behaviours. What can be told stands in modules/OrvoShare/Event.json.
    public abstract class IEvent(Event.K.Header header)
    {
        public Event.K.Header Header { get; } = header;
        public bool IsUsing { get; protected set; }
        public void Release() => IsUsing = false;
    }

    /// Each type keeps its events and hands them out again.
    public abstract class IEvent<TEvent>(Event.K.Header header) : IEvent(header) where TEvent : IEvent<TEvent>, new()
    {
        public static readonly List<TEvent> Buffer = [];

        public static TEvent Acquire()
        {
            var free = Buffer.Find(static e => !e.IsUsing);
            if (free is null) Buffer.Add(free = new());
            free.IsUsing = true;
            return free;
        }
    }

    /// Who hears events of one type.
    public abstract class IEventCaller
    {
        public abstract Event.K.Header Header { get; }
        public abstract Delegate Delegate { get; }
        public abstract Type EventType { get; }
        public abstract void Call(IEvent e);
    }

    public sealed class EventCallerImpl<TEvent>(Action<TEvent> handler) : IEventCaller where TEvent : IEvent<TEvent>, new()
    {
        static readonly Event.K.Header s_header = new TEvent().Header;

        public override Event.K.Header Header => s_header;
        public override Delegate Delegate => handler;
        public override Type EventType => typeof(TEvent);
        public override void Call(IEvent e) => handler((TEvent)e);
    }
}

namespace KZ.Act.Inner
{
    /// A listener with all that he wants to hear.
    public sealed class GameObjectEvents(IEventLisner listener, int priority)
    {
        public IEventLisner IEventLister => listener;
        public int Priority => priority;
        public readonly List<IEventCaller> Callers = [];
    }

    /// Two lists of events, one that is heard in this frame and one for the next.
    public sealed class FunctionsData
    {
        readonly List<IEvent>[] _frameEvents = [[], []];
        int _currentSwitchFrame;

        public List<IEvent> CurrentEvents => _frameEvents[_currentSwitchFrame];
        public List<IEvent> NextEvents => _frameEvents[1 - _currentSwitchFrame];

        /// What was heard goes back to its pool.
        public void Switch()
        {
            foreach (var e in CurrentEvents) e.Release();
            CurrentEvents.Clear();
            _currentSwitchFrame = 1 - _currentSwitchFrame;
        }
    }

    public sealed class GlobalData
    {
        public readonly FunctionsData FunctionsData = new();

        /// Lower priorities hear first.
        public readonly List<GameObjectEvents> GameObjectEventsList = [];
    }
}

namespace KZ.Act
{
    /// Carries events between the framework's behaviours: what is posted in one frame is heard in the next. The game's own events are those of Api.Events.
    public sealed class ActKZMgr : IIKZMgrBehaviourTemplete<ActKZMgr>
    {
        public readonly Inner.GlobalData GlobalData = new();

        static Inner.GlobalData Data => Instance!.GlobalData;

        [StaticMethodAutoGenerate("Heard in this frame, unless everybody has listened already.")]
        static void AddEventImmediately(IEvent e) => Data.FunctionsData.CurrentEvents.Add(e);

        [StaticMethodAutoGenerate("Heard in the next frame.")]
        static void AddEvent(IEvent e) => Data.FunctionsData.NextEvents.Add(e);

        [StaticMethodAutoGenerate("")]
        static void RegisteLister(IEventCaller caller, IEventLisner listener, int priority)
        {
            var all = Data.GameObjectEventsList;
            var entry = all.Find(entry => entry.IEventLister == listener);
            if (entry is null)
            {
                entry = new(listener, priority);
                var after = all.FindIndex(other => other.Priority > priority);
                all.Insert(after < 0 ? all.Count : after, entry);
            }
            entry.Callers.Add(caller);
        }

        [StaticMethodAutoGenerate("")]
        static void DestoryLister(IEventLisner listener) => Data.GameObjectEventsList.RemoveAll(entry => entry.IEventLister == listener);

        [StaticMethodAutoGenerate("At the end of each frame.")]
        static void IncreaseFrame() => Data.FunctionsData.Switch();

        void Notify()
        {
            var events = GlobalData.FunctionsData.CurrentEvents;
            if (events.Count == 0) return;
            // Whoever hears something may begin or cease to listen.
            foreach (var entry in GlobalData.GameObjectEventsList.ToArray())
                for (int i = 0, count = events.Count; i < count; i++)
                    foreach (var caller in entry.Callers.ToArray())
                        if (caller.Header == events[i].Header) caller.Call(events[i]);
        }

        protected override void KZ_Awake() => Client.FrameEnder.AddLastUpdateFunctionInfoAndSort(0, F.IncreaseFrame);
        protected override void KZ_Update() => Notify();
        protected override void KZ_Start() { }
        protected override void KZ_Validate() { }
        protected override void KZ_OnEventRegiste() { }
        protected override void KZ_MakeEditorInitState() { }
    }
}
