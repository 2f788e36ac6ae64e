namespace Game;

// The pause dialog of a race, and leaving the result.
public sealed partial class QEL_GameView
{
    /// <summary>Called when the player presses the pause button during a race.</summary>
    public static void MP_PauseEvent()
    {
        if (!IsInRun) return;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        pauseButtonEvents();
    }

    /// <summary>Closes the pause dialog of a race. There is no countdown, because the race has continued meanwhile.</summary>
    public static void MP_ResumeButtonEvents()
    {
        SetVisible(CanMultiPlayerGameQuitCanvas, false);
        pHero.bCanResume = true;
        pHero.countDownChange();
    }

    public static void canvas_MP_ExitAlert_Yes()
    {
        bMP_ExitAlertClicked = true;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, false);
        pMultiplayerManager.pNetworkManager?.PayRewardIfRankIsCertain();
        GameInterfaceButtonEvent();
    }

    public static void canvas_MP_ExitAlert_No()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, false);
    }

    /// <summary>Returns from the result to the lobby.</summary>
    public static void GameInterfaceButtonEvent()
    {
        bDailyChallenge = false;
        pMultiplayerManager.LeaveRace();
        MultiplayerButtonEvent();
    }

    /// <summary>Called by the back button and the back key of the result.</summary>
    public static void canvas_MultiplayerGameoverBackButtonEvent()
    {
        if (CheckCanLeaveResult()) GameInterfaceButtonEvent();
    }

    // Returns whether the player may leave the result at once. If the player's rank is certain, the reward is given now. Otherwise a dialog asks
    // whether the player wants to leave without it.
    private static bool CheckCanLeaveResult()
    {
        if (!IsRaceResultShown) return true;
        pMultiplayerManager.pNetworkManager?.PayRewardIfRankIsCertain();
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, !pMultiplayerManager.bCanExitAlert);
        return pMultiplayerManager.bCanExitAlert;
    }
}
