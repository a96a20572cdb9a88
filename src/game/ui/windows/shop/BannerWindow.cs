using KZ;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// Base of the windows with a banner. They are hidden until the banner is loaded.
public abstract class BannerWindow : PopupWindow
{
    const string LimitTime = "{0:D2} <color=#8A2645FF>{3}</color> {1:D2}<color=#8A2645FF>:</color>{2:D2}";

    protected Label _title;
    protected Paragraph _explain;
    protected Image _banner;

    /// The time until End, or null if the window does not show it.
    protected Label? _timeText;
    float _time;

    /// Most offers end with the season.
    protected virtual DateTime End => KZ.Time.NextSeasonStart(Dq.UtcClock.Now);

    protected void SetTexts(Text title, Text explain)
    {
        _title.Text = title;
        _explain.Text = explain;
    }

    protected void SetTexts(T.Storage.StoreItemType item) =>
        SetTexts(Say(T.SubId.LangStoreItem.Title, (int)item), Say(T.SubId.LangStoreItem.Explain, (int)item));

    /// The Venko edition downloads its own banner. If there is none, the banner of the game stays.
    protected void ShowBanner(int banner, Kind? kind) =>
        ShowBanner(R.Sprites.UIRuntimeContrySprite(Api.Id.ToId(T.SubId.UIRuntimeLangList.BaseEvent, banner)), kind);

    protected void ShowBanner(Sprite? banner, Kind? kind = null)
    {
        _setting = false;
        Start(LoadBannerImage(banner, kind));
    }

    IEnumerator<Pause> LoadBannerImage(Sprite? banner, Kind? kind)
    {
        _banner.Picture = banner;
        if (kind is { } own && KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko)
            yield return Start(TextureTextureDownload.SetMainPopupSprite(own, R.Lang.Current, C.Game.ClientEventSession, _banner));
        _setting = true;
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _time = 1;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_timeText is null || (_time += Clock.Delta) < 1) return;
        _time -= 1;
        var left = End - Dq.UtcClock.Now;
        _timeText.Text = left <= TimeSpan.Zero
            ? Text.Verbatim(C.Ui.Hyphen)
            : Text.Verbatim(LimitTime).With(left.Days, left.Hours, left.Minutes, Say(T.Lang.UI.Common.Days));
    }

    protected override void CheckInitPanels()
    {
        if (_setting) ShowWindow();
        else HideWindow();
    }
}
