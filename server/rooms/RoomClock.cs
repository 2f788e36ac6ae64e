using System.Diagnostics;

namespace Serve;

/// <summary>The clock that all racers share. From its start on it goes evenly, whatever happens to the machine's calendar.</summary>
internal sealed class RoomClock(DateTime start)
{
    private static readonly DateTime epoch = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    // A machine without a battery may begin in 1970, and racers take a time of 0 or less for none.
    private readonly double started = Math.Max(1, (start - epoch).TotalSeconds);
    private readonly long startedAt = Stopwatch.GetTimestamp();

    internal double Now => started + Stopwatch.GetElapsedTime(startedAt).TotalSeconds;
}
