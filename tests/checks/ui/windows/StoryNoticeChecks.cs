using ForemostUI;
using T.Map.Stage;
using Xunit;

namespace Checks.Popups;

/// The notices about new chapters of the main story.
public sealed class StoryNoticeChecks : WindowTest
{
    [Fact]
    public void Each_new_chapter_is_announced_once()
    {
        const int first = 20, last = 120;
        var chapters = DataBase.Story.GetMainPart().Films.Skip(1)
            .Select(static film => film.LimitStage + 1)
            .Where(static stage => stage is >= first and <= last);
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
