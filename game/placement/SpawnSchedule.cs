using System.Numerics;

namespace Game;

/// <summary>
/// Keeps the objects of one kind at regular distances: balls, bottles or health items. Stores where the last
/// one is, how many there have been, and on which of the streets ahead one is due.
/// </summary>
internal sealed class SpawnPace
{
    private const int StreetsAhead = 3;
    private const float BaseFactor = 0.8f, FactorPerLevel = 0.05f;

    /// <summary>For each of the streets ahead, whether an object was due there, and whether it was placed.</summary>
    private readonly bool[] due = new bool[StreetsAhead], placed = new bool[StreetsAhead];

    /// <summary>Whether this kind of object appears in the current run at all.</summary>
    public bool IsAllowed { get; init; }

    /// <summary>The distance from one object to the next on streets with three lanes.</summary>
    public float Gap { get; init; }

    /// <summary>The factor by which the distance between two objects changes in alleys.</summary>
    public float AlleyFactor { get; init; } = 1;

    /// <summary>The distance from one object to the next on the current street.</summary>
    public float StreetGap { get; private set; }

    /// <summary>The indices of streets on which an object was due but found no room.</summary>
    public List<int> MissedStreets { get; init; } = [];

    // ---- Since the start of the run

    public int PlacedCount { get; set; }

    /// <summary>How far the hero had run since the start of the run when he reached the last object.</summary>
    public double LastDistance { get; set; }

    // ---- While the streets ahead are filled

    /// <summary>How many objects of this kind are on the current street.</summary>
    public int CountOnStreet { get; private set; }

    /// <summary>The position of the last object on the current street.</summary>
    public Vector3 LastPosition { get; private set; }

    /// <summary>Whether an object is due and hasn't been placed yet.</summary>
    public bool IsPending { get; set; }

    /// <summary>Whether an object was due on any of the streets ahead.</summary>
    private bool wasDue;

    /// <summary>Returns the distance between balls or bottles. It becomes shorter with each level of the upgrade.</summary>
    public static float GapAtLevel(float gap, int level) => gap * (BaseFactor - FactorPerLevel * level);

    /// <summary>
    /// Returns the distance between health items. It becomes longer with each level of the upgrade, because each item then gives more energy.
    /// </summary>
    public static float HealthGapAtLevel(float gap, int level) =>
        (gap / (BaseFactor - FactorPerLevel * level) + gap / BaseFactor) / 2;

    /// <summary>Lets the next object come earlier if one was due on the hero's current street but found no room there.</summary>
    public void CarryOver(int street, float gap)
    {
        if (MissedStreets.Contains(street)) LastDistance -= gap;
        MissedStreets.Clear();
    }

    public float GapOn(int street) => StreetMap.IsAlley(street) ? Gap * AlleyFactor : Gap;

    /// <param name="last">The position that counts as that of the last object until there is one on this street.</param>
    public void BeginStreet(int street, Vector3 last)
    {
        StreetGap = GapOn(street);
        CountOnStreet = 0;
        LastPosition = last;
        IsPending = false;
    }

    /// <summary>Counts an object that was already on the street before it was filled.</summary>
    public void CountExisting(Vector3 position)
    {
        CountOnStreet++;
        LastPosition = position;
    }

    /// <summary>Counts an object that has been placed.</summary>
    public void Add(Vector3 position)
    {
        PlacedCount++;
        CountExisting(position);
    }

    /// <param name="street">The number of the street among the streets ahead, from 0.</param>
    public void MarkDue(int street) => wasDue = due[street] = true;

    /// <param name="street">The number of the street among the streets ahead, from 0.</param>
    public void MarkPlaced(int street) => placed[street] = true;

    /// <summary>
    /// Returns the distance from the last object to a point of the street: in a straight line if both are on the same street, otherwise along the
    /// hero's way.
    /// </summary>
    /// <param name="run">How far the hero will have run at this point.</param>
    public float DistanceSinceLast(Vector3 point, double run) =>
        CountOnStreet > 0 ? Vector3.Distance(LastPosition, point) : (float)(run - LastDistance);

    /// <summary>
    /// How far the hero would have run at the next object if all of them had kept this
    /// distance. The kind with the smaller value has appeared less often than it should.
    /// </summary>
    public float DistanceCovered => StreetGap * (PlacedCount + 1);

    /// <summary>
    /// Ends the placement on the streets ahead. Stores the streets on which an object was due
    /// but found no room and, if any object was due, how far the hero has run.
    /// </summary>
    public void End(List<int> streets, float run)
    {
        MissedStreets.AddRange(streets.Where((_, index) => due[index] && !placed[index]));
        if (wasDue) LastDistance = run;
    }
}
