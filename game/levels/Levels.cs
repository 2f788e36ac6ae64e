namespace Game;

/// <summary>The levels of the game, and the levels that the player has played.</summary>
internal sealed class Levels(Hero hero, Robbers robbers, MapProgress mapProgress, WheelSpins wheelSpins, RemoteSettings remoteSettings)
{
    internal RemoteDifficulty RemoteDifficulty => field ??= new(remoteSettings, robbers);

    // ---- What is loaded when the game starts

    internal LevelGenerator LevelGenerator { get; private set; } = null!;
    internal MapLevelStore StoredMapLevels { get; private set; } = null!;
    internal DailyLevelStore StoredDailyLevels { get; private set; } = null!;

    /// <summary>Returns the number of the picture of a level on the map. Other programs can replace it.</summary>
    internal Func<int, int>? LevelIndexToMapPictureNumber { get; private set; }

    /// <summary>Loads the tables from which levels are created, and opens the databases of the levels that the player has played.</summary>
    internal void Load()
    {
        LevelGenerator = new();
        StoredMapLevels = new();
        StoredDailyLevels = new();
        LevelSequence.LoadLevelKinds();
        StartStreets.Load();
        LevelIndexToMapPictureNumber = levelIndex => (int)LevelSequence.GetMapPicture(levelIndex, PlayedLevels);
    }

    /// <summary>Loads the daily challenges, and repairs what was only partly saved because the game was killed.</summary>
    internal void LoadProgress()
    {
        DailyChallenges.LoadLastChallengeAddedTime();
        PlayedLevels.AddMissingStarsToMap();
        DailyChallenges.LoadPredefinedChallengesSetting();
        DailyChallenges.CopyListOfOldGameVersion();
    }

    /// <summary>Saves the stars and the score of a run. Other programs can replace it.</summary>
    internal Action<Run, int, int>? StarCountAndScoreHandler { get; set; } = RunResults.SaveStarsAndReportScore;

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new();
    internal PlayedLevels PlayedLevels => field ??= new(this, mapProgress);
    internal StartStreets StartStreets => field ??= new(hero);
    internal DailyChallengeList DailyChallenges => field ??= new(this, mapProgress, wheelSpins);
}
