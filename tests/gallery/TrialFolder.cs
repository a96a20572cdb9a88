using System.Diagnostics;
using System.Globalization;

namespace Gallery;

/// A data folder for this process only. Scenes and tests never change the save of a player, and can run at the same time.
public static class TrialFolder
{
    const string Name = "wandlight-trial-";

    static readonly string s_path = Make();

    public static void Use() => Folders.Data = s_path;

    /// Creates the folder, and deletes those of processes that have ended.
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
                // Another process has deleted the folder already, or it belongs to another user.
            }
        }
        return Directory.CreateDirectory(Path.Combine(Path.GetTempPath(), $"{Name}{Environment.ProcessId}")).FullName;
    }
}
