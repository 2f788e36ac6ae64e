using Engine;

namespace Game;

// Fields that are set at start-up are null until then.
#nullable disable annotations

/// <summary>
/// Constants and shared state of the whole game: measures and limits, names and paths, and the texts of the screens.
/// Each subject has a file of its own.
/// </summary>
public static partial class QEL_Constants
{
    // ---- Currencies and characters

    // ---- Upgrades: the bought levels, and the factors that are calculated from them

    // ---- Intervals between two offers, in seconds

    internal const int SecondsPerDay = 86400;

    // ---- Pictures and their paths, set by the screen controller
}
