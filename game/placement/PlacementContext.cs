namespace Game;

/// <summary>
/// Everything that decides how the streets ahead are filled: the town, the objects that are already there, the kind and progress
/// of the run, and the chances and distances. All racers must make the same random draws, so that they meet the same objects.
/// </summary>
internal sealed record PlacementContext
{
    public required StreetMap Map { get; init; }
    public required ObjectTable Table { get; init; }
    public required QEL_Objects PlacedObjects { get; init; }
    public required RunKind Run { get; init; }
    public required RunProgress Progress { get; init; }

    /// <summary>The random numbers for obstacles, coins and items, and those from the main stream.</summary>
    public required Draw ObjectDraws { get; init; }
    public required Draw PlaceDraws { get; init; }

    // ---- Chances in percent

    public int Obstacles { get; init; }

    /// <summary>How often a street has its obstacles closer together.</summary>
    public int DenseStreetPercent { get; init; }

    public int Coins { get; init; }
    public int Items { get; init; }

    // ---- Distances in scene units

    /// <summary>The largest random distance that is added to the minimum distance between two objects.</summary>
    public float MaxSpread { get; init; }

    public float ItemGap { get; init; }

    /// <summary>Returns whether a street may get new items to collect. If so, stores the current time for this street.</summary>
    public static bool TryRefill(float[] lastFilled, int street, float seconds, double now)
    {
        if (lastFilled[street] != 0 && now - lastFilled[street] < seconds) return false;
        lastFilled[street] = (float)now;
        return true;
    }
}
