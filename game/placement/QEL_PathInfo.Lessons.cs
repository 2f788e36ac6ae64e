namespace Game;

/// <summary>
/// An object with a fixed place in a lesson. ObjectId is its ID in the object table, Distance its distance from the start of the street.
/// </summary>
internal readonly record struct LessonObject(int ObjectId, int StreetIndex, float Distance, float LaneOffset);

// Places the objects of the lessons, which have fixed places.
public sealed partial class QEL_PathInfo
{
    // The IDs of the objects in the object table.
    private const int BeamId = 101, BoardId = 203, FootballId = 501, BottleId = 700, BarrelsId = 606, TyresId = 607;

    private const float LeftLaneOffset = -LaneChooser.SideLaneOffset, MiddleLaneOffset = 0, RightLaneOffset = LaneChooser.SideLaneOffset;

    /// <summary>The distance from the start of a street at which a wall of tyres blocks the street.</summary>
    private const float WallDistanceFromStart = 0.1f;

    /// <summary>Places the objects at the start of a lesson, or of the first mission in which an item must be brought back.</summary>
    internal void PlaceLessonObjects(int pathID, int missionID)
    {
        PlacedObjects.Obstacles.Clear();
        foreach (LessonObject lessonObject in GetLessonObjects(missionID, pathID)) PlaceLessonObject(lessonObject);
        ShowObstacles();
        PlacedObjects.HeroStreetIndex = CurrentStreetIndex;
        UpdateNearbyObjects(pathID);
    }

    /// <summary>Places a ball or bottle in each lane of the next streets.</summary>
    internal void PlaceLessonObjectsAhead(int missionID, int curPid, bool travRev)
    {
        if (missionID is Lesson.ThrowIndex or Lesson.KickIndex)
        {
            int objectId = missionID == Lesson.ThrowIndex ? BottleId : FootballId;
            foreach (int streetIndex in GetNextStreetIndices(curPid, travRev))
            {
                float streetLength = StreetLengths[streetIndex];
                LessonObject[] lessonObjects =
                [
                    new(objectId, streetIndex, streetLength / 4, MiddleLaneOffset),
                    new(objectId, streetIndex, streetLength / 2, LeftLaneOffset),
                    new(objectId, streetIndex, 3 * streetLength / 4, RightLaneOffset),
                ];
                foreach (LessonObject lessonObject in lessonObjects) PlaceLessonObject(lessonObject);
            }
        }
        ShowObstacles();
        PlacedObjects.HeroStreetIndex = CurrentStreetIndex;
        UpdateNearbyObjects(CurrentStreetIndex);
    }

    private void PlaceLessonObject(LessonObject lessonObject)
    {
        ObjectTableRow tableRow = ObjectTable.Current.FindById(lessonObject.ObjectId)!;
        QEL_ObjInfo newObject = CreateStreetObject(tableRow, lessonObject.StreetIndex, lessonObject.Distance, lessonObject.LaneOffset);
        if (!PlacedObjects.Obstacles.Exists(newObject.IsSameObject)) PlacedObjects.Obstacles.Add(newObject);
    }

    /// <summary>Returns the objects with which a lesson or mission starts. Most missions have none.</summary>
    private LessonObject[] GetLessonObjects(int lesson, int startStreetIndex)
    {
        float streetLength = StreetLengths[startStreetIndex];
        return lesson switch
        {
            Lesson.ChaseIndex =>
            [
                new(TyresId, startStreetIndex, 10, MiddleLaneOffset), new(BeamId, startStreetIndex, 16, MiddleLaneOffset),
                new(BarrelsId, startStreetIndex, 22, LeftLaneOffset),
                new(TyresId, startStreetIndex, 25, RightLaneOffset), new(BoardId, startStreetIndex, 30, MiddleLaneOffset),
                new(BottleId, 23, 9, MiddleLaneOffset), new(BottleId, 23, 18, LeftLaneOffset), new(BottleId, 23, 27, MiddleLaneOffset),
                new(BottleId, 10, 5, MiddleLaneOffset), new(BottleId, 10, 18, LeftLaneOffset),
                new(BottleId, 11, 5, MiddleLaneOffset), new(BottleId, 11, 12, RightLaneOffset), new(BottleId, 11, 18, LeftLaneOffset),
                new(BottleId, 17, 5, MiddleLaneOffset), new(BottleId, 17, 12, RightLaneOffset),
                .. TyreWalls,
            ],
            Lesson.ThrowIndex =>
            [
                new(BottleId, startStreetIndex, streetLength / 4, MiddleLaneOffset),
                new(BottleId, startStreetIndex, streetLength / 2, RightLaneOffset),
                new(BottleId, startStreetIndex, 3 * streetLength / 4, LeftLaneOffset),
                .. TyreWalls,
            ],
            Lesson.KickIndex =>
            [
                new(FootballId, startStreetIndex, 4.5f, MiddleLaneOffset),
                new(FootballId, startStreetIndex, 3 * streetLength / 4, LeftLaneOffset),
                .. TyreWalls,
            ],
            13 => [.. CreateTyreWall(22, WallDistanceFromStart), .. CreateTyreWall(6, WallDistanceFromStart), .. CreateTyreWall(1, StreetLengths[1])],
            _ => [],
        };
    }

    /// <summary>Walls of tyres that keep the hero on the streets of the lesson.</summary>
    private LessonObject[] TyreWalls =>
    [
        .. CreateTyreWall(12, WallDistanceFromStart), .. CreateTyreWall(9, WallDistanceFromStart), .. CreateTyreWall(8, StreetLengths[8]),
        .. CreateTyreWall(11, StreetLengths[11]), .. CreateTyreWall(11, WallDistanceFromStart),
    ];

    internal bool IsBlockedInLesson(int streetIndex) => Array.Exists(TyreWalls, lessonObject => lessonObject.StreetIndex == streetIndex);

    private static LessonObject[] CreateTyreWall(int streetIndex, float distance) =>
    [
        new(TyresId, streetIndex, distance, MiddleLaneOffset),
        new(TyresId, streetIndex, distance, RightLaneOffset),
        new(TyresId, streetIndex, distance, LeftLaneOffset),
    ];
}
