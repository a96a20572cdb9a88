/*
 * Checks how the client settings are put together from Boot.json and one Client.json per folder,
 * and how damaged or missing files are reported. The constructor points Folders.Assets to an empty
 * place and collects the output of Dev in a list. Read then writes the files of a test, loads them
 * and returns the registered settings. All of this is static state, so Dispose has to put it back
 * for later tests.
 */
using T.Global;
using Xunit;

namespace Checks;

/// Reads settings from files that each test writes.
public sealed class SettingChecks : Files.DataFolderTest
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so these two hold the values from
    /// before the redirection.
    /// </summary>
    readonly string _shipped = Folders.Assets;
    readonly Action<Dev.Level, string> _output = Dev.Output;
    readonly List<string> _log = [];

    public SettingChecks()
    {
        Folders.Assets = Path.Combine(Folder, "shipped");
        Dev.Output = (_, text) => _log.Add(text);
        T.DqData.Set(T.IDqData.Kind.Global_Client, new Client(Client.InitType.SetByDefault));
    }

    public override void Dispose()
    {
        Folders.Assets = _shipped;
        Dev.Output = _output;
        T.DqData.Set(T.IDqData.Kind.Global_Client, new Client(Client.InitType.SetByDefault));
        base.Dispose();
    }

    /// <summary>
    /// Writes the files below Boot, loads the settings and returns the registered Client. The
    /// assertion makes sure that the returned JSON and the registered object agree, so tests only
    /// need to look at one of them.
    /// </summary>
    static Client Read(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            var file = Path.Combine(Folders.Assets, "Boot", path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        var read = Dq.Json.ToObject<Client>(Client.GetClientDataFromStreamAsset());
        var current = (Client)T.DqData.Get(T.IDqData.Kind.Global_Client)!;
        Assert.Equal(Dq.Json.ToJson(current), Dq.Json.ToJson(read));
        return current;
    }

    [Fact]
    public void Settings_in_later_folders_replace_only_the_given_values()
    {
        // Default/ is read although Boot.json does not list it, and the listed folders follow in
        // order: HUDTextSize becomes 0.5 and then 2. The smallest int counts as unset, so
        // ConsoleMaxLog stays 100. The camera width of 99 and the anchor of 7 have no effect on
        // the result.
        var settings = Read(
            ("Boot.json", """{ "FolderBuildOrder": ["Test/", "Missing/"] }"""),
            ("Default/Client.json", """{ "Fps": 30, "HUDTextSize": 0.5, "CameraWidth": 99, "ConsoleWindowMinAnchor": { "X": 7 } }"""),
            ("Test/Client.json", """{ "HUDTextSize": 2, "ConsoleMaxLog": -2147483648, "ConsoleVisible": 1 }"""));
        Cases.AssertAll(
            ("value in the first file", settings.Fps, 30),
            ("value in both files", settings.HUDTextSize, 2f),
            ("unset value in the second file", settings.ConsoleMaxLog, 100),
            ("enumeration", settings.ConsoleVisible, Client.VisibleType.Visible),
            ("width of the camera", MathF.Round(settings.CameraWidth, 3), 6.3f),
            ("anchors of the console", settings.ConsoleWindowMinAnchor.X, .04f),
            ("value in no file", settings.DeathHpMultyPerSpawn, 100L));
        Assert.Equal(["Config file Boot/Missing/Client.json 이 존재하지 않는다."], _log);
    }

    /// <summary>
    /// In the first case only Boot.json is damaged, so Default/ still supplies 30. In the others
    /// the client file is unusable and the default of 45 remains.
    /// </summary>
    [Theory]
    [InlineData("""{ "FolderBuildOrder": [""", """{ "Fps": 30 }""", 30)]
    [InlineData("""{ "FolderBuildOrder": [] }""", """{ "Fps": "fast" }""", 45)]
    [InlineData("", "[]", 45)]
    public void A_damaged_settings_file_is_skipped(string boot, string settings, int framesPerSecond)
    {
        Assert.Equal(framesPerSecond, Read(("Boot.json", boot), ("Default/Client.json", settings)).Fps);
        Assert.Contains("skipped", _log[0]);
    }

    /// Reading a file must not change the static list in C.Boot.
    [Fact]
    public void ReadFromFile_does_not_keep_the_folders_of_earlier_calls()
    {
        Read(("Boot.json", """{ "FolderBuildOrder": ["Test/"] }"""));
        Assert.Equal(["Default/", "Test/"], Boot.ReadFromFile().FolderBuildOrder);
        Assert.Equal(["Default/"], C.Boot.FolderBuildOrder);
    }

    [Fact]
    public void The_shipped_settings_are_valid()
    {
        // The constructor redirected the folder, so this test has to switch back to the real one
        // before it reads.
        Folders.Assets = _shipped;
        Assert.True(Boot.IsFileExist());
        Client.GetClientDataFromStreamAsset();
        Assert.Empty(_log);
        Assert.Equal("", T.DqData.VaildCheck(T.DqData.Get(T.IDqData.Kind.Global_Client)).Reason);
    }
}
