using System.Diagnostics;

namespace Serve;

/// <summary>The clock that all racers share. From its start on it goes evenly, whatever happens to the machine's calendar.</summary>
internal sealed class RoomClock(DateTimeOffset start) : TimeProvider
{
    private static readonly DateTimeOffset epoch = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    // A machine without a battery may begin in 1970, and racers take a time of 0 or less for none.
    private readonly DateTimeOffset started = start > epoch ? start : epoch.AddSeconds(1);
    private readonly long startedAt = Stopwatch.GetTimestamp();

    /// <summary>In seconds.</summary>
    internal double Now => (GetUtcNow() - epoch).TotalSeconds;

    public override DateTimeOffset GetUtcNow() => started + Stopwatch.GetElapsedTime(startedAt);
}
