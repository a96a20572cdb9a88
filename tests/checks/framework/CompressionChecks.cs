/*
 * Checks compression and password encryption by round trips: what goes through Compress or
 * AESEncrypt256 must come back equal from its inverse. Damaged data and a wrong password cover the
 * failing side.
 */
using System.Security.Cryptography;
using Xunit;

namespace Checks;

public class CompressionChecks
{
    [Theory]
    [InlineData(0), InlineData(5), InlineData(300_000)]
    public void Compressed_data_is_restored_and_damage_detected(int length)
    {
        var data = new byte[length];
        // Only the first half is random and the rest stays zero, so both poorly and well
        // compressible bytes are covered; length 5 gives 2 random bytes and 3 zeros. The length is
        // the seed, so every run uses the same data.
        new Random(length).NextBytes(data.AsSpan(0, length / 2));
        var packed = KZ.Compress.Act.Compress(data);
        Assert.Equal(data, KZ.Compress.Act.Decompress(packed));
        // These two bytes begin every gzip stream.
        Assert.Equal([0x1F, 0x8B], packed[..2]);
        Assert.ThrowsAny<InvalidDataException>(() => KZ.Compress.Act.Decompress([1, 2, 3]));
        // Cuts off more than the eight bytes of checksum and length that end a gzip stream.
        Assert.ThrowsAny<InvalidDataException>(() => KZ.Compress.Act.Decompress(packed[..^9]));
    }

    [Fact]
    public void Encrypted_data_needs_the_right_password()
    {
        var data = new byte[100_000];
        var cipher = KZ.Encrypt.Act.AESEncrypt256(data, "key");
        Assert.Equal(data, KZ.Encrypt.Act.AESDecrypt256(cipher, "key"));
        // Encrypting the same data twice with the same key must give different bytes, so callers
        // cannot compare ciphers to find equal data.
        Assert.NotEqual(cipher, KZ.Encrypt.Act.AESEncrypt256(data, "key"));
        // With one wrong password in 256, the padding is valid by chance, and the result is random data.
        if (Record.Exception(() => Assert.NotEqual(data, KZ.Encrypt.Act.AESDecrypt256(cipher, "kex"))) is { } failure)
            Assert.IsAssignableFrom<CryptographicException>(failure);
    }
}
