namespace Engine;

/// The folders of the game and of the player.
public static class Folders
{
    /// Files that ship with the game.
    public static string Assets { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// All files of the player. It has to be set before any of them is used.
    public static string Data
    {
        get;
        set
        {
            Preferences.Close();
            field = Path.GetFullPath(value);
        }
    } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        AppDomain.CurrentDomain.FriendlyName);

    /// Files that the game writes and deletes by name, such as pictures to share. Saves and bundles are stored elsewhere.
    public static string Persistent => Path.Combine(Data, "files");

    public static string Bundles => Path.Combine(Data, "bundles");
}
