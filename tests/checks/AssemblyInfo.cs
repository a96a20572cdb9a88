// The layer has one thread and one state.
[assembly: Xunit.CollectionBehavior(DisableTestParallelization = true)]
