using Engine;

namespace Game;

// What becomes of a run that has ended.
public sealed partial class QEL_GameView
{
    internal const string ChaseBoard = "board_chase", MissionBoard = "board_mission", RaceBoard = "board_race_points";

    /// <summary>When the last run was reported, and with it the boards beside its result were asked for.</summary>
    public static float fLoadingStrtTime;

    /// <summary>Stores the stars of a mission and reports the score. What was won is on the disk when this returns.</summary>
    public void gameMissionsLeveUpItems(int levelId, int starCount, int score, int gameType)
    {
        bool mission = gameType == (int)GameModeType.GMT_Missions;
        if (mission)
        {
            pMapObj.insertLevelStarData(levelId + 1, starCount);
            pHero.setAlertEnable();
        }
        try { reportScore(mission ? MissionBoard : ChaseBoard, score); }
        catch (Exception slip) { Log.Error("gameMissionsLeveUpItems = " + slip.Message); } // a board must not hold up the result
        QEL_Preference.getInstance()._SaveAll();

        fLoadingStrtTime = QEL_Hero.Now; // the game itself doesn't read it
    }

    // A best score counts as reported only when somebody has heard of it.
    private static void reportScore(string board, int score)
    {
        QEL_Preference store = QEL_Preference.getInstance();
        if (pLeaderBoard is null || !pLeaderBoard.isLogInSucess() || score <= store._Get(board, 0)) return;

        pLeaderBoard.OnAddScoreToLeaderBorad(board, score);
        store._Set(board, score);
    }
}
