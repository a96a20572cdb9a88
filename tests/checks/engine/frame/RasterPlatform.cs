using Engine.Native;

namespace Checks;

/// A platform that can draw and read pictures, but has no window, graphics card or sound.
class RasterPlatform : Platform
{
    public override Raster Raster { get; } = new SkiaRaster();
}
