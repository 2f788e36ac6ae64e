namespace Game;

// Starts races without a server, for tests.
public sealed partial class RaceManager
{
    private const int TestRaceSeed = 123450;

    /// <summary>
    /// Starts a race against simulated racers on the level <see cref="Screens.TestRaceLevel"/>, without a time limit. The objects on the streets
    /// are the same each time.
    /// </summary>
    internal void StartTestRace()
    {
        DestroyController();
        PrepareRace(TestRaceSeed);
        RaceChoice.ChooseLevelNumber();
        RaceLevelNumber = screens.TestRaceLevel;
        if (RaceLevelNumber == -1) return;

        RaceConnection.RoomClient.LocalPlayer.SetScore(0);
        screens.CreateTestRacers();
        Standings.ResetRacerGroups();
        StartRaceLevel();
    }

    internal void HideRaceDisplay() => raceDisplayPanel.IsActive = false;
}
