using static Game.LevelColumn;

namespace Game;

public sealed partial class LevelGenerator
{
    public static IncrementDatas INCREMENT_DATAS => default;

    /// <summary>Creates the most difficult version of a level of this kind.</summary>
    public Mission MaxLevelDatas(int selectedLevel, int givenMode)
    {
        LevelKind kind = ChooseKind(selectedLevel, givenMode, NoValue);
        int[] row = GetRow(maxTable, kind).ToArray();
        foreach (int column in (int[])
            [(int)ZoneId, (int)HeroIndex, (int)HasRobber, (int)RobberIndex, (int)HeroStartEnergy, (int)RobberStartEnergy,
             (int)CatchingModeType, (int)CollectionItem, (int)ItemKindCount])
            row[column] = GetRow(baseTable, kind)[column];
        var level = new Mission();
        FillLevelFromRow(level, row, kind, usesRaceWords: false);
        return level;
    }

    // Calculates the type and the variant from the level index if they aren't given (−1).
    private static LevelKind ChooseKind(int levelIndex, int givenMode, int givenBaseLevel)
    {
        LevelKind kind = LevelKind.FromCode(levelIndex);
        return new(givenMode == NoValue ? kind.Type : (MissionType)givenMode, givenBaseLevel == NoValue ? kind.Variant : givenBaseLevel);
    }

    private static int[] CountColumns(int[,] columnGroups) =>
        [.. Enumerable.Range(0, columnGroups.GetLength(0)).Select(group => GetColumns(columnGroups, group).Count())];

    // ---- levels/LevelGenerator.Difficulty.cs

    public void Level_Prob_Decrement(Mission pMission) => MakeEasier(pMission);
    public void RegenerateStarterLevelsWithRemoteValues(int level, Mission pMission, int factor) => AdjustStarterLevel(pMission, factor);
    public void RegenerateLevelsWithRemoteValues(int level, Mission pMission, int factor, int modeVal, int baselevel)
    {
        if (modeVal != NoValue) pMission.Type = (MissionType)modeVal;
        if (baselevel != NoValue) pMission.Variant = baselevel;
        AdjustLevel(pMission, factor);
    }
    public void ResetStarterLevelsWithRemoteValues(Mission pMission, int factor) => AdjustStarterLevel(pMission, -(long)factor);
    public void ResetLevelsWithRemoteValues(Mission pMission, int factor) => AdjustLevel(pMission, -(long)factor);

    // ---- levels/LevelGenerator.Variants.cs

    public Mission StarterLevelDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GetStarterRaceLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
    public Mission LevelGenerationDatas_Multiplayer(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GenerateRaceLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
    public Mission LevelGenerationDatas_DailyChallenge(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        const int bringBackUnlockLevel = 14; // before this level, the player hasn't learned yet how to bring something back

        var type = (MissionType)(givenMode == NoValue ? selectedLevel % LevelKind.MissionTypeCount : givenMode);
        if (givenMode == NoValue && type == MissionType.BringBack && GameView.Map.GetUnlockedLevel() < bringBackUnlockLevel)
            type = MissionType.Word;
        return GenerateDailyChallenge(new(type, givenBaseLevel == NoValue ? selectedLevel % LevelKind.VariantCount : givenBaseLevel));
    }

    // ---- levels/LevelGenerator.cs

    public ref int[,,] StartProb => ref starterTable;
    public ref int[,,] MP_StartProb => ref starterRaceTable;
    public ref int[,,] BaseProb => ref baseTable;
    public ref int[,,] MP_BaseProb => ref baseRaceTable;
    public ref int[,,] IncProb => ref increaseTable;
    public ref int[,,] DecProb => ref decreasePercentageTable;
    public ref int[,,] MinProb => ref minTable;
    public ref int[,,] MaxProb => ref maxTable;
    public ref int[,] Mode_DecParamIdx => ref decreaseColumns;
    public int[] nMode_DecParamsTotCount { get => field ??= CountColumns(decreaseColumns); set; }
    public string incBaseString = EmptyGroupFlags;
    public string incFinishdString = FullGroupFlags;
    public ref int[,] Inc_Group => ref increaseGroups;
    public int[] nInc_GroupTotCount { get => field ??= CountColumns(increaseGroups); set; }
    public ref string[] s3WordList => ref wordsByLength[3];
    public ref string[] s4WordList => ref wordsByLength[4];
    public ref string[] s5WordList => ref wordsByLength[5];
    public ref string[] s6WordList => ref wordsByLength[6];
    public ref string[] s7WordList => ref wordsByLength[7];
    public ref string[] s8WordList => ref wordsByLength[8];
    public ref string[] s9WordList => ref wordsByLength[9];
    public Mission StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GetStarterLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
    public Mission LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        GenerateLevel(ChooseKind(selectedLevel, givenMode, givenBaseLevel));
    public string selectWordsBasedGivenLength(int wordLen) => ChooseWord(wordLen);
    public void ConvertArrayToString(Mission pMission) => pMission.ItemDetailsText = ItemTable.FormatItems(pMission);
    public void GetArrayFromString(Mission pMission) => ItemTable.TryParseItems(pMission);
}

public enum INCREMENT_DATAS { INC_Target, INC_obstacleGroup1, INC_obstacleGroup2, INC_playerIncGroup, INC_missionBased }

/// <summary>
/// The values, for expressions such as `LevelGenerator.INCREMENT_DATAS.INC_obstacleGroup1`. An enum can't be nested in a class from outside.
/// </summary>
public readonly struct IncrementDatas
{
    public INCREMENT_DATAS INC_Target => INCREMENT_DATAS.INC_Target;
    public INCREMENT_DATAS INC_obstacleGroup1 => INCREMENT_DATAS.INC_obstacleGroup1;
    public INCREMENT_DATAS INC_obstacleGroup2 => INCREMENT_DATAS.INC_obstacleGroup2;
    public INCREMENT_DATAS INC_playerIncGroup => INCREMENT_DATAS.INC_playerIncGroup;
    public INCREMENT_DATAS INC_missionBased => INCREMENT_DATAS.INC_missionBased;
}
