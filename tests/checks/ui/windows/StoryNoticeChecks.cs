using ForemostUI;
using T.Map.Stage;
using Xunit;

namespace Checks.Popups;

/// The notices about new chapters of the main story.
public sealed class StoryNoticeChecks : WindowTest
{
    /// The screen has room for four notices of any kind, so each range contains only three chapters.
    [Theory, InlineData(2, 30), InlineData(20, 120)]
    public void Each_new_chapter_is_announced_once(int first, int last)
    {
        var chapters = DataBase.Story.GetMainPart().Films.Skip(1)
            .Select(static film => film.LimitStage + 1)
            .Where(stage => stage >= first && stage <= last);
        Assert.Equal(chapters, Enumerable.Range(first, last - first + 1).Where(static stage =>
        {
            // The player has read all chapters that were open before.
            var open = DataBase.Story.GetMainPart().Films.Count(film => film.LimitStage < stage - 1);
            Dq.Ask.Master.SetReadStory(UserData.MasterValue, T.Story.Type.Main, open);
            var before = Notices;
            Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, stage - 1, stage, true));
            return Notices > before;
        }));
    }

    static int Notices =>
        Scenes.GetAll<ForemostUI.ToastMessage>().Count(static toast => toast.Active && toast.Type == ToastType.StoryUnlock);
}
