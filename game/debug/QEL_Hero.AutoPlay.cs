using System.Numerics;
using static Game.Collision_Based_Anim_Type;

namespace Game;

// Autoplay for developers: the hero runs by himself.
public sealed partial class QEL_Hero
{
    private const float AutoPlayLookAheadDistance = 1.2f, LaneChangeDistanceBeforeVehicle = 2;

    partial void MoveHeroByDevTools(ref bool isHeroMoved)
    {
        if (!bAIMode) return;
        isHeroMoved = true;
        MoveTowardsNewLane();
        Movement();
        QEL_PathInfo heroPath = PlayerObj;
        switch ((Collision_Based_Anim_Type)AIMode_CollisonCheck(heroPath.fDistFrmStrtPnt + AutoPlayLookAheadDistance, player.Position,
            offset_Laneoffset, heroPath.bTraverseReverse, heroPath.pathLength[heroPath.currentPathIndex], heroPath.speed, heroPath.currentPathIndex))
        {
            case Collision_Type_Jump or Collision_Type_Pit:
                AnimationState = Human_Animation_Types.Human_Anim_Jumping;
                break;
            case Collision_Type_Slide:
                AnimationState = Human_Animation_Types.Human_Anim_Sliding;
                break;
        }
    }

    /// <summary>
    /// Returns which kind of object is in the hero's way, as a number of <see cref="Collision_Based_Anim_Type"/>. Also starts a lane change if a
    /// vehicle is ahead.
    /// </summary>
    public int AIMode_CollisonCheck(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path)
    {
        var heroSegment = new SweptSegment(distance, distance, reversed ? -offset : offset, reversed, length);
        foreach (QEL_ObjInfo streetObject in PlayerObj.pObj.ObjListInCurPathOfHero)
        {
            if (streetObject.nPathId != path || !heroSegment.IsHeroInLane(streetObject)) continue;
            if (streetObject.Kind == Collision_Type_Vehicle && offset == fDestinationLaneOffset
                && heroSegment.HasHeroBeenNear(streetObject, LaneChangeDistanceBeforeVehicle, LaneChangeDistanceBeforeVehicle))
                LaneChange.Start(streetObject.fOffset > 0 == reversed ? LaneChooser.SideLaneOffset : -LaneChooser.SideLaneOffset);
            if (heroSegment.HasHeroBeenNear(streetObject, streetObject.fWidth / 2, streetObject.fWidth / 2)) return (int)streetObject.Kind;
        }
        return (int)Collision_Type_Escape;
    }
}
