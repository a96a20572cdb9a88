using System.Numerics;

/// Touches are measured in pixels of the screen (Sc), layouts in units (Gc), the battle in units of its camera (Wc), effects in those of
/// theirs (Ec), shares of the screen from 0 to 1 (Nc).
public static partial class Casting
{
    public static float gScToGc, gGcToSc, gMainCameraRatio, gMainCameraWidth, gMainCameraHeight;

    /// Measures the screen and the camera. Before, all conversions give 0.
    public static void Reset(Camera mainCamera)
    {
        (C.ScWidth, C.ScHeight) = (Screen.Width, Screen.Height);
        (gScToGc, gGcToSc) = (C.GcWidth / C.ScWidth, C.ScWidth / C.GcWidth);
        gMainCameraHeight = 2 * mainCamera.OrthographicSize;
        gMainCameraRatio = gMainCameraHeight / C.ScHeight;
        gMainCameraWidth = C.ScWidth * gMainCameraRatio;
    }

    public static Vector3 EcFromSc(Vector2 sc) => new(sc.X * gMainCameraWidth / C.ScWidth, sc.Y * gMainCameraHeight / C.ScHeight, 0);
    public static Vector3 WcFromSc(Vector2 sc) => new(sc * gMainCameraRatio, 0);
}
