using MeltySynth;

namespace SoundTool;

/// An instrument by its General MIDI number, or the drums.
readonly record struct Player(int Instrument, int Volume = 100, int Pan = 0, int Echo = 40)
{
    internal const int Drums = -1;
}

/// At and Length are in seconds.
readonly record struct Note(Player Player, double At, double Length, int Key, int Strength);

sealed class Band(SoundFont instruments)
{
    const int DrumChannel = 9;

    /// Plays the notes twice, and returns the second pass. It begins with the echo of the end, so the loop has no gap.
    internal Wave Loop(IReadOnlyList<Note> notes, double seconds)
    {
        var twice = Play([.. notes, .. notes.Select(n => n with { At = n.At + seconds })], 2 * seconds);
        var loop = Wave.Silence(seconds);
        var start = twice.Left.Length - loop.Left.Length;
        twice.Left.AsSpan(start).CopyTo(loop.Left);
        twice.Right.AsSpan(start).CopyTo(loop.Right);
        return loop;
    }

    internal Wave Play(IReadOnlyList<Note> notes, double seconds)
    {
        var synthesizer = new Synthesizer(instruments, new SynthesizerSettings(Wave.Rate) { MaximumPolyphony = 256 });
        var channels = new Dictionary<Player, int>();
        foreach (var player in notes.Select(n => n.Player).Distinct())
        {
            // The other instruments skip the channel of the drums.
            var channel = channels.Count(c => c.Value != DrumChannel);
            if (channel >= DrumChannel) channel++;
            if (player.Instrument == Player.Drums) channel = DrumChannel;
            channels.Add(player, channel);
            if (channel != DrumChannel) synthesizer.ProcessMidiMessage(channel, 0xC0, player.Instrument, 0);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 7, player.Volume);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 10, 64 + player.Pan);
            synthesizer.ProcessMidiMessage(channel, 0xB0, 91, player.Echo);
        }

        var wave = Wave.Silence(seconds);
        var place = 0;
        (double At, bool On, Note Note)[] events =
            [.. notes.Select(n => (n.At, true, n)), .. notes.Select(n => (n.At + n.Length, false, n))];
        foreach (var (at, on, note) in events.OrderBy(e => e.At).ThenBy(e => e.On))
        {
            RenderUntil((int)(at * Wave.Rate));
            if (on) synthesizer.NoteOn(channels[note.Player], note.Key, note.Strength);
            else synthesizer.NoteOff(channels[note.Player], note.Key);
        }
        RenderUntil(wave.Left.Length);
        return wave;

        void RenderUntil(int end)
        {
            end = Math.Min(end, wave.Left.Length);
            if (end <= place) return;
            synthesizer.Render(wave.Left.AsSpan(place, end - place), wave.Right.AsSpan(place, end - place));
            place = end;
        }
    }
}
