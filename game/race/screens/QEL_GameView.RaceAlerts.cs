namespace Game;

// Leaving a race or its result.
public sealed partial class QEL_GameView
{
    /// <summary>Called by the pause button of a race.</summary>
    public static void MP_PauseEvent()
    {
        if (!InRun) return;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        pauseButtonEvents();
    }

    /// <summary>Continues the run after a pause. There is no countdown, because the others haven't waited.</summary>
    public static void MP_ResumeButtonEvents()
    {
        show(CanMultiPlayerGameQuitCanvas, false);
        pHero.bCanResume = true;
        pHero.countDownChange();
    }

    public static void canvas_MP_ExitAlert_Yes()
    {
        bMP_ExitAlertClicked = true;
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        show(pMultiplayerManager.MP_ExitAlert_canvas, false);
        pMultiplayerManager.pNetworkManager?.payIfPlaceIsCertain();
        GameInterfaceButtonEvent();
    }

    public static void canvas_MP_ExitAlert_No()
    {
        pHero.playSound(SoundIdx.Sound_ButtonClick);
        show(pMultiplayerManager.MP_ExitAlert_canvas, false);
    }

    /// <summary>Returns from the result to the lobby.</summary>
    public static void GameInterfaceButtonEvent()
    {
        bDailyChallenge = false;
        pMultiplayerManager.leaveRace();
        MultiplayerButtonEvent();
    }

    /// <summary>Called by the back button and the back key of the result.</summary>
    public static void canvas_MultiplayerGameoverBackButtonEvent()
    {
        if (confirmLeavingResult()) GameInterfaceButtonEvent();
    }

    // Returns whether the player can leave the result. If his place is certain, he gets his reward now. Otherwise a dialog asks him first.
    private static bool confirmLeavingResult()
    {
        if (!IsRaceResultShown) return true;
        pMultiplayerManager.pNetworkManager?.payIfPlaceIsCertain();
        show(pMultiplayerManager.MP_ExitAlert_canvas, !pMultiplayerManager.bCanExitAlert);
        return pMultiplayerManager.bCanExitAlert;
    }
}
