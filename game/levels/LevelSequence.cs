using Engine;

namespace Game;

/// <summary>
/// The pictures that represent the levels on the map. The numbers must not change, because programs that use the old names (given/) know them.
/// </summary>
internal enum MapPicture { None = -1, Items = 0, LostItem = 2, Word = 3, Catch = 4, Ball = 5, Bottle = 6, JumpOrSlide = 7 }

/// <summary>Which kind of mission each level of the map, each race level and each daily challenge has.</summary>
internal sealed class LevelSequence
{
    private static readonly MapPicture[] lessonMapPictures = [MapPicture.Catch, MapPicture.Bottle, MapPicture.Ball, MapPicture.Catch, MapPicture.Items];

    // One row per level: its MissionType and variant.
    private int[,] predefinedLevelKinds = new int[0, 2], predefinedRaceLevelKinds = new int[0, 2], predefinedDailyChallengeKinds = new int[0, 2];

    // The codes of the levels that follow the predefined ones. Races use them too.
    private readonly int[] levelKindCodes =
        [.. LevelPlan.GetLinesWithoutComments(Content.LoadText("Info/LevelCodes")!)
            .SelectMany(static line => line.Split(',')).Select(LevelPlan.ParseNumber)];

    // How likely each code is when a daily challenge is chosen at random.
    private int[] levelKindCodeWeights = [];

    public IReadOnlyList<int> LevelKindCodes => levelKindCodes;

    /// <summary>The number of levels, including the lessons, whose kind comes from a table. The kinds of the next levels come from <see cref="LevelKindCodes"/>.</summary>
    public int PredefinedLevelCount => predefinedLevelKinds.GetLength(0);

    public int PredefinedRaceLevelCount => predefinedRaceLevelKinds.GetLength(0);

    public void LoadLevelKinds()
    {
        LevelPlan plan = LevelPlan.Load();
        levelKindCodeWeights = plan.GetNumbers("code-weights");
        predefinedLevelKinds = plan.GetNumberPairTable("missions");
        predefinedDailyChallengeKinds = plan.GetNumberPairTable("daily");
        LoadRaceLevelKinds();
    }

    private void LoadRaceLevelKinds() => predefinedRaceLevelKinds = LevelPlan.Load().GetNumberPairTable("races");

    /// <summary>Returns the kind of a level on the map.</summary>
    public LevelKind GetLevelKind(int levelIndex) => GetLevelKind(levelIndex, predefinedLevelKinds);

    /// <summary>Returns the kind of a race level.</summary>
    public LevelKind GetRaceLevelKind(int levelIndex) => GetLevelKind(levelIndex, predefinedRaceLevelKinds);

    /// <summary>Returns the mission type of a race level.</summary>
    public MissionType GetRaceMissionType(int levelIndex) => GetRaceLevelKind(levelIndex).Type switch
    {
        MissionType.Catch => MissionType.ChaseRace,
        MissionType.BringBack => MissionType.Challenge,
        var missionType => missionType,
    };

    // The kinds of the first levels are in the given table, and those of the next levels in levelKindCodes. For all later levels, the index is the code.
    private LevelKind GetLevelKind(int levelIndex, int[,] predefinedKinds)
    {
        int codeIndex = levelIndex - predefinedKinds.GetLength(0);
        if (codeIndex < 0) return new((MissionType)predefinedKinds[levelIndex, 0], predefinedKinds[levelIndex, 1]);
        return LevelKind.FromCode(codeIndex < levelKindCodes.Length ? levelKindCodes[codeIndex] : levelIndex);
    }

    /// <summary>Returns the kind of a new daily challenge. The first ones can come from a table, later ones are random.</summary>
    public LevelKind ChooseDailyChallengeKind(int challengeIndex, bool usesPredefinedKinds) =>
        usesPredefinedKinds && challengeIndex < predefinedDailyChallengeKinds.GetLength(0)
            ? GetLevelKind(challengeIndex, predefinedDailyChallengeKinds)
            : LevelKind.FromCode(ChooseRandomLevelKindCode());

    /// <summary>Returns the code of a random level kind. Codes with a higher weight are more likely.</summary>
    public int ChooseRandomLevelKindCode()
    {
        // The seed also contains a random number, so that two calls at the same moment return different codes.
        var random = new SeededRandom(Clock.UtcNow.Ticks.GetHashCode() + RandomStreams.StartStreetsAndChallenges(0, 30));
        // The sum isn't evenly distributed, so some kinds of challenges are more frequent. Another formula would change how often each kind appears.
        int randomWeight = (NextNumber() % 89 + NextNumber() % 991 + NextNumber() % 9967) % levelKindCodeWeights.Sum();
        return WeightedChoice.FindIndexInclusive(levelKindCodeWeights, randomWeight);

        int NextNumber() => random.Next(0, int.MaxValue);
    }

    /// <summary>Returns the picture that represents a level on the map.</summary>
    public MapPicture GetMapPicture(int levelIndex, PlayedLevels playedLevels)
    {
        if (levelIndex < 0) return MapPicture.None;
        if (levelIndex < Lesson.LessonCount) return lessonMapPictures[levelIndex];
        // A level after the last code gets its picture when the player has played it.
        if (levelIndex >= PredefinedLevelCount + levelKindCodes.Length && playedLevels.Find(levelIndex) is null) return MapPicture.None;

        LevelKind kind = GetLevelKind(levelIndex);
        return kind.Type switch
        {
            MissionType.BringBack => MapPicture.LostItem,
            MissionType.Word => MapPicture.Word,
            MissionType.Catch => MapPicture.Catch,
            MissionType.Challenge => kind.Variant switch { 0 or 1 => MapPicture.Bottle, 2 or 3 => MapPicture.Ball, _ => MapPicture.JumpOrSlide },
            _ => MapPicture.Items,
        };
    }
}
