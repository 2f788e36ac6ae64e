using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.UnsafeAccessorKind;

namespace Game;

public static class GivenDebugScreens
{
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(Screens view)
    {
        // ---- debug/Screens.ClearData.cs

        public void clearData() => view.DeletePlayerDataAndExit();

        // ---- debug/Screens.Overlays.cs

        public void draw_MultiPlayerScreen() => Private.DrawRaceRoomTools(view);

        // ---- debug/Screens.RaceTools.cs

        public static ref int nLevelnum => ref Screens.TestRaceLevel;
        public void canvas_MP_testing() => view.StartTestRace();
        public void canvas_MP_SetAIMode() => view.ToggleAutoPlay();
        public static void testPlayers() => Screens.CreateTestRacers();
        public static void testingGameoverevent() => Screens.ShowTestRaceResult();
        public static void PlayerAnim1() => Screens.AddTestScore(1);
        public static void PlayerAnim2() => Screens.AddTestScore(2);
        public static void PlayerAnim3() => Screens.AddTestScore(3);
        public static void PlayerAnim4() => Screens.AddTestScore(4);
        public static void PlayerAnim5() => Screens.AddTestScore(5);
        public static void PlayerAnim6() => Screens.AddTestScore(6);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void DrawRaceRoomTools(Screens owner);
    }
}
