using Engine;
using Wire;

namespace Game;

/// <summary>Access to the games service: sign-in, leaderboards and achievements.</summary>
public sealed partial class QEL_LeaderboardAchievements
{
    public static QEL_LeaderboardAchievements? pLeaderBoardObj;

    public double gameCenterProcessStartTime;

    public static QEL_LeaderboardAchievements getInstance()
    {
        if (pLeaderBoardObj is not null) return pLeaderBoardObj;
        pLeaderBoardObj = new();
        pLeaderBoardObj.LeaderAchivLogin();
        return pLeaderBoardObj;
    }

    public bool isLogInSucess() => Services.GamePlatform.IsSignedIn;

    public void LeaderAchivLogin()
    {
        if (!isLogInSucess()) Services.GamePlatform.SignIn();
    }

    public void LeaderAchivLoginOnStart()
    {
        gameCenterProcessStartTime = Clock.SceneTime; // not read by the game itself
        LeaderAchivLogin();
    }

    /// <summary>Opens a leaderboard of the games service. With null, the player can choose one.</summary>
    public void OnShowLeaderBoard(string? sLeaderboard) => Services.GamePlatform.ShowLeaderboard(sLeaderboard);

    public void OnShowAchievements() => Services.GamePlatform.ShowAchievements();

    public void OnCompleteAchievements(string achivmentId, double progress)
    {
        if (isLogInSucess()) Services.GamePlatform.ReportAchievement(achivmentId, progress);
    }

    public void OnAddScoreToLeaderBorad(string leaderboardId, long score)
    {
        if (!isLogInSucess()) return;
        Services.GamePlatform.ReportScore(leaderboardId, score, _ =>
        {
            if (leaderboardId != LeaderboardIds.Race) return;
            // Show the new score at once, even if the report has failed, because the leaderboard needs a while to change.
            pMeUsersInfoData.userScore = score;
            QEL_GameView.Leaderboard_FetchData();
        });
    }
}
