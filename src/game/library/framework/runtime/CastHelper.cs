// The engine's value types in double precision, as in JSON texts.
namespace CastHelper;

/// <summary>
/// To narrows each double to a float, which keeps about seven digits: 16777217 becomes 16777216.
/// </summary>
public sealed class Vector2
{
    public double x { get; set; }
    public double y { get; set; }
    public System.Numerics.Vector2 To() => new((float)x, (float)y);
}

public sealed class Vector3
{
    public double x { get; set; }
    public double y { get; set; }
    public double z { get; set; }
    public System.Numerics.Vector3 To() => new((float)x, (float)y, (float)z);
}

/// <summary>
/// The properties are declared with w first, but the engine's constructor takes it last, so the
/// order of arguments in To matters.
/// </summary>
public sealed class Vector4
{
    public double w { get; set; }
    public double x { get; set; }
    public double y { get; set; }
    public double z { get; set; }
    public System.Numerics.Vector4 To() => new((float)x, (float)y, (float)z, (float)w);
}

/// <summary>
/// The parts are passed on as they are. To does not normalise them, so a text that holds no unit
/// quaternion gives none.
/// </summary>
public sealed class Quaternion
{
    public double w { get; set; }
    public double x { get; set; }
    public double y { get; set; }
    public double z { get; set; }
    public System.Numerics.Quaternion To() => new((float)x, (float)y, (float)z, (float)w);
}

public sealed class Rect
{
    public double x { get; set; }
    public double y { get; set; }
    public double width { get; set; }
    public double height { get; set; }
    public Engine.Rect To() => new((float)x, (float)y, (float)width, (float)height);
}

/// <summary>
/// Channels are passed on without clamping, and alpha moves from first to last.
/// </summary>
public sealed class Color
{
    public double a { get; set; }
    public double b { get; set; }
    public double g { get; set; }
    public double r { get; set; }
    public Tint To() => new((float)r, (float)g, (float)b, (float)a);
}

/// Only the lowest eight bits of each channel are used.
public sealed class Color32
{
    public double a { get; set; }
    public double b { get; set; }
    public double g { get; set; }
    public double r { get; set; }
    /// <summary>
    /// The step through long drops the fraction before the byte cast wraps the rest: 254.9 gives
    /// 254, 300 gives 44 and -1 gives 255.
    /// </summary>
    public Colour To() => new((byte)(long)r, (byte)(long)g, (byte)(long)b, (byte)(long)a);
}
