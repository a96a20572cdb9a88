using System.Security.Cryptography;
using System.Text;

namespace LocalServer;

/// Whether somebody is who he says he is.
static class Proof
{
    /// Compared in constant time, and an empty one is never right.
    internal static bool IsSame(string? told, string? known) =>
        known is { Length: > 0 }
        && told is not null
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(told), Encoding.UTF8.GetBytes(known));

    /// The account's own token, or that of the way to sign in: guests share one, and the stand-ins of the platforms answer with the
    /// player's name.
    internal static bool Holds(string id, string? accessToken, string? idToken, Account? account, Settings settings)
    {
        if (IsSame(accessToken, account?.Profile.AccessToken)) return true;
        return Casting.GetCAFromUserId(id) switch
        {
            CA.Guest => settings.GuestToken is null || IsSame(accessToken, settings.GuestToken),
            CA.Google => IsSame(idToken, id),
            // No way to sign in has such short names.
            CA.End => false,
            var origin => IsSame(accessToken, id[C.Game.IdPrefixes[(int)origin].Length..]),
        };
    }
}
