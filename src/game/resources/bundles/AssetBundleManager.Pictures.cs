// Large pictures are set one frame after the request, so that a screen opens without delay. They need not be released, because the atlas
// pages reuse their space.
partial class AssetBundleManager
{
    /// If there is no picture, the image is hidden.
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
