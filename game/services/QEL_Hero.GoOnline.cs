using Engine;

namespace Game;

// The online work of the game: once after the first second on the home screen, and again whenever the player returns to the game.
public sealed partial class QEL_Hero
{
    private const double FriendsRefreshInterval = 21600; // seconds

    public bool bCanShowAdOnForeGround, bDontShowAdOnAppPause;

    /// <summary>Starts the online work of this launch. Called after the frame rate has been measured, because the work would disturb that.</summary>
    public void OnFrameRateCalcFinished()
    {
        calculatedFPS = true;
        QEL_GameView.pLeaderBoard = QEL_LeaderboardAchievements.getInstance();
        QEL_GameView.pLeaderBoard.pFetchDataCompleted = QEL_GameView.Leaderboard_FetchData_Completed;
        QEL_ServerStatus.CheckFirstTimeServerCall();
        CheckAndUpdateName();
        fetchFriends("fpsFinish_");
        QEL_GameView.MP_LeaderBoardPointCalc();
    }

    internal void fetchFriends(string pathTrace)
    {
        GetFriends_New(playerID, pathTrace);
        MailBox_Lists();
    }

    private void refreshOnReturn()
    {
        showAdvertOnReturn();
        refreshFriends();
    }

    // Shows an advert when the player returns to a window that was minimized or hidden, but not if it had only lost the focus.
    private void showAdvertOnReturn()
    {
        bool wanted = App.WasMinimized && QEL_GameView.CanIgnoreAdOnFirstInstall() && bCanShowAdOnForeGround && QEL_GameView.ScreenInfo.AllowsAdvertOnReturn;
        bCanShowAdOnForeGround = true;
        if (!wanted) return;
        if (bDontShowAdOnAppPause) bDontShowAdOnAppPause = false;
        else if (QEL_GameView.pAds is { } adverts)
        {
            if (!adverts.isInterstitialAdAvailable()) adverts.RequestInterstitial();
            adverts.ShowInterstitial(false);
        }
    }

    private void refreshFriends()
    {
        long now = QEL_GameView.currentTimeSecs();
        if (StoredTime.GetElapsed(ref QEL_GameView.timeTorRefreshFBlistDict, now) < FriendsRefreshInterval || !isConnectedInternet()) return;
        QEL_GameView.timeTorRefreshFBlistDict = now;
        QEL_GameView.pRefreshFBlistAction?.Invoke(QEL_GameView.pGetCompleted, null, null, null);
    }
}
