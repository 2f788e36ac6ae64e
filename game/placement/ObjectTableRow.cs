using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>A row of the object table: a kind of object, or in the first rows a single object with a fixed place in the town.</summary>
internal sealed class ObjectTableRow
{
    private readonly string[] columns;

    public ObjectTableRow(int index, string line)
    {
        Index = index;
        columns = line.Split('~');
        PlacementType = ParseInt(0);
        Id = ParseInt(1);
        Kind = (Collision_Based_Anim_Type)ParseInt(2);
        Name = columns[3];
        SizeAcrossStreet = ParseFloat(4);
        SizeAlongStreet = ParseFloat(5);
        Height = ParseFloat(6);
        UndersideHeight = ParseFloat(7);
        MinGap = ParseFloat(8);
        if (IsFixed)
        {
            StreetIndex = ParseInt(9);
            DistanceFromStart = ParseFloat(10);
            LaneOffset = ParseFloat(11);
            Weight = ParseInt(12);
            WeightFactor = ParseInt(13);
            LifetimeSeconds = ParseFloat(14);
        }
        else
        {
            LifetimeSeconds = ParseFloat(9);
            Weight = ParseInt(10);
            WeightFactor = ParseInt(11);
            allowedLocations = columns[12];
        }
    }

    /// <summary>A digit for each part of the town, in the order of <see cref="LOCATIONS_TYPE"/>: 1 if the object may be placed there.</summary>
    private readonly string allowedLocations = "";

    public int Index { get; }

    /// <summary>A value of <see cref="OBJECT_PLACING_TYPE"/>.</summary>
    public int PlacementType { get; }

    /// <summary>Whether this is a single object with a fixed place in the town.</summary>
    public bool IsFixed => PlacementType == (int)OBJECT_PLACING_TYPE.OPT_Static;
    public int Id { get; }
    public Collision_Based_Anim_Type Kind { get; }
    public string Name { get; }

    /// <summary>The size across the street.</summary>
    public float SizeAcrossStreet { get; }

    /// <summary>The size along the street.</summary>
    public float SizeAlongStreet { get; }

    public float Height { get; }

    /// <summary>The height of the underside of a bar, or 0 for objects that stand on the ground.</summary>
    public float UndersideHeight { get; }

    /// <summary>The smallest distance to the next object.</summary>
    public float MinGap { get; }

    /// <summary>How many seconds an object stays on the street at least.</summary>
    public float LifetimeSeconds { get; }

    /// <summary>The product of weight and factor decides how likely this kind of object is chosen, compared with others.</summary>
    public int Weight { get; }
    public int WeightFactor { get; }

    // ---- Only for objects with a fixed place: street, distance from its start, and lane offset

    public int StreetIndex { get; }
    public float DistanceFromStart { get; }
    public float LaneOffset { get; }

    /// <summary>Whether this kind of object may be placed in a part of the town.</summary>
    /// <param name="location">A value of <see cref="LOCATIONS_TYPE"/>.</param>
    public bool IsAllowedIn(int location) => location >= 0 && location < allowedLocations.Length && allowedLocations[location] == '1';

    /// <summary>Creates an object of this kind on a street.</summary>
    /// <param name="gap">The smallest distance to the next object.</param>
    /// <param name="currentTime">The time at which the object is placed.</param>
    public QEL_ObjInfo CreateStreetObject(
        int streetIndex, float distance, float laneOffset, (Vector3 Position, Vector3 Angles) pose, float gap, float currentTime) => new(
        PlacementType, streetIndex, distance, laneOffset, pose.Position, pose.Angles, Id, (int)Kind, Name,
        SizeAcrossStreet, SizeAlongStreet, Height, UndersideHeight,
        false, currentTime, LifetimeSeconds, gap, false, 0);

    private int ParseInt(int column) => int.Parse(columns[column], CultureInfo.InvariantCulture);

    private float ParseFloat(int column) => float.Parse(columns[column], CultureInfo.InvariantCulture);
}

/// <summary>
/// All kinds of objects on the streets, with their sizes and weights. Rows of the same
/// kind are neighbours, except the obstacles that block a lane.
/// </summary>
internal sealed class ObjectTable
{
    private static ObjectTable? cachedTable;

    private readonly string[] lines;

    public ObjectTable(string[] lines)
    {
        this.lines = lines;
        Rows = [.. lines.Select(static (line, index) => new ObjectTableRow(index, line))];
        FixedObjectCount = Rows.Count(static row => row.IsFixed);
        BallRows = (FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Kick), FindLastRow(Collision_Based_Anim_Type.Collision_Type_Kick));
        BottleRows = (FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Throw), FindLastRow(Collision_Based_Anim_Type.Collision_Type_Throw));
        FirstHealthItemRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_EnergyItems);
        FirstVehicleRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Vehicle);
        FirstPowerUpRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_SpcialObj);

        int FindFirstRow(Collision_Based_Anim_Type kind) => Array.FindIndex(Rows, row => row.Kind == kind);
        int FindLastRow(Collision_Based_Anim_Type kind) => Array.FindLastIndex(Rows, row => row.Kind == kind);
    }

    /// <summary>The table that was read from the content files.</summary>
    public static ObjectTable Current => cachedTable?.lines == QEL_FileReading.data ? cachedTable : cachedTable = new(QEL_FileReading.data);

    public ObjectTableRow[] Rows { get; }

    /// <summary>The number of objects with fixed places, which are the first rows.</summary>
    public int FixedObjectCount { get; }

    /// <summary>The indices of the first and the last row with a ball.</summary>
    public (int First, int Last) BallRows { get; }

    /// <summary>The indices of the first and the last row with a bottle or another object to throw.</summary>
    public (int First, int Last) BottleRows { get; }

    // ---- The indices of the first rows of the last three groups

    public int FirstHealthItemRow { get; }
    public int FirstVehicleRow { get; }
    public int FirstPowerUpRow { get; }

    /// <summary>The row of the coins. There is only one kind of coin.</summary>
    public ObjectTableRow CoinRow => Array.Find(Rows, static row => row.Kind == Collision_Based_Anim_Type.Collision_Type_Coins)!;

    /// <summary>Returns the index of a power-up's row.</summary>
    public int GetRowIndex(SplPowerId powerUp) => FirstPowerUpRow + powerUp - SplPowerId.Magnet;

    /// <summary>Returns the power-up, vehicle or obstacle with this number as its ID, or null.</summary>
    public ObjectTableRow? FindById(int objectId) =>
        FindInRange(FirstPowerUpRow, Rows.Length, objectId)
        ?? FindInRange(FirstVehicleRow, FirstPowerUpRow, objectId)
        ?? FindInRange(FixedObjectCount, FirstHealthItemRow, objectId);

    private ObjectTableRow? FindInRange(int firstRow, int endRow, int objectId)
    {
        for (int rowIndex = firstRow; rowIndex < endRow; rowIndex++)
            if (Rows[rowIndex].Id == objectId) return Rows[rowIndex];
        return null;
    }
}
