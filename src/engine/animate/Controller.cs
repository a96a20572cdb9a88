namespace Engine;

/// The states of an animator; the first one is the initial state. They move certain objects, so each animator needs a controller of its
/// own.
public sealed class Controller
{
    readonly AnimatorState[] _states;
    readonly HashSet<string> _parameters;

    public Controller(params AnimatorState[] states)
    {
        _states = states;
        _parameters = [.. states.SelectMany(static s => s.Transitions).Select(static t => t.Parameter).OfType<string>()];
        foreach (var transition in states.SelectMany(static s => s.Transitions)) Find(transition.To);
    }

    public IReadOnlyList<AnimatorState> States => _states;

    /// The flags that are set from the start.
    public string[] Flags { get; init; } = [];

    internal AnimatorState Find(string name)
    {
        foreach (var state in _states)
            if (state.Name == name) return state;
        throw new ArgumentException($"There is no state {name} among {string.Join(", ", _states.Select(static s => s.Name))}");
    }

    internal bool HasParameter(string name) => _parameters.Contains(name);
}
