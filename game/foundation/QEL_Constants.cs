using Engine;

namespace Game;

// Fields that are set at start-up are null until then.
#nullable disable annotations

/// <summary>
/// Constants and shared state of the whole game: measures and limits, names and paths, and the texts of the screens.
/// Each subject has a file of its own.
/// </summary>
public static partial class QEL_Constants
{
    // ---- Currencies and characters

    internal static int CoinBalance = 100; // replaced by the stored number at start-up, like the keys
    internal static int KeyBalance = 3;
    internal static int CollectedCoinCount; // in the present run
    internal static int RevivePrice = 1; // doubles whenever the player pays for a revive in the same run

    // ---- Upgrades: the bought levels, and the factors that are calculated from them

    internal static int[] UpgradeLevels; // the number of bought levels of each upgrade

    internal static int ScoreFactor = 1;
    internal static float SmallHealthEnergy;
    internal static float HealthKitEnergy;
    internal static float BottleWeightFactor;
    internal static float BallWeightFactor;

    // ---- Intervals between two offers, in seconds

    internal const int SecondsPerDay = 86400;
    internal const int FirstActivitySuggestionIntervalSeconds = 1800;
    internal const int ActivitySuggestionIntervalSeconds = SecondsPerDay * 2;
    internal const int UpgradeSuggestionIntervalSeconds = 43200;
    internal const int ChaseRetriesBeforeUpgradeSuggestion = 4; // retries
    internal static int VideoWaitMinutes = 3; // minutes between two rewarded videos

    internal static readonly int[] NickNameLevels = [8]; // levels after which the game asks for a nickname

    internal static bool IsButtonHeld; // whether a button that was drawn in immediate mode is held down

    // ---- Pictures and their paths, set by the screen controller

    internal static string[] RobberFacePaths = new string[10];
    internal static string[] HeroFacePaths = new string[13];
    internal static string[] CollectionItemPicturePaths;
    internal static string[] BringBackItemPicturePaths;
    internal static Picture[] BringBackItemPictures;
}
