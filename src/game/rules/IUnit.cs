namespace T.Unit;

/// A character who can wear costumes: the hero, a guardian, or a character of a story.
public interface IUnit
{
    int UnitId();
    Type UnitType();
    Race UnitRace();
    int UnitIndex();
    int BeginCostume();

    /// The index after the last costume.
    int EndCostume();
    bool HasCostume(int costumeIndex);
    int EquipCostume();
    bool HasUnitElement(Element element);
    bool IsSubType(SuperType type);
}
