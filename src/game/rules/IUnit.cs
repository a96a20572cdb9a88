namespace T.Unit;

/// Whoever can wear a costume: the hero, a guardian, somebody from a story.
public interface IUnit
{
    int UnitId();
    Type UnitType();
    Race UnitRace();
    int UnitIndex();
    int BeginCostume();

    /// One more than the last.
    int EndCostume();
    bool HasCostume(int costumeIndex);
    int EquipCostume();
    bool HasUnitElement(Element element);
    bool IsSubType(SuperType type);
}
