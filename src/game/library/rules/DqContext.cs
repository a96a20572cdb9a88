/*
 * Answers the game's database calls with fixed results: Create returns gFake, coupon changes
 * report success without storing anything, and only the static GetMap reads real data, from
 * DqData.
 */
namespace T.DbContext;

partial class DqContext
{
    public static DqContext Create() => gFake;

    public Ud.Map? GetMap(string userId) => null;
    public static Ud.Map? GetMap(DqContext context, string userId) => (Ud.Map?)DqData.Get(IDqData.Kind.Ud_Map);

    public void UpdateRelicsAndStorage(DqContext context, Ud.Relics relics, Ud.Storage storage, ref Server.Err err) { }

    public bool CreateCoupon(Server.OneTimeCoupon couponType, string couponTest, string userId) => true;
    public bool UpdateCoupon(Server.Coupon coupon) => true;
    public Server.Coupon GetCoupon(Predicate<Server.Coupon> predicate) => new() { CouponText = "test" };
}
