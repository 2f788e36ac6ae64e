namespace Game;

/// <summary>The spawn weight of a kind of object in the current run.</summary>
/// <param name="RowIndex">The row of the object in the object table.</param>
internal readonly record struct SpawnWeight(int RowIndex, int Weight);

/// <summary>Calculates the spawn weights of street objects.</summary>
internal static class SpawnWeights
{
    /// <summary>The maximum number of attempts to get an allowed random result, so that no loop runs forever.</summary>
    public const int MaxRandomTries = 200;

    /// <summary>The factor for the weights of balls and bottles in a race.</summary>
    private const float RaceThrowableWeightFactor = 5;

    /// <summary>
    /// Whether all versions of the game know an object. Races contain no newer objects, because players with different versions meet there.
    /// </summary>
    private static bool IsObjectKnownToAllVersions(int objectId) =>
        objectId is >= 100 and <= 103 or >= 200 and <= 206 or >= 500 and <= 503 or >= 605 and <= 608 or >= 700 and <= 706;

    /// <summary>Calculates the spawn weight of an obstacle, ball or bottle. It is 0 if the object must not appear.</summary>
    public static int CalculateObstacleWeight(ObjectTableRow tableRow, in SpawnSettings settings)
    {
        if (tableRow.SpawnWeight == 0 || settings.IsRace && !IsObjectKnownToAllVersions(tableRow.Id)) return 0;

        bool isRequested = settings.Challenge is { } challenge && tableRow.Kind == GetRequiredObstacleKind(challenge);
        int weight = tableRow.SpawnWeight + (isRequested ? settings.ChallengeExtraWeight : 0);
        int factor = tableRow.SpawnWeightFactor + (isRequested ? settings.ChallengeWeightFactorIncrease : 0);
        int finalWeight = weight * factor;
        if (!tableRow.Kind.IsThrowable()) return finalWeight;

        // Reduce the weight of balls and bottles, because most of them are placed at regular distances and not at random.
        float kindFactor = tableRow.Kind == StreetObjectKind.Bottle ? settings.BottleWeightFactor : settings.BallWeightFactor;
        if (settings.IsRace) kindFactor = RaceThrowableWeightFactor;
        finalWeight = (int)(settings.ThrowableWeightFactor * finalWeight * kindFactor);
        if (settings.IsMission) finalWeight = (int)(finalWeight / Math.Min(settings.MissionSpeedFactor, 1));
        return (int)(finalWeight * 0.1);
    }

    /// <summary>Returns the kind of object that a challenge asks for, or null if it asks for none.</summary>
    public static StreetObjectKind? GetRequiredObstacleKind(ChallengeType challenge) => challenge switch
    {
        ChallengeType.Kick => StreetObjectKind.Ball,
        ChallengeType.Throw => StreetObjectKind.Bottle,
        ChallengeType.Jump => StreetObjectKind.JumpObstacle,
        ChallengeType.Slide => StreetObjectKind.SlideObstacle,
        _ => null,
    };

    /// <summary>Calculates the spawn weight of a power-up.</summary>
    public static int CalculatePowerUpWeight(ObjectTableRow tableRow, in SpawnSettings settings)
    {
        var kind = (PowerUpKind)tableRow.Id;
        int weight = tableRow.SpawnWeight * tableRow.SpawnWeightFactor
            * (PowerUp.Get(kind).IsHarmful ? settings.HarmfulPowerUpWeightFactor : settings.HelpfulPowerUpWeightFactor);
        if (!HealthItemChoice.IsHealthItem(tableRow.Id)) return weight;
        if (settings.IsRace) return -1; // only programs that use the old names (given/) read this value
        int upgradeLevel = kind == PowerUpKind.SmallHealth ? settings.SmallHealthUpgradeLevel : settings.HealthKitUpgradeLevel;
        return (int)(weight * (upgradeLevel + 1) * 0.6);
    }

    /// <summary>Returns the weights as numbers. Excluded rows of the object table get the weight 0.</summary>
    public static int[] GetWeights(SpawnWeight[] weights, Predicate<int> isRowExcluded) =>
        Array.ConvertAll(weights, entry => isRowExcluded(entry.RowIndex) ? 0 : entry.Weight);
}
