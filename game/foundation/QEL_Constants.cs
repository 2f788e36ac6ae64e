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

    public static int nTotNoOfCoins = 100; // replaced by the stored number at start-up, like the keys
    public static int nTotKeysCount = 3;
    public static int nNoOfCollectedCoins; // in the present run
    public static int nNoOfKeysToRevive = 1; // doubles whenever the player pays for a revive in the same run

    // ---- Upgrades: the bought levels, and the factors that are calculated from them

    public static int[] nUpgrade_CurState; // the number of bought levels of each upgrade
    public static string[] playerPref_Upgrade_CurStateKey; // the key under which each of these numbers is stored

    public static int Multiplier_Score = 1;
    public static float Multiplier_MedPlus;
    public static float Multiplier_MedKit;
    public static float Multiplier_Bottle;
    public static float Multiplier_Ball;

    // ---- Intervals between two offers, in seconds

    public const int SECONDS_PER_DAY = 86400;
    public const int initialGameEndAlertInterval = 1800;
    public const int GameEndAlertInterval = SECONDS_PER_DAY * 2;
    public const int GameOverAlertInappTypeInterval = 43200;
    public const int nGameOverAlertTypeShowOnChaseRetryCount = 4; // retries
    public static int REWARD_VIDEO_TOTAL_TIME = 3; // minutes between two rewarded videos

    public static readonly int[] nNickNameLevels = [8]; // levels after which the game asks for a nickname

    public static bool isButtonClicked; // whether a button that was drawn in immediate mode is held down

    // ---- Pictures and their paths, set by the screen controller

    public static string[] AIPlayer_FacePicx = new string[10];
    public static string[] Hero_FacePicx = new string[13];
    public static string[] collectionItemsImg;
    public static string[] BringBackItemsImg;
    public static Picture[] CanvasBringBack;
}
