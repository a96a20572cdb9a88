namespace T.DbContext;

/// Stands for the server's database where rules are shared with it. The client has none, so it answers with as little as it can.
public class DqContext
{
    public static readonly DqContext gFake = new();

    public static DqContext Create() => gFake;

    public Ud.Map? GetMap(string userId) => null;
    public static Ud.Map? GetMap(DqContext context, string userId) => (Ud.Map?)DqData.Get(IDqData.Kind.Ud_Map);

    public void UpdateRelicsAndStorage(DqContext context, Ud.Relics relics, Ud.Storage storage, ref Server.Err err) { }

    public bool CreateCoupon(Server.OneTimeCoupon couponType, string couponTest, string userId) => true;
    public bool UpdateCoupon(Server.Coupon coupon) => true;
    public Server.Coupon GetCoupon(Predicate<Server.Coupon> predicate) => new() { CouponText = "test" };
}
