/*
 * Lets code that works with IUnit handle the hero like a guardian. Identity, race and element are
 * constants, while costume ownership and the equipped costume come from the save record taken at
 * construction.
 */
using T.Unit;

namespace Gd.Master;

/// The hero, with the same interface as the guardians.
public sealed class Master : IUnit
{
    public readonly T.Ud.Master Ud = UserData.MasterValue;

    public static readonly int Id = Api.Id.ToId(T.Unit.Type.마스터, 1);

    public int UnitId() => Id;
    public T.Unit.Type UnitType() => T.Unit.Type.마스터;
    public Race UnitRace() => Race.천사;
    public int UnitIndex() => 1;
    public int BeginCostume() => 0;
    /// <summary>
    /// Exclusive, as for guardians: the costumes are 0 to 9.
    /// </summary>
    public int EndCostume() => 10;
    public int EquipCostume() => Ud.EquipCostume;
    public bool HasCostume(int costumeIndex) => Dq.Ask.Master.HasCostume(Ud, costumeIndex);
    public void AddCostume(int costumeIndex) => Dq.Ask.Master.AddCostume(Ud, costumeIndex);
    public bool HasUnitElement(T.Unit.Element element) => element == T.Unit.Element.빛;
    public bool IsSubType(SuperType type) => false;
}
