namespace Game;

// Levels for races and daily challenges.
public sealed partial class QEL_LevelGenerator
{
    /// <summary>
    /// Returns one of the first levels for races. It depends only on tables and shared random numbers, so that all racers get the same level.
    /// </summary>
    internal QEL_Missions GetStarterRaceLevel(int selectedLevel, int givenMode, int givenBaseLevel) =>
        CreateStarterLevel(StarterRaceValues, selectedLevel, givenMode, givenBaseLevel);

    /// <summary>Generates a level for a race. Missions that aren't suitable for races are replaced by similar missions.</summary>
    internal QEL_Missions GenerateRaceLevel(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        kind = (MissionType)kind switch
        {
            MissionType.BringBack => (int)MissionType.Word,
            MissionType.MultipleCollection => (int)MissionType.Collection,
            _ => kind,
        };
        var level = new QEL_Missions { IncreasedGroupFlags = EmptyGroupFlags };
        FillLevelFromRow(level, GetRow(BaseRaceValues, kind, variant), kind, variant, usesRaceWords: true);
        WriteItemsAsText(level);
        return level;
    }

    /// <summary>
    /// Generates a daily challenge that is two steps harder than the last challenge of the same kind and variant. If there is none, it is based on
    /// the last such level on the map.
    /// </summary>
    internal QEL_Missions GenerateDailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        int kind = givenMode == NoValue ? selectedLevel % LevelCode.MissionKindCount : givenMode;
        int variant = givenBaseLevel == NoValue ? selectedLevel % LevelCode.VariantCount : givenBaseLevel;
        if (givenMode == NoValue && kind == (int)MissionType.BringBack && QEL_GameView.Map.GetUnlockedLevel() < BringBackUnlockLevel)
            kind = (int)MissionType.Word;

        string dailyKey = GetStorageKey(QEL_Constants.DailyChallengeGeneratorStateKey, kind, variant);
        string mapKey = GetStorageKey(QEL_Constants.LevelGeneratorStateKey, kind, variant);
        GenerateNextLevel(kind, variant, dailyKey, dailyKey, mapKey);
        return GenerateNextLevel(kind, variant, dailyKey, dailyKey, mapKey);
    }

    // Before this level, the player hasn't learned yet how to bring something back.
    private const int BringBackUnlockLevel = 14;
}
