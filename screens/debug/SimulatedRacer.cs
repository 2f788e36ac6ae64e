using Engine;
using Wire;

namespace Game;

/// <summary>Simulates a player in a race, without loading the town. Several simulated racers can race against each other in one process.</summary>
internal sealed class SimulatedRacer : IRaceSessionEvents
{
    private const double ResultRefreshIntervalSeconds = 4, FinishDelaySeconds = 1;

    private readonly Random random;
    private readonly int raceDurationSeconds;
    private readonly RaceEnd raceEnd;

    private double currentTime, nextScoringTime, nextResultRefreshTime, finishTime = double.PositiveInfinity;
    private bool hasFinished;

    /// <param name="roomService">The connection to the server.</param>
    /// <param name="random">The source of all random decisions.</param>
    /// <param name="racerCount">The number of racers in the race.</param>
    /// <param name="raceDurationSeconds">The duration of the race. It is only used if this racer opens the room.</param>
    /// <param name="playerName">The name that the other racers see.</param>
    public SimulatedRacer(IRoomService roomService, Random random, int racerCount, int raceDurationSeconds, string playerName = "")
    {
        this.random = random;
        this.raceDurationSeconds = raceDurationSeconds;
        RoomClient = new(roomService) { GameVersion = "4.0" };
        int league = random.Next(League.LeagueCount);
        RoomClient.LocalPlayer.SetName(playerName);
        RoomClient.LocalPlayer.SetScore(0);
        RoomClient.LocalPlayer.SetPlaying(true);
        RoomClient.LocalPlayer.SetFinished(false);
        RoomClient.LocalPlayer.SetLeagueIndex(league);
        raceEnd = new(payReward: () => ReceivedRewardCount++);
        raceEnd.EventHappened += OnRaceEndEvent;
        Session = new(RoomClient, this, league, racerCount, new());
        Session.BeginRoomSearch();
    }

    public RaceRoomClient RoomClient { get; }
    public RaceSession Session { get; }
    public IReadOnlyList<RoomPlayer> Racers { get; private set; } = [];
    public int Score { get; private set; }
    public double? StartTime { get; private set; }
    public RaceFailure? Failure { get; private set; }

    /// <summary>How often the racer has received the reward for the race.</summary>
    public int ReceivedRewardCount { get; private set; }

    /// <summary>The final number, rank and score of each racer, as this racer sees them.</summary>
    public string? FinalStandings { get; private set; }

    /// <summary>How many points the racer gets each time it scores.</summary>
    public int PointsPerScoreIncrease { get; set; } = 1;

    /// <summary>The level of the race. It is only used if this racer opens the room.</summary>
    public int? Level { get; set; }

    /// <summary>Advances the simulation to the given time in seconds.</summary>
    public void AdvanceRaceTo(double targetTimeSeconds)
    {
        currentTime = targetTimeSeconds;
        Session.UpdateSession(currentTime);
        if (StartTime is not null && Failure is null && FinalStandings is null) UpdateRace();
    }

    private void UpdateRace()
    {
        if (!hasFinished && currentTime >= nextScoringTime)
        {
            nextScoringTime = currentTime + 0.5 + 2 * random.NextDouble();
            RoomClient.LocalPlayer.SetScore(Score += PointsPerScoreIncrease);
        }
        if (Session.Schedule.IsRaceOver) finishTime = Math.Min(finishTime, currentTime + FinishDelaySeconds);
        if (!hasFinished && currentTime >= finishTime)
        {
            hasFinished = true;
            RoomClient.LocalPlayer.SetScore(Score);
            RoomClient.LocalPlayer.SetFinished(true);
        }
        if (hasFinished && currentTime >= nextResultRefreshTime)
        {
            nextResultRefreshTime = currentTime + ResultRefreshIntervalSeconds;
            raceEnd.OnStandingsUpdated(GetRaceState().RacerStates, currentTime);
        }
        raceEnd.Update(currentTime);
    }

    private void OnRaceEndEvent(RaceEndEvent endEvent)
    {
        if (endEvent != RaceEndEvent.RaceEnded) return;
        FinalStandings = GetRaceState().Standings;
        Session.EndSession();
    }

    private (List<RacerState> RacerStates, string Standings) GetRaceState()
    {
        int[] scores = [.. Racers.Select(static racer => racer.GetScore())];
        RacerRanks[] ranks = RacerRanks.CalculateForAllRacers(ScoreGroup.GroupRacersByScore(scores));
        return ([.. Racers.Select((racer, i) => new RacerState(ranks[i].UniqueRank, scores[i], Session.HasRacerFinished(racer), racer.IsLocal))],
            string.Join(" ", Racers.Select((racer, i) => $"{racer.PlayerNumber}:{ranks[i].RankWithTies}/{scores[i]}")));
    }

    // ---- Calls from the race session

    void IRaceSessionEvents.ChooseRace()
    {
        RoomClient.SetRoomProperties((RoomPropertyKeys.RaceLevelNumber, Level ?? random.Next(35)));
        RoomClient.SetRoomProperties((RoomPropertyKeys.RaceDurationSeconds, raceDurationSeconds));
        RoomClient.SetRoomProperties((RoomPropertyKeys.StreetSeed, random.Next()));
    }

    void IRaceSessionEvents.OnPlayerEnteredOrLeft(RoomPlayer player, bool hasEntered) { }

    void IRaceSessionEvents.OnRaceStarted(IReadOnlyList<RoomPlayer> racers)
    {
        if (StartTime is not null) throw new InvalidOperationException("a race starts once");
        Racers = racers;
        StartTime = currentTime;
        bool fallsBeforeEnd = random.Next(3) == 0;
        if (fallsBeforeEnd) finishTime = currentTime + RoomClient.GetRaceDurationSeconds() * random.NextDouble();
    }

    void IRaceSessionEvents.OnRaceFailed(RaceFailure why) => Failure = why;
}
