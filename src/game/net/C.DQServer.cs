public static partial class C
{
    public static class DQServer
    {
        /// Ends with a slash. Empty until the server is there; nothing is sent before.
        public static string Url = "";

        /// Then it still has the save when this computer is lost.
        public static bool IsElsewhere => Uri.TryCreate(Url, UriKind.Absolute, out var place) && !place.IsLoopback;

        /// Whom the game's own server answered last, if he was a guest.
        public static string? LastGuest;

        /// The save was lost, and a copy has taken its place.
        public static bool IsCopy;

        /// The player has not heard of it yet.
        public const string CopyKey = "SaveIsCopy";

        /// Where the server may send its players.
        public static readonly HashSet<string> Hosts = ["127.0.0.1", "localhost"];

        /// All later requests go there, with their tokens: so only to who is known, and never where others can listen.
        public static bool Move(string address)
        {
            if (!Uri.TryCreate(address, UriKind.Absolute, out var place) || !Hosts.Contains(place.Host)) return false;
            var isPrivate = place.Scheme == Uri.UriSchemeHttps || place.Scheme == Uri.UriSchemeHttp && place.IsLoopback;
            if (!isPrivate) return false;
            Url = address.EndsWith('/') ? address : $"{address}/";
            return true;
        }
    }
}
