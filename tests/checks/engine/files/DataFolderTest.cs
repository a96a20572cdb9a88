using System.Runtime.CompilerServices;

namespace Checks.Files;

/// Gives each test an empty data folder.
public abstract class DataFolderTest : IDisposable
{
    protected static string Folder => Folders.Data;

    /// All other tests share one temporary folder.
    [ModuleInitializer]
    internal static void UseTrialFolder() => Gallery.TrialFolder.Use();

    protected DataFolderTest()
    {
        Headless.Begin();
        Folders.Data = Directory.CreateTempSubdirectory("wandlight-").FullName;
    }

    /// Simulates a restart of the game.
    protected static void Restart() => Folders.Data = Folder;

    public virtual void Dispose()
    {
        var folder = Folder;
        Gallery.TrialFolder.Use();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
