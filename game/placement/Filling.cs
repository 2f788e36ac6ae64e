namespace Game;

/// <summary>
/// What the streets ahead are filled by: the town, what lies there already, the run and where it is, and how full they
/// are to be. Every draw counts, for racers make the same ones.
/// </summary>
internal sealed record Filling
{
    public required StreetMap Map { get; init; }
    public required ThingTable Table { get; init; }
    public required QEL_Objects Placed { get; init; }
    public required RunKind Run { get; init; }
    public required Standpoint At { get; init; }

    /// <summary>The stream of obstacles, coins and items, and the main one.</summary>
    public required Draw Things { get; init; }
    public required Draw Places { get; init; }

    // ---- In percent

    public int Obstacles { get; init; }

    /// <summary>How often a street has its obstacles closer together.</summary>
    public int Dense { get; init; }

    public int Coins { get; init; }
    public int Items { get; init; }

    // ---- In scene units

    /// <summary>What may be added to the least distance between two things.</summary>
    public float Spread { get; init; }

    public float ItemGap { get; init; }

    /// <summary>Whether a street may be given things to collect again; if so, it counts from now.</summary>
    public static bool Replenish(float[] given, int street, float seconds, double now)
    {
        if (given[street] != 0 && now - given[street] < seconds) return false;
        given[street] = (float)now;
        return true;
    }
}
