namespace Game;

/// <summary>
/// An object with a fixed place in a lesson. ObjectId is its ID in the object table, Distance its distance from the start of the street.
/// </summary>
internal readonly record struct LessonObject(int ObjectId, int StreetIndex, float Distance, float LaneOffset);

// Places the objects of the lessons, which have fixed places.
public sealed partial class RunnerPath
{
    // The IDs of the objects in the object table.
    private const int BeamId = 101, BoardId = 203, FootballId = 501, BottleId = 700, BarrelsId = 606, TyresId = 607;

    /// <summary>The distance from the start of a street at which a wall of tyres blocks the street.</summary>
    private const float WallDistanceFromStart = 0.1f;

    /// <summary>Places the objects at the start of a lesson, or of the first mission in which an item must be brought back.</summary>
    internal void PlaceLessonObjects(int startStreetIndex, int lesson)
    {
        PlacedObjects.Obstacles.Clear();
        foreach (LessonObject lessonObject in GetLessonObjects(lesson, startStreetIndex)) PlaceLessonObject(lessonObject);
        ShowObstacles();
        PlacedObjects.HeroStreetIndex = CurrentStreetIndex;
        UpdateNearbyObjects(startStreetIndex);
    }

    /// <summary>Places a ball or bottle in each lane of the next streets.</summary>
    internal void PlaceLessonObjectsAhead(int lesson, int currentStreetIndex, bool isReversed)
    {
        if (lesson is Lesson.ThrowIndex or Lesson.KickIndex)
        {
            int objectId = lesson == Lesson.ThrowIndex ? BottleId : FootballId;
            foreach (int streetIndex in GetNextStreetIndices(currentStreetIndex, isReversed))
            {
                float streetLength = StreetLengths[streetIndex];
                LessonObject[] lessonObjects =
                [
                    new(objectId, streetIndex, streetLength / 4, Lane.Middle),
                    new(objectId, streetIndex, streetLength / 2, Lane.Left),
                    new(objectId, streetIndex, 3 * streetLength / 4, Lane.Right),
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
        StreetObject newObject = CreateStreetObject(tableRow, lessonObject.StreetIndex, lessonObject.Distance, lessonObject.LaneOffset);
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
                new(TyresId, startStreetIndex, 10, Lane.Middle), new(BeamId, startStreetIndex, 16, Lane.Middle),
                new(BarrelsId, startStreetIndex, 22, Lane.Left),
                new(TyresId, startStreetIndex, 25, Lane.Right), new(BoardId, startStreetIndex, 30, Lane.Middle),
                new(BottleId, 23, 9, Lane.Middle), new(BottleId, 23, 18, Lane.Left), new(BottleId, 23, 27, Lane.Middle),
                new(BottleId, 10, 5, Lane.Middle), new(BottleId, 10, 18, Lane.Left),
                new(BottleId, 11, 5, Lane.Middle), new(BottleId, 11, 12, Lane.Right), new(BottleId, 11, 18, Lane.Left),
                new(BottleId, 17, 5, Lane.Middle), new(BottleId, 17, 12, Lane.Right),
                .. TyreWalls,
            ],
            Lesson.ThrowIndex =>
            [
                new(BottleId, startStreetIndex, streetLength / 4, Lane.Middle),
                new(BottleId, startStreetIndex, streetLength / 2, Lane.Right),
                new(BottleId, startStreetIndex, 3 * streetLength / 4, Lane.Left),
                .. TyreWalls,
            ],
            Lesson.KickIndex =>
            [
                new(FootballId, startStreetIndex, 4.5f, Lane.Middle),
                new(FootballId, startStreetIndex, 3 * streetLength / 4, Lane.Left),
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
        new(TyresId, streetIndex, distance, Lane.Middle),
        new(TyresId, streetIndex, distance, Lane.Right),
        new(TyresId, streetIndex, distance, Lane.Left),
    ];
}
