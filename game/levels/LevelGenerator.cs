using System.Runtime.InteropServices;
using Engine;
using static Game.LevelColumn;

namespace Game;

/// <summary>
/// Creates the levels of missions and races from tables of values. Each new level of a kind is a little harder than the previous one of this kind.
/// </summary>
public sealed partial class LevelGenerator
{
    public enum DifficultyColumnGroup { Target, SitesAndAttackers, ObstaclesAndVehicles, RobberAndEnergy, MissionRules }

    internal const int TableColumnCount = 47, MissingTableValue = -1;
    private const int MinMissingLetterPercent = 60;
    internal const string NoDifficultyIncreaseFlags = "0/0/0/0", AllDifficultyIncreaseFlags = "1/1/1/1";

    // The level tables, indexed by MissionType, variant and LevelColumn.
    private readonly int[,,] predefinedLevelTable, predefinedRaceLevelTable; // the values of the first levels after the lessons
    private readonly int[,,] generatedLevelTable, generatedRaceLevelTable; // the first values of all later levels
    private readonly int[,,] valueIncreaseTable, valueDecreasePercentTable, minValueTable, maxValueTable; // by how much the values change, and their limits

    /// <summary>For each type of mission, the columns whose values change when a level is made easier.</summary>
    private readonly int[,] columnsToDecreaseByMissionType;

    /// <summary>Groups of columns whose values increase together, indexed by <see cref="DifficultyColumnGroup"/>.</summary>
    private readonly int[,] columnsByDifficultyGroup;

    // The index is the length of the words.
    private readonly string[][] wordsByLength;

    private readonly RandomInRange randomInRange;

    public LevelGenerator() : this(RandomStreams.MainStream) { }

    internal LevelGenerator(RandomInRange randomInRange)
    {
        this.randomInRange = randomInRange;
        int[][,,] tables = ReadLevelTables();
        (predefinedLevelTable, predefinedRaceLevelTable, generatedLevelTable, generatedRaceLevelTable) = (tables[0], tables[1], tables[2], tables[3]);
        (valueIncreaseTable, maxValueTable, valueDecreasePercentTable, minValueTable) = (tables[4], tables[5], tables[6], tables[7]);

        LevelPlan plan = LevelPlan.Load();
        columnsToDecreaseByMissionType = plan.GetColumnTable("retry-columns");
        columnsByDifficultyGroup = plan.GetColumnTable("raise-groups");

        ILookup<int, string> words = LevelPlan.GetLinesWithoutComments(Content.LoadText("Info/Words")!).ToLookup(static word => word.Length);
        wordsByLength = [.. Enumerable.Range(0, 10).Select(length => words[length].ToArray())];
    }

    // Reads a file with a section for each kind of level. Each line contains the name of a column, and its value in each of the returned tables.
    private static int[][,,] ReadLevelTables()
    {
        var tables = new int[8][,,];
        for (int i = 0; i < tables.Length; i++) tables[i] = new int[LevelKind.MissionTypeCount, LevelKind.VariantsPerMissionType, TableColumnCount];

        foreach (ContentFileLine section in ContentFileLine.ReadFile(Content.FindFile("Info/LevelTables", ".txt")!))
        {
            var kind = new LevelKind(section.GetEnumAt<MissionType>(0), section.GetIntegerAt(1));
            // The first four tables contain the values of levels. The file omits values that this kind of level doesn't use.
            foreach (int[,,] table in tables.AsSpan(0, 4)) GetRow(table, kind).Fill(MissingTableValue);
            foreach (ContentFileLine line in section.Children)
            {
                var column = (int)line.GetEnumAt<LevelColumn>(0);
                if (line.WordCount != tables.Length + 1) throw line.CreateError($"'{line.Keyword}' needs {tables.Length} numbers");
                for (int i = 0; i < tables.Length; i++) GetRow(tables[i], kind)[column] = line.GetIntegerAt(i + 1);
            }
        }
        return tables;
    }

    // Returns a row of a table. Writing to the row also changes the table, until the game is closed.
    private static Span<int> GetRow(int[,,] table, LevelKind kind) =>
        MemoryMarshal.CreateSpan(ref table[(int)kind.Type, kind.Variant, 0], TableColumnCount);

    // Returns one row of columnsToDecreaseByMissionType or columnsByDifficultyGroup. Short rows are filled with −1.
    private static IEnumerable<LevelColumn> GetColumnsOfGroup(int[,] columnGroups, int groupIndex) =>
        Enumerable.Range(0, columnGroups.GetLength(1)).Select(i => columnGroups[groupIndex, i])
            .Where(static column => column >= 0).Select(static column => (LevelColumn)column);

    // ---- Levels of the map

    /// <summary>Returns one of the thirty levels after the lessons, as defined in the table.</summary>
    internal Mission CreatePredefinedLevel(LevelKind kind) => CreateLevelFromTable(predefinedLevelTable, kind, usesRaceWords: false);

    /// <summary>Generates the next level of a kind.</summary>
    internal Mission GenerateLevel(LevelKind kind)
    {
        string storageKey = GetStorageKey(Constants.LevelGeneratorStateKey, kind);
        return GenerateNextLevel(kind, storageKey, storageKey);
    }

    private Mission CreateLevelFromTable(int[,,] table, LevelKind kind, bool usesRaceWords)
    {
        var level = new Mission();
        FillLevelFromRow(level, GetRow(table, kind), kind, usesRaceWords);
        return level;
    }

    private static string GetStorageKey(string keyPrefix, LevelKind kind) => $"{keyPrefix}{(int)kind.Type}{kind.Variant}";

    // Generates a level that is harder than the last one, and stores it under storageKey. The last level is searched under lastLevelStorageKeys, in
    // this order. If there is none, generatedLevelTable is used. Its row keeps the values of the new level until the game is closed: a kind of level
    // that is new on the map then begins as hard as the last daily challenge of this kind.
    private Mission GenerateNextLevel(LevelKind kind, string storageKey, params ReadOnlySpan<string> lastLevelStorageKeys)
    {
        Span<int> row = GetRow(generatedLevelTable, kind);
        Mission? lastLevel = null;
        foreach (string key in lastLevelStorageKeys) lastLevel ??= FindStoredLevel(key, kind);
        if (lastLevel is not null)
        {
            LevelColumns.CopyLevelToRow(lastLevel, row, includesItems: true);
            IncreaseDifficulty(lastLevel, row);
        }
        Mission level = lastLevel ?? new() { IncreasedDifficultyGroupFlags = NoDifficultyIncreaseFlags };
        FillLevelFromRow(level, row, kind, usesRaceWords: false);
        level.ItemDetailsText = MissionItemSerializer.FormatItems(level);
        SaveData.Set(storageKey, Json.Serialize(level));
        SaveData.Save();
        return level;
    }

    private Mission? FindStoredLevel(string storageKey, LevelKind kind)
    {
        if (!SaveData.HasValue(storageKey)) return null;
        if (LevelSerializer.DeserializeLevel(SaveData.Get(storageKey, "null")) is not { } level) return null;
        if (level.Kind != kind) return null;
        string[] flags = level.IncreasedDifficultyGroupFlags.Split('/');
        return flags.Length == 4 && Array.TrueForAll(flags, static flag => flag is "0" or "1") ? level : null;
    }

    // Increases the target and one random group of values. Each group is increased once before a group is repeated.
    private void IncreaseDifficulty(Mission level, Span<int> tableRow)
    {
        if (level.IncreasedDifficultyGroupFlags == AllDifficultyIncreaseFlags) level.IncreasedDifficultyGroupFlags = NoDifficultyIncreaseFlags;
        string[] flags = level.IncreasedDifficultyGroupFlags.Split('/');
        int groupIndex = randomInRange(1, 5);
        for (int attempt = 1; flags[groupIndex - 1] != "0" && attempt < 51; attempt++) groupIndex = randomInRange(1, 5);
        flags[groupIndex - 1] = "1";
        level.IncreasedDifficultyGroupFlags = string.Join('/', flags);

        IncreaseValuesOfGroup((int)DifficultyColumnGroup.Target, tableRow, level.Kind);
        IncreaseValuesOfGroup(groupIndex, tableRow, level.Kind);
    }

    private void IncreaseValuesOfGroup(int groupIndex, Span<int> tableRow, LevelKind kind)
    {
        Span<int> increases = GetRow(valueIncreaseTable, kind), maxValues = GetRow(maxValueTable, kind);
        foreach (int column in GetColumnsOfGroup(columnsByDifficultyGroup, groupIndex))
            tableRow[column] = Math.Min(tableRow[column] + increases[column], maxValues[column]);
    }

    // ---- Creating a level from a row

    /// <summary>
    /// Copies a table row to a level, and chooses the other values at random. The number and order of the random numbers must not change, otherwise
    /// the players of a race would get different levels.
    /// </summary>
    private void FillLevelFromRow(Mission level, ReadOnlySpan<int> tableRow, LevelKind kind, bool usesRaceWords, bool keepsCollectionItemType = false)
    {
        (level.Type, level.Variant) = kind;
        LevelColumns.CopyRowToLevel(level, tableRow);
        ChooseRandomWords(level, tableRow, usesRaceWords);
        if (level.ChallengeType == ChallengeType.JumpOrSlide)
            level.ChallengeType = randomInRange(0, 100) > 49 ? ChallengeType.Slide : ChallengeType.Jump;
        int itemKindCount = Enum.GetValues<CollectionItemType>().Length;
        if (level.CollectionItemType != CollectionItemType.Coin && !keepsCollectionItemType)
            level.CollectionItemType = (CollectionItemType)randomInRange(1, itemKindCount);
        level.BringBackItemType = (BringBackItemType)randomInRange(0, Enum.GetValues<BringBackItemType>().Length);
        ChooseRandomItems(level, tableRow, itemKindCount - 1);
    }

    private void ChooseRandomWords(Mission level, ReadOnlySpan<int> tableRow, bool usesRaceWords)
    {
        int length = tableRow[(int)WordLength];
        if (length < 1)
        {
            level.Word = "Null";
            return;
        }
        // The percentage decreases from level to level. Below the minimum, missing letters would appear too rarely for the player to complete the word in
        // time.
        LevelColumns.SetValue(level, MissingLetterPercent, Math.Max(MinMissingLetterPercent, tableRow[(int)MissingLetterPercent]));
        LevelColumns.SetValue(level, LettersPer20Meters, tableRow[(int)LettersPer20Meters]);
        if (!usesRaceWords)
        {
            level.Word = ChooseRandomWord(length);
            return;
        }
        // The last two of the five words are one letter longer, but the display has only room for seven letters.
        for (int i = 0; i < 5; i++) level.RaceWords[i] = ChooseRandomWord(i < 3 || length > 6 ? length : length + 1);
        level.Word = string.Concat(level.RaceWords);
    }

    // Chooses the items for missions with several kinds of items. Each item comes from a different range, so that no kind appears twice.
    private void ChooseRandomItems(Mission level, ReadOnlySpan<int> tableRow, int maxItemKind)
    {
        int count = level.ItemKindCount;
        for (int item = 0; item < count; item++)
        {
            int rangeSize = maxItemKind / count;
            int randomKind = 1 + item * rangeSize + randomInRange(0, rangeSize);
            level.ItemDetails[item, (int)ItemDetail.Kind] = Math.Min(maxItemKind, randomKind);
            for (var detail = ItemDetail.Share; detail <= ItemDetail.PlacementPercent; detail++)
                level.ItemDetails[item, (int)detail] = tableRow[(int)LevelColumns.GetItemDetailColumn(detail, item)];
        }
    }

    private string ChooseRandomWord(int wordLength)
    {
        string[] words = wordsByLength.ElementAtOrDefault(wordLength) ?? [];
        return words.Length == 0 ? "ZUVA" : words[randomInRange(0, words.Length)];
    }
}
