using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Moves the hero across the junction between two streets.
public sealed partial class QEL_Hero
{
    /// <summary>
    /// Moves the hero on for one frame, on the curve from the point where he left the old street (curpos) to its end on the new one (nextpos).
    /// </summary>
    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo p = PlayerObj;
        var crossing = new JunctionPath(prevpos, curpos, nextpos, endpos, offset_Laneoffset);

        fDistBw2Points = crossing.Advance(fDistBw2Points, p.JunctionSpeedFactor * p.speed * Clock.DeltaTime);

        storePreviousPoints();
        // If the hero has turned late, the curve doesn't end at the first waypoint of the new street, but a little further on.
        float intoStreet = Vector3.Distance(nextpos, p.Waypoint(pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist));
        if (fDistBw2Points > crossing.Length)
        {
            finishCrossing(intoStreet + crossing.DistanceBeyondEnd(fDistBw2Points));
            return;
        }
        setCurvePoint(crossing.PointInMiddle(fDistBw2Points));
        nextExpectedPos = crossing.PointInLane(fDistBw2Points);
        moveModel();

        float ahead = 1.5f * fDistBw2Points;
        if (crossing.Length > ahead) player.LookAt(crossing.PointInLane(ahead));
        else if (findPointAhead(intoStreet + ahead - crossing.Length)) player.LookAt(pointAhead() + laneOffsetAhead());
    }

    private void finishCrossing(float distance)
    {
        PlayerObj.bMovingFinishdInPath = false;
        Curve first = setControlPoints();
        PlayerObj.fDistFrmStrtPnt = distance;
        fDistBw2Points = first.Advance(0, distance);
        setCurvePoint(first.At(fDistBw2Points));
        nextExpectedPos = PlayerCurPos + QEL_PathInfo.RightOf(first.End - first.Start) * offset_Laneoffset;
        moveModel();
    }

    /// <summary>Whether the hero must not turn yet, because he is still changing lanes and the turn would lead away from the robber.</summary>
    public bool canPreventCameraJerk()
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        bool stillShifting = RequestedAction == Swipe_Left && offset_Laneoffset < 0 && offset_Laneoffset != -outerLane
            || RequestedAction == Swipe_Right && offset_Laneoffset > 0 && offset_Laneoffset != outerLane;
        return isAIplayerAvailable && stillShifting && leadsAwayFromRobber();
    }
}
