namespace Game;

/// <summary>The first five levels, which teach the game. Unlike other levels, the lessons are defined in code.</summary>
internal static class Lesson
{
    public const int ChaseLevelIndex = 0, ThrowLevelIndex = 1, KickLevelIndex = 2, CatchRobberLevelIndex = 3, CoinsLevelIndex = 4;

    public const int LessonCount = 5;

    /// <summary>
    /// Whether a level of the map begins with the robbery on the home square. These are the lessons that teach the gestures, and that end at a gate.
    /// </summary>
    public static bool BeginsWithRobbery(int levelIndex) => levelIndex <= KickLevelIndex;

    /// <summary>The street on which each lesson begins, and its robber.</summary>
    public static readonly int[] StartStreetIndicesByLesson =
    [
        StreetMap.HomeStreetIndex, StreetMap.HomeStreetIndex, StreetMap.HomeStreetIndex, StreetMap.ParkAvenueIndex, StreetMap.BrickStreetIndex,
    ];
    public static readonly int[] RobberIndicesByLesson = [0, 1, 2, 0, 0];

    /// <summary>The distance from the end of the street with the lanterns at which the gate closes in front of the hero.</summary>
    public const float GateClosingDistanceFromStreetEnd = 1.75f;

    public static Mission CreateLevel(int lessonIndex, int robberIndex, StartStreet startStreet, int startStreetWaypointCount)
    {
        var level = new Mission
        {
            Type = MissionType.None, HasRobber = true, RobberIndex = robberIndex, StarCount = -1,
            StartStreetIndex = startStreet.StreetIndex, IsStartStreetReversed = startStreet.IsStreetReversed,
            StartWaypointNumber = BeginsWithRobbery(lessonIndex) ? 1 : startStreet.IsStreetReversed ? startStreetWaypointCount - 3 : 0,
        };
        switch (lessonIndex)
        {
            case ThrowLevelIndex or KickLevelIndex:
                level.Target = 2;
                break;
            case CatchRobberLevelIndex:
                level.ObstaclePercent = 15;
                level.AttackerPercent = 20;
                level.PowerUpPercent = 10;
                level.CoinPercent = 30;
                level.ThrowableWeightFactor = 1.25f;
                level.HelpfulPowerUpFactor = 5;
                level.HarmfulPowerUpFactor = 5;
                break;
            case CoinsLevelIndex:
                level.HasRobber = false;
                level.Type = MissionType.Collection;
                level.Target = 75;
                level.SpeedFactor = 0.8f;
                level.ObstaclePercent = 30;
                level.AttackerPercent = 20;
                level.PowerUpPercent = 10;
                level.HelpfulPowerUpFactor = 2;
                level.HarmfulPowerUpFactor = 5;
                level.MinItemSpacing = 1;
                level.ItemPercent = 100;
                level.MissableItemFraction = 0.1f;
                break;
        }
        return level;
    }
}
