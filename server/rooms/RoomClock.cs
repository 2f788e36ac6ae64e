using System.Diagnostics;

namespace Serve;

/// <summary>
/// The clock that all players share. It reads the system time only once, so that races aren't disturbed when somebody sets the system time.
/// </summary>
internal sealed class RoomClock(DateTimeOffset systemTime) : TimeProvider
{
    private static readonly DateTimeOffset epoch = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // Without a clock battery, a machine may start with a date in 1970. The shared clock then starts at 1 second, because games treat times of 0 or
    // less as missing.
    private readonly DateTimeOffset startTime = systemTime > epoch ? systemTime : epoch.AddSeconds(1);
    private readonly long startTimestamp = Stopwatch.GetTimestamp();

    /// <summary>The time in seconds since the beginning of 2025.</summary>
    internal double SecondsNow => (GetUtcNow() - epoch).TotalSeconds;

    public override DateTimeOffset GetUtcNow() => startTime + Stopwatch.GetElapsedTime(startTimestamp);
}
