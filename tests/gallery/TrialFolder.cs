namespace Gallery;

/// A data folder that ends with the program. Scenes and checks never touch that of a player, and many can run at once.
public static class TrialFolder
{
    static string? _path;

    public static void Use()
    {
        if (_path is null)
        {
            _path = Directory.CreateTempSubdirectory("wandlight-").FullName;
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Delete();
        }
        Folders.Data = _path;
    }

    static void Delete()
    {
        // Choosing a folder lets go of the files in the last one.
        Folders.Data = _path!;
        Directory.Delete(_path!, recursive: true);
    }
}
