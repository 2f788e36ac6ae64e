namespace Game;

// The state to which the given members of PlacedObjects forward.
internal sealed partial class ObjectsAhead
{
    internal ref int StreetIndex => ref streetIndex;
    internal ref List<StreetObject> Objects => ref streetObjects;
    internal ref int BallIndex => ref ballIndex;
    internal ref int BottleIndex => ref bottleIndex;
    internal ref float BallDistance => ref distanceToBall;
    internal ref float BottleDistance => ref distanceToBottle;
    internal float LastCountedDistance => lastCountedObstacle.Distance;
}
