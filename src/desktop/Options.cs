/*
 * Reads the command line into an immutable record. Read begins with the defaults and makes a
 * changed copy for each option, so the last of several equal options counts. Desktop.Run handles
 * --help before it calls Read, which would reject it as unknown.
 */
using System.Globalization;
using Engine;

namespace Wandlight;

/// Thrown if the command line has an unknown option or an invalid value.
public sealed class WrongOptionException(string message) : Exception(message);

/// The options of the command line.
public sealed record Options
{
    /// <summary>
    /// Built at each access, so it shows the data folder that is in use at that moment.
    /// </summary>
    public static string Help => $"""
        wandlight [options]
          --offscreen   run without a window; no display is needed
          --frames N    quit after N frames
          --speed X     run X times as fast; "max" runs as fast as possible
          --shot FILE   save the last frame as a PNG when the game ends (see --frames)
          --data DIR    the folder of the save (default: {Folders.Data})
        """;

    public bool Offscreen { get; init; }
    /// <summary>
    /// Null sets no limit, because the loop in Desktop.Run compares its frame number with this.
    /// </summary>
    public int? Frames { get; init; }

    /// Game time per real time. Infinite runs as fast as possible.
    public double Speed { get; init; } = 1;
    public string? Shot { get; init; }
    public string? Data { get; init; }

    /// Throws a WrongOptionException if an option is unknown or has an invalid value.
    public static Options Read(ReadOnlySpan<string> args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            if (name == "--offscreen")
            {
                options = options with { Offscreen = true };
                continue;
            }
            if (name is not ("--frames" or "--speed" or "--shot" or "--data")) throw new WrongOptionException($"Unknown option: {name}.");
            // Takes the next argument whatever it looks like: "--shot --offscreen" saves to a file
            // named --offscreen.
            var value = ++i < args.Length ? args[i] : throw new WrongOptionException($"{name} needs a value.");
            // A value that fails its condition falls to the last case and throws, as with
            // "--frames 0" or "--speed 1001". Infinite speed is accepted only as "max".
            options = name switch
            {
                "--frames" when int.TryParse(value, out var frames) && frames > 0 => options with { Frames = frames },
                "--speed" when value == "max" => options with { Speed = double.PositiveInfinity },
                "--speed" when double.TryParse(value, CultureInfo.InvariantCulture, out var speed) && speed is > 0 and <= 1000 =>
                    options with { Speed = speed },
                "--shot" when value != "" => options with { Shot = value },
                "--data" when value != "" => options with { Data = value },
                _ => throw new WrongOptionException($"Invalid value for {name}: \"{value}\"."),
            };
        }
        return options;
    }
}
