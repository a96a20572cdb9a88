using System.Diagnostics;
using System.Runtime.CompilerServices;
using Xunit;

namespace Checks;

/// Kills the game in the middle of a battle.
public class KilledGameChecks : SaveTest
{
    const string FolderKey = "WANDLIGHT_CHECK_PLAYS_IN";
    const int FrameMilliseconds = 100, MaxLost = 5000;

    /// Runs if the tests are started as a program with the variable FolderKey: fights as fast as possible until the process is killed. The
    /// gold is the time played in milliseconds.
    [ModuleInitializer]
    internal static void PlayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(FolderKey) is not { } folder) return;
        EventBus.Begin();
        Folders.Data = folder;
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Utl.DqData.SetUserDataFromDisk();
        G.IsLoginSuccess = true;
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Make(new UserDataRecords());
        const int kill = (int)T.Storage.ChangeGoldKind.DestoryEnemy;
        while (true)
        {
            Api.Events.AddEvent(
                E.UpdateStorageStatus.GetFromPool(T.Storage.UpdateStorageKind.ChangeGold, kill, 1, T.Storage.StoreItemType.None));
            UserData.StorageValue.Gold += FrameMilliseconds;
            Headless.Run(1, FrameMilliseconds / 1000d);
            Console.WriteLine(UserData.StorageValue.Gold);
        }
    }

    [Fact]
    public void A_killed_game_loses_at_most_five_seconds()
    {
        var random = new Random(2);
        var start = new ProcessStartInfo("dotnet", [typeof(KilledGameChecks).Assembly.Location]) { RedirectStandardOutput = true };
        start.Environment[FolderKey] = Folder;
        Preferences.Close();
        long saved = 0;
        for (var round = 0; round < 20; round++)
        {
            using var game = Process.Start(start)!;
            while (long.Parse(game.StandardOutput.ReadLine()!) < saved + 2 * MaxLost) { }
            Thread.Sleep(random.Next(20));
            game.Kill();
            var lines = game.StandardOutput.ReadToEnd().Split('\n');
            game.WaitForExit();
            // The last line may be cut short.
            var played = lines.Length > 1 ? long.Parse(lines[^2]) : saved + 2 * MaxLost;
            Assert.InRange(SavedGold() ?? -1, played - MaxLost, played + 2 * FrameMilliseconds);
            saved = SavedGold()!.Value;
            Preferences.Close();
        }
    }
}
