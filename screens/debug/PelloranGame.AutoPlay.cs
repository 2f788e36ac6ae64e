using static Game.StreetObjectKind;

namespace Game;

// Autoplay for developers: the hero runs by himself.
public sealed partial class PelloranGame
{
    private const float AutoPlayLookAheadDistance = 1.2f, LaneChangeDistanceToObstacle = 2;

    partial void MoveHeroByDevTools(ref bool isHeroMoved)
    {
        if (!IsAutoPlaying) return;
        isHeroMoved = true;
        RunnerPath heroPath = Hero.Path;
        // Alleys have only the middle lane. Beside it, the camera would be inside the wall.
        if (heroPath.IsInAlley) Run.Lanes.StartLaneChange(Lane.Middle);
        Run.Lanes.MoveTowardsNewLane();
        Run.Route.MoveHero();
        float distance = heroPath.DistanceOnStreet + AutoPlayLookAheadDistance;
        switch (FindObstacleKindAhead(distance, Run.Lanes.LaneOffset, heroPath.IsStreetReversed, heroPath.CurrentStreetIndex))
        {
            case JumpObstacle or Pit:
                Hero.Animate(CharacterAnimation.Jumping);
                break;
            case SlideObstacle:
                Hero.Animate(CharacterAnimation.Sliding);
                break;
        }
    }

    // Returns which kind of object is in the hero's way. Also starts a lane change if the hero can neither jump over the object nor slide under it.
    private StreetObjectKind FindObstacleKindAhead(float distanceOnStreet, float laneOffset, bool isStreetReversed, int streetIndex)
    {
        float streetLength = Hero.Path.StreetLengths[streetIndex];
        var heroSegment =
            new SweptSegment(distanceOnStreet, distanceOnStreet, isStreetReversed ? -laneOffset : laneOffset, isStreetReversed, streetLength);
        foreach (StreetObject streetObject in Run.ObjectsAhead.StreetObjects)
        {
            if (streetObject.StreetIndex != streetIndex || !heroSegment.IsHeroInLane(streetObject)) continue;
            if (streetObject.Kind is Blocker or Vehicle && laneOffset == Run.Lanes.TargetLaneOffset
                && heroSegment.HasHeroBeenNear(streetObject, LaneChangeDistanceToObstacle, LaneChangeDistanceToObstacle))
                Run.Lanes.LaneChange.Start(streetObject.LaneOffset > 0 == isStreetReversed ? Lane.Right : Lane.Left);
            float halfSize = streetObject.SizeAlongStreet / 2;
            if (heroSegment.HasHeroBeenNear(streetObject, halfSize, halfSize)) return streetObject.Kind;
        }
        return Nothing;
    }
}
