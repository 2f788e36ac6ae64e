using Engine;
using static Game.StreetObjectKind;
using static Game.CharacterAnimation;
using static Game.PlayerAction;

namespace Game;

/// <summary>The first lessons. In front of an obstacle, the game slows down until the player makes the right gesture.</summary>
internal sealed class GestureLessons(Run run)
{
    private const float SlowDownDistanceToObstacle = 1, StopDistanceToObstacle = 0.5f, SlowMotionTimeScale = 0.05f,
        MaxDistanceToPostponeAction = 3.5f;
    private const float ExtraDistanceForLaneChange = 0.3f, LaneChangeDistance = 1.5f, MaxDistanceBehindPassedObstacle = 0.3f;

    private float gameTimeScale = 1;
    private PlayerAction? postponedAction;

    /// <summary>Whether the player plays one of the lessons that teach a gesture.</summary>
    public bool IsPlayingGestureLesson => run.IsLesson && Lesson.BeginsWithRobbery(run.LevelIndex);

    public bool IsGameSlowedDown => gameTimeScale < 1;

    /// <summary>Whether the game has slowed down in front of a ball, until the player kicks it.</summary>
    internal bool IsWaitingForKick => IsGameSlowedDown && run.Kicks.IsBallInReach;

    // ---- The gesture that the screen shows

    /// <summary>The gesture that the player has to make now. An animated hand shows it.</summary>
    internal LessonGesture RequestedGesture { get; private set; } = LessonGesture.None;

    /// <summary>Asks the player for a gesture, until the request is cancelled.</summary>
    internal void RequestGesture(LessonGesture gesture) => RequestedGesture = gesture;

    /// <summary>Asks the player to throw the object in the hero's hand if the robber is near.</summary>
    internal void RequestThrowIfRobberIsNear()
    {
        if (!run.Throws.IsHoldingObject || run.Robber.Path is not { } robberPath || run.Robber.Pace.IsBeaten) return;
        bool isRobberNear = run.Hero.Path.CurrentStreetIndex == robberPath.CurrentStreetIndex && run.Robber.DistanceToHero < 8;
        if (isRobberNear && run.Hero.Path.DistanceOnStreet > 1) RequestGesture(LessonGesture.Tap);
    }

    internal void CancelGestureRequest() => RequestedGesture = LessonGesture.None;

    // ---- The obstacle ahead

    /// <summary>Slows the game down in front of an obstacle, until the player makes the right gesture.</summary>
    public void SlowGameDownBeforeObstacle()
    {
        float newTimeScale = CalculateTimeScale();
        if (newTimeScale == gameTimeScale) return;
        Clock.TimeScale = gameTimeScale = newTimeScale;
    }

    /// <summary>Lets the game run at its normal speed again, because the next run begins.</summary>
    public void EndSlowMotion()
    {
        if (IsGameSlowedDown) Clock.TimeScale = gameTimeScale = 1;
    }

    private float CalculateTimeScale()
    {
        if (!IsPlayingGestureLesson || !run.IsActive || run.Lanes.IsChangingLane || run.Hero.Path.IsInJunction) return 1;
        if (run.IsHeroProtectedByDevTools) return 1; // this hero may run by himself. The game would wait for his gestures for ever
        if (FindNextObstacle() is not var (obstacle, distance) || IsPassingObstacle(obstacle)) return 1;

        // The hero needs more room to change lanes than to jump.
        if (GetGestureForObstacle(obstacle) == Left) distance -= ExtraDistanceForLaneChange;
        return distance > SlowDownDistanceToObstacle ? 1 : SlowMotionTimeScale * Math.Clamp(4 * (distance - StopDistanceToObstacle), 0, 1);
    }

    /// <summary>
    /// Discards a gesture that doesn't fit the next obstacle. Postpones a jump or slide that comes too early until the hero is close enough to the
    /// obstacle.
    /// </summary>
    public void DiscardOrPostponeGesture()
    {
        DiscardWrongGesture();
        PlayerAction? gesture = null;
        float distance = 0;
        if (FindNextObstacle() is var (obstacle, obstacleDistance))
        {
            gesture = GetGestureForObstacle(obstacle);
            distance = obstacleDistance;
        }
        bool isTooEarly = gesture is Up or Down && distance is > SlowDownDistanceToObstacle and < MaxDistanceToPostponeAction;
        if (isTooEarly && run.PlayerInput.NextAction == gesture)
            postponedAction = run.PlayerInput.TakeAction();

        if (postponedAction != gesture) postponedAction = null; // the hero has passed the obstacle
        else if (postponedAction is { } dueAction && distance <= SlowDownDistanceToObstacle)
        {
            run.PlayerInput.AddAction(dueAction);
            postponedAction = null;
        }
    }

    // Discards a jump or slide if the obstacle ahead needs another gesture.
    private void DiscardWrongGesture()
    {
        if (run.PlayerInput.NextAction is not (Up or Down)) return;
        PlayerAction? neededGesture = FindNeededGesture(run.Lanes.LaneOffset, SlowDownDistanceToObstacle + ExtraDistanceForLaneChange);
        if (neededGesture is not null && neededGesture != run.PlayerInput.NextAction) run.PlayerInput.TakeAction();
    }

    /// <summary>Whether an obstacle in the other lane is so close that the hero can't change lanes in a lesson.</summary>
    internal bool IsLaneChangeBlocked(Side side)
    {
        float newLaneOffset = run.Lanes.LaneOffset + (side == Side.Left ? Lane.Left : Lane.Right);
        return IsPlayingGestureLesson && FindNeededGesture(newLaneOffset, LaneChangeDistance) is not null;
    }

    // Returns the gesture for an obstacle in a lane that is at most maxDistance ahead, or that the hero is just passing. Balls are ignored, because
    // they don't stop the hero.
    private PlayerAction? FindNeededGesture(float laneOffset, float maxDistanceAhead)
    {
        foreach (StreetObject obstacle in run.ObjectsAhead.StreetObjects)
        {
            float distance = run.Hero.Path.GetDistanceAhead(obstacle);
            bool isNear = distance - obstacle.SizeAlongStreet / 2 <= maxDistanceAhead
                && distance + obstacle.SizeAlongStreet / 2 >= -MaxDistanceBehindPassedObstacle;
            bool isInLane = run.Hero.Path.GetSidewaysDistance(obstacle, laneOffset) <= 0;
            if (isNear && isInLane && GetGestureForObstacle(obstacle) is { } gesture and not Tap) return gesture;
        }
        return null;
    }

    // Returns the next obstacle in the hero's lane that needs a gesture, and the distance from the hero to its front edge.
    private (StreetObject Obstacle, float Distance)? FindNextObstacle()
    {
        (StreetObject Obstacle, float Distance)? nearest = null;
        foreach (StreetObject obstacle in run.ObjectsAhead.StreetObjects)
        {
            float distance = run.Hero.Path.GetDistanceAhead(obstacle) - obstacle.SizeAlongStreet / 2;
            bool isInHeroLane = run.Hero.Path.GetSidewaysDistance(obstacle, run.Lanes.LaneOffset) <= 0;
            bool isNearest = distance > 0 && distance < (nearest?.Distance ?? float.MaxValue);
            if (isInHeroLane && isNearest && GetGestureForObstacle(obstacle) is not null) nearest = (obstacle, distance);
        }
        return nearest;
    }

    private static PlayerAction? GetGestureForObstacle(StreetObject obstacle) => obstacle.Kind switch
    {
        _ when !obstacle.IsPlacedDuringRun || obstacle.IsPassed => null,
        JumpObstacle => Up,
        SlideObstacle => Down,
        Ball => Tap,
        Blocker => Left, // or right: the hero has to leave the lane
        _ => null,
    };

    private bool IsPassingObstacle(StreetObject obstacle) => obstacle.Kind switch
    {
        JumpObstacle => run.Hero.AnimationState == Jumping,
        SlideObstacle => run.Hero.AnimationState == Sliding,
        Ball => run.Kicks.IsKickRequested || run.Kicks.IsKickedBallFlying || run.Hero.AnimationState is RightKick or LeftKick or Jumping,
        _ => false,
    };
}
