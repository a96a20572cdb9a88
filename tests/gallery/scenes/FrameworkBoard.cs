/*
 * Starts the framework inside a gallery scene and reports what it does. OnCreate adds the starter,
 * loads a scene that holds the UI manager, adds a Listener and starts Show, which waits for the
 * manager and then opens a TestGroup. Post and Close send requests about that group, and the
 * Listener notes the frame in which a posted one arrives. The three frame callbacks collect
 * phases, and OnLateFrame writes the report.
 */
using KZ.Game;
using KZ.Game.K;
using KZ.OrvoShare;
using KZ.UI;
using KZ.UI.Group;
using KZ.UI.K;
using Group = KZ.UI.K.Group;
using UIEvents = KZ.Event.T.UI;

namespace Gallery;

/// Shows the framework at work: the phases of a frame, an event, a group that can be closed, and the developers' message box with the key
/// A.
[FrameOrder(100)]
sealed partial class FrameworkBoard : Behaviour
{
    /// <summary>
    /// A sorted set, so a phase that is recorded in many frames is listed once and in a steady
    /// order.
    /// </summary>
    readonly SortedSet<FrameState> _phases = [];
    int _posted, _received;
    /// <summary>
    /// Stays null until Show has found the manager, which is why the report reads its state with
    /// `?.`.
    /// </summary>
    TestGroup _group = null!;

    protected override void OnCreate()
    {
        Gui.Style = Styles.Small;
        Object.Add(new KZ.GameStarter());
        Scenes.Define("Scene_UI", static () => [new SceneObject(nameof(UIKZMgr), new UIKZMgr())]);
        Scenes.LoadAdditive("Scene_UI");
        Object.Add(new Listener(e => _received = Clock.Frame));
        Start(Show());
    }

    IEnumerator<Pause> Show()
    {
        while (IUIKZMgr.GetMgr() is null) yield return Pause.Frame;
        // The manager does not register its own event handlers.
        IUIKZMgr.GetMgr()!.OnRegisteLister();
        // Adds the canvas that the group built for itself, since the group's Object is the canvas
        // object. The group must be in the scene before ShowGroup asks for it by its kind.
        Scenes.Find("Scene_UI").Add((_group = new()).Object);
        yield return Pause.Frame;
        IUIKZMgr.GetMgr()!.ShowGroup(_group.GroupKind());
    }

    void Post()
    {
        _posted = Clock.Frame;
        KZ.Event.F.UI.SimpleRequest(1, _group);
    }

    void Close() => KZ.Event.F.UI.CloseGroupRequest(_group);

    protected override void OnFrame() => RecordPhase();
    protected override void OnPhysics() => RecordPhase();

    protected override void OnLateFrame()
    {
        RecordPhase();
        var game = GameKZMgr.Instance!.GlobalData;
        // The delay is the difference of two frame numbers: posted in frame 200 and received in
        // 201 reads as 1.
        _words.Text = Say($"""
            Frames counted: {game.CurrentFrame}
            Phases seen: {string.Join("\n    ", _phases)}
            The last event was received {(_received > 0 ? $"{_received - _posted} frame later" : "not yet")}
            The group is at "{_group?.State}"
            """);
    }

    /// <summary>
    /// Needs GameKZMgr.Instance, so the starter that OnCreate adds has to come before the frame
    /// callbacks.
    /// </summary>
    void RecordPhase() => _phases.Add(GameKZMgr.Instance!.GlobalData.FrameState);

    sealed class Listener(Action<UIEvents.SimpleRequest> callback) : KZBehaviour_A<Listener>
    {
        protected override void KZ_Awake() => OnRegisteLister();
        protected override void KZ_OnEventRegiste() => RegisteEvent(callback, 1);
    }

    enum Keys { None, End }

    /// <summary>
    /// Builds its content in the constructor and joins that canvas as a component, so Layout has
    /// nothing to add and returns null.
    /// </summary>
    sealed class TestGroup : IUIGroup<Keys>
    {
        internal TestGroup()
        {
            var canvas = Layers([Card([Small(Say("A group of the framework"))]).At(Spot.Bottom, 0, -60)]).OnCanvas();
            canvas.Object.Name = $"{GroupKind()}";
            canvas.Object.Add(this);
            Property.SetGroupShowStrategy(GroupShowStrategy.SkipPrevisible);
            Property.SetGroupUnshowStrategy(GroupUnshowStrategy.UnshowAutomatic);
        }

        protected override Element? Layout() => null;
        public override Group GroupKind() => Group.MissionWindow;
        public override int GroupIndex() => 11;
        protected override void KZUI_OnUpdate() { }
        public override void KZUI_OnDisplay(OnDisplay display) { }
        protected override void KZUI_AfterAllControlInitForAutoGen() { }
        protected override void KZUI_OnControl(Keys key, OnControl what) { }
    }
}
