namespace Engine;

/// Pixels that another thread makes in advance. If they are not ready when needed, Take waits for them or makes them itself.
sealed class PixelJob
{
    /// The maximum number of jobs that wait for Take. Beyond that the oldest are dropped, and their pixels are made again when needed.
    const int MaxWaiting = 128;

    static readonly Queue<PixelJob> s_waiting = [];

    /// Uses at most half of the processor's cores, so that frames are not delayed.
    static readonly TaskScheduler s_workers =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    Lazy<Pixels>? _pixels;

    internal PixelJob(Func<Pixels> make)
    {
        var pixels = _pixels = new(make);
        while (s_waiting.TryPeek(out var first) && (first._pixels is null || s_waiting.Count >= MaxWaiting))
            s_waiting.Dequeue()._pixels = null;
        s_waiting.Enqueue(this);
        Task.Factory.StartNew(() => _pixels == pixels ? pixels.Value : null, default, default, s_workers);
    }

    internal bool IsReleased => _pixels is null;
    internal bool IsReady => _pixels is not { IsValueCreated: false };

    internal Pixels? Take()
    {
        var pixels = _pixels;
        _pixels = null;
        return pixels?.Value;
    }

    internal static void Finish()
    {
        foreach (var job in s_waiting) _ = job._pixels?.Value;
    }
}
