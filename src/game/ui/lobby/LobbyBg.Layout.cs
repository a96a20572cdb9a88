/*
 * Builds the picture of the lobby and fills the fields that LobbyBg animates.
 */
namespace GameLobby;

partial class LobbyBg
{
    /// <summary>
    /// The shadow stays outside _trans, so a jump lifts both pictures but not the shadow.
    /// </summary>
    protected override Element Layout() => Layers([
        _bg = new Image { Stretched = true },
        _stand = Layers([
            _shadow = new Image(Art.Shadow) { Stretched = true }
                .Wide(Figure * .6f)
                .Tall(Figure * .1f)
                .At(Spot.Bottom, 0, -FeetMargin + Figure * .05f),
            _trans = Layers([_charactor = Image().Square(Figure), _hitImage = Image().Square(Figure)]),
        ]).Square(Figure).At(Spot.Bottom, 0, FeetMargin - FeetHeight),
        new MessageBalloon(HeadHeight),
    ]);
}
