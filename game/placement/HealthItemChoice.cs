namespace Game;

/// <summary>
/// The two kinds of health items: small ones, and health kits, which are further apart. Chooses the next kind so that both come regularly.
/// </summary>
internal sealed record HealthItemChoice
{
    public required float SmallItemGap { get; init; }
    public required float HealthKitGap { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallItemCount { get; set; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int HealthKitCount { get; set; }
    public SplPowerId LastKind { get; set; } = SplPowerId.HealthKit;

    /// <summary>The distance from the last health item to the next one.</summary>
    public double GapToNext => LastKind == SplPowerId.SmallHealth ? SmallItemGap : HealthKitGap;

    public SplPowerId NextKind => SmallItemGap * (SmallItemCount + 1) < HealthKitGap * (HealthKitCount + 1)
        ? SplPowerId.SmallHealth : SplPowerId.HealthKit;

    /// <summary>
    /// How far the hero would have run at the next health item if all health items had come exactly at their regular
    /// distances. It is compared with <see cref="SpawnSchedule.NextExpectedDistance"/>.
    /// </summary>
    public float NextExpectedDistance => SmallItemGap * (SmallItemCount + 1) + HealthKitGap * (HealthKitCount + 1);

    public void CountItem(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) SmallItemCount++;
        else HealthKitCount++;
    }

    public static bool IsHealthItem(int objectId) => (SplPowerId)objectId is SplPowerId.SmallHealth or SplPowerId.HealthKit;
}
