/*
 * Supplies the rows that earn mission points without a claim: seasons and their costumes,
 * guardians and their milestones, and challenges. Points are calculated from the user's data on
 * each read, and PointEntry treats a row with more than 0 points as done. Pressing a season or
 * guardian row stores the choice in UI.G and then asks the window to open the details list. Some
 * progress values and icons depend on the numeric order of the enums, so reordering those changes
 * what is shown.
 */
using T.Achievement;
using T.Guardian;
using T.SubId;
using Rules = Dq.Ask.MissionPoint;
using Unit = T.Unit.Type;

namespace ForemostUI;

/// The costumes of a season. The numbers 0 and -1 are two older sets from the shop.
sealed class SeasonEntry(int season) : PointEntry
{
    protected override int Point => Rules.SeasonMissionPoint(UserData.MasterValue, UserData.GuardiansValue, season, out _);
    protected override Picture? Icon => Badge(season);
    protected override int IconBackground => Collected;

    public override Text Title => Name(season);
    /// <summary>
    /// With four costumes the goal is 5. Owning two shows 2 of 5, and the complete set shows 5 of
    /// 5. Without the first case, a complete set would stop at 4 of 5.
    /// </summary>
    public override (long, long) Progress => IsComplete(season) ? (Goal, Goal) : (CountOwned(season), Goal);
    public override bool HasDetails => true;

    /// One more than the number of costumes, because the complete set also counts.
    int Goal => Rules.CostumeCount(season) + 1;

    public override bool Press()
    {
        // Must be stored before Open sends its event, because the window takes the title and the
        // points of the details from it.
        UI.G.SeasonMission = season;
        return Open(MissionTypes.SeasonDetail);
    }

    /// Returns the name of the season, which is the same in all languages.
    internal static Text Name(int season) => season > 0
        ? Text.Verbatim("SEASON {0:D2}").With(Seasons.DisplayNumber(season))
        : Text.Verbatim("SPECIAL {0:D2}").With(season + 2);

    /// <summary>
    /// The older sets get 2 for season 0 and 1 for season -1, the same numbers that Name gets from
    /// season + 2, so the badge matches the title.
    /// </summary>
    internal static Picture? Badge(int season) => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconSeasonB, season switch
    {
        > 0 => Seasons.DisplayNumber(season),
        0 => 2,
        _ => 1,
    });

    internal static bool IsComplete(int season)
    {
        // The call is made for its out value, which tells whether the set is complete. The points
        // are not needed here.
        Rules.SeasonMissionPoint(UserData.MasterValue, UserData.GuardiansValue, season, out var all);
        return all;
    }

    /// The two older sets have three costumes in every edition.
    internal static int CountOwned(int season)
    {
        var owned = 0;
        // For a numbered season, a type that it does not have is skipped before its costume is
        // looked up. Seasons below 1 skip that check.
        for (var part = SeasonMissionType.한정_코스튬; part <= SeasonMissionType.레이드_코스튬; part++)
            if ((season < 1 || Rules.HasCostumeOfType(season, part))
                && Rules.HasCostume(UserData.MasterValue, UserData.GuardiansValue, Rules.Costume(season, part)))
                owned++;
        return owned;
    }
}

/// A costume of the chosen season, or the bonus for the complete set.
sealed class CostumeEntry(int season, SeasonMissionType part) : PointEntry
{
    bool IsBonus => part == SeasonMissionType.추가_보너스;
    /// <summary>
    /// Null if the season has no costume of this type. The members below then give 0 points and no
    /// portrait.
    /// </summary>
    T.Db.Guardian.SpecialCostume? Costume => Rules.Costume(season, part);

    protected override int Point
    {
        get
        {
            // The bonus is all or nothing: it stays at 0 until the last costume of the season is
            // owned.
            if (IsBonus) return SeasonEntry.IsComplete(season) ? C.MissionPoint.CostumePoint[(int)part] : 0;
            if (Costume is not { } costume) return 0;
            if (!Rules.HasCostume(UserData.MasterValue, UserData.GuardiansValue, costume)) return 0;
            // Uses the season and type in the costume's own record, not those of the row.
            return Rules.CostumePoint(costume.Season, costume.SpecialCostumeType);
        }
    }

    protected override Picture? Icon => IsBonus ? SeasonEntry.Badge(season)
        : Costume is { } costume ? Portrait(costume.UnitType, costume.UnitIndex, costume.CostumeIndex)
        : null;
    protected override int IconBackground => IsBonus ? Collected : Earned;

    public override bool IsListed => IsBonus || Rules.HasCostumeOfType(season, part);
    /// <summary>
    /// A costume is simply 0 or 1 of 1. The bonus counts costumes against their real number,
    /// without the extra one that SeasonEntry adds: two of four shows 2 of 4.
    /// </summary>
    public override (long, long) Progress => !IsBonus ? (IsDone ? 1 : 0, 1) : (SeasonEntry.CountOwned(season), Rules.CostumeCount(season));

    public override Text Title
    {
        get
        {
            // The bonus has its own texts, number 2 for the older sets and number 1 for the
            // seasons. Text 4 is for costumes and takes the costume's name.
            if (IsBonus) return Say(LangAchievement.SeasonMission, season < 1 ? 2 : 1);
            var title = Say(LangAchievement.SeasonMission, 4);
            if (Costume is not { } costume) return title;
            return title.With(Dq.Game.F.GetCostumeName(costume.UnitType, costume.UnitIndex, costume.CostumeIndex));
        }
    }
}

/// The milestones that a guardian has reached.
sealed class GrowthEntry(GuardianType guardian) : PointEntry
{
    /// <summary>
    /// Also serves as the number of milestones in Progress, which is right only while the first
    /// milestone has the value 1.
    /// </summary>
    const CultivateMissionType Last = CultivateMissionType.End - 1;

    protected override int Point => Rules.GetGuardianCultivateMissionPoint(UserData.GuardiansValue, guardian);
    protected override Picture? Icon => Portrait(Unit.가디언, (int)guardian, 0);
    protected override int IconBackground => Collected;

    public override Text Title => Say(LangAchievement.SeasonMission, 0).With(Say(LangGuardian.Name, (int)guardian));
    public override bool HasDetails => true;

    public override (long, long) Progress
    {
        get
        {
            var reached = 0;
            // A milestone counts as reached if it gives points, the same test that MilestoneEntry
            // uses through IsDone.
            for (var milestone = CultivateMissionType.가디언_획득; milestone <= Last; milestone++)
                if (Rules.CultivateMissionPoint(UserData.GuardiansValue, guardian, milestone) > 0) reached++;
            return (reached, (int)Last);
        }
    }

    public override bool Press()
    {
        // Stored before the event, as in SeasonEntry, because the details are built around this
        // guardian.
        UI.G.CultivateMission = guardian;
        return Open(MissionTypes.CultivateDetail);
    }
}

/// A milestone of the chosen guardian.
sealed class MilestoneEntry(GuardianType guardian, CultivateMissionType milestone) : PointEntry
{
    bool IsFirst => milestone == CultivateMissionType.가디언_획득;

    protected override int Point => Rules.CultivateMissionPoint(UserData.GuardiansValue, guardian, milestone);
    protected override Picture? Icon => IsFirst ? Portrait(Unit.가디언, (int)guardian, 0) : Medal(0);
    protected override int IconBackground => IsFirst ? Collected : Earned;

    /// The guardians after Rainer are summoned, so their first milestone has another title.
    public override Text Title => Say(LangAchievement.CultivateMission, IsFirst && guardian > GuardianType.Rainer ? 0 : (int)milestone);

    public override (long, long) Progress
    {
        get
        {
            // Three milestones are measured by rebirth level. The others are either reached or
            // not, so their goal is 1.
            var goal = milestone switch
            {
                CultivateMissionType.가디언_환생레벨_500 => 500,
                CultivateMissionType.가디언_환생레벨_1500 => 1500,
                CultivateMissionType.가디언_환생레벨_2000 => 2000,
                _ => 1,
            };
            // Comes first so that progress never passes the goal: at level 700, the 500 milestone
            // shows 500 of 500, while the 1500 one shows 700 of 1500.
            if (IsDone) return (goal, goal);
            return (goal == 1 ? 0 : UserData.GuardiansValue.GetRebirthLevel(guardian), goal);
        }
    }
}

/// A challenge. It has no reward except mission points.
sealed class ChallengeEntry(ChallengeMissionType type) : PointEntry
{
    /// The medal of each challenge, from 1 (bronze) to 3 (gold).
    const string Medals = "11231132233322223121213332133123123123333331213";

    readonly Gd.Achievement.ChallengeMission? _challenge = Api.Query.Achievement.GetChallengMission(type);

    protected override int Point => Rules.GetChallengeMissionPoint(UserData.AchievementsValue, type);
    /// <summary>
    /// Turns the digit into a number. Challenge 4 reads the fourth digit, 3, and gets the gold
    /// medal. Medals therefore needs one digit for each challenge, in enum order.
    /// </summary>
    protected override Picture? Icon => Medal(Medals[(int)type - 1] - '0');
    protected override int IconBackground => Earned;

    /// <summary>
    /// Moves a challenge down only after its last step. IsDone would be too early, since it is true
    /// as soon as there are any points.
    /// </summary>
    public override int SortGroup => _challenge is { IsMaxStep: true } ? 1 : 0;

    public override (long, long) Progress
    {
        get
        {
            if (_challenge is null) return default;
            var goal = _challenge.Db.Value;
            // After the last step the goal is shown as reached, whatever the counter says.
            return (_challenge.IsMaxStep ? goal : _challenge.Count, goal);
        }
    }

    public override Text Title
    {
        get
        {
            var title = Say(LangAchievement.ChallengeMission, (int)type);
            // Only challenges with several steps show the current step in brackets after the
            // title.
            return _challenge is { MaxStep: > 1 } ? Text.Verbatim("{0} [{1}]").With(title, _challenge.Step) : title;
        }
    }

    /// Repeatable challenges are listed once the first one of their kind is completed.
    public override bool IsListed => type switch
    {
        ChallengeMissionType.레이드_보스_반복_격파 or ChallengeMissionType.레이드_보스_반복_페이탈 or ChallengeMissionType.서번트_레이드_반복_MAX_크리 =>
            Api.Query.Achievement.GetChallengMission(type - 1) is { IsMaxStep: true },
        ChallengeMissionType.탐험_1단계_소환포션_10회_연속_미획득 or ChallengeMissionType.탐험_1단계_소환포션_3회_연속_획득 =>
            KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo,
        _ => true,
    };
}
