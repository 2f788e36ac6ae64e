using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Over the gap between two streets, at an even pace.
public sealed partial class QEL_Hero
{
    /// <summary>One frame over the gap, from where he left the old street (curpos) to the first waypoint of the new one (nextpos).</summary>
    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo p = PlayerObj;
        var crossing = new Crossing(prevpos, curpos, nextpos, endpos, offset_Laneoffset);

        fDistBw2Points = crossing.Further(fDistBw2Points, p.CrossingPace * p.speed * Clock.Frame);

        leavePoint();
        // A corner that reached out ends a little way into the new street.
        float intoStreet = Vector3.Distance(nextpos, p.Waypoint(pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist));
        if (fDistBw2Points > crossing.Length)
        {
            arrive(intoStreet + crossing.Left(fDistBw2Points));
            return;
        }
        setCurvePoint(crossing.InMiddle(fDistBw2Points));
        nextExpectedPos = crossing.InLane(fDistBw2Points);
        moveModel();

        float ahead = 1.5f * fDistBw2Points;
        if (crossing.Length > ahead) player.LookAt(crossing.InLane(ahead));
        else if (lookAhead(intoStreet + ahead - crossing.Length)) player.LookAt(pointAhead() + asideAhead());
    }

    private void arrive(float distance)
    {
        PlayerObj.bMovingFinishdInPath = false;
        Curve first = setControlPoints();
        PlayerObj.fDistFrmStrtPnt = distance;
        fDistBw2Points = first.Further(0, distance);
        setCurvePoint(first.At(fDistBw2Points));
        nextExpectedPos = PlayerCurPos + QEL_PathInfo.RightOf(first.End - first.Start) * offset_Laneoffset;
        moveModel();
    }

    /// <summary>Whether the turn window stays shut: he is still changing lane, and the swipe leads away from the robber.</summary>
    public bool canPreventCameraJerk()
    {
        float lane = PlayerObj.fTotalOffsetDeviation;
        bool stillShifting = Asked == Swipe_Left && offset_Laneoffset < 0 && offset_Laneoffset != -lane
            || Asked == Swipe_Right && offset_Laneoffset > 0 && offset_Laneoffset != lane;
        return isAIplayerAvailable && stillShifting && leadsAwayFromRobber();
    }
}
