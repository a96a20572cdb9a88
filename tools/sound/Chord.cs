namespace SoundTool;

/// A chord by its name ("Am7", "C/E"). Its notes are always in the same octave, so that chords follow each other without large steps.
sealed record Chord(int[] Notes, int Bass, int Fifth)
{
    const int Lowest = 55, LowestBass = 36;

    /// Three notes of each chord, in semitones above the root. Chords with four notes leave out the root or the fifth.
    static readonly (string Name, int[] Steps)[] s_kinds =
    [
        ("maj7", [4, 7, 11]), ("m7", [3, 7, 10]), ("dim", [3, 6, 0]), ("sus4", [5, 7, 0]),
        ("7", [4, 10, 0]), ("6", [4, 9, 0]), ("m", [3, 7, 0]), ("", [4, 7, 0]),
    ];

    internal static Chord Read(string name)
    {
        var parts = name.Split('/');
        var root = ParseTone(parts[0], out var kind);
        var steps = s_kinds.First(k => k.Name == kind).Steps;
        int[] notes = [.. steps.Select(step => Lowest + (root + step - Lowest % 12 + 24) % 12).Order()];
        var bass = LowestBass + ParseTone(parts[^1], out _);
        var fifth = LowestBass + (root + (kind == "dim" ? 6 : 7)) % 12;
        return new(notes, bass, fifth < bass ? fifth + 12 : fifth);
    }

    static int ParseTone(string name, out string rest)
    {
        var tone = name[0] switch
        {
            'C' or 'c' => 0,
            'D' or 'd' => 2,
            'E' or 'e' => 4,
            'F' or 'f' => 5,
            'G' or 'g' => 7,
            'A' or 'a' => 9,
            'B' or 'b' => 11,
            _ => throw new FormatException($"unknown note \"{name}\""),
        };
        var shift = name[1..] switch { ['#', ..] => 1, ['b', ..] => 11, _ => 0 };
        rest = name[(shift == 0 ? 1 : 2)..];
        return (tone + shift) % 12;
    }

    /// Returns the MIDI number of a note: "c5" is the C above middle C, "bb4" is B flat.
    internal static int Pitch(string note)
    {
        var tone = ParseTone(note, out var octave);
        return 12 * (int.Parse(octave) + 1) + tone;
    }
}
