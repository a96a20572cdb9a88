using System.Diagnostics;
using System.Globalization;

namespace Gallery;

/// A data folder for this process alone. Scenes and checks never touch that of a player, and many can run at once.
public static class TrialFolder
{
    const string Name = "wandlight-trial-";

    static readonly string s_path = Make();

    public static void Use() => Folders.Data = s_path;

    /// Not every process gets the time to clean up, so the next one does it.
    static string Make()
    {
        var running = Process.GetProcesses().Select(static process => Name + process.Id.ToString(CultureInfo.InvariantCulture)).ToHashSet();
        foreach (var left in Directory.GetDirectories(Path.GetTempPath(), $"{Name}*"))
        {
            if (running.Contains(Path.GetFileName(left))) continue;
            try
            {
                Directory.Delete(left, recursive: true);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // Another process was faster, or it is somebody else's.
            }
        }
        return Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), $"{Name}{Environment.ProcessId}")).FullName;
    }
}
