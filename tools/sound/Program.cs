/*
 * Renders the songs, then the sound effects, and encodes them as Ogg clips with the oggenc
 * program, by way of a temporary WAV file. The folders of songs and clips are relative to the
 * working directory. The first failure ends the run.
 */
using System.Diagnostics;
using MeltySynth;
using SoundTool;

// sound [NAME...]   makes all clips, or those whose names contain one of the words.
const string Output = "assets/Sounds";

var band = new Band(new SoundFont("/usr/share/sounds/sf2/FluidR3_GM.sf2"));
Directory.CreateDirectory(Output);

foreach (var path in Directory.GetFiles("tools/sound/music", "*.song").Order())
    if (SelectedName($"bgm_{Path.GetFileNameWithoutExtension(path)}") is { } name)
    {
        var song = Song.Read(path);
        Write(name, band.Loop(song.Notes(), song.Seconds), decibels: -23, quality: 2);
    }

foreach (var (effect, loudness, make) in Effects.All)
    if (SelectedName($"sfx_{effect}") is { } name) Write(name, make(band), loudness, quality: 3);

// The prefix counts as well: "bgm" selects the music, and "hitenemy" selects both HitEnemy and
// HitEnemyCritical.
string? SelectedName(string name) =>
    args.Length == 0 || args.Any(word => name.Contains(word, StringComparison.OrdinalIgnoreCase)) ? name : null;

static void Write(string name, Wave wave, double decibels, int quality)
{
    wave.SetLoudness(decibels);
    var clip = $"{Output}/{name}.ogg";
    var file = Path.Combine(Path.GetTempPath(), $"{name}.wav");
    File.WriteAllBytes(file, wave.ToWav());
    // Without a fixed serial number, oggenc picks a random one, and the clip would differ on each
    // run.
    using var encoder = Process.Start("oggenc", ["--quiet", "-q", $"{quality}", "--serial", "1", "-o", clip, file])!;
    encoder.WaitForExit();
    // Deleted before the check, so that a failed encoding leaves no temporary file.
    File.Delete(file);
    if (encoder.ExitCode != 0) throw new InvalidOperationException($"oggenc could not write {name}");
    var size = new FileInfo(clip).Length / 1024;
    var loudness = $"peak {wave.Peak,5:0.00}  loudness {wave.PerceivedLoudness(),6:0.0} dB";
    Console.WriteLine($"{name,-26}{wave.Seconds,6:0.00} s  {loudness}  {size,5} KB");
}
