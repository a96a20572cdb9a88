using T.Lang.UI;
using Story = T.Story.Type;

namespace ForemostUI;

/// The chapters of a story.
public abstract class StoryListWindow(Story type, Common title) : PopupWindow
{
    const float List = 830;

    protected override Element Layout()
    {
        var panel = new StoryListPanel(type);
        _panels = [ panel ];
        return Window(Say(title), CloseBtn, [ Column([ panel ]).Tall(List) ]);
    }
}

/// The long tale, of which each chapter is a page.
public sealed class MainStoryWindow() : StoryListWindow(Story.Main, Common.메인스토리);

/// Short ones in which people talk.
public sealed class SubStoryWindow() : StoryListWindow(Story.Sub, Common.SideStories);
