using System.Runtime.InteropServices;
using Engine;
using static Game.LevelColumn;

namespace Game;

/// <summary>Generates levels. Each new level is a little harder than the last one of the same kind of mission and the same variant.</summary>
public sealed partial class QEL_LevelGenerator
{
    public enum IncreaseGroup { Target, SitesAndAttackers, ObstaclesAndVehicles, RobberAndEnergy, MissionRules }

    private const int ColumnCount = 47, NoValue = -1;

    // The level tables, indexed by kind of mission, variant and column (LevelColumn). The prefix MP_ marks the tables for races.
    public int[,,] StarterValues, StarterRaceValues; // the values of the first levels after the lessons
    public int[,,] BaseValues, BaseRaceValues; // the first values of all later levels
    public int[,,] Increases, DecreasePercentages, MinValues, MaxValues; // by how much the values change, and their limits

    /// <summary>For each kind of mission, the columns whose values change when a level is made easier.</summary>
    public int[,] DecreaseColumns;

    public int[] DecreaseColumnCounts;
    public string EmptyGroupFlags = "0/0/0/0", FullGroupFlags = "1/1/1/1";

    /// <summary>Groups of columns whose values increase together, indexed by <see cref="IncreaseGroup"/>.</summary>
    public int[,] IncreaseGroups;

    public int[] IncreaseGroupSizes;
    public string[] ThreeLetterWords, FourLetterWords, FiveLetterWords, SixLetterWords, SevenLetterWords, EightLetterWords, NineLetterWords;

    private readonly RandomInRange randomInRange;

    public QEL_LevelGenerator() : this(RandomStreams.MainStream) { }

    internal QEL_LevelGenerator(RandomInRange randomInRange)
    {
        this.randomInRange = randomInRange;
        Dictionary<string, int[,,]> tables = ReadLevelTables();
        StarterValues = tables["StartProb"];
        StarterRaceValues = tables["MP_StartProb"];
        BaseValues = tables["BaseProb"];
        BaseRaceValues = tables["MP_BaseProb"];
        Increases = tables["IncProb"];
        DecreasePercentages = tables["DecProb"];
        MinValues = tables["MinProb"];
        MaxValues = tables["MaxProb"];

        LevelPlan plan = LevelPlan.Load();
        DecreaseColumns = plan.GetTable("retry-columns");
        DecreaseColumnCounts = CountGroupColumns(DecreaseColumns);
        IncreaseGroups = plan.GetTable("raise-groups");
        IncreaseGroupSizes = CountGroupColumns(IncreaseGroups);

        ILookup<int, string> wordsByLength = LevelPlan.GetDataLines(Content.LoadText("Info/Words")!).ToLookup(static word => word.Length);
        ThreeLetterWords = [.. wordsByLength[3]];
        FourLetterWords = [.. wordsByLength[4]];
        FiveLetterWords = [.. wordsByLength[5]];
        SixLetterWords = [.. wordsByLength[6]];
        SevenLetterWords = [.. wordsByLength[7]];
        EightLetterWords = [.. wordsByLength[8]];
        NineLetterWords = [.. wordsByLength[9]];
    }

    // Reads lines such as "StarterValues 0 2: 10 20 30": the name of the table, the kind of mission, the variant and the values.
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
    internal QEL_Missions GetStarterLevel(int selectedLevel, int givenMode, int givenBaseLevel) =>
        CreateStarterLevel(StarterValues, selectedLevel, givenMode, givenBaseLevel);

    /// <summary>Generates the next level of the given kind and variant.</summary>
    internal QEL_Missions GenerateLevel(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = GetKindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        string storageKey = GetStorageKey(QEL_Constants.LevelGeneratorStateKey, kind, variant);
        return GenerateNextLevel(kind, variant, storageKey, storageKey);
    }

    private QEL_Missions CreateStarterLevel(int[,,] table, int levelIndex, int givenKind, int givenVariant)
    {
        var (kind, variant) = GetKindAndVariant(levelIndex, givenKind, givenVariant);
        var level = new QEL_Missions();
        FillLevelFromRow(level, GetRow(table, kind, variant), kind, variant, usesRaceWords: QEL_GameView.RaceData.IsInRace);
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
    // order. If there is none, the table BaseValues is used.
    private QEL_Missions GenerateNextLevel(int kind, int variant, string storageKey, params ReadOnlySpan<string> lastLevelKeys)
    {
        Span<int> row = GetRow(BaseValues, kind, variant);
        QEL_Missions? lastLevel = null;
        foreach (string key in lastLevelKeys) lastLevel ??= FindStoredLevel(key, kind, variant);
        if (lastLevel is not null)
        {
            LevelColumns.CopyLevelToRow(lastLevel, row, includesItems: true);
            IncreaseDifficulty(lastLevel, row);
        }
        QEL_Missions level = lastLevel ?? new() { IncreasedGroupFlags = EmptyGroupFlags };
        FillLevelFromRow(level, row, kind, variant, usesRaceWords: false);
        WriteItemsAsText(level);
        QEL_Preference.GetInstance().Set(storageKey, Json.Serialize(level));
        QEL_Preference.GetInstance().Save();
        return level;
    }

    private QEL_Missions? FindStoredLevel(string storageKey, int kind, int variant)
    {
        if (!QEL_Preference.GetInstance().HasValue(storageKey)) return null;
        if (LevelSerializer.DeserializeLevel(QEL_Preference.GetInstance().Get(storageKey, "null")) is not { } level) return null;
        if ((int)level.Type != kind || level.Variant != variant) return null;
        bool hasValidFlags = level.IncreasedGroupFlags.Split('/') is { Length: 4 } flags && Array.TrueForAll(flags, static flag => flag is "0" or "1");
        return hasValidFlags ? level : null;
    }

    // Increases the target and one random group of values. Each group is increased once before a group is repeated.
    private void IncreaseDifficulty(QEL_Missions level, Span<int> row)
    {
        if (level.IncreasedGroupFlags == FullGroupFlags) level.IncreasedGroupFlags = EmptyGroupFlags;
        string[] flags = level.IncreasedGroupFlags.Split('/');
        int groupIndex = randomInRange(1, 5);
        for (int attempt = 1; flags[groupIndex - 1] != "0" && attempt < 51; attempt++) groupIndex = randomInRange(1, 5);
        flags[groupIndex - 1] = "1";
        level.IncreasedGroupFlags = string.Join('/', flags);

        IncreaseGroupValues((int)IncreaseGroup.Target, row, level);
        IncreaseGroupValues(groupIndex, row, level);
    }

    private void IncreaseGroupValues(int groupIndex, Span<int> row, QEL_Missions level)
    {
        int kind = (int)level.Type, variant = level.Variant;
        for (int i = 0; i < IncreaseGroupSizes[groupIndex]; i++)
        {
            int column = IncreaseGroups[groupIndex, i];
            if (column != NoValue) row[column] = Math.Min(row[column] + Increases[kind, variant, column], MaxValues[kind, variant, column]);
        }
    }

    // ---- Creating a level from a row

    /// <summary>
    /// Copies a table row to a level, and chooses the other values at random. The number and order of the random numbers must not change, otherwise
    /// the players of a race would get different levels.
    /// </summary>
    private void FillLevelFromRow(QEL_Missions level, ReadOnlySpan<int> row, int kind, int variant, bool usesRaceWords, bool keepsItem = false)
    {
        level.Type = (MissionType)kind;
        level.Variant = variant;
        LevelColumns.CopyRowToLevel(level, row);
        ChooseRandomWords(level, row, usesRaceWords);
        if (level.ChallengeType == ChallengeType.JumpOrSlide)
            level.ChallengeType = randomInRange(0, 100) > 49 ? ChallengeType.Slide : ChallengeType.Jump;
        int itemKindCount = Enum.GetValues<CollectionItemType>().Length;
        if (level.CollectionItemType != CollectionItemType.Coin && !keepsItem)
            level.CollectionItemType = (CollectionItemType)randomInRange(1, itemKindCount);
        level.BringBackItemType = (BringBackItemType)randomInRange(0, Enum.GetValues<BringBackItemType>().Length);
        ChooseRandomItems(level, row, itemKindCount - 1);
    }

    private void ChooseRandomWords(QEL_Missions level, ReadOnlySpan<int> row, bool usesRaceWords)
    {
        int length = row[(int)WordLength];
        if (length < 1)
        {
            level.Word = "Null";
            return;
        }
        LevelColumns.SetValue(level, MissingLetterPercent, row[(int)MissingLetterPercent]);
        LevelColumns.SetValue(level, LettersPer20Meters, row[(int)LettersPer20Meters]);
        if (!usesRaceWords)
        {
            level.Word = ChooseWord(length);
            return;
        }
        // The last two of the five words are one letter longer, but the display has only room for seven letters.
        for (int i = 0; i < 5; i++) level.RaceWords[i] = ChooseWord(i < 3 || length > 6 ? length : length + 1);
        level.Word = string.Concat(level.RaceWords);
    }

    // Chooses the items for missions with several kinds of items. Each item comes from a different range, so that no kind appears twice.
    private void ChooseRandomItems(QEL_Missions level, ReadOnlySpan<int> row, int maxItemKind)
    {
        int count = level.ItemKindCount;
        for (int item = 0; item < count; item++)
        {
            int rangeSize = maxItemKind / count;
            int randomKind = 1 + item * rangeSize + randomInRange(0, rangeSize);
            level.ItemDetails[item, (int)ItemDetail.Kind] = Math.Min(maxItemKind, randomKind);
            for (var detail = ItemDetail.Share; detail <= ItemDetail.PlacementPercent; detail++)
                level.ItemDetails[item, (int)detail] = row[(int)LevelColumns.GetItemColumn(detail, item)];
        }
    }

    private string ChooseWord(int wordLen)
    {
        string[] words = wordLen switch
        {
            3 => ThreeLetterWords,
            4 => FourLetterWords,
            5 => FiveLetterWords,
            6 => SixLetterWords,
            7 => SevenLetterWords,
            8 => EightLetterWords,
            9 => NineLetterWords,
            _ => [],
        };
        return words.Length == 0 ? "ZUVA" : words[randomInRange(0, words.Length)];
    }

    // ---- The items as text

    private void WriteItemsAsText(QEL_Missions pMission) => pMission.ItemDetailsText = ItemTable.FormatItems(pMission);

    private void ReadItemsFromText(QEL_Missions pMission) => ItemTable.TryParseItems(pMission);
}
