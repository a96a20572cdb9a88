/*
 * Gives the frame time, or 0 for DependanceAnimation while D.State is not Default.
 */
namespace KZ;

public static partial class Time
{
    public static float DeltaTime(K.TimeType type) =>
        type == K.TimeType.DependanceAnimation && D.State != K.TimeState.Default ? 0 : Clock.Delta;
}
