using System.Numerics;

namespace Game;

/// <summary>
/// All data that decide with which objects the streets ahead of the hero are filled. All racers must request the same random numbers in the same
/// order, so that they meet the same objects.
/// </summary>
internal sealed record PlacementContext
{
    public required StreetMap Map { get; init; }
    public required ObjectTable ObjectTable { get; init; }
    public required PlacedObjects PlacedObjects { get; init; }
    public required RunKind RunKind { get; init; }
    public required RunProgress Progress { get; init; }

    /// <summary>Random numbers for obstacles, coins and items.</summary>
    public required RandomInRange StreetObjectsRandom { get; init; }

    /// <summary>Random numbers for a few other decisions. In a race, they come from a copy of the main stream.</summary>
    public required RandomInRange ObjectPlacementRandom { get; init; }

    // ---- Chances in percent

    public int ObstacleChancePercent { get; init; }

    /// <summary>The percentage of streets on which obstacles are closer together.</summary>
    public int DenseStreetPercent { get; init; }

    public int CoinChancePercent { get; init; }
    public int ItemChancePercent { get; init; }

    // ---- Distances in scene units

    /// <summary>The maximum random distance that is added to the minimum distance between two objects.</summary>
    public float MaxRandomGap { get; init; }

    /// <summary>The minimum distance between two items to collect.</summary>
    public float MinItemGap { get; init; }

    /// <summary>Creates an object of the given kind on a street.</summary>
    /// <param name="extraGap">An addition to the minimum distance to the next object.</param>
    public StreetObject CreateStreetObject(
        ObjectTableRow tableRow, int streetIndex, float distanceFromStreetStart, float laneOffset, float extraGap = 0)
    {
        (Vector3, Vector3) pose = Map.GetObjectPose(streetIndex, distanceFromStreetStart, laneOffset);
        float minGap = tableRow.MinGapToNextObject + extraGap;
        return tableRow.CreateStreetObject(streetIndex, distanceFromStreetStart, laneOffset, pose, minGap, (float)Progress.Time);
    }

    /// <summary>
    /// Returns the given lane offset for an item. If a coin or another item is nearby in this lane, returns the offset of another lane, unless an
    /// obstacle is there. Races ignore these obstacles, because players with older versions must meet the same objects.
    /// </summary>
    public float GetItemLaneOffset(float wantedLaneOffset, int streetIndex, float distanceFromStreetStart)
    {
        float laneOffset = PlacedObjects.GetLaneOffsetAvoidingItems(wantedLaneOffset, streetIndex, distanceFromStreetStart);
        bool isBlocked = !RunKind.IsRace && PlacedObjects.Obstacles.Exists(obstacle => obstacle.StreetIndex == streetIndex
            && MathF.Abs(obstacle.DistanceFromStreetStart - distanceFromStreetStart) < obstacle.SizeAlongStreet / 2
            && IsInLane(obstacle, laneOffset) && !IsInLane(obstacle, wantedLaneOffset));
        return isBlocked ? wantedLaneOffset : laneOffset;

        static bool IsInLane(StreetObject obstacle, float laneOffset) => MathF.Abs(obstacle.LaneOffset - laneOffset) < obstacle.SizeAcrossStreet / 2;
    }

    /// <summary>Places an item that the mission asks for.</summary>
    public void AddMissionItem(int streetIndex, float distanceFromStreetStart, float laneOffset, int objectId, in ItemDefinition definition)
    {
        (Vector3, Vector3) pose = Map.GetObjectPose(streetIndex, distanceFromStreetStart, laneOffset);
        PlacedObjects.MissionItems.Add(
            definition.CreateStreetObject(streetIndex, distanceFromStreetStart, laneOffset, pose, objectId, (float)Progress.Time));
    }

    /// <summary>
    /// Whether enough time has passed for a street to get new items. If enough time has passed, stores the current time for this street.
    /// </summary>
    /// <param name="lastItemRefillTimeByStreet">The time at which each street last got items; 0 for never.</param>
    public static bool TryStartItemRefill(float[] lastItemRefillTimeByStreet, int streetIndex, float refillIntervalSeconds, double currentTime)
    {
        if (lastItemRefillTimeByStreet[streetIndex] != 0 && currentTime - lastItemRefillTimeByStreet[streetIndex] < refillIntervalSeconds)
            return false;
        lastItemRefillTimeByStreet[streetIndex] = (float)currentTime;
        return true;
    }
}
