namespace Game;

// Levels for races and daily challenges.
public sealed partial class QEL_LevelGenerator
{
    /// <summary>
    /// Returns one of the first levels for races. It depends only on tables and shared random numbers, so that all racers get the same level.
    /// </summary>
    public QEL_Missions StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        CreateStarterLevel(MP_StartProb, selectedLevel, givenMode, givenBaseLevel);

    /// <summary>Generates a level for a race. Missions that aren't suitable for races are replaced by similar missions.</summary>
    public QEL_Missions LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        kind = (MissionTypes)kind switch
        {
            MissionTypes.MT_BringBackHere => (int)MissionTypes.MT_WordFinding,
            MissionTypes.MT_MultipleCollection => (int)MissionTypes.MT_Collection,
            _ => kind,
        };
        var level = new QEL_Missions { incrementData = incBaseString };
        FillLevelFromRow(level, GetRow(MP_BaseProb, kind, variant), kind, variant, usesRaceWords: true);
        ConvertArrayToString(level);
        return level;
    }

    /// <summary>
    /// Generates a daily challenge that is two steps harder than the last challenge of the same kind and variant. If there is none, it is based on
    /// the last such level on the map.
    /// </summary>
    public QEL_Missions LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        int kind = givenMode == NoValue ? selectedLevel % LevelCode.MissionKindCount : givenMode;
        int variant = givenBaseLevel == NoValue ? selectedLevel % LevelCode.VariantCount : givenBaseLevel;
        if (givenMode == NoValue && kind == (int)MissionTypes.MT_BringBackHere && QEL_GameView.pMapObj.getUnlockedLevel() < BringBackUnlockLevel)
            kind = (int)MissionTypes.MT_WordFinding;

        string dailyKey = GetStorageKey(QEL_Constants.playerPref_LevelGeneration_DailyChallenge, kind, variant);
        string mapKey = GetStorageKey(QEL_Constants.playerPref_LevelGeneration, kind, variant);
        GenerateNextLevel(kind, variant, dailyKey, dailyKey, mapKey);
        return GenerateNextLevel(kind, variant, dailyKey, dailyKey, mapKey);
    }

    // Before this level, the player hasn't learned yet how to bring something back.
    private const int BringBackUnlockLevel = 14;
}
