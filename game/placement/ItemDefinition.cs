using System.Numerics;

namespace Game;

/// <summary>The properties of an item to collect: its size, its minimum lifetime in seconds, and the minimum distance to the next object.</summary>
internal readonly record struct ItemDefinition(
    float SizeAcrossStreet, float SizeAlongStreet, float Height, float UndersideHeight, float MinLifetimeSeconds, float MinGapToNextObject)
{
    /// <summary>Creates an item on a street.</summary>
    public StreetObject CreateStreetObject(
        int streetIndex, float distanceFromStreetStart, float laneOffset, (Vector3 Position, Vector3 Angles) pose, int objectId, float currentTime)
    {
        return new()
        {
            Placement = PlacementKind.Dynamic, StreetIndex = streetIndex, DistanceFromStreetStart = distanceFromStreetStart, LaneOffset = laneOffset,
            Position = pose.Position, Angles = pose.Angles, Id = objectId, Kind = StreetObjectKind.MissionItem, Name = "null",
            SizeAcrossStreet = SizeAcrossStreet, SizeAlongStreet = SizeAlongStreet, Height = Height, UndersideHeight = UndersideHeight,
            PlacementTime = currentTime, MinLifetimeSeconds = MinLifetimeSeconds, MinGapToNextObject = MinGapToNextObject,
        };
    }
}
