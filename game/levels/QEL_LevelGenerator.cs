using System.Runtime.InteropServices;
using Engine;
using static Game.MissionParams;

namespace Game;

/// <summary>Generates levels. Each new level is a little harder than the last one of the same kind of mission and the same variant.</summary>
public sealed partial class QEL_LevelGenerator
{
    public enum INCREMENT_DATAS { INC_Target, INC_obstacleGroup1, INC_obstacleGroup2, INC_playerIncGroup, INC_missionBased }

    private const int ColumnCount = 47, NoValue = -1;

    // The level tables, indexed by kind of mission, variant and column (MissionParams). The prefix MP_ marks the tables for races.
    public int[,,] StartProb, MP_StartProb; // the values of the first levels after the lessons
    public int[,,] BaseProb, MP_BaseProb; // the first values of all later levels
    public int[,,] IncProb, DecProb, MinProb, MaxProb; // by how much the values change, and their limits

    /// <summary>For each kind of mission, the columns whose values change when a level is made easier.</summary>
    public int[,] Mode_DecParamIdx;

    public int[] nMode_DecParamsTotCount;
    public string incBaseString = "0/0/0/0", incFinishdString = "1/1/1/1";

    /// <summary>Groups of columns whose values increase together, indexed by <see cref="INCREMENT_DATAS"/>.</summary>
    public int[,] Inc_Group;

    public int[] nInc_GroupTotCount;
    public string[] s3WordList, s4WordList, s5WordList, s6WordList, s7WordList, s8WordList, s9WordList;

    private readonly RandomInRange randomInRange;

    public QEL_LevelGenerator() : this(RandomStreams.MainStream) { }

    internal QEL_LevelGenerator(RandomInRange randomInRange)
    {
        this.randomInRange = randomInRange;
        Dictionary<string, int[,,]> tables = ReadLevelTables();
        StartProb = tables["StartProb"];
        MP_StartProb = tables["MP_StartProb"];
        BaseProb = tables["BaseProb"];
        MP_BaseProb = tables["MP_BaseProb"];
        IncProb = tables["IncProb"];
        DecProb = tables["DecProb"];
        MinProb = tables["MinProb"];
        MaxProb = tables["MaxProb"];

        LevelPlan plan = LevelPlan.Load();
        Mode_DecParamIdx = plan.GetTable("retry-columns");
        nMode_DecParamsTotCount = CountGroupColumns(Mode_DecParamIdx);
        Inc_Group = plan.GetTable("raise-groups");
        nInc_GroupTotCount = CountGroupColumns(Inc_Group);

        ILookup<int, string> wordsByLength = LevelPlan.GetDataLines(Content.LoadText("Info/Words")!).ToLookup(static word => word.Length);
        s3WordList = [.. wordsByLength[3]];
        s4WordList = [.. wordsByLength[4]];
        s5WordList = [.. wordsByLength[5]];
        s6WordList = [.. wordsByLength[6]];
        s7WordList = [.. wordsByLength[7]];
        s8WordList = [.. wordsByLength[8]];
        s9WordList = [.. wordsByLength[9]];
    }

    // Reads lines such as "StartProb 0 2: 10 20 30": the name of the table, the kind of mission, the variant and the values.
    private static Dictionary<string, int[,,]> ReadLevelTables()
    {
        Dictionary<string, int[,,]> tables = [];
        foreach (string line in LevelPlan.GetDataLines(Content.LoadText("Info/LevelTables")!))
        {
            string[] halves = line.Split(':'), header = halves[0].Split(' ');
            string tableName = header[0];
            int kind = LevelPlan.ParseNumber(header[1]), variant = LevelPlan.ParseNumber(header[2]);
            if (!tables.TryGetValue(tableName, out int[,,]? table))
                tables[tableName] = table = new int[LevelCode.MissionKindCount, LevelCode.VariantCount, ColumnCount];

            Span<int> row = GetRow(table, kind, variant);
            int column = 0;
            foreach (string number in halves[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)) row[column++] = LevelPlan.ParseNumber(number);
        }
        return tables;
    }

    private static Span<int> GetRow(int[,,] table, int kind, int variant) => MemoryMarshal.CreateSpan(ref table[kind, variant, 0], ColumnCount);

    private static int[] CountGroupColumns(int[,] groups) =>
        [.. Enumerable.Range(0, groups.GetLength(0)).Select(group => Enumerable.Range(0, groups.GetLength(1)).Count(i => groups[group, i] != NoValue))];

    // ---- Levels of the map

    /// <summary>Returns one of the thirty levels after the lessons, as defined in the table.</summary>
    public QEL_Missions StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        CreateStarterLevel(StartProb, selectedLevel, givenMode, givenBaseLevel);

    /// <summary>Generates the next level of the given kind and variant.</summary>
    public QEL_Missions LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        string storageKey = GetStorageKey(QEL_Constants.playerPref_LevelGeneration, kind, variant);
        return GenerateNextLevel(kind, variant, storageKey, storageKey);
    }

    private QEL_Missions CreateStarterLevel(int[,,] table, int levelIndex, int givenKind, int givenVariant)
    {
        var (kind, variant) = GetKindAndVariant(levelIndex, givenKind, givenVariant);
        var level = new QEL_Missions();
        FillLevelFromRow(level, GetRow(table, kind, variant), kind, variant, usesRaceWords: QEL_GameView.RaceData.bMultiPlayerMode);
        return level;
    }

    // Calculates the kind and the variant from the level index if they aren't given (−1).
    private static (int Kind, int Variant) GetKindAndVariant(int levelIndex, int givenKind, int givenVariant)
    {
        (int kind, int variant) = LevelCode.SplitCode(levelIndex);
        return (givenKind == NoValue ? kind : givenKind, givenVariant == NoValue ? variant : givenVariant);
    }

    private static string GetStorageKey(string keyPrefix, int kind, int variant) => $"{keyPrefix}{kind}{variant}";

    // Generates a level that is harder than the last one, and stores it under storageKey. The last level is searched under lastLevelKeys, in this
    // order. If there is none, the table BaseProb is used.
    private QEL_Missions GenerateNextLevel(int kind, int variant, string storageKey, params ReadOnlySpan<string> lastLevelKeys)
    {
        Span<int> row = GetRow(BaseProb, kind, variant);
        QEL_Missions? lastLevel = null;
        foreach (string key in lastLevelKeys) lastLevel ??= FindStoredLevel(key, kind, variant);
        if (lastLevel is not null)
        {
            LevelColumns.CopyLevelToRow(lastLevel, row, includesItems: true);
            IncreaseDifficulty(lastLevel, row);
        }
        QEL_Missions level = lastLevel ?? new() { incrementData = incBaseString };
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false);
        ConvertArrayToString(level);
        QEL_Preference.getInstance()._Set(storageKey, Json.Serialize(level));
        QEL_Preference.getInstance()._SaveAll();
        return level;
    }

    private QEL_Missions? FindStoredLevel(string storageKey, int kind, int variant)
    {
        if (!QEL_Preference.getInstance()._isKey_AlreadyPresent(storageKey)) return null;
        if (LevelSerializer.DeserializeLevel(QEL_Preference.getInstance()._Get(storageKey, "null")) is not { } level) return null;
        if (level.nMissionType != kind || level.nBaseLevelIdx != variant) return null;
        bool hasValidFlags = level.incrementData.Split('/') is { Length: 4 } flags && Array.TrueForAll(flags, static flag => flag is "0" or "1");
        return hasValidFlags ? level : null;
    }

    // Increases the target and one random group of values. Each group is increased once before a group is repeated.
    private void IncreaseDifficulty(QEL_Missions level, Span<int> row)
    {
        if (level.incrementData == incFinishdString) level.incrementData = incBaseString;
        string[] flags = level.incrementData.Split('/');
        int groupIndex = randomInRange(1, 5);
        for (int attempt = 1; flags[groupIndex - 1] != "0" && attempt < 51; attempt++) groupIndex = randomInRange(1, 5);
        flags[groupIndex - 1] = "1";
        level.incrementData = string.Join('/', flags);

        IncreaseGroupValues((int)INCREMENT_DATAS.INC_Target, row, level);
        IncreaseGroupValues(groupIndex, row, level);
    }

    private void IncreaseGroupValues(int groupIndex, Span<int> row, QEL_Missions level)
    {
        int kind = level.nMissionType, variant = level.nBaseLevelIdx;
        for (int i = 0; i < nInc_GroupTotCount[groupIndex]; i++)
        {
            int column = Inc_Group[groupIndex, i];
            if (column != NoValue) row[column] = Math.Min(row[column] + IncProb[kind, variant, column], MaxProb[kind, variant, column]);
        }
    }

    // ---- Creating a level from a row

    /// <summary>
    /// Copies a table row to a level, and chooses the other values at random. The number and order of the random numbers must not change, otherwise
    /// the players of a race would get different levels.
    /// </summary>
    private void FillLevelFromRow(QEL_Missions level, ReadOnlySpan<int> row, int kind, int variant, bool usesRaceWords, bool keepsItem = false)
    {
        level.nMissionType = kind;
        level.nBaseLevelIdx = variant;
        LevelColumns.CopyRowToLevel(level, row);
        ChooseRandomWords(level, row, usesRaceWords);
        if (level.nChallengesInnerItemType == (int)ChallengesTypes.CT_Jump_Slide)
            level.nChallengesInnerItemType = (int)(randomInRange(0, 100) > 49 ? ChallengesTypes.CT_Slide : ChallengesTypes.CT_Jump);
        int itemKindCount = Enum.GetValues<CollectionItemTypes>().Length;
        if (level.nCollectionInnerItemType != (int)CollectionItemTypes.Coins && !keepsItem) level.nCollectionInnerItemType = randomInRange(1, itemKindCount);
        level.nBringBackItemInnerType = randomInRange(0, Enum.GetValues<BringBackItems>().Length);
        ChooseRandomItems(level, row, itemKindCount - 1);
    }

    private void ChooseRandomWords(QEL_Missions level, ReadOnlySpan<int> row, bool usesRaceWords)
    {
        int length = row[(int)MP_WF_WordLength];
        if (length < 1)
        {
            level.WordTobeFind = "Null";
            return;
        }
        LevelColumns.SetValue(level, MP_WF_OringinalCharPlacingProb, row[(int)MP_WF_OringinalCharPlacingProb]);
        LevelColumns.SetValue(level, MP_WF_NoOfCharPer_20Mtr, row[(int)MP_WF_NoOfCharPer_20Mtr]);
        if (!usesRaceWords)
        {
            level.WordTobeFind = selectWordsBasedGivenLength(length);
            return;
        }
        // The last two of the five words are one letter longer, but the display has only room for seven letters.
        for (int i = 0; i < 5; i++) level.MP_WordTobeFind[i] = selectWordsBasedGivenLength(i < 3 || length > 6 ? length : length + 1);
        level.WordTobeFind = string.Concat(level.MP_WordTobeFind);
    }

    // Chooses the items for missions with several kinds of items. Each item comes from a different range, so that no kind appears twice.
    private void ChooseRandomItems(QEL_Missions level, ReadOnlySpan<int> row, int maxItemKind)
    {
        int count = level.nNumOfMultipleCollection;
        for (int item = 0; item < count; item++)
        {
            int rangeSize = maxItemKind / count;
            int randomKind = 1 + item * rangeSize + randomInRange(0, rangeSize);
            level.nMultipleCollectionDatas[item, (int)MultipleCollectionDetails.MCD_ObjType] = Math.Min(maxItemKind, randomKind);
            for (var detail = MultipleCollectionDetails.MCD_ObjProb; detail <= MultipleCollectionDetails.MCD_PlacingProb; detail++)
                level.nMultipleCollectionDatas[item, (int)detail] = row[(int)LevelColumns.GetItemColumn(detail, item)];
        }
    }

    public string selectWordsBasedGivenLength(int wordLen)
    {
        string[] words = wordLen switch
        {
            3 => s3WordList,
            4 => s4WordList,
            5 => s5WordList,
            6 => s6WordList,
            7 => s7WordList,
            8 => s8WordList,
            9 => s9WordList,
            _ => [],
        };
        return words.Length == 0 ? "ZUVA" : words[randomInRange(0, words.Length)];
    }

    // ---- The items as text

    public void ConvertArrayToString(QEL_Missions pMission) => pMission.pMultipleCollectionDatasString = ItemTable.FormatItems(pMission);

    public void GetArrayFromString(QEL_Missions pMission) => ItemTable.TryParseItems(pMission);
}
