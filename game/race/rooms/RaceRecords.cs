using System.Numerics;
using Engine;

namespace Game;

/// <summary>A racer, with the state of his line in the lists.</summary>
public sealed partial class playerInfo
{
    /// <summary>His seat. The seats are numbered from 1 in the order of entry.</summary>
    public int nPlayerIndex;

    public string name = "";
    public bool isLocalPlayer;

    /// <summary>The score that his line shows, and the latest one. As long as the line moves, it keeps the old score.</summary>
    public int score, nNextScore;

    /// <summary>His place on the result, which differs for all racers, and his rank, which is the same for racers with the same score.</summary>
    public int nPlayerRank, playerGroupRank = 1;

    public int nPlayer_PreRank, nPlayerTempRank; // the position of his line in the list, before and now

    /// <summary>His rank on the leaderboard of race points, or 0 if he has none.</summary>
    public int nGlobalRank;

    public float coinCount, reward_Points;
    public bool bIsPlaying, bIsGameCompleted;

    public bool bChangeAnim;
    public float fMoveAnimTime, fMoveAnimTotTime = 1;
    public Vector3 Player_CurrPos, Player_NextPos, Player_PrevPos;

    /// <summary>How many lanes his line moves aside while it passes others.</summary>
    internal int Lane { get; set; }

    /// <summary>The player of the room who belongs to this racer. Also valid after he has left.</summary>
    internal RoomPlayer? RoomPlayer { get; init; }

    /// <summary>Whether he has left before he had finished. His last score counts.</summary>
    internal bool HasLeft { get; set; }
}

/// <summary>A group of racers with the same score: their names by seat.</summary>
public sealed partial class MP_RaceGroups
{
    public Dictionary<int, string> strPlayerName = [];
    public float nGroupScore; // the game itself doesn't read it
}

/// <summary>The score that stands above a group and moves with it.</summary>
public sealed class MP_PlayerGroupRank
{
    public Vector3 vRank_CurrPos, vRank_NextPos, vRank_PrevPos;
    public float fMoveAnimTime;
    public bool bMoveAnim, bEnableBar, bDisableBar;

    /// <summary>Whether the score is new. It then appears when the names have moved.</summary>
    public bool bAfterAnim;

    public int nScore;
}

/// <summary>The animation of a league in the lobby. Its field is filled as soon as the progress bar has reached it.</summary>
public sealed class MP_LeagueNameAnim
{
    public bool bAnim;
    public float fTime, fTotTime = 1, fIncVal;
}
