namespace ForemostUI;

/// What the hub, the games and their results share.
static class MiniGames
{
    internal static readonly Sprite Coin = R.Named.Sprite("IconGameCoin");

    internal static Sprite? Picture(T.SubId.GetSpriteAtForemostUI kind, int index) => R.UI.Sprite(Api.Id.ToId(kind, index));
}
