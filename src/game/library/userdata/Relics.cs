/*
 * Compares the level of each relic with an older copy and reports every relic that differs, one by
 * one.
 */
using T.Relic;

namespace T.Ud;

public partial class Relics
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Relics)RequireSameType(checkRaw);
        for (var relic = RelicType.None + 1; relic < RelicType.End; relic++)
            if (GetLevel((int)relic) != older.GetLevel((int)relic)) Listener?.Cash(Cash.Type.Relic_Update, relic);
    }
}
