namespace ForemostUI;

/// A page of a window that builds nothing when it opens: it goes back to its top.
public class ConvertPanel : PopupPanel
{
    protected override IEnumerator<Pause> Init()
    {
        SetDefaultPos();
        yield return Pause.Frame;
        Setting = true;
        SetHidePanel(false);
    }
}
