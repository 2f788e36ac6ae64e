/*
 * Gives the debugging tools of GameView a second set of names, some for an instance and some
 * static. Calls go directly to GameView or, for its private members, through the UnsafeAccessor
 * methods in Private. No state is kept here: nLevelnum is a ref to TestRaceLevel itself.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDebugGameView
{
    extension(GameView view)
    {
        // ---- debug/GameView.ClearData.cs

        public void clearData() => view.DeletePlayerDataAndExit();

        // ---- debug/GameView.Overlays.cs

        public void draw_MultiPlayerScreen() => Private.DrawRaceRoomTools(view);

        // ---- debug/GameView.RaceTools.cs

        public static ref int nLevelnum => ref GameView.TestRaceLevel;
        public void canvas_MP_testing() => view.StartTestRace();
        public void canvas_MP_SetAIMode() => view.ToggleAutoPlay();
        public static void testPlayers() => GameView.CreateTestRacers();
        public static void testingGameoverevent() => GameView.ShowTestRaceResult();
        // The null stands for no missing object: it fills the parameter that names the type to
        // search.
        public static void PlayerAnim1() => Private.AddScoreToRacer1(null);
        public static void PlayerAnim2() => GameView.AddScoreToRacer2();
        public static void PlayerAnim3() => Private.AddScoreToRacer3(null);
        public static void PlayerAnim4() => Private.AddScoreToRacer4(null);
        public static void PlayerAnim5() => Private.AddScoreToRacer5(null);
        public static void PlayerAnim6() => Private.AddScoreToRacer6(null);
    }

    private static class Private
    {
        /// <summary>
        /// Found by its name at run time, so a renamed target in GameView makes the call fail, not
        /// the build.
        /// </summary>
        [UnsafeAccessor(StaticMethod)] public static extern void AddScoreToRacer1(GameView? type);
        [UnsafeAccessor(StaticMethod)] public static extern void AddScoreToRacer3(GameView? type);
        [UnsafeAccessor(StaticMethod)] public static extern void AddScoreToRacer4(GameView? type);
        [UnsafeAccessor(StaticMethod)] public static extern void AddScoreToRacer5(GameView? type);
        [UnsafeAccessor(StaticMethod)] public static extern void AddScoreToRacer6(GameView? type);
        /// <summary>
        /// An instance method, so it needs a real view as its first argument, unlike the static
        /// ones above.
        /// </summary>
        [UnsafeAccessor(Method)] public static extern void DrawRaceRoomTools(GameView owner);
    }
}
