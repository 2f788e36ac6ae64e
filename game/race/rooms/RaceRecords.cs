using System.Numerics;
using Engine;

namespace Game;

/// <summary>A racer, and the animation of the line that shows the racer's name and score during the race and in the result.</summary>
public sealed partial class playerInfo
{
    /// <summary>The racer's seat. Seats are numbered from 1 in the order in which the racers entered the room.</summary>
    public int nPlayerIndex;

    public string name = "";
    public bool isLocalPlayer;

    /// <summary>The score that determines the racer's position in the lists. It isn't updated while the line moves.</summary>
    public int score;

    /// <summary>The racer's latest score.</summary>
    public int nNextScore;

    /// <summary>The racer's rank, from 1. No two racers have the same one, even if their scores are equal.</summary>
    public int nPlayerRank;

    /// <summary>The racer's rank, from 1. Racers with equal scores have the same one.</summary>
    public int playerGroupRank = 1;

    // The position of the racer's line in the list during the race, from 1: before the last update, and now.
    public int nPlayer_PreRank, nPlayerTempRank;

    /// <summary>The racer's rank on the leaderboard of race points, or 0 if it isn't known.</summary>
    public int nGlobalRank;

    public float coinCount, reward_Points;
    public bool bIsPlaying, bIsGameCompleted;

    public bool bChangeAnim;
    public float fMoveAnimTime, fMoveAnimTotTime = 1;
    public Vector3 Player_CurrPos, Player_NextPos, Player_PrevPos;

    /// <summary>
    /// The column in which the line moves past the lines of other racers: 0 is its normal place, higher numbers are further to the right.
    /// </summary>
    internal int OvertakingColumn { get; set; }

    /// <summary>The player in the room who belongs to this racer. Remains set after the player has left the room.</summary>
    internal RoomPlayer? RoomPlayer { get; init; }

    /// <summary>Whether the racer has left the room before finishing. The last score still counts.</summary>
    internal bool HasLeft { get; set; }
}

/// <summary>A group of racers with the same score.</summary>
public sealed partial class MP_RaceGroups
{
    /// <summary>The names of the racers. The keys are their seats.</summary>
    public Dictionary<int, string> strPlayerName = [];
    public float nGroupScore; // not read by the game itself
}

/// <summary>The score that is shown above the names of a group during the race, and its animation when the group moves.</summary>
public sealed class MP_PlayerGroupRank
{
    public Vector3 vRank_CurrPos, vRank_NextPos, vRank_PrevPos;
    public float fMoveAnimTime;
    public bool bMoveAnim, bEnableBar, bDisableBar;

    /// <summary>Whether the score was hidden before. It then appears in the second half of the animation.</summary>
    public bool bAfterAnim;

    public int nScore;
}

/// <summary>The animation of a league in the lobby. It begins as soon as the progress bar has reached the league.</summary>
public sealed class MP_LeagueNameAnim
{
    public bool bAnim;
    public float fTime, fTotTime = 1, fIncVal;
}
