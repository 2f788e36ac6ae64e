namespace Game;

/// <summary>
/// The table of all kinds of street objects, with their sizes and weights. Rows of the same kind are neighbours, except the obstacles that block a
/// lane.
/// </summary>
internal sealed class ObjectTable
{
    private static ObjectTable? cachedTable;

    private readonly string[] lines;

    public ObjectTable(string[] lines)
    {
        this.lines = lines;
        Rows = [.. lines.Select(static (line, index) => new ObjectTableRow(index, line))];
        FixedObjectCount = Rows.Count(static row => row.HasFixedPlace);
        BallRowRange = (FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Kick), FindLastRow(Collision_Based_Anim_Type.Collision_Type_Kick));
        BottleRowRange = (FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Throw), FindLastRow(Collision_Based_Anim_Type.Collision_Type_Throw));
        FirstHealthItemRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_EnergyItems);
        FirstVehicleRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_Vehicle);
        FirstPowerUpRow = FindFirstRow(Collision_Based_Anim_Type.Collision_Type_SpcialObj);

        int FindFirstRow(Collision_Based_Anim_Type kind) => Array.FindIndex(Rows, row => row.Kind == kind);
        int FindLastRow(Collision_Based_Anim_Type kind) => Array.FindLastIndex(Rows, row => row.Kind == kind);
    }

    /// <summary>The object table from the content files. It is cached until the file is loaded again.</summary>
    public static ObjectTable Current => cachedTable?.lines == QEL_FileReading.data ? cachedTable : cachedTable = new(QEL_FileReading.data);

    public ObjectTableRow[] Rows { get; }

    /// <summary>The number of objects with fixed places, which are the first rows.</summary>
    public int FixedObjectCount { get; }

    /// <summary>The indices of the first and the last row with a ball.</summary>
    public (int First, int Last) BallRowRange { get; }

    /// <summary>The indices of the first and the last row with a bottle or another object to throw.</summary>
    public (int First, int Last) BottleRowRange { get; }

    // ---- The indices of the first rows of the last three groups

    public int FirstHealthItemRow { get; }
    public int FirstVehicleRow { get; }
    public int FirstPowerUpRow { get; }

    public ObjectTableRow CoinRow => Array.Find(Rows, static row => row.Kind == Collision_Based_Anim_Type.Collision_Type_Coins)!;

    /// <summary>Returns the index of a power-up's row.</summary>
    public int GetRowIndex(SplPowerId powerUp) => FirstPowerUpRow + powerUp - SplPowerId.Magnet;

    /// <summary>Returns the row of the power-up, vehicle, obstacle, ball or bottle with this ID, or null.</summary>
    public ObjectTableRow? FindById(int objectId) =>
        FindRowInRange(FirstPowerUpRow, Rows.Length, objectId)
        ?? FindRowInRange(FirstVehicleRow, FirstPowerUpRow, objectId)
        ?? FindRowInRange(FixedObjectCount, FirstHealthItemRow, objectId);

    private ObjectTableRow? FindRowInRange(int firstRow, int endRow, int objectId)
    {
        for (int rowIndex = firstRow; rowIndex < endRow; rowIndex++)
            if (Rows[rowIndex].Id == objectId) return Rows[rowIndex];
        return null;
    }
}
