using System.Globalization;
using Engine;

namespace Game;

// Test races with simulated racers, to check the screens of a race on a single machine.
public sealed partial class QEL_GameView
{
    private const int MinTestLevel = 5, DefaultTestLevel = 6, LocalRacerNumber = 6;

    private static readonly string[] testRacerNames = ["Ana", "Bruno", "Chiara", "Dimitri", "Elif", "Me", "Goran", "Hannah"];

    /// <summary>The level of the next test race, or -1 to prepare the race without starting it.</summary>
    public static int nLevelnum = 5;

    private static SceneObject LobbyToolsPanel => pMultiplayerManager.MP_Leaderboard_canvas.GetWidget("forTesting");

    // ---- In the lobby

    /// <summary>Starts a test race on the level whose number is in the text field of the lobby.</summary>
    public void canvas_MP_testing()
    {
        string typed = LobbyToolsPanel.GetWidget<Text>("InputField/Text").Value;
        nLevelnum = int.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level) ? level : 0;
        if (nLevelnum < MinTestLevel) nLevelnum = DefaultTestLevel;
        pMultiplayerManager.testing();
    }

    public void canvas_MP_SetAIMode()
    {
        pHero.bAIMode = !pHero.bAIMode;
        LobbyToolsPanel.GetWidget<Text>("AIMode/Text").Value = $"AIMode={pHero.bAIMode}";
    }

    // ---- Simulated racers

    /// <summary>Creates eight test racers. The sixth one is the player.</summary>
    public static void testPlayers()
    {
        List<int> points = RaceData.nRewardPointsInfoData[2];
        Racers.Clear();
        for (int racerNumber = 1; racerNumber <= testRacerNames.Length; racerNumber++)
            Racers.Add(new()
            {
                nPlayerIndex = racerNumber, PlayerID = racerNumber, nPlayerRank = racerNumber, nPlayer_PreRank = racerNumber, nPlayerTempRank = racerNumber,
                name = testRacerNames[racerNumber - 1], isLocalPlayer = racerNumber == LocalRacerNumber, reward_Points = points[racerNumber == 1 ? 0 : 1],
            });
    }

    /// <summary>Shows the result screen of a race with the eight test racers.</summary>
    public static void testingGameoverevent()
    {
        QEL_MultiplayerManager race = pMultiplayerManager;
        AddCoinsToPref();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
        setScreenMode(ScreenModes.Screen_MultiPlayerGameOver);
        SetVisible(race.MP_Game_canvas, false);
        SetVisible(race.MP_GameOver_canvas, true);
        testPlayers();
        QEL_MP_CanvasManager.Canvas_GameOver_Clear();
        foreach (playerInfo racer in Racers)
        {
            racer.bChangeAnim = true;
            racer.fMoveAnimTime = 0;
            racer.fMoveAnimTotTime = 1;
            race.pMP_GameOverScript.Canvas_GameOver_CreatePlayer(racer, racer.nPlayerIndex);
        }
        bGameOverPlayerListAnim = bSetActivePlayerPre = true;
    }

    public static void PlayerAnim1() => AddTestScore(1);
    public static void PlayerAnim2() => AddTestScore(2);
    public static void PlayerAnim3() => AddTestScore(3);
    public static void PlayerAnim4() => AddTestScore(4);
    public static void PlayerAnim5() => AddTestScore(5);
    public static void PlayerAnim6() => AddTestScore(6);

    private static void AddTestScore(int racerNumber)
    {
        if (racerNumber <= Racers.Count) Racers[racerNumber - 1].score += pHero.nGameMode == (int)GameModeType.GMT_EndlessRun ? 1000 : 1;
    }
}
