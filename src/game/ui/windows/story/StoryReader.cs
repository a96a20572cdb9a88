using Story = T.Story.Type;

namespace ForemostUI;

/// A window in which the chapter is read that was chosen in a list.
/// It waits beside the screen until all of its pictures are drawn, so that no line holds up the game.
public abstract class StoryReader(Story type) : PopupWindow
{
    const double Patience = 5;

    bool _loading;

    protected static int Chapter => UI.G.FocusStoryIndex;

    /// Puts everything in its place before the window comes.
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

    /// Whoever shows them afterwards waits for this.
    protected static IEnumerator<Pause> Drawn(Sprite?[] pictures)
    {
        foreach (var picture in pictures) picture?.Prepare();
        for (double waited = 0; waited < Patience; waited += Clock.RealDelta)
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
