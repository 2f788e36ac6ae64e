using static Game.StreetObjectKind;
using static Game.CharacterAnimation;

namespace Game;

// How the robber gets past obstacles: he jumps over them, slides under them or changes lanes.
public sealed partial class Robber
{
    // The robber starts to jump or slide when the distance to the obstacle is between these two values.
    private const float MaxHurdleReactionDistance = 1.05f, MinHurdleReactionDistance = 0.75f;
    private const float MaxPitJumpDistance = 1.6f, LatestPitJumpDistance = 0.4f;

    private const float HalfAttackerWidth = 0.2f, MinLaneChangeSeconds = 0.1f, LaneChangeToleranceSeconds = 0.05f;

    // The progress of a jump or slide animation (0 to 1) at which the robber leaves the ground, and at which he has landed.
    private const float TakeOffProgress = 0.1f, LandingProgress = 0.5f;

    internal List<StreetObject> StreetObjects = [];

    private readonly LaneObstacles laneObstacles = [];

    private void AvoidObstacles()
    {
        if (FindRequiredMove() is { } jumpOrSlide) StartJumpOrSlide(jumpOrSlide);
    }

    private static string GetAnimationStateName(CharacterAnimation jumpOrSlide) => jumpOrSlide == Jumping ? "Jump" : "Sliding";

    private void StartJumpOrSlide(CharacterAnimation jumpOrSlide)
    {
        string animation = GetAnimationStateName(jumpOrSlide);
        // A repeated jump or slide skips the start of its animation, in which the robber is still on the ground.
        bool isRepeated = AnimationState == jumpOrSlide && BodyAnimator.IsInState(animation)
            && BodyAnimator.StateProgress > LandingProgress - TakeOffProgress;
        if (isRepeated) BodyAnimator.Play(animation, startProgress: TakeOffProgress);
        AnimationState = jumpOrSlide;
    }

    // Whether the robber's current jump or slide lasts until he has passed an object at this distance.
    private bool WillPassObject(float distanceToObject, CharacterAnimation jumpOrSlide)
    {
        if (AnimationState != jumpOrSlide) return false;
        if (BodyAnimator.IsChangingState) return true;
        float secondsToLanding = (LandingProgress - BodyAnimator.StateProgress) * BodyAnimator.GetStateDuration(GetAnimationStateName(jumpOrSlide));
        return secondsToLanding * RobberPath.Speed > distanceToObject;
    }

    /// <summary>Starts a lane change if the robber needs one. Returns whether he has to jump or slide now, or null if neither is necessary.</summary>
    private CharacterAnimation? FindRequiredMove()
    {
        if (IsAtEndGate)
        {
            RobberPath.Speed *= 1.25f;
            StartLaneChange(0);
            return Sliding;
        }
        if (!RobberPath.IsInAlley)
        {
            laneObstacles.CollectObstacles(StreetObjects, RobberPath);
            AddAttackerAsObstacle();
            ChangeLaneBeforeObstacle(Avoidance);
        }
        foreach (StreetObject streetObject in StreetObjects)
        {
            if (streetObject.StreetIndex != RobberPath.CurrentStreetIndex) continue;
            float distanceAhead = RobberPath.GetDistanceAhead(streetObject);
            float offsetThere = LaneOffset == TargetLaneOffset ? LaneOffset : PredictLaneOffset(distanceAhead);
            float sidewaysDistance = RobberPath.GetSidewaysDistance(streetObject, offsetThere);
            if (GetRequiredMove(streetObject, distanceAhead, sidewaysDistance) is { } requiredMove) return requiredMove;
        }
        MakeWayForSpeedingHero();
        return null;
    }

    // Predicts the robber's lane offset after this distance during a lane change.
    private float PredictLaneOffset(float distance) => LaneChange.PredictOffset(Math.Max(0, distance) / RobberPath.Speed, laneChangeSeconds);

    private bool IsAtEndGate =>
        Hero.IsInMission && Hero.IsLostByRules && Hero.EndGates.HasStreetGate && IsHeroOnSameStreet
        && RobberPath.DistanceOnStreet > Constants.EndGateDistance - 4
        && RobberPath.DistanceOnStreet < Constants.EndGateDistance - 3.8f;

    // Returns whether the robber has to jump or slide now because of an object, or null if neither is necessary.
    private CharacterAnimation? GetRequiredMove(StreetObject streetObject, float distanceAhead, float sidewaysDistance)
    {
        float nearEdge = distanceAhead - streetObject.SizeAlongStreet / 2;
        if (!streetObject.IsDynamic)
        {
            bool isPitInLane = streetObject is { Kind: Pit, LaneOffset: 0 } && sidewaysDistance <= Constants.RobberWidth / 3;
            if (!isPitInLane || distanceAhead < 0 || nearEdge > MaxPitJumpDistance) return null;
            // Don't jump too early, otherwise the robber would land in the pit.
            float farEdge = distanceAhead + streetObject.SizeAlongStreet / 2;
            float jumpDistance = LandingProgress * BodyAnimator.GetStateDuration(GetAnimationStateName(Jumping)) * RobberPath.Speed;
            bool isTimeToJump = farEdge < jumpDistance || nearEdge < LatestPitJumpDistance;
            return isTimeToJump && !WillPassObject(farEdge, Jumping) ? Jumping : null;
        }

        if (sidewaysDistance > 0 || nearEdge > MaxHurdleReactionDistance || distanceAhead < MinHurdleReactionDistance) return null;
        return streetObject.Kind switch
        {
            JumpObstacle when !WillPassObject(distanceAhead, Jumping) => Jumping,
            SlideObstacle when !WillPassObject(distanceAhead, Sliding) => Sliding,
            _ => null,
        };
    }

    // ---- Changing lanes before an obstacle

    // Adds the attacker to the obstacles, if he is on the robber's street.
    private void AddAttackerAsObstacle()
    {
        if (Hero.Attackers.Current is not { AttackerPath: { } attackerPath } attacker) return;
        if (attackerPath.CurrentStreetIndex != RobberPath.CurrentStreetIndex) return;
        float distance = attackerPath.DistanceOnStreet, laneOffset = attacker.LaneOffset;
        bool isOpposite = attackerPath.IsReversed != RobberPath.IsReversed;
        if (isOpposite)
        {
            distance = RobberPath.StreetLengths[RobberPath.CurrentStreetIndex] - distance;
            laneOffset = -laneOffset;
        }
        laneObstacles.AddObstacle(distance, HalfAttackerWidth, laneOffset, HalfAttackerWidth, AvoidanceKind.GoRound);
    }

    private ObstacleAvoidance Avoidance => new(laneObstacles, RobberPath.DistanceOnStreet, LaneOffset);

    private float LaneChangeDistance => RobberPath.Speed * laneChangeSeconds;

    // Changes to a free lane if there is an obstacle in the robber's lane.
    private void ChangeLaneBeforeObstacle(ObstacleAvoidance avoidance)
    {
        if (avoidance.FindRequiredLane(TargetLaneOffset, LaneChangeDistance, RobberPath.IsReversed) is not var (requiredLane, distance)) return;
        // The seconds of the lane change that must already have elapsed, so that it ends before the obstacle.
        float requiredElapsed = laneChangeSeconds - distance / RobberPath.Speed;
        if (requiredLane != TargetLaneOffset) StartLaneChange(requiredLane);
        else if (requiredElapsed < LaneChange.ElapsedSeconds + LaneChangeToleranceSeconds) return;

        LaneChange.SkipTo(requiredElapsed, laneChangeSeconds, MinLaneChangeSeconds); // if there is too little time for the whole lane change
    }

    // Moves the robber out of the hero's lane while the hero has the speed power-up, so that the hero doesn't run through him.
    private void MakeWayForSpeedingHero()
    {
        if (!Hero.PowerUps.HasSpeedUp || !IsHeroOnSameStreet) return;

        bool isSameDirection = HeroPath.IsReversed == RobberPath.IsReversed;
        if (!isSameDirection)
        {
            if (Hero.Lanes.Offset == -LaneOffset) StartLaneChange(LaneOffset == 0 ? Lane.Left : -LaneOffset);
            return;
        }
        float lead = RobberPath.DistanceOnStreet - HeroPath.DistanceOnStreet;
        if (LaneOffset != Hero.Lanes.Offset || lead is not (> 0.25f and < 2)) return;
        float heroOffset = RobberPath.IsReversed ? -Hero.Lanes.Offset : Hero.Lanes.Offset;
        StartLaneChange(LaneChooser.GetPassingLaneOffset(heroOffset, Lane.Right, RobberPath.IsReversed));
    }
}
