using System.Numerics;

namespace Wandlight.Recipes;

/// Where somebody stands in his picture. All units stand alike, so the battle field need not know who comes.
static class UnitPicture
{
    public const int Side = 400, Outline = 3;

    /// Recipes measure in a picture of 256, as large as the emoji that a sheet was made from.
    public const float Scale = Wardrobe.Side / 256f;

    const float Left = (Side - Wardrobe.Side) / 2f, Top = 62;

    public static Vector2 At(float x, float y) => new(Left + x * Scale, Top + y * Scale);

    public static void AddBody(this Collage collage, Pixels body) =>
        collage.Add(body, new(Side / 2f, Top + Wardrobe.Side / 2f), Wardrobe.Side);
}
