using T.Storage;
using Result = T.Result.Storage;

namespace Gd.Storage;

/// An item of the shop, and how many of it the player owns.
public sealed partial class StoreItem(StoreItemType type, Storage parent)
{
    public StoreItemType Type => type;
    public readonly T.Db.Storage.Store StoreDb = parent.Db.FindItem(type) ?? new();

    /// The item's index in the record, or -1.
    public int UdIndex => Dq.Ask.Storage.ItemIndex(parent.Ud, type);
    public bool IsHasItem => UdIndex >= 0;
    public int HaveCount => UdIndex is >= 0 and var place ? Dq.Ask.Storage.ItemToCount(parent.Ud.GetOwnStoreItem(place)) : 0;
    public int Price => StoreDb.Price;
    public StorePayMethods PayMethods => StoreDb.PayMethods;
    public StoreShowState ShowState => StoreDb.ShowState;

    /// The position in the shop. Visible items come first, sorted by priority.
    public int DisplayOrder => CanDisplay ? (int)type - StoreDb.ShowPriority * 100 + 1_000_000 : int.MaxValue;

    /// The period is a day longer at both ends, to allow for other time zones.
    public bool IsExpairedItem => ShowState == StoreShowState.PeriodAndAmountShow && Clock.UtcNow.ToLocalTime() is var now
        && (now < StoreDb.BeginDate.AddDays(-1) || now > StoreDb.EndDate.AddDays(1));

    public bool CanDisplay => type switch
    {
        StoreItemType.None or StoreItemType.골든_위크_월정액 => false,
        StoreItemType.시즌_코스튬_가챠 or StoreItemType.스페셜_가디언_가챠 or StoreItemType.리턴_코스튬_가챠 => false,
        StoreItemType.이벤트_가챠 => G.EventGacha,
        _ => ShowState switch
        {
            StoreShowState.NotShowAnyway => false,
            StoreShowState.NotShowButHasItemShow => IsHasItem,
            StoreShowState.PeriodAndAmountShow => IsHasItem || !IsExpairedItem,
            StoreShowState.ShowButNotShowWhenCanTUse => IsOffered,
            _ => true,
        },
    };

    /// False for one-time packages that the player has bought, and for items that the player no longer needs.
    bool IsOffered => type switch
    {
        >= StoreItemType.루비_100 and <= StoreItemType.루비_10000 => !G.RubyPackage || HasPackage(type - StoreItemType.루비_100),
        >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000 =>
            G.RubyPackage && !HasPackage(type - StoreItemType.루비_1and1_100),
        StoreItemType.EventPackage1 => !HasRelic(RelicPackage.피렐_롤리팝),
        StoreItemType.올리비에_패키지 => !HasRelic(RelicPackage.올리비에_사과),
        StoreItemType.봉인석_패키지 => !HasRelic(RelicPackage.봉인석_패키지),
        StoreItemType.스킬석_패키지 => !HasRelic(RelicPackage.스킬석_패키지),
        StoreItemType.BaldrPotion => Dq.Ask.Servant.HaveOverGradeCount(UserData.GuardiansValue, T.Guardian.Grade.Platinum) < 30,
        StoreItemType.초심자_패키지 or StoreItemType.중급자_패키지 or StoreItemType.상급자_패키지 => false,
        StoreItemType.각성_랜덤_뽑기권 => Api.Query.Guardian.CanUseRandomAwakenGurdian == T.Result.Gurdian.Success,
        _ => true,
    };

    static bool HasPackage(int place) => Dq.Ask.Server.GetIsBuyRubyPackage(UserData.ServerValue, place + 1);
    static bool HasRelic(RelicPackage package) => Dq.Ask.Server.GetIsBuyRelicPackage(UserData.ServerValue, (int)package);

    public Result CanUse =>
        IsHasItem ? Result.Success
        : type == StoreItemType.None ? Result.Fail_InvaildStorageItemType
        : PayMethods switch
        {
            StorePayMethods.Cash => Result.Success,
            StorePayMethods.Gold => parent.CanChangeGold(-Price) ? Result.Success : Result.Fail_NotEnoughGold,
            StorePayMethods.Ruby => parent.CanChangeRuby(-Price) ? Result.Success : Result.Fail_NotEnoughRuby,
            _ => Result.Fail_NotDefined,
        };

    /// A count of 0 removes the item from its place.
    internal void SetHaveCount(int place, int count) =>
        parent.Ud.SetOwnStoreItem(place, Dq.Ask.Storage.TryMakeItemData(type, count, out var data) && count > 0 ? data : 0);
}
