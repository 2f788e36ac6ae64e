using static Game.QEL_Constants;

namespace Game;

// Reads the player's progress at the start of the game. Missing values are stored with their initial value.
public sealed partial class QEL_Hero
{
    public int nHigh_Score_Chase, nTotScore_Chase, nTotScore_Mission;
    public int nTutorial, nTot_KickCount, nTot_ThrowCount, nChaseTotAttemps, nLuckyWheel_SpinCount;
    public double fLuckyWheel_Spin_AddedTime;
    public int nChaseNewBadge, nMpNewBadge, nDcNewBadge, nMissionNewBadge;
    public int nChaseUnlockAlert, nMpUnlockAlert, nDcUnlockAlert;
    public bool bCanShowMpUnlockAlert, bCanShowDcUnlockAlert;

    public int nLuckyWheelHandAnim, nCoinWatchVideoHandAnim, nDailyChallenge_PrefillLevSel;
    public List<QEL_CaughtDetails> pQEL_CaughtDet = [];

    public int nTutorialLevelCount = 5;
    public int[] nTutorialStartPath = [25, 25, 25, 29, 15], nTutorialAIindex = [0, 1, 2, 0, 0];

    public void getSavedDatas()
    {
        QEL_Preference preferences = QEL_Preference.getInstance();

        nHigh_Score_Chase = Read(playerPref_HighScore_Chase, 0);
        nTotScore_Chase = Read(playerPref_TotScore_Chase, 0);
        nTotScore_Mission = Read(playerPref_TotScore_Mission, 0);
        nTotNoOfCoins = Math.Max(0, Read(playerPref_TotCoins, nTotNoOfCoins));
        nMusic = Read(playerPref_Music, 0);
        nSound = Read(playerPref_Sound, 0);
        nGameNotification = Read(playerPref_Notification, 0);
        nTotKeysCount = Math.Max(0, Read(playerPref_TotKeyCount, nTotKeysCount));
        nTutorial = Read(playerPref_Tutorial, 0);
        nChaseNewBadge = Read(playerPref_chaseNewBadge, 1);
        nMpNewBadge = Read(playerPref_MultiPlayerNewbadge, 1);
        nDcNewBadge = Read(playerPref_DailyChallengeNewbadge, 1);
        nTot_KickCount = Read(playerPref_KickCount, 0);
        nTot_ThrowCount = Read(playerPref_ThrowCount, 0);
        QEL_GameView.newPlayerName = Read(PlayerPref_DefaultName, QEL_GameView.newPlayerName);
        QEL_GameView.nNickNameAlert = Read(playerPref_NickNameAlert, QEL_GameView.nNickNameAlert);
        pQEL_CaughtDet = [];
        retrive_CaughtDetails();
        if (!preferences._isKey_AlreadyPresent(playerPref_AdsIgonreFirstInstall))
        {
            preferences._Set(playerPref_AdsIgonreFirstInstall, 0);
            preferences._Set(playerPref_AdsIgonreFirstInstall_StrtTime, (float)QEL_GameView.currentTimeSecs());
        }
        nChaseTotAttemps = Read(playerPref_chaseTotAttempts, 0);
        nLuckyWheel_SpinCount = Read(playerPref_SpinCount, 0);
        fLuckyWheel_Spin_AddedTime = Read(playerPref_SpinTime, 0.0);
        nLuckyWheelHandAnim = Read(playerPref_LW_HandAnim, 0);
        nChaseUnlockAlert = Read(playerPref_ChaseUnlockAlert, 1);
        nMpUnlockAlert = Read(playerPref_MultiPlayerLockAlert, 1);
        nDcUnlockAlert = Read(playerPref_DailyChallengeUnlockAlert, 1);
        bCanShowMpUnlockAlert = bCanShowDcUnlockAlert = false;
        nCoinWatchVideoHandAnim = Read(playerPref_CoinWatchvideo_HandAnim, 0);
        nMissionNewBadge = Read(playerPref_Mission_NewBadge, 0);
        pQEL_DailyChallenge = [];
        fDaily_Challenge_AddedTime = preferences._Get(playerPref_DailyChallenge_LastAddedTime, 0.0);
        AddMissingStars();
        int initialPrefill = QEL_GameView.pMapObj.getUnlockedLevel() < 21 ? 1 : 0;
        nDailyChallenge_PrefillLevSel = preferences.GetOrAdd(playerPref_DailyChallenge_PreFilledLev, initialPrefill, valueIfDamaged: 0);

        // Only store the initial values here. Other code reads the current values from the store.
        Read(playerPref_HighScore_Mission, 0);
        Read(playerPref_Tot3StarCount, 0);
        Read(playerPref_FriendsUpdate, 0);
        Read(playerPref_DailyChallenge_HandAnim, 0);
        Read(PlayerPref_CloudDataFirstLoad, 0);

        Copy_v111_DailyChallengeDatas();
        preferences._SaveAll();

        T Read<T>(string key, T initialValue) where T : notnull => preferences.GetOrAdd(key, initialValue);
    }
}
