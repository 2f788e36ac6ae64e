namespace Game;

/// <summary>Chooses between small health items and health kits, so that both appear regularly.</summary>
internal sealed record HealthItemChoice
{
    public required float GapAfterSmallItem { get; init; }
    public required float GapAfterHealthKit { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallItemCount { get; set; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int HealthKitCount { get; set; }
    public SplPowerId LastItemKind { get; set; } = SplPowerId.HealthKit;

    /// <summary>The regular distance from the last health item to the next one.</summary>
    public double GapToNextItem => LastItemKind == SplPowerId.SmallHealth ? GapAfterSmallItem : GapAfterHealthKit;

    public SplPowerId NextItemKind => GapAfterSmallItem * (SmallItemCount + 1) < GapAfterHealthKit * (HealthKitCount + 1)
        ? SplPowerId.SmallHealth : SplPowerId.HealthKit;

    /// <summary>
    /// About how far the hero will have run when the next health item is due, if all earlier ones appeared on schedule. It is compared with
    /// <see cref="SpawnSchedule.NextDueDistance"/>.
    /// </summary>
    public float NextDueDistance => GapAfterSmallItem * (SmallItemCount + 1) + GapAfterHealthKit * (HealthKitCount + 1);

    public void CountItem(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) SmallItemCount++;
        else HealthKitCount++;
    }

    public static bool IsHealthItem(int objectId) => (SplPowerId)objectId is SplPowerId.SmallHealth or SplPowerId.HealthKit;
}
