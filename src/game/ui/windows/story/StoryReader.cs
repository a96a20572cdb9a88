using Story = T.Story.Type;

namespace ForemostUI;

/// Base of the windows that show the chapter chosen in a list. The window is hidden until all pictures are drawn, so that the text never
/// has to wait for them.
public abstract class StoryReader(Story type) : PopupWindow
{
    const double LoadTimeout = 5;

    bool _loading;

    protected static int Chapter => UI.G.FocusStoryIndex;

    /// Prepares the chapter before the window is shown.
    protected abstract IEnumerator<Pause> StorySetting();

    protected override void OpenWinodw()
    {
        _loading = true;
        base.OpenWinodw();
        Start(Load());
    }

    IEnumerator<Pause> Load()
    {
        yield return Start(StorySetting());
        _loading = false;
    }

    protected override void CheckInitPanels()
    {
        if (!_loading) base.CheckInitPanels();
    }

    /// Waits until the pictures are drawn, but no longer than LoadTimeout seconds.
    protected static IEnumerator<Pause> WaitForPictures(Sprite?[] pictures)
    {
        foreach (var picture in pictures) picture?.Prepare();
        for (double waited = 0; waited < LoadTimeout; waited += Clock.RealDelta)
        {
            if (!Array.Exists(pictures, static picture => picture is { IsReady: false })) yield break;
            yield return Pause.Frame;
        }
    }

    protected void SetRead()
    {
        if (Dq.Ask.Master.GetIsReadStory(UserData.MasterValue, type, Chapter)) return;
        Dq.Ask.Master.SetReadStory(UserData.MasterValue, type, Chapter + 1);
        Api.Cash.Update(T.Cash.Type.Master_StoryRead);
    }

    protected override void CloseThisWindow()
    {
        StopRoutines();
        base.CloseThisWindow();
    }
}
