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
    public PowerUpKind LastItemKind { get; set; } = PowerUpKind.HealthKit;

    /// <summary>The regular distance from the last health item to the next one.</summary>
    public double GapToNextItem => LastItemKind == PowerUpKind.SmallHealth ? GapAfterSmallItem : GapAfterHealthKit;

    public PowerUpKind NextItemKind => GapAfterSmallItem * (SmallItemCount + 1) < GapAfterHealthKit * (HealthKitCount + 1)
        ? PowerUpKind.SmallHealth : PowerUpKind.HealthKit;

    /// <summary>
    /// About how far the hero will have run when the next health item is due, if all earlier ones appeared on schedule. It is compared with
    /// <see cref="SpawnSchedule.NextDueDistance"/>.
    /// </summary>
    public float NextDueDistance => GapAfterSmallItem * (SmallItemCount + 1) + GapAfterHealthKit * (HealthKitCount + 1);

    public void CountItem(PowerUpKind kind)
    {
        if (kind == PowerUpKind.SmallHealth) SmallItemCount++;
        else HealthKitCount++;
    }

    public static bool IsHealthItem(int objectId) => (PowerUpKind)objectId is PowerUpKind.SmallHealth or PowerUpKind.HealthKit;
}
