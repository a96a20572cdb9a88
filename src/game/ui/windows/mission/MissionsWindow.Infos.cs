/*
 * Calculates the badge and the dot of each tab from the user's data. The three claim tabs each run
 * through their own missions and pass the totals to Show, while the points tab shows a sum of
 * points and a dot that is kept on disk. The labels and buttons are created by Layout, so it must
 * have run first. The dots set here are read again when the window opens, to choose the first
 * list, and when it closes, to store them.
 */
using T.Achievement;
using T.Lang.UI;
using Goals = Api.Query.Achievement;
using Target = E.SetNewIcon.TargetType;

namespace ForemostUI;

// Updates the tabs: how many missions are completed, and whether a reward can be claimed.
partial class MissionsWindow
{
    static readonly Text s_done = Text.Verbatim(C.Ui.BarFormat);

    /// <summary>
    /// Indexed by ButtonState and filled by Menu while the layout is built.
    /// </summary>
    readonly Label[] _completedCounts = new Label[4];

    void SetDailyInfo()
    {
        var (count, done, isNew) = (0, 0, false);
        for (var type = MissionType.None + 1; type < MissionType.End; type++)
        {
            var isDone = UserData.AchievementsValue.GetMissionComplete(type);
            count++;
            done += isDone ? 1 : 0;
            // A completed mission never lights the dot, whatever CanReward returns for it.
            isNew |= !isDone && Goals.CanReward(type);
        }
        Show(ButtonState.Daily, count, done, isNew);
    }

    /// Counts steps, because an achievement has several.
    void SetLimitInfo()
    {
        var (count, done, isNew) = (0, 0, false);
        for (var type = AchievementType.None + 1; type < AchievementType.End; type++)
        {
            // Hidden achievements and those without data are left out of both totals, so the tab
            // can still reach its full count.
            if (Dq.Ask.Achievement.IsHide(type) || Goals.GetAchievement(type) is not { } goal) continue;
            // For example, step 3 of 10 and step 5 of 5 together show 8 of 15.
            count += goal.MaxStep;
            done += UserData.AchievementsValue.GetAchievementStep(type);
            isNew |= !goal.IsMaxStep && Goals.CanReward(type);
        }
        Show(ButtonState.Limit, count, done, isNew);
    }

    void SetTranscendenceInfo()
    {
        // Index 0 of the table is not a mission, so the count is one less and the loop includes
        // its upper end: 11 records give missions 1 to 10.
        var (count, done, isNew) = (DataBase.Instance!.AchievementsValue.Transcendences.Count - 1, 0, false);
        for (var index = 1; index <= count; index++)
        {
            var isDone = Dq.Ask.User.GetTranscendenceComplete(Account, index);
            done += isDone ? 1 : 0;
            isNew |= !isDone && Goals.CanReward(index);
        }
        Show(ButtonState.Beyond, count, done, isNew);
    }

    void Show(ButtonState tab, int count, int done, bool isNew)
    {
        _completedCounts[(int)tab].Text = s_done.With(done, count);
        _menuBtns[(int)tab].HasNewIcon = isNew;
    }

    /// <summary>
    /// Points need no claim, so the dot cannot be worked out from the missions. It is read from
    /// disk, and is off if nothing was stored.
    /// </summary>
    void SetMissionPointInfo()
    {
        var points = Dq.Ask.MissionPoint.AllMissionPoint(UserData.AchievementsValue, UserData.GuardiansValue, UserData.MasterValue);
        _completedCounts[(int)ButtonState.MP].Text = Say(Ranking.미션_점).With(points);
        _menuBtns[(int)ButtonState.MP].HasNewIcon = Api.Disk.GetBool(C.Ui.NewIconDiskKey[(int)Target.MissionPoint], false);
    }

    /// Also clears the stored dot at once. Otherwise, the next defeated monster would show it again.
    void ClearPointsDot()
    {
        // The button must be cleared too, because CloseThisWindow writes its state back to the
        // store.
        _menuBtns[(int)ButtonState.MP].HasNewIcon = false;
        Api.NewIcon.Set(Target.MissionPoint, false);
    }
}
