using System.Numerics;
using Engine;

namespace Game;

// A runner's way along his street and over its end. Hero and robber run by the same steps, so that neither wins at a corner.
public sealed partial class QEL_PathInfo
{
    /// <summary>A run begins: nothing lies behind him.</summary>
    internal void ForgetWay()
    {
        (prevPathIndex, bTravRevFrPrevPath) = (-1, false);
        _prevPos = _curPos = _nextPos = _nextToTarPos = Vector3.Zero;
        nAdjPIDs.Clear();
    }

    /// <summary>The waypoint that he comes to next.</summary>
    internal int NextWaypoint => bTraverseReverse ? nStartPoint - 2 : nStartPoint + 1;

    /// <summary>The way to that waypoint.</summary>
    internal Curve Stretch()
    {
        Curve way = StretchTo(NextWaypoint);
        (_prevPos, _curPos, _nextPos, _nextToTarPos) = way;
        return way;
    }

    /// <summary>The way on from that waypoint. A runner who passes it takes it in the same frame, or he would start back in the next.</summary>
    internal Curve? StretchBeyond() => On(currentPathIndex, NextWaypoint + Ahead) ? StretchTo(NextWaypoint + Ahead) : null;

    // Where the street has no outer points, the next street lends one.
    private Curve StretchTo(int next)
    {
        int path = currentPathIndex;
        (Vector3 start, Vector3 end) = (Waypoint(path, next - Ahead), Waypoint(path, next));
        return new(
            On(path, next - 2 * Ahead) ? Waypoint(path, next - 2 * Ahead) : map.Beyond(path, !bTraverseReverse) ?? 2 * start - end,
            start, end,
            On(path, next + Ahead) ? Waypoint(path, next + Ahead) : map.Beyond(path, bTraverseReverse) ?? 2 * end - start);
    }

    private int Ahead => bTraverseReverse ? -1 : 1;

    /// <summary>Takes him on for a frame. Stretch and place are the new ones; past a waypoint they lie on the way beyond it.</summary>
    internal Vector3 RunOn(ref Curve stretch, ref float place, Vector3[] found)
    {
        place = stretch.Further(place, speed * Clock.Frame);
        if (place > stretch.Length)
        {
            float left = place - stretch.Length;
            if (StretchBeyond() is { } next) stretch = next;
            else if (WalkOn(currentPathIndex, NextWaypoint, left, bTraverseReverse, 0, found))
                (stretch, left) = (new(found[1], found[2], found[3], found[4]), Vector3.Distance(found[0], found[2]));
            place = stretch.Further(0, left);
            bTargetReached = true;
        }
        return stretch.At(place);
    }

    internal void PassWaypoint()
    {
        bTargetReached = false;
        noOfTargetReached++;
        nStartPoint += Ahead;
        currentPoint += Ahead;
        if (noOfTargetReached == pointCount[currentPathIndex]) bTotalTarReached = true;
    }

    /// <summary>Turns him about on the spot. Takes how far he is on his stretch, and gives how far that is on the same one the other way.</summary>
    internal float TurnBack(float gone)
    {
        float left = bTotalTarReached ? 0 : Math.Max(0, Stretch().Length - gone);
        int count = pointCount[currentPathIndex];
        noOfTargetReached = Math.Max(1, count - noOfTargetReached);
        bTraverseReverse = !bTraverseReverse;
        currentPoint = nStartPoint = bTraverseReverse ? count - noOfTargetReached + 1 : noOfTargetReached - 1;
        fDistFrmStrtPnt = pathLength[currentPathIndex] - fDistFrmStrtPnt;
        bTotalTarReached = false;
        return left;
    }

    /// <summary>Between two streets he turns back to the one he has left.</summary>
    internal void TurnBackInCrossing()
    {
        (int old, bool wasReversed) = (prevPathIndex, bTravRevFrPrevPath);
        currentPoint += bTraverseReverse ? -1 : 1;
        bTraverseReverse = !bTraverseReverse;
        RememberEnd();
        PathInitWithParam(old, wasReversed ? 0 : pointCount[old], !wasReversed);
    }

    /// <summary>Notes which streets go on at the end of the one that he leaves.</summary>
    internal void NoteNeighbours()
    {
        nAdjpathToCurPath.Clear();
        for (int side = 0; side < 3; side++) nAdjpathToCurPath.Add(getAdjPathID(currentPathIndex, bTraverseReverse, side));
    }

    /// <summary>Notes the last two waypoints of the street that he leaves.</summary>
    internal void RememberEnd()
    {
        int path = currentPathIndex, c = currentPoint;
        (int last, int before) = bTraverseReverse ? (c - 1, c) : (c, c - 1);
        (prevPathIndex, bTravRevFrPrevPath) = (path, bTraverseReverse);
        (prevPathID_LastPointID[0, 0], prevPathID_LastPointID[0, 1]) = (path, last);
        (prevPathID_BeforeLastPointID[0, 0], prevPathID_BeforeLastPointID[0, 1]) = (path, before);
    }

    internal Vector3 RememberedEnd => At(prevPathID_LastPointID);

    /// <summary>The direction in which he came to that end.</summary>
    internal Vector3 WayToEnd => (RememberedEnd - At(prevPathID_BeforeLastPointID)).Normalized();

    /// <summary>Puts him on the street that goes on at that side of the remembered end. False where none does.</summary>
    internal bool GoOn(int side, bool holdsBackHealth) =>
        findNearstPath(prevPathIndex, At(prevPathID_BeforeLastPointID), RememberedEnd, side, holdsBackHealth);

    /// <summary>The waypoint at which he enters the present street.</summary>
    internal int EntryWaypoint => bTraverseReverse ? currentPoint - 1 : currentPoint;

    /// <summary>Lays the way onto the street he has been put on. It begins where he is, as he runs, even half-way to another street.</summary>
    internal void BeginCrossing(Vector3 place, Vector3 direction)
    {
        (_prevPos, _curPos) = (place - direction, place);
        // The later he turns, the farther into the new street the corner reaches, or he would spin round on the spot.
        int first = EntryWaypoint;
        (Vector3 entry, Vector3 beyond) = (Waypoint(currentPathIndex, first), Waypoint(currentPathIndex, first + Ahead));
        float late = Vector3.Distance(place, RememberedEnd);
        _nextPos = entry + (beyond - entry).Normalized() * Math.Min(late, 0.9f * Vector3.Distance(entry, beyond));
        _nextToTarPos = beyond;
    }

    /// <summary>He takes a turn faster than a straight crossing, but at an even pace all the way round, whichever lane he is on.</summary>
    internal float CrossingPace => nAdjpathToCurPath.Count > 0 && nAdjpathToCurPath[0] == currentPathIndex ? 1 : 1.5f;

    private Vector3 At(int[,] pathAndWaypoint) => Waypoint(pathAndWaypoint[0, 0], pathAndWaypoint[0, 1]);
}
