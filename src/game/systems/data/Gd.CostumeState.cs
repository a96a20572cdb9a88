/*
 * Answers questions about costume levels and values by handing the guardians, the costume record
 * and the table to the queries in Dq.Ask.CostumeState. The guardians and the table are looked up
 * again on each call, whereas the costume record is taken once, when the object is created.
 * Nothing here writes to the save.
 */
using T.Guardian;

namespace Gd.CostumeState;

/// Levels and bonuses of the guardians' costumes.
public sealed class CostumeState
{
    public readonly T.Ud.CostumeState Ud = UserData.CostumeStateValue;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;
    static T.Db.Guardian.Guardians Table => DataBase.Instance!.GuardiansValue;

    public bool CanCostumeUpgrade(GuardianType type, int costumeIndex) =>
        Dq.Ask.CostumeState.CanUpgradeCostume(type, costumeIndex, Guardians, Ud, Table);
    public int GetCostumeLevel(GuardianType type, int costumeIndex) =>
        Dq.Ask.CostumeState.GetCostumeLevel(type, costumeIndex, Guardians, Ud, Table);
    public int GetAllCostumeLevel(GuardianType type) => Dq.Ask.CostumeState.GetAllCostumeLevel(type, Guardians, Ud, Table);
    public int GetCostumeValue(GuardianType type, int costumeIndex) =>
        Dq.Ask.CostumeState.GetCostumeValue(type, costumeIndex, Guardians, Ud, Table);
    public int GetAllCostumeValue(GuardianType type) => Dq.Ask.CostumeState.GetAllCostumeValue(type, Guardians, Ud, Table);
}
