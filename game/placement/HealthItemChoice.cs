namespace Game;

/// <summary>
/// The two kinds of health items: small ones, and health kits, which are further apart. Chooses the next kind so that both come regularly.
/// </summary>
internal sealed record HealthItemChoice
{
    public required float SmallGap { get; init; }
    public required float KitGap { get; init; }

    /// <summary>How many small health items have been placed in this run.</summary>
    public int SmallCount { get; set; }

    /// <summary>How many health kits have been placed in this run.</summary>
    public int KitCount { get; set; }
    public SplPowerId LastKind { get; set; } = SplPowerId.HealthKit;

    /// <summary>The distance from the last health item to the next one.</summary>
    public double Gap => LastKind == SplPowerId.SmallHealth ? SmallGap : KitGap;

    public SplPowerId NextKind => SmallGap * (SmallCount + 1) < KitGap * (KitCount + 1) ? SplPowerId.SmallHealth : SplPowerId.HealthKit;

    /// <summary>
    /// How far the hero would have run at the next health item if all of them had kept their
    /// distances. It is compared with <see cref="SpawnPace.DistanceCovered"/>.
    /// </summary>
    public float DistanceCovered => SmallGap * (SmallCount + 1) + KitGap * (KitCount + 1);

    public void Count(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) SmallCount++;
        else KitCount++;
    }

    public static bool IsHealthItem(int id) => (SplPowerId)id is SplPowerId.SmallHealth or SplPowerId.HealthKit;
}
