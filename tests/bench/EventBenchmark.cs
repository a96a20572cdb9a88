/*
 * Sends damage events through the game's event queue to a hundred listeners and reports the
 * fastest of ten rounds. Each frame queues its events from the pool, runs the loop and then the
 * last event step. The bytes are those of the whole last round, when earlier rounds have already
 * filled the pools.
 */
using System.Diagnostics;
using T;

namespace Bench;

/// Measures how many events are delivered in a second, and how much memory this allocates once the pools are filled.
static class EventBenchmark
{
    const int Frames = 2000, EventsPerFrame = 100, Listeners = 100;

    sealed class Listener : Behaviour;

    internal static void Run()
    {
        Loop.Start(Platform.None);
        SceneObject.Create("Api").Add<Api.Events>();
        SceneObject.Create("S").Add<S.EventManager>();
        var received = 0;
        for (var i = 0; i < Listeners; i++)
        {
            // As in the game, most listeners wait for another event.
            var listener = new GameObjectEvents(SceneObject.Create("listener").Add<Listener>(), 0);
            // Listeners 0, 10, 20 and so on up to 90 take the damage event, so ten react to it and
            // ninety do not.
            if (i % 10 == 0) listener.Registe((E.EnemyDamagedEvent _) => received++);
            else listener.Registe((E.ChangeLanguage _) => received++);
            listener.EndRegiste();
        }

        var best = double.MaxValue;
        var bytes = 0L;
        for (var round = 0; round < 10; round++)
        {
            bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var frame = 0; frame < Frames; frame++)
            {
                for (var i = 0; i < EventsPerFrame; i++)
                    Api.Events.AddEvent(E.EnemyDamagedEvent.GetFromPool(
                        i, E.EnemyDamageKind.Tap, default, isCritical: false, E.EnemyDamagedEvent.Type.Request));
                Loop.RunFrame(TimeSpan.FromMilliseconds(20));
                Api.Events.UpdateAtLastFrame();
            }
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        // Counts events sent, not handler calls: a round sends 2000 * 100 = 200000, so a best time
        // of 0.5 s prints 400000.
        Console.WriteLine($"events_per_second={Frames * EventsPerFrame / best:0}");
        Console.WriteLine($"event_bytes={bytes}");
    }
}
