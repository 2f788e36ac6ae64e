using Engine;

namespace Game;

// Server data: loads friends, mail and leaderboards after the launch, and updates the friends when the player returns to the game.
public sealed partial class QEL_Hero
{
    private const double FriendsRefreshIntervalSeconds = 21600; // six hours

    public bool bCanShowAdOnForeGround, bDontShowAdOnAppPause;

    /// <summary>
    /// Requests all data that the game needs from the server. Called after the frame rate has been measured, because the requests would affect the
    /// result.
    /// </summary>
    public void OnFrameRateCalcFinished()
    {
        calculatedFPS = true;
        QEL_GameView.pLeaderBoard = QEL_LeaderboardAchievements.getInstance();
        QEL_GameView.pLeaderBoard.pFetchDataCompleted = QEL_GameView.Leaderboard_FetchData_Completed;
        QEL_ServerStatus.CheckFirstTimeServerCall();
        CheckAndUpdateName();
        FetchFriendsAndMail("fpsFinish_");
        QEL_GameView.MP_LeaderBoardPointCalc();
    }

    internal void FetchFriendsAndMail(string pathTrace)
    {
        GetFriends_New(playerID, pathTrace);
        MailBox_Lists();
    }

    private void OnReturnToGame()
    {
        ShowAdvertOnReturn();
        RefreshFriends();
    }

    // Shows an advert when the player restores the minimised window, but not if the window had only lost the focus.
    private void ShowAdvertOnReturn()
    {
        bool isAllowed = App.WasMinimized && QEL_GameView.CanIgnoreAdOnFirstInstall() && bCanShowAdOnForeGround
            && QEL_GameView.CurrentScreenProperties.AllowsAdvertOnReturn;
        bCanShowAdOnForeGround = true;
        if (!isAllowed) return;
        if (bDontShowAdOnAppPause)
        {
            bDontShowAdOnAppPause = false;
            return;
        }
        if (QEL_GameView.pAds is not { } adverts) return;
        if (!adverts.isInterstitialAdAvailable()) adverts.RequestInterstitial();
        adverts.ShowInterstitial(false);
    }

    private void RefreshFriends()
    {
        long now = QEL_GameView.currentTimeSecs();
        if (StoredTime.GetElapsedTime(ref QEL_GameView.timeTorRefreshFBlistDict, now) < FriendsRefreshIntervalSeconds || !isConnectedInternet()) return;
        QEL_GameView.timeTorRefreshFBlistDict = now;
        QEL_GameView.pRefreshFBlistAction?.Invoke(QEL_GameView.pGetCompleted, null, null, null);
    }
}
