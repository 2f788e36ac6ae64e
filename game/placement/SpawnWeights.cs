namespace Game;

/// <summary>Settings of the current run that change how likely each kind of object is.</summary>
internal readonly record struct SpawnSettings
{
    public bool IsRace { get; init; }
    public bool IsMission { get; init; }

    /// <summary>What a challenge asks for, or null in other runs. Obstacles of that kind get the additional weight and factor.</summary>
    public ChallengesTypes? Challenge { get; init; }
    public int AdditionalWeight { get; init; }
    public int AdditionalFactor { get; init; }

    public float ThrowableFactor { get; init; }
    public float BallFactor { get; init; }
    public float BottleFactor { get; init; }
    public float MissionSpeedFactor { get; init; }

    public int HelpfulPowerFactor { get; init; }
    public int HarmfulPowerFactor { get; init; }
    public int SmallHealthLevel { get; init; }
    public int HealthKitLevel { get; init; }
}

/// <summary>Calculates how likely each kind of object is, and finds the one that belongs to a random number.</summary>
internal static class SpawnWeights
{
    /// <summary>
    /// How often a random choice is made at most until its result is allowed. Without a limit the loop would never end when nothing is allowed.
    /// </summary>
    public const int MaxDraws = 200;

    /// <summary>The factor for the weights of balls and bottles in a race.</summary>
    private const float ThrowablesInRace = 5;

    /// <summary>
    /// Fills a row of a table of weights, and returns the final weight. The columns are the row
    /// in the object table, the weight, its factor, and the final weight.
    /// </summary>
    public static int FillRow(int[,] table, int entry, ObjectTableRow row, int weight, int factor, int final)
    {
        table[entry, 0] = row.Index;
        table[entry, 1] = weight;
        table[entry, 2] = factor;
        table[entry, 3] = final;
        return final;
    }

    /// <summary>
    /// Whether all versions of the game know an object. Older and newer versions race in the same room, so newer objects never appear there.
    /// </summary>
    private static bool IsKnownToAllVersions(int id) =>
        id is >= 100 and <= 103 or >= 200 and <= 206 or >= 500 and <= 503 or >= 605 and <= 608 or >= 700 and <= 706;

    /// <summary>Calculates the weight of an obstacle, ball or bottle. The final weight is 0 if this object never appears.</summary>
    public static (int Weight, int Factor, int Final) ObstacleWeight(ObjectTableRow row, in SpawnSettings run)
    {
        if (row.Weight == 0 || run.IsRace && !IsKnownToAllVersions(row.Id)) return (0, 0, 0);

        bool wanted = run.Challenge is { } action && row.Kind == ObstacleKindFor(action);
        int weight = row.Weight + (wanted ? run.AdditionalWeight : 0);
        int factor = row.WeightFactor + (wanted ? run.AdditionalFactor : 0);
        int final = weight * factor;
        if (!IsThrowable(row.Kind)) return (weight, factor, final);

        // Balls and bottles are mostly placed at regular distances, so the random choice only adds a few.
        float kindFactor = row.Kind == Collision_Based_Anim_Type.Collision_Type_Throw ? run.BottleFactor : run.BallFactor;
        if (run.IsRace) kindFactor = ThrowablesInRace;
        final = (int)(run.ThrowableFactor * final * kindFactor);
        if (run.IsMission) final = (int)(final / Math.Min(run.MissionSpeedFactor, 1));
        return (weight, factor, (int)(final * 0.1));
    }

    /// <summary>Whether this is the kind of the balls or that of the bottles.</summary>
    public static bool IsThrowable(Collision_Based_Anim_Type kind) =>
        kind is Collision_Based_Anim_Type.Collision_Type_Kick or Collision_Based_Anim_Type.Collision_Type_Throw;

    /// <summary>Returns the kind of object that a challenge asks for, or null if it asks for none.</summary>
    public static Collision_Based_Anim_Type? ObstacleKindFor(ChallengesTypes challenge) => challenge switch
    {
        ChallengesTypes.CT_Kick => Collision_Based_Anim_Type.Collision_Type_Kick,
        ChallengesTypes.CT_Throw => Collision_Based_Anim_Type.Collision_Type_Throw,
        ChallengesTypes.CT_Jump => Collision_Based_Anim_Type.Collision_Type_Jump,
        ChallengesTypes.CT_Slide => Collision_Based_Anim_Type.Collision_Type_Slide,
        _ => null,
    };

    /// <summary>Calculates the final weight of a power-up.</summary>
    public static int PowerWeight(ObjectTableRow row, in SpawnSettings run)
    {
        int final = row.Weight * row.WeightFactor;
        switch ((SplPowerId)row.Id)
        {
            case SplPowerId.SmallHealth or SplPowerId.HealthKit when run.IsRace: return -1;
            case SplPowerId.SmallHealth: return (int)(final * run.HelpfulPowerFactor * (run.SmallHealthLevel + 1) * 0.6);
            case SplPowerId.HealthKit: return (int)(final * run.HelpfulPowerFactor * (run.HealthKitLevel + 1) * 0.6);
            case SplPowerId.Bomb or SplPowerId.Trap or SplPowerId.SpeedUp or SplPowerId.SpeedDown: return final * run.HarmfulPowerFactor;
            default: return final * run.HelpfulPowerFactor;
        }
    }

    /// <summary>
    /// Returns the first row of a table of weights at which the sum of the final weights reaches
    /// a random number, or −1. Excluded rows of the object table add nothing to the sum.
    /// </summary>
    public static int FindEntry(int[,] table, int entries, int drawn, Predicate<int> excluded)
    {
        int sum = 0;
        for (int entry = 0; entry < entries; entry++)
        {
            if (!excluded(table[entry, 0])) sum += table[entry, 3];
            if (sum >= drawn) return entry;
        }
        return -1;
    }
}
