/*
 * Opens the counters, distances and lists of missed streets with which regular objects are placed.
 * Each member returns a reference to its field, so callers both read and change the placer's own
 * state.
 */
namespace Game;

// The state to which the given members of RunnerPath forward.
internal sealed partial class RegularObjectPlacer
{
    internal ref int BottleCount => ref bottleCount;
    internal ref int BallCount => ref ballCount;
    internal ref int HealthItemCount => ref healthItemCount;
    internal ref int SmallHealthItemCount => ref smallHealthItemCount;
    internal ref int HealthKitCount => ref healthKitCount;
    /// <summary>
    /// A distance run, not a time or a gap; the same holds for the ball and health item below.
    /// </summary>
    internal ref double DistanceRunAtLastBottle => ref distanceRunAtLastBottle;
    internal ref double DistanceRunAtLastBall => ref distanceRunAtLastBall;
    internal ref double DistanceRunAtLastHealthItem => ref distanceRunAtLastHealthItem;
    internal ref double GapToNextHealthItem => ref gapToNextHealthItem;
    internal ref PowerUpKind LastHealthItemKind => ref lastHealthItemKind;
    /// <summary>
    /// Callers may change the list or put another in its place.
    /// </summary>
    internal ref List<int> MissedBottleStreets => ref missedBottleStreets;
    internal ref List<int> MissedBallStreets => ref missedBallStreets;
    internal ref List<int> MissedHealthItemStreets => ref missedHealthItemStreets;
}
