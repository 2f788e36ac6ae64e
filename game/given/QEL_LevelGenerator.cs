using static Game.LevelColumn;

namespace Game;

public sealed partial class QEL_LevelGenerator
{
    /// <summary>Creates the most difficult version of a level of this kind.</summary>
    public QEL_Missions MaxLevelDatas(int selectedLevel, int givenMode)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, NoValue);
        int[] row = GetRow(MaxValues, kind, variant).ToArray();
        foreach (int column in (int[])
            [(int)ZoneId, (int)HeroIndex, (int)HasRobber, (int)RobberIndex, (int)HeroStartEnergy, (int)RobberStartEnergy,
             (int)CatchingModeType, (int)CollectionItem, (int)ItemKindCount])
            row[column] = BaseValues[kind, variant, column];
        var level = new QEL_Missions();
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false);
        return level;
    }

    // ---- levels/QEL_LevelGenerator.Difficulty.cs

    public void Level_Prob_Decrement(QEL_Missions pMission) => MakeEasier(pMission);
    public void RegenerateStarterLevelsWithRemoteValues(int level, QEL_Missions pMission, int factor) => AdjustStarterLevel(level, pMission, factor);
    public void RegenerateLevelsWithRemoteValues(int level, QEL_Missions pMission, int factor, int modeVal, int baselevel) =>
        AdjustLevel(level, pMission, factor, modeVal, baselevel);
    public void ResetStarterLevelsWithRemoteValues(QEL_Missions pMission, int factor) => RestoreStarterLevel(pMission, factor);
    public void ResetLevelsWithRemoteValues(QEL_Missions pMission, int factor) => RestoreLevel(pMission, factor);

    // ---- levels/QEL_LevelGenerator.Variants.cs

    public QEL_Missions StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GetStarterRaceLevel(selectedLevel, givenMode, givenBaseLevel);
    public QEL_Missions LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GenerateRaceLevel(selectedLevel, givenMode, givenBaseLevel);
    public QEL_Missions LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GenerateDailyChallenge(selectedLevel, givenMode, givenBaseLevel);

    // ---- levels/QEL_LevelGenerator.cs

    public ref int[,,] StartProb => ref StarterValues;
    public ref int[,,] MP_StartProb => ref StarterRaceValues;
    public ref int[,,] BaseProb => ref BaseValues;
    public ref int[,,] MP_BaseProb => ref BaseRaceValues;
    public ref int[,,] IncProb => ref Increases;
    public ref int[,,] DecProb => ref DecreasePercentages;
    public ref int[,,] MinProb => ref MinValues;
    public ref int[,,] MaxProb => ref MaxValues;
    public ref int[,] Mode_DecParamIdx => ref DecreaseColumns;
    public ref int[] nMode_DecParamsTotCount => ref DecreaseColumnCounts;
    public ref string incBaseString => ref EmptyGroupFlags;
    public ref string incFinishdString => ref FullGroupFlags;
    public ref int[,] Inc_Group => ref IncreaseGroups;
    public ref int[] nInc_GroupTotCount => ref IncreaseGroupSizes;
    public ref string[] s3WordList => ref ThreeLetterWords;
    public ref string[] s4WordList => ref FourLetterWords;
    public ref string[] s5WordList => ref FiveLetterWords;
    public ref string[] s6WordList => ref SixLetterWords;
    public ref string[] s7WordList => ref SevenLetterWords;
    public ref string[] s8WordList => ref EightLetterWords;
    public ref string[] s9WordList => ref NineLetterWords;
    public QEL_Missions StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GetStarterLevel(selectedLevel, givenMode, givenBaseLevel);
    public QEL_Missions LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GenerateLevel(selectedLevel, givenMode, givenBaseLevel);
    public string selectWordsBasedGivenLength(int wordLen) => ChooseWord(wordLen);
    public void ConvertArrayToString(QEL_Missions pMission) => WriteItemsAsText(pMission);
    public void GetArrayFromString(QEL_Missions pMission) => ReadItemsFromText(pMission);
}
