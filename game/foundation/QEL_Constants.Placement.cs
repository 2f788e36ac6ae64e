namespace Game;

/// <summary>How often and how far apart objects are placed on the streets. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    /// <summary>
    /// The number of steps in which objects are placed on the next streets. Each step does a part of the work, so that no frame takes too long.
    /// </summary>
    internal static readonly int PlacementStepCount = Enum.GetNames<PlacementStep>().Length;

    // ---- Minimum distance between two objects of the same kind

    // ---- Coins

    // ---- Set for each run

    // ---- Power-ups in a chase
}
