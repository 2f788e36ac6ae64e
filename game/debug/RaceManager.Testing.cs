namespace Game;

// Starts races without a server, for tests.
public sealed partial class RaceManager
{
    private const int TestSeed = 123450;

    /// <summary>
    /// Starts a race against simulated racers on the level <see cref="GameView.TestRaceLevel"/>, without a time limit. The objects on the streets
    /// are the same each time.
    /// </summary>
    internal void StartTestRace()
    {
        DestroyRaceTimer();
        PrepareRace(TestSeed);
        GameView.ChooseRaceLevel();
        Level = GameView.TestRaceLevel;
        if (Level == -1) return;

        RaceConnection.Rooms.LocalPlayer.SetScore(0);
        MP_bGameStart = true;
        GameView.CreateTestRacers();
        List<Racer> racers = RaceConnection.Racers;
        RacerGroups = [new() { nGroupRank = 1, RacerNames = racers.ToDictionary(static racer => racer.SeatNumber, static racer => racer.Name) }];
        ScoreBars = [.. racers.Select(static _ => new ScoreBar())];
        StartRaceLevel();
    }
}
