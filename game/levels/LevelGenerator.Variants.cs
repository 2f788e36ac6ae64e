namespace Game;

// Levels for races and daily challenges.
public sealed partial class LevelGenerator
{
    /// <summary>
    /// Returns one of the first levels for races. It depends only on tables and shared random numbers, so that all racers get the same level.
    /// </summary>
    internal Mission CreatePredefinedRaceLevel(LevelKind kind) => CreateLevelFromTable(predefinedRaceLevelTable, kind, usesRaceWords: true);

    /// <summary>Generates a level for a race. Missions that aren't suitable for races are replaced by similar missions.</summary>
    internal Mission GenerateRaceLevel(LevelKind kind)
    {
        kind = kind.Type switch
        {
            MissionType.BringBack => kind with { Type = MissionType.Word },
            MissionType.MultipleCollection => kind with { Type = MissionType.Collection },
            _ => kind,
        };
        var level = new Mission { IncreasedDifficultyGroupFlags = NoDifficultyIncreaseFlags };
        FillLevelFromRow(level, GetRow(generatedRaceLevelTable, kind), kind, usesRaceWords: true);
        level.ItemDetailsText = MissionItemSerializer.FormatItems(level);
        return level;
    }

    /// <summary>
    /// Generates a daily challenge that is two steps harder than the last challenge of the same kind. If there is none, it is based on the last such
    /// level on the map.
    /// </summary>
    internal Mission GenerateDailyChallenge(LevelKind kind)
    {
        string dailyKey = GetStorageKey(Constants.DailyChallengeGeneratorStateKey, kind);
        string mapKey = GetStorageKey(Constants.LevelGeneratorStateKey, kind);
        GenerateNextLevel(kind, dailyKey, dailyKey, mapKey);
        return GenerateNextLevel(kind, dailyKey, dailyKey, mapKey);
    }
}
