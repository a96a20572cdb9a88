public static partial class C
{
    public static class DQServer
    {
        /// The server's address, ending with a slash. Empty until the server is known; no request is sent before.
        public static string Url = "";

        /// True if the server runs on another computer, and therefore keeps the save if this one is lost.
        public static bool IsRemote => Uri.TryCreate(Url, UriKind.Absolute, out var uri) && !uri.IsLoopback;

        /// The id of the last player, if it was a guest. Only set by the game's own server.
        public static string? LastGuest;

        /// True if the server's database was damaged, and a backup copy has replaced it.
        public static bool IsRestoredFromBackup;

        /// This key is set on the device until the player has read the message about the backup copy.
        public const string RestoredFromBackupKey = "SaveIsCopy";

        /// Hosts to which the server may redirect the game.
        public static readonly HashSet<string> AllowedHosts = ["127.0.0.1", "localhost"];

        /// Sends all later requests to this address. Returns false for an unknown host, or for a connection that others can read, because
        /// requests contain the player's token.
        public static bool TrySetUrl(string address)
        {
            if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !AllowedHosts.Contains(uri.Host)) return false;
            var isPrivate = uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback;
            if (!isPrivate) return false;
            Url = address.EndsWith('/') ? address : $"{address}/";
            return true;
        }
    }
}
