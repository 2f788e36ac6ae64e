/*
 * Forwards the debug commands of the game view: deleting the player's data, drawing the race room
 * tools and running a test race. `nLevelnum` is a static reference, so a new level applies to all
 * instances.
 */
namespace Game;

public partial class GameView
{
    // ---- debug/GameView.ClearData.cs

    public void clearData() => DeletePlayerDataAndExit();

    // ---- debug/GameView.Overlays.cs

    public void draw_MultiPlayerScreen() => DrawRaceRoomTools();

    // ---- debug/GameView.RaceTools.cs

    public static ref int nLevelnum => ref TestRaceLevel;
    public void canvas_MP_testing() => StartTestRace();
    public void canvas_MP_SetAIMode() => ToggleAutoPlay();
    public static void testPlayers() => CreateTestRacers();
    public static void testingGameoverevent() => ShowTestRaceResult();
    /// <summary>
    /// Each of these six methods adds score to the racer of the same number; none of them plays an
    /// animation directly.
    /// </summary>
    public static void PlayerAnim1() => AddScoreToRacer1();
    public static void PlayerAnim2() => AddScoreToRacer2();
    public static void PlayerAnim3() => AddScoreToRacer3();
    public static void PlayerAnim4() => AddScoreToRacer4();
    public static void PlayerAnim5() => AddScoreToRacer5();
    public static void PlayerAnim6() => AddScoreToRacer6();
}
