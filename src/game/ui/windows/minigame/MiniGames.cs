namespace ForemostUI;

/// Shared by the windows of the mini-games.
static class MiniGames
{
    internal static readonly Sprite Coin = R.Named.Sprite("IconGameCoin");
}
