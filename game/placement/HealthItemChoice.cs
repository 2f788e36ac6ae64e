namespace Game;

/// <summary>
/// The two kinds of health items: small ones, and health kits, which are further apart. Chooses the next kind so that both come regularly.
/// </summary>
internal sealed record HealthItemChoice
{
    public required float GapAfterSmallItem { get; init; }
    public required float GapAfterHealthKit { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallItemCount { get; set; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int HealthKitCount { get; set; }
    public SplPowerId LastItemKind { get; set; } = SplPowerId.HealthKit;

    /// <summary>The distance from the last health item to the next one.</summary>
    public double GapToNextItem => LastItemKind == SplPowerId.SmallHealth ? GapAfterSmallItem : GapAfterHealthKit;

    public SplPowerId NextItemKind => GapAfterSmallItem * (SmallItemCount + 1) < GapAfterHealthKit * (HealthKitCount + 1)
        ? SplPowerId.SmallHealth : SplPowerId.HealthKit;

    /// <summary>
    /// How far the hero would have run at the next health item if all health items had come exactly at their regular
    /// distances. It is compared with <see cref="SpawnSchedule.DistanceRunOnSchedule"/>.
    /// </summary>
    public float DistanceRunOnSchedule => GapAfterSmallItem * (SmallItemCount + 1) + GapAfterHealthKit * (HealthKitCount + 1);

    public void CountItem(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) SmallItemCount++;
        else HealthKitCount++;
    }

    public static bool IsHealthItem(int objectId) => (SplPowerId)objectId is SplPowerId.SmallHealth or SplPowerId.HealthKit;
}
