namespace Checks.Files;

/// An empty data folder of its own for each check.
public abstract class PlayerFolder : IDisposable
{
    protected static string Folder => Folders.Data;

    protected PlayerFolder()
    {
        Headless.Begin();
        Folders.Data = Directory.CreateTempSubdirectory("wandlight-").FullName;
    }

    /// As if the game had ended and begun again.
    protected static void Restart() => Folders.Data = Folder;

    public virtual void Dispose()
    {
        Preferences.Close();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
