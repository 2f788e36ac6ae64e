using System.Numerics;
using Engine;

namespace Game;

// The street on which a runner moves, the curve to his next waypoint, and the streets that follow. StreetRunner moves him.
public sealed partial class RunnerPath
{
    /// <summary>Starts the count of the distance that the runner has run.</summary>
    internal void SetDistanceRun(float distance) => DistanceRun = distance;

    /// <summary>Puts the runner at the waypoint at which he enters his street, because he starts there. Returns its position.</summary>
    internal Vector3 PlaceAtStreetEntry()
    {
        Vector3 entry = GetWaypoint(CurrentStreetIndex, EntryWaypointIndex);
        StartDistanceFromStreetStart = GetDistanceFromStreetStart(CurrentStreetIndex, EntryWaypointIndex, entry);
        DistanceOnStreet = IsStreetReversed ? StreetLengths[CurrentStreetIndex] - StartDistanceFromStreetStart : StartDistanceFromStreetStart;
        IsInJunction = false;
        junctionStreetIndices.Clear();
        return entry;
    }

    internal void MoveAlongStreet(float distance) => DistanceOnStreet += distance;
    internal void AddDistanceRun(float distance) => DistanceRun += distance;

    internal int NextWaypointIndex => IsStreetReversed ? WaypointNumber - 2 : WaypointNumber + 1;

    internal Curve CalculateCurveToNextWaypoint() => CurrentCurve = CalculateCurveToWaypoint(NextWaypointIndex);

    /// <summary>Calculates the curve after the next waypoint, or returns null if the street ends there.</summary>
    internal Curve? CalculateCurveAfterNextWaypoint() =>
        HasWaypoint(CurrentStreetIndex, NextWaypointIndex + WaypointStep) ? CalculateCurveToWaypoint(NextWaypointIndex + WaypointStep) : null;

    // At the ends of the street, the outer control points come from the neighbouring street.
    private Curve CalculateCurveToWaypoint(int waypointIndex)
    {
        int streetIndex = CurrentStreetIndex, beforeStart = waypointIndex - 2 * WaypointStep, afterEnd = waypointIndex + WaypointStep;
        Vector3 start = GetWaypoint(streetIndex, waypointIndex - WaypointStep), end = GetWaypoint(streetIndex, waypointIndex);
        Vector3 before = HasWaypoint(streetIndex, beforeStart) ? GetWaypoint(streetIndex, beforeStart)
            : streetMap.GetFirstWaypointBeyondEnd(streetIndex, !IsStreetReversed) ?? 2 * start - end;
        Vector3 after = HasWaypoint(streetIndex, afterEnd) ? GetWaypoint(streetIndex, afterEnd)
            : streetMap.GetFirstWaypointBeyondEnd(streetIndex, IsStreetReversed) ?? 2 * end - start;
        return new(before, start, end, after);
    }

    private int WaypointStep => IsStreetReversed ? -1 : 1;

    /// <summary>The distance from the runner to the end of his street.</summary>
    internal float DistanceToStreetEnd => StreetLengths[CurrentStreetIndex] - DistanceOnStreet;

    /// <summary>Returns the distance of an object from where a runner enters its street.</summary>
    /// <param name="isStreetReversed">Whether the runner enters the street at its end.</param>
    internal float GetDistanceFromStreetEntry(StreetObject streetObject, bool isStreetReversed) =>
        isStreetReversed ? StreetLengths[streetObject.StreetIndex] - streetObject.DistanceFromStreetStart : streetObject.DistanceFromStreetStart;

    /// <summary>Returns the distance from the runner to an object on his street. It is negative if the object is behind him.</summary>
    internal float GetDistanceAhead(StreetObject streetObject) => GetDistanceFromStreetEntry(streetObject, IsStreetReversed) - DistanceOnStreet;

    /// <summary>
    /// Returns the lane offset of an object as the runner sees it: positive to his right. Objects store it as seen in the direction of the street.
    /// </summary>
    internal float GetLaneOffsetSeenByRunner(StreetObject streetObject) => IsStreetReversed ? -streetObject.LaneOffset : streetObject.LaneOffset;

    /// <summary>
    /// Returns the distance from a lane of the runner to the nearer side of an object. It is zero or negative if the object is in this lane.
    /// </summary>
    internal float GetSidewaysDistance(StreetObject streetObject, float runnerLaneOffset) =>
        MathF.Abs(GetLaneOffsetSeenByRunner(streetObject) - runnerLaneOffset) - streetObject.SizeAcrossStreet / 2;

    /// <summary>Reports that the runner has passed a waypoint. <see cref="CountPassedWaypoint"/> counts it.</summary>
    internal void OnWaypointPassed() => HasJustPassedWaypoint = true;

    internal void CountPassedWaypoint()
    {
        HasJustPassedWaypoint = false;
        PassedWaypointCount++;
        WaypointNumber += WaypointStep;
        if (PassedWaypointCount == WaypointCounts[CurrentStreetIndex]) HasReachedStreetEnd = true;
    }

    /// <summary>Turns the runner round on his street. Returns his position on the same curve in the new direction.</summary>
    internal float TurnRoundAndGetDistanceOnCurve(float distanceOnCurve)
    {
        float distanceLeft = HasReachedStreetEnd ? 0 : Math.Max(0, CalculateCurveToNextWaypoint().Length - distanceOnCurve);
        int waypointCount = WaypointCounts[CurrentStreetIndex];
        PassedWaypointCount = Math.Max(1, waypointCount - PassedWaypointCount);
        IsStreetReversed = !IsStreetReversed;
        WaypointNumber = IsStreetReversed ? waypointCount - PassedWaypointCount + 1 : PassedWaypointCount - 1;
        DistanceOnStreet = DistanceToStreetEnd;
        HasReachedStreetEnd = false;
        return distanceLeft;
    }

    /// <summary>Lets a runner on a junction return to the street that he has left.</summary>
    internal void TurnRoundInJunction()
    {
        int previousStreetIndex = PreviousStreetIndex;
        bool wasReversed = WasPreviousStreetReversed;
        WaypointNumber += WaypointStep;
        IsStreetReversed = !IsStreetReversed;
        StorePreviousStreet();
        EnterStreetInDirection(previousStreetIndex, wasReversed ? 0 : WaypointCounts[previousStreetIndex], !wasReversed);
    }

    /// <summary>Stores which streets follow at the end of the current street: straight on, left and right.</summary>
    internal void StoreNextStreets(List<int> nextStreetIndices)
    {
        nextStreetIndices.Clear();
        foreach (Side side in StreetMap.Sides) nextStreetIndices.Add(GetNextStreetIndex(CurrentStreetIndex, IsStreetReversed, side));
    }

    /// <summary>Stores the street that the runner leaves, where and in which direction he leaves it, and the streets that follow.</summary>
    internal void StorePreviousStreet()
    {
        StoreNextStreets(junctionStreetIndices);
        PreviousStreetIndex = CurrentStreetIndex;
        WasPreviousStreetReversed = IsStreetReversed;
        (int lastIndex, int secondLastIndex) = IsStreetReversed ? (WaypointNumber - 1, WaypointNumber) : (WaypointNumber, WaypointNumber - 1);
        PreviousStreetEnd = GetWaypoint(CurrentStreetIndex, lastIndex);
        PreviousStreetDirection = (PreviousStreetEnd - GetWaypoint(CurrentStreetIndex, secondLastIndex)).Normalized();
    }

    /// <summary>
    /// Lets the runner cross the junction to the next street on the given side, or straight on if there is none on this side. Returns false in a dead
    /// end.
    /// </summary>
    internal bool TryEnterNextStreet(Side turnSide)
    {
        NextStreet nextStreet = streetMap.GetNextStreet(PreviousStreetIndex, WasPreviousStreetReversed, turnSide);
        if (!nextStreet.Exists) nextStreet = streetMap.GetNextStreet(PreviousStreetIndex, WasPreviousStreetReversed, Side.Straight);
        if (!nextStreet.Exists) return false;

        EnterStreet(nextStreet.StreetIndex, nextStreet.EntryWaypointNumber);
        IsInJunction = true;
        return true;
    }

    /// <summary>Ends the junction, because the runner has reached his new street.</summary>
    internal void LeaveJunction(float distanceIntoStreet)
    {
        IsInJunction = false;
        DistanceOnStreet = distanceIntoStreet;
    }

    /// <summary>The index of the waypoint at which the runner enters the current street.</summary>
    internal int EntryWaypointIndex => IsStreetReversed ? WaypointNumber - 1 : WaypointNumber;

    /// <summary>Calculates the curve from the runner's current position to his new street.</summary>
    internal void StartJunctionCurve(Vector3 position, Vector3 direction)
    {
        // A late turn ends further along the new street, otherwise it would be too sharp.
        int entryIndex = EntryWaypointIndex;
        Vector3 entry = GetWaypoint(CurrentStreetIndex, entryIndex), beyond = GetWaypoint(CurrentStreetIndex, entryIndex + WaypointStep);
        float distanceFromStreetEnd = Vector3.Distance(position, PreviousStreetEnd);
        Vector3 end = entry + (beyond - entry).Normalized() * Math.Min(distanceFromStreetEnd, 0.9f * Vector3.Distance(entry, beyond));
        CurrentCurve = new(position - direction, position, end, beyond);
    }

    /// <summary>Whether the runner turns left or right at the current junction.</summary>
    internal bool IsTurningAtJunction => junctionStreetIndices.Count > 0 && GetJunctionStreetIndex(Side.Straight) != CurrentStreetIndex;
}
