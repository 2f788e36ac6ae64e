using System.Numerics;
using Engine;
using static Game.PlayerAction;

namespace Game;

// Lane changes. A swipe to the side changes the lane or, near a junction, lets the hero turn.
public sealed partial class Hero
{
    /// <summary>The hero's distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float LaneOffset;

    public bool IsChangingLaneLeft, IsChangingLaneRight;

    // The current lane change: the lane offset at its start, now and at its end, and the seconds since its start.
    public float PreviousLaneOffset, LaneChangeOffset, TargetLaneOffset, LaneChangeElapsedSeconds;

    private LaneChange LaneChange => new()
    {
        LaneOffset = ref LaneOffset, StartOffset = ref PreviousLaneOffset, EndOffset = ref TargetLaneOffset,
        ElapsedSeconds = ref LaneChangeElapsedSeconds,
    };

    internal void UpdateLane(float laneChangeSeconds)
    {
        if (HeroPath.IsInAlley) ReturnToMiddleLane();
        if (CanTurn)
        {
            bool isSideClosed = IsSideSwipeRequested && NextStreetIndices[RequestedSide] == -1;
            if (isSideClosed) TryChangeLane();
            WasStoppedByGate = false;
        }
        else if (!TryChangeLane()) DiscardUnusableSwipe();
        UpdateLaneChange(laneChangeSeconds);
    }

    private bool IsChangingLane => IsChangingLaneLeft || IsChangingLaneRight;

    private void ReturnToMiddleLane()
    {
        if (LaneOffset is Lane.Left or Lane.Right) StartLaneChange(toLeft: LaneOffset == Lane.Right);
    }

    private bool TryChangeLane()
    {
        if (HeroPath.IsInAlley || !CanChangeLane) return false;

        PlaySound(SoundEffect.Swipe, 0.8f);
        StartLaneChange(toLeft: RequestedAction == Left);
        return true;
    }

    private bool CanChangeLane => !IsChangingLane && RunnerPath.HasLaneBeside(LaneOffset, RequestedAction) && !IsLaneChangeBlocked(RequestedAction)
        && AnimationState != (RequestedAction == Left ? CharacterAnimation.LeftLaneChange : CharacterAnimation.RightLaneChange);

    internal void StartLaneChange(bool toLeft)
    {
        (IsChangingLaneLeft, IsChangingLaneRight) = (toLeft, !toLeft);
        LaneChange.Start(FindNextLaneOffset(LaneOffset));
        AnimationState = toLeft ? CharacterAnimation.LeftLaneChange : CharacterAnimation.RightLaneChange;
    }

    internal void StartLaneChange(float laneOffset)
    {
        if (IsChangingLane && TargetLaneOffset == laneOffset) return; // the hero is already on his way there, maybe through the middle
        IsChangingLaneLeft = laneOffset < LaneOffset;
        IsChangingLaneRight = laneOffset > LaneOffset;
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
            if (AnimationState != CharacterAnimation.PickingUp && !RobberCatch.IsGrabbing) AnimationState = CharacterAnimation.Running;
            if (RequestedAction is not (Up or Down)) RequestedAction = NoAction;
        }
        LaneOffset = LaneChangeOffset;
    }

    /// <summary>Moves the hero towards his new lane for one frame, after the run or under the control of the developers' tools.</summary>
    private void MoveTowardsNewLane()
    {
        const float laneChangeSeconds = 0.25f;
        if (LaneOffset != TargetLaneOffset) AdvanceLaneChange(laneChangeSeconds);
    }

    // Continues the lane change for one frame. Returns whether the hero has reached the new lane.
    private bool AdvanceLaneChange(float durationSeconds)
    {
        bool hasReachedLane = LaneChange.Advance(durationSeconds);
        LaneChangeOffset = LaneOffset;
        if (hasReachedLane) IsChangingLaneLeft = IsChangingLaneRight = false;
        return hasReachedLane;
    }

    /// <summary>Returns the offset of the next lane, on the side to which the hero is changing.</summary>
    private float FindNextLaneOffset(float laneOffset)
    {
        if (!Lane.IsLane(laneOffset) || !IsChangingLane) return laneOffset;
        if (IsChangingLaneLeft) return laneOffset == Lane.Right ? Lane.Middle : Lane.Left;
        return laneOffset == Lane.Left ? Lane.Middle : Lane.Right;
    }

    /// <summary>
    /// If the hero is in a dead end, moves him on for one frame and returns his distance from a point 1.5 units beyond the street. Otherwise returns
    /// 99.
    /// </summary>
    internal float GetDistanceToDeadEnd()
    {
        if (!HeroPath.HasReachedStreetEnd || !CanTurn || hasNextStreet || IsRobberCaught) return 99;

        (Vector3 streetEnd, Vector3 direction) = GetStreetEnd();
        MoveStraightOn(direction);
        return Vector3.Distance(streetEnd + direction * 1.5f, CenterLinePoint);
    }

    /// <summary>Lets the hero sink into a pit for one frame.</summary>
    private void LowerIntoPit()
    {
        Vector3 position = Model.LocalPosition;
        Model.LocalPosition = Vector3.Lerp(position, position with { Y = -0.5f }, Math.Clamp(Clock.DeltaTime, 0, 1));
    }
}
