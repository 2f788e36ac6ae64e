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
        public static void PlayerAnim1() => Private.AddScoreToRacer1(Screens);
        public static void PlayerAnim2() => Screens.AddScoreToRacer2();
        public static void PlayerAnim3() => Private.AddScoreToRacer3(Screens);
        public static void PlayerAnim4() => Private.AddScoreToRacer4(Screens);
        public static void PlayerAnim5() => Private.AddScoreToRacer5(Screens);
        public static void PlayerAnim6() => Private.AddScoreToRacer6(Screens);
    }

    private static class Private
    {
        [UnsafeAccessor(Method)] public static extern void AddScoreToRacer1(Screens owner);
        [UnsafeAccessor(Method)] public static extern void AddScoreToRacer3(Screens owner);
        [UnsafeAccessor(Method)] public static extern void AddScoreToRacer4(Screens owner);
        [UnsafeAccessor(Method)] public static extern void AddScoreToRacer5(Screens owner);
        [UnsafeAccessor(Method)] public static extern void AddScoreToRacer6(Screens owner);
        [UnsafeAccessor(Method)] public static extern void DrawRaceRoomTools(Screens owner);
    }
}
