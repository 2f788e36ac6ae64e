namespace Game;

/// <summary>Chooses between small health items and health kits, so that both appear regularly.</summary>
internal sealed class HealthItemChoice
{
    private int smallHealthItemCount, healthKitCount;
    private PowerUpKind lastHealthItemKind = PowerUpKind.HealthKit;

    public required float GapAfterSmallHealthItem { get; init; }
    public required float GapAfterHealthKit { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallHealthItemCount { get => smallHealthItemCount; init => smallHealthItemCount = value; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int HealthKitCount { get => healthKitCount; init => healthKitCount = value; }

    /// <summary>The kind of the last health item on the hero's way.</summary>
    public PowerUpKind LastHealthItemKind { get => lastHealthItemKind; init => lastHealthItemKind = value; }

    /// <summary>The regular distance between the last health item and the next one, in scene units.</summary>
    public double GapToNextHealthItem => LastHealthItemKind == PowerUpKind.SmallHealth ? GapAfterSmallHealthItem : GapAfterHealthKit;

    public PowerUpKind NextHealthItemKind => GapAfterSmallHealthItem * (SmallHealthItemCount + 1) < GapAfterHealthKit * (HealthKitCount + 1)
        ? PowerUpKind.SmallHealth : PowerUpKind.HealthKit;

    /// <summary>
    /// About how far the hero will have run when the next health item is due, if all earlier ones appeared on schedule. It is compared with
    /// <see cref="SpawnSchedule.DistanceRunAtNextObject"/>.
    /// </summary>
    public float DistanceRunAtNextHealthItem => GapAfterSmallHealthItem * (SmallHealthItemCount + 1) + GapAfterHealthKit * (HealthKitCount + 1);

    public void CountPlacedHealthItem(PowerUpKind kind)
    {
        if (kind == PowerUpKind.SmallHealth) smallHealthItemCount++;
        else healthKitCount++;
    }

    /// <summary>Takes a health item into account that was already on the street before new ones are placed.</summary>
    public void RecordExistingHealthItem(PowerUpKind kind) => lastHealthItemKind = kind;

    public static bool IsHealthItem(int objectId) => (PowerUpKind)objectId is PowerUpKind.SmallHealth or PowerUpKind.HealthKit;
}
