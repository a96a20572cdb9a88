using KZ.KZAttribute.T;
using KZ.OrvoShare;

namespace KZ.OrvoShare
{
    /// An event of the framework. modules/OrvoShare/Event.json lists all of them.
    public abstract class IEvent(Event.K.Header header)
    {
        public Event.K.Header Header { get; } = header;
        public bool IsUsing { get; protected set; }
        public void Release() => IsUsing = false;
    }

    /// Events are pooled by type, and reused after Release.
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

    /// A handler for events of one type.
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

namespace KZ.Act.K
{
    /// The framework's numbers for types of values.
    public enum FrameState
    {
        None, Bool, BoolArray, BoolList, Double, DoubleArray, DoubleList, Float, FloatArray, FloatList, Int32, Int32Array, Int32List,
        Int64, Int64Array, Int64List, String, StringArray, StringList, Uint32, Uint32Array, Uint32List, End,
    }
}

namespace KZ.Act.Inner
{
    /// A listener with its handlers and its priority.
    public sealed class GameObjectEvents(IEventLisner listener, int priority)
    {
        public IEventLisner IEventLister => listener;
        public int Priority => priority;
        public readonly List<IEventCaller> Callers = [];

        /// The bits of the headers that the listener handles. Several headers share a bit, so a set bit does not guarantee that there is a
        /// handler.
        public ulong AcceptEventFlag { get; private set; }

        public void Add(IEventCaller caller)
        {
            Callers.Add(caller);
            AcceptEventFlag = F.AddFlag(AcceptEventFlag, caller.Header);
        }
    }

    public static class F
    {
        const int Bits = 64;

        public static ulong AddFlag(ulong flag, Event.K.Header header) => Math.F.AddFlag(flag, (int)header % Bits);

        public static GameObjectEvents? GetGameObjectEvents(List<GameObjectEvents> all, IEventLisner listener) =>
            all.Find(entry => entry.IEventLister == listener);

        /// Inserts a listener by priority, the lowest first. Equal priorities keep the order of registration.
        public static GameObjectEvents AddExistGameObjectEvents(List<GameObjectEvents> all, IEventLisner listener, int priority)
        {
            var after = all.FindIndex(other => other.Priority > priority);
            var entry = new GameObjectEvents(listener, priority);
            all.Insert(after < 0 ? all.Count : after, entry);
            return entry;
        }
    }

    /// The events of the current frame, and those of the next.
    public sealed class FunctionsData
    {
        readonly List<IEvent>[] _frameEvents = [[], []];
        readonly ulong[] _flags = new ulong[2];
        int _currentSwitchFrame;

        int Next => 1 - _currentSwitchFrame;

        public List<IEvent> CurrentEvents => _frameEvents[_currentSwitchFrame];
        public List<IEvent> NextEvents => _frameEvents[Next];

        /// The bits of the headers in CurrentEvents.
        public ulong CurrentFlag => _flags[_currentSwitchFrame];
        public ulong NextFlag => _flags[Next];

        public void AddToCurrent(IEvent e) => Add(_currentSwitchFrame, e);
        public void AddToNext(IEvent e) => Add(Next, e);

        void Add(int frame, IEvent e)
        {
            _frameEvents[frame].Add(e);
            _flags[frame] = F.AddFlag(_flags[frame], e.Header);
        }

        /// Releases the events of the current frame, and continues with those of the next.
        public void Switch()
        {
            foreach (var e in CurrentEvents) e.Release();
            CurrentEvents.Clear();
            _flags[_currentSwitchFrame] = 0;
            _currentSwitchFrame = Next;
        }
    }

    public sealed class GlobalData
    {
        public readonly FunctionsData FunctionsData = new();

        /// Sorted by priority, the lowest first.
        public readonly List<GameObjectEvents> GameObjectEventsList = [];
    }
}

namespace KZ.Act
{
    public sealed class Enum;

    /// The event bus of the framework's behaviours. Events that are posted in one frame are handled in the next. The game's own events use
    /// Api.Events.
    public sealed class ActKZMgr : IIKZMgrBehaviourTemplete<ActKZMgr>
    {
        public readonly Inner.GlobalData GlobalData = new();

        static Inner.GlobalData Data => Instance!.GlobalData;

        [StaticMethodAutoGenerate("Posts an event in this frame. It is lost if the listeners were already called.")]
        static void AddEventImmediately(IEvent e) => Data.FunctionsData.AddToCurrent(e);

        [StaticMethodAutoGenerate("Posts an event for the next frame.")]
        static void AddEvent(IEvent e) => Data.FunctionsData.AddToNext(e);

        [StaticMethodAutoGenerate("")]
        static void RegisteLister(IEventCaller caller, IEventLisner listener, int priority)
        {
            var all = Data.GameObjectEventsList;
            (Inner.F.GetGameObjectEvents(all, listener) ?? Inner.F.AddExistGameObjectEvents(all, listener, priority)).Add(caller);
        }

        [StaticMethodAutoGenerate("")]
        static void DestoryLister(IEventLisner listener) => Data.GameObjectEventsList.RemoveAll(entry => entry.IEventLister == listener);

        [StaticMethodAutoGenerate("Called at the end of each frame.")]
        static void IncreaseFrame() => Data.FunctionsData.Switch();

        void Notify()
        {
            var data = GlobalData.FunctionsData;
            var events = GlobalData.FunctionsData.CurrentEvents;
            if (events.Count == 0) return;
            // The lists are copied, because handlers may add or remove listeners.
            foreach (var entry in GlobalData.GameObjectEventsList.Where(entry => (entry.AcceptEventFlag & data.CurrentFlag) != 0).ToArray())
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
