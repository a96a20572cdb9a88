/*
 * Checks that mistakes in list files lead back to the line at fault. Errors the generator finds
 * itself are tested by AssertError, which starts it as a separate process and compares standard
 * error and the exit code. Errors left to the compiler are tested through the #line directives in
 * the generated C# code.
 */
using System.Diagnostics;
using Xunit;

namespace Checks;

/// Errors in lists are reported with file and line, in the format that the build shows.
public class ListChecks
{
    [Theory]
    [InlineData("a.enums", "T.Colour\n    Red 5Green", 2, "\"5Green\" is not a valid name")]
    [InlineData("a.enums", "T.Colour\n    Red, Green", 2, "\"Red,\" is not a valid name")]
    [InlineData("a.enums", "    Red", 1, "an indented line needs a heading above it")]
    [InlineData("a.events", "UI\n    # remark\n    Click  int Index | Indx", 3, "Click has no field Indx")]
    [InlineData("a.events", "UI\n    Click  int", 2, "\"int\" is not a type and a name")]
    [InlineData("a.links", "UIPanel", 1, "a main type has a category, and may have an enumeration")]
    [InlineData("a.subject", "UI.Subject in G\n    int", 2, "a line has a type and names, and may have \" = value\" for all of them")]
    [InlineData("a.colours", "Red", 1, "unknown kind of list: .colours")]
    public void An_error_in_a_list_is_reported_with_its_line(string name, string text, int line, string message) =>
        AssertError(name, text, path => $"{path}({line}): error LIST: {message}\n");

    /// <summary>
    /// The message of the exception spans several lines, but the build needs one line, so its line
    /// break appears here as "; ". No line number is given for these files.
    /// </summary>
    [Fact]
    public void An_error_in_a_configure_file_is_reported_with_its_file() =>
        AssertError(
            "UI.json", """{"Configs": {"ClassConfigs": {"Namespaces": "KZ"}}}""",
            static path => $"{path}: error CONFIGURE: Error  ClassConfigs; Namespaces 이 불필요하게 존재한다.\n", "--modules");

    /// Duplicate names and unknown types are only found by the compiler.
    [Theory]
    [InlineData("a.enums", "T.Colour\n    Red\n    Green Blue", "Green, Blue,", 3)]
    [InlineData("a.record", "T.Ud.Purse Ud_Purse\n    client long Gold\n    client lnog Silver", "public lnog Silver", 3)]
    [InlineData("a.events", "UI\n    Click  int Index\n    Press  itn Index", "public itn Index", 3)]
    [InlineData("a.subject", "UI.Subject in G\n    int Unit Costume\n    itn Stone = 1", "public itn Stone = 1", 3)]
    [InlineData("LangA.tsv", "# name\n[Common]\nOk\tOK", "Ok,", 3)]
    public void Compiler_errors_refer_to_the_line_of_the_list(string name, string text, string code, int line)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var path = Path.Combine(folder.FullName, name);
            File.WriteAllText(path, text);
            // The folder of the list is also the output folder, so the code is found next to the
            // list, under its name with ".cs" appended.
            Codegen.ListWriters.Write(folder.FullName, [path]);
            var lines = File.ReadAllLines($"{path}.cs");
            // The directive has to stand directly before the line of code it describes. If no line
            // starts with the expected code, FindIndex returns -1 and the array access throws, so
            // the test fails in that case too.
            Assert.Equal($"#line {line} \"{path}\"", lines[Array.FindIndex(lines, written => written.TrimStart().StartsWith(code)) - 1]);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The message is a function because the path in it is only known once the temporary folder
    /// exists.
    /// </summary>
    static void AssertError(string name, string text, Func<string, string> message, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            // Modules are accepted only in known folders, and "Share" is one of them.
            var path = Path.Combine(folder.CreateSubdirectory("Share").FullName, name);
            File.WriteAllText(path, text);
            var generator = Path.Combine(AppContext.BaseDirectory, "Codegen.dll");
            var start = new ProcessStartInfo("dotnet", [generator, .. options, folder.FullName, path]) { RedirectStandardError = true };
            using var process = Process.Start(start)!;
            // Reading to the end comes before waiting: a process that fills the pipe of its error
            // output would otherwise block, and the wait wouldn't end.
            Assert.Equal(message(path), process.StandardError.ReadToEnd());
            process.WaitForExit();
            Assert.Equal(1, process.ExitCode);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
