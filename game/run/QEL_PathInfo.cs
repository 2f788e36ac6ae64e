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
        pointCount = streetMap.WaypointCounts;
        pathWidth = streetMap.StreetWidths;
        pathLength = streetMap.StreetLengths;
        pathLocation = streetMap.LocationTypes;
        path_Shape_Type = streetMap.StreetShapes;
        store_AdjPaths_Det();
        InitializePlacement();
    }

    // ---- The streets. All runners share these arrays.

    public int[] pointCount; // the number of waypoints of each street
    public float[] pathWidth;
    public float[] pathLength;
    public int[] pathLocation; // as numbers of LOCATIONS_TYPE
    public int[] path_Shape_Type; // as numbers of Path_Shape

    // The next street by street index and Side, or -1. Frwd is for the normal direction, Rev for the reverse direction.
    public int[,] nAdjPaths_Frwd = null!;
    public int[,] nAdjPaths_Rev = null!;

    // ---- The runner's current street

    public StreetLine? pathContainer;
    public int currentPathIndex;
    public bool bTraverseReverse; // whether he runs from the last waypoint to the first
    public float fDistFrmStrtPnt; // how far he has run on this street

    // Both fields contain the index of the last waypoint that the runner has passed. In the reverse direction, they are higher by one.
    public int currentPoint;
    public int nStartPoint;

    public int noOfTargetReached; // how many waypoints he has passed, including the one at which he has entered the street
    public bool bTargetReached; // he has passed a waypoint in this frame
    public bool bTotalTarReached; // he has passed the last waypoint
    public bool bMovingFinishdInPath; // he is between this street and the one before it
    public Vector3 _prevPos, _curPos, _nextPos, _nextToTarPos; // the four points of the Curve on which he runs

    // ---- The street that he has left. Each array contains the indices of a street and of one of its waypoints.

    public int prevPathIndex = -1;
    public bool bTravRevFrPrevPath;
    public int[,] prevPathID_LastPointID = new int[1, 2];
    public int[,] prevPathID_BeforeLastPointID = new int[1, 2];

    // ---- The streets that follow

    public List<int> nAdjpathToCurPath = []; // the indices of the streets straight on, left and right, or -1
    public List<int> nAdjPIDs = []; // the indices of the following streets on which objects are placed

    // ---- The start of the run

    public int nGameStrtPath, nGameStrtPoint;
    public float fGameStrtDist;
    public float fTotDistTraveled; // how far he has run since the start

    // ---- Lanes and speed

    public float fTotalOffsetDeviation = 0.4f; // the lane offset of the right lane
    public float fCenterOffset; // the lane offset of the middle lane
    public float speed = 3.5f, MaxSpeed = 3.5f;
    public float BaseSpeed, Ref_BaseSpeed;
    public float obj_push_point_dist; // only for the robber: how far he had run when he last pushed an object into the hero's way

    // ---- Energy, from 0 to 1. A sudden change from one value to another is spread over some time.

    /// <summary>The values of the following fields.</summary>
    internal Energy Energy
    {
        get => new(nEnergyMeter, nEnergyMeterPrev, nEnergyMeterNext, fTimeForEnergyMeterChanges, bEnergyMeterChangesinBezier);
        set => (nEnergyMeter, nEnergyMeterPrev, nEnergyMeterNext, fTimeForEnergyMeterChanges, bEnergyMeterChangesinBezier) = value;
    }

    public float nEnergyMeter = 1, nEnergyMeterPrev = 1, nEnergyMeterNext = 1; // the current value, and the start and end of the change
    public bool bEnergyMeterChangesinBezier; // whether such a change is in progress
    public float fTimeForEnergyMeterChanges; // the progress of this change
    public float EnergyDeAcceleratorFactorPerSecond; // the energy that running costs per second
    public float EnergyDecMinVal, EnergyDecMaxVal; // the smallest and the largest loss when a bottle hits him
    public float DamageValue; // only for the hero: factor for the energy that his hits cost the robber

    public int StreetCount => streetMap.StreetLines.Length;

    public Vector3 GetWaypoint(int streetIndex, int waypointIndex) => streetMap.GetWaypoint(streetIndex, waypointIndex);

    /// <summary>Returns one field of a street's name. Fields are separated by "_".</summary>
    public static string getCurPathIdx_Width(string name, int field) => name.Split('_')[field];

    /// <summary>Returns the length of a line through the first <c>count</c> waypoints.</summary>
    public static float TotPathDistance(Vector3[] waypoints, int count)
    {
        float length = 0;
        for (int i = 1; i < count; i++) length += Vector3.Distance(waypoints[i - 1], waypoints[i]);
        return length;
    }

    public void store_AdjPaths_Det()
    {
        nAdjPaths_Frwd = new int[StreetCount, Side.Count];
        nAdjPaths_Rev = new int[StreetCount, Side.Count];
        for (int streetIndex = 0; streetIndex < StreetCount; streetIndex++)
            for (int side = 0; side < Side.Count; side++)
            {
                nAdjPaths_Frwd[streetIndex, side] = streetMap.GetNextStreet(streetIndex, false, side).StreetIndex;
                nAdjPaths_Rev[streetIndex, side] = streetMap.GetNextStreet(streetIndex, true, side).StreetIndex;
            }
    }

    /// <summary>Returns the next street as an array: the five values of <see cref="NextStreet"/> and a 0.</summary>
    public int[] findPathBasedInput(int pid, bool travRev, int side)
    {
        NextStreet nextStreet = streetMap.GetNextStreet(pid, travRev, side);
        return [nextStreet.StreetIndex, nextStreet.EntryNumber, nextStreet.SecondWaypointIndex, nextStreet.ThirdWaypointIndex, nextStreet.CandidateCount, 0];
    }

    /// <summary>Returns the index of the next street on the given side, or -1. Alleys behind a closed gate count as missing.</summary>
    public int getAdjPathID(int pathIdx, bool travRev, int side)
    {
        int nextStreetIndex = (travRev ? nAdjPaths_Rev : nAdjPaths_Frwd)[pathIdx, side];
        return StreetMap.IsAlley(nextStreetIndex) && IsAnyGateClosed ? -1 : nextStreetIndex;
    }

    /// <summary>Whether at least one of the two gates to the alleys is closed. Open gates are invisible. Only the developers' tools close them.</summary>
    public static bool IsAnyGateClosed =>
        QEL_GameView.pHero is { } hero && (hero.gate1 is { IsVisible: true } || hero.gate2 is { IsVisible: true });

    public bool IsInAlley => StreetMap.IsAlley(currentPathIndex);

    /// <summary>Whether there is another lane to the left or right of a runner.</summary>
    public bool HasLaneBeside(float laneOffset, Touch_Swipe_Action side) => side switch
    {
        Touch_Swipe_Action.Swipe_Left => laneOffset >= fCenterOffset,
        Touch_Swipe_Action.Swipe_Right => laneOffset <= fCenterOffset,
        _ => false,
    };

    /// <summary>Puts the runner on a street. If he starts in its second half, he runs it in reverse.</summary>
    public void PathInit(int pathID, int curPoint) =>
        PathInitWithParam(pathID, curPoint, curPoint >= pointCount[pathID] / 2);

    public void PathInitWithParam(int pathID, int curPoint, bool rev)
    {
        SetPath(streetMap.StreetLines[pathID]);
        fDistFrmStrtPnt = 0;
        currentPoint = nStartPoint = curPoint;
        currentPathIndex = int.Parse(getCurPathIdx_Width(pathContainer!.Name, 1), System.Globalization.CultureInfo.InvariantCulture);
        bTargetReached = bTotalTarReached = false;
        bTraverseReverse = rev;
        noOfTargetReached = rev ? pointCount[currentPathIndex] - curPoint + 1 : curPoint + 1;
    }

    public void SetPath(StreetLine newPath) => pathContainer = newPath;
}
