using System.Diagnostics;

namespace Serve;

/// <summary>
/// Goes on evenly, whatever happens to the machine's calendar. By the calendar, no room could be opened here after it was set back,
/// until it has caught up.
/// </summary>
internal sealed class EvenTime : TimeProvider
{
    private readonly DateTimeOffset started = DateTimeOffset.UtcNow;
    private readonly long startedAt = Stopwatch.GetTimestamp();

    public override DateTimeOffset GetUtcNow() => started + Stopwatch.GetElapsedTime(startedAt);
}
