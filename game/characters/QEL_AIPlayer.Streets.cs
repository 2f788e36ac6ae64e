using System.Numerics;
using Engine;

namespace Game;

// Moves the robber with the same code as the hero: along a street, across the junction at its end, and onto the next street.
public sealed partial class QEL_AIPlayer
{
    public static bool AI_bNxtPathAvail, AI_bSelectDataFrMovingBWPath;

    /// <summary>Whether the robber is turning left or right at a junction, and hasn't reached the next street yet.</summary>
    public static bool bTurning;

    /// <summary>How far the robber has moved along the curve between two waypoints.</summary>
    public static float AI_fDistBw2Points;

    /// <summary>The robber's position on the centre line of the street, in the previous frame and now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    public static Vector3 AI_crossProductVal, AI_nextExpectedPos, AI_movingDirOfPlayer;

    /// <summary>The street index and waypoint index of the end of the robber's current curve.</summary>
    public int AI_pathIDFrFindingPosBasedGivenDist = -1, AI_StrtPosIDFrFindingPosBasedGivenDist = -1;

    /// <summary>The result of the last search for a point ahead of the robber: the point, followed by the four control points of its curve.</summary>
    public Vector3[] NeededPos = new Vector3[6];

    public void Movement_AiPlayer()
    {
        if (!RobberPath.bMovingFinishdInPath) AI_PlayerMovement();
        if (RobberPath.bMovingFinishdInPath) CrossJunction();
    }

    // ---- Running along a street

    public void AI_PlayerMovement()
    {
        QEL_PathInfo path = RobberPath;
        if (path.bTotalTarReached)
        {
            LeaveStreet();
            return;
        }
        StartNextCurve();
        MovingInPath_AIPlayer(path._curPos, path._nextPos, path._prevPos, path._nextToTarPos);
        if (path.bTargetReached) path.CountPassedWaypoint();
        bAIPlayerToHeroUturnCheck = IsRunningIntoHero();
    }

    private Curve StartNextCurve()
    {
        AI_pathIDFrFindingPosBasedGivenDist = RobberPath.currentPathIndex;
        AI_StrtPosIDFrFindingPosBasedGivenDist = RobberPath.NextWaypointIndex;
        return RobberPath.CalculateCurveToNextWaypoint();
    }

    /// <summary>
    /// Moves the robber for one frame along the curve from curpos to nextpos. The other two parameters are the outer control points.
    /// </summary>
    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        AI_PlayerprevPos = AI_PlayerCurPos;
        var curve = new Curve(prevpos, curpos, nextpos, endpos);
        SetCenterLinePosition(RobberPath.MoveAlongCurve(ref curve, ref AI_fDistBw2Points, NeededPos));
        RobberPath.fDistFrmStrtPnt += Vector3.Distance(AI_PlayerCurPos, AI_PlayerprevPos);
        MoveToLanePosition();
        if (!RobberPath.bTargetReached) LookAlongCurve(curve);
        return false;
    }

    private bool TryFindPointAhead(float distance) => RobberPath.TryFindPointAhead(
        AI_pathIDFrFindingPosBasedGivenDist, AI_StrtPosIDFrFindingPosBasedGivenDist, distance, RobberPath.bTraverseReverse, 0, NeededPos);

    // Stores the robber's position on the centre line, and updates his direction and his position in the lane.
    private static void SetCenterLinePosition(Vector3 centerLinePosition)
    {
        AI_PlayerCurPos = centerLinePosition;
        // Keep the old direction if the robber hasn't moved, because his position in the lane is calculated from it.
        if (!centerLinePosition.NearlyEquals(AI_PlayerprevPos)) AI_movingDirOfPlayer = (centerLinePosition - AI_PlayerprevPos).Normalized();
        AI_crossProductVal = Vector3.Cross(WorldSpace.Up, AI_movingDirOfPlayer);
        AI_nextExpectedPos = centerLinePosition + AI_crossProductVal * AI_offset_Laneoffset;
    }

    private static void MoveToLanePosition()
    {
        RobberPath.fTotDistTraveled += Vector3.Distance(AI_Player!.Position, AI_nextExpectedPos);
        AI_Player.Position = AI_nextExpectedPos;
    }

    private void LookAlongCurve(Curve curve)
    {
        float distanceAhead = AI_fDistBw2Points + 0.5f;
        if (curve.Length > distanceAhead) AI_Player!.LookAt(curve.GetPoint(distanceAhead) + AI_crossProductVal * AI_offset_Laneoffset);
        else if (TryFindPointAhead(distanceAhead - curve.Length)) LookAtPointAhead();
    }

    private void LookAtPointAhead() => AI_Player!.LookAt(
        QEL_PathInfo.CurvePoints(NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], Vector3.Distance(NeededPos[0], NeededPos[2]))
        + QEL_PathInfo.GetRightDirection(NeededPos[3] - NeededPos[2]) * AI_offset_Laneoffset);

    // ---- Crossing the junction between two streets

    private void LeaveStreet()
    {
        QEL_PathInfo path = RobberPath;
        if (!TryChooseSide()) return;
        path.StoreNextStreets();
        path.StoreStreetEnd();
        AI_bNxtPathAvail = path.TryEnterNextStreet(nInputFrAIPlayer, false);
        if (AI_bNxtPathAvail) path.bMovingFinishdInPath = true;
        else if (QEL_Hero.bLevelUp) QEL_AnimStatesCntrler.FinalAnimation = FinalAnimationState.HeroFinished;
        else Log.Info("Next path not found");
        bTurning = nInputFrAIPlayer != Side.Straight;
        nInputFrAIPlayer = Side.Straight;
    }

    private void CrossJunction()
    {
        QEL_PathInfo path = RobberPath;
        if (!AI_bSelectDataFrMovingBWPath)
        {
            path.StartJunctionCurve(AI_PlayerCurPos, AI_movingDirOfPlayer);
            AI_fDistBw2Points = 0;
            AI_pathIDFrFindingPosBasedGivenDist = path.currentPathIndex;
            AI_StrtPosIDFrFindingPosBasedGivenDist = path.EntryWaypointIndex;
            AI_bSelectDataFrMovingBWPath = true;
        }
        MovingInBetweenPath_AIPlayer(path._curPos, path._nextPos, path._prevPos, path._nextToTarPos);
        if (path.bMovingFinishdInPath) return;

        AI_bSelectDataFrMovingBWPath = bTurning = false;
        ObjListInCurPathOfAIPlayer = pHero.PlayerObj.objDetInGivenPath(path.currentPathIndex);
    }

    /// <summary>
    /// Moves the robber for one frame across a junction, from the place where he left the old street (curpos) to the start of the new one (nextpos).
    /// </summary>
    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo path = RobberPath;
        var crossing = new JunctionPath(prevpos, curpos, nextpos, endpos, AI_offset_Laneoffset);
        AI_fDistBw2Points = crossing.GetPositionAfter(AI_fDistBw2Points, path.JunctionSpeedFactor * path.speed * Clock.DeltaTime);
        AI_PlayerprevPos = AI_PlayerCurPos;
        float distanceIntoStreet = Vector3.Distance(nextpos, path.GetWaypoint(path.currentPathIndex, path.EntryWaypointIndex));
        if (AI_fDistBw2Points > crossing.Length)
        {
            FinishCrossing(distanceIntoStreet + crossing.GetDistanceBeyondEnd(AI_fDistBw2Points));
            return false;
        }
        SetCenterLinePosition(crossing.GetMiddlePoint(AI_fDistBw2Points));
        AI_nextExpectedPos = crossing.GetLanePoint(AI_fDistBw2Points);
        MoveToLanePosition();

        float lookAheadDistance = 1.5f * AI_fDistBw2Points;
        if (crossing.Length > lookAheadDistance) AI_Player!.LookAt(crossing.GetLanePoint(lookAheadDistance));
        else if (TryFindPointAhead(distanceIntoStreet + lookAheadDistance - crossing.Length)) LookAtPointAhead();
        return false;
    }

    private void FinishCrossing(float distanceIntoStreet)
    {
        RobberPath.bMovingFinishdInPath = false;
        Curve curve = StartNextCurve();
        RobberPath.fDistFrmStrtPnt = distanceIntoStreet;
        AI_fDistBw2Points = curve.GetPositionAfter(0, distanceIntoStreet);
        SetCenterLinePosition(curve.GetPoint(AI_fDistBw2Points));
        AI_nextExpectedPos = AI_PlayerCurPos + QEL_PathInfo.GetRightDirection(curve.End - curve.Start) * AI_offset_Laneoffset;
        MoveToLanePosition();
    }
}
