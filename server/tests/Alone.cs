// The engine's state belongs to one game at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
