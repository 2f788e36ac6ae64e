/*
 * Moves the hero without a player's input while IsAutoPlaying is set. MoveHeroByDevTools first
 * advances his lane and route, then checks a point shortly ahead of the new position and starts
 * the jump or slide needed there. The same check can start a lane change, which later calls carry
 * on through MoveTowardsNewLane.
 */
using static Game.StreetObjectKind;

namespace Game;

// Autoplay for developers: the hero runs by himself.
public sealed partial class Hero
{
    private const float AutoPlayLookAheadDistance = 1.2f, LaneChangeDistanceBeforeVehicle = 2;

    partial void MoveHeroByDevTools(ref bool isHeroMoved)
    {
        if (!IsAutoPlaying) return;
        isHeroMoved = true;
        Lanes.MoveTowardsNewLane();
        Route.Move();
        RunnerPath heroPath = HeroPath;
        float distance = heroPath.DistanceOnStreet + AutoPlayLookAheadDistance;
        switch (FindObstacleKindAhead(distance, Lanes.LaneOffset, heroPath.IsReversed, heroPath.CurrentStreetIndex))
        {
            case JumpObstacle or Pit:
                Animate(CharacterAnimation.Jumping);
                break;
            case SlideObstacle:
                Animate(CharacterAnimation.Sliding);
                break;
        }
    }

    // Returns which kind of object is in the hero's way. Also starts a lane change if a vehicle is ahead.
    private StreetObjectKind FindObstacleKindAhead(float distance, float laneOffset, bool isReversed, int streetIndex)
    {
        float streetLength = HeroPath.StreetLengths[streetIndex];
        // Start and end are equal, so a single point is tested; the lane offset is mirrored on
        // reversed streets.
        var heroSegment = new SweptSegment(distance, distance, isReversed ? -laneOffset : laneOffset, isReversed, streetLength);
        foreach (StreetObject streetObject in ObjectsAhead.StreetObjects)
        {
            if (streetObject.StreetIndex != streetIndex || !heroSegment.IsHeroInLane(streetObject)) continue;
            // The offsets differ during a lane change, so no second one starts meanwhile. For a
            // vehicle at offset 0.4, the hero goes left, or right if reversed.
            if (streetObject.Kind == Vehicle && laneOffset == Lanes.TargetLaneOffset
                && heroSegment.HasHeroBeenNear(streetObject, LaneChangeDistanceBeforeVehicle, LaneChangeDistanceBeforeVehicle))
                Lanes.LaneChange.Start(streetObject.LaneOffset > 0 == isReversed ? Lane.Right : Lane.Left);
            float halfSize = streetObject.SizeAlongStreet / 2;
            if (heroSegment.HasHeroBeenNear(streetObject, halfSize, halfSize)) return streetObject.Kind;
        }
        // A vehicle that is near but not yet reached doesn't end the loop, so later objects are
        // still checked.
        return Nothing;
    }
}
