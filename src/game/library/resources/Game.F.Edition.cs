/*
 * Gives the remaining time of a limited offer, read from a table of end times by an index that
 * depends on popup and edition.
 */
using T.Dq;
using Publisher = KZ.App.K.Publisher;

namespace Dq.Game;

partial class F
{
    /// Returns the seconds until an offer ends.
    public static int LimitedLeftTime(StartPopup startPopup)
    {
        var offer = startPopup switch
        {
            StartPopup.EventPopup1 => 0,
            StartPopup.EventPopup2 => Edition == Publisher.Sarvo ? 0 : 1,
            StartPopup.EventPopup3 => 2,
            StartPopup.WeekGoods or StartPopup.SpecialEvent => 3,
            _ => -1,
        };
        // An ended offer gives 0, and fractions are dropped, so 59.9 gives 59.
        return offer < 0 ? 0 : (int)System.Math.Max(0, (C.Ui.EventPackageLimitTime[offer] - UtcClock.Now).TotalSeconds);
    }
}
