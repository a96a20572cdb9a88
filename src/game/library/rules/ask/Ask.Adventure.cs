/*
 * Reads facts about a servant exploration, such as party size and duration.
 */
using T.Server;

namespace Dq;

partial class Ask
{
    partial class Adventure
    {
        /// <summary>
        /// The party is packed into one long with PartySize slots. A slot whose raw value is 0
        /// counts as empty, wherever it stands.
        /// </summary>
        public static int AdventureServantInfoCount(long party)
        {
            var count = 0;
            for (var p = 0; p < PartySize; p++) count += GetServantRawData(party, p) != 0 ? 1 : 0;
            return count;
        }

        /// Returns an exploration without servants. They are added one by one.
        public static AdventureInfo MakeAdventureInfoFromGurdianUd(AdventureKind kind, T.Ud.Guardians ud,
            int s0, int s1, int s2, int s3, int s4) =>
            new(kind);

        /// <summary>
        /// The kind is the array index, so AdventureTime must follow the order of AdventureKind.
        /// </summary>
        public static int TakeTime(AdventureInfo info) => C.Adventure.AdventureTime[(int)info.Kind];
    }
}
