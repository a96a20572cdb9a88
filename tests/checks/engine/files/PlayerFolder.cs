using System.Runtime.CompilerServices;

namespace Checks.Files;

/// An empty data folder of its own for each check.
public abstract class PlayerFolder : IDisposable
{
    protected static string Folder => Folders.Data;

    /// Checks that say nothing about files share one folder.
    [ModuleInitializer]
    internal static void LeaveThePlayersAlone() => Gallery.TrialFolder.Use();

    protected PlayerFolder()
    {
        Headless.Begin();
        Folders.Data = Directory.CreateTempSubdirectory("wandlight-").FullName;
    }

    /// As if the game had ended and begun again.
    protected static void Restart() => Folders.Data = Folder;

    public virtual void Dispose()
    {
        var folder = Folder;
        Gallery.TrialFolder.Use();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
