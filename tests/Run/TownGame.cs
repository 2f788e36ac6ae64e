using System.Numerics;
using Engine;
using Game;

namespace Tests.Run;

/// <summary>Base class of tests in which the hero runs through the streets.</summary>
public abstract class TownGame : ScreenGame
{
    /// <summary>Opens the home screen and stores the plain level.</summary>
    protected static new void OpenHomeScreen()
    {
        ScreenGame.OpenHomeScreen();
        Levels.PlayedLevels.Store(PlainLevel, plainLevelData);
    }

    /// <summary>A level without a task, on empty streets. It is stored, so that the game loads it instead of generating one.</summary>
    protected const int PlainLevel = 5;

    private static readonly Mission plainLevelData = new() { Type = MissionType.None, StarCount = -1, StartStreetIndex = StreetMap.HomeStreetIndex, StartWaypointNumber = 1 };

    /// <summary>Starts the plain level without its dialog. The hero runs, and no obstacle stops him.</summary>
    protected static void StartRun()
    {
        Game.StartMissionWithoutDialog(PlainLevel);
        IgnoreObstacles();
        StepSeconds(0.5);
    }

    /// <summary>Starts a level of the test's own. Here, objects on the street do affect the hero.</summary>
    protected static void StartRun(Mission mission)
    {
        mission.StartStreetIndex = StreetMap.HomeStreetIndex;
        mission.StartWaypointNumber = 1;
        if (mission.SpeedFactor == 0) mission.SpeedFactor = 1;
        Levels.PlayedLevels.Store(PlainLevel, mission);
        Assert.NotNull(Levels.PlayedLevels.Find(PlainLevel)); // instead of an invalid level, the game would generate another one
        Game.StartMissionWithoutDialog(PlainLevel);
    }

    // Lets the hero run through all obstacles, because these tests only check his way.
    private static void IgnoreObstacles()
    {
        Hero.Model.FindChild("Body")!.Get<Body>()?.Remove();
    }

    /// <summary>Moves the hero at once to the left lane (-0.4), the middle one (0) or the right one (0.4).</summary>
    protected static void PlaceHeroInLane(float laneOffset) =>
        Run.Lanes.LaneChange.PlaceInLane(laneOffset);

    /// <summary>Removes all objects from the streets. The game places no others until the hero reaches the next street.</summary>
    protected static void ClearStreets()
    {
        Run.StreetFiller.TakeRemainingPlacementSteps();
        Run.StreetFiller.RemoveObjects();
    }

    /// <summary>Places the running hero on a street and lets him run until this much of it is left.</summary>
    protected static void RunUntilNearEnd(int streetIndex, bool isReversed, float distanceLeft, float laneOffset = 0)
    {
        Game.StartMissionWithoutDialog(PlainLevel);
        RunnerPath heroPath = Hero.Path;
        Game.PlaceHeroOnStreet(streetIndex, isReversed);
        PlaceHeroInLane(laneOffset);
        IgnoreObstacles();
        while (heroPath.StreetLengths[streetIndex] - heroPath.DistanceOnStreet > distanceLeft) StepFrames();
    }

    /// <summary>Returns how far a runner's body is tilted to the right.</summary>
    protected static float GetLeanDegrees(SceneObject runner) =>
        float.RadiansToDegrees(MathF.Asin(Vector3.Dot(runner.FindChild("Body")!.Up, runner.Right)));

    /// <summary>Swipes to the left or right with the arrow keys.</summary>
    protected static void SwipeToSide(Side side) => PressKey(side == Side.Left ? Key.Left : Key.Right);
}
