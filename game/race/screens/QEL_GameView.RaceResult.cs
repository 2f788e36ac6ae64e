using System.Numerics;
using Engine;

namespace Game;

// Race result: ends the player's run, and animates the list of racers.
public sealed partial class QEL_GameView
{
    private const int FlyingCoinCount = 6;
    private const float FirstCoinDelaySeconds = 0.1f, NextCoinDelaySeconds = 0.065f, CoinFlightSeconds = 1 / (2 * QEL_Hero.CoinFlightSpeed);
    private const float FirstRacerRowDelaySeconds = 0.35f, NextRacerRowDelaySeconds = 0.12f, RacerRowDropHeight = 44, RacerRowFadeInSeconds = 0.25f;

    /// <summary>Ends the player's run in the race, sends the last score to the room and opens the result.</summary>
    /// <param name="nScore">The player's final score, or −1 to keep the current one.</param>
    /// <param name="type">The reason, one of <see cref="MP_GameOverOpt"/>.</param>
    public static void MultiplayerGameoverEvent(int nScore, int type)
    {
        QEL_MultiplayerManager raceManager = pMultiplayerManager;
        RoomPlayer me = QEL_MP_NetworkManager.Rooms.LocalPlayer;
        fPlayerMoveAnimTotTime = StandingsRefreshSeconds;
        pHero.CancelScheduledRaceEnd();
        QEL_Preference.getInstance()._Set(QEL_Constants.playerPref_MPAttempts, ++RaceData.nMPAttempts);

        if (nScore != -1) QEL_MP_NetworkManager.UpdateLocalPlayerScore(nScore);
        else if (pHero.IsCoinMission)
        {
            QEL_MP_NetworkManager.UpdateLocalPlayerScore(RaceData.MP_PlayerScore);
            me.AddScore(RaceData.MP_PlayerScore);
        }
        me.Set_MP_PlayerMissionFailed(type == (int)MP_GameOverOpt.Level_Failed);
        AddCoinsToPref();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
        SetVisible(SaveMeAlertCanvas, false);
        SetVisible(CanMultiPlayerGameQuitCanvas, false);
        SetVisible(raceManager.MP_Game_canvas, false);
        pHero._AudioSource3.Stop();
        pHero._AudioSource2.Stop();

        setScreenMode(ScreenModes.Screen_MultiPlayerGameOver);
        me.Set_MP_PlayerPlayingStatus(true);
        me.Set_MP_PlayerCompletedStatus(type != (int)MP_GameOverOpt.Player_Left);
        QEL_MP_NetworkManager.UpdateGamePlayerData();
        QEL_MP_CanvasManager.Canvas_GameOver_Clear();
        foreach (MP_RaceGroups group in raceManager.PlayerGroupList)
            foreach (int seat in group.strPlayerName.Keys) raceManager.pMP_GameOverScript.Canvas_GameOver_CreatePlayer(Racers[seat - 1], seat);

        RaceData.bMultiPlayerMode = RaceData.bEndlessRunMode = RaceData.bEndlessRunModeGameover = false;
        resetHeroAndAIPlayer();
        raceManager.pMP_GameOverScript.PlaceCharacterAndReward();
        bGameOverPlayerListAnim = bSetActivePlayerPre = true;
    }

    /// <summary>Adds the coins from the run to the player's coins, and resets their number, so that they are added only once.</summary>
    public static void AddCoinsToPref()
    {
        QEL_Hero.AddCoinsToWallet(pHero.CalculateRunCoins(isWon: false));
        QEL_Constants.nNoOfCollectedCoins = pHero.nCollectedItemCount = 0;
    }

    public static void resetHeroAndAIPlayer() => ResetTownSquare();

    // ---- Animation of the list

    private static void UpdateRaceResultAnimation()
    {
        if (bGameOverPlayerListAnim) MP_Player_GameOverStartingAnim();
        else if (pMultiplayerManager.MP_GameOver_canvas.GetWidget<ClipPlayer>("MasterObj").IsPlaying) return;
        else if (!pMultiplayerManager.bGameOverAnimFinished && pMP_timer is { IsRemoved: false }) MP_Player_MoveAnim();
    }

    /// <summary>Animates the opening of the result: the racers' rows drop to their positions one by one, the last rank first.</summary>
    public static void MP_Player_GameOverStartingAnim()
    {
        if (bSetActivePlayerPre) StartRacerRowDrop();
        bSetActivePlayerPre = bGameOverPlayerListAnim = false;
        foreach (playerInfo racer in Racers)
        {
            if (racer.bChangeAnim) UpdateRacerRowDrop(racer);
            bGameOverPlayerListAnim |= racer.bChangeAnim;
            pMultiplayerManager.pMP_GameOverScript.UpdateRacerRow(racer);
            pMultiplayerManager.pMP_GameOverScript.FadeInRacerRow(racer, racer.bChangeAnim ? racer.fMoveAnimTime / RacerRowFadeInSeconds : 1);
        }
    }

    private static void StartRacerRowDrop()
    {
        MP_playerGroupSwapLogic();
        float topRowY = Racers.Max(static racer => racer.Player_NextPos.Y); // no row begins higher than this, because the header is there
        foreach (playerInfo racer in Racers)
        {
            racer.Player_CurrPos.Y = racer.Player_PrevPos.Y = Math.Min(topRowY, racer.Player_NextPos.Y + RacerRowDropHeight);
            racer.bChangeAnim = true;
            // A negative time delays the start of the animation.
            racer.fMoveAnimTime = -FirstRacerRowDelaySeconds - NextRacerRowDelaySeconds * (Racers.Count - racer.nPlayerRank);
            racer.fMoveAnimTotTime = RacerRowMoveSeconds;
        }
    }

    private static void UpdateRacerRowDrop(playerInfo racer)
    {
        bool wasWaiting = racer.fMoveAnimTime < 0;
        racer.fMoveAnimTime += Clock.DeltaTime;
        if (wasWaiting && racer.fMoveAnimTime >= 0) pHero.playSound(SoundIdx.Sound_ButtonClick, 0.3f);
        if (racer.fMoveAnimTime < racer.fMoveAnimTotTime)
        {
            float time = Math.Max(0, racer.fMoveAnimTime);
            racer.Player_CurrPos.Y = QEL_EaseFunction.Bounce_easeOut(time, racer.Player_PrevPos.Y, racer.Player_NextPos.Y, racer.fMoveAnimTotTime);
            return;
        }
        racer.Player_CurrPos.Y = racer.Player_PrevPos.Y = racer.Player_NextPos.Y;
        racer.bChangeAnim = false;
        racer.fMoveAnimTime = 0;
    }

    // ---- Play again

    public static void canvas_GameOver_PlayEvent()
    {
        pHero.PlayClickSound();
        MP_GameoverPlayEvent();
    }

    /// <summary>Begins the search for another race. If the player has reached a new league, only opens the lobby to show it.</summary>
    public static void MP_GameoverPlayEvent()
    {
        QEL_MultiplayerManager raceManager = pMultiplayerManager;
        if (!CheckCanLeaveResult()) return;
        bool hasNewLeague = RaceData.nCurrLeague != RaceData.nPrevLeague;
        if (!hasNewLeague && !CheckOnline()) return;
        bool mustPayEntryFee = !hasNewLeague && raceManager.pMP_LeaderboardScript.nFreeTrialCnt == 0;
        if (mustPayEntryFee && Wallet.GetMissingAmount(Currency.Coin, RaceData.EntryFee) is > 0 and var missingCoins)
        {
            raceManager.pMP_GameOverScript.setGameOver_NotEnoughCoinAlert(missingCoins);
            return;
        }
        raceManager.LeaveRace();
        MultiplayerButtonEvent();
        raceManager.pMP_LeaderboardScript.setMP_PlayCanvasData(false);
        if (!hasNewLeague) MultiplayerPlayBtn_Event();
    }

    // ---- Coin animation

    /// <summary>Lets the reward coins fly from the player's row to the coin counter, one after the other.</summary>
    public static void MP_RewardCoinAnim()
    {
        for (int coin = 0; coin < FlyingCoinCount; coin++)
            inst.CallAfter(FirstCoinDelaySeconds + coin * NextCoinDelaySeconds, inst.MP_Gameover_AddCoinRewardAnim);
    }

    public void MP_Gameover_AddCoinRewardAnim()
    {
        if (!IsRaceResultShown || Racers.Find(static racer => racer.isLocalPlayer) is not { } me) return;
        pHero.ShowFlyingCoin(RaceData.vectCoinSrcPos[me.nPlayerRank - 1], new(pMultiplayerManager.pMP_GameOverScript.CoinCounterX, 472, 0));
        CallAfter(CoinFlightSeconds, PlayRewardCoinSound);
    }

    private static void PlayRewardCoinSound()
    {
        if (IsRaceResultShown) pHero.playSound(SoundIdx.Sound_Coin);
    }
}

public sealed partial class QEL_Hero
{
    internal const float CoinFlightSpeed = 0.72f;

    /// <summary>Lets a coin fly across the screen. Both positions are in a layout of 320 × 480 units, with the origin at the lower left.</summary>
    internal void ShowFlyingCoin(Vector3 startPosition, Vector3 targetPosition) => AddIconFlight(new(
        ConvertLayoutToScreen(startPosition), new(QEL_UIcommonFunc.ScaleX(300), QEL_UIcommonFunc.ScaleY(240), -10), ConvertLayoutToScreen(targetPosition),
        0, CoinFlightSpeed, 22, 22, 28, 28, 16, 16, Coin_Img, false));

    private static Vector3 ConvertLayoutToScreen(Vector3 layoutPosition) =>
        new(QEL_UIcommonFunc.ScaleX(layoutPosition.X), QEL_UIcommonFunc.ScaleY(480 - layoutPosition.Y), 0);
}
