/*
 * Steers the hero without input while autoplay is on. Each call first moves him, then searches his
 * street a short way ahead and answers what it finds with a jump or a slide. Vehicles are dealt
 * with during the search itself, which starts a lane change as a side effect.
 */
using System.Numerics;
using static Game.StreetObjectKind;

namespace Game;

// Autoplay for developers: the hero runs by himself.
public sealed partial class QEL_Hero
{
    private const float AutoPlayLookAheadDistance = 1.2f, LaneChangeDistanceBeforeVehicle = 2;

    partial void MoveHeroByDevTools(ref bool isHeroMoved)
    {
        if (!IsAutoPlaying) return;
        isHeroMoved = true;
        MoveTowardsNewLane();
        Move();
        QEL_PathInfo heroPath = HeroPath;
        switch ((StreetObjectKind)FindObstacleKindAhead(heroPath.DistanceOnStreet + AutoPlayLookAheadDistance, Model.Position,
            LaneOffset, heroPath.IsReversed, heroPath.StreetLengths[heroPath.CurrentStreetIndex], heroPath.Speed, heroPath.CurrentStreetIndex))
        {
            case JumpObstacle or Pit:
                AnimationState = CharacterAnimation.Jumping;
                break;
            case SlideObstacle:
                AnimationState = CharacterAnimation.Sliding;
                break;
        }
    }

    /// <summary>
    /// Returns which kind of object is in the hero's way, as a number of <see cref="StreetObjectKind"/>. Also starts a lane change if a
    /// vehicle is ahead.
    /// </summary>
    private int FindObstacleKindAhead(float distance, Vector3 position, float offset, bool reversed, float length, float speed, int path)
    {
        // Start and end are the same point. The offset changes sign in reverse so that it can be
        // compared with those of the objects.
        var heroSegment = new SweptSegment(distance, distance, reversed ? -offset : offset, reversed, length);
        foreach (QEL_ObjInfo streetObject in HeroPath.PlacedObjects.HeroStreetObjects)
        {
            if (streetObject.StreetIndex != path || !heroSegment.IsHeroInLane(streetObject)) continue;
            // Only a hero settled in his lane may start a change, so one in progress isn't
            // restarted. Forwards, a vehicle at offset 1 gives true == false, hence Left; at 0 or
            // -1 it gives Right. In reverse the results swap.
            if (streetObject.Kind == Vehicle && offset == TargetLaneOffset
                && heroSegment.HasHeroBeenNear(streetObject, LaneChangeDistanceBeforeVehicle, LaneChangeDistanceBeforeVehicle))
                LaneChange.Start(streetObject.LaneOffset > 0 == reversed ? Lane.Right : Lane.Left);
            // This range is half the object's size, so a vehicle can start a lane change before it
            // is returned.
            if (heroSegment.HasHeroBeenNear(streetObject, streetObject.SizeAlongStreet / 2, streetObject.SizeAlongStreet / 2)) return (int)streetObject.Kind;
        }
        return (int)Nothing;
    }
}
