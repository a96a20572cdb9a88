using T.Achievement;
using T.Guardian;
using T.Relic;
using T.Storage;

namespace Records;

/// Called for each difference between two copies of a record. The game updates its screens and recomputes the damage. A server has no
/// listener.
public interface IChangeListener
{
    void Storage(UpdateStorageKind kind);
    void Stage();
    void Mission(MissionType type);
    void Achievement(AchievementType type);
    void Cash(T.Cash.Type type);
    void Cash(T.Cash.Type type, GuardianType guardian);
    void Cash(T.Cash.Type type, RelicType relic);
}
