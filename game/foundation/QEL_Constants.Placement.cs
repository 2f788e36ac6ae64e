namespace Game;

/// <summary>How often and how far apart objects are placed on the streets. Distances are in scene units, times in seconds.</summary>
public static partial class QEL_Constants
{
    internal const int PlacementStepCount = (int)PlacementStep.Done;

    // ---- Minimum distance between two objects of the same kind

    // ---- Coins

    // ---- Set for each run

    // ---- Power-ups in a chase
}
