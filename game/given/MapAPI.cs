using Engine;
using System.Numerics;

namespace Game;

public sealed partial class MapAPI
{
    // ---- screens/map/MapAPI.Signs.cs

    public void destroyandReInitGameObj() => placeLevelObjects1();

    /// <summary>Removes the number from the sign ten levels before the given one.</summary>
    public void destroyLevelID(int _currentID) =>
        gameobject_Btn.ElementAtOrDefault((_currentID - 10 + Path.SignsPerLap) % Path.SignsPerLap)?.FindChild("LevelID")?.Destroy();

    /// <summary>Rotates the stars of the newest level by one frame, each at its own speed.</summary>
    public void updateRotationAngle()
    {
        foreach ((string star, float speed) in new[] { ("star1", 80f), ("star2", 30f), ("star3", 50f) })
            FindVisibleSign(nBtnUnlockedCnt)?.FindChild(star)?.Rotate(WorldSpace.Up, speed * Clock.DeltaTime);
    }

    public char[] mapPointGen(int _mapCurrPoint) => $"{_mapCurrPoint}".ToCharArray();

    // ---- screens/map/MapAPI.Stars.cs

    /// <summary>Does nothing, because achievements for stars are counted after each mission.</summary>
    public void getStartAchivements() { }

    public string getInsertedValues() => string.Concat(sqlliteConn.SelectRows<SQL_LevelStarCount>().Select(static row => row + "~"));

    // ---- screens/map/MapAPI.Touch.cs

    public string splitLevelNum(string txt) => sepName(txt);
    public int getButtonClickedId() => nClickedBtnId;
    public float findRotation(Vector3 pos, Vector3 prevpos) => QEL_PathInfo.findRotation(pos, prevpos).Z;

    // ---- screens/map/MapAPI.cs

    public int nCurrentClickedBtnPosIdx => getCurrentClickedBtnPosIdx();
    public int nClickedBtnId => getCurrentClickedBtnPosIdx() is > 0 and var chosen ? chosen : nBtnUnlockedCnt;

    /// <summary>Returns the level that is nearest to the camera.</summary>
    public int currentLevelId()
    {
        MapPosition spot = Path.FindSegmentStart(fCameraTravesDistance);
        return Path.GetLevel(spot.Lap, Math.Max(0, spot.SegmentIndex - 1));
    }

    /// <summary>The length of the whole path of levels, which is a closed loop.</summary>
    public double fCameraTravesTotalDistance => Path.LapLength;
}
