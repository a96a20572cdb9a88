using T.Storage;

namespace T.Ud;

partial class Storage
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Storage)Alike(checkRaw);
        Tell(Gold != older.Gold, UpdateStorageKind.ChangeGold);
        Tell(GoldStorageLevel != older.GoldStorageLevel, UpdateStorageKind.ChangeGoldStorageLevel);
        Tell(Ruby != older.Ruby, UpdateStorageKind.ChangeRuby);
        Tell(PayedRuby != older.PayedRuby, UpdateStorageKind.ChangeRuby);
        Tell(Venus != older.Venus, UpdateStorageKind.ChangeVenus);
        Tell(Enumerable.Range(0, 30).Any(i => GetOwnStoreItem(i) != older.GetOwnStoreItem(i)), UpdateStorageKind.ChangeRubyItemStack);
    }

    static void Tell(bool differs, UpdateStorageKind kind)
    {
        if (differs) Listener?.Storage(kind);
    }
}
