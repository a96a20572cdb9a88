namespace Engine;

/// A method that runs in steps, one or more frames apart. Behaviour.Start starts it. It ends after the last step, by Stop, by an exception,
/// or when its object becomes inactive.
public sealed class Routine : IPending
{
    readonly Behaviour? _owner;
    readonly IEnumerator<Pause> _steps;
    readonly List<Routine> _waiting = [];
    Pause _pause;
    double _wakeTime;
    int _pauseFrame;
    long _pausePass;
    bool _running;

    public bool Done { get; private set; }

    internal Routine(Behaviour? owner, IEnumerator<Pause> steps) => (_owner, _steps) = (owner, steps);

    internal static Routine Ended { get; } = new(null, Enumerable.Empty<Pause>().GetEnumerator()) { Done = true };

    public void Stop()
    {
        End();
        Release();
    }

    /// Ends the routine. Those that wait for it continue only when Release is called.
    internal void End()
    {
        if (Done) return;
        Done = true;
        if (!_running) DisposeSteps();
    }

    /// Continues the routines that wait for this one.
    internal void Release()
    {
        while (_waiting is [var first, ..])
        {
            _waiting.RemoveAt(0);
            first.Step();
        }
    }

    /// Runs the finally blocks of the steps, which can throw.
    void DisposeSteps() => Guard.Run(_steps, static steps => steps.Dispose());

    /// True if the routine continues after the OnFrame hooks of this frame.
    internal bool DueInFrame => _pauseFrame < Clock.Frame && _pause.Reason switch
    {
        Pause.Kind.Frame => true,
        Pause.Kind.Seconds => Clock.Now >= _wakeTime - 1e-6,
        Pause.Kind.Pending => ((IPending)_pause.Target!).Done,
        Pause.Kind.While => !((Func<bool>)_pause.Target!)(),
        _ => false,
    };

    internal bool DueAtEnd => _pause.Reason == Pause.Kind.EndOfFrame && _pausePass < Routines.Pass;

    /// An exception in the condition of a pause ends the routine.
    internal void StepIfDue(Func<Routine, bool> due)
    {
        if (Done) return;
        try
        {
            if (!due(this)) return;
        }
        catch (Exception failure)
        {
            Log.Error(_owner ?? (object)this, failure);
            Stop();
        }
        Step();
    }

    /// Runs up to the next pause. Does nothing if the owner is inactive: it may have been hidden together with the routine that this one
    /// waited for.
    internal void Step()
    {
        if (Done || _running || _owner is { Active: false }) return;
        _running = true;
        try
        {
            while (_steps.MoveNext())
            {
                if (Done) break;
                SetPause(_steps.Current);
                if (_pause.Reason != Pause.Kind.Routine || !WaitFor((Routine)_pause.Target!)) return;
            }
        }
        catch (Exception failure)
        {
            Log.Error(_owner ?? (object)this, failure);
        }
        finally
        {
            _running = false;
            if (Done) DisposeSteps();
        }
        Stop();
    }

    void SetPause(Pause pause)
    {
        _pause = pause;
        _pauseFrame = Clock.Frame;
        _pausePass = Routines.Pass;
        _wakeTime = Clock.Now + pause.Length;
    }

    /// Returns true if the other routine has already ended.
    bool WaitFor(Routine other)
    {
        if (!other.Done) other._waiting.Add(this);
        return other.Done;
    }
}
