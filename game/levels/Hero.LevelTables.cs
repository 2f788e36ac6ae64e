using Engine;

namespace Game;

// The kind of mission of each level, and the streets where its run can begin.
public sealed partial class Hero
{
    internal const int ZoneCount = 5; // parts of the town where a run can start

    // One row per level: its MissionType and variant.
    public int[,] FirstLevelKinds = new int[0, 2], FirstRaceKinds = new int[0, 2];
    private int[,] firstDailyChallengeKinds = new int[0, 2];

    /// <summary>The codes of the levels that follow the predefined ones. Races use them too.</summary>
    public int[] LevelCodes =
        [.. LevelPlan.GetDataLines(Content.LoadText("Info/LevelCodes")!).SelectMany(static row => row.Split(',')).Select(LevelPlan.ParseNumber)];

    /// <summary>The streets where a run can start, grouped by part of the town.</summary>
    private List<StartStreet>[] startStreets = new List<StartStreet>[ZoneCount];

    // How likely each level code is when a daily challenge is chosen at random.
    private int[] levelCodeWeights = [];

    private void LoadLevelTables()
    {
        LevelPlan plan = LevelPlan.Load();
        levelCodeWeights = plan.GetNumbers("code-weights");
        FirstLevelKinds = plan.GetPairTable("missions");
        firstDailyChallengeKinds = plan.GetPairTable("daily");
        LoadRaceTable();
    }

    private void LoadRaceTable() => FirstRaceKinds = LevelPlan.Load().GetPairTable("races");

    private void LoadStartStreets()
    {
        string[][] zones = LevelPlan.Load().GetWords("zones");
        for (int i = 0; i < startStreets.Length; i++)
            startStreets[i] = [.. zones[i].Select(static start => new StartStreet(LevelPlan.ParseNumber(start[..^1]), start[^1] == 'r'))];
    }

    /// <summary>Returns the kind of a level on the map.</summary>
    internal LevelKind GetLevelKind(int levelIndex) => GetLevelKind(levelIndex, FirstLevelKinds);

    /// <summary>Returns the kind of a race level.</summary>
    internal LevelKind GetRaceLevelKind(int levelIndex) => GetLevelKind(levelIndex, FirstRaceKinds);

    // The first levels are in the given table, and the level codes follow. For all later levels, the index itself is the code.
    private LevelKind GetLevelKind(int levelIndex, int[,] firstLevels)
    {
        int codeIndex = levelIndex - firstLevels.GetLength(0);
        if (codeIndex < 0) return new((MissionType)firstLevels[levelIndex, 0], firstLevels[levelIndex, 1]);
        return LevelKind.FromCode(codeIndex < LevelCodes.Length ? LevelCodes[codeIndex] : levelIndex);
    }

    /// <summary>Returns a random start street in the given part of the town. With −1, it can be in any part.</summary>
    private StartStreet GetRandomStartStreet(int zoneId)
    {
        List<StartStreet> streets = startStreets[zoneId == -1 ? RandomStreams.StartStreetsAndChallenges(0, startStreets.Length) : zoneId];
        return streets[RandomStreams.StartStreetsAndChallenges(0, streets.Count)];
    }

    /// <summary>
    /// Returns the number of the picture that represents a level on the map, or −1 for none. 0: items, 2: lost item, 3: word, 4: catch, 5: ball, 6:
    /// bottle, 7: jumps and slides.
    /// </summary>
    private int GetLevelPictureNumber(int levelIndex)
    {
        if (levelIndex < 0) return -1;
        if (levelIndex < Lesson.Count) return lessonPictureNumbers[levelIndex];
        // A level after the last level code gets its picture when the player has played it.
        if (levelIndex >= FirstLevelKinds.GetLength(0) + LevelCodes.Length && FindStoredLevel(levelIndex) is null) return -1;

        LevelKind kind = GetLevelKind(levelIndex);
        return kind.Type switch
        {
            MissionType.BringBack => 2,
            MissionType.Word => 3,
            MissionType.Catch => 4,
            MissionType.Challenge => kind.Variant switch { 0 or 1 => 6, 2 or 3 => 5, _ => 7 },
            _ => 0,
        };
    }

    private static readonly int[] lessonPictureNumbers = [4, 6, 5, 4, 0];
}
