using System.Text;
using Engine;

namespace Game;

/// <summary>Serializes levels and their street objects for the player's databases. Damaged data counts as missing.</summary>
internal static class LevelSerializer
{
    private const int ThreeLaneStreetCount = StreetMap.FirstAlleyIndex;

    public static byte[] Serialize(Mission level)
    {
        if (level.Type == MissionType.MultipleCollection) level.ItemDetailsText = MissionItemSerializer.FormatItems(level);
        return Encoding.UTF8.GetBytes(Json.Serialize(level));
    }

    public static Mission? DeserializeLevel(byte[] storedLevel)
    {
        if (DeserializeLevel(Encoding.UTF8.GetString(storedLevel)) is not { } level) return null;
        return level.Type == MissionType.None || level.SpeedFactor is >= MinSpeedFactor and <= MaxSpeedFactor ? level : null;
    }

    /// <summary>Reads a level without checking its speed factor, because the level generator stores levels without a speed factor.</summary>
    public static Mission? DeserializeLevel(string storedLevel)
    {
        if (Json.Deserialize<Mission>(storedLevel) is not { } level || !IsValidLevel(level)) return null;
        if (level.Type != MissionType.MultipleCollection) return level;
        return MissionItemSerializer.TryParseItems(level) && HasValidItems(level) ? level : null;
    }

    private static bool HasValidItems(Mission level) =>
        level.ItemKindCount is 2 or 3 && Enumerable.Range(0, level.ItemKindCount).All(item =>
            Enum.IsDefined((CollectionItemType)level.GetItemDetail(item, ItemDetail.Kind))
            && IsPercent(level.GetItemDetail(item, ItemDetail.Share))
            && IsValidTargetCount(level.GetItemDetail(item, ItemDetail.Target))
            && IsPercent(level.GetItemDetail(item, ItemDetail.MinSpacing))
            && IsPositivePercent(level.GetItemDetail(item, ItemDetail.PlacementPercent)));

    // Checks the indices and probabilities of a stored level, because damaged ones could crash the game.
    private static bool IsValidLevel(Mission level) =>
        level is { Word: not null, RaceWords.Length: 5, ItemDetailsText: not null, IncreasedDifficultyGroupFlags: not null }
        && level.Type is >= MissionType.None and < MissionType.ChaseRace && level.Variant is >= 0 and < 5
        && HasValidStartPosition(level) && HasValidPlayerResults(level) && HasValidSpawnSettings(level)
        && Enum.IsDefined(level.BringBackItemType) && HasValidGoal(level);

    private static bool HasValidStartPosition(Mission level)
    {
        if (level.StartStreetIndex is < 0 or >= ThreeLaneStreetCount) return false;
        if (StreetLine.TownStreetLines.ElementAtOrDefault(level.StartStreetIndex) is not { } street) return false;
        int waypointCount = street.Waypoints.Length;
        // A run always leads towards the end of the street that is further away.
        int startNumber = level.StartWaypointNumber;
        return startNumber >= 0 && startNumber < waypointCount && level.IsStartStreetReversed == startNumber >= waypointCount / 2;
    }

    private static bool HasValidPlayerResults(Mission level) =>
        level.FailedRunCount >= 0 && level.StarCount is >= -1 and <= MissionScore.MaxStars && level.Score is >= 0 and <= MissionScore.MaxScore;

    private static bool HasValidGoal(Mission level) => level.Type switch
    {
        MissionType.Collection => IsValidTargetCount(level.Target) && Enum.IsDefined(level.CollectionItemType)
            && IsPositivePercent(level.ItemPercent) && level.MinItemSpacing is >= 0 and <= MaxItemSpacing,
        MissionType.Challenge => IsValidTargetCount(level.Target) && level.ChallengeType is >= ChallengeType.Kick and < ChallengeType.JumpOrSlide
            && IsPercent(level.ChallengeExtraWeight) && IsPercent(level.ChallengeExtraFactor),
        MissionType.Catch => Enum.IsDefined(level.CatchingMode)
            && (level.CatchingMode == CatchingMode.EnergyLeft || IsValidTargetCount(level.Target)),
        MissionType.Word => level.Word is { Length: > 0 and <= MaxWordLength } word && word.All(char.IsAsciiLetterUpper)
            && IsPositivePercent(level.MissingLetterPercent) && level.LettersPer20Meters is > 0 and <= 20,
        MissionType.BringBack => IsPositivePercent(level.BringBackItemDistance),
        _ => true,
    };

    private const int MaxWordLength = 7;
    private const float MaxItemSpacing = 50, MinSpeedFactor = 0.5f, MaxSpeedFactor = 1.5f;

    // Checks obstacles, power-ups and energy. Some of these values are negative in late levels, and are replaced when a run is prepared.
    private static bool HasValidSpawnSettings(Mission level) =>
        IsPercent(level.BuildingSiteStreetPercent) && IsPercent(level.BuildingSitePercent) && IsPercent(level.ObstaclePercent)
        && IsPercent(level.AttackerPercent) && IsPercent(level.PowerUpPercent) && IsPercent(level.VehiclePercent) && IsPercent(level.CoinPercent)
        && IsPercent(level.HelpfulPowerUpFactor) && IsPercent(level.HarmfulPowerUpFactor)
        && level.HeroStartEnergy <= 100 && IsPercent(level.RobberStartEnergy)
        && (!level.HasRobber || level.RobberIndex is >= 0 and <= Robbers.LastRobberIndex)
        && MathF.Abs(level.ThrowableWeightFactor) < 100
        && MathF.Abs(level.MissableItemFraction) < 100 && MathF.Abs(level.MissableObstacleFraction) < 100;

    private static bool IsPercent(int value) => value is >= 0 and <= 100;

    // For probabilities that must not be 0, because the mission couldn't be won otherwise.
    private static bool IsPositivePercent(int value) => value is > 0 and <= 100;

    private static bool IsValidTargetCount(int value) => value is > 0 and <= 10_000;

    /// <summary>Serializes each object as JSON, followed by a zero character.</summary>
    public static byte[] Serialize(List<StreetObject> streetObjects) =>
        Encoding.ASCII.GetBytes(string.Concat(streetObjects.Select(static streetObject => Json.Serialize(streetObject) + '\0')));

    /// <summary>Reads the street objects of a level. Returns null if any object is damaged.</summary>
    public static List<StreetObject>? DeserializeStreetObjects(byte[] storedObjects)
    {
        List<StreetObject> streetObjects = [];
        foreach (string text in Encoding.ASCII.GetString(storedObjects).Split('\0', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Json.Deserialize<StreetObject>(text) is not { } streetObject) return null;
            if (streetObject.StreetIndex < 0 || streetObject.StreetIndex >= StreetLine.TownStreetLines.Length) return null;
            if (!float.IsFinite(streetObject.Position.LengthSquared())) return null;
            streetObjects.Add(streetObject);
        }
        return streetObjects;
    }
}
