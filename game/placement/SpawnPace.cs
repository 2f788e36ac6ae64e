using System.Numerics;

namespace Game;

/// <summary>Keeps one kind of object at regular distances: balls, bottles or health items.</summary>
internal sealed class SpawnPace
{
    private const int StreetsAhead = 3;
    private const float BaseFactor = 0.8f, FactorPerLevel = 0.05f;

    private readonly bool[] due = new bool[StreetsAhead], placed = new bool[StreetsAhead];

    /// <summary>Whether this kind of object appears in the current run at all.</summary>
    public bool IsAllowed { get; init; }

    /// <summary>The distance from one object to the next, the factor for it in alleys, and the resulting distance on the current street.</summary>
    public float Gap { get; init; }
    public float AlleyFactor { get; init; } = 1;
    public float StreetGap { get; private set; }

    /// <summary>Streets on which an object was due but found no room.</summary>
    public List<int> MissedStreets { get; init; } = [];

    // ---- Since the start of the run

    /// <summary>How many objects have been placed, and how far the hero had run at the last one.</summary>
    public int PlacedCount { get; set; }
    public double LastDistance { get; set; }

    // ---- While the streets ahead are filled

    /// <summary>How many objects are on the current street, and where the last one is.</summary>
    public int CountOnStreet { get; private set; }
    public Vector3 LastPosition { get; private set; }

    /// <summary>Whether an object is due and hasn't been placed yet.</summary>
    public bool IsPending { get; set; }

    private bool wasDue;

    /// <summary>Returns the distance between balls or bottles. It becomes shorter with each level of the upgrade.</summary>
    public static float GapAtLevel(float gap, int level) => gap * (BaseFactor - FactorPerLevel * level);

    /// <summary>
    /// Returns the distance between health items. It becomes longer with each level of the upgrade, because each item then gives more energy.
    /// </summary>
    public static float HealthGapAtLevel(float gap, int level) => (gap / (BaseFactor - FactorPerLevel * level) + gap / BaseFactor) / 2;

    /// <summary>Lets the next object come earlier if one was due on the hero's current street but found no room there.</summary>
    public void CarryOver(int street, float gap)
    {
        if (MissedStreets.Contains(street)) LastDistance -= gap;
        MissedStreets.Clear();
    }

    public float GapOn(int street) => StreetMap.IsAlley(street) ? Gap * AlleyFactor : Gap;

    public void BeginStreet(int street, Vector3 last) => (StreetGap, CountOnStreet, LastPosition, IsPending) = (GapOn(street), 0, last, false);

    public void CountExisting(Vector3 position) => (CountOnStreet, LastPosition) = (CountOnStreet + 1, position);

    /// <summary>Counts an object that has been placed.</summary>
    public void Add(Vector3 position)
    {
        PlacedCount++;
        CountExisting(position);
    }

    public void MarkDue(int street) => wasDue = due[street] = true;

    public void MarkPlaced(int street) => placed[street] = true;

    /// <summary>
    /// Returns the distance from the last object to a point: in a straight line on the same street, otherwise along the hero's way.
    /// </summary>
    public float DistanceSinceLast(Vector3 point, double run) => CountOnStreet > 0 ? Vector3.Distance(LastPosition, point) : (float)(run - LastDistance);

    /// <summary>
    /// The distance that the objects placed so far and the next one account for.
    /// The kind with the smaller value has appeared less often than it should.
    /// </summary>
    public float DistanceCovered => StreetGap * (PlacedCount + 1);

    /// <summary>
    /// Called after the last street. Stores the streets on which an object was due
    /// but found no room and, if any object was due, how far the hero has run.
    /// </summary>
    public void End(List<int> streets, float run)
    {
        MissedStreets.AddRange(streets.Where((_, index) => due[index] && !placed[index]));
        if (wasDue) LastDistance = run;
    }
}
