using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;
using static Game.Touch_Swipe_Action;

namespace Game;

// The first lessons. In front of an obstacle, the game slows down until the player makes the right gesture.
public sealed partial class QEL_Hero
{
    private const float LessonSlowDownDistance = 1, LessonStopDistance = 0.5f, SlowLessonTimeScale = 0.05f, MaxPostponeDistance = 3.5f;
    private const float ExtraDistanceToLeaveLane = 0.3f, LaneChangeDistance = 1.5f, PassedObstacleDistance = 0.3f;

    private float lessonTimeScale = 1;
    private Touch_Swipe_Action postponedAction;

    private bool IsInFirstLessons => IsInLesson && nMissionID <= Lesson.KickIndex;

    /// <summary>Whether the game has slowed down in front of a ball, until the player kicks it.</summary>
    internal bool IsLessonWaitingForKick => lessonTimeScale < 1 && bKickWithinAnimRange;

    /// <summary>Slows the game down in front of an obstacle, until the player makes the right gesture.</summary>
    private void SlowDownBeforeObstacle()
    {
        float timeScale = CalculateLessonTimeScale();
        if (timeScale == lessonTimeScale) return;
        Clock.TimeScale = lessonTimeScale = timeScale;
    }

    private float CalculateLessonTimeScale()
    {
        if (!IsInFirstLessons || !IsRunActive || IsChangingLane || PlayerObj.bMovingFinishdInPath) return 1;
        if (FindNextObstacle() is not var (obstacle, distance) || IsPassingObstacle(obstacle)) return 1;

        // The hero needs more room to change lanes than to jump.
        if (GetGestureForObstacle(obstacle) == Swipe_Left) distance -= ExtraDistanceToLeaveLane;
        return distance > LessonSlowDownDistance ? 1 : SlowLessonTimeScale * Math.Clamp(4 * (distance - LessonStopDistance), 0, 1);
    }

    /// <summary>
    /// Takes the next action from the queue. A jump or slide that comes too early is postponed until the hero is close enough to the obstacle.
    /// </summary>
    private void TakeNextActionInLesson()
    {
        DiscardWrongGesture();
        var gesture = NoAction;
        float distance = 0;
        if (FindNextObstacle() is var (obstacle, obstacleDistance))
        {
            gesture = GetGestureForObstacle(obstacle);
            distance = obstacleDistance;
        }
        bool isTooEarly = gesture is Swipe_Up or Swipe_Down && distance is > LessonSlowDownDistance and < MaxPostponeDistance;
        if (isTooEarly && userInputQueue.TryPeek(out int nextAction) && (Touch_Swipe_Action)nextAction == gesture)
            postponedAction = (Touch_Swipe_Action)userInputQueue.Dequeue();

        if (postponedAction != gesture) postponedAction = NoAction; // the hero has passed the obstacle
        else if (postponedAction != NoAction && distance <= LessonSlowDownDistance)
        {
            userInputQueue.Enqueue((int)postponedAction);
            postponedAction = NoAction;
        }
        TakeNextAction();
    }

    // Discards a jump or slide if the obstacle ahead needs another gesture.
    private void DiscardWrongGesture()
    {
        if (!userInputQueue.TryPeek(out int nextAction) || (Touch_Swipe_Action)nextAction is not (Swipe_Up or Swipe_Down)) return;
        Touch_Swipe_Action neededGesture = GetNeededGesture(offset_Laneoffset, LessonSlowDownDistance + ExtraDistanceToLeaveLane);
        if (neededGesture != NoAction && neededGesture != (Touch_Swipe_Action)nextAction) userInputQueue.Dequeue();
    }

    /// <summary>Whether an obstacle in the other lane is so close that the hero can't change lanes in a lesson.</summary>
    private bool IsLaneChangeBlocked(Touch_Swipe_Action side)
    {
        float newLaneOffset = offset_Laneoffset + (side == Swipe_Left ? -1 : 1) * PlayerObj.fTotalOffsetDeviation;
        return IsInFirstLessons && GetNeededGesture(newLaneOffset, LaneChangeDistance) != NoAction;
    }

    // Returns the gesture for an obstacle in a lane that is at most maxDistance ahead, or that the hero is just passing. Balls are ignored, because
    // they don't stop the hero.
    private Touch_Swipe_Action GetNeededGesture(float laneOffset, float maxDistance)
    {
        foreach (QEL_ObjInfo obstacle in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float distance = PlayerObj.GetDistanceAhead(obstacle);
            bool isNear = distance - obstacle.fWidth / 2 <= maxDistance && distance + obstacle.fWidth / 2 >= -PassedObstacleDistance;
            bool isInLane = PlayerObj.GetSidewaysDistance(obstacle, laneOffset) <= 0;
            if (isNear && isInLane && GetGestureForObstacle(obstacle) is var gesture and not (NoAction or Swipe_Tap)) return gesture;
        }
        return NoAction;
    }

    // Returns the next obstacle in the hero's lane that needs a gesture, and the distance from the hero to its front edge.
    private (QEL_ObjInfo Obstacle, float Distance)? FindNextObstacle()
    {
        (QEL_ObjInfo Obstacle, float Distance)? nearest = null;
        foreach (QEL_ObjInfo obstacle in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float distance = PlayerObj.GetDistanceAhead(obstacle) - obstacle.fWidth / 2;
            bool isInHeroLane = PlayerObj.GetSidewaysDistance(obstacle, offset_Laneoffset) <= 0;
            bool isNearest = distance > 0 && distance < (nearest?.Distance ?? float.MaxValue);
            if (isInHeroLane && isNearest && GetGestureForObstacle(obstacle) != NoAction) nearest = (obstacle, distance);
        }
        return nearest;
    }

    private static Touch_Swipe_Action GetGestureForObstacle(QEL_ObjInfo obstacle) => obstacle.Kind switch
    {
        _ when !obstacle.IsDynamic || obstacle.bplyrCrsd => NoAction,
        Collision_Type_Jump => Swipe_Up,
        Collision_Type_Slide => Swipe_Down,
        Collision_Type_Kick => Swipe_Tap,
        Collision_Type_Blocked => Swipe_Left, // or right: the hero has to leave the lane
        _ => NoAction,
    };

    private static bool IsPassingObstacle(QEL_ObjInfo obstacle) => obstacle.Kind switch
    {
        Collision_Type_Jump => AnimationState == Human_Anim_Jumping,
        Collision_Type_Slide => AnimationState == Human_Anim_Sliding,
        Collision_Type_Kick => bKickAnimCanEnable || bkickObjFly || AnimationState is Human_Anim_Rkick or Human_Anim_Lkick or Human_Anim_Jumping,
        _ => false,
    };
}
