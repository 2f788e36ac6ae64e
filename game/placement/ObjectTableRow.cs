using System.Globalization;
using System.Numerics;

namespace Game;

/// <summary>A row of the object table: a kind of object, or in the first rows a single object with a fixed place in the town.</summary>
internal sealed class ObjectTableRow
{
    private readonly string[] columns;

    public ObjectTableRow(int index, string line)
    {
        (Index, columns) = (index, line.Split('~'));
        (PlaceType, Id, Kind, Name) = (ParseInt(0), ParseInt(1), (Collision_Based_Anim_Type)ParseInt(2), columns[3]);
        (Length, Width, Height, Height1, Gap) = (ParseFloat(4), ParseFloat(5), ParseFloat(6), ParseFloat(7), ParseFloat(8));
        if (IsFixed)
        {
            (Path, Distance, Offset) = (ParseInt(9), ParseFloat(10), ParseFloat(11));
            (Weight, WeightFactor, LifeTime) = (ParseInt(12), ParseInt(13), ParseFloat(14));
        }
        else (LifeTime, Weight, WeightFactor, places) = (ParseFloat(9), ParseInt(10), ParseInt(11), columns[12]);
    }

    private readonly string places = "";

    public int Index { get; }
    public int PlaceType { get; }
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
    public float LifeTime { get; }
    public int Weight { get; }
    public int WeightFactor { get; }
    public int Path { get; }
    public float Distance { get; }
    public float Offset { get; }

    /// <summary>Whether this kind of object may be placed in a part of the town.</summary>
    public bool IsAllowedIn(int place) => place >= 0 && place < places.Length && places[place] == '1';

    /// <summary>Creates an object of this kind at a place on a street.</summary>
    public QEL_ObjInfo CreateRecord(int path, float distance, float offset, (Vector3 Place, Vector3 Turn) spot, float gap, float now) => new(
        PlaceType, path, distance, offset, spot.Place, spot.Turn, Id, (int)Kind, Name, Length, Width, Height, Height1,
        false, now, LifeTime, gap, false, 0);

    private int ParseInt(int column) => int.Parse(columns[column], CultureInfo.InvariantCulture);

    private float ParseFloat(int column) => float.Parse(columns[column], CultureInfo.InvariantCulture);
}

/// <summary>The object table. Rows of the same kind stand together, except the obstacles that block a lane.</summary>
internal sealed class ObjectTable
{
    private static ObjectTable? latest;

    private readonly string[] lines;

    public ObjectTable(string[] lines)
    {
        this.lines = lines;
        Rows = [.. lines.Select(static (line, at) => new ObjectTableRow(at, line))];
        FixedCount = Rows.Count(static row => row.IsFixed);
        BallRows = (first(Collision_Based_Anim_Type.Collision_Type_Kick), last(Collision_Based_Anim_Type.Collision_Type_Kick));
        BottleRows = (first(Collision_Based_Anim_Type.Collision_Type_Throw), last(Collision_Based_Anim_Type.Collision_Type_Throw));
        FirstHealthItemRow = first(Collision_Based_Anim_Type.Collision_Type_EnergyItems);
        FirstVehicleRow = first(Collision_Based_Anim_Type.Collision_Type_Vehicle);
        FirstPowerRow = first(Collision_Based_Anim_Type.Collision_Type_SpcialObj);

        int first(Collision_Based_Anim_Type kind) => Array.FindIndex(Rows, row => row.Kind == kind);
        int last(Collision_Based_Anim_Type kind) => Array.FindLastIndex(Rows, row => row.Kind == kind);
    }

    public static ObjectTable Current => latest?.lines == QEL_FileReading.data ? latest : latest = new(QEL_FileReading.data);

    public ObjectTableRow[] Rows { get; }

    /// <summary>The number of objects with fixed places, which are the first rows.</summary>
    public int FixedCount { get; }

    public (int First, int Last) BallRows { get; }
    public (int First, int Last) BottleRows { get; }

    /// <summary>The first rows of the last three kinds.</summary>
    public int FirstHealthItemRow { get; }
    public int FirstVehicleRow { get; }
    public int FirstPowerRow { get; }

    /// <summary>The row of the coins. There is only one kind of coin.</summary>
    public ObjectTableRow Coin => Array.Find(Rows, static row => row.Kind == Collision_Based_Anim_Type.Collision_Type_Coins)!;

    public int RowOf(SplPowerId power) => FirstPowerRow + power - SplPowerId.Magnet;

    /// <summary>Returns the power-up, vehicle or obstacle with this number, or null.</summary>
    public ObjectTableRow? Find(int id) => FindIn(FirstPowerRow, Rows.Length, id) ?? FindIn(FirstVehicleRow, FirstPowerRow, id) ?? FindIn(FixedCount, FirstHealthItemRow, id);

    private ObjectTableRow? FindIn(int from, int below, int id)
    {
        for (int row = from; row < below; row++)
            if (Rows[row].Id == id) return Rows[row];
        return null;
    }
}
