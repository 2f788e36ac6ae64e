using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// A street has three lanes: left, middle and right. A swipe to the side changes the lane. Near a junction it lets the hero turn instead, if a
// street leads to that side.
public sealed partial class QEL_Hero
{
    /// <summary>The hero's distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float offset_Laneoffset;

    public float centerOffset; // the lane offset of the middle lane
    public bool bLeftLaneShift, bRightLaneShift; // the hero is changing lanes to this side

    // The lane change: the lane offsets at its start, now and at its end, and the seconds that have passed.
    public float fprevOffet, fLaneTempOffset, fDestinationLaneOffset, fTimeOffsetChange;

    public void OffsetFixing(float OffsetSwitchingTime)
    {
        if (PlayerObj.InAlley) returnToMiddleLane();
        if (bTurning)
        {
            bool nothingThere = IsSideRequested && nHeroAdjPath[nUserInput] == -1;
            if (nothingThere) tryChangeLane();
            collidedWithPathEndGate = false;
        }
        else if (!tryChangeLane()) discardIdleSwipe();
        updateLaneChange(OffsetSwitchingTime);
    }

    private bool IsChangingLane => bLeftLaneShift || bRightLaneShift;

    private void returnToMiddleLane()
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        if (offset_Laneoffset != outerLane && offset_Laneoffset != -outerLane) return;
        beginLaneChange(toLeft: offset_Laneoffset == outerLane);
    }

    private bool tryChangeLane()
    {
        if (PlayerObj.InAlley || !CanChangeLane) return false;

        playSound(SoundIdx.Sound_Swipe, 0.8f);
        beginLaneChange(toLeft: RequestedAction == Swipe_Left);
        return true;
    }

    private bool CanChangeLane => !IsChangingLane && PlayerObj.HasLaneBeside(offset_Laneoffset, RequestedAction) && !IsLaneChangeBlocked(RequestedAction)
        && State != (RequestedAction == Swipe_Left ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane);

    private void beginLaneChange(bool toLeft)
    {
        (bLeftLaneShift, bRightLaneShift) = (toLeft, !toLeft);
        fprevOffet = offset_Laneoffset;
        fDestinationLaneOffset = FindNxtLaneOffset(offset_Laneoffset);
        State = toLeft ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane;
    }

    private void discardIdleSwipe()
    {
        if (IsSideRequested && !IsChangingLane) RequestedAction = None;
    }

    private void updateLaneChange(float seconds)
    {
        if (IsChangingLane)
        {
            fLaneTempOffset = QEL_EaseFunction.Linear_ease(fTimeOffsetChange, fprevOffet, fDestinationLaneOffset, seconds);
            fTimeOffsetChange += Clock.DeltaTime;
            if (fTimeOffsetChange >= seconds)
            {
                fTimeOffsetChange = 0;
                bLeftLaneShift = bRightLaneShift = false;
                fLaneTempOffset = fDestinationLaneOffset;
                if (State != Human_Animation_Types.Human_Anim_Picking && !IsGrabbing) State = Human_Animation_Types.Human_Anim_Running;
                if (RequestedAction is not (Swipe_Up or Swipe_Down)) RequestedAction = None;
            }
        }
        offset_Laneoffset = fLaneTempOffset;
    }

    /// <summary>Returns the offset of the lane next to the given one, on the side to which the hero is changing.</summary>
    public float FindNxtLaneOffset(float curOffset)
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        if (curOffset != -outerLane && curOffset != centerOffset && curOffset != outerLane || !IsChangingLane) return curOffset;
        if (bLeftLaneShift) return curOffset == outerLane ? centerOffset : -outerLane;
        return curOffset == -outerLane ? centerOffset : outerLane;
    }

    /// <summary>
    /// If the hero is at a dead end, moves him on for one frame and returns his distance to a point 1.5 units behind it. Otherwise returns 99.
    /// </summary>
    public float laneShiftDistCheck()
    {
        if (!PlayerObj.bTotalTarReached || !bTurning || bNxtPathAvail || bLevelUp) return 99;

        (Vector3 end, Vector3 ahead) = findStreetEnd();
        runStraightOn(ahead);
        return Vector3.Distance(end + ahead * 1.5f, PlayerCurPos);
    }

    /// <summary>Lets the hero sink into a pit for one frame.</summary>
    public void ScaleDownObjectHeight()
    {
        Vector3 position = player.LocalPosition;
        player.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }
}
