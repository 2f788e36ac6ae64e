using Engine;

namespace Game;

// Stores the result of a run and sends it to the leaderboards of the games service.
public sealed partial class QEL_GameView
{
    internal const string ChaseLeaderboardId = "board_chase", MissionLeaderboardId = "board_mission", RaceLeaderboardId = "board_race_points";

    /// <summary>When the result of the last run was reported. Not read by the game itself.</summary>
    public static float fLoadingStrtTime;

    /// <summary>
    /// Stores the stars of a mission, and reports the score of a mission or chase. When this method returns, the result has been written to the disk.
    /// </summary>
    public void gameMissionsLeveUpItems(int levelId, int starCount, int score, int gameType)
    {
        bool isMission = gameType == (int)GameModeType.GMT_Missions;
        if (isMission)
        {
            pMapObj.insertLevelStarData(levelId + 1, starCount);
            pHero.setAlertEnable();
        }
        try { ReportBestScore(isMission ? MissionLeaderboardId : ChaseLeaderboardId, score); }
        catch (Exception exception)
        {
            // The result has to be saved, even if the leaderboard has an error.
            Log.Error("gameMissionsLeveUpItems = " + exception.Message);
        }
        QEL_Preference.getInstance()._SaveAll();

        fLoadingStrtTime = QEL_Hero.GameTime;
    }

    // Reports a score if it is better than the last reported one. Does nothing if the player isn't signed
    // in, because a score that was stored as reported would never be sent again.
    private static void ReportBestScore(string leaderboardId, int score)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (pLeaderBoard is null || !pLeaderBoard.isLogInSucess() || score <= store._Get(leaderboardId, 0)) return;

        pLeaderBoard.OnAddScoreToLeaderBorad(leaderboardId, score);
        store._Set(leaderboardId, score);
    }
}
