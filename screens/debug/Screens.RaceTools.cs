using System.Globalization;
using Engine;

namespace Game;

// Test races with simulated racers, to check the screens of a race on a single machine.
public sealed partial class Screens
{
    private const int MinTestRaceLevel = 5, DefaultTestRaceLevel = 6, LocalRacerNumber = 6;

    private static readonly string[] testRacerNames = ["Ana", "Bruno", "Chiara", "Dimitri", "Elif", "Me", "Goran", "Hannah"];

    /// <summary>The level of the next test race, or -1 to prepare the race without starting it.</summary>
    internal int TestRaceLevel = 5;

    private SceneObject LobbyToolsPanel => game.RaceManager.Lobby.Object.GetWidget("forTesting");

    // ---- In the lobby

    /// <summary>Starts a test race on the level whose number is in the text field of the lobby.</summary>
    public void StartTestRace()
    {
        string typed = LobbyToolsPanel.GetWidget<Text>("InputField/Text").Value;
        TestRaceLevel = int.TryParse(typed, NumberStyles.Integer, CultureInfo.InvariantCulture, out int level) ? level : 0;
        if (TestRaceLevel < MinTestRaceLevel) TestRaceLevel = DefaultTestRaceLevel;
        game.RaceManager.StartTestRace();
    }

    public void ToggleAutoPlay()
    {
        game.IsAutoPlaying = !game.IsAutoPlaying;
        LobbyToolsPanel.GetWidget<Text>("AIMode/Text").Value = $"AIMode={game.IsAutoPlaying}";
    }

    // ---- Simulated racers

    /// <summary>Creates eight test racers. The sixth one is the player.</summary>
    internal void CreateTestRacers()
    {
        List<int> points = [.. RaceReward.PointsByRacerCountAndRank[1]];
        game.RaceManager.Racers.Clear();
        for (int racerNumber = 1; racerNumber <= testRacerNames.Length; racerNumber++)
        {
            Racer racer = new(racerNumber, testRacerNames[racerNumber - 1], isLocal: racerNumber == LocalRacerNumber);
            racer.UpdateReward(new(points[racerNumber == 1 ? 0 : 1], 0));
            game.RaceManager.Racers.Add(racer);
        }
    }

    /// <summary>Shows the result screen of a race with the eight test racers.</summary>
    public void ShowTestRaceResult()
    {
        game.Run.Score.PayRaceCoins();
        game.Run.StreetFiller.RemoveObjects();
        ChangeScreen(GameScreen.RaceOver);
        game.RaceManager.HideRaceDisplay();
        CreateTestRacers();
        game.RaceManager.Standings.ResetRacerGroups();
        game.RaceManager.RacerListDisplay.ShowResultRows();
    }
}
