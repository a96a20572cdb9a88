using T.Storage;
using Item = T.Server.Msg;

namespace Dq;

public static partial class Ask
{
    public static partial class Storage
    {
        static readonly Dictionary<StoreItemType, (Item Item, int Count)[]> s_packages = new()
        {
            [StoreItemType.EventPackage1] = [(Item.루비, 3000), (Item.각성_물약_100_퍼센트, 1), (Item.고급_장비_상자, 5)],
            [StoreItemType.EventPackage2] = [(Item.루비, 2000), (Item.각성_물약_40_퍼센트, 1), (Item.고급_장비_상자, 3), (Item.마력_결정, 50)],
            [StoreItemType.EventPackage3] = [(Item.루비, 1000)],
            [StoreItemType.EventPackage4] = [(Item.발드르_포션, 1), (Item.각성_물약_40_퍼센트, 1), (Item.마력_결정, 100), (Item.루비, 1000)],
            [StoreItemType.올리비에_패키지] = [(Item.이그드라실열매, 100), (Item.루비, 500)],
            [StoreItemType.봉인석_패키지] = [(Item.선택_5레벨_봉인석_상자, 1), (Item.고급_봉인석_상자, 3), (Item.봉인석_결정, 300)],
            [StoreItemType.스킬석_패키지] = [(Item.선택_4레벨_스킬석_상자, 1), (Item.고급_스킬석_상자, 3), (Item.마력_결정, 50)],
        };

        /// True for the packages that are sold during events. They are free.
        public static bool IsEventPackage(StoreItemType item) =>
            item is >= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3 or StoreItemType.EventPackage4;

        /// Returns the items of a package without its relic. Each is sent in a separate mail.
        public static (Item Item, int Count)[] GetPackageItems(StoreItemType package) => s_packages.GetValueOrDefault(package, []);
    }
}
