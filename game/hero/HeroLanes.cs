using static Game.PlayerAction;

namespace Game;

/// <summary>The hero's lane. A swipe to the side changes it or, near a junction, lets the hero turn. Each run has its own instance.</summary>
internal sealed class HeroLanes(Run run)
{
    /// <summary>How long the running hero takes to change to the next lane.</summary>
    internal const float LaneChangeSeconds = 0.2f;

    private bool isChangingToLeft, isChangingToRight;

    public LaneChange LaneChange { get; } = new();

    /// <summary>The hero's distance to the right of the centre line of the street. It is negative on the left.</summary>
    public float LaneOffset => LaneChange.LaneOffset;

    /// <summary>The lane offset at the end of the current lane change.</summary>
    public float TargetLaneOffset => LaneChange.TargetLaneOffset;

    public bool IsChangingLane => isChangingToLeft || isChangingToRight;

    /// <summary>Updates the hero's lane for one frame during a run.</summary>
    public void Update(float laneChangeSeconds)
    {
        if (run.Hero.Path.IsInAlley) ReturnToMiddleLane();
        if (run.Route.CanTurn)
        {
            bool isSideClosed = run.RequestedAction.IsSideSwipe && run.Route.GetNextStreetIndex(run.RequestedAction.Side) == -1;
            if (isSideClosed) TryChangeLane();
            run.Route.ClearStoppedByGate();
        }
        else if (!TryChangeLane()) DiscardUnusableSwipe();
        UpdateLaneChange(laneChangeSeconds);
    }

    private void ReturnToMiddleLane()
    {
        if (LaneOffset is Lane.Left or Lane.Right) StartLaneChange(toLeft: LaneOffset == Lane.Right);
    }

    private bool TryChangeLane()
    {
        if (run.Hero.Path.IsInAlley || !CanChangeToRequestedLane) return false;

        run.Sounds.Play(SoundEffect.Swipe, 0.8f);
        StartLaneChange(toLeft: run.RequestedAction.Side == Side.Left);
        return true;
    }

    internal bool CanChangeToRequestedLane
    {
        get
        {
            Side side = run.RequestedAction.Side;
            return !IsChangingLane && Lane.HasLaneBeside(LaneOffset, side) && !run.Lessons.IsLaneChangeBlocked(side)
                && run.Hero.AnimationState != (side == Side.Left ? CharacterAnimation.LeftLaneChange : CharacterAnimation.RightLaneChange);
        }
    }

    internal void StartLaneChange(bool toLeft)
    {
        (isChangingToLeft, isChangingToRight) = (toLeft, !toLeft);
        LaneChange.Start(FindNextLaneOffset(LaneOffset));
        run.Hero.Animate(toLeft ? CharacterAnimation.LeftLaneChange : CharacterAnimation.RightLaneChange);
    }

    /// <summary>Lets the hero change to this lane by himself.</summary>
    public void StartLaneChange(float targetLaneOffset)
    {
        if (IsChangingLane && TargetLaneOffset == targetLaneOffset) return; // the hero is already on his way there, maybe through the middle
        isChangingToLeft = targetLaneOffset < LaneOffset;
        isChangingToRight = targetLaneOffset > LaneOffset;
        LaneChange.Restart(targetLaneOffset);
    }

    internal void DiscardUnusableSwipe()
    {
        if (run.RequestedAction.IsSideSwipe && !IsChangingLane) run.RequestedAction.Clear();
    }

    internal void UpdateLaneChange(float laneChangeSeconds)
    {
        if (IsChangingLane && AdvanceLaneChange(laneChangeSeconds))
        {
            if (run.Hero.AnimationState != CharacterAnimation.PickingUp && !run.RobberCatch.IsGrabbing) run.Hero.Animate(CharacterAnimation.Running);
            if (run.RequestedAction.Kind is not (Up or Down)) run.RequestedAction.Clear();
        }
    }

    /// <summary>Moves the hero towards his new lane for one frame, after the run or under the control of the developers' tools.</summary>
    public void MoveTowardsNewLane()
    {
        const float laneChangeSecondsAfterRun = 0.25f;
        if (LaneOffset != TargetLaneOffset) AdvanceLaneChange(laneChangeSecondsAfterRun);
    }

    /// <summary>
    /// Continues a lane change that stopped half-way, because the hero ran into an alley during a catch. The lane change restarts from his current offset.
    /// Otherwise he would jump sideways, because lane changes take longer during a catch than during the run.
    /// </summary>
    internal void ContinueLaneChangeAfterCatch() => LaneChange.Restart(TargetLaneOffset);

    // Continues the lane change for one frame. Returns whether the hero has reached the new lane.
    private bool AdvanceLaneChange(float laneChangeSeconds)
    {
        if (!LaneChange.Advance(laneChangeSeconds)) return false;
        isChangingToLeft = isChangingToRight = false;
        return true;
    }

    /// <summary>Returns the offset of the next lane, on the side to which the hero is changing.</summary>
    internal float FindNextLaneOffset(float currentLaneOffset)
    {
        if (!Lane.IsExactlyInLane(currentLaneOffset) || !IsChangingLane) return currentLaneOffset;
        if (isChangingToLeft) return currentLaneOffset == Lane.Right ? Lane.Middle : Lane.Left;
        return currentLaneOffset == Lane.Left ? Lane.Middle : Lane.Right;
    }
}
