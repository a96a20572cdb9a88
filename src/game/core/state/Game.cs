namespace Api;

public static partial class Game
{
    /// The game ends, or may end: it is hidden.
    public static void OnApplicationQuite()
    {
        Utl.DqData.SaveAllGlobalAtDisk();
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
    }
}
