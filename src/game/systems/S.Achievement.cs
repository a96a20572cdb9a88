/*
 * Holds the progress of missions and achievements, and connects game events to the code that
 * counts and claims. Listen registers the handlers. E.ReadyToPlay creates Achievements, and until
 * then handlers and counting methods do nothing. Progress runs through Count or Set, which change
 * the entry, post an update event for the windows and light the icon once a goal is reached.
 * Claims start from the request events and go to the server through Claim.
 */
using T.Achievement;
using T.Map.Stage;

namespace S;

/// Counts what the player does towards missions and achievements.
public sealed partial class Achievement : Manager<Achievement>
{
    /// Null until E.ReadyToPlay.
    public Gd.Achievement.Achs? Achievements { get; private set; }

    /// Levels of the last upgrade request. They are counted when the upgrade is done.
    int _levelUpCount;

    // These return true if the goal is reached. For goals with a single step, that stays so after the reward is claimed.

    public bool CanReward(MissionType type) => Achievements?.GetMission(type) is { } mission && mission.Count >= mission.Db.Value;
    /// <summary>
    /// Step is the index of the next goal, and equals the number of goals when all are claimed.
    /// That test must come first, or the index would be out of range. With goals 10, 50 and 100,
    /// step 1 and count 60 give true, step 2 and count 60 give false, and step 3 gives false.
    /// </summary>
    public bool CanReward(AchievementType type) =>
        Achievements?.GetAchievement(type) is { } entry && entry.Step < entry.Db.Value.Count && entry.Count >= entry.Db.Value[entry.Step];
    public bool CanReward(EventAchievementType type) =>
        Achievements?.GetEventAchievement(type) is { } task && task.Step < task.Goals.Length && task.Count >= task.Goals[task.Step];
    /// <summary>
    /// There is one goal and no step, so callers who care about claimed entries must look at
    /// Complete as well.
    /// </summary>
    public bool CanReward(int transcendence) => Achievements?.GetTranscendence(transcendence) is { } entry && entry.Count >= entry.Db.Value;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => Achievements = new())
        .Registe((E.RewardAchievementRequest e) =>
        {
            // The step of this achievement is the number of servants. It does not change until the servant of the last claim arrives.
            if (e.Kind == AchievementType.서번트_처치 && Server.IsWaiting(P.Packet.ServantGetOrUpgrade)) return;
            // Only a reached goal is sent. The count goes along with the claim.
            if (CanReward(e.Kind) && Achievements?.GetAchievement(e.Kind) is { } entry)
                Claim(P.AchievementComplete.AchieveType.Achievement, (int)e.Kind, entry.Count);
        })
        .Registe((E.RewardMissionRequest e) =>
        {
            // The goal is not tested here, unlike for achievements. If the server refuses, Claim
            // shows the error and changes nothing.
            if (Achievements?.GetMission(e.Kind) is { } mission)
                Claim(P.AchievementComplete.AchieveType.DailyMission, (int)e.Kind, mission.Count);
        })
        .Registe((E.RewardTranscendenceRequest e) =>
        {
            // Sends the type of the entry as its index, and Claim looks the entry up again by that
            // number.
            if (Achievements?.GetTranscendence(e.TranscendenceIndex) is { } entry)
                Claim(P.AchievementComplete.AchieveType.TranscendenceMission, entry.Type, entry.Count);
        })
        .Registe((E.RewardEventAchievementRequest e) =>
        {
            if (Achievements?.GetEventAchievement(e.Kind) is { } task)
                Claim(P.AchievementComplete.AchieveType.EventAchievement, (int)e.Kind, task.Count);
        })
        .Registe((E.UpdateStorageStatus e) => { if (Achievements is not null && e.ChangedAmount >= 1) CountEarnings(e); })
        .Registe((E.UpdateInventory e) =>
        {
            // Only added items count. The item id decides which achievement the stone belongs to.
            if (Achievements is not null && e.Kind == T.Storage.ChangeInventoryKind.AddItem)
                Count(Dq.Ask.Achievement.GetMagicStoneAchievement(e.ChangedItemId), 1);
        })
        .Registe((E.UpdateStageStatus e) =>
        {
            // The three kinds form one pattern, so the null check applies to all of them. Other
            // stage updates are ignored.
            if (Achievements is not null && e.RemakeStageKind is RemakeStageKind.Clear or RemakeStageKind.Rebirth or RemakeStageKind.Warp)
                HandleStageUpdate(e);
        })
        .Registe((E.TapDamageCount _) => Count(MissionType.탭_공격_횟수, 1))
        .Registe((E.EnemyDead e) => { if (Achievements is not null) CountKill(e.DeadEnemyKind); })
        .Registe((E.Rebirth e) =>
        {
            // The request posts this event type too, but only after the response does the save
            // hold the new number of rebirths.
            if (e.EventType == E.Rebirth.Type.Response) Set(AchievementType.마스터_환생_횟수, UserData.ServerValue.RebirthCount);
        })
        .Registe((E.UpdateCash e) => { if (Achievements is not null) HandleCashUpdate(e); })
        .Registe((E.GuardianUpgradeRequest e) => _levelUpCount = e.AddLevel)
        .Registe((E.AllGuardianLevelUpRequest e) =>
        {
            // Other types of this request leave the stored number untouched.
            if (e.LevelUpType == E.AllGuardianLevelUpRequest.Type.LevelUp) _levelUpCount = e.LevelUpCount;
        });

    static void SetNewIcon(bool view) => Api.NewIcon.Set(E.SetNewIcon.TargetType.Achievement, view, mode: E.SetNewIcon.SetType.Or);

    /// <summary>
    /// Does nothing before E.ReadyToPlay. With postsEvent false, the count and the icon still
    /// change.
    /// </summary>
    void Count(MissionType type, long add, bool postsEvent = true)
    {
        if (Achievements?.GetMission(type) is not { } mission) return;
        mission.Count += add;
        if (postsEvent) Api.Events.AddEvent(E.UpdateMission.GetFromPool(mission));
        // CanReward stays true after the claim, so Complete decides whether there is still
        // something to collect.
        if (CanReward(type)) SetNewIcon(!mission.Complete);
    }

    /// <summary>
    /// Adds to the current count and leaves the event and the icon to Set. Before E.ReadyToPlay the
    /// sum is just "add", and Set drops it.
    /// </summary>
    void Count(AchievementType type, long add) => Set(type, (Achievements?.GetAchievement(type).Count ?? 0) + add);

    /// <summary>
    /// Overwrites the count, even with a lower one. Callers who want to keep the highest value must
    /// compare first or use SetRecord.
    /// </summary>
    void Set(AchievementType type, long count)
    {
        if (Achievements?.GetAchievement(type) is not { } entry) return;
        entry.Count = count;
        Api.Events.AddEvent(E.UpdateAchievement.GetFromPool(entry));
        // While a goal is reached, the icon depends on whether steps are left. Below the goal it
        // is not touched.
        if (CanReward(type)) SetNewIcon(!entry.IsMaxStep);
    }

    /// Sets the count if it is a new record. The count never exceeds the last goal.
    void SetRecord(AchievementType type, long reached)
    {
        // Achievements must exist. The calls come from HandleCashUpdate, which runs only after
        // that check.
        var entry = Achievements!.GetAchievement(type);
        if (Math.Min(reached, entry.Db.Value[entry.MaxStep]) > entry.Count) Set(type, reached);
    }

    static bool HasEvent => G.EventButtonView || KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;

    /// <summary>
    /// Static, so that callers need no instance. Without a running event, a manager, loaded
    /// achievements or a step left to reach, the count is dropped and not made up for later.
    /// </summary>
    internal static void CountEvent(EventAchievementType type, int count)
    {
        if (!HasEvent || InstanceOrNull?.Achievements?.GetEventAchievement(type) is not { IsMaxStep: false } task) return;
        task.AddCount(count);
        Api.Events.AddEvent(E.UpdateEventAchievement.GetFromPool(task));
    }

    /// Updates the display of goals whose counts are calculated from other records.
    void RefreshEventGoals(params ReadOnlySpan<EventAchievementType> types)
    {
        // Only posts events and stores nothing, as these counts are not kept here. Finished goals
        // are left out.
        if (!HasEvent) return;
        foreach (var type in types)
            if (Achievements!.GetEventAchievement(type) is { IsMaxStep: false } task)
                Api.Events.AddEvent(E.UpdateEventAchievement.GetFromPool(task));
    }
}
