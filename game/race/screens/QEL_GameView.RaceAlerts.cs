namespace Game;

// Races: the dialog of the pause button, and leaving the result screen.
public sealed partial class QEL_GameView
{
    /// <summary>Called when the player presses the pause button during a race.</summary>
    public static void MP_PauseEvent()
    {
        if (!IsInRun) return;
        pHero.PlayClickSound();
        pauseButtonEvents();
    }

    /// <summary>Closes the dialog of the pause button. A race isn't paused, so there is no countdown.</summary>
    public static void MP_ResumeButtonEvents()
    {
        SetVisible(CanMultiPlayerGameQuitCanvas, false);
        pHero.bCanResume = true;
        pHero.countDownChange();
    }

    public static void canvas_MP_ExitAlert_Yes()
    {
        bMP_ExitAlertClicked = true;
        pHero.PlayClickSound();
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, false);
        pMultiplayerManager.pNetworkManager?.PayRewardIfRankIsCertain();
        GameInterfaceButtonEvent();
    }

    public static void canvas_MP_ExitAlert_No()
    {
        pHero.PlayClickSound();
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, false);
    }

    /// <summary>Leaves the result screen and opens the lobby.</summary>
    public static void GameInterfaceButtonEvent()
    {
        bDailyChallenge = false;
        pMultiplayerManager.LeaveRace();
        MultiplayerButtonEvent();
    }

    /// <summary>Called by the back button and the back key of the result screen.</summary>
    public static void canvas_MultiplayerGameoverBackButtonEvent()
    {
        if (CheckCanLeaveResult()) GameInterfaceButtonEvent();
    }

    // Pays the reward if the player's rank is certain. Returns whether the player can leave the result screen without losing the reward. If not, a
    // dialog asks for confirmation.
    private static bool CheckCanLeaveResult()
    {
        if (!IsRaceResultShown) return true;
        pMultiplayerManager.pNetworkManager?.PayRewardIfRankIsCertain();
        SetVisible(pMultiplayerManager.MP_ExitAlert_canvas, !pMultiplayerManager.bCanExitAlert);
        return pMultiplayerManager.bCanExitAlert;
    }
}
