namespace Game;

// Starts races without a server, for tests.
public sealed partial class RaceManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Starts a race against simulated racers on the level <see cref="Screens.TestRaceLevel"/>, without a time limit. The objects on the streets
    /// are the same each time.
    /// </summary>
    internal void StartTestRace()
    {
        DestroyController();
        PrepareRace(TestSeed);
        RaceChoice.ChooseLevelNumber();
        RaceLevelNumber = screens.TestRaceLevel;
        if (RaceLevelNumber == -1) return;

        RaceConnection.RoomClient.LocalPlayer.SetScore(0);
        screens.CreateTestRacers();
        Standings.ResetRacerGroups();
        StartRaceLevel();
    }

    internal void HideDisplay() => raceDisplayPanel.IsActive = false;
}
