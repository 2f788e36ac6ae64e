using System.Numerics;
using Engine;

namespace Game;

// Points, headings and curves along the streets.
public sealed partial class QEL_PathInfo
{
    /// <summary>
    /// The last point that <see cref="findPos"/> has found, and the beginning of its segment,
    /// moved to the right by the same offset. The game itself doesn't read them.
    /// </summary>
    public Vector3 posFrFndngRot, prevPosFrFndngRot;

    /// <summary>Returns the point at a distance along a street, moved to the right by the offset.</summary>
    public Vector3 findPos(int Pid, float dist, float offset)
    {
        if (map.PointAlong(Pid, dist) is not var (point, start, end)) return Vector3.Zero;
        Vector3 found = point + RightOf(point - start) * offset;
        (posFrFndngRot, prevPosFrFndngRot) = (found, start + RightOf(end - start) * offset);
        return found;
    }

    /// <summary>Returns the direction from the second point to the first as angles. The rotation about the vertical axis is in z.</summary>
    public static Vector3 findRotation(Vector3 pos, Vector3 prevpos)
    {
        Vector3 direction = (pos - prevpos).Normalized();
        float angle = direction.AngleTo(WorldSpace.Forward);
        Vector3 side = Vector3.Cross(direction, WorldSpace.Up);
        return new(side.X >= 0 ? angle : -angle, 0, side.Z >= 0 ? angle : -angle);
    }

    public float objDistFrmStrtPoint(int Pid, int EndPnt, Vector3 objPos)
    {
        if (EndPnt < 1) return 0;

        float length = Vector3.Distance(Waypoint(Pid, EndPnt), objPos);
        for (int i = 1; i <= EndPnt; i++) length += Vector3.Distance(Waypoint(Pid, i - 1), Waypoint(Pid, i));
        return length;
    }

    /// <summary>
    /// Returns a point on the Catmull-Rom spline from firstPt to secondPt. The distance ranges from 0 to the straight distance between the two.
    /// </summary>
    public static Vector3 CurvePoints(Vector3 prevPt, Vector3 firstPt, Vector3 secondPt, Vector3 nextPt, float dist)
    {
        float length = Vector3.Distance(firstPt, secondPt);
        if (length == 0) return firstPt;

        float t = Math.Min(dist, length) / length;
        float t2 = t * t, t3 = t2 * t;
        Vector3 leaving = (secondPt - firstPt) * 0.5f + (firstPt - prevPt) * 0.5f;
        Vector3 arriving = (secondPt - firstPt) * 0.5f + (nextPt - secondPt) * 0.5f;
        return (2 * t3 - 3 * t2 + 1) * firstPt + (t3 - 2 * t2 + t) * leaving
            + (t3 - t2) * arriving + (-2 * t3 + 3 * t2) * secondPt;
    }

    /// <summary>Whether an object that moves from one point to another has arrived or gone too far.</summary>
    public static bool isTargetReached(Vector3 SrcPoint, Vector3 MovingPoint, Vector3 DestPoint) =>
        Vector3.Dot((DestPoint - SrcPoint).Normalized(), (DestPoint - MovingPoint).Normalized()) <= 0;

    public static Vector3 ScaleDownObject(Vector3 curSize, Vector3 tarSize, float scaleFactor) =>
        Vector3.Lerp(curSize, tarSize, Math.Clamp(Clock.DeltaTime * scaleFactor, 0, 1));

    /// <summary>
    /// Puts a runner who is at the end of a street on the next street on the wanted side. The street that follows straight on has to
    /// be straight within 10 degrees. To the left and right, the street with the best angle is taken. Returns false if there is none.
    /// </summary>
    public bool findNearstPath(int curPathID, Vector3 prevPos, Vector3 endPos, int userIp, bool canCheck)
    {
        int side = userIp is 1 or 2 ? userIp : 0;
        if (StreetMap.IsAlley(curPathID)) side = SideInAlley(curPathID, side, bTraverseReverse);

        (NextStreet next, fMinAngle) = map.FindNearest(curPathID, prevPos, endPos, side);
        if (!next.Exists || side == 0 && fMinAngle > 10) return false;

        PathInit(next.Path, next.Entry);
        if (canCheck) postponeHealthItem();
        return true;
    }

    // Alleys wind. At some of their corners, what looks like left or right to the player is straight on in the graph of the streets.
    private static int SideInAlley(int path, int side, bool reversed) => (side, path, reversed) switch
    {
        (1, 32 or 38 or 41, false) or (1, 36 or 44 or 49, true) => 0,
        (2, 31 or 39 or 46 or 48, false) or (2, 34 or 42, true) => 0,
        _ => side,
    };

    internal static Vector3 RightOf(Vector3 direction) => Vector3.Cross(WorldSpace.Up, direction.Normalized());

    // ---- Random streets

    public int selectRandom_StartPath(int curPid)
    {
        int drawn;
        do drawn = QEL_GameView.RandomValueGen_Obj(
            0, PathCount, QEL_GameView.pMultiplayerManager.sysRandomWithSeed_ObjInfo, "sysRandomWithSeed_ObjInfo");
        while (drawn == StreetMap.IntroPath || drawn == curPid);
        return drawn;
    }
}
