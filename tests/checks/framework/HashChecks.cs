/*
 * Pins the hashes of names to fixed numbers and checks the option flags of KZ.Share.C. The Compute
 * methods take an already known hash first and work on the text only if that is 0, while MakeHash
 * always works on the text.
 */
using Xunit;

namespace Checks;

public class HashChecks
{
    /// <summary>
    /// In these rows the smaller hashes are the low bits of the 64-bit one: 0x48b0fcd76ad04747 ends
    /// in 0x6ad04747, which is 1792034631, and in 0x4747, which is 18247. An empty text gives 0 in
    /// all three sizes.
    /// </summary>
    [Theory]
    [InlineData("abc", 0x48b0fcd76ad04747, 1792034631, 18247)]
    [InlineData("AimelVoice", unchecked((long)0xa9bdb374209b3061), 547041377, 12385)]
    [InlineData("LobbyMain", 0x058cf1f23a3915da, 976819674, 5594)]
    [InlineData("", 0, 0, 0)]
    public void The_hash_of_a_name_never_changes(string text, long hash, int key, short small) =>
        Assert.Equal((hash, key, small), (KZ.Hash.Act.Compute64(0, text), KZ.Hash.Act.Compute32(0, text), KZ.Hash.Act.Compute16(0, text)));

    [Fact]
    public void A_known_hash_is_not_computed_again()
    {
        Assert.Equal(5, KZ.Hash.Act.Compute32(5, "LobbyMain"));
        // Start 1 and length 2 select "bc" from "abc".
        Assert.Equal(KZ.Hash.Act.MakeHash("bc"), KZ.Hash.Act.MakeHash("abc", 1, 2));
        Assert.Equal(0x2aaaaaaaaaaaab67, KZ.Hash.Act.MakeHash(""));
        Assert.Throws<IndexOutOfRangeException>(() => KZ.Hash.Act.MakeHash("abc", 1));
    }

    [Fact]
    public void Options_are_set_from_bit_0_and_tested_from_bit_1()
    {
        var options = new KZ.Share.C();
        // Adding option 1 sets bit 1, so the value is 2. Testing option 1 looks at bit 0 and
        // fails, and the next option finds the bit.
        options.AddDevOptionsFlag(KZ.Share.K.DevOptions.CheckHashValid);
        Assert.Equal(
            (2u, false, true),
            (options.DevOptions, options.HasDevOptions(KZ.Share.K.DevOptions.CheckHashValid),
                options.HasDevOptions(KZ.Share.K.DevOptions.MakeFlagDisplay)));
        options.SetDevOptions(1);
        Assert.True(options.HasDevOptions(KZ.Share.K.DevOptions.None));
    }
}
