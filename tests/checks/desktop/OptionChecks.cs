/*
 * Checks that Options.Read turns command line words into an Options object, with "max" as infinite
 * speed, and that it throws a WrongOptionException naming the bad option.
 */
using Wandlight;
using Xunit;

namespace Checks.Native;

public class OptionChecks
{
    [Fact]
    public void All_options_are_read_from_the_command_line() => Assert.Equal(
        new Options { Offscreen = true, Frames = 60, Speed = double.PositiveInfinity, Shot = "a.png", Data = "saves" },
        Options.Read(["--offscreen", "--frames", "60", "--speed", "max", "--shot", "a.png", "--data", "saves"]));

    /// <summary>
    /// Split keeps empty parts, so "--data " passes an empty value, while "--frames" passes none.
    /// </summary>
    [Theory]
    [InlineData("--window", "Unknown option: --window.")]
    [InlineData("--frames", "--frames needs a value.")]
    [InlineData("--frames 0", "Invalid value for --frames: \"0\".")]
    [InlineData("--speed -1", "Invalid value for --speed: \"-1\".")]
    [InlineData("--data ", "Invalid value for --data: \"\".")]
    public void An_invalid_option_is_named_in_the_error(string line, string message) =>
        Assert.Equal(message, Assert.Throws<WrongOptionException>(() => Options.Read(line.Split(' '))).Message);
}
