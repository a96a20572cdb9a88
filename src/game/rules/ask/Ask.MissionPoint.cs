/*
 * Computes a player's mission points as the sum of three parts: costumes per season, guardian
 * milestones and challenge steps. Nothing is stored; each call works the points out again from the
 * player's data and the tables, so DataBase.Instance must be set before costumes are looked up.
 * Seasons -1 and 0 are not real raid seasons but two sets of early shop costumes.
 * SeasonMissionType names the mission and SpecialCostumeType the kind of costume in the table, and
 * CostumeType and CostumePoint translate between them.
 */
using KZ.App.K;
using T.Achievement;
using T.Db.Guardian;
using T.Guardian;

namespace Dq;

public static partial class Ask
{
    /// Mission points of a player, for the costumes of each season, guardians and challenges.
    public static class MissionPoint
    {
        /// <summary>
        /// Decides whether the early sets give points, whether a season can have two raid costumes,
        /// and which season is the last to count.
        /// </summary>
        static bool IsMainEdition => KZ.App.Act.Publisher == Publisher.QuorvulGames;

        /// The early costumes of the shop, as two sets for the seasons -1 and 0. The numbers are the costumes' seasons in the table.
        static readonly int[][] s_earlyCostumeSeasons = [[13, 16, 10], [4, 7, 5]];

        /// <summary>
        /// A null costume falls through to false, so a costume that is missing in the table counts
        /// as not owned.
        /// </summary>
        public static bool HasCostume(T.Ud.Master masterUd, T.Ud.Guardians guardiansUd, SpecialCostume? costume) => costume?.UnitType switch
        {
            T.Unit.Type.가디언 => Guardian.HasCostume(guardiansUd, (GuardianType)costume.UnitIndex, costume.CostumeIndex),
            T.Unit.Type.마스터 => Master.HasCostume(masterUd, costume.CostumeIndex),
            _ => false,
        };

        static bool HasTwoRaidCostumes(int season) => IsMainEdition && season < C.Raid.FirstSeasonWithOneCostume;

        /// <summary>
        /// In a season with one raid costume, that costume has RaidGrade1 in the table but belongs
        /// to the mission 레이드_코스튬. With two, this mission means RaidGrade2.
        /// </summary>
        public static SpecialCostumeType CostumeType(int season, SeasonMissionType type) => type switch
        {
            SeasonMissionType.한정_코스튬 => SpecialCostumeType.Limit,
            SeasonMissionType.레이드_일반_코스튬 => SpecialCostumeType.RaidGrade1,
            SeasonMissionType.레이드_코스튬 => HasTwoRaidCostumes(season) ? SpecialCostumeType.RaidGrade2 : SpecialCostumeType.RaidGrade1,
            SeasonMissionType.상점_코스튬 => SpecialCostumeType.GameCoin,
            _ => SpecialCostumeType.End,
        };

        /// Returns true if the season has a costume of this kind. The first seasons have one more than later ones.
        public static bool HasCostumeOfType(int season, SeasonMissionType part) =>
            part is SeasonMissionType.한정_코스튬 or SeasonMissionType.레이드_코스튬
            || part == SeasonMissionType.레이드_일반_코스튬 && HasTwoRaidCostumes(season);
        /// <summary>
        /// Must agree with the number of costumes that SeasonMissionPoint checks: three in each
        /// early set, otherwise the limited one plus one or two from the raid.
        /// </summary>
        public static int CostumeCount(int season) => season <= 0 || HasTwoRaidCostumes(season) ? 3 : 2;

        /// Returns null if the mission is not about a costume.
        public static SpecialCostume? Costume(int season, SeasonMissionType part)
        {
            // Relies on the costume missions being neighbours in the enum, as does the offset
            // below.
            if (part is < SeasonMissionType.한정_코스튬 or > SeasonMissionType.레이드_코스튬) return null;
            var table = DataBase.Instance!.GuardiansValue;
            if (season > 0) return Guardian.GetRaidCostume(table, season, CostumeType(season, part));
            // Season 0 with 한정_코스튬 reads row 1, entry 0, which is table season 4. A season below
            // -1 would be outside the array.
            var costumeSeason = s_earlyCostumeSeasons[season + 1][part - SeasonMissionType.한정_코스튬];
            return Guardian.GetRaidCostume(table, costumeSeason, SpecialCostumeType.GameCoin);
        }

        /// <summary>
        /// Reverses CostumeType for scoring. The arm with the condition must stay before the
        /// general raid arm, or RaidGrade1 would get the points of 레이드_코스튬 even in seasons with two
        /// raid costumes.
        /// </summary>
        public static int CostumePoint(int season, SpecialCostumeType type) => C.MissionPoint.CostumePoint[(int)(type switch
        {
            SpecialCostumeType.Limit => SeasonMissionType.한정_코스튬,
            SpecialCostumeType.GameCoin => SeasonMissionType.상점_코스튬,
            SpecialCostumeType.RaidGrade1 when HasTwoRaidCostumes(season) => SeasonMissionType.레이드_일반_코스튬,
            SpecialCostumeType.RaidGrade1 or SpecialCostumeType.RaidGrade2 => SeasonMissionType.레이드_코스튬,
            _ => SeasonMissionType.None,
        })];

        /// Returns the points for the owned costumes of a season, with a bonus for the complete set.
        public static int SeasonMissionPoint(T.Ud.Master masterUd, T.Ud.Guardians guardiansUd, int season, out bool allHave)
        {
            allHave = false;
            // The season test also protects the index into the early sets, which starts at -1.
            if (season < -1 || season <= 0 && !IsMainEdition) return 0;
            // A local function cannot use an out parameter, so Add clears this variable, and its
            // value is copied to allHave after the last call.
            var hasAll = true;
            var sum = 0;
            if (season <= 0)
                foreach (var costumeSeason in s_earlyCostumeSeasons[season + 1]) Add(costumeSeason, SpecialCostumeType.GameCoin);
            else
            {
                Add(season, SpecialCostumeType.Limit);
                Add(season, SpecialCostumeType.RaidGrade1);
                if (HasTwoRaidCostumes(season)) Add(season, SpecialCostumeType.RaidGrade2);
            }
            allHave = hasAll;
            return sum + (hasAll ? C.MissionPoint.CostumePoint[(int)SeasonMissionType.추가_보너스] : 0);

            void Add(int costumeSeason, SpecialCostumeType type)
            {
                // For the early sets, the season passed here is the one from the table, such as
                // 13. That does not change the points, since CostumePoint ignores the season for
                // GameCoin.
                if (HasCostume(masterUd, guardiansUd, Guardian.GetRaidCostume(DataBase.Instance!.GuardiansValue, costumeSeason, type)))
                    sum += CostumePoint(costumeSeason, type);
                else hasAll = false;
            }
        }

        public static int AllSeasonMissionPoint(T.Ud.Master masterUd, T.Ud.Guardians guardiansUd)
        {
            var sum = 0;
            // Other editions stop two seasons earlier: with C.Raid.Season at 10, their last one is
            // 8. Their seasons -1 and 0 add 0.
            for (var season = -1; season <= (IsMainEdition ? C.Raid.Season : C.Raid.Season - 2); season++)
                sum += SeasonMissionPoint(masterUd, guardiansUd, season, out _);
            return sum;
        }

        /// <summary>
        /// Looks at the present state only; no milestone is remembered as reached. The milestones
        /// are independent and their points add up.
        /// </summary>
        public static int CultivateMissionPoint(T.Ud.Guardians ud, GuardianType type, CultivateMissionType milestone)
        {
            // Goes by the position in the enum, so a guardian inserted after Rainer gets the
            // higher points.
            var isSpecial = type > GuardianType.Rainer;
            var (isReached, points) = milestone switch
            {
                CultivateMissionType.가디언_획득 => (ud.GetIsOpen(type), isSpecial ? 100 : 50),
                CultivateMissionType.가디언_골드_각성 => (ud.GetRank(type) >= Grade.Gold, isSpecial ? 250 : 100),
                CultivateMissionType.가디언_환생레벨_500 => (ud.GetRebirthLevel(type) >= 500, 50),
                CultivateMissionType.가디언_초월 => (ud.GetRank(type) >= Grade.Platinum, 100),
                CultivateMissionType.가디언_환생레벨_1500 => (ud.GetRebirthLevel(type) >= 1500, 200),
                CultivateMissionType.가디언_환생레벨_2000 => (ud.GetRebirthLevel(type) >= 2000, 300),
                CultivateMissionType.가디언_승급_영웅 => (ud.GetScale(type) >= Scale.Hero, 100),
                _ => (false, 0),
            };
            return isReached ? points : 0;
        }

        public static int GetGuardianCultivateMissionPoint(T.Ud.Guardians ud, GuardianType type)
        {
            var sum = 0;
            // A special guardian that is open, has gold rank, rebirth level 1600 and a scale below
            // Hero gets 100 + 250 + 50 + 200 = 600. A milestone without a case in the switch adds
            // 0.
            for (var milestone = CultivateMissionType.None + 1; milestone < CultivateMissionType.End; milestone++)
                sum += CultivateMissionPoint(ud, type, milestone);
            return sum;
        }

        public static int AllGuardiansCultivateMissionPoint(T.Ud.Guardians ud)
        {
            var sum = 0;
            for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++) sum += GetGuardianCultivateMissionPoint(ud, type);
            return sum;
        }

        /// <summary>
        /// Each step gives the same points: 3 steps of a challenge worth 20 give 60.
        /// </summary>
        public static int GetChallengeMissionPoint(T.Ud.Achievements ud, ChallengeMissionType type) =>
            DataBase.Achievement.ChallengeData(type).MissionPoint * ud.GetChallengeMissionStep(type);

        public static int AllChallengesMissionPoint(T.Ud.Achievements ud)
        {
            var sum = 0;
            for (var type = ChallengeMissionType.None + 1; type < ChallengeMissionType.End; type++)
                sum += GetChallengeMissionPoint(ud, type);
            return sum;
        }

        public static int AllMissionPoint(T.Ud.Achievements ud, T.Ud.Guardians guardiansUd, T.Ud.Master masterUd) =>
            AllSeasonMissionPoint(masterUd, guardiansUd) + AllGuardiansCultivateMissionPoint(guardiansUd) + AllChallengesMissionPoint(ud);
    }
}
