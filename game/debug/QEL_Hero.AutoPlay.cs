using System.Numerics;
using static Game.Collision_Based_Anim_Type;

namespace Game;

// Lets the hero run without a player, for the switch "AutoPlay" of the developers' tools.
public sealed partial class QEL_Hero
{
    private const float LookAheadDistance = 1.2f, RoomBeforeVehicle = 2;

    partial void steerByItself(ref bool steered)
    {
        if (!bAIMode) return;
        steered = true;
        if (offset_Laneoffset != fDestinationLaneOffset) easeLane();
        Movement();
        QEL_PathInfo heroPath = PlayerObj;
        switch ((Collision_Based_Anim_Type)AIMode_CollisonCheck(heroPath.fDistFrmStrtPnt + LookAheadDistance, player.Position,
            offset_Laneoffset, heroPath.bTraverseReverse, heroPath.pathLength[heroPath.currentPathIndex], heroPath.speed, heroPath.currentPathIndex))
        {
            case Collision_Type_Jump or Collision_Type_Pit:
                State = Human_Animation_Types.Human_Anim_Jumping;
                break;
            case Collision_Type_Slide:
                State = Human_Animation_Types.Human_Anim_Sliding;
                break;
        }
    }

    /// <summary>
    /// Returns the kind of the object at a distance in the hero's lane, as a number of <see cref="Collision_Based_Anim_Type"/>. If a vehicle is
    /// ahead, the hero also begins to change lanes.
    /// </summary>
    public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path)
    {
        var encounter = new SweptSegment(distance, distance, reversed ? -offset : offset, reversed, length);
        foreach (QEL_ObjInfo thing in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            if (thing.nPathId != path || !encounter.IsInLane(thing)) continue;
            if (thing.Kind == Collision_Type_Vehicle && offset == fDestinationLaneOffset && encounter.HasPassed(thing, RoomBeforeVehicle, RoomBeforeVehicle))
            {
                fprevOffet = offset;
                fDestinationLaneOffset = thing.fOffset > 0 == reversed ? LaneChooser.SideLaneOffset : -LaneChooser.SideLaneOffset;
            }
            if (encounter.HasPassed(thing, thing.fWidth / 2, thing.fWidth / 2)) return (int)thing.Kind;
        }
        return (int)Collision_Type_Escape;
    }
}
