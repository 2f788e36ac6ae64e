using System.Diagnostics;

namespace Serve;

/// <summary>
/// The clock that all players share. It reads the system time only once, so that a change of the system time doesn't disturb races.
/// </summary>
internal sealed class SharedClock(DateTimeOffset systemTime) : TimeProvider
{
    private static readonly DateTimeOffset epoch = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // If the system time is before 2025, for example without a clock battery, the shared clock starts at 1 second, because games treat 0 as missing.
    private readonly DateTimeOffset startTime = systemTime > epoch ? systemTime : epoch.AddSeconds(1);
    private readonly long startStopwatchTimestamp = Stopwatch.GetTimestamp();

    /// <summary>The time in seconds since the beginning of 2025.</summary>
    internal double SharedTime => (GetUtcNow() - epoch).TotalSeconds;

    public override DateTimeOffset GetUtcNow() => startTime + Stopwatch.GetElapsedTime(startStopwatchTimestamp);
}
