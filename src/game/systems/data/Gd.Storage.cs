using T.Storage;

namespace Gd.Storage;

/// The player's inventory and currencies. The methods ensure that nothing falls below zero, and that gold stays within its limit.
public sealed partial class Storage
{
    public readonly T.Ud.Storage Ud = UserData.StorageValue;
    public readonly T.Db.Storage.Storage Db = DataBase.Storage();

    static void PostUpdate(UpdateStorageKind kind, int reason, long amount, StoreItemType item = StoreItemType.None) =>
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(kind, reason, amount, item));

    int BoxLevel => Dq.Ask.Storage.GetSecretGoldBoxLevel(Ud);

    public int MaxStorageGold(int level)
    {
        var most = Db.GoldStorage[level].MaxGold;
        var percent = Api.Query.Relic.GetRelicValue(T.Relic.RelicType.GoldStorageUp) + Api.Cash.Guardians.골드_보괌함_크기가_퍼센트_증가;
        return percent > 0 ? most + (int)(most * percent * .01) : most;
    }

    public int MaxSecretGoldBox(int level)
    {
        var size = C.Storage.SecretGoldBoxSizes[level];
        var percent = Dq.Ask.Blessing.GetValue(UserData.MasterValue, T.Master.BlessingKind.SecretBoxUp);
        return percent > 0 ? size + (int)(size * (percent * .01)) : size;
    }

    public int MaxGold(int level) => MaxStorageGold(level) + MaxSecretGoldBox(BoxLevel);

    /// Returns false if the gold would fall below zero, or if the storage is already full. If only a part fits, ChangeGold drops the rest.
    public bool CanChangeGold(long changeAmount)
    {
        long gold = Ud.Gold + changeAmount, most = MaxGold(Ud.GoldStorageLevel);
        return gold >= 0 && (gold <= most || Ud.Gold != most);
    }

    public bool ChangeGold(long changeAmount, ChangeGoldKind kind)
    {
        if (!CanChangeGold(changeAmount)) return false;
        Ud.Gold = Math.Min(Ud.Gold + changeAmount, MaxGold(Ud.GoldStorageLevel));
        PostUpdate(UpdateStorageKind.ChangeGold, (int)kind, changeAmount);
        return true;
    }

    public bool CanChangeRuby(int changeAmount) => Ud.GetAllRuby() + changeAmount >= 0;

    public bool CanChangeVenus(int changeAmount) => Ud.Venus + changeAmount >= 0;

    public bool ChangeVenus(int changeAmount, ChangeVenusKind kind)
    {
        if (!CanChangeVenus(changeAmount)) return false;
        Ud.Venus += changeAmount;
        PostUpdate(UpdateStorageKind.ChangeVenus, (int)kind, changeAmount);
        return true;
    }

    public bool CanChangeFruit(int changeAmount) => Ud.Fruit + changeAmount >= 0;
}
