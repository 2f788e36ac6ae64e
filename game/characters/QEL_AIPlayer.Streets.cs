using System.Numerics;
using Engine;

namespace Game;

// Moves the robber with the same code as the hero: along a street, across the junction at its end, and onto the next street.
public sealed partial class QEL_AIPlayer
{
    public static bool AI_bNxtPathAvail, AI_bSelectDataFrMovingBWPath;

    /// <summary>Whether the robber is turning off and hasn't reached the new street yet.</summary>
    public static bool bTurning;

    /// <summary>The robber's position on the curve between two waypoints, measured from its start.</summary>
    public static float AI_fDistBw2Points;

    /// <summary>The robber's position on the centre line of the street, without his lane offset: one frame ago, and now.</summary>
    public static Vector3 AI_PlayerprevPos, AI_PlayerCurPos;

    public static Vector3 AI_crossProductVal, AI_nextExpectedPos, AI_movingDirOfPlayer;

    /// <summary>The street and waypoint at which the current curve ends.</summary>
    public int AI_pathIDFrFindingPosBasedGivenDist = -1, AI_StrtPosIDFrFindingPosBasedGivenDist = -1;

    /// <summary>
    /// The result of the last search for a point ahead of the robber: the point itself,
    /// and the four control points of the curve around it.
    /// </summary>
    public Vector3[] NeededPos = new Vector3[6];

    public void Movement_AiPlayer()
    {
        if (!Path.bMovingFinishdInPath) AI_PlayerMovement();
        if (Path.bMovingFinishdInPath) crossJunction();
    }

    // ---- Running along a street

    public void AI_PlayerMovement()
    {
        QEL_PathInfo p = Path;
        if (p.bTotalTarReached)
        {
            leaveStreet();
            return;
        }
        beginStretch();
        MovingInPath_AIPlayer(p._curPos, p._nextPos, p._prevPos, p._nextToTarPos);
        if (p.bTargetReached) p.PassWaypoint();
        bAIPlayerToHeroUturnCheck = runsIntoHero();
    }

    private Curve beginStretch()
    {
        AI_pathIDFrFindingPosBasedGivenDist = Path.currentPathIndex;
        AI_StrtPosIDFrFindingPosBasedGivenDist = Path.NextWaypoint;
        return Path.CurveToNextWaypoint();
    }

    /// <summary>Moves the robber on for one frame, along the curve from curpos to nextpos. Its outer control points are prevpos and endpos.</summary>
    public bool MovingInPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        AI_PlayerprevPos = AI_PlayerCurPos;
        var curve = new Curve(prevpos, curpos, nextpos, endpos);
        setCurvePoint(Path.Advance(ref curve, ref AI_fDistBw2Points, NeededPos));
        Path.fDistFrmStrtPnt += Vector3.Distance(AI_PlayerCurPos, AI_PlayerprevPos);
        moveModel();
        if (!Path.bTargetReached) lookAlong(curve);
        return false;
    }

    private bool findPointAhead(float distance) => Path.FindPointAhead(
        AI_pathIDFrFindingPosBasedGivenDist, AI_StrtPosIDFrFindingPosBasedGivenDist, distance, Path.bTraverseReverse, 0, NeededPos);

    // Stores the robber's new position on the centre line, and calculates his direction and his position in the lane from it.
    private static void setCurvePoint(Vector3 point)
    {
        AI_PlayerCurPos = point;
        // If the robber hasn't moved in this frame, he keeps his direction. Without a direction, his position in the lane would be wrong.
        if (!point.NearlyEquals(AI_PlayerprevPos)) AI_movingDirOfPlayer = (point - AI_PlayerprevPos).Normalized();
        AI_crossProductVal = Vector3.Cross(WorldSpace.Up, AI_movingDirOfPlayer);
        AI_nextExpectedPos = point + AI_crossProductVal * AI_offset_Laneoffset;
    }

    private static void moveModel()
    {
        Path.fTotDistTraveled += Vector3.Distance(AI_Player!.Position, AI_nextExpectedPos);
        AI_Player.Position = AI_nextExpectedPos;
    }

    private void lookAlong(Curve stretch)
    {
        float ahead = AI_fDistBw2Points + 0.5f;
        if (stretch.Length > ahead) AI_Player!.LookAt(stretch.At(ahead) + AI_crossProductVal * AI_offset_Laneoffset);
        else if (findPointAhead(ahead - stretch.Length)) lookAtPointAhead();
    }

    private void lookAtPointAhead() => AI_Player!.LookAt(
        QEL_PathInfo.CurvePoints(NeededPos[1], NeededPos[2], NeededPos[3], NeededPos[4], Vector3.Distance(NeededPos[0], NeededPos[2]))
        + QEL_PathInfo.RightOf(NeededPos[3] - NeededPos[2]) * AI_offset_Laneoffset);

    // ---- Crossing the junction between two streets

    private void leaveStreet()
    {
        QEL_PathInfo p = Path;
        if (!chooseSide()) return;
        p.StoreNeighbours();
        p.RememberEnd();
        AI_bNxtPathAvail = p.EnterNextStreet(nInputFrAIPlayer, false);
        if (AI_bNxtPathAvail) p.bMovingFinishdInPath = true;
        else if (QEL_Hero.bLevelUp) QEL_AnimStatesCntrler.FinalAnimation = FinalAnimation.HeroDone;
        else Log.Info("Next path not found");
        bTurning = nInputFrAIPlayer != 0;
        nInputFrAIPlayer = 0;
    }

    private void crossJunction()
    {
        QEL_PathInfo p = Path;
        if (!AI_bSelectDataFrMovingBWPath)
        {
            p.BeginCrossing(AI_PlayerCurPos, AI_movingDirOfPlayer);
            AI_fDistBw2Points = 0;
            AI_pathIDFrFindingPosBasedGivenDist = p.currentPathIndex;
            AI_StrtPosIDFrFindingPosBasedGivenDist = p.EntryWaypoint;
            AI_bSelectDataFrMovingBWPath = true;
        }
        MovingInBetweenPath_AIPlayer(p._curPos, p._nextPos, p._prevPos, p._nextToTarPos);
        if (p.bMovingFinishdInPath) return;

        AI_bSelectDataFrMovingBWPath = bTurning = false;
        ObjListInCurPathOfAIPlayer = pHero.PlayerObj.objDetInGivenPath(p.currentPathIndex);
    }

    /// <summary>
    /// Moves the robber on for one frame, between the place where he left the old street (curpos) and the first waypoint of the new one (nextpos).
    /// </summary>
    public bool MovingInBetweenPath_AIPlayer(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo p = Path;
        var crossing = new JunctionPath(prevpos, curpos, nextpos, endpos, AI_offset_Laneoffset);
        AI_fDistBw2Points = crossing.Advance(AI_fDistBw2Points, p.JunctionSpeedFactor * p.speed * Clock.DeltaTime);
        AI_PlayerprevPos = AI_PlayerCurPos;
        float intoStreet = Vector3.Distance(nextpos, p.Waypoint(p.currentPathIndex, p.EntryWaypoint));
        if (AI_fDistBw2Points > crossing.Length)
        {
            finishCrossing(intoStreet + crossing.DistanceBeyondEnd(AI_fDistBw2Points));
            return false;
        }
        setCurvePoint(crossing.PointInMiddle(AI_fDistBw2Points));
        AI_nextExpectedPos = crossing.PointInLane(AI_fDistBw2Points);
        moveModel();

        float ahead = 1.5f * AI_fDistBw2Points;
        if (crossing.Length > ahead) AI_Player!.LookAt(crossing.PointInLane(ahead));
        else if (findPointAhead(intoStreet + ahead - crossing.Length)) lookAtPointAhead();
        return false;
    }

    private void finishCrossing(float distance)
    {
        Path.bMovingFinishdInPath = false;
        Curve curve = beginStretch();
        Path.fDistFrmStrtPnt = distance;
        AI_fDistBw2Points = curve.Advance(0, distance);
        setCurvePoint(curve.At(AI_fDistBw2Points));
        AI_nextExpectedPos = AI_PlayerCurPos + QEL_PathInfo.RightOf(curve.End - curve.Start) * AI_offset_Laneoffset;
        moveModel();
    }
}
