using Engine;

namespace Game;

// The kind of mission of each level, and the streets where its run can begin.
public sealed partial class QEL_Hero
{
    // A row for each level: the kind of mission and its variant.
    public int[,] nPreDefinedMissionLevelInfo = new int[0, 2], nPreDefinedMultiplayerLevelInfo = new int[0, 2];
    public int[,] nPreDefinedLevelInfo_DailyChallenge = new int[0, 2];

    /// <summary>The codes of the levels after these. Races use them too.</summary>
    public int[] GeneratedLevelDatas = [.. LevelPlan.Lines(Content.LoadText("Info/LevelCodes")!).SelectMany(static row => row.Split(',')).Select(LevelPlan.Number)];

    /// <summary>The streets where a run can start, for each part of the town.</summary>
    public List<QEL_ZoneData>[] ZoneData = new List<QEL_ZoneData>[QEL_Constants.nZoneCount];

    // The weights of the level codes. A higher weight makes a code more likely.
    private int[] levelCodeWeights = [];

    public void loadPredefinedMissionLevelInfo()
    {
        LevelPlan plan = LevelPlan.Load();
        levelCodeWeights = plan.Numbers("code-weights");
        (nPreDefinedMissionLevelInfo, nPreDefinedLevelInfo_DailyChallenge) = (plan.Pairs("missions"), plan.Pairs("daily"));
        loadPredefinedMultiplayerLevelInfo();
    }

    public void loadPredefinedMultiplayerLevelInfo() => nPreDefinedMultiplayerLevelInfo = LevelPlan.Load().Pairs("races");

    public void Load_ZoneDatas()
    {
        string[][] zones = LevelPlan.Load().Words("zones");
        for (int i = 0; i < ZoneData.Length; i++)
            ZoneData[i] = [.. zones[i].Select(static start => new QEL_ZoneData(LevelPlan.Number(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>
    /// Returns the kind of mission and the variant of a level on the map. They are −1 for
    /// lessons, and for levels beyond the tables, where they follow from the level's number.
    /// </summary>
    internal (int Kind, int Variant) missionOf(int level)
    {
        int fixedLevels = nPreDefinedMissionLevelInfo.GetLength(0);
        if (level < fixedLevels) return (nPreDefinedMissionLevelInfo[level, 0], nPreDefinedMissionLevelInfo[level, 1]);
        return level - fixedLevels < GeneratedLevelDatas.Length ? LevelCode.Unpack(GeneratedLevelDatas[level - fixedLevels]) : (-1, -1);
    }

    /// <summary>Draws a street where a run can start, in the given part of the town or, with −1, in any part.</summary>
    public QEL_ZoneData selectStartPathInfo(int index_zone)
    {
        List<QEL_ZoneData> zone = ZoneData[index_zone == -1 ? RandomStreams.Hero(0, ZoneData.Length) : index_zone];
        return zone[RandomStreams.Hero(0, zone.Count)];
    }

    /// <summary>
    /// Returns the picture of a level: 0 items to collect, 2 an item to bring back, 3 a word, 4 a catch, 5 a ball, 6 a bottle, 7 jumps, −1 none.
    /// </summary>
    public int getMissionModeInfo(int index)
    {
        if (index < 0) return -1;
        if (index < nTutorialLevelCount) return lessonPictures[index];

        (int kind, int variant) = missionOf(index);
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

    private static readonly int[] lessonPictures = [4, 6, 5, 4, 0];
}
