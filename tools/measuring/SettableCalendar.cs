namespace Bench;

/// <summary>A date and time of day that only changes when it is set.</summary>
internal sealed class SettableCalendar : TimeProvider
{
    public int PassedDays { get; set; }

    public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).AddDays(PassedDays * 1.01);
}
