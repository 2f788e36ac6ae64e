using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Moves the hero across the junction between two streets.
public sealed partial class QEL_Hero
{
    /// <summary>Moves the hero on for one frame across a junction, on the curve from curpos to nextpos.</summary>
    public void MovingInBetweenPath(Vector3 curpos, Vector3 nextpos, Vector3 prevpos, Vector3 endpos)
    {
        QEL_PathInfo heroPath = PlayerObj;
        var junctionPath = new JunctionPath(prevpos, curpos, nextpos, endpos, offset_Laneoffset);

        fDistBw2Points = junctionPath.GetPositionAfter(fDistBw2Points, heroPath.JunctionSpeedFactor * heroPath.speed * Clock.DeltaTime);

        StorePreviousPositions();
        // After a late turn, the curve ends a little beyond the first waypoint of the new street.
        float distanceIntoStreet = Vector3.Distance(nextpos, heroPath.GetWaypoint(pathIDFrFindingPosBasedGivenDist, StrtPosIDFrFindingPosBasedGivenDist));
        if (fDistBw2Points > junctionPath.Length)
        {
            FinishJunctionCrossing(distanceIntoStreet + junctionPath.GetDistanceBeyondEnd(fDistBw2Points));
            return;
        }
        SetCenterLinePosition(junctionPath.GetMiddlePoint(fDistBw2Points));
        nextExpectedPos = junctionPath.GetLanePoint(fDistBw2Points);
        MoveHeroModel();

        float lookAheadPosition = 1.5f * fDistBw2Points;
        if (junctionPath.Length > lookAheadPosition) player.LookAt(junctionPath.GetLanePoint(lookAheadPosition));
        else if (TryFindPointAhead(distanceIntoStreet + lookAheadPosition - junctionPath.Length)) player.LookAt(GetPointAhead() + GetLaneVectorAhead());
    }

    private void FinishJunctionCrossing(float distanceIntoStreet)
    {
        PlayerObj.bMovingFinishdInPath = false;
        Curve firstCurve = UpdateCurveToNextWaypoint();
        PlayerObj.fDistFrmStrtPnt = distanceIntoStreet;
        fDistBw2Points = firstCurve.GetPositionAfter(0, distanceIntoStreet);
        SetCenterLinePosition(firstCurve.GetPoint(fDistBw2Points));
        nextExpectedPos = PlayerCurPos + QEL_PathInfo.GetRightDirection(firstCurve.End - firstCurve.Start) * offset_Laneoffset;
        MoveHeroModel();
    }

    /// <summary>Whether a turn is postponed, because the hero is still changing lanes and the turn would lead away from the robber.</summary>
    public bool canPreventCameraJerk()
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        bool isChangingLane = RequestedAction == Swipe_Left && offset_Laneoffset < 0 && offset_Laneoffset != -outerLane
            || RequestedAction == Swipe_Right && offset_Laneoffset > 0 && offset_Laneoffset != outerLane;
        return isAIplayerAvailable && isChangingLane && DoesTurnLeadAwayFromRobber();
    }
}
