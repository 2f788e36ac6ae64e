namespace Game;

/// <summary>
/// The two kinds of health items: small ones, and health kits, which are further apart. Chooses the next kind so that both come regularly.
/// </summary>
internal sealed record HealthItemChoice
{
    public required float SmallGap { get; init; }
    public required float KitGap { get; init; }

    /// <summary>How many of each kind have been placed in this run, and which kind came last.</summary>
    public int Small { get; set; }
    public int Kits { get; set; }
    public SplPowerId Last { get; set; } = SplPowerId.HealthKit;

    /// <summary>The distance from the last health item to the next one.</summary>
    public double Gap => Last == SplPowerId.SmallHealth ? SmallGap : KitGap;

    public SplPowerId Next => SmallGap * (Small + 1) < KitGap * (Kits + 1) ? SplPowerId.SmallHealth : SplPowerId.HealthKit;

    public float DistanceCovered => SmallGap * (Small + 1) + KitGap * (Kits + 1);

    public void Count(SplPowerId kind)
    {
        if (kind == SplPowerId.SmallHealth) Small++;
        else Kits++;
    }

    public static bool IsHealthItem(int id) => (SplPowerId)id is SplPowerId.SmallHealth or SplPowerId.HealthKit;
}
