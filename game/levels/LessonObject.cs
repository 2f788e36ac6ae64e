using static Game.ObstacleKind;
using static Game.StreetMap;
using static Game.ThrowableKind;

namespace Game;

/// <summary>
/// An object with a fixed place in a lesson. ObjectId is its ID in the object table, Distance its distance from the start of the street.
/// </summary>
internal readonly record struct LessonObject(int ObjectId, int StreetIndex, float DistanceFromStreetStart, float LaneOffset)
{
    /// <summary>The distance from the start of a street at which a wall of tyres blocks the street.</summary>
    private const float TyreWallDistanceFromStreetStart = 0.1f;

    private static float[] StreetLengths => StreetMap.Town.StreetLengths;

    /// <summary>Returns the objects with which a lesson or mission starts. Most missions have none.</summary>
    public static LessonObject[] GetObjectsAtStart(int levelIndex, int startStreetIndex)
    {
        float streetLength = StreetLengths[startStreetIndex];
        return levelIndex switch
        {
            Lesson.ChaseLevelIndex =>
            [
                new(TyresId, startStreetIndex, 10, Lane.Middle), new(BeamId, startStreetIndex, 16, Lane.Middle),
                new(BarrelsId, startStreetIndex, 22, Lane.Left),
                new(TyresId, startStreetIndex, 25, Lane.Right), new(BoardId, startStreetIndex, 30, Lane.Middle),
                new(BottleId, BlossomStreetIndex, 9, Lane.Middle), new(BottleId, BlossomStreetIndex, 18, Lane.Left),
                new(BottleId, BlossomStreetIndex, 27, Lane.Middle),
                new(BottleId, MarketStreetIndex, 5, Lane.Middle), new(BottleId, MarketStreetIndex, 18, Lane.Left),
                new(BottleId, MarketBendIndex, 5, Lane.Middle), new(BottleId, MarketBendIndex, 12, Lane.Right),
                new(BottleId, MarketBendIndex, 18, Lane.Left),
                new(BottleId, LanternStreetIndex, 5, Lane.Middle), new(BottleId, LanternStreetIndex, 12, Lane.Right),
                .. TyreWalls,
            ],
            Lesson.ThrowLevelIndex =>
            [
                new(BottleId, startStreetIndex, streetLength / 4, Lane.Middle),
                new(BottleId, startStreetIndex, streetLength / 2, Lane.Right),
                new(BottleId, startStreetIndex, 3 * streetLength / 4, Lane.Left),
                .. TyreWalls,
            ],
            Lesson.KickLevelIndex =>
            [
                new(FootballId, startStreetIndex, 4.5f, Lane.Middle),
                new(FootballId, startStreetIndex, 3 * streetLength / 4, Lane.Left),
                .. TyreWalls,
            ],
            // The walls are behind the hero and on the streets that lead away from the lost item.
            Constants.BringBackLessonLevelIndex =>
            [
                .. CreateTyreWall(WoodenBridgeIndex, TyreWallDistanceFromStreetStart), .. CreateTyreWall(6, TyreWallDistanceFromStreetStart),
                .. CreateTyreWall(1, StreetLengths[1]),
            ],
            _ => [],
        };
    }

    /// <summary>Returns the balls or bottles of a lesson on a following street, one in each lane.</summary>
    public static LessonObject[] GetObjectsOnFollowingStreet(int lessonIndex, int streetIndex)
    {
        if (lessonIndex is not (Lesson.ThrowLevelIndex or Lesson.KickLevelIndex)) return [];

        int objectId = lessonIndex == Lesson.ThrowLevelIndex ? BottleId : FootballId;
        float streetLength = StreetLengths[streetIndex];
        return
        [
            new(objectId, streetIndex, streetLength / 4, Lane.Middle),
            new(objectId, streetIndex, streetLength / 2, Lane.Left),
            new(objectId, streetIndex, 3 * streetLength / 4, Lane.Right),
        ];
    }

    // ---- Walls of tyres, which keep the hero on the streets of the lesson

    public static bool IsStreetBlockedByTyres(int streetIndex) => Array.Exists(TyreWalls, lessonObject => lessonObject.StreetIndex == streetIndex);

    // The walls block all streets that turn off the way from the home street to the street with the lanterns.
    private static LessonObject[] TyreWalls =>
    [
        .. CreateTyreWall(12, TyreWallDistanceFromStreetStart), .. CreateTyreWall(9, TyreWallDistanceFromStreetStart),
        .. CreateTyreWall(8, StreetLengths[8]),
        .. CreateTyreWall(MarketBendIndex, StreetLengths[MarketBendIndex]), .. CreateTyreWall(MarketBendIndex, TyreWallDistanceFromStreetStart),
    ];

    private static LessonObject[] CreateTyreWall(int streetIndex, float distanceFromStreetStart) =>
    [
        new(TyresId, streetIndex, distanceFromStreetStart, Lane.Middle),
        new(TyresId, streetIndex, distanceFromStreetStart, Lane.Right),
        new(TyresId, streetIndex, distanceFromStreetStart, Lane.Left),
    ];
}
