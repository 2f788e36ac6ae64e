namespace Game;

/// <summary>Chooses between small health items and health kits, so that both appear regularly.</summary>
internal sealed class HealthItemChoice
{
    private int smallItemCount, healthKitCount;
    private PowerUpKind lastItemKind = PowerUpKind.HealthKit;

    public required float GapAfterSmallItem { get; init; }
    public required float GapAfterHealthKit { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallItemCount { get => smallItemCount; init => smallItemCount = value; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int HealthKitCount { get => healthKitCount; init => healthKitCount = value; }

    /// <summary>The kind of the last health item on the hero's way.</summary>
    public PowerUpKind LastItemKind { get => lastItemKind; init => lastItemKind = value; }

    /// <summary>The regular distance between the last health item and the next one, in scene units.</summary>
    public double GapToNextItem => LastItemKind == PowerUpKind.SmallHealth ? GapAfterSmallItem : GapAfterHealthKit;

    public PowerUpKind NextItemKind => GapAfterSmallItem * (SmallItemCount + 1) < GapAfterHealthKit * (HealthKitCount + 1)
        ? PowerUpKind.SmallHealth : PowerUpKind.HealthKit;

    /// <summary>
    /// About how far the hero will have run when the next health item is due, if all earlier ones appeared on schedule. It is compared with
    /// <see cref="SpawnSchedule.DistanceRunAtNextObject"/>.
    /// </summary>
    public float DistanceRunAtNextItem => GapAfterSmallItem * (SmallItemCount + 1) + GapAfterHealthKit * (HealthKitCount + 1);

    public void CountHealthItem(PowerUpKind kind)
    {
        if (kind == PowerUpKind.SmallHealth) smallItemCount++;
        else healthKitCount++;
    }

    /// <summary>Takes a health item into account that was already on the street before new ones are placed.</summary>
    public void OnExistingItem(PowerUpKind kind) => lastItemKind = kind;

    public static bool IsHealthItem(int objectId) => (PowerUpKind)objectId is PowerUpKind.SmallHealth or PowerUpKind.HealthKit;
}
