using System.Numerics;

/// Converts coordinates: pixels of the screen (Sc) for touches, units of the layout (Gc), of the battle's camera (Wc) and of the effects'
/// camera (Ec), and fractions of the screen from 0 to 1 (Nc).
public static partial class Casting
{
    public static float gScToGc, gGcToSc, gMainCameraRatio, gMainCameraWidth, gMainCameraHeight;

    /// Reads the sizes of the screen and the camera. Before this is called, all conversions return 0.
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
