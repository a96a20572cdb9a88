/*
 * Makes the short clips of the game from a table of recipes, which the main program goes through
 * with one shared band. A recipe plays written notes, computes tones and filtered noise sample by
 * sample, or mixes such layers into a silent wave that sets the length of the clip. Volumes inside
 * a recipe only balance its layers, because the caller then scales the whole mix to the loudness
 * in the table.
 */
namespace SoundTool;

/// The sound effects and their loudness in decibels. A tap is heard five times a second for hours, so its sound is short. It begins with a
/// high click, because small speakers hardly play low tones.
static class Effects
{
    /// <summary>
    /// These count from zero, as the MIDI message that selects an instrument does, so they are one
    /// lower than in lists that start at 1.
    /// </summary>
    const int Celesta = 8, Glockenspiel = 9, MusicBox = 10, Vibraphone = 11, Marimba = 12, Pizzicato = 45, Harp = 46;
    const int Timpani = 47, Strings = 48, Brass = 61, Bassoon = 70, Clarinet = 71, Kalimba = 108;

    /// <summary>
    /// The name becomes part of the file name, and the loudness goes to Wave.SetLoudness. Make is a
    /// function, so a clip is rendered only when it is selected.
    /// </summary>
    internal static readonly (string Name, double Loudness, Func<Band, Wave> Make)[] All =
    [
        ("EnableBtn", -16, band => Jingle(band, .22, (Marimba, .05, "g5 c6"))),
        ("DisableBtn", -16, band => Jingle(band, .24, (Marimba, .07, "e4 d4"))),
        ("AchComplete", -20, band => Jingle(band, .9, (Vibraphone, .08, "c5 e5 g5 c6 - -"), (Harp, .08, "c4 . g4 c5"))),
        ("GetGold", -16, band => Jingle(band, .42, (Glockenspiel, .055, "b6 e7 -"), (MusicBox, .055, "b5 e6"))),
        ("HitEnemy", -23,
            _ => Wave.Silence(.11)
                .Add(Tone(.014, 3400, 1700), volume: .8)
                .Add(Noise(.016, 7000), volume: .5)
                .Add(Tone(.09, 620, 240), .003, .55)),
        ("HitEnemyCritical", -18,
            band => Wave.Silence(.42)
                .Add(Tone(.16, 560, 110), volume: 1.2)
                .Add(Noise(.06, 2600), volume: .3)
                .Add(Jingle(band, .4, (Glockenspiel, .035, "e7 b7")), .02, .5)),
        ("EnemyDead", -22,
            band => Wave.Silence(.5)
                .Add(Tone(.16, 220, 780))
                .Add(Noise(.2, 900), .1, .35)
                .Add(Jingle(band, .36, (Celesta, .045, "g6 c7 e7")), .13, .5)),
        ("BossDead", -16,
            band => Wave.Silence(1.6)
                .Add(Tone(.5, 180, 45), volume: 1.4)
                .Add(Noise(.5, 500), volume: .6)
                .Add(Jingle(band, 1.3, (Harp, .05, "c5 e5 g5 c6 e6 g6 c7 -"), (Glockenspiel, .1, "c6 e6 g6 c7 -")), .25)),
        ("StageClear", -16, band => Jingle(band, 1.9,
            (Brass, .11, "g4 c5 e5 g5 . e5 g5 - - - -"),
            (Strings, .11, "e4 - c5 - . c5 e5 - - - -"),
            (Glockenspiel, .11, ". . . . . . c7 g6 c7 - -"),
            (Timpani, .11, "c3 . . . . . c3 - -"))),
        ("Warning", -16, band => Jingle(band, 2.2,
            (Brass, .16, "d4 - g#4 - d4 - g#4 - d4 - g#4 -"),
            (Timpani, .16, "d3 d3 . d3 d3 d3 . d3 d3 d3 d3 d3"),
            (Bassoon, .16, "d3 - - - d3 - - - d3 - - -"))),
        ("Rullet", -16, band => Jingle(band, 1.5,
            (Harp, .04, "c4 g4 c5 e5 g5 c6 e6 g6 c7"),
            (Brass, .18, ". . c5+e5+g5 - - -"),
            (Glockenspiel, .09, ". . . . c7 e7 g7 -"))),
        ("RulletIn", -20,
            band => Wave.Silence(1)
                .Add(Jingle(band, 1, (Marimba, .055, "c4 c4 d4 d4 e4 e4 f4 g4 g4 a4 a4 b4 c5 d5 e5 f5")))
                .Add(Tone(.9, 200, 900), volume: .18)),
        ("SellItem", -21, band => Jingle(band, .4, (Kalimba, .06, "e5 a5 -"), (MusicBox, .06, ". a6"))),
        ("CutIn", -16,
            band => Wave.Silence(.9)
                .Add(RisingNoise(.3), volume: .7)
                .Add(Tone(.35, 300, 60), .27)
                .Add(Jingle(band, .6, (Brass, .3, "g4+c5+e5")), .27, .8)),
        ("RaidResult", -16, band => Jingle(band, 2.9,
            (Brass, .14, "c5 c5 c5 f5 - a5 - g5 f5 g5 - c6 - - - -"),
            (Strings, .14, "a4 - - c5 - f5 - e5 d5 e5 - a5 - - - -"),
            (Timpani, .14, "f2 . f2 f2 . . . c3 . c3 . f2 - - -"),
            (Glockenspiel, .14, ". . . . . . . . . . . f6 a6 c7 f7 -"))),
        ("MiniGameResult", -16, band => Jingle(band, 1.8,
            (Clarinet, .11, "c5 e5 g5 e5 a5 g5 - c6 - - -"),
            (Pizzicato, .11, "c4 . e4 . f4 . g4 c4 . . ."),
            (Glockenspiel, .11, ". . . . . . . c7 e7 g7 -"))),
        ("TimeOver", -16, band => Jingle(band, 1.8, (Bassoon, .24, "e4 d#4 d4 c#4 - - -"), (Pizzicato, .24, "c4 b3 a#3 a3"))),
        ("StageDoorMove", -16,
            _ => Wave.Silence(1.1)
                .Add(Noise(1, 220), volume: 1)
                .Add(Tone(1, 62, 70), volume: .5)
                .Add(Noise(.05, 700), .25, .4)
                .Add(Noise(.05, 700), .55, .4)
                .Add(Noise(.05, 700), .85, .4)),
        ("StageDoorClose", -16,
            _ => Wave.Silence(.6)
                .Add(Tone(.35, 120, 45), volume: 1.3)
                .Add(Noise(.16, 380), volume: .8)
                .Add(Noise(.03, 2200), .13, .3)),
        ("ShootingStar", -25, band => Jingle(band, 1.6,
            (Celesta, .045, "c8 b7 g7 e7 d7 b6 g6 e6 d6 b5 g5"),
            (Glockenspiel, .09, "g7 e7 d7 b6 g6 e6 - -"))),
        ("Failed", -16, band => Jingle(band, 1.1, (Clarinet, .16, "g4 e4 c4 - -"), (Pizzicato, .16, "c4 g3 c3"))),
    ];

    /// Plays a line of notes for each instrument. "-" holds a note, and "." is silence.
    static Wave Jingle(Band band, double seconds, params (int Instrument, double Step, string Notes)[] lines)
    {
        var notes = new List<Note>();
        foreach (var (instrument, step, line) in lines)
        {
            // Symbols need exactly one space between them: a second space would give an empty
            // symbol, on which Chord.Pitch throws.
            var symbols = line.Split(' ');
            for (var i = 0; i < symbols.Length; i++)
            {
                // A hold is already part of the note before it.
                if (symbols[i] is "-" or ".") continue;
                // In "c5 e5 g5 c6 - -" with steps of .08 seconds, c6 has i = 3 and length 3, so it
                // starts at .24 and lasts .24 seconds.
                var length = 1;
                while (i + length < symbols.Length && symbols[i + length] == "-") length++;
                foreach (var note in symbols[i].Split('+'))
                    notes.Add(new(new(instrument), i * step, length * step, Chord.Pitch(note), 100));
            }
        }
        // Band.Play stops at the end of the clip even if notes still sound, so the last 60
        // milliseconds fade out to avoid a click.
        return Fade(band.Play(notes, seconds), .06);
    }

    /// <summary>
    /// Changes the wave in place, down to zero at the last sample. The wave must be at least as
    /// long as the fade, or the index leaves the array.
    /// </summary>
    static Wave Fade(Wave wave, double seconds)
    {
        var count = (int)(seconds * Wave.Rate);
        for (var i = 0; i < count; i++)
        {
            wave.Left[^(i + 1)] *= (float)i / count;
            wave.Right[^(i + 1)] *= (float)i / count;
        }
        return wave;
    }

    /// <summary>
    /// Calls `sound` once per sample in order of time. The callers rely on this, because their
    /// functions carry a phase or a filter state from one sample to the next. Time stays below
    /// `seconds`.
    /// </summary>
    static Wave Generate(double seconds, Func<double, double> sound)
    {
        var wave = Wave.Silence(seconds);
        for (var i = 0; i < wave.Left.Length; i++) wave.Left[i] = wave.Right[i] = (float)sound((double)i / Wave.Rate);
        return wave;
    }

    /// Returns the volume. It rises within two milliseconds, which avoids a click, and then fades out.
    static double Envelope(double time, double seconds) => Math.Min(1, time / .002) * Math.Pow(1 - time / seconds, 2);

    /// A tone that slides from one frequency to another.
    static Wave Tone(double seconds, double from, double to)
    {
        // The phase is summed up sample by sample because the frequency changes: multiplying the
        // time by the current frequency would give wrong pitches.
        var phase = 0.0;
        return Generate(seconds, time =>
        {
            // The slide covers equal musical intervals in equal times: from 3400 to 1700 Hz, it is
            // at about 2404 Hz halfway.
            phase += 2 * Math.PI * from * Math.Pow(to / from, time / seconds) / Wave.Rate;
            return (Math.Sin(phase) + .18 * Math.Sin(2 * phase)) * Envelope(time, seconds);
        });
    }

    /// Noise without the frequencies above `pitch`.
    static Wave Noise(double seconds, double pitch)
    {
        // The fixed seed gives the same noise on each run, so a clip can be made again unchanged.
        var random = new Random(7);
        // `share` is how much of the gap to the new value the filter closes per sample: about .03
        // at 220 Hz and .63 at 7000 Hz.
        double low = 0, lower = 0, share = 1 - Math.Exp(-2 * Math.PI * pitch / Wave.Rate);
        return Generate(seconds, time =>
        {
            low += share * (random.NextDouble() * 2 - 1 - low);
            lower += share * (low - lower);
            return 4 * lower * Envelope(time, seconds);
        });
    }

    /// Noise that becomes louder and higher.
    static Wave RisingNoise(double seconds)
    {
        var random = new Random(11);
        double low = 0, lower = 0;
        return Generate(seconds, time =>
        {
            // The filter opens during the sound, so its share changes per sample: the limit is 300
            // Hz at first, 1550 Hz halfway and almost 5300 Hz at the end.
            var share = 1 - Math.Exp(-2 * Math.PI * (300 + 5000 * Math.Pow(time / seconds, 2)) / Wave.Rate);
            low += share * (random.NextDouble() * 2 - 1 - low);
            lower += share * (low - lower);
            // The noise ends at its loudest, without a fade. In CutIn, the tone and the brass set
            // in at .27 seconds, just before it stops at .3.
            return 2 * lower * Math.Pow(time / seconds, 2);
        });
    }
}
