/*
 * Adds race debugging aids to Screens: methods that raise a racer's score, a view of the race
 * room, and second names for existing tools. The score methods share AddScoreToRacer, which works
 * on the racers of the current game. The room view draws at once, and a button's action runs
 * within the call in which DrawButton returns true.
 */
using Engine;

namespace Game;

public static class GivenDebugScreens
{
    /// <summary>
    /// Has the same name as its type, which C# allows: Screens.TestRaceLevel below still finds the
    /// static member of the type.
    /// </summary>
    private static Screens Screens => PelloranGame.CurrentOrUnused.Screens;

    extension(Screens view)
    {
        public static void PlayerAnim1() => AddScoreToRacer(1);
        public static void PlayerAnim2() => AddScoreToRacer(2);
        public static void PlayerAnim3() => AddScoreToRacer(3);
        public static void PlayerAnim4() => AddScoreToRacer(4);
        public static void PlayerAnim5() => AddScoreToRacer(5);
        public static void PlayerAnim6() => AddScoreToRacer(6);

        /// <summary>Draws the state of the race room, and two buttons that start the race and leave the room.</summary>
        public void draw_MultiPlayerScreen()
        {
            RaceRoomClient room = RaceConnection.RoomClient;
            // Outside a room nothing follows the colon, and the player counts aren't read.
            Gui.DrawLabel(new(10, 10, 120, 30), "Room : " + (room.IsInRoom ? $"{room.Players.Count}/{room.MaxPlayerCount} {room.ServerRegion}" : ""), TextStyle);
            if (DrawButton(280, 350, "Bottle")) PelloranGame.Current.RaceManager.StartRaceFromRoom();
            if (DrawButton(280, 420, "Disconnect")) PelloranGame.Current.RaceManager.DisconnectFromRoom();
        }

        // ---- screens/debug/Screens.ClearData.cs

        public void clearData() => view.DeletePlayerDataAndExit();

        // ---- screens/debug/Screens.RaceTools.cs

        public static ref int nLevelnum => ref Screens.TestRaceLevel;
        public void canvas_MP_testing() => view.StartTestRace();
        public void canvas_MP_SetAIMode() => view.ToggleAutoPlay();
        public static void testPlayers() => Screens.CreateTestRacers();
        public static void testingGameoverevent() => Screens.ShowTestRaceResult();
    }

    /// <summary>
    /// Built anew at each read, so the font size follows the current layout scale. The cast cuts
    /// off the fraction: 13.7 becomes 13.
    /// </summary>
    private static LabelStyle TextStyle => new()
    {
        Alignment = TextAlignment.Center, Color = Color.White, Font = Content.LoadFont(QEL_Constants.Font_Nunito_Bold), FontSize = (int)LayoutUnits.ScaleY(9),
    };

    private static bool DrawButton(float x, float y, string text)
    {
        // Width and height are scaled separately, so the 30 by 30 area is a square only if both
        // scales are equal.
        Rect area = new(LayoutUnits.ScaleX(x), LayoutUnits.ScaleY(y), LayoutUnits.ScaleX(30), LayoutUnits.ScaleY(30));
        // Must be filled before the button is drawn, or it would cover the text.
        Gui.FillRectangle(area, new(0.1f, 0.1f, 0.2f, 0.8f));
        return Gui.DrawButton(area, null, text, TextStyle);
    }

    /// <summary>
    /// Racer numbers start at 1, list positions at 0. A number without a racer does nothing, such
    /// as 4 in a race of three.
    /// </summary>
    private static void AddScoreToRacer(int racerNumber)
    {
        // A score of 2500 becomes 3500 in a chase; in any other mode, 2 becomes 3.
        if (PelloranGame.Current.RaceManager.Racers.ElementAtOrDefault(racerNumber - 1) is { } racer)
            racer.UpdateScore(racer.LatestScore + (PelloranGame.Current.Run.Mode == RunMode.Chase ? 1000 : 1), waitsForRowAnimation: false);
    }
}
