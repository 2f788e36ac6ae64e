using System.Numerics;

namespace Game;

/// <summary>Spawn schedule for one kind of object (balls, bottles or health items), which keeps these objects at regular distances.</summary>
internal sealed class SpawnSchedule
{
    private const int MaxStreetsAhead = 3;
    private const float GapFactorWithoutUpgrade = 0.8f, GapFactorPerUpgradeLevel = 0.05f;

    /// <summary>For each of the streets ahead: whether an object of this kind was due, and whether an object was placed.</summary>
    private readonly bool[] wasObjectDueOnStreet = new bool[MaxStreetsAhead], wasObjectPlacedOnStreet = new bool[MaxStreetsAhead];

    /// <summary>Whether this kind of object appears in the current run.</summary>
    public bool IsObjectKindAllowed { get; init; }

    /// <summary>The regular distance between two objects on streets with three lanes.</summary>
    public float RegularObjectGap { get; init; }

    /// <summary>The factor for <see cref="RegularObjectGap"/> in alleys.</summary>
    public float AlleyGapFactor { get; init; } = 1;

    /// <summary>The regular distance between two objects on the current street.</summary>
    public float ObjectGapOnCurrentStreet { get; private set; }

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    public List<int> StreetIndicesWithoutRoom { get; init; } = [];

    // ---- Since the start of the run

    private int placedObjectCount;
    private double distanceRunAtLastObject;

    public int PlacedObjectCount { get => placedObjectCount; init => placedObjectCount = value; }

    /// <summary>How far the hero had run when an object was last due.</summary>
    public double DistanceRunAtLastObject { get => distanceRunAtLastObject; init => distanceRunAtLastObject = value; }

    // ---- While the streets ahead are filled

    /// <summary>How many objects of this kind are on the current street.</summary>
    public int ObjectCountOnStreet { get; private set; }

    /// <summary>The position of the last object on the current street.</summary>
    public Vector3 LastObjectPosition { get; private set; }

    /// <summary>Whether an object is due and hasn't been placed yet.</summary>
    public bool IsObjectPending { get; set; }

    /// <summary>Whether an object was due on any of the streets ahead.</summary>
    private bool wasObjectDueAnywhere;

    /// <summary>Returns the distance between balls or bottles, which decreases with each level of the upgrade.</summary>
    public static float CalculateThrowableGapForUpgrade(float baseGap, int upgradeLevel) =>
        baseGap * (GapFactorWithoutUpgrade - GapFactorPerUpgradeLevel * upgradeLevel);

    /// <summary>
    /// Returns the distance between health items. It increases with each level of the upgrade, because each item then gives more energy.
    /// </summary>
    public static float CalculateHealthGapForUpgrade(float baseGap, int upgradeLevel) =>
        (baseGap / (GapFactorWithoutUpgrade - GapFactorPerUpgradeLevel * upgradeLevel) + baseGap / GapFactorWithoutUpgrade) / 2;

    /// <summary>Lets the next object come earlier if one was due on the hero's street but found no room.</summary>
    public void AdvanceNextObjectIfStreetHadNoRoom(int heroStreetIndex, float gap)
    {
        if (StreetIndicesWithoutRoom.Contains(heroStreetIndex)) distanceRunAtLastObject -= gap;
        StreetIndicesWithoutRoom.Clear();
    }

    public float GetObjectGapOnStreet(int streetIndex) => StreetMap.IsAlley(streetIndex) ? RegularObjectGap * AlleyGapFactor : RegularObjectGap;

    /// <param name="assumedLastObjectPosition">The assumed position of the last object until one is placed on this street.</param>
    public void ResetForStreet(int streetIndex, Vector3 assumedLastObjectPosition)
    {
        ObjectGapOnCurrentStreet = GetObjectGapOnStreet(streetIndex);
        ObjectCountOnStreet = 0;
        LastObjectPosition = assumedLastObjectPosition;
        IsObjectPending = false;
    }

    /// <summary>Counts an object that was already on the street before new ones are placed.</summary>
    public void CountExistingObject(Vector3 position)
    {
        ObjectCountOnStreet++;
        LastObjectPosition = position;
    }

    public void CountPlacedObject(Vector3 position)
    {
        placedObjectCount++;
        CountExistingObject(position);
    }

    /// <param name="streetAheadIndex">The index of the street in the list of streets ahead.</param>
    public void MarkObjectDue(int streetAheadIndex) => wasObjectDueAnywhere = wasObjectDueOnStreet[streetAheadIndex] = true;

    /// <param name="streetAheadIndex">The index of the street in the list of streets ahead.</param>
    public void MarkObjectPlaced(int streetAheadIndex) => wasObjectPlacedOnStreet[streetAheadIndex] = true;

    /// <summary>
    /// Returns the distance from the last object to a point of the street: in a straight line on the same street, otherwise along the hero's way.
    /// </summary>
    /// <param name="distanceRunAtPosition">How far the hero will have run at this point.</param>
    public float GetDistanceSinceLastObject(Vector3 position, double distanceRunAtPosition) =>
        ObjectCountOnStreet > 0 ? Vector3.Distance(LastObjectPosition, position) : (float)(distanceRunAtPosition - DistanceRunAtLastObject);

    /// <summary>
    /// How far the hero will have run when the next object is due, if all earlier ones appeared at the regular distance for the current street. If
    /// two kinds of objects are due, the kind with the smaller value is further behind its schedule.
    /// </summary>
    public float DistanceRunAtNextObject => ObjectGapOnCurrentStreet * (PlacedObjectCount + 1);

    /// <summary>
    /// Stores the streets on which an object was due but found no room. If any object was due, also stores how far the hero has run.
    /// </summary>
    public void StoreStreetsWithoutRoom(List<int> streetIndices, float distanceRun)
    {
        StreetIndicesWithoutRoom.AddRange(streetIndices.Where((_, index) => wasObjectDueOnStreet[index] && !wasObjectPlacedOnStreet[index]));
        if (wasObjectDueAnywhere) distanceRunAtLastObject = distanceRun;
    }
}
