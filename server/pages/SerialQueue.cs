namespace Serve;

/// <summary>Runs operations one after another, for example writes to one file. Waiting operations don't block a thread.</summary>
internal sealed class SerialQueue() : TaskFactory(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
