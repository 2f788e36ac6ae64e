using System.Numerics;

namespace Game;

/// <summary>
/// The position of a runner on the streets. The hero, the robber, the attacker and the camera of the intro have one instance each.
/// </summary>
public sealed partial class RunnerPath
{
    private readonly StreetMap streetMap = StreetMap.Town;

    // ---- The streets of the town, by street index

    public int StreetCount => streetMap.StreetLines.Length;
    public int[] WaypointCounts => streetMap.WaypointCounts;
    public float[] StreetWidths => streetMap.StreetWidths;
    public float[] StreetLengths => streetMap.StreetLengths;
    public LocationType[] LocationTypes => streetMap.LocationTypes;
    public StreetShape[] StreetShapes => streetMap.StreetShapes;

    public Vector3 GetWaypoint(int streetIndex, int waypointIndex) => streetMap.GetWaypoint(streetIndex, waypointIndex);

    // ---- The runner's current street

    public int CurrentStreetIndex;
    public bool IsReversed; // whether he runs from the last waypoint to the first
    public float DistanceOnStreet; // how far he has run on this street

    /// <summary>The index of the last waypoint that the runner has passed. In the reverse direction, it is higher by one.</summary>
    public int WaypointNumber;

    public int PassedWaypointCount; // how many waypoints he has passed, including the one at which he has entered the street
    public bool HasPassedWaypoint; // he has passed a waypoint in this frame
    public bool HasReachedStreetEnd; // he has passed the last waypoint
    public bool IsInJunction; // he is between this street and the one before it

    /// <summary>The curve on which the runner moves.</summary>
    internal Curve CurrentCurve;

    // ---- The street that he has left

    public int PreviousStreetIndex = -1;
    public bool WasPreviousStreetReversed;

    /// <summary>The last waypoint of the street that the runner has left, and his direction there.</summary>
    internal Vector3 PreviousStreetEnd, PreviousStreetDirection;

    // ---- The streets that follow

    public List<int> NextStreetIndices = []; // the indices of the streets straight on, left and right, or -1

    // ---- The start of the run

    public int StartStreetIndex, StartWaypointNumber;
    public float StartDistance; // the distance from the start of that street
    public float DistanceRun; // how far he has run since the start

    // ---- Speed and energy

    public float Speed = 3.5f, MaxSpeed = 3.5f;
    public float BaseSpeed, ReferenceSpeed;
    public float DistanceRunAtLastPullDown; // only for the robber: how far he had run when he last pushed an object into the hero's way

    public Energy Energy = Energy.Full;
    public float EnergyLevel { get => Energy.Level; set => Energy = Energy with { Level = value }; }
    public float EnergyLossPerSecond; // the energy that running costs per second
    public float MinEnergyLossPerHit, MaxEnergyLossPerHit; // the smallest and the largest loss when a bottle hits him
    public float HitDamageFactor; // only for the hero: factor for the energy that his hits cost the robber

    /// <summary>Returns the index of the next street on the given side, or -1. Alleys behind a closed gate count as missing.</summary>
    internal int GetNextStreetIndex(int streetIndex, bool isReversed, int side)
    {
        int nextStreetIndex = streetMap.GetNextStreet(streetIndex, isReversed, side).StreetIndex;
        return StreetMap.IsAlley(nextStreetIndex) && IsAnyGateClosed ? -1 : nextStreetIndex;
    }

    /// <summary>Returns the streets that follow at the end of a street: straight on, left and right.</summary>
    internal List<int> GetNextStreetIndices(int streetIndex, bool isReversed)
    {
        var nextStreets = new List<int>(Side.Count);
        for (int side = 0; side < Side.Count; side++)
            if (GetNextStreetIndex(streetIndex, isReversed, side) is >= 0 and int nextStreetIndex) nextStreets.Add(nextStreetIndex);
        return nextStreets;
    }

    /// <summary>Whether at least one of the two gates to the alleys is closed. Open gates are invisible. Only the developers' tools close them.</summary>
    public static bool IsAnyGateClosed =>
        GameView.Hero is { } hero && (hero.FirstGate is { IsVisible: true } || hero.SecondGate is { IsVisible: true });

    public bool IsInAlley => StreetMap.IsAlley(CurrentStreetIndex);

    /// <summary>Whether there is another lane to the left or right of a runner.</summary>
    public static bool HasLaneBeside(float laneOffset, PlayerAction side) => side switch
    {
        PlayerAction.Left => laneOffset >= Lane.Middle,
        PlayerAction.Right => laneOffset <= Lane.Middle,
        _ => false,
    };

    /// <summary>Puts the runner on a street. If he starts in its second half, he runs it in reverse.</summary>
    internal void EnterStreet(int streetIndex, int waypointNumber) =>
        EnterStreetInDirection(streetIndex, waypointNumber, waypointNumber >= WaypointCounts[streetIndex] / 2);

    internal void EnterStreetInDirection(int streetIndex, int waypointNumber, bool isReversed)
    {
        CurrentStreetIndex = streetIndex;
        IsReversed = isReversed;
        WaypointNumber = waypointNumber;
        PassedWaypointCount = isReversed ? WaypointCounts[streetIndex] - waypointNumber + 1 : waypointNumber + 1;
        DistanceOnStreet = 0;
        HasPassedWaypoint = HasReachedStreetEnd = false;
    }
}
