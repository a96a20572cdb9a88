// Large pictures arrive a frame after they were asked for, so that a screen that opens is not held up. Nothing has to be given back:
// pixels lie on pages that make room for others.
partial class AssetBundleManager
{
    /// Without its picture the place stays empty.
    public static IEnumerator<Pause> SetAlbumBgSpriteToImage(int id, Image image)
    {
        yield return Pause.Frame;
        image.Picture = R.LoadResource.BgSpriteRequest(id);
        image.Enabled = image.Picture is not null;
    }

    public static IEnumerator<Pause> SetComicStoryBgSpriteToImage(int id, Image image)
    {
        yield return Pause.Frame;
        image.Picture = R.LoadResource.BgSpriteRequest(id) ?? image.Picture;
    }

    public static IEnumerator<Pause> SetScenarioSpriteToImage(int id, Image image)
    {
        yield return Pause.Frame;
        image.Picture = R.LoadResource.MainStorySpriteRequest(id) ?? image.Picture;
    }

    public static IEnumerator<Pause> SetStageSpriteToRenderer(int id, SpriteRenderer renderer)
    {
        yield return Pause.Frame;
        Show(renderer, R.LoadResource.StageSpriteRequest(id));
    }

    public static IEnumerator<Pause> SetBgSpriteToRenderer(int id, SpriteRenderer renderer)
    {
        yield return Pause.Frame;
        Show(renderer, R.LoadResource.BgSpriteRequest(id));
    }

    static void Show(SpriteRenderer renderer, Sprite? sprite)
    {
        if (sprite is not null) (renderer.Sprite, renderer.Enabled) = (sprite, true);
    }
}
