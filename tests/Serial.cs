// There is only one engine per process, so its tests don't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
