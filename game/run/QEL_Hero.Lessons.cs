using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;
using static Game.Touch_Swipe_Action;

namespace Game;

// The first lessons wait for the player. In front of an obstacle, the game slows down and finally stops until the player makes the right gesture.
public sealed partial class QEL_Hero
{
    private const float SlowDownDistance = 1, StandstillDistance = 0.5f, SlowTimeScale = 0.05f, PostponeDistance = 3.5f;
    private const float RoomToLeaveLane = 0.3f, RoomForLaneChange = 1.5f, RoomBehindObstacle = 0.3f;

    private float lessonTimeScale = 1;
    private Touch_Swipe_Action postponedAction;

    private bool InFirstLessons => InLesson && nMissionID <= Lesson.Kick;

    /// <summary>
    /// Slows the game down in front of an obstacle, until the player makes the gesture for it. Pauses, falls and the end of a run keep their
    /// normal speed.
    /// </summary>
    private void slowDownForGesture()
    {
        float timeScale = calculateLessonTimeScale();
        if (timeScale == lessonTimeScale) return;
        Clock.TimeScale = lessonTimeScale = timeScale;
    }

    private float calculateLessonTimeScale()
    {
        if (!InFirstLessons || !IsRunActive || IsChangingLane || PlayerObj.bMovingFinishdInPath) return 1;
        if (NextObstacle() is not var (obstacle, distance) || IsPassing(obstacle)) return 1;

        // The hero needs more room to leave his lane than to jump over an obstacle.
        if (GestureFor(obstacle) == Swipe_Left) distance -= RoomToLeaveLane;
        return distance > SlowDownDistance ? 1 : SlowTimeScale * Math.Clamp(4 * (distance - StandstillDistance), 0, 1);
    }

    /// <summary>
    /// Takes the next action from the queue. If the player jumps or slides too early for the next obstacle, the action is postponed until the hero
    /// is close enough.
    /// </summary>
    private void takeNextActionInLesson()
    {
        discardWrongGesture();
        (Touch_Swipe_Action gesture, float distance) = NextObstacle() is var (obstacle, left) ? (GestureFor(obstacle), left) : (None, 0);
        bool isTooEarly = gesture is Swipe_Up or Swipe_Down && distance is > SlowDownDistance and < PostponeDistance;
        if (isTooEarly && userInputQueue.TryPeek(out int next) && (Touch_Swipe_Action)next == gesture)
            postponedAction = (Touch_Swipe_Action)userInputQueue.Dequeue();

        if (postponedAction != gesture) postponedAction = None; // the hero has passed the obstacle
        else if (postponedAction != None && distance <= SlowDownDistance)
        {
            userInputQueue.Enqueue((int)postponedAction);
            postponedAction = None;
        }
        takeNextAction();
    }

    // Discards a jump or slide if the obstacle at the hero's position or right ahead of him needs another gesture.
    private void discardWrongGesture()
    {
        if (!userInputQueue.TryPeek(out int next) || (Touch_Swipe_Action)next is not (Swipe_Up or Swipe_Down)) return;
        Touch_Swipe_Action needed = NeededGesture(offset_Laneoffset, SlowDownDistance + RoomToLeaveLane);
        if (needed != None && needed != (Touch_Swipe_Action)next) userInputQueue.Dequeue();
    }

    /// <summary>
    /// Whether the hero can't change lanes in a lesson, because an obstacle in the other lane is beside him or too close ahead. He runs on during
    /// the lane change, so that the player would have no time left for the gesture that this obstacle needs.
    /// </summary>
    private bool IsLaneChangeBlocked(Touch_Swipe_Action side) =>
        InFirstLessons && NeededGesture(offset_Laneoffset + (side == Swipe_Left ? -1 : 1) * PlayerObj.fTotalOffsetDeviation, RoomForLaneChange) != None;

    // Returns the gesture for an obstacle in the given lane that is at most the given distance ahead, or that the hero is just passing. Balls are
    // ignored, because they don't stop him.
    private Touch_Swipe_Action NeededGesture(float lane, float ahead)
    {
        foreach (QEL_ObjInfo obstacle in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float distance = DistanceTo(obstacle);
            bool near = distance - obstacle.fWidth / 2 <= ahead && distance + obstacle.fWidth / 2 >= -RoomBehindObstacle;
            if (near && MathF.Abs(LaneOffsetOf(obstacle) - lane) <= obstacle.fLength / 2 && GestureFor(obstacle) is var gesture and not (None or Swipe_Tap)) return gesture;
        }
        return None;
    }

    // Returns the next obstacle in the hero's lane that needs a gesture, and the distance from the hero to its front edge.
    private (QEL_ObjInfo Obstacle, float Distance)? NextObstacle()
    {
        (QEL_ObjInfo Obstacle, float Distance)? nearest = null;
        foreach (QEL_ObjInfo obstacle in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float distance = DistanceTo(obstacle) - obstacle.fWidth / 2;
            bool inHisLane = MathF.Abs(LaneOffsetOf(obstacle) - offset_Laneoffset) <= obstacle.fLength / 2;
            if (inHisLane && distance > 0 && distance < (nearest?.Distance ?? float.MaxValue) && GestureFor(obstacle) != None) nearest = (obstacle, distance);
        }
        return nearest;
    }

    private static Touch_Swipe_Action GestureFor(QEL_ObjInfo obstacle) => obstacle.Kind switch
    {
        _ when !obstacle.IsDynamic || obstacle.bplyrCrsd => None,
        Collision_Type_Jump => Swipe_Up,
        Collision_Type_Slide => Swipe_Down,
        Collision_Type_Kick => Swipe_Tap,
        Collision_Type_Blocked => Swipe_Left, // or right: the hero has to leave the lane
        _ => None,
    };

    private static bool IsPassing(QEL_ObjInfo obstacle) => obstacle.Kind switch
    {
        Collision_Type_Jump => State == Human_Anim_Jumping,
        Collision_Type_Slide => State == Human_Anim_Sliding,
        Collision_Type_Kick => bKickAnimCanEnable || bkickObjFly || State is Human_Anim_Rkick or Human_Anim_Lkick or Human_Anim_Jumping,
        _ => false,
    };
}
