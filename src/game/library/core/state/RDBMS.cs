/*
 * Hands out the records that UserData holds in memory, without any real query. GetUserData fills a
 * new AllUd with the kinds asked for and passes it to the callback.
 */
using T.Dq;
using static T.IDqData;

namespace Dq;

/// <summary>
/// Receives the result of GetUserData, which runs it once before it returns, on the same thread.
/// </summary>
public delegate void GetAllUd(AllUd allUd);

/// Returns the current records in the form of a database query.
public static class RDBMS
{
    public static void GetUserData(IEnumerable<Kind> kinds, GetAllUd callBack)
    {
        var all = new AllUd();
        // Kinds without a case are skipped, and the members of kinds not asked for keep their
        // initial values. With no kinds at all the callback still runs.
        foreach (var kind in kinds)
            switch (kind)
            {
                case Kind.Ud_Achievement: all.Achievements = UserData.AchievementsValue; break;
                case Kind.Ud_Guardian: all.Guardians = UserData.GuardiansValue; break;
                case Kind.Ud_Master: all.Master = UserData.MasterValue; break;
                case Kind.Ud_Map: all.Map = UserData.MapValue; break;
                case Kind.Ud_Relic: all.Relics = UserData.RelicsValue; break;
                case Kind.Ud_Storage: all.Storage = UserData.StorageValue; break;
                case Kind.Ud_SkillStorage: all.SkillStorage = UserData.SkillStorageValue; break;
                case Kind.Ud_CostumeState: all.CostumeState = UserData.CostumeStateValue; break;
            }
        callBack(all);
    }

    public static void Save<TRecord>(TRecord data) { }
}
