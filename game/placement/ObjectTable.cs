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
        BallRowRange = (FindFirstRow(StreetObjectKind.Ball), FindLastRow(StreetObjectKind.Ball));
        BottleRowRange = (FindFirstRow(StreetObjectKind.Bottle), FindLastRow(StreetObjectKind.Bottle));
        FirstHealthItemRowIndex = FindFirstRow(StreetObjectKind.HealthItem);
        FirstVehicleRowIndex = FindFirstRow(StreetObjectKind.Vehicle);
        FirstPowerUpRowIndex = FindFirstRow(StreetObjectKind.PowerUp);

        int FindFirstRow(StreetObjectKind kind) => Array.FindIndex(Rows, row => row.Kind == kind);
        int FindLastRow(StreetObjectKind kind) => Array.FindLastIndex(Rows, row => row.Kind == kind);
    }

    /// <summary>The object table from the content files. It is cached until the file is loaded again.</summary>
    public static ObjectTable Current => cachedTable?.lines == GameTables.ObjectRows ? cachedTable : cachedTable = new(GameTables.ObjectRows);

    public ObjectTableRow[] Rows { get; }

    /// <summary>The number of objects with fixed places, which are the first rows.</summary>
    public int FixedObjectCount { get; }

    /// <summary>The indices of the first and the last row with a ball.</summary>
    public (int First, int Last) BallRowRange { get; }

    /// <summary>The indices of the first and the last row with a bottle or another object to throw.</summary>
    public (int First, int Last) BottleRowRange { get; }

    // ---- The indices of the first rows of the last three groups

    public int FirstHealthItemRowIndex { get; }
    public int FirstVehicleRowIndex { get; }
    public int FirstPowerUpRowIndex { get; }

    public ObjectTableRow CoinRow => Array.Find(Rows, static row => row.Kind == StreetObjectKind.Coin)!;

    /// <summary>Returns the index of a power-up's row.</summary>
    public int GetRowIndex(PowerUpKind powerUp) => FirstPowerUpRowIndex + powerUp - PowerUpKind.Magnet;

    /// <summary>Returns the row of the power-up, vehicle, obstacle, ball or bottle with this ID, or null.</summary>
    public ObjectTableRow? FindById(int objectId) =>
        FindRowInRange(FirstPowerUpRowIndex, Rows.Length, objectId)
        ?? FindRowInRange(FirstVehicleRowIndex, FirstPowerUpRowIndex, objectId)
        ?? FindRowInRange(FixedObjectCount, FirstHealthItemRowIndex, objectId);

    private ObjectTableRow? FindRowInRange(int firstRowIndex, int endRowIndex, int objectId)
    {
        for (int rowIndex = firstRowIndex; rowIndex < endRowIndex; rowIndex++)
            if (Rows[rowIndex].Id == objectId) return Rows[rowIndex];
        return null;
    }
}
