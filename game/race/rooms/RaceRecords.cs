using System.Numerics;
using Engine;

namespace Game;

/// <summary>Somebody who takes part in the race, as its lists show him.</summary>
public sealed partial class playerInfo
{
    /// <summary>His seat, from 1, in the order of entry.</summary>
    public int nPlayerIndex;

    public string name = "";
    public bool isLocalPlayer;

    /// <summary>The score that his line shows, and the newest one: a line on its way keeps what it has.</summary>
    public int score, nNextScore;

    /// <summary>His line counted from the bottom of the list, so that no two are equal; and his rank, which he may share.</summary>
    public int nPlayerRank, playerGroupRank = 1;

    public int nPlayer_PreRank, nPlayerTempRank; // his line counted from the top, before and now

    /// <summary>His place on the board of race points; 0 without one.</summary>
    public int nGlobalRank;

    public float coinCount, reward_Points;
    public bool bIsPlaying, bIsGameCompleted;

    public bool bChangeAnim;
    public float fMoveAnimTime, fMoveAnimTotTime = 1;
    public Vector3 Player_CurrPos, Player_NextPos, Player_PrevPos;

    /// <summary>How far aside his line swings while it passes others.</summary>
    internal int Lane { get; set; }

    /// <summary>Who he is in the room, also after he has left.</summary>
    internal RoomPlayer? Racer { get; init; }

    /// <summary>He went before he had come in. His last score counts.</summary>
    internal bool Left { get; set; }
}

/// <summary>Racers who are level: names by seat.</summary>
public sealed partial class MP_RaceGroups
{
    public Dictionary<int, string> strPlayerName = [];
    public float nGroupScore; // the game itself doesn't read it
}

/// <summary>The score above a group, which moves with it.</summary>
public sealed class MP_PlayerGroupRank
{
    public Vector3 vRank_CurrPos, vRank_NextPos, vRank_PrevPos;
    public float fMoveAnimTime;
    public bool bMoveAnim, bEnableBar, bDisableBar;

    /// <summary>It is new, and comes in when the names have passed.</summary>
    public bool bAfterAnim;

    public int nScore;
}

/// <summary>A league on the stair of the lobby fills when the bar has reached it.</summary>
public sealed class MP_LeagueNameAnim
{
    public bool bAnim;
    public float fTime, fTotTime = 1, fIncVal;
}
