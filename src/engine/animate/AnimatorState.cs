namespace Engine;

/// A clip, and the transitions to other states. The first transition that is possible is taken.
public sealed class AnimatorState(string name, params Track[] tracks)
{
    /// Parameter is the flag or trigger that has to be set, or unset if MustBeSet is false; null needs none. AtEnd waits for the end of the
    /// clip.
    internal readonly record struct Transition(string To, string? Parameter, bool MustBeSet, bool AtEnd);

    internal List<Transition> Transitions { get; } = [];
    internal Clip Clip { get; } = new(tracks);

    public string Name => name;

    /// Switches to another state as soon as the flag or trigger is set.
    public AnimatorState When(string parameter, string to) => Add(new(to, parameter, MustBeSet: true, AtEnd: false));

    /// Switches to another state as soon as the flag is not set.
    public AnimatorState Unless(string flag, string to) => Add(new(to, flag, MustBeSet: false, AtEnd: false));

    /// Switches to another state at the end of the clip. If a flag or trigger is given, it has to be set.
    public AnimatorState Then(string to, string? when = null) => Add(new(to, when, MustBeSet: true, AtEnd: true));

    public AnimatorState Loop()
    {
        Clip.Loops = true;
        return this;
    }

    AnimatorState Add(Transition transition)
    {
        Transitions.Add(transition);
        return this;
    }
}
