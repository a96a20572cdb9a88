using ForemostUI;
using T.Map.Stage;
using Xunit;

namespace Checks.Popups;

/// The main story goes on with the road.
public sealed class StoryNoticeChecks : PlayWithScreens
{
    [Theory]
    [InlineData(1), InlineData(2), InlineData(16)]
    public void Whoever_opens_a_chapter_hears_of_it_once(int chapter)
    {
        var last = DataBase.Story.GetMainPart().Films[chapter].LimitStage;
        Assert.Equal([0, 1, 1], Enumerable.Range(last, 3).Select(static stage =>
        {
            Post(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, stage - 1, stage, true));
            Headless.Run(4);
            return Scenes.GetAll<ForemostUI.ToastMessage>().Count(static toast => toast.Active && toast.Type == ToastType.StoryUnlock);
        }));
    }
}
