using System.Globalization;
using Engine;

namespace Game;

// Race lobby: searches for a race when the player presses Play, and begins the run.
public sealed partial class QEL_GameView
{
    private const float StandingsRefreshSeconds = 4;

    private const double MaxDoublePressSeconds = 0.7;

    private static double raceSearchStartTime;

    /// <summary>
    /// While this is true, the Cancel button ignores presses. It replaces the Play button, so pressing Enter twice on Play would cancel the search.
    /// Double clicks with the mouse are ignored on all buttons.
    /// </summary>
    internal static bool HasRaceSearchJustStarted => Clock.RealTime - raceSearchStartTime < MaxDoublePressSeconds;

    /// <summary>Opens the race lobby.</summary>
    public static void MultiplayerButtonEvent()
    {
        QEL_MultiplayerManager raceManager = pMultiplayerManager;
        fPlayerMoveAnimTotTime = StandingsRefreshSeconds;
        raceManager.createMP_Manager();
        QEL_MP_NetworkManager.players.Clear();
        setScreenMode(ScreenModes.Screen_MultiPlayer);
        SetVisible(raceManager.MP_Game_canvas, false);
        RaceData.bMultiPlayerMode = RaceData.bEndlessRunModeGameover = RaceData.bEndlessRunMode = false;
        bool hasLeftRoom = !QEL_MP_NetworkManager.Rooms.IsConnected || QEL_MultiplayerManager.ConnectionState == RaceConnectionState.Leaving;
        if (hasLeftRoom || bMP_ExitAlertClicked) raceManager.pMP_LeaderboardScript.setMP_CanvasData();
        bMP_ExitAlertClicked = false;
    }

    // ---- Play

    public static void canvas_Multiplayer_PlayEvent()
    {
        pHero.PlayClickSound();
        pMultiplayerManager.pMP_LeaderboardScript.HidePlayHint();
        MultiplayerPlayBtn_Event();
    }

    /// <summary>
    /// Searches for a race. Shows a message instead if the player is offline or has too few coins, or if the game recommends an update.
    /// </summary>
    public static void MultiplayerPlayBtn_Event()
    {
        QEL_MultiplayerManager raceManager = pMultiplayerManager;
        MP_LeaderboardCanvasScript lobby = raceManager.pMP_LeaderboardScript;
        fPlayerMoveAnimTotTime = StandingsRefreshSeconds;
        if (!CheckOnline()) return;
        if (Server.RoomServiceOverride is null && qelSocialShare.WarnIfServerIsLocal()) return; // other players can't reach a server on this computer
        if (TryRecommendUpdate()) return;
        if (lobby.nFreeTrialCnt == 0 && Wallet.GetMissingAmount(Currency.Coin, RaceData.EntryFee) is > 0 and var missingCoins)
        {
            lobby.setMP_NotEnoughCoinAlert(missingCoins);
            return;
        }
        raceManager.destroyTimer(); // ends an earlier race or search
        raceManager.createMP_Manager();
        raceSearchStartTime = Clock.RealTime;
        lobby.setMP_PlayCanvasData(true);
        if (lobby.nFreeTrialCnt == 0) Decrease_Coin(RaceData.EntryFee);

        QEL_MP_NetworkManager.nRoomLength = GetRandomSeatCount();
        SetRoomPlayerProperties(QEL_MP_NetworkManager.Rooms.LocalPlayer);
        QEL_MP_NetworkManager.ConnectInUpdate = true;
        raceManager.createTimer();
        RaceData.nPrevLeague = RaceData.nCurrLeague;
    }

    private static int GetRandomSeatCount()
    {
        int[] seatCounts = [8, 4, 2];
        return seatCounts[WeightedChoice.FindIndex(RaceData.nMaxPlayerProb.AsSpan(0, seatCounts.Length), RandomValueGen(0, 100))];
    }

    private static void SetRoomPlayerProperties(RoomPlayer player)
    {
        player.Set_MP_PlayerName(DisplayName);
        player.Set_MP_PlayerPlayingStatus(true);
        player.Set_MP_PlayerCompletedStatus(false);
        player.Set_MP_PlayerMissionFailed(false);
        player.Set_MP_PlayerScore(0);
        player.Set_MP_PlayerCurrentStage(RaceData.nCurrLeague);
        player.SetMP_PlayersRank(QEL_Preference.getInstance()._Get(QEL_Constants.pref_mp_rank, 0));
    }

    // Recommends a newer version of the game, once a day at most and not on the first day. Returns whether the dialog is open.
    private static bool TryRecommendUpdate()
    {
        if (!bUpdateAlertOnce || !GameVersion.IsNewer(sMp_FirebaseGameVersion, sMpGameVersion)) return false;

        const string LastRecommendationTimeKey = QEL_Constants.playerPref_MP_LastShownUpdateGAmeTime;
        QEL_Preference store = QEL_Preference.getInstance();
        bool hasStoredTime = store._isKey_AlreadyPresent(LastRecommendationTimeKey);
        float lastRecommendationTime = store._Get(LastRecommendationTimeKey, 0f);
        long currentTime = currentTimeSecs();
        bool isDue = hasStoredTime && StoredTime.GetElapsedTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey) > nTimeInter;
        if (!hasStoredTime || isDue) StoredTime.SetToCurrentTime(ref lastRecommendationTime, currentTime, LastRecommendationTimeKey);
        if (isDue) pMultiplayerManager.pMP_LeaderboardScript.Go_UpdateAlert.IsActive = true;
        else bUpdateAlertOnce = false;
        return isDue;
    }

    /// <summary>Cancels the search for a race. The player has paid nothing yet.</summary>
    public static void canvas_Multiplayer_CancelEvent()
    {
        pHero.PlayClickSound();
        pMultiplayerManager.LeaveRace();
        pMultiplayerManager.pMP_LeaderboardScript.setMP_CanvasData();
    }

    public static void canvas_MP_NotEnoughAlert_StoreEvent()
    {
        pHero.PlayClickSound();
        pMultiplayerManager.LeaveRace();
        ShopScreenManager.OpenShop(ShopScreenTab.FREETAB);
    }

    public static void canvas_MP_NotEnoughAlert_LaterEvent() => pMultiplayerManager.pMP_LeaderboardScript.setNotEnough_Later(true);

    // ---- Entry fee

    /// <summary>Starts an animation that reduces the displayed coins. The player pays the fee only when the race begins.</summary>
    public static void Set_DecreaseCoinAnim(int nTotalCount, int nReducecount, float fAnimTime)
    {
        bDecreaseCoinAnim = true;
        fDecreaseCoinTime = 0;
        nTotalCoin = nTotalCount;
        nReduceCoin = nReducecount;
        fDecreaseCoinTotTime = fAnimTime;
    }

    public static void Decrease_Coin(int count) => Set_DecreaseCoinAnim(RaceData.DisplayedCoinCount, RaceData.DisplayedCoinCount - count, 1);

    public static void Decrease_Coin_SavePref()
    {
        Wallet.Remove(Currency.Coin, RaceData.EntryFee);
        QEL_Preference.getInstance()._SaveAll();
    }

    internal static string EntryFeeText => ReplaceWord(QEL_Constants.HundredToPlay, "99", RaceData.EntryFee.ToString(CultureInfo.InvariantCulture));

    // ---- Choice of the race

    /// <summary>Chooses a random kind of race, and returns the number of a random level of this kind.</summary>
    public static int MP_ModeProbData()
    {
        nArrModeProb = QEL_MultiplayerData.ParseNumbers(sMp_ModeProbData, nArrModeProb);
        int modeCount = RaceData.MP_ModeLevelData.GetLength(0);
        nMP_ModeGameType = WeightedChoice.FindIndex(nArrModeProb.AsSpan(0, modeCount), pHero.PlayerObj.getRandomNumber(100));
        return RaceData.MP_ModeLevelData[nMP_ModeGameType, RandomValueGen(0, RaceData.MP_ModeLevelData.GetLength(1))];
    }

    /// <summary>Returns the mission type of a race level. <paramref name="buttonID"/> is the number of the level.</summary>
    public static int getMP_MissionType(int buttonID)
    {
        int[,] predefinedLevels = pHero.nPreDefinedMultiplayerLevelInfo;
        int predefinedLevelCount = predefinedLevels.GetLength(0);
        if (buttonID < predefinedLevelCount) return predefinedLevels[buttonID, 0];
        int generatedIndex = buttonID - predefinedLevelCount, missionType = LevelCode.SplitCode(buttonID).Kind;
        if (generatedIndex < pHero.GeneratedLevelDatas.Length) missionType = LevelCode.SplitCode(pHero.GeneratedLevelDatas[generatedIndex]).Kind;
        return missionType switch
        {
            (int)MissionTypes.MT_Catching => (int)MissionTypes.MP_MT_EndlessRun,
            (int)MissionTypes.MT_BringBackHere => (int)MissionTypes.MT_Challenges,
            _ => missionType,
        };
    }

    /// <summary>Begins the race level with this number, and opens the dialog with its goal.</summary>
    public static void MP_mission_ButtonEvents(int buttonID)
    {
        pHero.pQelCamControl?.pCamFollow?.ReAssignValues();
        RaceData.bEndlessRunMode = getMP_MissionType(buttonID) == (int)MissionTypes.MP_MT_EndlessRun;
        if (RaceData.bEndlessRunMode) BeginChaseRobbery();
        else
        {
            pHero.nGameMode = (int)GameModeType.GMT_Missions;
            QEL_Hero.EndRobbery();
        }
        pHero.MP_SetLevelData(buttonID);
        QEL_Hero.StartRun(hasMissionDialog: !RaceData.bEndlessRunMode);
        pHero.StopMusicWithFade();
        set_MissionInfoScreenData();
    }

    // Prepares a chase. It begins with the robbery, while the dialog with the goal is still open.
    private static void BeginChaseRobbery()
    {
        pHero.Chase_RobbScene_DataSel();
        ResetRobberyProgress();
        pHero.nGameMode = (int)GameModeType.GMT_EndlessRun;
        pHero.pMissionData = new() { nMissionType = (int)MissionTypes.MP_MT_EndlessRun };
        pHero.ChasingMode_AIPlayerInfoSel(0, StreetMap.HomeStreetIndex, 0);
        pHero.pQelCamControl?.pCamFollow?.pAnim.resetAllValues();
    }

    // ---- Leaving the lobby

    public static void canvas_MultiplayerBackButtonEvent()
    {
        if (QEL_MultiplayerManager.bGameStartTimer) return;
        pHero.PlayClickSound();
        MultiplayerBackButtonEvent();
    }

    public static void MultiplayerBackButtonEvent()
    {
        MP_ClearData();
        homeScreenButtonEvents();
    }

    public static void MP_ClearData()
    {
        SetVisible(pMultiplayerManager.MP_Game_canvas, false);
        SetVisible(pMultiplayerManager.MP_Leaderboard_canvas, false);
        bDecreaseCoinAnim = RaceData.bMultiPlayerMode = false;
        pMultiplayerManager.LeaveRace();
    }

    /// <summary>Opens the free offers of the shop.</summary>
    public static void MP_FreeBtnEvent()
    {
        pHero.PlayClickSound();
        if (TryLeaveResult()) ShopScreenManager.OpenShop(ShopScreenTab.FREETAB);
    }

    /// <summary>Opens the menu in which the player chooses a character.</summary>
    public static void canvas_MenuBtnEvent()
    {
        pHero.PlayClickSound();
        if (TryLeaveResult()) OpenCharacterMenu();
    }

    // Leaves the result screen if it is open. Returns false if the player first has to confirm this.
    private static bool TryLeaveResult()
    {
        if (!IsRaceResultShown) return true;
        if (!CheckCanLeaveResult()) return false;
        pMultiplayerManager.LeaveRace();
        SetVisible(pMultiplayerManager.MP_GameOver_canvas, false);
        return true;
    }
}
