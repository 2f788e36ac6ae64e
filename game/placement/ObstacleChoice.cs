namespace Game;

/// <summary>Chooses an obstacle, ball or bottle at random, according to the weights of the current run.</summary>
/// <param name="table">A table of weights, as described at <see cref="SpawnWeights.FillRow"/>.</param>
/// <param name="entries">The number of rows that are used in this table.</param>
/// <param name="sum">The sum of the final weights.</param>
internal sealed class ObstacleChoice(int[,] table, int entries, int sum, ObjectTable things, RunKind run, Draw draw)
{
    private const int BallPercent = 3;

    /// <summary>Returns the row in the object table of an object that may be placed on this street and in this part of the town, or −1.</summary>
    /// <param name="avoid">Rows of the object table that must not be chosen.</param>
    public int Choose(int street, int place, List<int> avoid)
    {
        if (StreetMap.IsAlley(street)) return -1;

        int range = sum;
        for (int entry = 0; entry < entries; entry++)
            if (avoid.Contains(table[entry, 0])) range -= table[entry, 3];
        for (int tries = 0; tries < SpawnWeights.MaxDraws && range > 0; tries++)
        {
            int picked = SpawnWeights.FindEntry(table, entries, draw(0, range), avoid.Contains);
            if (picked < 0) continue;
            ObjectTableRow row = things.Rows[table[picked, 0]];
            // These streets are narrow or short, so most balls would be lost there. Therefore balls are rare
            // on them. The random number is also requested if a ball isn't allowed here.
            bool isRare = row.Kind == Collision_Based_Anim_Type.Collision_Type_Kick && street is 4 or 5 or 25;
            bool isSkipped = isRare && draw(0, 100) >= BallPercent;
            if (!isSkipped && row.IsAllowedIn(place) && run.Allows(row.Kind)) return row.Index;
        }
        return -1;
    }
}
