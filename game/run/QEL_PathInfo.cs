using System.Numerics;

namespace Game;

/// <summary>
/// The position of a runner on the streets. The hero, the robber, the attacker and the camera of the intro have one instance each. The hero's
/// instance also shows the streets and places their objects.
/// </summary>
public sealed partial class QEL_PathInfo
{
    private readonly StreetMap streetMap = StreetMap.Town;

    public QEL_PathInfo()
    {
        WaypointCounts = streetMap.WaypointCounts;
        StreetWidths = streetMap.StreetWidths;
        StreetLengths = streetMap.StreetLengths;
        LocationTypes = streetMap.LocationTypes;
        StreetShapes = streetMap.StreetShapes;
        FillNextStreetTables();
        InitializePlacement();
    }

    // ---- The streets. All runners share these arrays.

    public int[] WaypointCounts; // the number of waypoints of each street
    public float[] StreetWidths;
    public float[] StreetLengths;
    public int[] LocationTypes; // as numbers of LocationType
    public int[] StreetShapes; // as numbers of StreetShape

    // The next street by street index and Side, or -1. Frwd is for the normal direction, Rev for the reverse direction.
    public int[,] ForwardNextStreets = null!;
    public int[,] ReverseNextStreets = null!;

    // ---- The runner's current street

    public StreetLine? CurrentStreetLine;
    public int CurrentStreetIndex;
    public bool IsReversed; // whether he runs from the last waypoint to the first
    public float DistanceOnStreet; // how far he has run on this street

    // Both fields contain the index of the last waypoint that the runner has passed. In the reverse direction, they are higher by one.
    public int WaypointNumber;
    public int CurveStartNumber;

    public int PassedWaypointCount; // how many waypoints he has passed, including the one at which he has entered the street
    public bool HasPassedWaypoint; // he has passed a waypoint in this frame
    public bool HasReachedStreetEnd; // he has passed the last waypoint
    public bool IsInJunction; // he is between this street and the one before it
    public Vector3 CurvePreviousPoint, CurveStart, CurveEnd, CurveNextPoint; // the four points of the Curve on which he runs

    // ---- The street that he has left. Each array contains the indices of a street and of one of its waypoints.

    public int PreviousStreetIndex = -1;
    public bool WasPreviousStreetReversed;
    public int[,] PreviousStreetLastWaypoint = new int[1, 2];
    public int[,] PreviousStreetSecondLastWaypoint = new int[1, 2];

    // ---- The streets that follow

    public List<int> NextStreetIndices = []; // the indices of the streets straight on, left and right, or -1
    public List<int> FilledStreetIndices = []; // the indices of the following streets on which objects are placed

    // ---- The start of the run

    public int StartStreetIndex, StartWaypointNumber;
    public float StartDistance;
    public float DistanceRun; // how far he has run since the start

    // ---- Lanes and speed

    public float SideLaneOffset = 0.4f; // the lane offset of the right lane
    public float CenterOffset; // the lane offset of the middle lane
    public float Speed = 3.5f, MaxSpeed = 3.5f;
    public float BaseSpeed, ReferenceSpeed;
    public float DistanceRunAtLastPullDown; // only for the robber: how far he had run when he last pushed an object into the hero's way

    // ---- Energy, from 0 to 1. A sudden change from one value to another is spread over some time.

    /// <summary>The values of the following fields.</summary>
    internal Energy Energy
    {
        get => new(EnergyLevel, EnergyStartLevel, EnergyTargetLevel, EnergyChangeProgress, IsEnergyChanging);
        set => (EnergyLevel, EnergyStartLevel, EnergyTargetLevel, EnergyChangeProgress, IsEnergyChanging) = value;
    }

    public float EnergyLevel = 1, EnergyStartLevel = 1, EnergyTargetLevel = 1; // the current value, and the start and end of the change
    public bool IsEnergyChanging; // whether such a change is in progress
    public float EnergyChangeProgress; // the progress of this change
    public float EnergyLossPerSecond; // the energy that running costs per second
    public float MinEnergyLossPerHit, MaxEnergyLossPerHit; // the smallest and the largest loss when a bottle hits him
    public float HitDamageFactor; // only for the hero: factor for the energy that his hits cost the robber

    public int StreetCount => streetMap.StreetLines.Length;

    public Vector3 GetWaypoint(int streetIndex, int waypointIndex) => streetMap.GetWaypoint(streetIndex, waypointIndex);

    /// <summary>Returns one field of a street's name. Fields are separated by "_".</summary>
    private static string GetStreetNameField(string name, int field) => name.Split('_')[field];

    /// <summary>Returns the length of a line through the first <c>count</c> waypoints.</summary>
    internal static float CalculateLineLength(Vector3[] waypoints, int count)
    {
        float length = 0;
        for (int i = 1; i < count; i++) length += Vector3.Distance(waypoints[i - 1], waypoints[i]);
        return length;
    }

    private void FillNextStreetTables()
    {
        ForwardNextStreets = new int[StreetCount, Side.Count];
        ReverseNextStreets = new int[StreetCount, Side.Count];
        for (int streetIndex = 0; streetIndex < StreetCount; streetIndex++)
            for (int side = 0; side < Side.Count; side++)
            {
                ForwardNextStreets[streetIndex, side] = streetMap.GetNextStreet(streetIndex, false, side).StreetIndex;
                ReverseNextStreets[streetIndex, side] = streetMap.GetNextStreet(streetIndex, true, side).StreetIndex;
            }
    }

    /// <summary>Returns the next street as an array: the five values of <see cref="NextStreet"/> and a 0.</summary>
    internal int[] GetNextStreetData(int pid, bool travRev, int side)
    {
        NextStreet nextStreet = streetMap.GetNextStreet(pid, travRev, side);
        return [nextStreet.StreetIndex, nextStreet.EntryNumber, nextStreet.SecondWaypointIndex, nextStreet.ThirdWaypointIndex, nextStreet.CandidateCount, 0];
    }

    /// <summary>Returns the index of the next street on the given side, or -1. Alleys behind a closed gate count as missing.</summary>
    internal int GetNextStreetIndex(int pathIdx, bool travRev, int side)
    {
        int nextStreetIndex = (travRev ? ReverseNextStreets : ForwardNextStreets)[pathIdx, side];
        return StreetMap.IsAlley(nextStreetIndex) && IsAnyGateClosed ? -1 : nextStreetIndex;
    }

    /// <summary>Whether at least one of the two gates to the alleys is closed. Open gates are invisible. Only the developers' tools close them.</summary>
    public static bool IsAnyGateClosed =>
        QEL_GameView.Hero is { } hero && (hero.FirstGate is { IsVisible: true } || hero.SecondGate is { IsVisible: true });

    public bool IsInAlley => StreetMap.IsAlley(CurrentStreetIndex);

    /// <summary>Whether there is another lane to the left or right of a runner.</summary>
    public bool HasLaneBeside(float laneOffset, PlayerAction side) => side switch
    {
        PlayerAction.Left => laneOffset >= CenterOffset,
        PlayerAction.Right => laneOffset <= CenterOffset,
        _ => false,
    };

    /// <summary>Puts the runner on a street. If he starts in its second half, he runs it in reverse.</summary>
    internal void EnterStreet(int pathID, int curPoint) =>
        EnterStreetInDirection(pathID, curPoint, curPoint >= WaypointCounts[pathID] / 2);

    internal void EnterStreetInDirection(int pathID, int curPoint, bool rev)
    {
        SetStreetLine(streetMap.StreetLines[pathID]);
        DistanceOnStreet = 0;
        WaypointNumber = CurveStartNumber = curPoint;
        CurrentStreetIndex = int.Parse(GetStreetNameField(CurrentStreetLine!.Name, 1), System.Globalization.CultureInfo.InvariantCulture);
        HasPassedWaypoint = HasReachedStreetEnd = false;
        IsReversed = rev;
        PassedWaypointCount = rev ? WaypointCounts[CurrentStreetIndex] - curPoint + 1 : curPoint + 1;
    }

    private void SetStreetLine(StreetLine newPath) => CurrentStreetLine = newPath;
}
