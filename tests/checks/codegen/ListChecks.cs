using System.Diagnostics;
using Xunit;

namespace Checks;

/// A mistake in a list is named with its file and line, as the build shows errors.
public class ListChecks
{
    [Theory]
    [InlineData("a.enums", "T.Colour\n    Red 5Green", 2, "\"5Green\" is no name")]
    [InlineData("a.enums", "T.Colour\n    Red, Green", 2, "\"Red,\" is no name")]
    [InlineData("a.enums", "    Red", 1, "an indented line needs a heading above it")]
    [InlineData("a.events", "UI\n    # remark\n    Click  int Index | Indx", 3, "Click has no field Indx")]
    [InlineData("a.events", "UI\n    Click  int", 2, "\"int\" is no type and name")]
    [InlineData("a.links", "UIPanel", 1, "a main type has a category, and may have an enumeration")]
    [InlineData("a.colours", "Red", 1, "no lists end in .colours")]
    public void A_mistake_is_found_by_its_line(string name, string text, int line, string message)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var path = Path.Combine(folder.FullName, name);
            File.WriteAllText(path, text);
            using var process = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Codegen.dll"), folder.FullName, path]) { RedirectStandardError = true })!;
            Assert.Equal($"{path}({line}): error LIST: {message}\n", process.StandardError.ReadToEnd());
            process.WaitForExit();
            Assert.Equal(1, process.ExitCode);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
