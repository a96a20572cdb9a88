namespace Engine;

/// What moves while an animator is in this state, and the ways out of it. Of several open ways the first is taken.
public sealed class AnimatorState(string name, params Track[] tracks)
{
    /// Open while the word is set or is not; one without a word is always open, and one at the end waits for that.
    internal readonly record struct Way(string To, string? Word, bool Set, bool AtEnd);

    internal List<Way> Ways { get; } = [];
    internal Clip Clip { get; } = new(tracks);

    public string Name => name;

    /// As soon as the flag or trigger is set.
    public AnimatorState When(string word, string to) => Add(new(to, word, Set: true, AtEnd: false));

    /// As soon as the flag is not set.
    public AnimatorState Unless(string flag, string to) => Add(new(to, flag, Set: false, AtEnd: false));

    /// At the end of its movement; with a word, only if that is set.
    public AnimatorState Then(string to, string? when = null) => Add(new(to, when, Set: true, AtEnd: true));

    /// Its movement begins again when it ends.
    public AnimatorState Loop()
    {
        Clip.Loops = true;
        return this;
    }

    AnimatorState Add(Way way)
    {
        Ways.Add(way);
        return this;
    }
}
