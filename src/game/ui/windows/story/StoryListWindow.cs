using T.Lang.UI;
using Story = T.Story.Type;

namespace ForemostUI;

/// Base of the windows with the chapters of a story.
public abstract class StoryListWindow(Story type, Common title) : PopupWindow
{
    const float ListHeight = 830;

    protected override Element Layout()
    {
        var panel = new StoryListPanel(type);
        _panels = [panel];
        return Window(Say(title), CloseBtn, [Column([panel]).Tall(ListHeight)]);
    }
}

/// The main story. Each chapter is a page of text.
public sealed class MainStoryWindow() : StoryListWindow(Story.Main, Common.메인스토리);

/// The side stories. They are told as dialogues.
public sealed class SubStoryWindow() : StoryListWindow(Story.Sub, Common.SideStories);
