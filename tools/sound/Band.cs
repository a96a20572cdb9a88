using MeltySynth;

namespace SoundTool;

/// An instrument by its General MIDI number, or the drums.
readonly record struct Instrument(int Number, int Volume = 100, int Pan = 0, int Echo = 40)
{
    internal const int Drums = -1;
}

/// Start and Length are in seconds. Key is the MIDI number of the tone, and Velocity is how hard it is played, up to 127.
readonly record struct Note(Instrument Instrument, double Start, double Length, int Key, int Velocity);

/// Plays notes with the instruments of a sound font.
sealed class Band(SoundFont soundFont)
{
    const int DrumChannel = 9;

    /// Plays the notes twice, and returns the second pass. It begins with the echo of the end, so the loop has no gap. The chorus effect of
    /// the synthesizer differs in each pass. To avoid a click, the last milliseconds fade to the end of the first pass, which the beginning
    /// continues.
    internal Wave Loop(IReadOnlyList<Note> notes, double seconds)
    {
        const int fade = Wave.Rate / 50;
        var twice = Play([.. notes, .. notes.Select(n => n with { Start = n.Start + seconds })], 2 * seconds);
        var loop = Wave.Silence(seconds);
        var start = twice.Left.Length - loop.Left.Length;
        foreach (var (passes, second) in ((float[], float[])[])[(twice.Left, loop.Left), (twice.Right, loop.Right)])
        {
            passes.AsSpan(start).CopyTo(second);
            for (var i = 1; i <= fade; i++) second[^i] += (passes[start - i] - second[^i]) * (fade + 1 - i) / fade;
            // Some instruments are not centred at zero.
            var offset = second.Average();
            for (var i = 0; i < second.Length; i++) second[i] -= offset;
        }
        return loop;
    }

    internal Wave Play(IReadOnlyList<Note> notes, double seconds)
    {
        var synthesizer = new Synthesizer(soundFont, new SynthesizerSettings(Wave.Rate) { MaximumPolyphony = 256 });
        var channels = new Dictionary<Instrument, int>();
        foreach (var instrument in notes.Select(n => n.Instrument).Distinct())
        {
            // The other instruments skip the channel of the drums.
            var channel = channels.Count(c => c.Value != DrumChannel);
            if (channel >= DrumChannel) channel++;
            if (instrument.Number == Instrument.Drums) channel = DrumChannel;
            channels.Add(instrument, channel);
            // MIDI message 0xC0 selects the instrument. 0xB0 sets its volume (7), its place between left and right (10), and its echo (91).
            if (channel != DrumChannel) synthesizer.ProcessMidiMessage(channel, 0xC0, instrument.Number, 0);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 7, instrument.Volume);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 10, 64 + instrument.Pan);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 91, instrument.Echo);
        }

        var wave = Wave.Silence(seconds);
        var position = 0;
        (double At, bool On, Note Note)[] events =
            [.. notes.Select(n => (n.Start, true, n)), .. notes.Select(n => (n.Start + n.Length, false, n))];
        foreach (var (at, on, note) in events.OrderBy(e => e.At).ThenBy(e => e.On))
        {
            RenderUntil((int)(at * Wave.Rate));
            if (on) synthesizer.NoteOn(channels[note.Instrument], note.Key, note.Velocity);
            else synthesizer.NoteOff(channels[note.Instrument], note.Key);
        }
        RenderUntil(wave.Left.Length);
        return wave;

        void RenderUntil(int end)
        {
            end = Math.Min(end, wave.Left.Length);
            if (end <= position) return;
            synthesizer.Render(wave.Left.AsSpan(position, end - position), wave.Right.AsSpan(position, end - position));
            position = end;
        }
    }
}
