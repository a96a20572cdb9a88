/*
 * Plays through a whole story list against the real server and compares progress and rubies after
 * every chapter. The test walks the list in order: it opens chapter i, reads it to the end, then
 * claims its reward twice. PressIn finds a button by its position in the row, where the last one
 * opens the tale and the first one claims. Touch advances a side story, and CloseBook leaves the
 * reader.
 */
using ForemostUI;
using Xunit;
using Popup = E.WindowType;
using Story = T.Story.Type;

namespace Checks.Popups;

// The main story and the side stories, from the first chapter to the last.
partial class RealServerChecks
{
    static Button[] Chapter(int index) => Scenes.GetAll<StoryMenuItem>()[index].Object.GetAll<Button>();

    /// Scrolls to the chapter, and presses one of its buttons.
    static void PressIn(int chapter, Index button)
    {
        var place = Chapter(chapter)[button];
        var list = place.Object.GetInParents<Scroll>()!;
        // Y grows upwards, so a row below the middle raises the offset: with the list at 400, the
        // button at 250 and an offset of 100, it becomes 250. The clamp leaves the first and last
        // rows off centre, so the tap reads the position again after two frames.
        list.Offset = Math.Clamp(list.Offset + list.Middle.Y - place.Middle.Y, 0, list.MaxOffset);
        Headless.Run(2);
        Headless.Tap(place.Middle);
        Headless.Run(12);
    }

    static void Touch(int times)
    {
        // The count is an upper bound: tapping ends once the story window is no longer on top, so
        // no tap lands on the list beneath.
        for (var i = 0; i < times && UI.G.TopWindow == Popup.StoryWindow; i++)
        {
            Headless.Tap(new(Screen.Width / 2, Screen.Height / 2));
            Headless.Run(2);
        }
    }

    static void CloseBook()
    {
        Headless.Tap(Scenes.GetAll<StoryReader>()
            .First(static book => book.Active).Object.GetAll<Button>()
            .First(static button => button.Object.Name == "Close").Middle);
        Headless.Run(12);
    }

    /// Each chapter opens the next one, and has a reward that can be claimed once.
    [Theory]
    [InlineData(Story.Main, Popup.MainStoryWindow, 17), InlineData(Story.Sub, Popup.SubStoryWindow, T.Story.Tales.FinishedCount)]
    public void All_chapters_can_be_read_and_have_a_reward(Story story, Popup list, int chapters)
    {
        // Progress is cleared on the client and in the server's account alike, or the two would
        // disagree about which chapter is open.
        foreach (var (hero, profile) in new[] { (UserData.MasterValue, Profile), (_account.Hero, _account.Profile) })
            hero.MainStoryRead = hero.HaveCostume2 = profile.TranscendenceMission = 0;
        Open(list);
        Assert.Equal(chapters, Scenes.GetAll<StoryMenuItem>().Length);
        PressIn(2, ^1);
        Assert.Contains("Read the tale before this one first.", Words);
        var rubies = StorageRecord.GetAllRuby();
        for (var i = 0; i < chapters; i++)
        {
            Assert.Equal((false, true), (Chapter(i)[^1].Dimmed, Chapter(i)[0].Dimmed));
            // The first condition spares the last chapter, which has no row after it to look up.
            Assert.True(i == chapters - 1 || Chapter(i + 1)[^1].Dimmed, $"{i + 1} is open too early");
            PressIn(i, ^1);
            if (story == Story.Main) CloseBook();
            else
            {
                // A story that is closed early does not count as read.
                Touch(5);
                CloseBook();
                Assert.Equal(i, Dq.Ask.Master.GetReadStory(UserData.MasterValue, story));
                PressIn(i, ^1);
                Touch(100);
                Headless.Run(12);
            }
            Assert.Equal((i + 1, list), (Dq.Ask.Master.GetReadStory(UserData.MasterValue, story), UI.G.TopWindow));
            for (var times = 0; times < 2; times++)
            {
                PressIn(i, 0);
                WaitForServer();
                // The expected total is the same in both rounds, so a second payment for the same
                // chapter fails here.
                Assert.Equal(rubies + (i + 1) * C.Story.RewardRubies, StorageRecord.GetAllRuby());
            }
        }
        Assert.Equal(StorageRecord.GetAllRuby(), _account.Storage.GetAllRuby());
        Assert.Empty(Headless.Errors);
    }
}
