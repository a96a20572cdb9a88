/*
 * Registers scenes for the list of past seasons and for the window of a single one. Add writes the
 * same sample progress each time and varies only the focused season, the window and the taps. The
 * first-day scene bypasses it, so that account keeps its own progress.
 */
using Window = E.WindowType;

namespace Gallery;

/// The windows of past seasons. Some seasons were played already, others are new.
sealed class ReprintScenes : SceneSet
{
    public ReprintScenes()
    {
        Add("ReprintListWindow", Window.ReprintListWindow, 30);
        Add("ReprintListWindow-items", Window.ReprintListWindow, 30, (350, 425));
        this["ReprintListWindow-first-day"] =
            new(Backdrop.Make, Account.FirstDay, Foreground.Playing(Window.ReprintListWindow)) { Frames = 80 };
        Add("ReprintWindow", Window.ReprintWindow, 28);
        Add("ReprintWindow-new", Window.ReprintWindow, 3);
    }

    void Add(string name, Window window, int season, params (float, float)[] taps) => Add(name, Foreground.OfPlayer(window, () =>
    {
        var ud = UserData.ReprintValue;
        ud.ReprintMoney = 5_250;
        UI.G.FocusReprintSeason = season;
        G.ReprintDungeon.Level = 0;
        Dq.Ask.ReprintDungeon.SetBuyCostumeLock(ud, 30, false);
        // Progress goes to season 28 alone: 37 clears, first-clear level 4, and rewards 1 to 3
        // marked. Focusing 28 therefore shows a played season, while 3 receives none here.
        Dq.Ask.ReprintDungeon.SetClearCount(ud, 28, 37);
        Dq.Ask.ReprintDungeon.SetFirstClearLevel(ud, 28, 4);
        for (var level = 1; level <= 3; level++) Dq.Ask.ReprintDungeon.SetRewardLevel(ud, 28, level, true);
        Dq.Ask.ReprintDungeon.SetRewardLevelLoop(ud, 28, 2, true);
    }, 80, taps));
}
