using System.Numerics;
using Engine;

namespace Game;

/// <summary>An object of a lesson: its ID in the object table, its street, the distance from the start of the street, and the lane offset.</summary>
internal readonly record struct LessonObject(int Id, int Path, float Distance, float Lane);

// The lessons, in which each object has a fixed place.
public sealed partial class QEL_PathInfo
{
    // The IDs of the objects in the object table.
    private const int Beam = 101, Board = 203, Football = 501, Bottle = 700, Barrels = 606, Tyres = 607;

    private const float LeftLane = -LaneChooser.SideLaneOffset, CentreLane = 0, RightLane = LaneChooser.SideLaneOffset;

    /// <summary>The distance of a wall at the start of a street from this start.</summary>
    private const float StartDistance = 0.1f;

    /// <summary>Places the objects at the start of a lesson, or of the first mission in which something is brought back.</summary>
    public void tutorial_ObjPlacing_atStarting(int pathID, int missionID)
    {
        pObj.objFrDraw.Clear();
        foreach (LessonObject thing in Layout(missionID, pathID)) placeLessonObject(thing);
        showObjects();
        pObj.nPathID = currentPathIndex;
        updateNearbyObjects(pathID);
    }

    /// <summary>Places a ball or bottle in each lane of the next streets.</summary>
    public void tutorial_ObjPlacing_AdjPath(int missionID, int curPid, bool travRev)
    {
        if (missionID is 1 or 2)
        {
            int kind = missionID == 1 ? Bottle : Football;
            foreach (int street in findAdjPathFrObjPlacing(curPid, travRev))
            {
                float length = pathLength[street];
                LessonObject[] things =
                [
                    new(kind, street, length / 4, CentreLane),
                    new(kind, street, length / 2, LeftLane),
                    new(kind, street, 3 * length / 4, RightLane),
                ];
                foreach (LessonObject thing in things)
                    if (!isPlaced(thing)) placeLessonObject(thing);
            }
        }
        showObjects();
        pObj.nPathID = currentPathIndex;
        updateNearbyObjects(currentPathIndex);
    }

    private bool isPlaced(LessonObject thing)
    {
        Vector3 position = ObjectPose(thing.Path, thing.Distance, thing.Lane).Position;
        return pObj.objFrDraw.Exists(other => other.objID == thing.Id && other.nPathId == thing.Path
            && other.fOffset == thing.Lane && other.ObjPos.NearlyEquals(position));
    }

    private void placeLessonObject(LessonObject thing)
    {
        ObjectTableRow row = ObjectTable.Current.Find(thing.Id)!;
        pObj.objFrDraw.Add(row.CreateRecord(
            thing.Path, thing.Distance, thing.Lane,
            ObjectPose(thing.Path, thing.Distance, thing.Lane), row.Gap, (float)RunProgress.Now));
    }

    /// <summary>Returns the objects at the start of a lesson or mission. The other ones have none.</summary>
    private LessonObject[] Layout(int lesson, int start)
    {
        float length = pathLength[start];
        return lesson switch
        {
            0 =>
            [
                new(Tyres, start, 10, CentreLane), new(Beam, start, 16, CentreLane),
                new(Barrels, start, 22, LeftLane),
                new(Tyres, start, 25, RightLane), new(Board, start, 30, CentreLane),
                new(Bottle, 23, 9, CentreLane), new(Bottle, 23, 18, LeftLane), new(Bottle, 23, 27, CentreLane),
                new(Bottle, 10, 5, CentreLane), new(Bottle, 10, 18, LeftLane),
                new(Bottle, 11, 5, CentreLane), new(Bottle, 11, 12, RightLane), new(Bottle, 11, 18, LeftLane),
                new(Bottle, 17, 5, CentreLane), new(Bottle, 17, 12, RightLane),
                .. LessonWalls,
            ],
            1 =>
            [
                new(Bottle, start, length / 4, CentreLane),
                new(Bottle, start, length / 2, RightLane),
                new(Bottle, start, 3 * length / 4, LeftLane),
                .. LessonWalls,
            ],
            2 =>
            [
                new(Football, start, 4.5f, CentreLane),
                new(Football, start, 3 * length / 4, LeftLane),
                .. LessonWalls,
            ],
            13 => [.. CreateWall(22, StartDistance), .. CreateWall(6, StartDistance), .. CreateWall(1, pathLength[1])],
            _ => [],
        };
    }

    /// <summary>Walls of tyres, which keep the hero on the streets of the lesson.</summary>
    private LessonObject[] LessonWalls =>
    [
        .. CreateWall(12, StartDistance), .. CreateWall(9, StartDistance), .. CreateWall(8, pathLength[8]),
        .. CreateWall(11, pathLength[11]), .. CreateWall(11, StartDistance),
    ];

    internal bool IsBlockedInLesson(int street) => Array.Exists(LessonWalls, tyres => tyres.Path == street);

    private static LessonObject[] CreateWall(int path, float distance) =>
    [
        new(Tyres, path, distance, CentreLane),
        new(Tyres, path, distance, RightLane),
        new(Tyres, path, distance, LeftLane),
    ];
}
