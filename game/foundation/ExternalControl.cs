namespace Game;

/// <summary>
/// What programs that use the old names (given/) can change in the game, for example how results are saved. The game only reads these members.
/// Without such programs, they keep their initial values and have no effect.
/// </summary>
internal static class ExternalControl
{
    /// <summary>Whether a program shows an offer. Meanwhile, the player gets no free spin on the home screen, and a new spin isn't announced.</summary>
    public static bool IsOfferOpen;

    /// <summary>
    /// Whether a program tells the player about a new version of the game. Meanwhile, the player gets no free spin on the home screen, and a won mission
    /// unlocks nothing.
    /// </summary>
    public static bool IsUpdateDialogOpen;

    /// <summary>The ids for a provider of adverts. The game's own adverts need none.</summary>
    public static string InterstitialAdUnitId = "", RewardedVideoAdUnitId = "";

    /// <summary>Returns the picture of a level on the map, instead of <see cref="LevelSequence.GetMapPicture"/>.</summary>
    public static Func<int, MapPicture>? MapPictureSelector;

    /// <summary>
    /// Saves the result of a run, instead of <see cref="RunResults"/>. Receives the run, its stars, and the score for the leaderboard: the best score in
    /// chases, or the total score of all missions.
    /// </summary>
    public static Action<Run, int, int>? ResultHandler;

    /// <summary>Returns the score with which a level was won in another installation, or 0.</summary>
    public static Func<int, int>? ImportedScoreReader;

    /// <summary>Called before the game starts or stops the music.</summary>
    public static Action? MusicRequestHandler;
}
