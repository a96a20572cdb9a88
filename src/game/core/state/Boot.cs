/// The folders with the settings of this client. Later folders override earlier ones.
public sealed class Boot
{
    /// Reading the file adds to this list, so that the default folder always comes first.
    public List<string> FolderBuildOrder = [.. C.Boot.FolderBuildOrder];

    public static bool IsFileExist() => Shipped.Bytes(C.Boot.BootPath).Length > 0;
    public static Boot ReadFromFile() => Dq.Json.ToObject<Boot>(Shipped.Text(C.Boot.BootPath));
}
