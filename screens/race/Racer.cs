using Engine;

namespace Game;

/// <summary>A player in a race. Until the racers have scores, their ranks are their seat numbers.</summary>
public sealed partial class Racer
{
    internal Racer(int seatNumber, string racerName, bool isLocal)
    {
        SeatNumber = UniqueRank = PositionInList = seatNumber;
        Name = racerName;
        IsLocal = isLocal;
    }

    /// <summary>The racer's seat, from 1. Seats are numbered in the order in which the racers have entered the room.</summary>
    public int SeatNumber { get; }

    public string Name { get; } = "";

    /// <summary>Whether this is the player at this computer.</summary>
    public bool IsLocal { get; }

    /// <summary>The racer's player data in the room. It stays available after the racer has left the room.</summary>
    internal RoomPlayer? RoomPlayer { get; init; }

    /// <summary>The row with the racer's name.</summary>
    internal RacerRowAnimation RowAnimation { get; } = new();

    // ---- Score

    /// <summary>The racer's latest score.</summary>
    public int LatestScore { get; private set; }

    /// <summary>The score by which the racers are sorted. During the race, it doesn't change while the racer's row is moving.</summary>
    public int ScoreForRanking { get; private set; }

    /// <param name="score">The new latest score.</param>
    /// <param name="waitsForRowAnimation">Whether the new score counts for the rank only after the racer's row has stopped moving.</param>
    internal void UpdateScore(int score, bool waitsForRowAnimation)
    {
        LatestScore = score;
        if (!waitsForRowAnimation || !RowAnimation.IsMoving) ScoreForRanking = score;
    }

    /// <summary>Moves the racer's row by one frame. When it stops, the latest score counts for the rank.</summary>
    internal void UpdateRowAnimation(bool movesAside)
    {
        if (RowAnimation.UpdateMoveAndCheckEnd(movesAside)) ScoreForRanking = LatestScore;
    }

    // ---- Ranks

    /// <summary>The racer's rank, from 1. Racers with equal scores have different ranks.</summary>
    public int UniqueRank { get; private set; }

    /// <summary>The racer's rank, from 1. Racers with equal scores have the same rank.</summary>
    public int RankWithTies { get; private set; } = 1;

    /// <summary>The racer's position in the list during the race, from 1.</summary>
    public int PositionInList { get; private set; }

    /// <summary>The racer's rank on the global leaderboard of races, or 0 if it isn't known.</summary>
    public int GlobalRank { get; private set; }

    internal void UpdateRanks(RacerRanks ranks) => (UniqueRank, RankWithTies) = (ranks.UniqueRank, ranks.RankWithTies);

    internal void MoveInList(int newPosition) => PositionInList = newPosition;

    internal void UpdateGlobalRank(int globalRank) => GlobalRank = globalRank;

    // ---- End of the race

    public bool HasFinished { get; private set; }

    /// <summary>Whether the racer has left the room before finishing. The last score still counts.</summary>
    internal bool HasLeft { get; private set; }

    public float RewardPoints { get; private set; }
    public float RewardCoins { get; private set; }

    internal void UpdateFinishState(bool hasFinished, bool hasLeft) => (HasFinished, HasLeft) = (hasFinished, hasLeft);

    internal void UpdateReward(RaceReward reward) => (RewardPoints, RewardCoins) = reward;
}

/// <summary>The racers of a <see cref="ScoreGroup"/> with their names. Programs that use the old names (given/) can change them.</summary>
/// <param name="racerNamesBySeatNumber">The names of the racers by seat number.</param>
public sealed partial class RacerGroup(Dictionary<int, string> racerNamesBySeatNumber)
{
    private readonly Dictionary<int, string> racerNamesBySeatNumber = racerNamesBySeatNumber;

    /// <summary>The names of the racers by seat number.</summary>
    public IReadOnlyDictionary<int, string> RacerNamesBySeatNumber => racerNamesBySeatNumber;
}
