/*
 * Registers one scene per seasonal event window, named after its enum value, and fills the event
 * counters before opening the window; GameEventWindow3 also gets a tap.
 */
using Ask = Dq.Ask;
using Item = Dq.Ask.Server.EventType;
using Window = E.WindowType;

namespace Gallery;

/// The windows of the other seasonal events. GameEventWindow is in EventScenes.
sealed class SeasonalEventScenes : SceneSet
{
    public SeasonalEventScenes()
    {
        foreach (var window in new[] { Window.GameEventWindow2, Window.GameEventWindow3, Window.AniversityWindow })
            this[$"{window}"] = new(Account.AfterSomeWeeks, MainScenes.Land, Foreground.Playing(() =>
            {
                Ask.GameEvent.SetEventCount(UserData.ServerValue, Ask.GameEvent.EventType.이벤트_코인, 320);
                Ask.GameEvent.SetEventCount(UserData.ServerValue, Ask.GameEvent.EventType.이벤트_하위_코인, 45);
                // The upper bound is excluded: every value from the coupon up to, but not
                // including, 구매_초기화 is set to 4. A new enum value between the two is covered
                // automatically.
                for (var item = Item.코스튬_쿠폰; item < Item.구매_초기화; item++) Ask.Server.SetEventCount(UserData.ServerValue, item, 4);
                Api.Popup.Open(window);
            }, window == Window.GameEventWindow3 ? [(525, 250)] : []))
            {
                Frames = 80,
            };
    }
}
