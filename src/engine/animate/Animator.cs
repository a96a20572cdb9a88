namespace Engine;

/// Plays the states of a controller, which move and show objects:
///
///     new Animator(new(
///         State("Rest", Shown(_band, false)).When("Active", "CutIn"),
///         State("CutIn", Shown(_band, true), Right(_hero, (0, -700), (.25f, 0), (1, 20), (1.2f, 700))).Then("Rest")));
///
/// Set, Fire and Play take effect after the game's code and before drawing. The state changes at most once a frame, so code that checks it
/// in every frame misses none. When a state is left early, its objects jump to their final positions.
///
/// An animator runs in game time. A clip without an animator runs in real time, so that windows can open while the game is paused:
/// Pop(_window).Play(). Clips that are played often should be stored and reused.
public sealed class Animator : Component, IMover
{
    readonly HashSet<string> _flags = [], _triggers = [];
    AnimatorState? _state, _requestedState;

    public Animator(Controller? controller = null) => Controller = controller;

    public Controller? Controller
    {
        get;
        set
        {
            field = value;
            _flags.Clear();
            _flags.UnionWith(value?.Flags ?? []);
            Begin();
        }
    }

    public bool IsInState(string state) => _state?.Name == state;

    /// The finished share of the state's clip. It is 1 or more after the end, and 1 without a controller.
    public float Progress => _state?.Clip.Progress ?? 1;

    public void Set(string flag, bool on = true)
    {
        if (!CheckParameter(flag)) return;
        if (on) _flags.Add(flag);
        else _flags.Remove(flag);
    }

    /// Sets a trigger. It stays set until a transition uses it.
    public void Fire(string trigger)
    {
        if (CheckParameter(trigger)) _triggers.Add(trigger);
    }

    public void Clear(string trigger) => _triggers.Remove(trigger);

    /// Switches to a state, or restarts it if it is the current one.
    public void Play(string state) => _requestedState = Controller?.Find(state);

    bool CheckParameter(string parameter)
    {
        if (Controller?.HasParameter(parameter) == false) Log.Warn($"{this}: no transition uses {parameter}");
        return Controller is not null;
    }

    protected override void OnActivate()
    {
        Begin();
        Movers.Add(this);
    }

    void Begin()
    {
        _state?.Clip.Finish();
        _triggers.Clear();
        _state = Controller?.States.FirstOrDefault();
        _requestedState = null;
        _state?.Clip.Rewind();
    }

    bool IMover.Moving => Active && !Destroyed;

    void IMover.Move()
    {
        if (!Enabled || _state is not { } state) return;
        if (_requestedState is not null)
        {
            Enter(_requestedState);
            return;
        }
        var wasShown = !state.Clip.IsRewound;
        state.Clip.Advance(Clock.Delta);
        if (wasShown && Clock.Delta > 0 && _state == state) FollowTransition(state);
    }

    void FollowTransition(AnimatorState state)
    {
        foreach (var transition in state.Transitions)
        {
            if (transition.AtEnd && Progress < 1) continue;
            if (transition.Parameter is { } parameter
                && (_flags.Contains(parameter) || _triggers.Contains(parameter)) != transition.MustBeSet)
                continue;
            _triggers.Remove(transition.Parameter ?? "");
            Enter(Controller!.Find(transition.To));
            return;
        }
    }

    void Enter(AnimatorState state)
    {
        _state?.Clip.Finish();
        _state = state;
        _requestedState = null;
        state.Clip.Rewind();
        state.Clip.Advance(0);
    }
}
