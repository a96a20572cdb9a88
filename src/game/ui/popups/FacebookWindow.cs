/*
 * Takes its picture from UI.G.FocusScreenshot, which has to be set before the window opens and is
 * cleared when it closes.
 */
namespace ForemostUI;

/// Shows a screenshot of a ranking, and can post it to the forum.
public sealed partial class FacebookWindow : PopupWindow
{
    Image _banner;
    /// <summary>
    /// Blocks further presses of the share button until the running upload has finished.
    /// </summary>
    bool _isConnecting;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _banner.Picture = UI.G.FocusScreenshot is { } taken ? Pictures.ToSprite(taken) : null;
    }

    protected override void CloseThisWindow()
    {
        UI.G.FocusScreenshot = null;
        base.CloseThisWindow();
    }

    void ShareBtn()
    {
        if (_isConnecting) return;
        Api.Popup.Click();
        Start(UploadScreenshot());
    }

    IEnumerator<Pause> UploadScreenshot()
    {
        _isConnecting = true;
        yield return Pause.EndOfFrame;
        // Checked only after the wait, since closing the window meanwhile clears the screenshot.
        if (UI.G.FocusScreenshot is { } taken) KZ.ThirdPary.NaverCafe.Act.ExecuteArticlePostWithImage(taken);
        _isConnecting = false;
    }
}
