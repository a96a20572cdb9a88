/*
 * Defines the rows of four tables: relics, the shop with its gold storage, the guardian appearance
 * lists, and the rebirth points. TableCheck reads their public fields by reflection, so the field
 * declarations are also rules: a field marked nullable may be absent, the others must have a
 * value, and numbers may not be negative.
 */
using T.Relic;
using T.Storage;

namespace T.Db.Relic
{
    public sealed class Relics() : Row(Kind.Db_Relic)
    {
        [Whole] public List<int> Prices;
        [Whole] public List<int> Rubys;
        public List<Relic> RelicInfo;
    }

    public sealed class Relic() : KeyedRow(Kind.DbPiece_Relic)
    {
        public RelicType Type;
        public List<int> Prices;
        public List<double> Values;
        public int NonRebirthMaxLevel;

        /// <summary>
        /// TableCheck wants the key of the row at index i to be the first row's key plus i, so
        /// relics must follow the order of RelicType without gaps.
        /// </summary>
        protected internal override int Key => (int)Type;
    }
}

namespace T.Db.Storage
{
    public sealed class Storage() : Row(Kind.Db_Storage)
    {
        [Whole] public List<Store> Stores;
        [Whole] public List<GoldStorage> GoldStorage;
        [Whole] public int[]? RubyToGold;
        [Whole] public int[]? RelicResetPrices;

        /// <summary>
        /// Searches by Type and returns the first match, or null if no item has that type.
        /// </summary>
        public Store? FindItem(StoreItemType type) => Stores.Find(s => s.Type == type);
    }

    public sealed class GoldStorage() : Row(Kind.DbPiece_Storage)
    {
        public int CanUpgradeMasterLevel, UpgradePrice, MaxGold;
    }

    /// Something that the shop sells.
    public sealed class Store() : Row(Kind.DbPiece_Store)
    {
        public StoreItemType Type;
        public StorePayMethods PayMethods;
        public int Price, ShowPriority;
        public StoreShowState ShowState;
        public int ShowMinutes;
        public DateTime BeginDate, EndDate;
        public string? GooglePlayPayString, OneStorePayString;
        public int MaxAmount;
    }
}

namespace T.Db.Server
{
    public sealed class Server() : Row(Kind.Db_Server)
    {
        [Whole] public int[][] GuardianAppearList;
    }
}

namespace T.Db.Rebirth
{
    public sealed class Rebirth() : Row(Kind.Db_Rebirth)
    {
        [Whole] public int[] StageVenusPoints;
        [Whole] public int[] MasterVenusPoints;
        [Whole] public int[] GuardianVenusPoints;
        [Whole] public int[]? StageGuardianRebirthExp;
    }
}
