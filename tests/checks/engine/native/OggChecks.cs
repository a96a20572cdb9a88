/*
 * Checks that OggFile decodes shipped sounds to the same samples whether they are played once, in
 * a loop or from a position, and that it refuses other data.
 */
using Engine.Native;
using Xunit;

namespace Checks.Native;

public class OggChecks
{
    /// The first sound is long and decoded in pieces; the second one is decoded at once.
    [Theory]
    [InlineData("bgm_Boss"), InlineData("sfx_GetGold")]
    public void A_looped_sound_repeats_without_a_gap(string name)
    {
        var file = Shipped.Bytes($"Sounds/{name}.ogg");
        var ogg = OggFile.Of(file);
        float[] once = [.. ogg.Play(loop: false, from: 0).SelectMany(static piece => piece.ToArray())];
        // The looped sound goes on after its end, so Take has to limit it before it is collected.
        float[] looped = [.. ogg.Play(loop: true, from: 0).SelectMany(static piece => piece.ToArray()).Take(once.Length + 5000)];
        Assert.Equal(new Sound(name, file).Length, once.Length / (double)ogg.Channels / ogg.Rate, .001);
        Assert.Equal(once, looped[..once.Length]);
        Assert.Equal(once[..5000], looped[once.Length..]);

        // Samples of the channels alternate, hence the factor. The half sample added to the start
        // time keeps rounding errors from reaching the sample before.
        var half = once.Length / ogg.Channels / 2;
        Assert.Equal(once[half * ogg.Channels], ogg.Play(loop: false, from: (half + .5) / ogg.Rate).First()[0]);
    }

    [Fact]
    public void OggFile_rejects_other_files() => Assert.ThrowsAny<Exception>(() => OggFile.Of("OggS, but not really"u8.ToArray()));
}
