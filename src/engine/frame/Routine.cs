namespace Engine;

/// A method that runs in steps, a frame or more apart. Its behaviour starts it; it ends with its last step,
/// by Stop, by a failure, or when the behaviour's object is switched off.
public sealed class Routine : IPending
{
    readonly Behaviour? _owner;
    readonly IEnumerator<Pause> _steps;
    readonly List<Routine> _followers = [];
    Pause _pause;
    double _wake;
    int _askedFrame;
    long _askedPass;
    bool _running;

    public bool Done { get; private set; }

    internal Routine(Behaviour? owner, IEnumerator<Pause> steps) => (_owner, _steps) = (owner, steps);

    internal static Routine Ended { get; } = new(null, Enumerable.Empty<Pause>().GetEnumerator()) { Done = true };

    public void Stop()
    {
        End();
        Release();
    }

    internal void End()
    {
        if (Done) return;
        Done = true;
        if (!_running) Close();
    }

    /// Who waited for it goes on.
    internal void Release()
    {
        while (_followers is [var first, ..])
        {
            _followers.RemoveAt(0);
            first.Step();
        }
    }

    /// What the steps do at their end can fail too.
    void Close() => Guard.Run(_steps, static steps => steps.Dispose());

    /// Due in the part of the frame that comes after the hooks.
    internal bool DueInFrame => _askedFrame < Clock.Frame && _pause.For switch
    {
        Pause.Kind.Frame => true,
        Pause.Kind.Seconds => Clock.Now >= _wake - 1e-6,
        Pause.Kind.Pending => ((IPending)_pause.Other!).Done,
        Pause.Kind.While => !((Func<bool>)_pause.Other!)(),
        _ => false,
    };

    internal bool DueAtEnd => _pause.For == Pause.Kind.EndOfFrame && _askedPass < Routines.Pass;

    /// What a routine waits for can fail as well; that ends it.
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

    /// Runs on to the next pause. Who was switched off together with what it waited for does not.
    internal void Step()
    {
        if (Done || _running || _owner is { Active: false }) return;
        _running = true;
        try
        {
            while (_steps.MoveNext())
            {
                if (Done) break;
                Ask(_steps.Current);
                if (_pause.For != Pause.Kind.Routine || !Follow((Routine)_pause.Other!)) return;
            }
        }
        catch (Exception failure)
        {
            Log.Error(_owner ?? (object)this, failure);
        }
        finally
        {
            _running = false;
            if (Done) Close();
        }
        Stop();
    }

    void Ask(Pause pause)
    {
        _pause = pause;
        _askedFrame = Clock.Frame;
        _askedPass = Routines.Pass;
        _wake = Clock.Now + pause.Length;
    }

    /// True if there is nothing to wait for.
    bool Follow(Routine other)
    {
        if (!other.Done) other._followers.Add(this);
        return other.Done;
    }
}
