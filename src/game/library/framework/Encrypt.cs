using System.Security.Cryptography;
using System.Text;

namespace KZ.Encrypt;

/// AES encryption with a password. The encrypted data begins with a random salt and initialisation vector.
public static class Act
{
    const int SaltLength = 16, VectorLength = 16, KeyLength = 32, Rounds = 600_000;

    public static byte[] AESEncrypt256(byte[] PlainText, string Password)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength), vector = RandomNumberGenerator.GetBytes(VectorLength);
        using var aes = Cipher(Password, salt);
        return [.. salt, .. vector, .. aes.EncryptCbc(PlainText, vector)];
    }

    public static byte[] AESDecrypt256(byte[] EncryptedData, string Password)
    {
        if (EncryptedData.Length < SaltLength + VectorLength) throw new CryptographicException("The data is too short");
        using var aes = Cipher(Password, EncryptedData.AsSpan(0, SaltLength));
        return aes.DecryptCbc(EncryptedData.AsSpan(SaltLength + VectorLength), EncryptedData.AsSpan(SaltLength, VectorLength));
    }

    static Aes Cipher(string password, ReadOnlySpan<byte> salt)
    {
        var aes = Aes.Create();
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Rounds, HashAlgorithmName.SHA256, KeyLength);
        return aes;
    }
}
