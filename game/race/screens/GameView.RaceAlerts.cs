namespace Game;

// Races: the dialog of the pause button, and leaving the result screen.
public sealed partial class GameView
{
    /// <summary>Called when the player presses the pause button during a race.</summary>
    public static void OpenQuitRaceDialog()
    {
        if (!IsInRun) return;
        Hero.PlayClickSound();
        OpenPauseOrQuitDialog();
    }

    /// <summary>Closes the dialog of the pause button. A race isn't paused, so there is no countdown.</summary>
    internal static void CloseQuitRaceDialog()
    {
        SetVisible(QuitRaceDialog, false);
        Hero.IsResuming = true;
        Hero.ContinueAfterCountdown();
    }

    public static void ConfirmLeavingResult()
    {
        hasConfirmedLeavingResult = true;
        Hero.PlayClickSound();
        SetVisible(Multiplayer.LeaveResultDialog, false);
        Multiplayer.NetworkManager?.PayRewardIfRankIsCertain();
        ReturnToRaceLobby();
    }

    public static void CancelLeavingResult()
    {
        Hero.PlayClickSound();
        SetVisible(Multiplayer.LeaveResultDialog, false);
    }

    /// <summary>Leaves the result screen and opens the lobby.</summary>
    private static void ReturnToRaceLobby()
    {
        Hero.DailyChallenges.StopPlaying();
        Multiplayer.LeaveRace();
        OpenRaceLobby();
    }

    /// <summary>Called by the back button and the back key of the result screen.</summary>
    public static void LeaveRaceResult()
    {
        if (CheckCanLeaveResult()) ReturnToRaceLobby();
    }

    // Pays the reward if the player's rank is certain. Returns whether the player can leave the result screen without losing the reward. If not, a
    // dialog asks for confirmation.
    private static bool CheckCanLeaveResult()
    {
        if (!IsRaceResultShown) return true;
        Multiplayer.NetworkManager?.PayRewardIfRankIsCertain();
        SetVisible(Multiplayer.LeaveResultDialog, !Multiplayer.CanLeaveResult);
        return Multiplayer.CanLeaveResult;
    }
}
