using T.Achievement;

namespace S;

/// Counts what the player does towards missions and achievements.
public sealed partial class Achievement : Manager<Achievement>
{
    /// Nothing before play begins.
    public Gd.Achievement.Achs? Achievements { get; private set; }

    // A reward that was taken still answers true; whether it was is asked apart.

    public bool CanReward(MissionType type) => Achievements?.GetMission(type) is { } mission && mission.Count >= mission.Db.Value;
    public bool CanReward(AchievementType type) => Achievements?.GetAchievement(type) is { } achievement && achievement.Count >= achievement.Db.Value[achievement.Step];
    public bool CanReward(EventAchievementType type) => Achievements?.GetEventAchievement(type) is { } task && task.Step < task.Goals.Length && task.Count >= task.Goals[task.Step];
    public bool CanReward(int transcendence) => Achievements?.GetTranscendence(transcendence) is { } entry && entry.Count >= entry.Db.Value;

    /// The anniversary is celebrated in one edition only.
    internal static void CountEvent(EventAchievementType type, int count)
    {
        if (KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo || OrNull?.Achievements?.GetEventAchievement(type) is not { IsMaxStep: false } task) return;
        task.AddCount(count);
        Api.Events.AddEvent(E.UpdateEventAchievement.GetFromPool(task));
    }
}
