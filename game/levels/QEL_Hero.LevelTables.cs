using Engine;

namespace Game;

// The kind of mission of each level, and the streets where its run can begin.
public sealed partial class QEL_Hero
{
    // One row per level: the kind of mission and the variant.
    public int[,] FirstLevelKinds = new int[0, 2], FirstRaceKinds = new int[0, 2];
    public int[,] FirstDailyChallengeKinds = new int[0, 2];

    /// <summary>The codes of the levels that follow the predefined ones. Races use them too.</summary>
    public int[] LevelCodes =
        [.. LevelPlan.GetDataLines(Content.LoadText("Info/LevelCodes")!).SelectMany(static row => row.Split(',')).Select(LevelPlan.ParseNumber)];

    /// <summary>The streets where a run can start, grouped by part of the town.</summary>
    public List<QEL_ZoneData>[] StartStreets = new List<QEL_ZoneData>[QEL_Constants.ZoneCount];

    // How likely each level code is when a daily challenge is chosen at random.
    private int[] levelCodeWeights = [];

    private void LoadLevelTables()
    {
        LevelPlan plan = LevelPlan.Load();
        levelCodeWeights = plan.GetNumbers("code-weights");
        FirstLevelKinds = plan.GetPairTable("missions");
        FirstDailyChallengeKinds = plan.GetPairTable("daily");
        LoadRaceTable();
    }

    private void LoadRaceTable() => FirstRaceKinds = LevelPlan.Load().GetPairTable("races");

    private void LoadStartStreets()
    {
        string[][] zones = LevelPlan.Load().GetWords("zones");
        for (int i = 0; i < StartStreets.Length; i++)
            StartStreets[i] = [.. zones[i].Select(static start => new QEL_ZoneData(LevelPlan.ParseNumber(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>
    /// Returns the kind of mission and the variant of a level on the map. Both are −1 for lessons, and for levels after the last level code. For the
    /// latter, the level generator calculates them.
    /// </summary>
    internal (int Kind, int Variant) GetMissionKind(int levelIndex) => GetMissionKind(levelIndex, FirstLevelKinds);

    /// <summary>Returns the same for a level of the map or of races. The first levels are in the given table, and the level codes follow.</summary>
    private (int Kind, int Variant) GetMissionKind(int levelIndex, int[,] firstLevels)
    {
        int codeIndex = levelIndex - firstLevels.GetLength(0);
        if (codeIndex < 0) return (firstLevels[levelIndex, 0], firstLevels[levelIndex, 1]);
        return codeIndex < LevelCodes.Length ? LevelCode.SplitCode(LevelCodes[codeIndex]) : (-1, -1);
    }

    /// <summary>Returns a random start street in the given part of the town. With −1, it can be in any part.</summary>
    private QEL_ZoneData GetRandomStartStreet(int index_zone)
    {
        List<QEL_ZoneData> streets = StartStreets[index_zone == -1 ? RandomStreams.StartStreetsAndChallenges(0, StartStreets.Length) : index_zone];
        return streets[RandomStreams.StartStreetsAndChallenges(0, streets.Count)];
    }

    /// <summary>
    /// Returns the number of the picture that represents a level on the map, or −1 for none. 0: items, 2: lost item, 3: word, 4: catch, 5: ball, 6:
    /// bottle, 7: jumps and slides.
    /// </summary>
    private int GetLevelPictureNumber(int index)
    {
        if (index < 0) return -1;
        if (index < LessonCount) return lessonPictureNumbers[index];

        (int kind, int variant) = GetMissionKind(index);
        if (kind < 0)
        {
            if (retrive_Saved_LevelData(index, (int)StoredDataType.Level) is not { } stored) return -1;
            (kind, variant) = ((int)stored.Type, stored.Variant);
        }
        return (MissionType)kind switch
        {
            MissionType.BringBack => 2,
            MissionType.Word => 3,
            MissionType.Catch => 4,
            MissionType.Challenge => variant switch { 0 or 1 => 6, 2 or 3 => 5, _ => 7 },
            _ => 0,
        };
    }

    private static readonly int[] lessonPictureNumbers = [4, 6, 5, 4, 0];
}
