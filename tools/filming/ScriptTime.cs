using Engine;

namespace Filming;

/// <summary>A time of day that begins at the same moment in every run, and advances with the game.</summary>
internal sealed class ScriptTime : TimeProvider
{
    private static readonly DateTimeOffset start = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => start.AddSeconds(Clock.RealTime);
}
