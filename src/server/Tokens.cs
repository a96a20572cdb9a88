using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// Checks the tokens with which players identify themselves.
static class Tokens
{
    /// Compares two tokens in constant time. Returns false if the expected one is null or empty.
    internal static bool AreEqual(string? token, string? expected) =>
        expected is { Length: > 0 }
        && token is not null
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(expected));

    /// Accepts the account's own token, or that of its login method. All guests share one; the simulated platforms use the player's name.
    internal static bool IsValid(string id, string? accessToken, string? idToken, Account? account, Settings settings)
    {
        if (AreEqual(accessToken, account?.Profile.AccessToken)) return true;
        return Casting.GetCAFromUserId(id) switch
        {
            CA.Guest => settings.GuestToken is null || AreEqual(accessToken, settings.GuestToken),
            CA.Google => AreEqual(idToken, id),
            // The id is too short to belong to any login method.
            CA.End => false,
            var origin => AreEqual(accessToken, id[C.Game.IdPrefixes[(int)origin].Length..]),
        };
    }
}
