using Story = T.Story.Type;
using Window = E.WindowType;

namespace Gallery;

/// The main story and the short tales: the chapters in all states, a page, and a dialogue.
sealed class StoryScenes : SceneSet
{
    /// Frames until the pictures are loaded. They come from another thread, which may be slow while many tests run.
    const int List = 200, Page = 80, FirstLine = 160, NextLine = 60;

    public StoryScenes()
    {
        this["MainStoryWindow"] = Foreground.OfPlayer(Window.MainStoryWindow, static () => Read(Story.Main, 5, 3), List);
        this["MainStoryWindow-first-day"] =
            new(Backdrop.Make, Account.FirstDay, Foreground.Playing(Window.MainStoryWindow)) { Frames = List };
        this["SubStoryWindow"] = Foreground.OfPlayer(Window.SubStoryWindow, static () => Read(Story.Sub, 4, 3), List);
        this["ScenarioWindow"] = Foreground.OfPlayer(Window.ScenarioWindow, static () => UI.G.FocusStoryIndex = 2, Page);
        this["StoryWindow-left"] = CreateTale(2, 0);
        this["StoryWindow-right"] = CreateTale(0, 1);
    }

    /// Marks this many chapters as read, and this many rewards as claimed.
    static void Read(Story story, int chapters, int rewards)
    {
        UserData.ServerValue.HighestClearStage = chapters * 100;
        Dq.Ask.Master.SetReadStory(UserData.MasterValue, story, chapters);
        for (var i = 0; i < rewards; i++)
            if (story == Story.Main) Dq.Ask.Master.SetRewardStory(UserData.MasterValue, i, true);
            else Dq.Ask.Server.SetRewardComicStory(UserData.ServerValue, i, true);
    }

    /// Returns a scene with the line that is shown after this many touches.
    static TestScene CreateTale(int number, int touches) =>
        new(Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(() =>
        {
            UI.G.FocusStoryIndex = number;
            Api.Popup.Open(Window.StoryWindow);
        }))
        {
            Frames = FirstLine + touches * NextLine, TapsFrom = FirstLine, Taps = [.. Enumerable.Repeat((315f, 700f), touches)],
        };
}
