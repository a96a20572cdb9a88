namespace Engine;

/// Where files lie: what ships with the game, and what belongs to the player.
/// In the player's own folder, Preferences (all saves) and the bundles lie apart from the Persistent folder, which the game empties
/// whenever it likes.
public static class Folders
{
    /// Beside the program.
    public static string Shipped { get; set; } = Path.Combine(AppContext.BaseDirectory, "assets");

    /// The player's own. Choose another before anything is read or stored.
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

    /// The game may empty this one at any login, so saves and bundles lie elsewhere.
    public static string Persistent => Path.Combine(Data, "files");

    public static string Bundles => Path.Combine(Data, "bundles");
}
