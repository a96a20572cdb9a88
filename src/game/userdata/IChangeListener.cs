using T.Achievement;
using T.Guardian;
using T.Relic;
using T.Storage;

namespace Records;

/// Who hears what differs between two copies of a record. A running game tells its screens and counts its damage anew;
/// a server has nobody to tell.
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
