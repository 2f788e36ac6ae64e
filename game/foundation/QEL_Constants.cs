using Engine;

namespace Game;

// What start-up makes is null until then.
#nullable disable annotations

/// <summary>
/// What the whole game agrees on: measures and limits, names and paths, the texts of the screens,
/// and the state that many subjects share. One file a subject.
/// </summary>
public static partial class QEL_Constants
{
    // ---- Currencies and characters

    public static int nTotNoOfCoins = 100; // replaced by the stored total at start-up, like the keys
    public static int nTotKeysCount = 3;
    public static int nNoOfCollectedCoins; // in this run
    public static int nNoOfKeysToRevive = 1; // doubles with every revive of a run

    // ---- Upgrades, set from their states by the shop

    public static int[] nUpgrade_CurState; // how many levels of each are bought
    public static string[] playerPref_Upgrade_CurStateKey; // under which each is stored

    public static int Multiplier_Score = 1;
    public static float Multiplier_MedPlus;
    public static float Multiplier_MedKit;
    public static float Multiplier_Bottle;
    public static float Multiplier_Ball;

    // ---- When screens offer something, in seconds

    public const int SECONDS_PER_DAY = 86400;
    public const int initialGameEndAlertInterval = 1800;
    public const int GameEndAlertInterval = SECONDS_PER_DAY * 2;
    public const int GameOverAlertInappTypeInterval = 43200;
    public const int nGameOverAlertTypeShowOnChaseRetryCount = 4; // retries
    public static int REWARD_VIDEO_TOTAL_TIME = 3; // minutes between two rewarded videos

    public static readonly int[] nNickNameLevels = [8]; // levels after which the game asks for a nickname

    public static bool isButtonClicked; // a hand-drawn button is held down

    // ---- Pictures, found by the screen controller

    public static string[] AIPlayer_FacePicx = new string[10];
    public static string[] Hero_FacePicx = new string[13];
    public static string[] collectionItemsImg;
    public static string[] BringBackItemsImg;
    public static Picture[] CanvasBringBack;
}
