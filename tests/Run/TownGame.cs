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
        Hero.Save_LevelData(PlainLevel, (int)SavingDataType.SDT_LevelInfo, plainLevelData, false);
    }

    /// <summary>A level without a task, on empty streets. It is stored, so that the game loads it instead of generating one.</summary>
    protected const int PlainLevel = 5;

    private static readonly QEL_Missions plainLevelData = new() { nMissionType = -1, nLevelStarCount = -1, nStartPathID = StreetMap.HomeStreetIndex, nStartPointID = 1 };

    /// <summary>Starts the plain level without its dialog. The hero runs, and no obstacle stops him.</summary>
    protected static void StartRun()
    {
        Hero.StartMissionWithoutDialog(PlainLevel);
        IgnoreObstacles();
        StepSeconds(0.5);
    }

    /// <summary>Starts a level of the test's own. Here, objects on the street do affect the hero.</summary>
    protected static void StartRun(QEL_Missions mission)
    {
        mission.nStartPathID = StreetMap.HomeStreetIndex;
        mission.nStartPointID = 1;
        Hero.Save_LevelData(PlainLevel, (int)SavingDataType.SDT_LevelInfo, mission, false);
        Hero.StartMissionWithoutDialog(PlainLevel);
    }

    // Lets the hero run through all obstacles, because these tests only check his way.
    private static void IgnoreObstacles()
    {
        Hero.player.FindChild("Body")!.Get<Body>()?.Remove();
        Hero.bInvisibleMode = true;
    }

    /// <summary>Moves the hero at once to the left lane (-0.4), the middle one (0) or the right one (0.4).</summary>
    protected static void PlaceHeroInLane(float laneOffset) =>
        Hero.offset_Laneoffset = Hero.fLaneTempOffset = Hero.fDestinationLaneOffset = laneOffset;

    /// <summary>Removes all objects from the streets. The game places no others until the hero reaches the next street.</summary>
    protected static void ClearStreets()
    {
        Hero.PlayerObj.DestroyAllTypesofObjects(false, false);
        Hero.PartialObjPlacement_curStep = QEL_Constants.PartialObjPlacement_MaxStep;
    }

    /// <summary>Places the running hero on a street and lets him run until this much of it is left.</summary>
    protected static void RunUntilNearEnd(int streetIndex, bool isReversed, float distanceLeft, float laneOffset = 0)
    {
        Hero.setLevelData(PlainLevel);
        QEL_PathInfo heroPath = Hero.PlayerObj;
        Hero.PlaceHeroOnStreet(streetIndex, isReversed);
        PlaceHeroInLane(laneOffset);
        IgnoreObstacles();
        while (heroPath.pathLength[streetIndex] - heroPath.fDistFrmStrtPnt > distanceLeft) StepFrames();
    }

    /// <summary>Returns how far a runner's body is tilted to the right.</summary>
    protected static float GetLeanDegrees(SceneObject runner) =>
        float.RadiansToDegrees(MathF.Asin(Vector3.Dot(runner.FindChild("Body")!.Up, runner.Right)));

    /// <summary>Swipes to the left (1) or right (2) with the arrow keys.</summary>
    protected static void SwipeToSide(int side) => PressKey(side == 1 ? Key.Left : Key.Right);
}
