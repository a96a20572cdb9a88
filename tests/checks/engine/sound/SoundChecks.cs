/*
 * Tests how sounds are measured, timed, paused, resumed and handed to a speaker. Most tests build
 * a source with Source from a tiny file made by Ogg, then move time on with headless frames. Where
 * the calls to the speaker matter, the loop is started with _platform, and its Story collects them
 * in order. The engine and the master volume are static state, so the constructor resets both
 * before each test.
 */
using System.Buffers.Binary;
using Xunit;

namespace Checks.Files;

public class SoundChecks
{
    /// Records the calls to its speaker and its voices.
    sealed class RecordingPlatform : Platform
    {
        internal readonly List<string> Story = [];

        /// <summary>
        /// Each read makes a new speaker, but all of them write to the same list, so the calls stay
        /// in one sequence.
        /// </summary>
        public override Speaker Speaker => new RecordingSpeaker(Story);

        sealed class RecordingSpeaker(List<string> story) : Speaker
        {
            public override Voice Play(ReadOnlyMemory<byte> file, float volume, bool loop, double from)
            {
                // Ogg makes 80 bytes without padding. A padding of 100 gives 180 bytes, which end
                // up here.
                if (file.Length > 100) throw new InvalidDataException("broken inside");
                story.Add($"play {volume} from {from:0.0}{(loop ? " in a loop" : "")}");
                return new RecordingVoice(story);
            }
        }

        sealed class RecordingVoice(List<string> story) : Voice
        {
            public override float Volume { set => story.Add($"volume {value}"); }
            public override void Stop() => story.Add("stop");
        }
    }

    /// The parts of an OGG file that define its length: the first page with the sample rate, and the last one with the number of samples.
    static byte[] Ogg(uint rate, long samples, int padding = 0)
    {
        // The last page starts at 52 and its sample count fills bytes 58 to 65. Padding adds zeros
        // behind both pages and changes neither number.
        var file = new byte[80 + padding];
        "OggS"u8.CopyTo(file);
        "\u0001vorbis"u8.CopyTo(file.AsSpan(28));
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(40), rate);
        "OggS"u8.CopyTo(file.AsSpan(52));
        BinaryPrimitives.WriteInt64LittleEndian(file.AsSpan(58), samples);
        return file;
    }

    static SoundSource Source(byte[] file) => SceneObject.Create("source").Add(new SoundSource { Sound = new("ding", file) });

    readonly RecordingPlatform _platform = new();

    public SoundChecks()
    {
        Headless.Begin();
        SoundOutput.Volume = 1;
    }

    /// <summary>
    /// 66150 samples at 44100 per second last 1.5 seconds. The cut at 50 removes the last page; the
    /// cut at 60 keeps its mark but just 2 of the 8 bytes of the sample count.
    /// </summary>
    public static TheoryData<byte[], double> Files => new()
    {
        { Ogg(44100, 66150), 1.5 },
        { Ogg(0, 66150), 0 },
        { Ogg(44100, -1), 0 },
        { Ogg(44100, 66150)[..50], 0 },
        { Ogg(44100, 66150)[..60], 0 },
        { [], 0 },
    };

    [Theory, MemberData(nameof(Files))]
    public void The_length_of_a_sound_is_read_from_its_file(byte[] file, double length)
    {
        Assert.Equal(length, new Sound("ding", file).Length);
        Assert.Equal(length == 0, Headless.Errors.Any(e => e.Contains("ding")));
    }

    [Fact]
    public void A_sound_ends_in_time_without_a_speaker_and_while_the_game_is_paused()
    {
        // 10 samples at 10 per second last one second, which is ten frames of 0.1.
        var source = Source(Ogg(10, 10));
        Clock.Scale = 0;
        source.Play();
        Headless.Run(9, step: .1);
        Assert.True(source.IsPlaying);
        source.Play();
        Headless.Run(9, step: .1);
        // 1.8 seconds have passed since the first Play but 0.9 since the second, so this holds
        // because Play starts over.
        Assert.True(source.IsPlaying);
        Headless.Run(1, step: .1);
        Assert.False(source.IsPlaying);
        source.Repeats = true;
        source.Play();
        Headless.Run(50, step: .1);
        Assert.True(source.IsPlaying);
        source.Shown = false;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void The_speaker_gets_every_change_of_a_sound()
    {
        Loop.Start(_platform, Headless.Start);
        var source = Source(Ogg(10, 20));
        source.Volume = .5f;
        source.Play();
        SoundOutput.Volume = 0;
        SoundOutput.Volume = 1;
        Headless.Run(5, step: .1);
        source.Pause();
        // These 3 seconds are longer than the sound, which lasts 2. It must still resume at 0.5,
        // so a pause stops its time as well.
        Headless.Run(30, step: .1);
        source.Resume();
        source.Volume = .25f;
        source.Object.Destroy();
        Headless.Run();
        // The object is gone by now, so this must add nothing to the story.
        SoundOutput.Volume = .5f;
        Assert.Equal(["play 0.5 from 0.0", "volume 0", "volume 0.5", "stop", "play 0.5 from 0.5", "volume 0.25", "stop"], _platform.Story);
    }

    [Fact]
    public void A_sound_paused_at_its_start_can_be_resumed()
    {
        var source = Source(Ogg(10, 20));
        source.Play();
        source.Pause();
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.True(source.IsPlaying);
        source.Stop();
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_sound_that_the_speaker_cannot_read_is_logged_once()
    {
        Loop.Start(_platform, Headless.Start);
        var source = Source(Ogg(10, 20, padding: 100));
        source.Play();
        source.Play();
        // The sound counts as playing although the speaker threw both times.
        Assert.True(source.IsPlaying);
        Assert.Single(Headless.Errors, e => e.Contains("ding"));
    }

    [Fact]
    public void A_sound_on_a_kept_object_goes_on_in_the_next_scene()
    {
        Scenes.Define("next", () => []);
        Scenes.Load("next");
        Headless.Run();
        // Both sounds last 9 seconds, so neither ends by itself during the test.
        SoundSource kept = Source(Ogg(1, 9)), other = Source(Ogg(1, 9));
        Scenes.Keep(kept);
        kept.Play();
        other.Play();
        Assert.True(kept.IsPlaying && other.IsPlaying);
        Scenes.Load("next");
        Headless.Run();
        Assert.Equal((true, false), (kept.IsPlaying, other.IsPlaying));
    }
}
