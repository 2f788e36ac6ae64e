using System.Runtime.InteropServices;
using Engine;
using static Game.MissionParams;

namespace Game;

/// <summary>
/// Generates levels. Each kind of mission has five variants, and every new level of the same kind and variant is a
/// little harder than the last one: the target increases each time, and so does one of four groups of other values.
/// </summary>
public sealed partial class QEL_LevelGenerator
{
    public enum INCREMENT_DATAS { INC_Target, INC_obstacleGroup1, INC_obstacleGroup2, INC_playerIncGroup, INC_missionBased }

    private const int KindCount = 6, VariantCount = 5, ColumnCount = 47, None = -1;

    // The indices are the kind of mission, the variant and the column.
    public int[,,] StartProb, MP_StartProb; // the first levels after the lessons
    public int[,,] BaseProb, MP_BaseProb; // all later levels
    public int[,,] IncProb, DecProb, MinProb, MaxProb;

    /// <summary>The columns that are reduced after failed runs, by kind of mission.</summary>
    public int[,] Mode_DecParamIdx;

    public int[] nMode_DecParamsTotCount;
    public string incBaseString = "0/0/0/0", incFinishdString = "1/1/1/1";

    /// <summary>The columns that increase together. The first index is a value of <see cref="INCREMENT_DATAS"/>.</summary>
    public int[,] Inc_Group;

    public int[] nInc_GroupTotCount;
    public string[] s3WordList, s4WordList, s5WordList, s6WordList, s7WordList, s8WordList, s9WordList;

    private readonly Draw draw;

    public QEL_LevelGenerator() : this(RandomStreams.Main) { }

    internal QEL_LevelGenerator(Draw draw)
    {
        this.draw = draw;
        Dictionary<string, int[,,]> tables = readTables();
        (StartProb, MP_StartProb, BaseProb, MP_BaseProb) = (tables["StartProb"], tables["MP_StartProb"], tables["BaseProb"], tables["MP_BaseProb"]);
        (IncProb, DecProb, MinProb, MaxProb) = (tables["IncProb"], tables["DecProb"], tables["MinProb"], tables["MaxProb"]);

        LevelPlan plan = LevelPlan.Load();
        (Mode_DecParamIdx, Inc_Group) = (plan.Table("retry-columns"), plan.Table("raise-groups"));
        (nMode_DecParamsTotCount, nInc_GroupTotCount) = (CountUsed(Mode_DecParamIdx), CountUsed(Inc_Group));

        ILookup<int, string> words = LevelPlan.Lines(Content.LoadText("Info/Words")!).ToLookup(static word => word.Length);
        (s3WordList, s4WordList, s5WordList, s6WordList) = ([.. words[3]], [.. words[4]], [.. words[5]], [.. words[6]]);
        (s7WordList, s8WordList, s9WordList) = ([.. words[7]], [.. words[8]], [.. words[9]]);
    }

    private static Dictionary<string, int[,,]> readTables()
    {
        Dictionary<string, int[,,]> tables = [];
        foreach (string line in LevelPlan.Lines(Content.LoadText("Info/LevelTables")!))
        {
            string[] parts = line.Split(':'), name = parts[0].Split(' ');
            if (!tables.TryGetValue(name[0], out int[,,]? table)) tables[name[0]] = table = new int[KindCount, VariantCount, ColumnCount];
            Span<int> row = Row(table, LevelPlan.Number(name[1]), LevelPlan.Number(name[2]));
            int column = 0;
            foreach (string number in parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries)) row[column++] = LevelPlan.Number(number);
        }
        return tables;
    }

    private static Span<int> Row(int[,,] table, int kind, int variant) => MemoryMarshal.CreateSpan(ref table[kind, variant, 0], ColumnCount);

    private static int[] CountUsed(int[,] groups) =>
        [.. Enumerable.Range(0, groups.GetLength(0)).Select(row => Enumerable.Range(0, groups.GetLength(1)).Count(i => groups[row, i] != None))];

    // ---- Levels of the map

    /// <summary>Returns one of the thirty levels after the lessons, as defined in the table.</summary>
    public QEL_Missions StarterLevelDatas(int selectedLevel, int givenMode, int givenBaseLevel) =>
        createStarterLevel(StartProb, selectedLevel, givenMode, givenBaseLevel);

    /// <summary>Generates the next level of a kind and variant.</summary>
    public QEL_Missions LevelGenerationDatas(int selectedLevel, int givenMode, int givenBaseLevel)
    {
        var (kind, variant) = KindAndVariant(selectedLevel, givenMode, givenBaseLevel);
        string state = StateKey(QEL_Constants.playerPref_LevelGeneration, kind, variant);
        return next(kind, variant, state, state);
    }

    private QEL_Missions createStarterLevel(int[,,] table, int level, int givenKind, int givenVariant)
    {
        var (kind, variant) = KindAndVariant(level, givenKind, givenVariant);
        var made = new QEL_Missions();
        fillLevel(made, Row(table, kind, variant), kind, variant, raceWords: QEL_GameView.Race.bMultiPlayerMode);
        return made;
    }

    private static (int Kind, int Variant) KindAndVariant(int level, int givenKind, int givenVariant) =>
        (givenKind == None ? level / VariantCount % KindCount : givenKind, givenVariant == None ? level % VariantCount : givenVariant);

    private static string StateKey(string name, int kind, int variant) => $"{name}{kind}{variant}";

    /// <summary>
    /// Generates a level that is harder than the last one. Continues from the first of the
    /// given states that exists, and stores the new level as the state for the next one.
    /// </summary>
    private QEL_Missions next(int kind, int variant, string state, params ReadOnlySpan<string> from)
    {
        Span<int> row = Row(BaseProb, kind, variant);
        QEL_Missions? last = null;
        foreach (string name in from) last ??= findStoredLevel(name, kind, variant);
        if (last is not null)
        {
            LevelColumns.WriteRow(last, row, items: true);
            increaseDifficulty(last, row);
        }
        QEL_Missions level = last ?? new() { incrementData = incBaseString };
        fillLevel(level, row, kind, variant, raceWords: false);
        ConvertArrayToString(level);
        QEL_Preference.getInstance()._Set(state, Json.Write(level));
        QEL_Preference.getInstance()._SaveAll();
        return level;
    }

    // Returns a stored state, or null if there is none or it can't be read. Without one, the levels of this kind start from the table again.
    private QEL_Missions? findStoredLevel(string name, int kind, int variant)
    {
        if (!QEL_Preference.getInstance()._isKey_AlreadyPresent(name)) return null;
        QEL_Missions? level = LevelSerializer.Read(QEL_Preference.getInstance()._Get(name, "null"));
        return level is not null && (level.nMissionType, level.nBaseLevelIdx) == (kind, variant)
            && level.incrementData.Split('/') is { Length: 4 } flags && Array.TrueForAll(flags, static flag => flag is "0" or "1") ? level : null;
    }

    private void increaseDifficulty(QEL_Missions level, Span<int> row)
    {
        if (level.incrementData == incFinishdString) level.incrementData = incBaseString;
        string[] flags = level.incrementData.Split('/');
        int group = draw(1, 5);
        for (int draws = 1; flags[group - 1] != "0" && draws < 51; draws++) group = draw(1, 5);
        flags[group - 1] = "1";
        level.incrementData = string.Join('/', flags);

        increaseGroup((int)INCREMENT_DATAS.INC_Target, row, level);
        increaseGroup(group, row, level);
    }

    private void increaseGroup(int group, Span<int> row, QEL_Missions level)
    {
        for (int i = 0; i < nInc_GroupTotCount[group]; i++)
            if (Inc_Group[group, i] is var column and not None)
                row[column] = Math.Min(
                    row[column] + IncProb[level.nMissionType, level.nBaseLevelIdx, column], MaxProb[level.nMissionType, level.nBaseLevelIdx, column]);
    }

    // ---- Creating a level from a row

    /// <summary>
    /// Copies a row into a level, and draws the values that the row leaves open. The
    /// order of the draws must not change, because all racers make the same draws.
    /// </summary>
    private void fillLevel(QEL_Missions level, ReadOnlySpan<int> row, int kind, int variant, bool raceWords, bool keepItem = false)
    {
        (level.nMissionType, level.nBaseLevelIdx) = (kind, variant);
        LevelColumns.ReadRow(level, row);
        drawWords(level, row, raceWords);
        if (level.nChallengesInnerItemType == (int)ChallengesTypes.CT_Jump_Slide)
            level.nChallengesInnerItemType = (int)(draw(0, 100) > 49 ? ChallengesTypes.CT_Slide : ChallengesTypes.CT_Jump);
        int items = Enum.GetValues<CollectionItemTypes>().Length;
        if (level.nCollectionInnerItemType != (int)CollectionItemTypes.Coins && !keepItem) level.nCollectionInnerItemType = draw(1, items);
        level.nBringBackItemInnerType = draw(0, Enum.GetValues<BringBackItems>().Length);
        drawItems(level, row, items - 1);
    }

    private void drawWords(QEL_Missions level, ReadOnlySpan<int> row, bool raceWords)
    {
        int length = row[(int)MP_WF_WordLength];
        if (length < 1)
        {
            level.WordTobeFind = "Null";
            return;
        }
        LevelColumns.SetValue(level, MP_WF_OringinalCharPlacingProb, row[(int)MP_WF_OringinalCharPlacingProb]);
        LevelColumns.SetValue(level, MP_WF_NoOfCharPer_20Mtr, row[(int)MP_WF_NoOfCharPer_20Mtr]);
        if (raceWords)
        {
            // There is room for seven letters.
            for (int i = 0; i < 5; i++) level.MP_WordTobeFind[i] = selectWordsBasedGivenLength(i < 3 || length > 6 ? length : length + 1);
            level.WordTobeFind = string.Concat(level.MP_WordTobeFind);
        }
        else level.WordTobeFind = selectWordsBasedGivenLength(length);
    }

    // Each item is drawn from a different range of kinds, so that no kind comes twice.
    private void drawItems(QEL_Missions level, ReadOnlySpan<int> row, int kinds)
    {
        int count = level.nNumOfMultipleCollection;
        for (int item = 0; item < count; item++)
        {
            int rangeSize = kinds / count;
            level.nMultipleCollectionDatas[item, (int)MultipleCollectionDetails.MCD_ObjType] = Math.Min(kinds, 1 + item * rangeSize + draw(0, rangeSize));
            for (var detail = MultipleCollectionDetails.MCD_ObjProb; detail <= MultipleCollectionDetails.MCD_PlacingProb; detail++)
                level.nMultipleCollectionDatas[item, (int)detail] = row[(int)LevelColumns.ColumnOf(detail, item)];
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
        return words.Length == 0 ? "ZUVA" : words[draw(0, words.Length)];
    }

    // ---- The items as text

    public void ConvertArrayToString(QEL_Missions pMission) => pMission.pMultipleCollectionDatasString = ItemTable.Write(pMission);

    public void GetArrayFromString(QEL_Missions pMission) => ItemTable.Read(pMission);
}
