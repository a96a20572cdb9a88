namespace Engine;

/// Sets when the hooks of a behaviour run: lower numbers first, equal ones in the order of creation. The default is 0.
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// Base class of the game's own components.
///
/// A behaviour can build its own elements in Layout, which usually has a file of its own, Name.Layout.cs. The base constructor calls
/// Layout. Fields with initialisers and the parameters of a primary constructor are set by then, but nothing that a constructor body sets.
///
/// Work that takes several frames is written as a routine:
///
///     IEnumerator<Pause> Open()
///     {
///         yield return Pause.Seconds(.5);
///         yield return Start(ShowRows());     // another routine
///         yield return Pause.Frame;
///     }
///
/// OnCreate and OnActivate run inside the call that makes the object active. The other hooks start in the next frame.
public abstract class Behaviour : Component
{
    List<Routine>? _routines;

    internal Hooks Hooks { get; }
    internal int Serial { get; } = Engine.Hooks.NextSerial();

    /// The first frame in which the hooks run: the one after the behaviour was activated or enabled.
    internal int ReadyFrame { get; private set; }
    internal bool HadFirstFrame { get; set; }
    internal bool AwaitsFirstFrame { get; set; }
    internal bool IsRegistered { get; set; }

    protected Behaviour()
    {
        Hooks = Engine.Hooks.Of(GetType());
        if (Layout() is not { } look) return;
        if (look.Object.Name == look.GetType().Name) look.Object.Name = GetType().Name;
        look.Object.Add(this);
    }

    /// Builds the elements of this behaviour, or returns null if it has none. The behaviour is added to the object of the outermost
    /// element. That object is named after the behaviour's class, unless the layout names it.
    protected virtual Element? Layout() => null;

    protected virtual void OnFirstFrame() { }

    /// Called once for every 0.02 seconds of game time.
    protected virtual void OnPhysics() { }

    protected virtual void OnFrame() { }

    /// Called after the animators and before the layout.
    protected virtual void OnLateFrame() { }

    /// Called after everything else is drawn, to draw on top of it with Gui.
    protected virtual void OnGui() { }

    internal static readonly Action<Behaviour>
        FirstFrame = static b => b.OnFirstFrame(),
        Physics = static b => b.OnPhysics(),
        Frame = static b => b.OnFrame(),
        LateFrame = static b => b.OnLateFrame(),
        Gui = static b => b.OnGui();

    internal bool CanRunHooks => ReadyFrame <= Clock.Frame && Enabled && !Destroyed && Object.Active;

    internal void RegisterHooks()
    {
        ReadyFrame = Clock.Frame + 1;
        FrameHooks.Add(this);
    }

    private protected override void OnEnabled()
    {
        if (Enabled && Object is { Active: true }) RegisterHooks();
    }

    /// Starts a routine and runs it up to its first pause.
    public Routine Start(IEnumerator<Pause> steps)
    {
        if (Object is not { Active: true } || Destroyed)
        {
            Log.Warn($"{this} is inactive, so its routine does not start");
            return Routine.Ended;
        }
        var routine = new Routine(this, steps);
        _routines ??= [];
        _routines.RemoveAll(static r => r.Done);
        _routines.Add(routine);
        Routines.Start(routine);
        return routine;
    }

    /// Stops all routines of this behaviour, and only then continues the ones that waited for them.
    public void StopRoutines()
    {
        if (_routines is not { } all) return;
        _routines = null;
        foreach (var routine in all) routine.End();
        foreach (var routine in all) routine.Release();
    }

    /// Lets a layout contain a behaviour like any element.
    public static implicit operator Element(Behaviour behaviour) =>
        behaviour.Object?.Element ?? throw new InvalidOperationException($"{behaviour.GetType().Name} has no Layout");
}
