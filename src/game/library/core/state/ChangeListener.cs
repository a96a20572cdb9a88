/*
 * Translates each reported change into a message for the rest of the game. Most methods take an
 * event from its pool and hand it to Api.Events, while the Cash overloads call Api.Cash.Update
 * directly.
 */
using T.Achievement;
using T.Guardian;
using T.Relic;
using T.Storage;

/// Posts events for the differences between two copies of a record, so that screens and cached battle values are updated.
public sealed class ChangeListener : Records.IChangeListener
{
    /// <summary>
    /// Only the kind says what changed; the zeros and None just fill the other arguments of the
    /// event.
    /// </summary>
    public void Storage(UpdateStorageKind kind) => Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(kind, 0, 0, StoreItemType.None));
    public void Stage() => Api.Events.AddEvent(E.ForceStageAndAreaMoveRequest.GetFromPool(E.ForceStageAndAreaMoveRequest.RequestKind.Dev));

    /// <summary>
    /// The event carries the mission object itself, so a type for which the query finds nothing
    /// posts no event.
    /// </summary>
    public void Mission(MissionType type)
    {
        if (Api.Query.Achievement.GetMission(type) is { } mission) Api.Events.AddEvent(E.UpdateMission.GetFromPool(mission));
    }

    /// <summary>
    /// Works like Mission: the current achievement is looked up, and null is skipped.
    /// </summary>
    public void Achievement(AchievementType type)
    {
        if (Api.Query.Achievement.GetAchievement(type) is { } achievement)
            Api.Events.AddEvent(E.UpdateAchievement.GetFromPool(achievement));
    }

    public void Cash(T.Cash.Type type) => Api.Cash.Update(type);
    public void Cash(T.Cash.Type type, GuardianType guardian) => Api.Cash.Update(type, guardian);
    public void Cash(T.Cash.Type type, RelicType relic) => Api.Cash.Update(type, relic);
}
