/*
 * Draws the developers' tools over the game, as long as their panel is open. Drawing and input are
 * one step: a button is painted and reports its press in the same call, so each action stands
 * right beside its button and works only on the screens where it is drawn. The current screen
 * selects one set of tools, and those for the race room follow on every screen. The typed text and
 * the typing flag are kept between calls, because the level field is rebuilt from them each time.
 */
using System.Globalization;
using Engine;

namespace Game;

// Buttons and texts that the developers' tools draw over the game.
public sealed partial class Screens
{
    private static readonly LabelStyle toolTextStyle = new() { Alignment = TextAlignment.Center, Color = Color.White };
    private static readonly Color toolBackgroundColor = new(0.1f, 0.1f, 0.2f, 0.8f);

    private string typedLevelNumberText = "5";
    private bool isTypingLevelNumber;

    public override void DrawOverlay()
    {
        if (!DeveloperToolsPanel.AreToolsOpen) return;
        // Set on each call because the size depends on the scale of the layout; all labels and
        // buttons below share this style, so this must come before them.
        toolTextStyle.Font = Content.LoadFont(Constants.NunitoBoldFontPath);
        toolTextStyle.FontSize = (int)LayoutUnits.ScaleY(9);
        DrawScreenTools();
        DrawRaceRoomTools();
    }

    private void DrawScreenTools()
    {
        switch (CurrentScreen)
        {
            case GameScreen.InRun:
                IReadOnlyList<RoomPlayer> players = RaceConnection.RoomClient.Players;
                for (int i = 0; i < players.Count; i++)
                    Gui.DrawLabel(new(100, 40 + 40 * i, 120, 60), $"{players[i].PlayerNumber} === {i}", toolTextStyle);
                // Racer numbers start at 1, which puts the buttons at x = 50, 100 and so on up to
                // 300 in layout units.
                for (int racerNumber = 1; racerNumber <= 6; racerNumber++) // there is no room for more buttons
                    if (DrawToolButton(50 * racerNumber, 45, 30, 36, "GameFinish")) AddTestScore(racerNumber);
                break;
            case GameScreen.Home:
                DrawLevelNumberField(ConvertLayoutAreaToPixels(75, 45, 65, 24));
                if (DrawToolButton(75, 105, 100, 30, $"AIMode : {game.IsAutoPlaying}")) game.IsAutoPlaying = !game.IsAutoPlaying;
                if (DrawToolButton(20, 160, 65, 30, "Clear Data")) DeletePlayerDataAndExit();
                break;
            case GameScreen.RaceLobby:
                DrawToolButton(110, 45, 80, 36, "level increase");
                break;
        }
    }

    private void DrawRaceRoomTools()
    {
        RaceRoomClient rooms = RaceConnection.RoomClient;
        // Outside a room the text stays empty, and only the caption is shown.
        string room = rooms.IsInRoom ? $"{rooms.Players.Count}/{rooms.MaxPlayerCount} {rooms.ServerRegion}" : "";
        Gui.DrawLabel(new(10, 10, 120, 30), $"Room : {room}", toolTextStyle);
        if (DrawToolButton(280, 350, 30, 30, "Bottle")) game.RaceManager.StartRaceFromRoom();
        if (DrawToolButton(280, 420, 30, 30, "Disconnect")) game.RaceManager.DisconnectFromRoom();
    }

    private static Rect ConvertLayoutAreaToPixels(float layoutX, float layoutY, float layoutWidth, float layoutHeight) =>
        new(LayoutUnits.ScaleX(layoutX), LayoutUnits.ScaleY(layoutY), LayoutUnits.ScaleX(layoutWidth), LayoutUnits.ScaleY(layoutHeight));

    /// <summary>
    /// Takes layout units, not pixels. The background is filled first, since the button's text
    /// would otherwise be covered.
    /// </summary>
    private static bool DrawToolButton(float x, float y, float width, float height, string text)
    {
        Rect area = ConvertLayoutAreaToPixels(x, y, width, height);
        Gui.FillRectangle(area, toolBackgroundColor);
        return Gui.DrawButton(area, null, text, toolTextStyle);
    }

    // Shows a text field for the level number. Invalid text doesn't change the level.
    private void DrawLevelNumberField(Rect area)
    {
        Gui.FillRectangle(area, isTypingLevelNumber ? Color.Black : toolBackgroundColor);
        if (Gui.DrawButton(area, null, typedLevelNumberText, toolTextStyle)) isTypingLevelNumber = true;
        // Until the field is first pressed, the text shown has no effect on TestRaceLevel.
        if (!isTypingLevelNumber) return;
        foreach (char letter in Input.TypedText)
        {
            // A backspace arrives as a typed character and removes the last one; on empty text it
            // does nothing. "5" followed by "\b12" becomes "12".
            if (letter != '\b') typedLevelNumberText += letter;
            else if (typedLevelNumberText.Length > 0) typedLevelNumberText = typedLevelNumberText[..^1];
        }
        // Runs on each call while typing, so intermediate numbers count too: 12 typed slowly sets
        // 1 first. Negative numbers are accepted.
        if (int.TryParse(typedLevelNumberText, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level)) TestRaceLevel = level;
        if (Input.WasPressed(Key.Enter)) isTypingLevelNumber = false;
    }
}
