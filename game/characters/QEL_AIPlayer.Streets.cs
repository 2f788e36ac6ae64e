using System.Numerics;
using Engine;

namespace Game;

// The robber on the streets, and in which lane.
public sealed partial class QEL_AIPlayer
{
    /// <summary>The lane he is in, the one he goes to, and the one he left.</summary>
    public static float AI_offset_Laneoffset, AI_DestinationOffset, AI_fprevOffet;

    public static float fTimeOffsetChange, fTarTime = 0.75f;

    /// <summary>The side he takes at a street's end: 0 straight on, 1 left, 2 right.</summary>
    public static int nInputFrAIPlayer;

    public static bool AI_bNxtPathAvail, AI_bSelectDataFrMovingBWPath;

    /// <summary>He has chosen a turn and is not on the new street yet.</summary>
    public static bool bTurning;

    /// <summary>How far he has come on the present stretch of the curve.</summary>
    public static float AI_fDistBw2Points;

    /// <summary>Points of the curve without the lane: one frame ago, now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    public static Vector3 AI_prevAnimpointVec, AI_animPointVec, AI_animPointVec_Spline;
    public static Vector3 AI_crossProductVal, AI_nextExpectedPos, AI_movingDirOfPlayer;
    public static float fCurVelocity, fAvgVelocity, fAIavgSpdFluct, fAiSpdChangeVal;

    public int AI_pathIDFrFindingPosBasedGivenDist = -1, AI_StrtPosIDFrFindingPosBasedGivenDist = -1;
    public Vector3[] NeededPos = new Vector3[6];

    [Awaited] public void Movement_AiPlayer() { }
    [Awaited] public void AI_PlayerMovement() { }
    [Awaited] public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) => false;
    [Awaited] public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos) => false;
    [Awaited] public void OffsetFixing_AIPlayer() { }
    [Awaited] public static float FindDestinationOffset(float curOff, float objOff, float objLen, bool TravRev) => 0;
}
