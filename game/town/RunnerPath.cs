using System.Numerics;

namespace Game;

/// <summary>
/// The position of a runner on the streets, and his speed. The hero, the robber, the attacker and the camera of the intro have one instance each.
/// </summary>
public sealed partial class RunnerPath
{
    private readonly StreetMap streetMap = StreetMap.Town;
    private readonly Func<bool> areAlleysClosed;

    /// <param name="areAlleysClosed">Returns whether the runner can't enter alleys at the moment.</param>
    internal RunnerPath(Func<bool> areAlleysClosed) => this.areAlleysClosed = areAlleysClosed;

    // ---- The streets of the town, by street index

    public int[] WaypointCounts => streetMap.WaypointCounts;
    public float[] StreetLengths => streetMap.StreetLengths;
    public LocationType[] LocationTypes => streetMap.LocationTypes;

    public Vector3 GetWaypoint(int streetIndex, int waypointIndex) => streetMap.GetWaypoint(streetIndex, waypointIndex);

    /// <summary>Returns the index of the next street on the given side, or -1. Alleys behind a closed gate count as missing.</summary>
    internal int GetNextStreetIndex(int streetIndex, bool isStreetReversed, Side side)
    {
        int nextStreetIndex = streetMap.GetNextStreet(streetIndex, isStreetReversed, side).StreetIndex;
        return StreetMap.IsAlley(nextStreetIndex) && areAlleysClosed() ? -1 : nextStreetIndex;
    }

    /// <summary>Returns the streets that follow at the end of a street: straight on, left and right.</summary>
    internal List<int> GetNextStreetIndices(int streetIndex, bool isStreetReversed)
    {
        var nextStreets = new List<int>(StreetMap.Sides.Length);
        foreach (Side side in StreetMap.Sides)
            if (GetNextStreetIndex(streetIndex, isStreetReversed, side) is >= 0 and int nextStreetIndex) nextStreets.Add(nextStreetIndex);
        return nextStreets;
    }

    // ---- The runner's current street

    public int CurrentStreetIndex { get; private set; }
    public bool IsInAlley => StreetMap.IsAlley(CurrentStreetIndex);

    /// <summary>Whether the runner runs from the last waypoint to the first.</summary>
    public bool IsStreetReversed { get; private set; }

    /// <summary>How far the runner has run on this street.</summary>
    public float DistanceOnStreet { get; private set; }

    /// <summary>The index of the last waypoint that the runner has passed. In the reverse direction, it is higher by one.</summary>
    public int WaypointNumber { get; private set; }

    /// <summary>How many waypoints the runner has passed, including the one at which he has entered the street.</summary>
    public int PassedWaypointCount { get; private set; }

    /// <summary>Whether the runner has passed a waypoint in this frame.</summary>
    public bool HasJustPassedWaypoint { get; private set; }

    /// <summary>Whether the runner has passed the last waypoint.</summary>
    public bool HasReachedStreetEnd { get; private set; }

    /// <summary>Whether the runner is between this street and the one before it.</summary>
    public bool IsInJunction { get; private set; }

    /// <summary>The curve on which the runner moves.</summary>
    internal Curve CurrentCurve { get; private set; }

    /// <summary>Puts the runner on a street. If he starts in its second half, he runs it in reverse.</summary>
    internal void EnterStreet(int streetIndex, int waypointNumber) =>
        EnterStreetInDirection(streetIndex, waypointNumber, waypointNumber >= WaypointCounts[streetIndex] / 2);

    internal void EnterStreetInDirection(int streetIndex, int waypointNumber, bool isStreetReversed)
    {
        CurrentStreetIndex = streetIndex;
        IsStreetReversed = isStreetReversed;
        WaypointNumber = waypointNumber;
        PassedWaypointCount = isStreetReversed ? WaypointCounts[streetIndex] - waypointNumber + 1 : waypointNumber + 1;
        DistanceOnStreet = 0;
        HasJustPassedWaypoint = HasReachedStreetEnd = false;
    }

    // ---- The street that the runner has left

    // The streets at the last junction: straight on, left and right, or -1. The list is empty before the first junction.
    private readonly List<int> junctionStreetIndices = [];

    public int PreviousStreetIndex { get; private set; } = -1;
    public bool WasPreviousStreetReversed { get; private set; }

    /// <summary>The last waypoint of the street that the runner has left, and his direction there.</summary>
    internal Vector3 PreviousStreetEnd { get; private set; }
    internal Vector3 PreviousStreetDirection { get; private set; }

    /// <summary>Returns the index of the street on the given side of the last junction, or -1.</summary>
    internal int GetJunctionStreetIndex(Side side) => junctionStreetIndices[(int)side];

    // ---- The start of the run

    public int StartStreetIndex { get; private set; }
    public int StartWaypointNumber { get; private set; }

    /// <summary>The distance of the runner's start from the start of that street.</summary>
    public float StartDistanceFromStreetStart { get; private set; }

    /// <summary>How far the runner has run since the start.</summary>
    public float DistanceRun { get; private set; }

    /// <summary>Stores where the runner starts. He isn't moved there yet.</summary>
    internal void SetStart(int streetIndex, int waypointNumber, bool isStartStreetReversed = false) =>
        (StartStreetIndex, StartWaypointNumber, IsStreetReversed) = (streetIndex, waypointNumber, isStartStreetReversed);

    // ---- Speed: for the hero, only HeroSpeed changes these fields, and for the robber only RobberPace.

    public float Speed = 3.5f, BaseSpeed, MaxSpeed = 3.5f;
}
