/*
 * Joins a relic's table row with its saved state, which is read again at each access through
 * Dq.Ask.Relic.
 */
using T.Relic;

namespace Gd.Relic;

/// A relic: its row in the table, and its values in the save.
public sealed class Relic(RelicType type)
{
    static T.Ud.Relics Ud => UserData.RelicsValue;

    int Index => (int)Type;

    public readonly RelicType Type = type;
    public readonly T.Db.Relic.Relic Db = DataBase.Relic.GetRelic(type);

    public int Level { get => Dq.Ask.Relic.GetLevel(Ud, Index); set => Dq.Ask.Relic.SetLevel(Ud, Index, value); }
    public bool IsOpen => Dq.Ask.Relic.IsOpen(Ud, Index);
    public bool IsLock => Dq.Ask.Relic.IsLock(Ud, Index);
    public bool IsRebirth => Dq.Ask.Relic.IsRebirth(Ud, Index);
    public double Value => Dq.Ask.Relic.GetValue(Type, DataBase.Instance!.RelicsValue, Ud);
    /// <summary>
    /// Before rebirth the table sets the limit; afterwards it is the last index in Prices, so 11
    /// prices allow level 10.
    /// </summary>
    public int MaxLevel => IsRebirth ? Db.Prices.Count - 1 : Db.NonRebirthMaxLevel;
    public bool IsMaxLevel(int currentLevel) => currentLevel >= MaxLevel;
    /// <summary>
    /// Without a storage the answer is false. The price is negated because CanChangeVenus expects a
    /// signed change.
    /// </summary>
    public bool CanUpgrade =>
        Level < MaxLevel
        && S.Storage.InstanceOrNull?.GameData is { } storage
        && storage.CanChangeVenus(-Dq.Ask.Relic.UpgradeVenus(Ud, Index));
    public int GetRetireReward => DataBase.Relic.GetRetireReward(Type, Level);
}
