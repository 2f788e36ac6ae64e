namespace Serve;

/// <summary>Deeds that may not meet, such as writing to one file. Whoever waits for a slow disk holds no thread meanwhile.</summary>
internal sealed class InTurn() : TaskFactory(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
