namespace Game;

/// <summary>
/// Everything that decides how the streets ahead are filled: the town, the objects that are already there, the kind and progress of the
/// run, and the chances and distances. All racers must request the same random numbers in the same order, so that they meet the same objects.
/// </summary>
internal sealed record PlacementContext
{
    public required StreetMap Map { get; init; }
    public required ObjectTable Table { get; init; }
    public required QEL_Objects PlacedObjects { get; init; }
    public required RunKind Run { get; init; }
    public required RunProgress Progress { get; init; }

    /// <summary>Random numbers for obstacles, coins and items.</summary>
    public required Draw ObjectDraws { get; init; }

    /// <summary>Random numbers from the main stream, for a few other decisions.</summary>
    public required Draw PlaceDraws { get; init; }

    // ---- Chances in percent

    public int Obstacles { get; init; }

    /// <summary>How many streets have obstacles that are closer together.</summary>
    public int DenseStreetPercent { get; init; }

    public int Coins { get; init; }
    public int Items { get; init; }

    // ---- Distances in scene units

    /// <summary>The largest random distance that is added to the minimum distance between two objects.</summary>
    public float MaxSpread { get; init; }

    /// <summary>The smallest distance between two items to collect.</summary>
    public float ItemGap { get; init; }

    /// <summary>
    /// Returns whether a street may get new items to collect, because enough time has passed. If so, stores the current time for this street.
    /// </summary>
    /// <param name="lastFilled">When each street last got items; 0 for never.</param>
    public static bool TryRefill(float[] lastFilled, int street, float seconds, double now)
    {
        if (lastFilled[street] != 0 && now - lastFilled[street] < seconds) return false;
        lastFilled[street] = (float)now;
        return true;
    }
}
