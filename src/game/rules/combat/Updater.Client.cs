/*
 * Hands the player's UserData records and the battle state from StageQuery and G to the shared
 * computation, which writes its results into the cache objects that the caller passes.
 */
using T.Cash;
using StageQuery = Api.Query.Stage;

namespace Dq;

// Overloads for the client, which use the player's own records and the current battle.
public static partial class Updater
{
    static Records CurrentRecords =>
        new(UserData.MapValue, UserData.MasterValue, UserData.GuardiansValue, UserData.RelicsValue, UserData.CostumeStateValue);

    static Battle CurrentBattle => new(StageQuery.Special, StageQuery.CurrentArea, G.ReprintDungeon.Level, StageQuery.ReprintArea);

    public static void Cash(bool isNewArea, in GameInfo active, long skillStoneTAP, long skillStoneDPS, CashingAllGuardian guardians,
        CashMap map, CashMaster hero) =>
        Cash(CurrentRecords, CurrentBattle with { IsSameArea = !isNewArea }, active, skillStoneTAP, skillStoneDPS, guardians, map, hero);

    /// Recomputes only the enemy's values.
    public static void CashMap(bool isActiveBuff_1, CashMap map, CashingAllGuardian guardians)
    {
        // Sets the HP anew before the reaper's step may multiply it; without this, repeated calls
        // would compound the multiplier. The reaper's step reads the guardians' damage from the
        // last full computation.
        CashMap사신적용안함(CurrentRecords, CurrentBattle, isActiveBuff_1, map);
        CashMap오직사신(CurrentRecords, CurrentBattle, map, guardians);
    }
}
