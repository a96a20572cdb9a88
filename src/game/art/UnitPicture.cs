using System.Numerics;

namespace Wandlight.Recipes;

/// The position of a figure in its picture. It is the same for all units, so the battle field does not have to move their pictures.
static class UnitPicture
{
    public const int Side = 400, Outline = 3;

    /// Recipes use the coordinates of a picture with 256 pixels, the size of the emoji from which the sheets were made.
    public const float Scale = PictureParts.Side / 256f;

    const float Left = (Side - PictureParts.Side) / 2f, Top = 62;

    public static Vector2 At(float x, float y) => new(Left + x * Scale, Top + y * Scale);

    public static void AddBody(this Collage collage, Pixels body) =>
        collage.Add(body, new(Side / 2f, Top + PictureParts.Side / 2f), PictureParts.Side);
}
