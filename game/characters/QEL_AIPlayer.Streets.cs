using System.Numerics;
using Engine;

namespace Game;

// Moves the robber along the streets and across the junctions.
public sealed partial class QEL_AIPlayer
{
    public static bool AI_bNxtPathAvail;

    /// <summary>Whether the curve across the current junction has been calculated.</summary>
    public static bool AI_bSelectDataFrMovingBWPath;

    /// <summary>Whether the robber is turning left or right at a junction, and hasn't reached the next street yet.</summary>
    public static bool bTurning;

    /// <summary>How far the robber has moved along the curve between two waypoints.</summary>
    public static float AI_fDistBw2Points;

    /// <summary>The robber's position on the centre line of the street, in the previous frame and now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    /// <summary>The direction of the centre line, and the robber's position in his lane.</summary>
    public static Vector3 AI_movingDirOfPlayer, AI_nextExpectedPos;

    private static StreetRunner Runner => new()
    {
        Path = RobberPath, Model = AI_Player!, LaneOffset = AI_offset_Laneoffset,
        CurvePosition = ref AI_fDistBw2Points, HasJunctionCurve = ref AI_bSelectDataFrMovingBWPath,
        CenterLinePoint = ref AI_PlayerCurPos, PreviousCenterLinePoint = ref AI_PlayerprevPos,
        Direction = ref AI_movingDirOfPlayer, LanePosition = ref AI_nextExpectedPos,
    };

    /// <summary>Moves the robber on for one frame.</summary>
    public void Movement_AiPlayer()
    {
        if (!RobberPath.bMovingFinishdInPath) AI_PlayerMovement();
        if (RobberPath.bMovingFinishdInPath && Runner.CrossJunction()) EnterStreet();
    }

    /// <summary>Moves the robber on for one frame along his street. At its end, chooses the next street.</summary>
    public void AI_PlayerMovement()
    {
        if (RobberPath.bTotalTarReached)
        {
            LeaveStreet();
            return;
        }
        Runner.MoveAlongStreet();
        bAIPlayerToHeroUturnCheck = IsRunningIntoHero();
    }

    private void LeaveStreet()
    {
        if (!TryChooseSide()) return;
        AI_bNxtPathAvail = Runner.TryLeaveStreet(nInputFrAIPlayer);
        bTurning = nInputFrAIPlayer != Side.Straight;
        nInputFrAIPlayer = Side.Straight;
    }

    private static void EnterStreet()
    {
        bTurning = false;
        ObjListInCurPathOfAIPlayer = pHero.PlayerObj.objDetInGivenPath(RobberPath.currentPathIndex);
    }
}
