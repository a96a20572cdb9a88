/*
 * Checks the sound that SdlSpeaker really produces, by letting SDL write it to a temporary file.
 * The constructor sets this up, the test plays and stops a voice while it polls the growing file
 * through Played, and Dispose undoes the set-up.
 */
using System.Runtime.InteropServices;
using Engine.Native;
using SDL;
using Xunit;

namespace Checks.Native;

public sealed class SpeakerChecks : IDisposable
{
    readonly string _output = Path.GetTempFileName();
    readonly SdlSpeaker _speaker;

    /// SDL writes the sound to a file instead of playing it.
    public SpeakerChecks()
    {
        // SDL chooses its driver when audio is initialised, so both hints must be set before the
        // speaker opens.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DRIVER, "disk", SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _output, SDL_HintPriority.SDL_HINT_OVERRIDE);
        _speaker = SdlSpeaker.Open()!;
    }

    public void Dispose()
    {
        _speaker.Dispose();
        // The audio system is shut down before the hint is reset and the file deleted, so SDL no
        // longer writes to it.
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        File.Delete(_output);
    }

    [Fact]
    public void A_stopped_sound_fades_out_without_a_click()
    {
        const int rate = 44_100, loud = 13_000;
        // Begins softly, and then stays loud for longer than the test takes.
        float[] samples = [.. Enumerable.Range(0, 40 * rate).Select(static i => Math.Min(.8f, i / 4000f))];
        var voice = _speaker.Play(Wave.Write(samples, rate), .5f, loop: false);
        WaitUntil(() => Played.Any(static sample => sample > loud));
        voice.Stop();
        WaitUntil(() => Played[^1] == 0);
        var played = Played;
        // Skip(2) compares neighbours of the same channel, as left and right alternate. A cut to
        // silence would be a step of about 13000, but 260 is the most allowed.
        Assert.InRange(played.Zip(played.Skip(2), static (now, next) => Math.Abs(next - now)).Max(), 1, loud / 50);
    }

    /// The samples of both channels.
    short[] Played
    {
        get
        {
            // SDL still has the file open for writing, so the sharing mode must permit that.
            using var file = File.Open(_output, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return MemoryMarshal.Cast<byte, short>(bytes).ToArray();
        }
    }

    static void WaitUntil(Func<bool> isTrue) => Assert.True(SpinWait.SpinUntil(isTrue, TimeSpan.FromSeconds(30)));
}
