using Engine;
using static Game.Collision_Based_Anim_Type;
using static Game.Human_Animation_Types;
using static Game.Touch_Swipe_Action;

namespace Game;

// Who plays for the first time has all the time he needs: right before a thing the street slows down, and in the end stands, until he
// makes the gesture.
public sealed partial class QEL_Hero
{
    private const float StreetWaitsAt = 1, StreetStandsAt = 0.5f, SlowPace = 0.05f, MovesWaitFrom = 3.5f;
    private const float RoomToLeave = 0.3f, RoomBeside = 1.5f, RoomBehind = 0.3f;

    private float pace = 1;
    private Touch_Swipe_Action askedEarly;

    private bool Learns => InLesson && nMissionID <= Lesson.Kick;

    /// <summary>Only the run waits. A pause, a fall and the end have their usual pace.</summary>
    private void waitForGesture()
    {
        float wanted = 1;
        if (Learns && RunActive && !Shifting && !PlayerObj.bMovingFinishdInPath && ToPass() is var (thing, way) && !Passes(thing))
        {
            // Out of a lane it takes more room than over a thing, for who still slides too.
            if (GestureFor(thing) == Swipe_Left) way -= RoomToLeave;
            if (way <= StreetWaitsAt) wanted = SlowPace * Math.Clamp(4 * (way - StreetStandsAt), 0, 1);
        }
        if (wanted == pace) return;
        Clock.Scale = pace = wanted;
    }

    /// <summary>A jump or slide that comes too early for the thing ahead waits for its place.</summary>
    private void takeNextInLesson()
    {
        dropWrongMove();
        (Touch_Swipe_Action gesture, float way) = ToPass() is var (thing, left) ? (GestureFor(thing), left) : (None, 0);
        if (userInputQueue.TryPeek(out int next) && (Touch_Swipe_Action)next == gesture && gesture is Swipe_Up or Swipe_Down && way is > StreetWaitsAt and < MovesWaitFrom)
            askedEarly = (Touch_Swipe_Action)userInputQueue.Dequeue();
        if (askedEarly != None && (askedEarly != gesture || way <= StreetWaitsAt))
        {
            if (askedEarly == gesture) userInputQueue.Enqueue((int)askedEarly);
            askedEarly = None;
        }
        takeNext();
    }

    // Right before a thing, over it and under it, no other jump or slide comes between.
    private void dropWrongMove()
    {
        if (!userInputQueue.TryPeek(out int next) || (Touch_Swipe_Action)next is not (Swipe_Up or Swipe_Down)) return;
        Touch_Swipe_Action needed = NeededIn(offset_Laneoffset, StreetWaitsAt + RoomToLeave);
        if (needed != None && needed != (Touch_Swipe_Action)next) userInputQueue.Dequeue();
    }

    /// <summary>
    /// In a lesson nobody steps right before a thing or into its side: while he changes lanes the street moves on, and no room would be left
    /// for the gesture that the thing asks for.
    /// </summary>
    private bool NoRoomBeside(Touch_Swipe_Action side) =>
        Learns && NeededIn(offset_Laneoffset + (side == Swipe_Left ? -1 : 1) * PlayerObj.fTotalOffsetDeviation, RoomBeside) != None;

    // What the thing asks for that stands in a lane right before him, or that he is just passing. A ball hurts nobody.
    private Touch_Swipe_Action NeededIn(float lane, float ahead)
    {
        foreach (QEL_ObjInfo thing in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float way = WayTo(thing);
            bool near = way - thing.fWidth / 2 <= ahead && way + thing.fWidth / 2 >= -RoomBehind;
            if (near && MathF.Abs(LaneOf(thing) - lane) <= thing.fLength / 2 && GestureFor(thing) is var gesture and not (None or Swipe_Tap)) return gesture;
        }
        return None;
    }

    // The next thing in his lane that asks for a gesture, and the way to its near edge.
    private (QEL_ObjInfo Thing, float Way)? ToPass()
    {
        (QEL_ObjInfo Thing, float Way)? nearest = null;
        foreach (QEL_ObjInfo thing in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            float way = WayTo(thing) - thing.fWidth / 2;
            bool inHisLane = MathF.Abs(LaneOf(thing) - offset_Laneoffset) <= thing.fLength / 2;
            if (inHisLane && way > 0 && way < (nearest?.Way ?? float.MaxValue) && GestureFor(thing) != None) nearest = (thing, way);
        }
        return nearest;
    }

    private static Touch_Swipe_Action GestureFor(QEL_ObjInfo thing) => thing.Kind switch
    {
        _ when !thing.Dynamic || thing.bplyrCrsd => None,
        Collision_Type_Jump => Swipe_Up,
        Collision_Type_Slide => Swipe_Down,
        Collision_Type_Kick => Swipe_Tap,
        Collision_Type_Blocked => Swipe_Left, // or right: out of its lane
        _ => None,
    };

    private static bool Passes(QEL_ObjInfo thing) => thing.Kind switch
    {
        Collision_Type_Jump => State == Human_Anim_Jumping,
        Collision_Type_Slide => State == Human_Anim_Sliding,
        Collision_Type_Kick => bKickAnimCanEnable || bkickObjFly || State is Human_Anim_Rkick or Human_Anim_Lkick or Human_Anim_Jumping,
        _ => false,
    };
}
