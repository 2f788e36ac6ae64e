using Engine;

namespace Game;

// What begins when the game goes online: once after the first second at home, and again whenever the player returns.
public sealed partial class QEL_Hero
{
    private const double FriendsAreFresh = 21600;

    public bool bCanShowAdOnForeGround, bDontShowAdOnAppPause;

    /// <summary>The online work of this launch. It waits until the machine has been measured, or it would disturb that.</summary>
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

    private void comeBackOnline()
    {
        showAdvertOnReturn();
        refreshFriends();
    }

    // Not for who has only looked at another window.
    private void showAdvertOnReturn()
    {
        bool wanted = App.WasSmall && QEL_GameView.CanIgnoreAdOnFirstInstall() && bCanShowAdOnForeGround && QEL_GameView.Sheet.AdvertOnReturn;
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
        if (StoredMoment.Ago(ref QEL_GameView.timeTorRefreshFBlistDict, now) < FriendsAreFresh || !isConnectedInternet()) return;
        QEL_GameView.timeTorRefreshFBlistDict = now;
        QEL_GameView.pRefreshFBlistAction?.Invoke(QEL_GameView.pGetCompleted, null, null, null);
    }
}
