using System.Globalization;

namespace SoundTool;

/// A piece of music as its file tells it:
///
///     tempo 112                     beats a minute; "beats 3" for a waltz
///     tune 73 100 10                who plays: the General MIDI instrument, how loud, how far to the right
///     chords . 2+3 . 2+3            what the others play in every bar: the low, middle and high note of the chord as 1 2 3,
///     bass 1 . 5 .                  the bass note, its fifth and its octave as 1 5 8, and drums by their letters
///     A                             a part: a line a bar, its chords and its tune. "-" holds a note, "." is silence
///     C G/B | e5 - g5 . c5 d5 e5 .
///     play A A B A
sealed class Song
{
    readonly Dictionary<string, Player> _players = [];
    readonly Dictionary<string, string[]> _patterns = [];
    readonly Dictionary<string, List<(string[] Chords, string[][] Tunes)>> _parts = [];
    string[] _order = [];
    double _tempo = 120;
    int _beats = 4;

    double Bar => _beats * 60 / _tempo;
    internal double Seconds => _order.Sum(part => _parts[part].Count) * Bar;

    internal static Song Read(string path)
    {
        var song = new Song();
        List<(string[], string[][])>? part = null;
        foreach (var line in File.ReadLines(path)
            .Select(line => line.Split('#', 2) is [var text, ..] && !line.Contains('|') ? text.Trim() : line.Trim()))
        {
            if (line == "") continue;
            if (line.Contains('|'))
            {
                var columns = line.Split('|').Select(Words).ToArray();
                part!.Add((columns[0], columns[1..]));
                continue;
            }
            var words = Words(line);
            switch (words)
            {
                case [var name] when char.IsUpper(name[0]): song._parts.Add(name, part = []); break;
                case ["tempo", var tempo]: song._tempo = double.Parse(tempo, CultureInfo.InvariantCulture); break;
                case ["beats", var beats]: song._beats = int.Parse(beats); break;
                case ["play", .. var order]: song._order = order; break;
                case [var name, var instrument, var volume, var pan] when !song._players.ContainsKey(name):
                    song._players.Add(
                        name,
                        new(
                            instrument == "drums" ? Player.Drums : int.Parse(instrument), int.Parse(volume), int.Parse(pan),
                            instrument == "drums" ? 20 : 45));
                    break;
                case [var name, .. var pattern]: song._patterns[name] = pattern; break;
            }
        }
        return song;
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    internal List<Note> Notes()
    {
        var notes = new List<Note>();
        var at = 0.0;
        foreach (var (chords, tunes) in _order.SelectMany(part => _parts[part]))
        {
            foreach (var (name, pattern) in _patterns) Play(name, pattern, chords, at, notes);
            for (var i = 0; i < tunes.Length; i++) Play(i == 0 ? "tune" : $"tune{i + 1}", tunes[i], chords, at, notes);
            at += Bar;
        }
        return notes;
    }

    /// However many signs a bar has, they share it evenly.
    void Play(string name, string[] signs, string[] chords, double at, List<Note> notes)
    {
        var player = _players[name];
        var step = Bar / signs.Length;
        for (var i = 0; i < signs.Length; i++)
        {
            if (signs[i] is "." or "-") continue;
            var length = 1;
            while (i + length < signs.Length && signs[i + length] == "-") length++;
            var chord = Chord.Read(chords[i * chords.Length / signs.Length]);
            // The first beat leads, and the third helps; nobody plays like a machine.
            var strength = (i == 0 ? 100 : i * 2 == signs.Length ? 94 : 86) + Swing(notes.Count) % 5 - 2;
            foreach (var sign in signs[i].Split('+'))
                notes.Add(new(
                    player, at + i * step + Swing(notes.Count) % 7 * .001, (length - .08) * step, Key(name, sign, chord), strength));
        }
    }

    static int Swing(int seed) => (int)((uint)seed * 2654435761u >> 24);

    static int Key(string name, string sign, Chord chord) => name switch
    {
        "drums" or "drums2" => sign[0] switch { 'k' => 36, 's' => 38, 'r' => 37, 'h' => 42, 'o' => 46, 't' => 54, 'x' => 70, 'c' => 39, 'b' => 45, 'm' => 48, 'g' => 81, 'z' => 49, _ => throw new FormatException($"no drum is called {sign}") },
        _ when name.StartsWith("bass", StringComparison.Ordinal) =>
            sign[0] switch { '1' => chord.Bass, '5' => chord.Fifth, '8' => chord.Bass + 12, _ => throw new FormatException($"the bass has no {sign}") },
        _ when name.StartsWith("tune", StringComparison.Ordinal) => Chord.Pitch(sign),
        _ => chord.Notes[(sign[0] - '1') % 3] + 12 * ((sign[0] - '1') / 3),
    };
}
