using System.Numerics;
using Engine;

namespace Game;

/// <summary>A racer, and the animation of the row that shows the racer's name and score.</summary>
public sealed partial class playerInfo
{
    /// <summary>The racer's seat, from 1. Seats are numbered in the order in which the racers have entered the room.</summary>
    public int nPlayerIndex;

    public string name = "";
    public bool isLocalPlayer;

    /// <summary>The score by which the racers are sorted. During the race, it doesn't change while the racer's row is moving.</summary>
    public int score;

    /// <summary>The racer's latest score. It is copied to <see cref="score"/> when the racer's row has stopped moving.</summary>
    public int nNextScore;

    /// <summary>The racer's rank, from 1. Racers with equal scores have different ranks.</summary>
    public int nPlayerRank;

    /// <summary>The racer's rank, from 1. Racers with equal scores have the same rank.</summary>
    public int playerGroupRank = 1;

    // The racer's position in the list during the race, from 1: the old and the new one. They differ only while the standings are being updated.
    public int nPlayer_PreRank, nPlayerTempRank;

    /// <summary>The racer's rank on the global leaderboard of races, or 0 if it isn't known.</summary>
    public int nGlobalRank;

    public float coinCount, reward_Points;
    public bool bIsPlaying, bIsGameCompleted;

    public bool bChangeAnim;
    public float fMoveAnimTime, fMoveAnimTotTime = 1;
    public Vector3 Player_CurrPos, Player_NextPos, Player_PrevPos;

    /// <summary>How many columns the racer's row moves to the right while it passes other rows.</summary>
    internal int OvertakingColumn { get; set; }

    /// <summary>The racer's player data in the room. It stays available after the racer has left the room.</summary>
    internal RoomPlayer? RoomPlayer { get; init; }

    /// <summary>Whether the racer has left the room before finishing. The last score still counts.</summary>
    internal bool HasLeft { get; set; }
}

/// <summary>A group of racers with the same score.</summary>
public sealed partial class MP_RaceGroups
{
    /// <summary>The names of the racers by seat number.</summary>
    public Dictionary<int, string> strPlayerName = [];
    public float nGroupScore; // not read by the game itself
}

/// <summary>The score above a group of racers, and its animation when the group moves.</summary>
public sealed class MP_PlayerGroupRank
{
    public Vector3 vRank_CurrPos, vRank_NextPos, vRank_PrevPos;
    public float fMoveAnimTime;
    public bool bMoveAnim, bEnableBar, bDisableBar;

    /// <summary>Whether the score appears during the animation, because it was hidden before.</summary>
    public bool bAfterAnim;

    public int nScore;
}

/// <summary>The animation of a league's progress step in the lobby.</summary>
public sealed class MP_LeagueNameAnim
{
    public bool bAnim;
    public float fTime, fTotTime = 1, fIncVal;
}
