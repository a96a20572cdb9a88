using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// Checks the tokens with which players identify themselves.
static class Proof
{
    /// Compares two tokens in constant time. Returns false if the known one is null or empty.
    internal static bool IsSame(string? token, string? expected) =>
        expected is { Length: > 0 }
        && token is not null
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(token), Encoding.UTF8.GetBytes(expected));

    /// Accepts the account's own token, or that of its login method. All guests share one; the simulated platforms use the player's name.
    internal static bool IsValid(string id, string? accessToken, string? idToken, Account? account, Settings settings)
    {
        if (IsSame(accessToken, account?.Profile.AccessToken)) return true;
        return Casting.GetCAFromUserId(id) switch
        {
            CA.Guest => settings.GuestToken is null || IsSame(accessToken, settings.GuestToken),
            CA.Google => IsSame(idToken, id),
            // The id is too short to belong to any login method.
            CA.End => false,
            var origin => IsSame(accessToken, id[C.Game.IdPrefixes[(int)origin].Length..]),
        };
    }
}
