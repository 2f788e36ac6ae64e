namespace Game;

/// <summary>The levels of the game, and the levels that the player has played.</summary>
internal sealed class Levels(PelloranGame game)
{
    internal Hero Hero => game.Hero;
    internal Town Town => game.Town;
    internal Run Run => game.Run;
    internal Profile Profile => game.Profile;
    internal Online Online => game.Online;
    internal Sounds Sounds => game.Sounds;
    internal GamePictures Pictures => game.Pictures;
    internal GameLanguage Language => game.Language;

    internal RemoteDifficulty RemoteDifficulty => field ??= new(this);

#nullable disable annotations

    internal LevelGenerator LevelGenerator { get; set; }
    internal MapLevelStore StoredLevels { get; set; }
    internal DailyLevelStore StoredDailyLevels { get; set; }

    /// <summary>Returns the number of the picture of a level on the map.</summary>
    internal Func<int, int> LevelPictureSelector { get; set; }

    /// <summary>Receives the result of each run.</summary>
    internal Action<int, int, int, int> RunResultHandler { get; set; }

#nullable restore annotations

    // ---- Levels

    internal LevelSequence LevelSequence => field ??= new(this);
    internal PlayedLevels PlayedLevels => field ??= new(this);
    internal StartStreets StartStreets => field ??= new();
    internal DailyChallengeList DailyChallenges => field ??= new(this);
}
