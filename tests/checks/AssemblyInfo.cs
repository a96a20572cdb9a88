// The engine and the game have static state, so tests cannot run in parallel.
[assembly: Xunit.CollectionBehavior(DisableTestParallelization = true)]
