namespace Game;

/// <summary>The levels of the game, and the levels that the player has played.</summary>
internal sealed class Levels(Hero hero, Robbers robbers, MapProgress mapProgress, WheelSpins wheelSpins, RemoteSettings remoteSettings)
{
    internal RemoteDifficulty RemoteDifficulty => field ??= new(remoteSettings, robbers);

#nullable disable annotations

    internal LevelGenerator LevelGenerator { get; set; }
    internal MapLevelStore StoredLevels { get; set; }
    internal DailyLevelStore StoredDailyLevels { get; set; }

    /// <summary>Returns the number of the picture of a level on the map.</summary>
    internal Func<int, int> MapPictureNumberSelector { get; set; }


#nullable restore annotations

    /// <summary>Saves the stars and the score of a run. Other programs can replace it.</summary>
    internal Action<Run, int, int>? RunResultHandler { get; set; } = RunResults.SaveStarsAndReportScore;

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new();
    internal PlayedLevels PlayedLevels => field ??= new(this, mapProgress);
    internal StartStreets StartStreets => field ??= new(hero);
    internal DailyChallengeList DailyChallenges => field ??= new(this, mapProgress, wheelSpins);
}
