using System.Diagnostics;

namespace Serve;

/// <summary>
/// The clock that all players share. After its start it is independent of the system time, so that a change of that doesn't affect races.
/// </summary>
internal sealed class RoomClock(DateTimeOffset start) : TimeProvider
{
    private static readonly DateTimeOffset epoch = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // The system time of a machine without a clock battery may begin in 1970. This clock then starts at 1 second, because games treat times of 0
    // or less as missing.
    private readonly DateTimeOffset startTime = start > epoch ? start : epoch.AddSeconds(1);
    private readonly long startedAt = Stopwatch.GetTimestamp();

    /// <summary>The time in seconds.</summary>
    internal double Now => (GetUtcNow() - epoch).TotalSeconds;

    public override DateTimeOffset GetUtcNow() => startTime + Stopwatch.GetElapsedTime(startedAt);
}
