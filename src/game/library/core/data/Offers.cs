using Fake.DataAnnotations;

namespace T.Server;

/// A coupon code that up to five players can use, each of them once.
public sealed class Coupon
{
    [Key]
    public string? CouponText { get; set; }

    public OneTimeCoupon Type { get; set; }
    public string UseUserId { get; set; } = "";
    public string UseUserId2 { get; set; } = "";
    public string UseUserId3 { get; set; } = "";
    public string UseUserId4 { get; set; } = "";
    public string UseUserId5 { get; set; } = "";

    string[] Users() => [UseUserId, UseUserId2, UseUserId3, UseUserId4, UseUserId5];

    public int UseUserCount() => Users().Count(user => user != "");

    public AddUseCouponResult AddUseUserId(string userId)
    {
        var users = Users();
        if (users.Contains(userId)) return AddUseCouponResult.AlreadyUseCoupon;
        var free = Array.IndexOf(users, "");
        if (free < 0) return AddUseCouponResult.Fail_FullUser;
        users[free] = userId;
        (UseUserId, UseUserId2, UseUserId3, UseUserId4, UseUserId5) = (users[0], users[1], users[2], users[3], users[4]);
        return AddUseCouponResult.Success;
    }
}

/// The receipt of a purchase. Its members are named as in the store's data.
public sealed class Payment
{
    [Key]
    public string? orderId { get; set; }

    public string? UserId { get; set; }
    public string? packageName { get; set; }
    public DateTime purchaseTime { get; set; }
    public string? purchaseToken { get; set; }
    public string? productId { get; set; }
}
