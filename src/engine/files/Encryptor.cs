using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// Encrypts texts with a random key, which is stored in a file of its own and never leaves this machine.
sealed class Encryptor(string path)
{
    const int KeyLength = 32, NonceLength = 12, TagLength = 16, Head = NonceLength + TagLength;

    byte[] Key => field ??= PlayerFile.ReadOrCreateKey(path, KeyLength);

    /// The name is part of the authentication, so that one encrypted text cannot replace another.
    internal string Encrypt(string name, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var encrypted = new byte[Head + plain.Length];
        var nonce = encrypted.AsSpan(0, NonceLength);
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(Key, TagLength);
        aes.Encrypt(nonce, plain, encrypted.AsSpan(Head), encrypted.AsSpan(NonceLength, TagLength), Encoding.UTF8.GetBytes(name));
        return Convert.ToBase64String(encrypted);
    }

    /// Returns null if the text was encrypted with another key or name.
    internal string? Decrypt(string name, string text)
    {
        var encrypted = Convert.FromBase64String(text);
        var plain = new byte[encrypted.Length - Head];
        using var aes = new AesGcm(Key, TagLength);
        try
        {
            var nonce = encrypted.AsSpan(0, NonceLength);
            aes.Decrypt(nonce, encrypted.AsSpan(Head), encrypted.AsSpan(NonceLength, TagLength), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            Log.Warn($"The secret {name} was encrypted with another key and cannot be read");
            return null;
        }
    }
}
