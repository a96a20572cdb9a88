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
    readonly Dictionary<string, Instrument> _instruments = [];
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
                var columns = line.Split('|').Select(SplitWords).ToArray();
                part!.Add((columns[0], columns[1..]));
                continue;
            }
            var words = SplitWords(line);
            switch (words)
            {
                case [var name] when char.IsUpper(name[0]): song._parts.Add(name, part = []); break;
                case ["tempo", var tempo]: song._tempo = double.Parse(tempo, CultureInfo.InvariantCulture); break;
                case ["beats", var beats]: song._beats = int.Parse(beats); break;
                case ["play", .. var order]: song._order = order; break;
                case [var name, "drums", var volume, var pan] when !song._instruments.ContainsKey(name):
                    song._instruments.Add(name, new(Instrument.Drums, int.Parse(volume), int.Parse(pan), Echo: 20));
                    break;
                case [var name, var instrument, var volume, var pan] when !song._instruments.ContainsKey(name):
                    song._instruments.Add(name, new(int.Parse(instrument), int.Parse(volume), int.Parse(pan), Echo: 45));
                    break;
                case [var name, .. var pattern]: song._patterns[name] = pattern; break;
            }
        }
        return song;
    }

    static string[] SplitWords(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    internal List<Note> Notes()
    {
        var notes = new List<Note>();
        var at = 0.0;
        foreach (var (chords, tunes) in _order.SelectMany(part => _parts[part]))
        {
            foreach (var (name, pattern) in _patterns) AddBar(name, pattern, chords, at, notes);
            for (var i = 0; i < tunes.Length; i++) AddBar(i == 0 ? "tune" : $"tune{i + 1}", tunes[i], chords, at, notes);
            at += Bar;
        }
        return notes;
    }

    /// Adds the notes of an instrument in a bar. All symbols have the same length.
    void AddBar(string name, string[] symbols, string[] chords, double at, List<Note> notes)
    {
        var instrument = _instruments[name];
        var step = Bar / symbols.Length;
        for (var i = 0; i < symbols.Length; i++)
        {
            if (symbols[i] is "." or "-") continue;
            var length = 1;
            while (i + length < symbols.Length && symbols[i + length] == "-") length++;
            var chord = Chord.Read(chords[i * chords.Length / symbols.Length]);
            // The first beat is the loudest, followed by the third. Small differences make the music sound less mechanical.
            var velocity = 86;
            if (i == 0) velocity = 100;
            else if (i * 2 == symbols.Length) velocity = 94;
            velocity += PseudoRandom(notes.Count) % 5 - 2;
            foreach (var symbol in symbols[i].Split('+'))
            {
                var delay = PseudoRandom(notes.Count) % 7 * .001;
                notes.Add(new(instrument, at + i * step + delay, (length - .08) * step, Key(name, symbol, chord), velocity));
            }
        }
    }

    /// Returns a number from 0 to 255, which is always the same for a seed.
    static int PseudoRandom(int seed) => (int)((uint)seed * 2654435761u >> 24);

    static int Key(string name, string symbol, Chord chord)
    {
        if (name is "drums" or "drums2") return Drum(symbol[0]);
        if (name.StartsWith("tune", StringComparison.Ordinal)) return Chord.Pitch(symbol);
        if (name.StartsWith("bass", StringComparison.Ordinal)) return Bass(symbol[0], chord);
        // 4 to 6 are the notes of the chord one octave higher.
        var index = symbol[0] - '1';
        return chord.Notes[index % 3] + 12 * (index / 3);
    }

    static int Drum(char symbol) => symbol switch
    {
        'k' => 36,
        's' => 38,
        'r' => 37,
        'h' => 42,
        'o' => 46,
        't' => 54,
        'x' => 70,
        'c' => 39,
        'b' => 45,
        'm' => 48,
        'g' => 81,
        'z' => 49,
        _ => throw new FormatException($"unknown drum \"{symbol}\""),
    };

    static int Bass(char symbol, Chord chord) => symbol switch
    {
        '1' => chord.Bass,
        '5' => chord.Fifth,
        '8' => chord.Bass + 12,
        _ => throw new FormatException($"unknown bass note \"{symbol}\""),
    };
}
