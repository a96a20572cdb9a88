using System.Globalization;

namespace SoundTool;

/// A piece of music. Its file looks like this:
///
///     tempo 112                     beats per minute; "beats 3" for a waltz
///     tune 73 100 10                an instrument: its General MIDI number, its volume, and how far it is to the right
///     chords . 2+3 . 2+3            what the other instruments play in each bar: 1 2 3 are the notes of the chord, the lowest first,
///     bass 1 . 5 .                  1 5 8 are the bass note, its fifth and its octave, and letters are drums
///     A                             a part. Each line is a bar, with its chords and its tune. "-" holds a note, "." is silence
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
        foreach (var text in File.ReadLines(path))
        {
            // In a bar, # is a sharp. Everywhere else, it starts a comment.
            var line = (text.Contains('|') ? text : text.Split('#')[0]).Trim();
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
                case [var name, "drums", var volume, var pan] when !song._players.ContainsKey(name):
                    song._players.Add(name, new(Player.Drums, int.Parse(volume), int.Parse(pan), Echo: 20));
                    break;
                case [var name, var instrument, var volume, var pan] when !song._players.ContainsKey(name):
                    song._players.Add(name, new(int.Parse(instrument), int.Parse(volume), int.Parse(pan), Echo: 45));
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

    /// Adds the notes of a bar. All signs have the same length.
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
            // The first beat is the loudest, followed by the third. Small differences make the music sound less mechanical.
            var strength = 86;
            if (i == 0) strength = 100;
            else if (i * 2 == signs.Length) strength = 94;
            strength += Swing(notes.Count) % 5 - 2;
            foreach (var sign in signs[i].Split('+'))
            {
                var late = Swing(notes.Count) % 7 * .001;
                notes.Add(new(player, at + i * step + late, (length - .08) * step, Key(name, sign, chord), strength));
            }
        }
    }

    static int Swing(int seed) => (int)((uint)seed * 2654435761u >> 24);

    static int Key(string name, string sign, Chord chord)
    {
        if (name is "drums" or "drums2") return Drum(sign[0]);
        if (name.StartsWith("tune", StringComparison.Ordinal)) return Chord.Pitch(sign);
        if (name.StartsWith("bass", StringComparison.Ordinal)) return Bass(sign[0], chord);
        var place = sign[0] - '1';
        return chord.Notes[place % 3] + 12 * (place / 3);
    }

    static int Drum(char sign) => sign switch
    {
        'k' => 36, 's' => 38, 'r' => 37, 'h' => 42, 'o' => 46, 't' => 54, 'x' => 70, 'c' => 39, 'b' => 45, 'm' => 48, 'g' => 81, 'z' => 49,
        _ => throw new FormatException($"no drum is called {sign}"),
    };

    static int Bass(char sign, Chord chord) => sign switch
    {
        '1' => chord.Bass, '5' => chord.Fifth, '8' => chord.Bass + 12,
        _ => throw new FormatException($"the bass has no {sign}"),
    };
}
