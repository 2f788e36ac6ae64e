namespace Game;

// Starts races without a server, for tests.
public sealed partial class QEL_MultiplayerManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Starts a race against simulated racers on the level <see cref="QEL_GameView.TestRaceLevel"/>, without a time limit. The objects on the streets
    /// are the same each time.
    /// </summary>
    internal void StartTestRace()
    {
        DestroyRaceTimer();
        PrepareRace(TestSeed);
        QEL_GameView.ChooseRaceLevel();
        Level = QEL_GameView.TestRaceLevel;
        if (Level == -1) return;

        QEL_MP_NetworkManager.Rooms.LocalPlayer.SetScore(0);
        MP_bGameStart = true;
        QEL_GameView.CreateTestRacers();
        List<playerInfo> racers = QEL_MP_NetworkManager.Racers;
        RacerGroups = [new() { nGroupRank = 1, RacerNames = racers.ToDictionary(static racer => racer.SeatNumber, static racer => racer.Name) }];
        ScoreBars = [.. racers.Select(static _ => new MP_PlayerGroupRank())];
        StartRaceLevel();
    }
}
