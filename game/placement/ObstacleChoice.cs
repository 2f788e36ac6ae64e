namespace Game;

/// <summary>Draws which obstacle, ball or bottle comes, by the chances of this run.</summary>
/// <param name="table">Row of the object table, weight, factor, final weight.</param>
/// <param name="sum">Of the final weights.</param>
internal sealed class ObstacleChoice(int[,] table, int entries, int sum, ThingTable things, RunKind run, Draw draw)
{
    private const int BallPercent = 3;

    /// <summary>The row of an obstacle that may lie on the street in that part of the town, or −1.</summary>
    public int Choose(int street, int place, List<int> avoid)
    {
        if (StreetMap.Alley(street)) return -1;

        int range = sum;
        for (int entry = 0; entry < entries; entry++)
            if (avoid.Contains(table[entry, 0])) range -= table[entry, 3];
        for (int tries = 0; tries < Chances.Draws && range > 0; tries++)
        {
            int picked = Chances.Reach(table, entries, draw(0, range), avoid.Contains);
            if (picked < 0) continue;
            ThingRow row = things.Rows[table[picked, 0]];
            // These streets are narrow or short: a ball there would mostly be lost. The draw is made in any case.
            bool rare = row.Kind == Collision_Based_Anim_Type.Collision_Type_Kick && street is 4 or 5 or 25;
            bool lost = rare && draw(0, 100) >= BallPercent;
            if (!lost && row.Suits(place) && run.Allows(row.Kind)) return row.At;
        }
        return -1;
    }
}
