using System.Numerics;

namespace Game;

/// <summary>A row of the object table: a kind of object, or a single object with a fixed place in the town.</summary>
internal sealed class ObjectTableRow
{
    public ObjectTableRow(int index, string line)
    {
        Index = index;
        var columns = new TableRow(line, 13);
        Placement = (PlacementKind)columns.ParseInt(0);
        Id = columns.ParseInt(1);
        Kind = (StreetObjectKind)columns.ParseInt(2);
        Name = columns[3];
        SizeAcrossStreet = columns.ParseFloat(4);
        SizeAlongStreet = columns.ParseFloat(5);
        Height = columns.ParseFloat(6);
        UndersideHeight = columns.ParseFloat(7);
        MinGapToNextObject = columns.ParseFloat(8);
        if (HasFixedPlace)
        {
            columns = new TableRow(line, 15);
            FixedStreetIndex = columns.ParseInt(9);
            FixedDistanceFromStreetStart = columns.ParseFloat(10);
            FixedLaneOffset = columns.ParseFloat(11);
            SpawnWeight = columns.ParseInt(12);
            SpawnWeightFactor = columns.ParseInt(13);
            MinLifetimeSeconds = columns.ParseFloat(14);
        }
        else
        {
            MinLifetimeSeconds = columns.ParseFloat(9);
            SpawnWeight = columns.ParseInt(10);
            SpawnWeightFactor = columns.ParseInt(11);
            allowedLocationFlags = columns[12];
        }
    }

    /// <summary>
    /// For each part of the town, 1 if the object may be placed there, otherwise 0. The parts of the town have the order of
    /// <see cref="LocationType"/>.
    /// </summary>
    private readonly string allowedLocationFlags = "";

    public int Index { get; }

    public PlacementKind Placement { get; }

    /// <summary>Whether this is a single object with a fixed place in the town.</summary>
    public bool HasFixedPlace => Placement == PlacementKind.Static;

    public int Id { get; }
    public StreetObjectKind Kind { get; }
    public string Name { get; }

    public float SizeAcrossStreet { get; }
    public float SizeAlongStreet { get; }
    public float Height { get; }

    /// <summary>The free height below an object to slide under, or 0 for objects that stand on the ground.</summary>
    public float UndersideHeight { get; }

    /// <summary>The minimum distance to the next object on the street.</summary>
    public float MinGapToNextObject { get; }

    /// <summary>The minimum time that an object of this kind stays on the street.</summary>
    public float MinLifetimeSeconds { get; }

    /// <summary>The basic spawn weight. <see cref="SpawnWeights"/> multiplies it by the factor and adapts it to the run.</summary>
    public int SpawnWeight { get; }
    public int SpawnWeightFactor { get; }

    // ---- Only for objects with a fixed place: street, distance from its start, and lane offset

    public int FixedStreetIndex { get; }
    public float FixedDistanceFromStreetStart { get; }
    public float FixedLaneOffset { get; }

    /// <summary>Whether this kind of object may be placed in a part of the town.</summary>
    public bool IsAllowedIn(LocationType location) => (int)location < allowedLocationFlags.Length && allowedLocationFlags[(int)location] == '1';

    /// <summary>Creates an object of this kind on a street.</summary>
    /// <param name="minGap">The smallest distance to the next object.</param>
    /// <param name="currentTime">The time at which the object is placed.</param>
    public StreetObject CreateStreetObject(
        int streetIndex, float distanceFromStreetStart, float laneOffset, (Vector3 Position, Vector3 Angles) pose, float minGap, float currentTime)
    {
        return new()
        {
            Placement = Placement, StreetIndex = streetIndex, DistanceFromStreetStart = distanceFromStreetStart, LaneOffset = laneOffset,
            Position = pose.Position, Angles = pose.Angles, Id = Id, Kind = Kind, Name = Name,
            SizeAcrossStreet = SizeAcrossStreet, SizeAlongStreet = SizeAlongStreet, Height = Height, UndersideHeight = UndersideHeight,
            PlacementTime = currentTime, MinLifetimeSeconds = MinLifetimeSeconds, MinGapToNextObject = minGap,
        };
    }
}
