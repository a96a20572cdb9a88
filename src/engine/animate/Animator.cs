namespace Engine;

/// Takes objects from state to state, as its controller says. Everything here only asks: the state changes after the game's code
/// and before the drawing, at most once a frame, so that whoever looks once a frame sees every state. Without a controller all has ended.
///
///     new Animator(new(
///         State("Rest", Shown(_band, false)).When("Active", "CutIn"),
///         State("CutIn", Shown(_band, true), Right(_hero, (0, -700), (.25f, 0), (1, 20), (1.2f, 700))).Then("Rest")));
///
/// Who leaves a state early finds everything as at its end. A rest state says how things look while nothing happens. Animators live in game
/// time; small moves play by themselves in real time, so that windows open while the game stands still: Pop(_window).Play(). Keep a move
/// that plays often.
public sealed class Animator : Component, IMover
{
    readonly HashSet<string> _flags = [], _triggers = [];
    AnimatorState? _state, _asked;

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

    public bool IsIn(string state) => _state?.Name == state;

    /// How much of the state's movement is over: 1 or more has ended.
    public float Time => _state?.Clip.Time ?? 1;

    public void Set(string flag, bool on = true)
    {
        if (!Knows(flag)) return;
        if (on) _flags.Add(flag);
        else _flags.Remove(flag);
    }

    /// A trigger waits until a state uses it.
    public void Fire(string trigger)
    {
        if (Knows(trigger)) _triggers.Add(trigger);
    }

    public void Clear(string trigger) => _triggers.Remove(trigger);

    /// Goes to this state from wherever it is, and begins it anew.
    public void Play(string state) => _asked = Controller?.Find(state);

    bool Knows(string word)
    {
        if (Controller?.Knows(word) == false) Log.Warn($"{this}: no state asks for {word}");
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
        _asked = null;
        _state?.Clip.Rewind();
    }

    bool IMover.Moving => Active && !Destroyed;

    void IMover.Move()
    {
        if (!Enabled || _state is not { } state) return;
        if (_asked is not null)
        {
            Enter(_asked);
            return;
        }
        var seen = !state.Clip.Fresh;
        state.Clip.Advance(Clock.Delta);
        if (seen && Clock.Delta > 0 && _state == state) TakeWay(state);
    }

    void TakeWay(AnimatorState state)
    {
        foreach (var way in state.Ways)
        {
            if (way.AtEnd && Time < 1 || way.Word is { } word && (_flags.Contains(word) || _triggers.Contains(word)) != way.Set) continue;
            _triggers.Remove(way.Word ?? "");
            Enter(Controller!.Find(way.To));
            return;
        }
    }

    void Enter(AnimatorState state)
    {
        _state?.Clip.Finish();
        _state = state;
        _asked = null;
        state.Clip.Rewind();
        state.Clip.Advance(0);
    }
}
