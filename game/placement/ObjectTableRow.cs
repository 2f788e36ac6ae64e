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
        PlaceType = ParseInt(0);
        Id = ParseInt(1);
        Kind = (Collision_Based_Anim_Type)ParseInt(2);
        Name = columns[3];
        Length = ParseFloat(4);
        Width = ParseFloat(5);
        Height = ParseFloat(6);
        Height1 = ParseFloat(7);
        Gap = ParseFloat(8);
        if (IsFixed)
        {
            Path = ParseInt(9);
            Distance = ParseFloat(10);
            Offset = ParseFloat(11);
            Weight = ParseInt(12);
            WeightFactor = ParseInt(13);
            LifeTime = ParseFloat(14);
        }
        else
        {
            LifeTime = ParseFloat(9);
            Weight = ParseInt(10);
            WeightFactor = ParseInt(11);
            places = columns[12];
        }
    }

    /// <summary>A digit for each part of the town, in the order of <see cref="LOCATIONS_TYPE"/>: 1 if the object may be placed there.</summary>
    private readonly string places = "";

    public int Index { get; }

    /// <summary>A value of <see cref="OBJECT_PLACING_TYPE"/>.</summary>
    public int PlaceType { get; }

    /// <summary>Whether this is a single object with a fixed place in the town.</summary>
    public bool IsFixed => PlaceType == (int)OBJECT_PLACING_TYPE.OPT_Static;
    public int Id { get; }
    public Collision_Based_Anim_Type Kind { get; }
    public string Name { get; }

    /// <summary>The size across the street.</summary>
    public float Length { get; }

    /// <summary>The size along the street.</summary>
    public float Width { get; }

    public float Height { get; }

    /// <summary>The height of the underside of a bar, or 0 for objects that stand on the ground.</summary>
    public float Height1 { get; }

    /// <summary>The smallest distance to the next object.</summary>
    public float Gap { get; }

    /// <summary>How many seconds an object stays on the street at least.</summary>
    public float LifeTime { get; }

    /// <summary>The product of weight and factor decides how likely this kind of object is chosen, compared with others.</summary>
    public int Weight { get; }
    public int WeightFactor { get; }

    // ---- Only for objects with a fixed place: street, distance from its start, and lane offset

    public int Path { get; }
    public float Distance { get; }
    public float Offset { get; }

    /// <summary>Whether this kind of object may be placed in a part of the town.</summary>
    /// <param name="place">A value of <see cref="LOCATIONS_TYPE"/>.</param>
    public bool IsAllowedIn(int place) => place >= 0 && place < places.Length && places[place] == '1';

    /// <summary>Creates an object of this kind on a street.</summary>
    /// <param name="gap">The smallest distance to the next object.</param>
    /// <param name="now">The time at which the object is placed.</param>
    public QEL_ObjInfo CreateRecord(
        int path, float distance, float offset, (Vector3 Position, Vector3 Angles) pose, float gap, float now) => new(
        PlaceType, path, distance, offset, pose.Position, pose.Angles, Id, (int)Kind, Name,
        Length, Width, Height, Height1,
        false, now, LifeTime, gap, false, 0);

    private int ParseInt(int column) => int.Parse(columns[column], CultureInfo.InvariantCulture);

    private float ParseFloat(int column) => float.Parse(columns[column], CultureInfo.InvariantCulture);
}

/// <summary>
/// All kinds of objects on the streets, with their sizes and weights. Rows of the same
/// kind are neighbours, except the obstacles that block a lane.
/// </summary>
internal sealed class ObjectTable
{
    private static ObjectTable? latest;

    private readonly string[] lines;

    public ObjectTable(string[] lines)
    {
        this.lines = lines;
        Rows = [.. lines.Select(static (line, index) => new ObjectTableRow(index, line))];
        FixedCount = Rows.Count(static row => row.IsFixed);
        BallRows = (first(Collision_Based_Anim_Type.Collision_Type_Kick), last(Collision_Based_Anim_Type.Collision_Type_Kick));
        BottleRows = (first(Collision_Based_Anim_Type.Collision_Type_Throw), last(Collision_Based_Anim_Type.Collision_Type_Throw));
        FirstHealthItemRow = first(Collision_Based_Anim_Type.Collision_Type_EnergyItems);
        FirstVehicleRow = first(Collision_Based_Anim_Type.Collision_Type_Vehicle);
        FirstPowerRow = first(Collision_Based_Anim_Type.Collision_Type_SpcialObj);

        int first(Collision_Based_Anim_Type kind) => Array.FindIndex(Rows, row => row.Kind == kind);
        int last(Collision_Based_Anim_Type kind) => Array.FindLastIndex(Rows, row => row.Kind == kind);
    }

    /// <summary>The table that was read from the content files.</summary>
    public static ObjectTable Current => latest?.lines == QEL_FileReading.data ? latest : latest = new(QEL_FileReading.data);

    public ObjectTableRow[] Rows { get; }

    /// <summary>The number of objects with fixed places, which are the first rows.</summary>
    public int FixedCount { get; }

    /// <summary>The indices of the first and the last row with a ball.</summary>
    public (int First, int Last) BallRows { get; }

    /// <summary>The indices of the first and the last row with a bottle or another object to throw.</summary>
    public (int First, int Last) BottleRows { get; }

    // ---- The indices of the first rows of the last three groups

    public int FirstHealthItemRow { get; }
    public int FirstVehicleRow { get; }
    public int FirstPowerRow { get; }

    /// <summary>The row of the coins. There is only one kind of coin.</summary>
    public ObjectTableRow Coin => Array.Find(Rows, static row => row.Kind == Collision_Based_Anim_Type.Collision_Type_Coins)!;

    /// <summary>Returns the index of a power-up's row.</summary>
    public int RowOf(SplPowerId power) => FirstPowerRow + power - SplPowerId.Magnet;

    /// <summary>Returns the power-up, vehicle or obstacle with this number as its ID, or null.</summary>
    public ObjectTableRow? Find(int id) =>
        FindIn(FirstPowerRow, Rows.Length, id)
        ?? FindIn(FirstVehicleRow, FirstPowerRow, id)
        ?? FindIn(FixedCount, FirstHealthItemRow, id);

    private ObjectTableRow? FindIn(int from, int below, int id)
    {
        for (int row = from; row < below; row++)
            if (Rows[row].Id == id) return Rows[row];
        return null;
    }
}
