using Engine;

namespace Game;

/// <summary>A player in a race.</summary>
public sealed partial class Racer
{
    /// <summary>The racer's seat, from 1. Seats are numbered in the order in which the racers have entered the room.</summary>
    public int SeatNumber;

    public string Name = "";
    public bool IsLocal;

    /// <summary>The score by which the racers are sorted. During the race, it doesn't change while the racer's row is moving.</summary>
    public int Score;

    /// <summary>The racer's latest score. It is copied to <see cref="Score"/> when the racer's row has stopped moving.</summary>
    public int LatestScore;

    /// <summary>The racer's rank, from 1. Racers with equal scores have different ranks.</summary>
    public int UniqueRank;

    /// <summary>The racer's rank, from 1. Racers with equal scores have the same rank.</summary>
    public int SharedRank = 1;

    // The racer's position in the list during the race, from 1: the old and the new one. They differ only while the standings are being updated.
    public int PreviousPositionInList, PositionInList;

    /// <summary>The racer's rank on the global leaderboard of races, or 0 if it isn't known.</summary>
    public int GlobalRank;

    public float RewardCoins, RewardPoints;
    public bool HasFinished;

    /// <summary>The row with the racer's name.</summary>
    internal RacerRow Row { get; } = new();

    /// <summary>The racer's player data in the room. It stays available after the racer has left the room.</summary>
    internal RoomPlayer? RoomPlayer { get; init; }

    /// <summary>Whether the racer has left the room before finishing. The last score still counts.</summary>
    internal bool HasLeft { get; set; }
}

/// <summary>A group of racers with the same score.</summary>
public sealed partial class RacerGroup
{
    /// <summary>The names of the racers by seat number.</summary>
    public Dictionary<int, string> RacerNames = [];
}
