namespace Game;

/// <summary>
/// What other programs can change in the game, such as a provider of adverts and offers. The game only reads these members. It never sets them itself,
/// so they have no effect in a normal game.
/// </summary>
internal static class ExternalControl
{
    /// <summary>Whether another program shows an offer. The home screen then gets no free spin, and a new spin isn't announced.</summary>
    public static bool IsOfferOpen;

    /// <summary>
    /// Whether another program tells the player about a new version of the game. The home screen then gets no free spin, and a won mission unlocks nothing.
    /// </summary>
    public static bool IsUpdateDialogOpen;

    /// <summary>The ids for a provider of adverts. The game's own adverts need none.</summary>
    public static string InterstitialAdUnitId = "", RewardedVideoAdUnitId = "";

    /// <summary>Returns the picture of a level on the map, instead of <see cref="LevelSequence.GetMapPicture"/>.</summary>
    public static Func<int, MapPicture>? MapPictureSelector;

    /// <summary>Receives each run that ends, with its stars and the player's total score, instead of <see cref="RunResults"/>.</summary>
    public static Action<Run, int, int>? ResultHandler;

    /// <summary>Returns the score with which a level was won in another installation, or 0.</summary>
    public static Func<int, int>? ImportedScoreReader;

    /// <summary>Called before the music is started or stopped.</summary>
    public static Action? MusicRequestHandler;
}
