using Engine;

namespace Game;

// Stores and reports the result of a run.
public sealed partial class QEL_GameView
{
    internal const string ChaseBoardId = "board_chase", MissionBoardId = "board_mission", RaceBoardId = "board_race_points";

    /// <summary>When the last run was reported, and the leaderboards beside its result were requested.</summary>
    public static float fLoadingStrtTime;

    /// <summary>Stores the stars of a mission and reports the score. When this method returns, the result has been written to the disk.</summary>
    public void gameMissionsLeveUpItems(int levelId, int starCount, int score, int gameType)
    {
        bool mission = gameType == (int)GameModeType.GMT_Missions;
        if (mission)
        {
            pMapObj.insertLevelStarData(levelId + 1, starCount);
            pHero.setAlertEnable();
        }
        try { reportScore(mission ? MissionBoardId : ChaseBoardId, score); }
        catch (Exception exception) { Log.Error("gameMissionsLeveUpItems = " + exception.Message); } // a leaderboard must not hold up the result
        QEL_Preference.getInstance()._SaveAll();

        fLoadingStrtTime = QEL_Hero.Now; // not read by the game itself
    }

    // Reports a new best score. It is only stored as reported if the player is signed in, otherwise it would never be sent.
    private static void reportScore(string board, int score)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (pLeaderBoard is null || !pLeaderBoard.isLogInSucess() || score <= store._Get(board, 0)) return;

        pLeaderBoard.OnAddScoreToLeaderBorad(board, score);
        store._Set(board, score);
    }
}
