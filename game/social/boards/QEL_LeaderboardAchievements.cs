using Engine;

namespace Game;

/// <summary>The way to the games service: signing in, its boards, its achievements.</summary>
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

    public bool isLogInSucess() => Services.Games.SignedIn;

    public void LeaderAchivLogin()
    {
        if (!isLogInSucess()) Services.Games.SignIn();
    }

    public void LeaderAchivLoginOnStart()
    {
        gameCenterProcessStartTime = Clock.Now; // the game itself doesn't read it
        LeaderAchivLogin();
    }

    /// <summary>The service's own screen of a board; null shows all of them.</summary>
    public void OnShowLeaderBoard(string? sLeaderboard) => Services.Games.ShowBoard(sLeaderboard);

    public void OnShowAchievements() => Services.Games.ShowAchievements();

    public void OnCompleteAchievements(string achivmentId, double progress)
    {
        if (isLogInSucess()) Services.Games.ReportAchievement(achivmentId, progress);
    }

    public void OnAddScoreToLeaderBorad(string leaderboardId, long score)
    {
        if (!isLogInSucess()) return;
        Services.Games.ReportScore(leaderboardId, score, _ =>
        {
            if (leaderboardId != QEL_GameView.RaceBoard) return;
            // Whether it arrived or not: the board takes a while, and the player sees at once what he has reached.
            pMeUsersInfoData.userScore = score;
            QEL_GameView.Leaderboard_FetchData();
        });
    }
}
