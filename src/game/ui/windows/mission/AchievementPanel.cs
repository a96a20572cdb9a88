/*
 * Creates the entries for its type when they are first needed, then filters and sorts them into
 * _listed for the rows. Game events don't sort directly: they set _isStale, and OnFrame sorts at
 * most once a frame, and only while the panel is in view. Init and Renew use the same flag. A row
 * reads its entry when it is shown, so a new sort is also what brings new progress to the screen.
 */
using T.Achievement;
using T.Guardian;
using Types = ForemostUI.MissionTypes;

namespace ForemostUI;

/// Lists the missions of one kind. Rewards that can be claimed come first, completed missions last.
public sealed class AchievementPanel(MissionTypes type) : PopupPanel
{
    const int SortGroups = 3, FirstSeason = -1;

    readonly List<MissionEntry> _listed = [];
    MissionEntry[]? _entries;
    RowList<AchievementItem> _listItems;
    bool _isStale;

    protected override Element Layout() => Layers([
        Horizon(),
        _content = _listItems = Rows<AchievementItem>(),
        _arrow = MoreRows(),
    ]).Grow();

    /// <summary>
    /// Makes the entries for the type; a type without a case gives an empty list. Seasons run from
    /// the current one down to FirstSeason: season 3 gives 3, 2, 1, 0 and -1, hence the + 1 in the
    /// count.
    /// </summary>
    MissionEntry[] CreateEntries() => type switch
    {
        Types.Mission => Each<MissionType>(MissionType.End, static kind => new DailyEntry(kind)),
        Types.Achievement => Each<AchievementType>(AchievementType.End, static kind => new AchievementEntry(kind)),
        Types.Transcendence =>
            [.. Enumerable.Range(1, DataBase.Achievement.Transcendences - 1).Select(static index => new SpecialEntry(index))],
        Types.SeasonMission =>
            [.. Enumerable.Range(0, C.Raid.Season - FirstSeason + 1).Select(static i => new SeasonEntry(C.Raid.Season - i))],
        Types.CultivateMission => Each<GuardianType>(GuardianType.End, static guardian => new GrowthEntry(guardian)),
        Types.ChallengeMission => Each<ChallengeMissionType>(ChallengeMissionType.End, static kind => new ChallengeEntry(kind)),
        Types.SeasonDetail => Each<SeasonMissionType>(SeasonMissionType.상점_코스튬, static part => new CostumeEntry(UI.G.SeasonMission, part)),
        Types.CultivateDetail =>
            Each<CultivateMissionType>(CultivateMissionType.End, static milestone => new MilestoneEntry(UI.G.CultivateMission, milestone)),
        Types.EventAchievement => Each<EventAchievementType>(EventAchievementType.End, static kind => new EventEntry(kind)),
        _ => [],
    };

    /// Creates an entry for each value above 0 and below end.
    static MissionEntry[] Each<TKind>(TKind end, Func<TKind, MissionEntry> make) where TKind : struct, Enum =>
        [.. Enum.GetValues<TKind>().Where(kind => Convert.ToInt32(kind) > 0 && kind.CompareTo(end) < 0).Select(make)];

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.UpdateMission _) => MarkStale())
        .Registe((E.UpdateAchievement _) => MarkStale())
        .Registe((E.UpdateEventAchievement _) => MarkStale())
        .Registe((E.UpdateChallengeMission _) => MarkStale())
        .Registe((E.UpdateCash _) => MarkStale())
        .Registe((E.EndSendPacket _) => MarkStale())
        .EndRegiste();

    void MarkStale() => _isStale = true;

    /// <summary>
    /// Sorts before the first pause, so that a panel in view has its rows before Setting becomes
    /// true.
    /// </summary>
    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        MarkStale();
        SortIfVisible();
        yield return Pause.Frame;
        Setting = true;
    }

    /// Sorts the list again. Lists of details also get new entries, because they may now be for another season or guardian.
    public void Renew(bool toTop)
    {
        if (type is Types.SeasonDetail or Types.CultivateDetail) _entries = null;
        if (toTop) SetDefaultPos();
        MarkStale();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        SortIfVisible();
    }

    /// Sorts the list if it is out of date and visible. Lists of other tabs are sorted when they are opened.
    void SortIfVisible()
    {
        // A panel is in view when its X is exactly 0. While it is elsewhere, the flag stays set,
        // so no change is lost.
        if (_isStale && Object.Position.X == 0) SortAchievement();
    }

    void SortAchievement()
    {
        _isStale = false;
        _entries ??= CreateEntries();
        _listed.Clear();
        // One pass for each group keeps the entries of a group in the order in which they were
        // created. An entry whose SortGroup is not 0, 1 or 2 would not be listed.
        for (var group = 0; group < SortGroups; group++)
            foreach (var entry in _entries)
                if (entry.IsListed && entry.SortGroup == group) _listed.Add(entry);
        _listItems.Show(_listed, static (row, entry) => row.Show(entry));
    }
}
