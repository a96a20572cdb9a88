/*
 * Provides 1 by 1 sprites in 24 named colours, next to small types with fixed values. F builds the
 * sprites once, when its static field is initialised, in the order of K.Color, and GetColor then
 * only picks from that array. Callers that ask for the same colour therefore share one sprite
 * object.
 */
namespace KZ.Sprite.K
{
    public enum Color
    {
        Black, White, Blue, Brown, Pink, Gray, Red, Yellow, Green, DarkBlue, DarkGray, DarkGreen,
        DarkOrange, DarkRed, DeepPink, LightBlue, LightGray, LightGreen, LightPink, LightYellow, Chocolate, Gold, HotPink, Orange, End,
    }
}

namespace KZ.Sprite.T
{
    /// Information about the picture of an image control.
    public sealed class Info
    {
        public int Id { get; set; }
        public bool IsLocalized => false;
        public bool IsPlatform => false;
    }
}

namespace KZ.Sprite
{
    using Engine;

    public static class D
    {
        public static readonly string RootSpriteAtlasDirectoryName = "SpriteAtlas";
    }

    /// Sprites of a single colour, for tests.
    public static class F
    {
        /// <summary>
        /// The order must follow K.Color, because the position is cast to the enum for the name:
        /// index 3 is (165, 42, 42) and becomes "Brown". A new enum value needs a colour at the
        /// same position here; if it is missing, GetColor passes its range check and then indexes
        /// past the array.
        /// </summary>
        static readonly Engine.Sprite[] s_ColorSprite =
        [
            .. new Colour[]
            {
                new(0, 0, 0), new(255, 255, 255), new(0, 0, 255), new(165, 42, 42), new(255, 192, 203), new(128, 128, 128), new(255, 0, 0),
                new(255, 255, 0), new(0, 128, 0), new(0, 0, 139), new(169, 169, 169), new(0, 100, 0), new(255, 140, 0), new(139, 0, 0),
                new(255, 20, 147), new(173, 216, 230), new(211, 211, 211), new(144, 238, 144), new(255, 182, 193), new(255, 255, 224),
                new(210, 105, 30), new(255, 215, 0), new(255, 105, 180), new(255, 165, 0),
            }.Select((colour, index) => new Engine.Sprite($"{(K.Color)index}", new Drawing(1, 1, (painter, box) =>
            {
                painter.Fill = colour;
                painter.RoundedBox(box, 0);
            }), System.Numerics.Vector2.Zero)),
        ];

        /// Returns black for an invalid value.
        public static Engine.Sprite GetColor(K.Color c) => s_ColorSprite[c is >= 0 and < K.Color.End ? (int)c : 0];
    }
}
