using Engine;

namespace Game;

// Races: data that all race screens share, and remote settings.
public sealed partial class QEL_GameView
{
    /// <summary>Manages the online races. It exists even when no race is running.</summary>
    public static QEL_MultiplayerManager pMultiplayerManager = new();

    /// <summary>The current race, and the player's progress in the leagues.</summary>
    internal static QEL_MultiplayerData RaceData => pMultiplayerManager.pMultiplyerData;

#nullable disable annotations
    public static QEL_MP_Timer pMP_timer;
    public static SceneObject CanMultiPlayerGameQuitCanvas;

    public static bool bUpdateInterval, bMP_ExitAlertClicked, bDecreaseCoinAnim;
    public static bool bGameOverPlayerListAnim, bSetActivePlayerPre;
    public static float fPlayerMoveAnimTime, fPlayerMoveAnimTotTime, fDecreaseCoinTime, fDecreaseCoinTotTime, nTempCoinCount;
    public static int nReduceCoin, nTotalCoin, nMP_ModeGameType = -1;
    public static int nTimeInter = QEL_Constants.SECONDS_PER_DAY; // the minimum time between two recommendations to update the game
    public static int[] nArrModeProb = new int[10];

    // ---- Remote settings

    public static int nMp_ButtonState, nMp_VersionCtrl, nMP_FreeTrialcount;
    public static string sMP_RoomProb, sMP_GameTimeProb, sMP_GameTime, sMp_LeagueCoin, sMp_RoomWaitingTime, sMastercheckTime, sMP_Coin_GameTime;
    public static string sMp_ModeProbData, sMp_BtnPlacements_Prob, sMp_FirebaseGameVersion, sMpGameVersion = "";

    private static void ResetRaceSettings()
    {
        nMp_ButtonState = 1;
        nMp_VersionCtrl = 1;
        nMP_FreeTrialcount = 3;
        sMP_RoomProb = "50~30~20";
        sMP_GameTimeProb = "35~50~15";
        sMp_LeagueCoin = "100~250~300~300~400~400~500~500~500";
        sMp_RoomWaitingTime = "25~20";
        sMp_ModeProbData = "17~22~8~7~5~7~21~13";
        sMastercheckTime = "1~2";
        sMP_GameTime = "90~120~180";
        sMP_Coin_GameTime = "60~90~120";
        sMp_BtnPlacements_Prob = "20~30~50";
        sMp_FirebaseGameVersion = sMpGameVersion = GameVersionText;
    }
}
