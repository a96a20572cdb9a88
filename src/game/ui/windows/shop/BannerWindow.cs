using KZ;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// A window that begins with a banner, and waits beside the screen until that is there.
public abstract class BannerWindow : PopupWindow
{
    protected const int Session = 60;

    protected Image _banner;

    /// One edition hands out its own. Where none comes the game's stays.
    protected void ShowBanner(int banner, Kind? kind) => ShowBanner(R.Sprites.UIRuntimeContrySprite(Api.Id.ToId(T.SubId.UIRuntimeLangList.BaseEvent, banner)), kind);

    protected void ShowBanner(Sprite? banner, Kind? kind = null)
    {
        _setting = false;
        Start(LoadBannerImage(banner, kind));
    }

    IEnumerator<Pause> LoadBannerImage(Sprite? banner, Kind? kind)
    {
        banner?.Prepare();
        yield return Start(Utl.Resource.UnitLoadResource.Made(banner));
        _banner.Picture = banner;
        if (kind is { } own && KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko) yield return Start(TextureTextureDownload.SetMainPopupSprite(own, R.Lang.Chosen, Session, _banner));
        _setting = true;
    }

    protected override void CheckInitPanels()
    {
        if (_setting) ShowWindow();
        else HideWindow();
    }
}
