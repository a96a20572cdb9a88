using System.Numerics;

namespace Engine;

/// The pixels of a sprite that is painted by code, such as a shadow or a spark.
public sealed class Drawing(float width, float height, Action<Painter, Rect> paint) : SpriteSource
{
    public override Vector2 Size => new(width, height);

    public override Pixels Read(Raster raster, int across, int down) =>
        raster.Paint(across, down, across / width, painter => paint(painter, new(0, 0, width, height)));
}
