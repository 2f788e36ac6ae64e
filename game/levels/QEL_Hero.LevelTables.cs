using Engine;

namespace Game;

// The kind of mission of each level, and the streets where its run can begin.
public sealed partial class QEL_Hero
{
    // One row per level: the kind of mission and the variant.
    public int[,] nPreDefinedMissionLevelInfo = new int[0, 2], nPreDefinedMultiplayerLevelInfo = new int[0, 2];
    public int[,] nPreDefinedLevelInfo_DailyChallenge = new int[0, 2];

    /// <summary>The codes of the levels that follow the predefined ones. Races use them too.</summary>
    public int[] GeneratedLevelDatas =
        [.. LevelPlan.GetDataLines(Content.LoadText("Info/LevelCodes")!).SelectMany(static row => row.Split(',')).Select(LevelPlan.ParseNumber)];

    /// <summary>The streets where a run can start, grouped by part of the town.</summary>
    public List<QEL_ZoneData>[] ZoneData = new List<QEL_ZoneData>[QEL_Constants.nZoneCount];

    // How likely each level code is when a daily challenge is chosen at random.
    private int[] levelCodeWeights = [];

    public void loadPredefinedMissionLevelInfo()
    {
        LevelPlan plan = LevelPlan.Load();
        levelCodeWeights = plan.GetNumbers("code-weights");
        nPreDefinedMissionLevelInfo = plan.GetPairTable("missions");
        nPreDefinedLevelInfo_DailyChallenge = plan.GetPairTable("daily");
        loadPredefinedMultiplayerLevelInfo();
    }

    public void loadPredefinedMultiplayerLevelInfo() => nPreDefinedMultiplayerLevelInfo = LevelPlan.Load().GetPairTable("races");

    public void Load_ZoneDatas()
    {
        string[][] zones = LevelPlan.Load().GetWords("zones");
        for (int i = 0; i < ZoneData.Length; i++)
            ZoneData[i] = [.. zones[i].Select(static start => new QEL_ZoneData(LevelPlan.ParseNumber(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>
    /// Returns the kind of mission and the variant of a level on the map. Both are −1 for lessons, and for levels after the last level code. For the
    /// latter, the level generator calculates them.
    /// </summary>
    internal (int Kind, int Variant) GetMissionKind(int levelIndex) => GetMissionKind(levelIndex, nPreDefinedMissionLevelInfo);

    /// <summary>Returns the same for a level of the map or of races. The first levels are in the given table, and the level codes follow.</summary>
    private (int Kind, int Variant) GetMissionKind(int levelIndex, int[,] firstLevels)
    {
        int codeIndex = levelIndex - firstLevels.GetLength(0);
        if (codeIndex < 0) return (firstLevels[levelIndex, 0], firstLevels[levelIndex, 1]);
        return codeIndex < GeneratedLevelDatas.Length ? LevelCode.SplitCode(GeneratedLevelDatas[codeIndex]) : (-1, -1);
    }

    /// <summary>Returns a random start street in the given part of the town. With −1, it can be in any part.</summary>
    public QEL_ZoneData selectStartPathInfo(int index_zone)
    {
        List<QEL_ZoneData> streets = ZoneData[index_zone == -1 ? RandomStreams.StartStreetsAndChallenges(0, ZoneData.Length) : index_zone];
        return streets[RandomStreams.StartStreetsAndChallenges(0, streets.Count)];
    }

    /// <summary>
    /// Returns the number of the picture that represents a level on the map, or −1 for none. 0: items, 2: lost item, 3: word, 4: catch, 5: ball, 6:
    /// bottle, 7: jumps and slides.
    /// </summary>
    public int getMissionModeInfo(int index)
    {
        if (index < 0) return -1;
        if (index < nTutorialLevelCount) return lessonPictureNumbers[index];

        (int kind, int variant) = GetMissionKind(index);
        if (kind < 0)
        {
            if (retrive_Saved_LevelData(index, (int)SavingDataType.SDT_LevelInfo) is not { } stored) return -1;
            (kind, variant) = (stored.nMissionType, stored.nBaseLevelIdx);
        }
        return (MissionTypes)kind switch
        {
            MissionTypes.MT_BringBackHere => 2,
            MissionTypes.MT_WordFinding => 3,
            MissionTypes.MT_Catching => 4,
            MissionTypes.MT_Challenges => variant switch { 0 or 1 => 6, 2 or 3 => 5, _ => 7 },
            _ => 0,
        };
    }

    private static readonly int[] lessonPictureNumbers = [4, 6, 5, 4, 0];
}
