namespace ForemostUI;

/// What the hub, the games and their results share.
static class MiniGames
{
    internal static readonly Sprite Coin = R.Named.Sprite("IconGameCoin");
}
