using System.Diagnostics;

namespace Serve;

/// <summary>The clock that all racers share. From its start on it goes evenly, whatever happens to the machine's calendar.</summary>
internal sealed class RoomClock(DateTime start)
{
    private static readonly DateTime epoch = new(2025, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly double started = (start - epoch).TotalSeconds;
    private readonly long startedAt = Stopwatch.GetTimestamp();

    internal double Now => started + Stopwatch.GetElapsedTime(startedAt).TotalSeconds;
}
