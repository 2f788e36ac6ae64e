using System.Globalization;
using Engine;

namespace Game;

// Races with simulated racers, to look at the screens of a race on a single machine.
public sealed partial class QEL_GameView
{
    private const int LowestTestLevel = 5, ReplacementLevel = 6, Me = 6;

    private static readonly string[] testNames = ["Ana", "Bruno", "Chiara", "Dimitri", "Elif", "Me", "Goran", "Hannah"];

    /// <summary>The level of the next test race. With -1, a race is only prepared, but not started.</summary>
    public static int nLevelnum = 5;

    private static SceneObject LobbyTools => pMultiplayerManager.MP_Leaderboard_canvas.GetWidget("forTesting");

    // ---- In the lobby

    /// <summary>Starts a test race on the level whose number is in the text field of the lobby.</summary>
    public void canvas_MP_testing()
    {
        string typed = LobbyTools.GetWidget<Text>("InputField/Text").Value;
        nLevelnum = int.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level) ? level : 0;
        if (nLevelnum < LowestTestLevel) nLevelnum = ReplacementLevel;
        pMultiplayerManager.testing();
    }

    public void canvas_MP_SetAIMode()
    {
        pHero.bAIMode = !pHero.bAIMode;
        LobbyTools.GetWidget<Text>("AIMode/Text").Value = $"AIMode={pHero.bAIMode}";
    }

    // ---- Simulated racers

    /// <summary>Creates eight racers. The player is the sixth of them.</summary>
    public static void testPlayers()
    {
        List<int> points = Race.nRewardPointsInfoData[2];
        Racers.Clear();
        for (int seat = 1; seat <= testNames.Length; seat++)
            Racers.Add(new()
            {
                nPlayerIndex = seat, PlayerID = seat, nPlayerRank = seat, nPlayer_PreRank = seat, nPlayerTempRank = seat,
                name = testNames[seat - 1], isLocalPlayer = seat == Me, reward_Points = points[seat == 1 ? 0 : 1],
            });
    }

    /// <summary>Shows the result screen of a race between the eight racers.</summary>
    public static void testingGameoverevent()
    {
        QEL_MultiplayerManager race = pMultiplayerManager;
        AddCoinsToPref();
        pHero.PlayerObj.DestroyAllTypesofObjects(false, false);
        setScreenMode(ScreenModes.Screen_MultiPlayerGameOver);
        show(race.MP_Game_canvas, false);
        show(race.MP_GameOver_canvas, true);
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

    public static void PlayerAnim1() => scoreFor(1);
    public static void PlayerAnim2() => scoreFor(2);
    public static void PlayerAnim3() => scoreFor(3);
    public static void PlayerAnim4() => scoreFor(4);
    public static void PlayerAnim5() => scoreFor(5);
    public static void PlayerAnim6() => scoreFor(6);

    private static void scoreFor(int seat)
    {
        if (seat <= Racers.Count) Racers[seat - 1].score += pHero.nGameMode == (int)GameModeType.GMT_EndlessRun ? 1000 : 1;
    }
}
