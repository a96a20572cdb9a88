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

namespace KZ.Act.K
{
    /// Kinds of values, as the framework numbers them.
    public enum FrameState
    {
        None, Bool, BoolArray, BoolList, Double, DoubleArray, DoubleList, Float, FloatArray, FloatList, Int32, Int32Array, Int32List,
        Int64, Int64Array, Int64List, String, StringArray, StringList, Uint32, Uint32Array, Uint32List, End,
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

        /// A bit for each header that he hears. Headers share bits, so a bit only says that it may be worth asking.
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

        /// Lower priorities come first, and among equals who was first.
        public static GameObjectEvents AddExistGameObjectEvents(List<GameObjectEvents> all, IEventLisner listener, int priority)
        {
            var after = all.FindIndex(other => other.Priority > priority);
            var entry = new GameObjectEvents(listener, priority);
            all.Insert(after < 0 ? all.Count : after, entry);
            return entry;
        }
    }

    /// Two lists of events, one that is heard in this frame and one for the next.
    public sealed class FunctionsData
    {
        readonly List<IEvent>[] _frameEvents = [[], []];
        readonly ulong[] _flags = new ulong[2];
        int _currentSwitchFrame;

        int Next => 1 - _currentSwitchFrame;

        public List<IEvent> CurrentEvents => _frameEvents[_currentSwitchFrame];
        public List<IEvent> NextEvents => _frameEvents[Next];

        /// The bits of the headers among them.
        public ulong CurrentFlag => _flags[_currentSwitchFrame];
        public ulong NextFlag => _flags[Next];

        public void AddToCurrent(IEvent e) => Add(_currentSwitchFrame, e);
        public void AddToNext(IEvent e) => Add(Next, e);

        void Add(int frame, IEvent e)
        {
            _frameEvents[frame].Add(e);
            _flags[frame] = F.AddFlag(_flags[frame], e.Header);
        }

        /// What was heard goes back to its pool.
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

        /// Lower priorities hear first.
        public readonly List<GameObjectEvents> GameObjectEventsList = [];
    }
}

namespace KZ.Act
{
    public sealed class Enum;

    /// Carries events between the framework's behaviours: what is posted in one frame is heard in the next.
    /// The game's own events are those of Api.Events.
    public sealed class ActKZMgr : IIKZMgrBehaviourTemplete<ActKZMgr>
    {
        public readonly Inner.GlobalData GlobalData = new();

        static Inner.GlobalData Data => Instance!.GlobalData;

        [StaticMethodAutoGenerate("Heard in this frame, unless everybody has listened already.")]
        static void AddEventImmediately(IEvent e) => Data.FunctionsData.AddToCurrent(e);

        [StaticMethodAutoGenerate("Heard in the next frame.")]
        static void AddEvent(IEvent e) => Data.FunctionsData.AddToNext(e);

        [StaticMethodAutoGenerate("")]
        static void RegisteLister(IEventCaller caller, IEventLisner listener, int priority)
        {
            var all = Data.GameObjectEventsList;
            (Inner.F.GetGameObjectEvents(all, listener) ?? Inner.F.AddExistGameObjectEvents(all, listener, priority)).Add(caller);
        }

        [StaticMethodAutoGenerate("")]
        static void DestoryLister(IEventLisner listener) => Data.GameObjectEventsList.RemoveAll(entry => entry.IEventLister == listener);

        [StaticMethodAutoGenerate("At the end of each frame.")]
        static void IncreaseFrame() => Data.FunctionsData.Switch();

        void Notify()
        {
            var data = GlobalData.FunctionsData;
            var events = GlobalData.FunctionsData.CurrentEvents;
            if (events.Count == 0) return;
            // Whoever hears something may begin or cease to listen.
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
