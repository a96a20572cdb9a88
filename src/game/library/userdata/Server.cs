/*
 * Keeps one-time events and coupons as single bits of a number: value 3 uses 1 << 2, which is 4.
 */
namespace T.Ud;

public partial class Server
{
    partial void Begin() => LastestUpdateTime = global::Dq.UtcClock.Now;

    /// <summary>
    /// Compared with 0 because value 32 uses the sign bit, which makes the number negative.
    /// </summary>
    public bool IsParticipateOneEvent(T.Server.OneTimeEvent oneTimeEvent) => (OneTimeEvents & Bit((int)oneTimeEvent)) != 0;
    public void SetOneTimeEvent(T.Server.OneTimeEvent oneTimeEvent, bool rhs) =>
        OneTimeEvents = With(OneTimeEvents, Bit((int)oneTimeEvent), rhs);

    public bool IsParticipateOneCoupon(T.Server.OneTimeCoupon oneTimeCoupon) => (OneTimeCoupon & Bit((int)oneTimeCoupon)) != 0;
    public void SetOneTimeCoupon(T.Server.OneTimeCoupon oneTimeCoupon, bool rhs) =>
        OneTimeCoupon = With(OneTimeCoupon, Bit((int)oneTimeCoupon), rhs);

    public bool IsDifference(Server rhs) => GuardianOrderIndex != rhs.GuardianOrderIndex;

    /// Returns 0 for None, and for values that do not fit into 32 bits.
    static int Bit(int value) => value is > 0 and <= 32 ? 1 << (value - 1) : 0;

    /// <summary>
    /// With a mask of 0 both branches return the bits unchanged, so setting None has no effect.
    /// </summary>
    static int With(int bits, int bit, bool on) => on ? bits | bit : bits & ~bit;
}
