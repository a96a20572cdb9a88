using T.Lang.UI;
using T.Server;

namespace ForemostUI;

/// What the hub, the games and their results share.
static class MiniGames
{
    internal static readonly Sprite Coin = R.Named.Sprite("IconGameCoin");

    internal static Common Name(MiniGame game) => Common.GemstoneMine + (int)(game - MiniGame.Mine);

    internal static Sprite? Picture(T.SubId.GetSpriteAtForemostUI kind, int index) => R.UI.Sprite(Api.Id.ToId(kind, index));
}
