using Engine;
using Game;
using Arrow = Engine.Key;

namespace Tests.Run;

/// <summary>A test that runs through the streets, without a window.</summary>
public abstract class TownGame : ScreenGame
{
    /// <summary>The home square is on, and the plain level lies ready.</summary>
    protected static new void ComeHome()
    {
        ScreenGame.ComeHome();
        Hero.Save_LevelData(PlainLevel, (int)SavingDataType.SDT_LevelInfo, plain, false);
    }

    /// <summary>A level that asks for nothing and leaves the streets empty. It lies in the store, so that the set-up takes it from there.</summary>
    protected const int PlainLevel = 5;

    private static readonly QEL_Missions plain = new() { nMissionType = -1, nLevelStarCount = -1, nStartPathID = StreetMap.HomeStreet, nStartPointID = 1 };

    /// <summary>Begins the plain level without its card; the hero runs.</summary>
    protected static void SetOff()
    {
        Hero.beginAtOnce(PlainLevel);
        letThingsBe();
        StepSeconds(0.5);
    }

    /// <summary>The same with a level of the test's own, whose things he touches.</summary>
    protected static void SetOff(QEL_Missions level)
    {
        (level.nStartPathID, level.nStartPointID) = (StreetMap.HomeStreet, 1);
        Hero.Save_LevelData(PlainLevel, (int)SavingDataType.SDT_LevelInfo, level, false);
        Hero.beginAtOnce(PlainLevel);
    }

    // These tests look at his way. Whatever lies on it, he runs through.
    private static void letThingsBe()
    {
        Hero.player.Child("Body")!.Get<Body>()?.Remove();
        Hero.bInvisibleMode = true;
    }

    /// <summary>Sets the running hero down on a street and lets him run until so much of it is left.</summary>
    protected static void RunTo(int street, bool reversed, float left, float lane = 0)
    {
        Hero.setLevelData(PlainLevel);
        QEL_PathInfo p = Hero.PlayerObj;
        Hero.standOn(street, reversed);
        Hero.offset_Laneoffset = Hero.fLaneTempOffset = lane;
        letThingsBe();
        while (p.pathLength[street] - p.fDistFrmStrtPnt > left) Step();
    }

    /// <summary>A swipe to the left (1) or right (2), made with the arrow keys.</summary>
    protected static void SwipeTo(int side) => Key(side == 1 ? Arrow.Left : Arrow.Right);
}
