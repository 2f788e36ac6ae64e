namespace Game;

/// <summary>The levels of the game, and the levels that the player has played.</summary>
internal sealed class Levels(Robbers robbers, MapProgress mapProgress, WheelSpins wheelSpins)
{
    internal RemoteDifficulty RemoteDifficulty => field ??= new(robbers);

    // ---- What is loaded when the game starts

    internal LevelGenerator LevelGenerator { get; private set; } = null!;
    internal MapLevelStore StoredMapLevels { get; private set; } = null!;
    internal DailyLevelStore StoredDailyLevels { get; private set; } = null!;

    /// <summary>Loads the tables from which levels are created, and opens the databases of the levels that the player has played.</summary>
    internal void Load()
    {
        LevelGenerator = new();
        StoredMapLevels = new();
        StoredDailyLevels = new();
        LevelSequence.LoadLevelKinds();
        StartStreets.Load();
    }

    /// <summary>Loads the daily challenges, and repairs what was only partly saved because the game was killed.</summary>
    internal void LoadProgress()
    {
        DailyChallenges.LoadLastChallengeAddedTime();
        PlayedLevels.AddMissingStarsToMap();
        DailyChallenges.LoadPredefinedChallengesSetting();
        DailyChallenges.CopyListOfOldGameVersion();
    }

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new();
    internal PlayedLevels PlayedLevels => field ??= new(this, mapProgress);
    internal StartStreets StartStreets => field ??= new();
    internal DailyChallengeList DailyChallenges => field ??= new(this, mapProgress, wheelSpins);

    /// <summary>Creates the mission of a race level. It has no start street yet.</summary>
    internal Mission CreateRaceMission(int levelIndex)
    {
        LevelKind kind = LevelSequence.GetRaceLevelKind(levelIndex);
        return levelIndex < LevelSequence.PredefinedRaceLevelCount
            ? LevelGenerator.CreatePredefinedRaceLevel(kind) : LevelGenerator.GenerateRaceLevel(kind);
    }
}
