/*
 * Packs, starts, reads and ends timed explorations, whose state is a party number and a completion
 * time per kind in the server record. A party number other than 0 marks an exploration as running.
 * ActiveAdventure writes both values, CanTakeItem compares the time with the clock, and
 * CompleteAdventure clears both. The party must therefore be unpacked with
 * MakeAdventureInfoFromServerUd before CompleteAdventure erases it. The percent methods work on
 * that unpacked copy and look up tables by kind.
 */
using T.Guardian;
using T.Server;

namespace Dq;

public static partial class Ask
{
    /// Explorations with a party of up to five servants. The party is stored in one number, with three digits for the grade and index of
    /// each servant.
    public static partial class Adventure
    {
        const int PartySize = C.Adventure.MaxValidServant;

        public sealed class AdventureInfo(AdventureKind kind)
        {
            public AdventureKind Kind = kind;
            public int Count;
            public Grade[] Grades = new Grade[PartySize];
            public int[] ServantIndexes = new int[PartySize];

            public void Add(Grade grade, int servantIndex)
            {
                // Both targets are located from left to right before Count grows, so the grade and
                // the index land in the same slot. A servant beyond PartySize is dropped silently.
                if (Count < PartySize) (Grades[Count], ServantIndexes[Count++]) = (grade, servantIndex);
            }
        }

        public static bool IsValidAdventureKind(AdventureKind kind) => kind is > AdventureKind.None and < AdventureKind.Level9;
        public static bool IsAdventuring(AdventureKind kind, T.Ud.Server ud) =>
            IsValidAdventureKind(kind) && ud.GetAdventureServantInfo((int)kind) != 0;
        /// <summary>
        /// The party is tested as well as the time, so a second claim fails once CompleteAdventure
        /// has set the party to 0.
        /// </summary>
        public static bool CanTakeItem(AdventureKind kind, T.Ud.Server ud) =>
            IsAdventuring(kind, ud) && UtcClock.Now >= ud.GetAdventureCompleteTime((int)kind);

        public static bool IsAdventuringServant(T.Ud.Server ud, int servantIndex)
        {
            for (var kind = AdventureKind.Level1; kind < AdventureKind.End; kind++)
                if (IsAdventuringServant(ud.GetAdventureServantInfo((int)kind), servantIndex)) return true;
            return false;
        }

        public static bool IsAdventuringServant(long party, int servantIndex)
        {
            // Empty slots are unpacked as -1, so a search for -1 would match them without this
            // check.
            if (servantIndex is < 0 or > C.Adventure.MaxServant) return false;
            for (var p = 0; p < PartySize; p++)
            {
                GetFromAdventureServantInfo(party, p, out var member, out _);
                if (member == servantIndex) return true;
            }
            return false;
        }

        /// <summary>
        /// The index is checked before it is used to read the grade. Level7 and Level8 accept only
        /// Platinum. Whether the exploration itself is already running is checked in
        /// ActiveAdventure, not here.
        /// </summary>
        public static bool CanAdventure(T.Ud.Server ud, T.Ud.Guardians guardiansUd, int servantIndex, AdventureKind kind) =>
            Servant.IsValidServantIndex(servantIndex)
            && guardiansUd.GetServantGrade(servantIndex) is not Grade.None and var grade
            && (kind is not (AdventureKind.Level7 or AdventureKind.Level8) || grade == Grade.Platinum)
            && !IsAdventuringServant(ud, servantIndex);

        /// <summary>
        /// Digit positions start at 1 from the lowest digit, so slot 0 is digits 1 to 3 and slot 2
        /// is digits 7 to 9.
        /// </summary>
        public static int GetServantRawData(long party, int p) => p is >= 0 and <= PartySize ? Digits.Get(party, 3 * p + 1, 3) : 0;

        public static void GetFromAdventureServantInfo(long party, int p, out int servantIndex, out Grade grade)
        {
            (var g, servantIndex) = System.Math.DivRem(GetServantRawData(party, p), 100);
            // A slot of 407 splits into grade 4 and index 7. An empty slot gives grade 0, which
            // the next check turns into -1 and Grade.None.
            grade = (Grade)g;
            if (g is < 1 or > 5 || !Servant.IsValidServantIndex(servantIndex)) (servantIndex, grade) = (-1, Grade.None);
        }

        /// Adds a servant to the party. A full party is returned unchanged.
        public static long SetServantInfo(long party, Grade grade, int servantIndex)
        {
            // The first slot holding 0 is taken. Grade 4 with index 7 becomes 407, which in slot 1
            // adds 407000 to the party. An index must stay below 100, or it would spill into the
            // grade.
            for (var p = 0; p < PartySize; p++)
                if (GetServantRawData(party, p) == 0) return Digits.With(party, 3 * p + 1, 3, servantIndex + (int)grade * 100);
            return party;
        }

        public static AdventureInfo MakeAdventureInfoFromServerUd(AdventureKind kind, T.Ud.Server ud)
        {
            var info = new AdventureInfo(kind);
            for (var p = 0; p < PartySize; p++)
            {
                GetFromAdventureServantInfo(ud.GetAdventureServantInfo((int)kind), p, out var servant, out var grade);
                if (grade != Grade.None) info.Add(grade, servant);
            }
            return info;
        }

        /// <summary>
        /// Adds the base of the kind, a bonus for servantCount, and a bonus for the grade of each
        /// member in info. The sum is returned without a clamp.
        /// </summary>
        public static int SuccessPercent(AdventureInfo info, int servantCount)
        {
            var percent = C.Adventure.SuccessPercent[(int)info.Kind] + C.Adventure.DefaultPercent[servantCount];
            for (var i = 0; i < info.Count; i++) percent += C.Adventure.GradeIncreasePercentByGrade[(int)info.Grades[i]];
            return percent;
        }

        public static int GetSummonStonePercent(AdventureInfo info) => C.Adventure.GetSummonStonePercent[(int)info.Kind];
        public static int GetRunePercent(AdventureInfo info) => C.Adventure.GetRunePercent[(int)info.Kind];
        public static int GetRareBoxPercent(AdventureInfo info) => C.Adventure.GetRareBoxPercent[(int)info.Kind];
        public static int GetReinforcementCount(AdventureInfo info)
        {
            var min = C.Adventure.GetMinReinforcementCount[(int)info.Kind];
            var max = C.Adventure.GetMaxReinforcementCount[(int)info.Kind];
            // The upper bound of Next is exclusive, so 1 is added to make max possible.
            return RandomNumbers.Source.Next(min, max + 1);
        }

        public static bool ActiveAdventure(AdventureKind kind, T.Ud.Server ud, T.Ud.Guardians guardiansUd,
            int s0, int s1, int s2, int s3, int s4, int extraSeconds)
        {
            if (!IsValidAdventureKind(kind) || IsAdventuring(kind, ud)) return false;
            var party = 0L;
            foreach (var servant in (ReadOnlySpan<int>)[s0, s1, s2, s3, s4])
            {
                // An invalid index means an unused place in the party and is skipped, whereas a
                // valid servant without a grade makes the whole call fail.
                if (!Servant.IsValidServantIndex(servant)) continue;
                var grade = guardiansUd.GetServantGrade(servant);
                if (grade == Grade.None) return false;
                party = SetServantInfo(party, grade, servant);
            }
            // Nothing is written before all servants are accepted, so a refused start leaves the
            // record as it was.
            ud.SetAdventureServantInfo((int)kind, party);
            ud.SetAdventureCompleteTime((int)kind, UtcClock.Now.AddSeconds(C.Adventure.AdventureTime[(int)kind] + extraSeconds));
            return true;
        }

        /// <summary>
        /// Clearing the party also frees its servants for other explorations. The time is not
        /// checked here, which is the job of CanTakeItem.
        /// </summary>
        public static void CompleteAdventure(AdventureKind kind, T.Ud.Server ud)
        {
            ud.SetAdventureServantInfo((int)kind, 0);
            ud.SetAdventureCompleteTime((int)kind, C.Time.BeginTime);
        }
    }
}
