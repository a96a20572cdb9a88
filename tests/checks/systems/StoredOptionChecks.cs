/*
 * Writes option text to the disk, starts the sound manager and the disk, and expects the stored or
 * default volume to reach the sound. It then changes options with events and reads them back. Each
 * change runs two frames before the read.
 */
using T.Option;
using Xunit;

namespace Checks;

public class StoredOptionChecks : SaveTest
{
    /// Unreadable options are replaced by the default ones.
    [Theory]
    [InlineData("", 1f), InlineData("{ \"SfxVolume\": \"loud", 1f), InlineData("{ \"SfxVolume\": 0.25 }", .25f)]
    public void Options_are_posted_at_the_start_and_saved_when_changed(string saved, float volume)
    {
        Api.Disk.SetString("S.LocalDisk.json", saved);
        var sound = Headless.Make(new S.SoundManager());
        Headless.Make(new S.LocalDisk());
        Headless.Run(5);
        Assert.Equal(volume, S.SoundManager.SFXVolume);
        static T.Ld.Option Change(E.Event e)
        {
            Api.Events.AddEvent(e);
            Headless.Run(2);
            return S.LocalDisk.ReadStoredOption()!;
        }
        Assert.Equal(Optimization.Low, Change(E.SetOption.GetFromPool(OptionType.LowMode, true)).Optimization);
        var stored = Change(E.SetOption.GetFromPool(OptionType.Voice, .5f));
        // The second save must keep the first change: Low stays beside the new voice volume .5,
        // and the effects volume is still the one from the start.
        Assert.Equal((Optimization.Low, .5f, volume, true), (stored.Optimization, stored.VoiceVolume, stored.SfxVolume, stored.IsVoice));
        Assert.Equal((.5f, true), (S.SoundManager.VoiceVolume, sound.Exists()));
    }
}
