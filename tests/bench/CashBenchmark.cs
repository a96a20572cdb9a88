/*
 * Opens forty guardians at levels 101 to 140 with four skills each, so that the recalculation has
 * a full team to work on. The event objects and the database are set up before the player data is
 * written. Each round then repeats one update, and the fastest round gives the time.
 */
using System.Diagnostics;

namespace Bench;

/// Measures how long it takes to recalculate the cached values of the battle, as after every purchase.
static class CashBenchmark
{
    const int Updates = 2000, Rounds = 10;

    internal static void Run()
    {
        Loop.Start(Platform.None);
        SceneObject.Create("Api").Add<Api.Events>();
        SceneObject.Create("S").Add<S.EventManager>();
        SceneObject.Create("Cash").Add<Api.Cash>();
        DataBase.Init();
        Utl.DqData.LoadDataBaseFromDisk();
        for (var g = 1; g <= 40; g++)
        {
            UserData.GuardiansValue.SetIsOpen(g, true);
            UserData.GuardiansValue.SetLevel(g, 100 + g);
            for (var slot = 1; slot <= 4; slot++) UserData.GuardiansValue.SetSkillLevel(g, slot, 5);
        }

        var best = double.MaxValue;
        var bytes = 0L;
        for (var round = 0; round < Rounds; round++)
        {
            bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var update = 0; update < Updates; update++)
            {
                // No frames run in this loop, so each update is followed directly by the event
                // step that belongs to the end of a frame.
                Api.Cash.Update(T.Cash.Type.Master_LevelUp);
                Api.Events.UpdateAtLastFrame();
            }
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds / Updates);
            // Whole-number division: 1999 bytes in a round would print as 0. Each round overwrites
            // the last.
            bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Updates;
        }
        Console.WriteLine($"cash_microseconds={best:0.0}");
        Console.WriteLine($"cash_bytes={bytes}");
    }
}
