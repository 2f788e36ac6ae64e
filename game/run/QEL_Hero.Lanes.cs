using System.Numerics;
using Engine;
using static Game.Touch_Swipe_Action;

namespace Game;

// Lane changes. A swipe to the side changes the lane or, near a junction, lets the hero turn.
public sealed partial class QEL_Hero
{
    /// <summary>The hero's distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float offset_Laneoffset;

    public float centerOffset; // the lane offset of the middle lane
    public bool bLeftLaneShift, bRightLaneShift; // the hero is changing lanes to this side

    // The current lane change: the lane offset at its start, now and at its end, and the seconds since its start.
    public float fprevOffet, fLaneTempOffset, fDestinationLaneOffset, fTimeOffsetChange;

    private LaneChange LaneChange => new()
    {
        LaneOffset = ref offset_Laneoffset, StartOffset = ref fprevOffet, EndOffset = ref fDestinationLaneOffset, ElapsedSeconds = ref fTimeOffsetChange,
    };

    public void OffsetFixing(float OffsetSwitchingTime)
    {
        if (PlayerObj.IsInAlley) ReturnToMiddleLane();
        if (bTurning)
        {
            bool isSideClosed = IsSideSwipeRequested && nHeroAdjPath[nUserInput] == -1;
            if (isSideClosed) TryChangeLane();
            collidedWithPathEndGate = false;
        }
        else if (!TryChangeLane()) DiscardUnusableSwipe();
        UpdateLaneChange(OffsetSwitchingTime);
    }

    private bool IsChangingLane => bLeftLaneShift || bRightLaneShift;

    private void ReturnToMiddleLane()
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        if (offset_Laneoffset != outerLane && offset_Laneoffset != -outerLane) return;
        StartLaneChange(toLeft: offset_Laneoffset == outerLane);
    }

    private bool TryChangeLane()
    {
        if (PlayerObj.IsInAlley || !CanChangeLane) return false;

        playSound(SoundIdx.Sound_Swipe, 0.8f);
        StartLaneChange(toLeft: RequestedAction == Swipe_Left);
        return true;
    }

    private bool CanChangeLane => !IsChangingLane && PlayerObj.HasLaneBeside(offset_Laneoffset, RequestedAction) && !IsLaneChangeBlocked(RequestedAction)
        && AnimationState != (RequestedAction == Swipe_Left ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane);

    private void StartLaneChange(bool toLeft)
    {
        (bLeftLaneShift, bRightLaneShift) = (toLeft, !toLeft);
        LaneChange.Start(FindNxtLaneOffset(offset_Laneoffset));
        AnimationState = toLeft ? Human_Animation_Types.Human_Anim_LeftLane : Human_Animation_Types.Human_Anim_RightLane;
    }

    private void StartLaneChange(float laneOffset)
    {
        if (IsChangingLane && fDestinationLaneOffset == laneOffset) return; // the hero is already on his way there, maybe through the middle
        bLeftLaneShift = laneOffset < offset_Laneoffset;
        bRightLaneShift = laneOffset > offset_Laneoffset;
        LaneChange.Restart(laneOffset);
    }

    private void DiscardUnusableSwipe()
    {
        if (IsSideSwipeRequested && !IsChangingLane) RequestedAction = NoAction;
    }

    private void UpdateLaneChange(float laneChangeSeconds)
    {
        if (IsChangingLane && AdvanceLaneChange(laneChangeSeconds))
        {
            if (AnimationState != Human_Animation_Types.Human_Anim_Picking && !IsGrabbing) AnimationState = Human_Animation_Types.Human_Anim_Running;
            if (RequestedAction is not (Swipe_Up or Swipe_Down)) RequestedAction = NoAction;
        }
        offset_Laneoffset = fLaneTempOffset;
    }

    /// <summary>Moves the hero towards his new lane for one frame, after the run or under the control of the developers' tools.</summary>
    private void MoveTowardsNewLane()
    {
        const float laneChangeSeconds = 0.25f;
        if (offset_Laneoffset != fDestinationLaneOffset) AdvanceLaneChange(laneChangeSeconds);
    }

    // Continues the lane change for one frame. Returns whether the hero has reached the new lane.
    private bool AdvanceLaneChange(float durationSeconds)
    {
        bool hasReachedLane = LaneChange.Advance(durationSeconds);
        fLaneTempOffset = offset_Laneoffset;
        if (hasReachedLane) bLeftLaneShift = bRightLaneShift = false;
        return hasReachedLane;
    }

    /// <summary>Returns the offset of the next lane, on the side to which the hero is changing.</summary>
    public float FindNxtLaneOffset(float curOffset)
    {
        float outerLane = PlayerObj.fTotalOffsetDeviation;
        if (curOffset != -outerLane && curOffset != centerOffset && curOffset != outerLane || !IsChangingLane) return curOffset;
        if (bLeftLaneShift) return curOffset == outerLane ? centerOffset : -outerLane;
        return curOffset == -outerLane ? centerOffset : outerLane;
    }

    /// <summary>
    /// If the hero is in a dead end, moves him on for one frame and returns his distance from a point 1.5 units beyond the street. Otherwise returns
    /// 99.
    /// </summary>
    public float laneShiftDistCheck()
    {
        if (!PlayerObj.bTotalTarReached || !bTurning || bNxtPathAvail || bLevelUp) return 99;

        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        MoveStraightOn(direction);
        return Vector3.Distance(streetEnd + direction * 1.5f, PlayerCurPos);
    }

    /// <summary>Lets the hero sink into a pit for one frame.</summary>
    public void ScaleDownObjectHeight()
    {
        Vector3 position = player.LocalPosition;
        player.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }
}
