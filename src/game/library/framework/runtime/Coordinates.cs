/*
 * Converts points by plain scaling, with sc as the hub between wc, gc and nc.
 */
using System.Numerics;

partial class Casting
{
    /// <summary>
    /// Z is dropped. A ratio of zero gives the zero vector, where dividing would give infinities or
    /// NaN.
    /// </summary>
    public static Vector2 ScFromWc(Vector3 wc) => gMainCameraRatio == 0 ? default : new Vector2(wc.X, wc.Y) / gMainCameraRatio;
    public static Vector2 GcFormSc(Vector2 sc) => sc * gScToGc;
    public static Vector2 ScFormGc(Vector2 gc) => gc * gGcToSc;
    public static Vector2 NcFromSc(Vector2 sc) => sc / new Vector2(C.ScWidth, C.ScHeight);
    public static Vector2 ScFromNc(Vector2 nc) => nc * new Vector2(C.ScWidth, C.ScHeight);
}
