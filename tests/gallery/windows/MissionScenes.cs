/*
 * Registers scenes of the missions window. Open writes the same progress into UserData for each of
 * its scenes, so these differ only in their taps, which first choose a tab and then a page within
 * it. The first-day scene sets the achievement steps to 0 on a newcomer's account and opens the
 * window itself.
 */
using T.Achievement;
using Window = E.WindowType;

namespace Gallery;

/// The lists of missions and achievements.
sealed class MissionScenes : SceneSet
{
    static readonly (float, float)[] s_tabs = [(85, 250), (235, 250), (390, 250), (540, 250)];

    public MissionScenes()
    {
        this["MissionsWindow"] = Open();
        this["MissionsWindow-achievements"] = Open(s_tabs[1]);
        this["MissionsWindow-special"] = Open(s_tabs[2]);
        this["MissionsWindow-seasons"] = Open(s_tabs[3]);
        this["MissionsWindow-guardians"] = Open(s_tabs[3], (315, 385));
        this["MissionsWindow-challenges"] = Open(s_tabs[3], (510, 385));
        this["MissionsWindow-season"] = Open(s_tabs[3], (540, 470));
        // Taps run in order: the tab, the page, then the entry. Each adds 12 frames to the base of
        // 60, so this scene has 96.
        this["MissionsWindow-guardian"] = Open(s_tabs[3], (315, 385), (540, 470));
        this["MissionsWindow-first-day"] = new(Backdrop.Make, Account.FirstDay, Foreground.Playing(static () =>
        {
            for (var goal = AchievementType.None + 1; goal < AchievementType.End; goal++)
                UserData.AchievementsValue.SetAchievementStep(goal, 0);
            Api.Popup.Open(Window.MissionsWindow);
        }))
        {
            Frames = 60,
        };
    }

    /// Returns a scene in which some missions are complete, and some rewards can be claimed.
    static TestScene Open(params (float, float)[] taps) => Foreground.OfPlayer(Window.MissionsWindow, static () =>
    {
        var goals = UserData.AchievementsValue;
        goals.MissionCount1 = 2_000;
        goals.MissionCount2 = 140;
        goals.MissionCount4 = 50;
        goals.SetMissionComplete(MissionType.가디언_레벨업, true);
        for (var goal = AchievementType.None + 1; goal < AchievementType.End; goal++)
        {
            // Spreads the goals over the steps 0, 2, 4, 6 and 8: goal 7 gets 7 % 5 * 2 = 4. The
            // next line uses the same number as an index, so Value must have an entry there.
            goals.SetAchievementStep(goal, (int)goal % 5 * 2);
            // Scales the value of that step by goal / 12. Goal 6 gets half of it, and goals from
            // 12 on reach or pass it, so the list mixes unfinished and finished entries.
            goals.SetAchievementCount(goal, DataBase.Achievement.AchievementData(goal).Value[(int)goal % 5 * 2] * (int)goal / 12);
        }
        for (var stage = 1; stage < 3; stage++) Dq.Ask.User.SetTranscendenceComplete(UserData.ServerValue, stage, true);
        goals.SetChallengeMissionStep(ChallengeMissionType.레이드_보스_첫_격파, 1);
        goals.SetChallengeMissionCount(ChallengeMissionType.일반_몬스터_처치, 1234);
    }, 60 + 12 * taps.Length, taps);
}
