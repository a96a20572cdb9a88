using T.Guardian;

namespace GameLobby;

/// The lands behind people: in the lobby, where they are chosen, and where they are bought.
public static class AlbumBg
{
    /// A land is large, so another thread draws it meanwhile.
    const float DrawingSeconds = .1f;

    /// Ends when the picture is there.
    public static IEnumerator<Pause> Show(int id, Image image)
    {
        if (id is 0 or -1) id = Api.Id.AlbumGuardianBgResourceId(0, 0, true);
        R.LoadResource.BgSpriteRequest(id)?.Prepare();
        yield return Pause.Seconds(DrawingSeconds);
        for (var load = AssetBundleManager.SetAlbumBgSpriteToImage(id, image); load.MoveNext();) yield return load.Current;
    }
}
