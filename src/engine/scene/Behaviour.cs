namespace Engine;

/// A component with code that runs in every frame. Those with a lower number run first; the others in the order they were made.
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// A component that the game writes. It may bring its own look: Name.cs holds fields and methods, Name.Layout.cs the picture.
/// Layout() runs while the behaviour is made, so it may use constructor parameters and field initialisers.
/// What takes several frames is a routine:
///
///     IEnumerator<Pause> Open()
///     {
///         yield return Pause.Seconds(.5);
///         yield return Start(ShowRows());     // another routine
///         yield return Pause.Frame;
///     }
///
/// What is switched on in frame N has its OnCreate and OnActivate inside that call, and its other hooks from N+1.
public abstract class Behaviour : Component
{
    List<Routine>? _routines;

    internal Hooks Hooks { get; }
    internal int Serial { get; } = Engine.Hooks.NextSerial();

    /// The first frame in which the hooks run: the one after the object or the behaviour was switched on.
    internal int ReadyFrame { get; private set; }
    internal bool HadFirstFrame { get; set; }
    internal bool AwaitsFirstFrame { get; set; }
    internal bool Enlisted { get; set; }

    protected Behaviour()
    {
        Hooks = Engine.Hooks.Of(GetType());
        if (Layout() is not { } look) return;
        if (look.Object.Name == look.GetType().Name) look.Object.Name = GetType().Name;
        look.Object.Add(this);
    }

    /// The picture of this behaviour, or none. The behaviour then lives on the object of its outermost element, which bears its name
    /// unless it has got another.
    protected virtual Element? Layout() => null;

    protected virtual void OnFirstFrame() { }

    /// Every 0.02 seconds of game time.
    protected virtual void OnPhysics() { }

    protected virtual void OnFrame() { }

    /// After the animators, before the layout.
    protected virtual void OnLateFrame() { }

    /// While the frame is drawn, on top of everything; see Gui.
    protected virtual void OnGui() { }

    internal static readonly Action<Behaviour>
        FirstFrame = static b => b.OnFirstFrame(),
        Physics = static b => b.OnPhysics(),
        Frame = static b => b.OnFrame(),
        LateFrame = static b => b.OnLateFrame(),
        Gui = static b => b.OnGui();

    internal bool Due => ReadyFrame <= Clock.Frame && Enabled && !Destroyed && Object.Active;

    internal void Arrive()
    {
        ReadyFrame = Clock.Frame + 1;
        FrameHooks.Add(this);
    }

    private protected override void OnEnabled()
    {
        if (Enabled && Object is { Active: true }) Arrive();
    }

    /// Runs the steps to their first pause inside this call.
    public Routine Start(IEnumerator<Pause> steps)
    {
        if (Object is not { Active: true } || Destroyed)
        {
            Log.Warn($"{this} is switched off and starts no routine");
            return Routine.Ended;
        }
        var routine = new Routine(this, steps);
        _routines ??= [];
        _routines.RemoveAll(static r => r.Done);
        _routines.Add(routine);
        Routines.Start(routine);
        return routine;
    }

    /// All end before anybody goes on who waited for one of them.
    public void StopRoutines()
    {
        if (_routines is not { } all) return;
        _routines = null;
        foreach (var routine in all) routine.End();
        foreach (var routine in all) routine.Release();
    }

    /// Lets a behaviour stand in a layout like any other element.
    public static implicit operator Element(Behaviour behaviour) =>
        behaviour.Object?.Element ?? throw new InvalidOperationException($"{behaviour.GetType().Name} has no look of its own");
}
