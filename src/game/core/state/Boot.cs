/// In which folders the settings of this client lie, later ones over earlier ones.
public sealed class Boot
{
    /// Reading adds to the default folder, so that one always comes first.
    public List<string> FolderBuildOrder = [.. C.Boot.FolderBuildOrder];

    public static bool IsFileExist() => Shipped.Bytes(C.Boot.BootPath).Length > 0;
    public static Boot ReadFromFile() => Dq.Json.ToObject<Boot>(Shipped.Text(C.Boot.BootPath));
}
