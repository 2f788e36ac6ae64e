using System.Numerics;

namespace Game;

/// <summary>
/// Keeps the objects of one kind at regular distances: balls, bottles or health items. Stores where the last
/// one is, how many there have been, and on which of the streets ahead one is due.
/// </summary>
internal sealed class SpawnSchedule
{
    private const int MaxStreetsAhead = 3;
    private const float BaseGapFactor = 0.8f, GapFactorPerLevel = 0.05f;

    /// <summary>For each of the streets ahead, whether an object was due there, and whether it was placed.</summary>
    private readonly bool[] wasDueOnStreet = new bool[MaxStreetsAhead], wasPlacedOnStreet = new bool[MaxStreetsAhead];

    /// <summary>Whether this kind of object appears in the current run at all.</summary>
    public bool IsAllowed { get; init; }

    /// <summary>The distance from one object to the next on streets with three lanes.</summary>
    public float RegularGap { get; init; }

    /// <summary>The factor by which the distance between two objects changes in alleys.</summary>
    public float AlleyGapFactor { get; init; } = 1;

    /// <summary>The distance from one object to the next on the current street.</summary>
    public float CurrentStreetGap { get; private set; }

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    public List<int> MissedStreetIndices { get; init; } = [];

    // ---- Since the start of the run

    public int PlacedCount { get; set; }

    /// <summary>How far the hero had run since the start of the run when he reached the last object.</summary>
    public double DistanceRunAtLastObject { get; set; }

    // ---- While the streets ahead are filled

    /// <summary>How many objects of this kind are on the current street.</summary>
    public int ObjectCountOnStreet { get; private set; }

    /// <summary>The position of the last object on the current street.</summary>
    public Vector3 LastObjectPosition { get; private set; }

    /// <summary>Whether an object is due and hasn't been placed yet.</summary>
    public bool IsObjectPending { get; set; }

    /// <summary>Whether an object was due on any of the streets ahead.</summary>
    private bool wasDueAnywhere;

    /// <summary>Returns the distance between balls or bottles. It becomes shorter with each level of the upgrade.</summary>
    public static float CalculateGapForUpgrade(float baseGap, int upgradeLevel) => baseGap * (BaseGapFactor - GapFactorPerLevel * upgradeLevel);

    /// <summary>
    /// Returns the distance between health items. It becomes longer with each level of the upgrade, because each item then gives more energy.
    /// </summary>
    public static float CalculateHealthGapForUpgrade(float baseGap, int upgradeLevel) =>
        (baseGap / (BaseGapFactor - GapFactorPerLevel * upgradeLevel) + baseGap / BaseGapFactor) / 2;

    /// <summary>Lets the next object come earlier if one was due on the hero's current street but found no room there.</summary>
    public void AdvanceNextIfMissed(int heroStreetIndex, float gap)
    {
        if (MissedStreetIndices.Contains(heroStreetIndex)) DistanceRunAtLastObject -= gap;
        MissedStreetIndices.Clear();
    }

    public float GetGapOnStreet(int streetIndex) => StreetMap.IsAlley(streetIndex) ? RegularGap * AlleyGapFactor : RegularGap;

    /// <param name="initialPosition">The position that counts as that of the last object until there is one on this street.</param>
    public void ResetForStreet(int streetIndex, Vector3 initialPosition)
    {
        CurrentStreetGap = GetGapOnStreet(streetIndex);
        ObjectCountOnStreet = 0;
        LastObjectPosition = initialPosition;
        IsObjectPending = false;
    }

    /// <summary>Counts an object that was already on the street before it was filled.</summary>
    public void CountExistingObject(Vector3 position)
    {
        ObjectCountOnStreet++;
        LastObjectPosition = position;
    }

    /// <summary>Counts an object that has been placed.</summary>
    public void CountPlacedObject(Vector3 position)
    {
        PlacedCount++;
        CountExistingObject(position);
    }

    /// <param name="streetAheadIndex">The index of the street in the list of streets ahead.</param>
    public void MarkObjectDue(int streetAheadIndex) => wasDueAnywhere = wasDueOnStreet[streetAheadIndex] = true;

    /// <param name="streetAheadIndex">The index of the street in the list of streets ahead.</param>
    public void MarkObjectPlaced(int streetAheadIndex) => wasPlacedOnStreet[streetAheadIndex] = true;

    /// <summary>
    /// Returns the distance from the last object to a point of the street: in a straight line if both are on the same street, otherwise along the
    /// hero's way.
    /// </summary>
    /// <param name="distanceRun">How far the hero will have run at this point.</param>
    public float GetDistanceSinceLastObject(Vector3 position, double distanceRun) =>
        ObjectCountOnStreet > 0 ? Vector3.Distance(LastObjectPosition, position) : (float)(distanceRun - DistanceRunAtLastObject);

    /// <summary>
    /// How far the hero would have run at the next object if all objects of this kind had come exactly at the distance for the
    /// current street. If two kinds are due, the one with the smaller value has appeared less often than it should.
    /// </summary>
    public float DistanceRunOnSchedule => CurrentStreetGap * (PlacedCount + 1);

    /// <summary>
    /// Ends the placement on the streets ahead. Stores the streets on which an object was due
    /// but found no room and, if any object was due, how far the hero has run.
    /// </summary>
    public void EndPlacement(List<int> streetIndices, float distanceRun)
    {
        MissedStreetIndices.AddRange(streetIndices.Where((_, index) => wasDueOnStreet[index] && !wasPlacedOnStreet[index]));
        if (wasDueAnywhere) DistanceRunAtLastObject = distanceRun;
    }
}
