using static Game.StreetObjectKind;
using static Game.CharacterAnimation;

namespace Game;

/// <summary>Gets the robber past obstacles: he jumps over them, slides under them or changes lanes.</summary>
internal sealed class RobberObstacles(Robber robber)
{
    // The robber starts to jump or slide when the distance to the obstacle is between these two values, in scene units.
    private const float MaxJumpOrSlideReactionDistance = 1.05f, MinJumpOrSlideReactionDistance = 0.75f;
    private const float PitDistanceForEarliestJump = 1.6f, PitDistanceForLatestJump = 0.4f;

    private const float HalfAttackerWidth = 0.2f, MinLaneChangeSeconds = 0.1f, LaneChangeToleranceSeconds = 0.05f;

    // The progress of a jump or slide animation (0 to 1) at which the robber leaves the ground, and at which he has landed.
    private const float TakeOffAnimationProgress = 0.1f, LandingAnimationProgress = 0.5f;

    /// <summary>
    /// The objects on the robber's street that he hasn't passed yet. A List, because a loop over an IReadOnlyList would allocate memory in each
    /// frame.
    /// </summary>
    internal List<StreetObject> StreetObjects { get; private set; } = [];

    private readonly LaneObstacles laneObstacles = [];

    private Run Run => robber.Run;
    private Hero Hero => Run.Hero;
    private Town Town => Run.Town;
    private RunnerPath Path => robber.Path;

    /// <summary>Updates the list of objects after the robber has entered a street, or objects have been placed there.</summary>
    internal void UpdateStreetObjects() => StreetObjects = Run.PlacedObjects.CopyObjectsNotPassed(Path.CurrentStreetIndex);

    /// <summary>Lets the robber jump, slide or change lanes now, if an obstacle requires it.</summary>
    internal void AvoidObstacles()
    {
        if (FindRequiredJumpOrSlide() is { } jumpOrSlide) StartJumpOrSlide(jumpOrSlide);
    }

    private static string GetAnimationStateName(CharacterAnimation jumpOrSlide) => jumpOrSlide == Jumping ? "Jump" : "Sliding";

    private void StartJumpOrSlide(CharacterAnimation jumpOrSlide)
    {
        string animation = GetAnimationStateName(jumpOrSlide);
        // A repeated jump or slide skips the start of its animation, in which the robber is still on the ground.
        bool isRepeated = robber.AnimationState == jumpOrSlide && robber.BodyAnimator.IsInState(animation)
            && robber.BodyAnimator.StateProgress > LandingAnimationProgress - TakeOffAnimationProgress;
        if (isRepeated) robber.BodyAnimator.Play(animation, startProgress: TakeOffAnimationProgress);
        robber.AnimationState = jumpOrSlide;
    }

    // Whether the robber's current jump or slide lasts until he has passed an object that is the given distance ahead of him.
    private bool WillJumpOrSlidePassObject(float distanceToObject, CharacterAnimation jumpOrSlide)
    {
        if (robber.AnimationState != jumpOrSlide) return false;
        if (robber.BodyAnimator.IsChangingState) return true;
        float animationSeconds = robber.BodyAnimator.GetStateDurationSeconds(GetAnimationStateName(jumpOrSlide));
        float secondsToLanding = (LandingAnimationProgress - robber.BodyAnimator.StateProgress) * animationSeconds;
        return secondsToLanding * Path.Speed > distanceToObject;
    }

    /// <summary>Starts a lane change if the robber needs one. Returns whether he has to jump or slide now, or null if neither is necessary.</summary>
    private CharacterAnimation? FindRequiredJumpOrSlide()
    {
        if (IsAtEndGate)
        {
            robber.Pace.SetSpeed(1.25f * Path.Speed);
            robber.StartLaneChange(0);
            return Sliding;
        }
        if (!Path.IsInAlley)
        {
            laneObstacles.CollectObstacles(StreetObjects, Path);
            AddAttackerAsObstacle();
            ChangeLaneBeforeObstacle(Avoidance);
        }
        foreach (StreetObject streetObject in StreetObjects)
        {
            if (streetObject.StreetIndex != Path.CurrentStreetIndex) continue;
            float distanceAhead = Path.GetDistanceAhead(streetObject);
            float offsetThere = robber.LaneOffset == robber.TargetLaneOffset ? robber.LaneOffset : PredictLaneOffset(distanceAhead);
            float sidewaysDistance = Path.GetSidewaysDistance(streetObject, offsetThere);
            if (GetRequiredJumpOrSlide(streetObject, distanceAhead, sidewaysDistance) is { } requiredMove) return requiredMove;
        }
        MakeWayForSpeedingHero();
        return null;
    }

    // Predicts the robber's lane offset after this distance during a lane change.
    private float PredictLaneOffset(float distanceAhead) =>
        robber.LaneChange.PredictLaneOffset(Math.Max(0, distanceAhead) / Path.Speed, robber.LaneChangeSeconds);

    private bool IsAtEndGate =>
        Run.IsMission && Run.IsGoalUnreachable && Run.EndGates.HasStreetGate && robber.IsHeroOnSameStreet
        && Path.DistanceOnStreet > Constants.EndGateDistanceOnStreet - 4
        && Path.DistanceOnStreet < Constants.EndGateDistanceOnStreet - 3.8f;

    // Returns whether the robber has to jump or slide now because of an object, or null if neither is necessary.
    private CharacterAnimation? GetRequiredJumpOrSlide(StreetObject streetObject, float distanceAhead, float sidewaysDistance)
    {
        float nearEdge = distanceAhead - streetObject.SizeAlongStreet / 2;
        if (!streetObject.IsPlacedDuringRun)
        {
            bool isPitInLane = streetObject is { Kind: Pit, LaneOffset: 0 } && sidewaysDistance <= Constants.RobberWidth / 3;
            if (!isPitInLane || distanceAhead < 0 || nearEdge > PitDistanceForEarliestJump) return null;
            // Don't jump too early, otherwise the robber would land in the pit.
            float farEdge = distanceAhead + streetObject.SizeAlongStreet / 2;
            float jumpDistance = LandingAnimationProgress * robber.BodyAnimator.GetStateDurationSeconds(GetAnimationStateName(Jumping)) * Path.Speed;
            bool isTimeToJump = farEdge < jumpDistance || nearEdge < PitDistanceForLatestJump;
            return isTimeToJump && !WillJumpOrSlidePassObject(farEdge, Jumping) ? Jumping : null;
        }

        if (sidewaysDistance > 0 || nearEdge > MaxJumpOrSlideReactionDistance || distanceAhead < MinJumpOrSlideReactionDistance) return null;
        return streetObject.Kind switch
        {
            JumpObstacle when !WillJumpOrSlidePassObject(distanceAhead, Jumping) => Jumping,
            SlideObstacle when !WillJumpOrSlidePassObject(distanceAhead, Sliding) => Sliding,
            _ => null,
        };
    }

    // ---- Changing lanes before an obstacle

    // Adds the attacker to the obstacles, if he is on the robber's street.
    private void AddAttackerAsObstacle()
    {
        if (Town.Attackers.Current is not { Path: { } attackerPath } attacker) return;
        if (attackerPath.CurrentStreetIndex != Path.CurrentStreetIndex) return;
        float distance = attackerPath.DistanceOnStreet, laneOffset = attacker.LaneOffset;
        bool isOpposite = attackerPath.IsStreetReversed != Path.IsStreetReversed;
        if (isOpposite)
        {
            distance = Path.StreetLengths[Path.CurrentStreetIndex] - distance;
            laneOffset = -laneOffset;
        }
        laneObstacles.AddObstacle(distance, HalfAttackerWidth, laneOffset, HalfAttackerWidth, AvoidanceKind.GoRound);
    }

    internal bool AreAllLanesFree => Avoidance.AreAllLanesFree(DistanceRunDuringLaneChange);

    private ObstacleAvoidance Avoidance => new(laneObstacles, Path.DistanceOnStreet, robber.LaneOffset);

    private float DistanceRunDuringLaneChange => Path.Speed * robber.LaneChangeSeconds;

    // Changes to a free lane if there is an obstacle in the robber's lane.
    private void ChangeLaneBeforeObstacle(ObstacleAvoidance avoidance)
    {
        if (avoidance.FindRequiredLane(robber.TargetLaneOffset, DistanceRunDuringLaneChange, Path.IsStreetReversed)
            is not var (requiredLane, distance))
            return;
        // The seconds of the lane change that must already have elapsed, so that it ends before the obstacle.
        float requiredElapsed = robber.LaneChangeSeconds - distance / Path.Speed;
        if (requiredLane != robber.TargetLaneOffset) robber.StartLaneChange(requiredLane);
        else if (requiredElapsed < robber.LaneChange.ElapsedSeconds + LaneChangeToleranceSeconds) return;

        // Skip the first part of the lane change if the obstacle is too near for a complete one.
        robber.LaneChange.SkipTo(requiredElapsed, robber.LaneChangeSeconds, MinLaneChangeSeconds);
    }

    // Moves the robber out of the hero's lane while the hero has the speed power-up, so that the hero doesn't run through him.
    private void MakeWayForSpeedingHero()
    {
        if (!Run.ActivePowerUps.HasSpeedUp || !robber.IsHeroOnSameStreet || robber.LaneOffset != robber.TargetLaneOffset) return;

        bool isSameDirection = Hero.Path.IsStreetReversed == Path.IsStreetReversed;
        if (!isSameDirection)
        {
            if (Run.Lanes.LaneOffset == -robber.LaneOffset) robber.RestartLaneChange(robber.LaneOffset == 0 ? Lane.Left : -robber.LaneOffset);
            return;
        }
        float lead = Path.DistanceOnStreet - Hero.Path.DistanceOnStreet;
        if (robber.LaneOffset != Run.Lanes.LaneOffset || lead is not (> 0.25f and < 2)) return;
        float heroOffset = Path.IsStreetReversed ? -Run.Lanes.LaneOffset : Run.Lanes.LaneOffset;
        robber.RestartLaneChange(LaneChooser.GetPassingLaneOffset(heroOffset, Lane.Right, Path.IsStreetReversed));
    }
}
