// The engine has static state, so only one test can run at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
